// A piano: the player touches keys, and the pet hops onto them in that order. Each touch lets the pet stay longer.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/HoppingToy.h"

// One key of the piano.
class InstrumentNote : public Component {
public:
    std::shared_ptr<SoundClip> clipNote;
    Needed<TouchShape> myCollider;
    Needed<SceneObject> snapPoint;  // where the pet lands
    Needed<SceneObject> keySprite;  // image of the lit key
    float playTime = 1;             // how long the key is lit, in seconds
    AUTHORED(Component, clipNote, myCollider, snapPoint, keySprite, playTime)

    void Play();

protected:
    void OnCreate() override { keySprite->Hide(); }

private:
    Sequence Shine();
};

class ToyPiano : public HoppingToy {
public:
    Needed<ToyAnimations> animList;
    std::vector<Ref<InstrumentNote>> notes;
    int maxCountOfInputs = 5;  // maximum number of keys that wait to be played
    AUTHORED(HoppingToy, animList, notes, maxCountOfInputs)

    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override { StopToyAnimation(); }
    void BeginToyAnimation() override;
    void StopToyAnimation() override;
    void OnLanded(SceneObject& place) override;

private:
    Voice accompaniment;
};
