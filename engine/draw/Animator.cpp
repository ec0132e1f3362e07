/*
 * Moves a clip's time forward and writes its values into the scene. `Begin` looks the clip up and
 * ties its parts to objects; `OnAnimate` advances the time and lets `Apply` set what the tracks
 * say for it. At its end, a clip may hand over to the one named in its `then`.
 */
#include "engine/draw/Animator.h"

#include <cmath>

#include "engine/scene/Colored.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"

void Animator::OnCreate() {
    if (playing.empty() && !first.empty()) Play(first);
}

void Animator::Play(const std::string& name) {
    Begin(name);
    if (!clip) Log::ErrorOnce(Object()->Path() + " has no clip \"" + name + "\"");
}

float Animator::Length(const std::string& name) const {
    const Motion* found = Find(name);
    return found ? found->Length() : 0;
}

// The result points into the set in `clips`, so it may be used only while that set keeps the clip.
const Motion* Animator::Find(const std::string& name) const {
    if (!clips) return nullptr;
    const auto found = clips->clips.find(name);
    return found == clips->clips.end() ? nullptr : &found->second;
}

void Animator::Begin(const std::string& name) {
    clip = Find(name);
    playing = clip ? name : "";
    time = 0;
    parts.clear();
    if (!clip) return;
    for (const auto& [path, part] : clip->parts) {
        SceneObject* object = path == "." ? Object() : Object()->Child(path);
        if (object)
            parts.emplace_back(&part, object);
        else
            Log::ErrorOnce(Object()->Path() + " has no \"" + path + "\" for its clip \"" + name + "\"");
    }
}

void Animator::OnAnimate() {
    if (!clip) return;
    time += Clock::DeltaTime() * speed;
    const float length = clip->Length(), rest = time - length;
    // A loop keeps the overshoot: at length 2, time 2.5 becomes 0.5. A loop of length 0 is treated
    // as ended, since `fmod` by 0 gives no number.
    if (rest >= 0 && clip->loop && length > 0) time = std::fmod(time, length);
    if (time < length) return Apply();

    const Motion* ended = clip;
    // Shows the exact last values, even if the frame stepped past the end.
    time = length;
    Apply();
    // `Apply` may run game code that has already started another clip on this animator.
    if (clip != ended) return;
    clip = nullptr;
    if (ended->then.empty()) return;
    Begin(ended->then);
    // `Begin` has set the time to 0. Carrying over the rest keeps a chain of clips in time: if a
    // clip of 1 second ends at 1.02, the next starts at 0.02.
    time = rest;
    Apply();
}

void Animator::Apply() {
    // Iterate by index: showing or hiding a part may start another clip immediately, which changes `parts`.
    for (size_t i = 0; i < parts.size(); i++) {
        // Copies the pair, because a reference into `parts` would dangle if another clip began
        // meanwhile.
        const auto [motion, object] = parts[i];
        if (!object) continue;
        if (const auto& track = motion->at; !track.keys.empty())
            object->SetLocalPosition({track.At(time), object->LocalPosition().z});
        if (const auto& track = motion->turn; !track.keys.empty()) object->SetLocalTurn(track.At(time));
        if (const auto& track = motion->scale; !track.keys.empty())
            object->SetLocalScale({track.At(time), object->LocalScale().z});
        if (const auto& track = motion->color; !track.keys.empty())
            if (auto* colored = object->Get<IColored>()) colored->SetColor(track.At(time));
        if (const auto& track = motion->picture; !track.keys.empty())
            if (auto* pictured = object->Get<IPictured>()) pictured->SetPicture(track.At(time));
        if (const auto& track = motion->shown; !track.keys.empty()) object->SetShown(track.At(time));
    }
}
