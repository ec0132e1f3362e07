// The player's coins. They can be earned and spent in every scene, with or without a purse on the screen; where there
// is one, it is the wallet, and coins fly to it.
//
// Coins on their way, in the air or on the floor, are saved apart until they land, so that none is lost when a scene
// changes or the game ends.
#pragma once

#include <string_view>

#include "engine/audio/Voice.h"
#include "engine/draw/text/Label.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "engine/ui/Button.h"
#include "engine/ui/Rectangle.h"
#include "game/core/flow/Singleton.h"

class CoinsBar : public PrivateSingleton<CoinsBar> {
public:
    Ref<SceneObject> coinPrefab;  // the picture that flies
    Ref<Label> text;
    Ref<Rectangle> barRect;  // where it lands; the bar itself if none
    Ref<Button> button;      // opens the window of the free daily gift
    Ref<Image> image;
    std::shared_ptr<Artwork> noAdsSprite;  // its picture where it is plain, and no button
    bool enableShopOpenInScene = true;     // it never is plain
    AUTHORED(PrivateSingleton, coinPrefab, text, barRect, button, image, noAdsSprite, enableShopOpenInScene)

    static int GetCoinsCount();
    static bool CanBuy(int price) { return GetCoinsCount() >= price; }
    // False, and nothing is taken, if there are too few. The reason is for the statistics.
    static bool TrySpend(int price, std::string_view reason);
    static void AddCoins(int amount);
    // Nothing but a line in the statistics where no purse is on the screen.
    static void AddCoinsNoSave(int amount);
    // They fly to the purse from there.
    static void AddCoins(int amount, Vector3 worldPosition);

    // Earned, but not yet in the purse.
    static void AddNotSavedCoins(int amount);
    static void RemoveNotSavedCoins(int amount) { AddNotSavedCoins(-amount); }

    // --- The purse on the screen; without one these do nothing
    static bool IsActive() { return Instance() && Instance()->Object()->IsShown(); }
    static void SetActive(bool shown);
    static void SetCoinbar(bool plain);
    // Where coins land, for others that let something fly there; none without a purse.
    static Rectangle* GetRectTransform();
    // Off, it stands back, and its button does nothing.
    void ChangeInteractivity(bool on);

    // Hears the new number.
    inline static PerRun<Event<int>> OnCoinsCountChanged;
    inline static PerRun<Event<>> OnCoinsNotEnough;

protected:
    void OnPlaced() override;
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct Flight {
        Ref<SceneObject> coin;
        Vector3 origin;
        double time;
        int amount;
    };
    void SetValue(int value);
    void Book(int value);
    void Pulse();
    void Send(int amount, Vector3 worldPosition);
    void Land(const Flight& flight);
    Vector3 EndPoint() const;

    std::shared_ptr<Artwork> authoredSprite;
    int value = 0, pulse = -1;  // the tween of "not enough"
    std::vector<Flight> coins;  // in the order in which they were sent
    Voice coinAudio;            // many that land together make one sound at a time
};
