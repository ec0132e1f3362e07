#include "game/core/flow/Fade.h"

#include "engine/ui/Rectangle.h"

void Fade::SetParent(SceneObject* parent, int index) {
    bg->Object()->SetParent(parent);
    bg->Object()->SetSiblingIndex(std::max(index - 1, 0));
    auto* area = bg->Get<Rectangle>();
    area->SetAnchoredPosition({0, 0});
    area->SetSize({2000, 2000});
}

void Fade::InstantFade(bool fadeIn) {
    (fadeIn ? setToFadeIn : setToFadeOut) = true;
    bg->catchesTouches = fadeIn;
}

// If both covering and revealing the screen were requested in the same frame, the screen is covered.
void Fade::OnUpdate() {
    if (std::exchange(setToFadeOut, false)) bg->SetColor(fadedIn.WithAlpha(0));
    if (std::exchange(setToFadeIn, false)) bg->SetColor(fadedIn);
}
