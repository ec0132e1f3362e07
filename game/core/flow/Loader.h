// The progress bar of the first scene. It waits until the makers' splash has played, then makes the next scene ready
// and shows how far that has come. The scenes change when the bar has been seen full.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/draw/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ProgressBar.h"
#include "game/core/flow/Scenes.h"

class Loader : public Component {
public:
    Ref<SceneObject> progressBarHolder;
    Ref<ProgressBar> progressBar;
    // It begins as soon as this one plays anything else than the named clip; without an animator it never does.
    Ref<Animator> animator;
    std::string animName = "owl_full_4";
    Scenes sceneToLoad = Scenes::Room;
    AUTHORED(Component, progressBarHolder, progressBar, animator, animName, sceneToLoad)

    void ShowLoader();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    Sequence Loading();

    std::shared_ptr<SceneLoading> asyncOperation;
    float progressValue = 0;
    float timer = 0;  // since the scene is ready
};

// The sound of the splash. It comes before any room has set the levels, so it asks the player's switch itself.
class IntroSoundController : public Component {
public:
    Needed<AudioSource> audioPlayer;
    std::shared_ptr<SoundClip> intro;
    AUTHORED(Component, audioPlayer, intro)

    void PlayIntroSound();

protected:
    void OnStart() override { PlayIntroSound(); }
};

// For the buttons of a scene that lead straight into another one.
class MenuSceneManager : public Component {
public:
    AUTHORED(Component)

    void LoadScene(const std::string& name) { Scene::Load(name); }
    OPERATIONS(LoadScene)
};
