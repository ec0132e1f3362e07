/*
 * Receives links while the game runs, and the one that launched it, compares the part after the
 * first question mark with a fixed word, and loads the welcome scene if they match.
 */
#include "game/core/services/DeepLinkManager.h"

#include "engine/app/App.h"
#include "engine/system/Log.h"
#include "engine/system/Text.h"
#include "game/core/flow/Scenes.h"

static constexpr std::string_view GAME_OPEN_URL_PARAMETER = "Intro";

void DeepLinkManager::OnCreate() {
    MonoSingleton::OnCreate();
    if (!IsInstance()) return;
    Object()->Survive();
    App::OnLink->Add(this, &DeepLinkManager::ProcessDeepLinkActivation);
    if (!App::LaunchLink().empty()) ProcessDeepLinkActivation(App::LaunchLink());
}

void DeepLinkManager::ProcessDeepLinkActivation(const std::string& url) {
    deeplinkURL = url;
    const auto pieces = Text::Split(url, '?');
    // For "a?Intro" this is "Intro"; without a question mark it is empty, so the link is refused.
    const std::string parameter(pieces.size() > 1 ? pieces[1] : "");
    if (parameter != GAME_OPEN_URL_PARAMETER) return Log::Info("DeepLink did not open successfully: " + parameter);
    ProcessOpenGame();
    Log::Info("DeepLink opened successfully: " + parameter);
}

void DeepLinkManager::ProcessOpenGame() {
    OnClosingScene();
    Scene::Load(Scenes::Intro);
}
