/*
 * Copies the component's fields into play settings and keeps the resulting voice. Each late update
 * passes on volume, pitch and, if `placed`, the position; `loop`, `group` and the distances are
 * read only by `Play`.
 */
#include "engine/audio/AudioSource.h"

#include "engine/scene/SceneObject.h"

void AudioSource::Play() {
    Stop();
    if (!Object()->IsShown()) return;
    PlaySettings settings{.volume = volume, .pitch = pitch, .loop = loop, .group = group, .acrossScenes = true};
    if (placed) settings.x = Object()->Position().x;
    settings.near = nearDistance;
    settings.far = farDistance;
    voice = Audio::Play(clip, settings);
}

void AudioSource::Stop() {
    voice.Stop();
}

void AudioSource::OnEnable() {
    if (playWhenShown) Play();
}

void AudioSource::OnLateUpdate() {
    if (!IsPlaying()) return;
    voice.SetVolume(volume);
    voice.SetPitch(pitch);
    if (placed) voice.SetX(Object()->Position().x);
}
