// Praises the player: a word pops up with a burst of particles and fades. Neither the word nor its position is used
// twice in a row. The template templates/Dance/Praise can be added to any canvas.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "game/core/sound/SoundController.h"

class SequenceCompletedText : public Component {
public:
    SoundClips soundEffect;               // a random clip of these is played
    std::vector<Ref<Label>> texts;        // labels with fixed words of praise
    std::vector<Ref<Label>> customTexts;  // at least two labels; a random one shows the text passed to `PlayFX`
    std::vector<Ref<SceneObject>> textPositions;
    std::vector<Ref<Particles>> effects;  // bursts of particles; must be on the same canvas as the labels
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

// Copies the text of another label whenever this one is shown.
class TextChanger : public Component {
public:
    Needed<Label> text, textToSet;
    AUTHORED(Component, text, textToSet)

protected:
    void OnEnable() override { text->SetText(textToSet->Text()); }
};
