// The progress bar of the first scene. After the splash animation it loads the next scene and shows the progress. When
// the bar is full, the screen fades to black and the scene changes.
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
    // Loading starts when this animator plays any clip other than the given one; without an animator it never starts.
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
    float timer = 0;  // seconds since the scene was loaded
};

// The sound of the splash screen. It plays before the sound levels are set, so it checks the player's sound switch
// itself.
class IntroSoundController : public Component {
public:
    Needed<AudioSource> audioPlayer;
    std::shared_ptr<SoundClip> intro;
    AUTHORED(Component, audioPlayer, intro)

    void PlayIntroSound();

protected:
    void OnStart() override { PlayIntroSound(); }
};

// For buttons in a scene file that open another scene directly.
class MenuSceneManager : public Component {
public:
    AUTHORED(Component)

    void LoadScene(const std::string& name) { Scene::Load(name); }
    OPERATIONS(LoadScene)
};
