// Loads the next scene when the splash animation has ended, and shows the progress in a bar. When the bar is full, the
// screen fades to black and the scene changes.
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
    // Loading starts when this animator plays another clip than `animName`. Without an animator it never starts.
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
    float timer = 0;  // seconds since the next scene was loaded
};

// Plays the splash screen's sound. The sound levels aren't set yet at that time, so this class checks by itself whether
// the player has switched sounds off.
class IntroSoundController : public Component {
public:
    Needed<AudioSource> audioPlayer;
    std::shared_ptr<SoundClip> intro;
    AUTHORED(Component, audioPlayer, intro)

    void PlayIntroSound();

protected:
    void OnStart() override { PlayIntroSound(); }
};

// Lets buttons in a scene file open another scene.
class MenuSceneManager : public Component {
public:
    AUTHORED(Component)

    void LoadScene(const std::string& name) { Scene::Load(name); }
    OPERATIONS(LoadScene)
};
