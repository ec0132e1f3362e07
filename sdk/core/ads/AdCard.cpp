/*
 * Copies advert cards from templates and fills in their texts. A large card runs `Playing`, which
 * moves the progress bar, reports the advert as watched and then closes the card. A small card
 * gets no such sequence and stays until something calls `Close`.
 */
#include "sdk/core/ads/AdCard.h"

#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "engine/system/PerRun.h"
#include "sdk/core/TimeUtils.h"

namespace Harbleck {

static PerRun<Ref<AdCard>> coveringCard;

AdCard* AdCard::Make(std::string_view path, std::string_view network, std::string_view advert) {
    AdCard* card = Template::Find(path)->Copy()->Get<AdCard>();
    card->Object()->Survive();
    card->networkText->SetText(network);
    card->advertText->SetText(advert);
    return card;
}

AdCard* AdCard::ShowLarge(std::string_view network, std::string_view advert) {
    if (CoversGame()) return nullptr;
    AdCard* card = Make("Services/AdCard", network, advert);
    coveringCard = card;
    App::OnBackCaught->Add(card, &AdCard::Close);
    card->Start(card->Playing());
    return card;
}

AdCard* AdCard::ShowSmall(std::string_view network, std::string_view advert, Vector2 corner, Vector2 offset) {
    AdCard* card = Make("Services/SmallAdCard", network, advert);
    card->sheet->SetAnchors(corner, corner);
    card->sheet->SetPivot(corner);
    // The factor is 1 where the corner is 0, and -1 where it is 1. At the corner (1, 0), an offset
    // of (10, 20) becomes (-10, 20), which points inwards.
    card->sheet->SetAnchoredPosition(offset * (1.f - 2.f * corner));
    return card;
}

bool AdCard::CoversGame() {
    // A card that is being destroyed no longer counts, even if the reference still points to it.
    return *coveringCard && !(*coveringCard)->IsDying();
}

// Uses real time, because the game behind the card may be paused.
Sequence AdCard::Playing() {
    for (float played = 0; played < seconds; played += TimeUtils::CappedUnscaledDeltaTime()) {
        progress->SetValue(played / seconds);
        co_await NextFrame();
    }
    if (!IsDying()) OnWatched();
    Close();
}

void AdCard::Click() {
    if (!IsDying()) OnClicked();
}

void AdCard::Close() {
    if (IsDying()) return;  // already closed, for example by a second finger
    App::OnBackCaught->Remove(this);
    Object()->Destroy();
    OnClosed();
}

}  // namespace Harbleck
