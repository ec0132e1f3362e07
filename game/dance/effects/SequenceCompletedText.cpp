/*
 * Shows a random word of praise at a random place, with particles and a sound. `PlayFX` remembers
 * the last word and the last place, and `RandomIntExcept` leaves these out of the next draw. The
 * labels are invisible between uses: `OnStart` hides them, and `ShowText` fades them out again.
 */
#include "game/dance/effects/SequenceCompletedText.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/utility/RandomHelper.h"

// Returns a random index from 0 to `count` - 1, except for the index `except`. `count` must be at least 2.
static int RandomIntExcept(size_t count, int except) {
    // Draws from one index fewer and skips over `except`. With `count` 4 and `except` 1, the draws
    // 0, 1 and 2 become 0, 2 and 3.
    const int drawn = Random::Shared().Int(0, int(count) - 1);
    return drawn >= except ? drawn + 1 : drawn;
}

void SequenceCompletedText::OnStart() {
    for (const auto& labels : {texts, customTexts})
        for (const auto& label : labels) label->SetAlpha(0);
}

void SequenceCompletedText::PlayFX(bool customText, std::string_view text) {
    if (texts.size() < 2 || textPositions.size() < 2)
        return Log::Error("SequenceCompletedText needs at least two texts and two positions");
    // With fewer than two custom labels, a fixed word is shown instead and the passed text is
    // ignored.
    const bool isCustom = customText && customTexts.size() >= 2;
    const auto& labels = isCustom ? customTexts : texts;
    prevTextIndex = RandomIntExcept(labels.size(), prevTextIndex);
    prevTextPos = RandomIntExcept(textPositions.size(), prevTextPos);

    Label& label = *labels[prevTextIndex];
    if (isCustom) label.SetText(text);
    ShowText(label, *textPositions[prevTextPos]);
    ShowParticles(*textPositions[prevTextPos]);
    SoundController::PlaySound(soundEffect);
}

void SequenceCompletedText::ShowText(Label& text, const SceneObject& place) {
    constexpr float ON_SCREEN_TIME = 0.6f;
    SceneObject* word = text.Object();
    // The word's object may still be scaling from an earlier use, which would disturb the values
    // set below.
    Tween::Cancel(word);
    word->SetPosition(place.Position());
    word->SetRotation(place.Rotation());
    word->SetLocalScale(0);
    // Makes the label opaque again after the last fade. It grows for 0.6 seconds, then fades for
    // 0.5, so it is gone after 1.1 seconds.
    text.SetColor(WHITE);
    Tween::Scale(word, 1, ON_SCREEN_TIME, {.ease = Ease::OutElastic});
    Tween::Alpha(&text, 0, 0.5f, {.delay = ON_SCREEN_TIME});
}

void SequenceCompletedText::ShowParticles(const SceneObject& place) {
    if (effects.empty()) return;
    Particles* burst = RandomHelper::GetRandom(effects);
    burst->Object()->SetPosition(place.Position());
    burst->Play();
}
