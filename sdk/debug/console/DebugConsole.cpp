/*
 * Counts taps, checks the entered code, opens and closes the console and runs the commands typed
 * into its text field. `ActionButton` counts the taps, `TryShow` shows the text field once there
 * are enough, and `OnInputFieldChange` compares the digest of the entry with the known ones before
 * it calls `Show`. Until then log lines wait in a queue, which `Show` hands to the console. Tabs,
 * commands and versions go to the one instance that `OnCreate` registers, so those added earlier
 * are dropped. Codes and log lines don't need the instance.
 */
#include "sdk/debug/console/DebugConsole.h"

#include "engine/app/App.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Crypto.h"
#include "engine/system/Device.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Touches.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdService.h"
#include "sdk/debug/console/ContentText.h"
#include "sdk/debug/console/tabs/ContentAds.h"
#include "sdk/debug/console/tabs/ContentGeneral.h"
#include "sdk/debug/console/tabs/ContentSDKDebugging.h"

namespace Harbleck::Utils::Debug::Console {

// At most this many different codes open the console, including that of the option `consoleDigest`.
static constexpr size_t MOST_HASH_KEYS = 5;

static Setting<std::string> consoleDigest{"consoleDigest", ""};
static PerRun<std::vector<std::string>> addedHashKeys;
static PerRun<Ref<DebugConsole>> theConsole;
static PerRun<std::deque<LogLine>> logsQueue;

DebugConsole* DebugConsole::Instance() {
    return *theConsole;
}

bool DebugConsole::ConsoleOpen() {
    return Instance() && Instance()->console_open;
}

void DebugConsole::OnCreate() {
    // A second console removes itself before it registers anything, so the first one stays in
    // charge.
    if (Instance()) return Destroy();
    theConsole = this;
    // The tabs come first, since the next lines look up their contents by the tabs' names.
    for (const BuiltInTab& tab : tabs) console->AddTab(tab.name, *tab.content);
    console->Content<ContentGeneral>("General")->Init();
    console->Content<ContentSDKDebugging>("SDK Debugging")->Init();
    for (const std::vector<PackageVersion>& package : PackageVersions::All()) AddSDKVersion(package);
    AdService::OnAdCompleted->Add(this, &DebugConsole::UpdateLastAdInfo);
}

void DebugConsole::OnStart() {
    AddCommand("close", "Closes console", [this](const std::string&) { Close(); });
    AddCommand("help", "List of all commands", [this](const std::string&) { ListAllCommands(); });
    input_field->OnEndEdit.Add(this, &DebugConsole::OnInputFieldChange);
    // The saved state is 1 from `Show` until `Close`, so a console that was left open opens again
    // without a code. The text field has to be shown as well, or nobody could enter "close".
    if (KEY_SAVED_STATE() <= 0) return;
    Show();
    ShowUnlockField();
}

void DebugConsole::OnUpdate() {
    if (console_open) UpdateGameInfo();
    TryShow();
    // Unscaled time lets the field close even while the game's time is stopped. Once the console
    // is open, the countdown no longer runs.
    if (input_active && !console_open && (input_timeout -= Clock::UnscaledDeltaTime()) <= 0) Close();
}

void DebugConsole::UpdateGameInfo() {
    const Device& device = Device::This();
    txtGameInfo->SetText("Game ID: " + device.applicationId + ", v:" + device.version +
                         "\nScene ID: " + Scene::ActiveName() + "\nCurrent time: " + TimeText(Clock::Now()) +
                         "   FPS: " + std::to_string(TimeUtils::FramesPerSecond()));
}

// --- Opening and closing

static bool HasCode() {
    return !std::string(consoleDigest).empty() || !addedHashKeys->empty();
}

void DebugConsole::TryShow() {
    if (input_active || !HasCode() || ActionButton::ActionCounted < CLICK_THRESHOLD) return;
    ActionButton::ActionCounted = 0;
    ShowUnlockField();
    // Set only after `ShowUnlockField`, which does nothing when this is already true.
    input_active = true;
    input_timeout = INPUT_ACTIVATION_LIMIT;
}

void DebugConsole::ShowUnlockField() {
    if (!input_active) input->Show();
}

void DebugConsole::Show() {
    // A second call changes nothing, so `OnShow` is raised once per opening.
    if (std::exchange(console_open, true)) return;
    consoleContainer->Show();
    console->Object()->Show();
    KEY_SAVED_STATE.Set(1);
    OnShow();
    for (const LogLine& line : std::exchange(*logsQueue, {})) console->HandleLog(line);
}

// Also closes the text field alone, after the time limit or a wrong entry. `OnHide` is raised then
// too, without an `OnShow` before it.
void DebugConsole::Close() {
    ActionButton::ActionCounted = 0;
    input_active = console_open = false;
    consoleContainer->Hide();
    console->Object()->Hide();
    input->Hide();
    KEY_SAVED_STATE.Set(0);
    OnHide();
}

std::string DebugConsole::ComputeHash(std::string_view data) {
    return Crypto::Sha512(data);
}

void DebugConsole::AddHashKey(std::string hashKey) {
    // The option's code takes one of the 5 places even if it isn't set. With three added codes, 3
    // + 1 is below 5 and a fourth is accepted. With four, 4 + 1 reaches the limit and the next one
    // is refused with a warning.
    if (addedHashKeys->size() + 1 >= MOST_HASH_KEYS) return VemraLogger::LogWarning("Can`t add more than 5 hashKeys");
    addedHashKeys->push_back(std::move(hashKey));
}

static bool IsTheCode(std::string_view text) {
    const std::string digest = DebugConsole::ComputeHash(text);
    // The digests are compared as plain text, so the option and the added keys must be written
    // exactly as `ComputeHash` returns them, including upper and lower case.
    return digest == std::string(consoleDigest) || std::ranges::count(*addedHashKeys, digest) > 0;
}

// --- Commands

static std::string CommandWord(const std::string& enteredText) {
    // "help me" gives "help". Without a space, `find` returns npos and the whole text is taken. A
    // text that begins with a space gives an empty word.
    return enteredText.substr(0, enteredText.find(' '));
}

void DebugConsole::OnInputFieldChange(std::string enteredText) {
    input_field->SetText("");
    // A text field also ends editing when it is hidden. The tester hasn't submitted the text then, so ignore it.
    if (!input_field->IsRunning()) return;
    if (!console_open) {
        if (IsTheCode(enteredText)) return Show();
        // A command for the locked console doesn't itself close the field or restart the
        // countdown. Any other text closes the field, and the taps must start again.
        if (!Run(locked_command_list, enteredText)) Close();
        return;
    }
    const std::string word = CommandWord(enteredText);
    if (word.empty() || Run(command_list, enteredText)) return;
    console->Logs()->AddLog("Command '" + word + "' not found, use 'help' to get all commands", LogKind::Log);
}

bool DebugConsole::Run(const Commands& commands, const std::string& enteredText) {
    const auto found = std::ranges::find(commands, CommandWord(enteredText), &DebugConsoleCommand::command);
    if (found == commands.end()) return false;
    const CommandCallback callback = found->commandCallback;  // a copy, since the command may add commands
    callback(enteredText);
    return true;
}

void DebugConsole::AddCommand(std::string name, std::string description, CommandCallback callback,
                              bool enableOnLockedConsole) {
    if (!Instance()) return;
    const DebugConsoleCommand command{std::move(name), std::move(description), std::move(callback)};
    // A known command is overwritten in its place and so keeps its position in the list that
    // "help" shows. A new one goes to the end.
    const auto put = [&](Commands& commands) {
        const auto known = std::ranges::find(commands, command.command, &DebugConsoleCommand::command);
        (known == commands.end() ? commands.emplace_back() : *known) = command;
    };
    // Such a command goes into both lists, so it also works, and appears in "help", once the
    // console is open.
    if (enableOnLockedConsole) put(Instance()->locked_command_list);
    put(Instance()->command_list);
}

void DebugConsole::ListAllCommands() {
    std::string text = "List of all available commands:";
    for (const DebugConsoleCommand& each : command_list) text += "\n'" + each.command + "' - " + each.description;
    console->Logs()->AddLog(text, LogKind::Log);
}

// --- For other packages

SceneObject* DebugConsole::AddTab(const std::string& name, const SceneObject& tab) {
    return Instance() ? Instance()->console->AddTab(name, tab) : nullptr;
}

void DebugConsole::RemoveTab(const std::string& name) {
    if (Instance()) Instance()->console->RemoveTab(name);
}

void DebugConsole::AddSDKVersion(const std::vector<PackageVersion>& packageVersions) {
    if (!Instance() || packageVersions.empty()) return;
    std::string text;
    for (const PackageVersion& version : packageVersions) text += version.ToString() + "\n";
    Instance()->console->LogVersion(text);
}

void DebugConsole::UpdateLastAdInfo(std::string_view adNetwork, std::string_view adType, bool rewardGiven) {
    if (auto* ads = console->Content<ContentAds>("Ads"))
        ads->lastAdInfoText->SetText("Last completed ad info:\nAd network: " + std::string(adNetwork) + "\nAd type: " +
                                     std::string(adType) + "\nReward given: " + Text::Of(rewardGiven) + "\n");
}

// Keeps the log lines for the tab "Logs". Creating a row there may itself log something. This can't cause an endless
// recursion, because the log passes on its lines only at the start of the next frame.
void DebugConsole::RegisterLogs() {
    Log::Listen(HandleLogs);
}

void DebugConsole::HandleLogs(const LogLine& line) {
    if (ConsoleOpen()) return Instance()->console->HandleLog(line);
    // The queue grows only here and by one line at a time, so comparing with == is enough to keep
    // it within the limit. The oldest line is dropped first.
    if (logsQueue->size() == SDKDebug::MOST_MESSAGES) logsQueue->pop_front();
    logsQueue->push_back(line);
}

void ActionButton::OnUpdate() {
    if (!Touches::PointerPressed()) return;
    // A press elsewhere starts the count again: after six taps in the area and one outside, seven
    // more are needed. Frames without a press leave the count alone, so the taps may be far apart.
    ActionCounted = Get<Rectangle>()->Covers(Touches::PointerPosition()) ? ActionCounted + 1 : 0;
}

void ShownWithConsole::OnUpdate() {
    target->SetShown(DebugConsole::ConsoleOpen() && (!forDevelopersOnly || App::IsForDevelopers()));
}

}  // namespace Harbleck::Utils::Debug::Console
