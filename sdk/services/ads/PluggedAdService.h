// What the adapters of this folder add to the core's base alike.
#pragma once

#include "sdk/core/ads/AdService.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/services/ads/AdCard.h"

namespace Harbleck {

class PluggedAdService : public AdService {
public:
    using AdService::AdService;

    // The base's timer would give the reward while the card still plays.
    void Update() override {
        if (!AdCard::CoversGame()) AdService::Update();
    }

    // Nothing without an advert: a network may speak before it was asked. A load that went well has no reason.
    void TrackVemrapulseAdLoadEvent(const AdData* ad, std::string_view loadFailReason) const {
        if (!ad) return;
        VemraPulseListener::TrackAdLoaded(ad->LoadTimeInMS(), ad->state == AdData::STATE_LOADED, loadFailReason,
                                          ad->attempt, title, ad->type);
    }
};

}  // namespace Harbleck
