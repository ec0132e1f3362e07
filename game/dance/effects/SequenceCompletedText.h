// Praise: a word springs up in a burst of particles and fades. Neither the word nor its place comes twice in a row.
// templates/Dance/Praise is ready for any canvas.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "game/core/sound/SoundController.h"

class SequenceCompletedText : public Component {
public:
    SoundClips soundEffect;               // one of them
    std::vector<Ref<Label>> texts;        // with words of their own
    std::vector<Ref<Label>> customTexts;  // for the caller's words; fewer than two are not used
    std::vector<Ref<SceneObject>> textPositions;
    std::vector<Ref<Particles>> effects;  // on the same canvas
    AUTHORED(Component, soundEffect, texts, customTexts, textPositions, effects)

    void OnSequenceCompleted() { PlayFX(false, {}); }
    void PlayFX(bool customText, std::string_view text);

protected:
    void OnStart() override;

private:
    static void ShowText(Label& text, const SceneObject& place);
    void ShowParticles(const SceneObject& place);

    int prevTextIndex = -1, prevTextPos = -1;
};

// Says what another label says, from each time that it is shown.
class TextChanger : public Component {
public:
    Needed<Label> text, textToSet;
    AUTHORED(Component, text, textToSet)

protected:
    void OnEnable() override { text->SetText(textToSet->Text()); }
};
