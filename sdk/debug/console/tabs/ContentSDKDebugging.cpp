/*
 * Lists the services with a switch for each, and passes a change of a switch on to SDKDebug and to
 * the service's log rows. Init() first adds the services that are known already and then
 * subscribes to later ones, so the order in which services and this tab start doesn't matter.
 */
#include "sdk/debug/console/tabs/ContentSDKDebugging.h"

#include "engine/scene/Scene.h"
#include "sdk/debug/console/Console.h"
#include "sdk/debug/console/Rows.h"

namespace Harbleck::Utils::Debug::Console {

void ContentSDKDebugging::Init() {
    for (const SDKDebug::ServiceName service : SDKDebug::Services()) AddEntry(service);
    SDKDebug::OnServiceAdded->Add(this, &ContentSDKDebugging::AddEntry);
}

void ContentSDKDebugging::AddEntry(SDKDebug::ServiceName service) {
    Copy(entryTemplate, tList)->Init(service);
}

void SDKDebuggingEntry::Init(SDKDebug::ServiceName service) {
    filter = service;
    isEnabled = SDKDebug::IsServiceInTestMode(service);
    Object()->SetName("Service-" + std::string(NameOf(service)));
    textTitle->SetText(NameOf(service));
    ShowState();
}

void SDKDebuggingEntry::Switch() {
    isEnabled = !isEnabled;
    SDKDebug::SetServiceInTestMode(filter, isEnabled);
    ShowState();
    // The search must include hidden rows. Otherwise, rows that were hidden by switching off
    // couldn't be shown again.
    for (LogEntry* row : Scene::FindAll<LogEntry>(true))
        if (row->filter == filter) row->Object()->SetShown(isEnabled);
}

void SDKDebuggingEntry::ShowState() {
    textButton->SetText(isEnabled ? "Enabled" : "Disabled");
    img->SetColor(isEnabled ? GREEN : RED);
}

bool SDKDebuggingEntry::IsSwitchedOn(SDKDebug::ServiceName service) {
    bool on = false;
    for (const SDKDebuggingEntry* entry : Scene::FindAll<SDKDebuggingEntry>(true))
        if (entry->filter == service) on = entry->isEnabled;
    return on;
}

}  // namespace Harbleck::Utils::Debug::Console
