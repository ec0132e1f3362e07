/*
 * Runs web pages in parts of the screen and slows the game down while at least one of them is
 * shown. `Create` enters each sub-view in a registry, which finds it by its number when an event
 * arrives and keeps it alive until `Destroy`. All sub-views share one count of those shown and one
 * saved frame rate.
 */
#include "sdk/browser/WebSubView.h"

#include <map>

#include "engine/app/App.h"
#include "engine/system/PerRun.h"
#include "sdk/core/VemraLogger.h"

namespace Harbleck::IABrowser {

static PerRun<std::map<int, std::shared_ptr<WebSubView>>> subViews;
static PerRun<int> activeSubviewCount{0}, savedTargetFrameRate{0};

std::shared_ptr<WebSubView> WebSubView::Create(const DisplayOptions& options) {
    // The constructor is private, so `std::make_shared` can't be used.
    const std::shared_ptr<WebSubView> subView(new WebSubView(Browser().CreateSubview()));
    subView->SetDisplayOptions(options);
    WebSubViewRegistry::Register(subView);
    return subView;
}

void WebSubView::Destroy() {
    // A sub-view may be destroyed while it is shown, and must not stay in the count.
    DeactivateFrameRateLimit();
    BrowserClosedEvent();
    Browser().DestroySubview(id);
    WebSubViewRegistry::Unregister(id);  // must come last, as it may delete this object
}

void WebSubView::Show(const Margins& margins) {
    // Only the first sub-view saves the rate. If the game runs at 60, the first one saves 60 and
    // sets 10; a second one would save 10, and the game would stay slow. Showing a sub-view again
    // doesn't count twice, but still passes on its margins.
    if (!std::exchange(isShown, true) && ++*activeSubviewCount == 1) {
        savedTargetFrameRate = App::TargetFrameRate();
        App::SetTargetFrameRate(WEB_VIEW_TARGET_FRAME_RATE);
    }
    Browser().SubviewShow(id, margins);
}

void WebSubView::Hide() {
    DeactivateFrameRateLimit();
    Browser().SubviewHide(id, false);
}

void WebSubView::DeactivateFrameRateLimit() {
    // Has no effect on a hidden sub-view, so `Hide` followed by `Destroy` lowers the count once.
    // The last one to go restores the saved rate.
    if (std::exchange(isShown, false) && --*activeSubviewCount == 0) App::SetTargetFrameRate(savedTargetFrameRate);
}

void WebSubView::SetDisplayOptions(const DisplayOptions& newOptions) {
    options = newOptions;
    Browser().SubviewSetDisplayOptions(id, options);
}

void WebSubView::SetCloseButtonImage(const Artwork* picture) {
    Browser().SubviewSetCloseButtonImage(id, SpriteToPngBytes(picture));
}

std::string WebSubView::SpriteToPngBytes(const Artwork* picture) {
    if (!picture) return {};
    if (const auto pixels = picture->Pixels()) return pixels->ToPng();
    VemraLogger::LogError("[WebSubView] Sprite texture is not readable.");
    return {};
}

// For loading events, `payload` is the URL and `secondary` the status code or error. For a
// script's call, `payload` is its text.
void WebSubView::OnNativeEvent(const std::string& eventName, const std::string& payload, const std::string& secondary) {
    VemraLogger::Log("Native event: " + eventName + "\n" + payload + "\n" + secondary);
    if (eventName == SubviewEvents::CLOSE_BUTTON_TAPPED) CloseButtonTappedEvent();
    if (eventName == SubviewEvents::JS_CALLBACK) JSCallbackEvent(payload);
    if (eventName == SubviewEvents::STARTED_LOADING) StartedLoadingEvent(payload);
    if (eventName == SubviewEvents::HTTP_RESPONSE) HttpResponseEvent(payload, secondary);
    if (eventName == SubviewEvents::FINISHED_LOADING) FinishedLoadingEvent(payload);
    if (eventName == SubviewEvents::FINISHED_LOADING_WITH_ERROR) FinishedLoadingWithErrorEvent(payload, secondary);
}

void WebSubViewRegistry::Register(std::shared_ptr<WebSubView> subView) {
    const int id = subView->Id();
    subViews->insert_or_assign(id, std::move(subView));
}

void WebSubViewRegistry::Unregister(int id) {
    subViews->erase(id);
}

void WebSubViewRegistry::DispatchEvent(int id, const std::string& eventName, const std::string& payload,
                                       const std::string& secondary) {
    // Events wait for the main thread, so one may arrive after its sub-view has been unregistered.
    if (!subViews->contains(id)) return;
    const auto subView = subViews->at(id);  // keeps the sub-view alive if a handler destroys it
    subView->OnNativeEvent(eventName, payload, secondary);
}

}  // namespace Harbleck::IABrowser
