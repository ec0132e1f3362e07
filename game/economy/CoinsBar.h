// The player's coins, and the purse that shows them. Coins can be earned and spent in every scene, even without a purse
// on the screen. If there is a purse, new coins fly to it.
//
// Coins that are still flying or lying on the floor are saved as a separate number until they arrive, so that no coin
// is lost when the scene changes or the game ends.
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
    Ref<SceneObject> coinPrefab;  // template of the coins that fly to the purse
    Ref<Label> text;
    Ref<Rectangle> barRect;  // place where the coins arrive; null: the purse itself
    Ref<Button> button;      // opens the popup with the free daily gift
    Ref<Image> image;
    std::shared_ptr<Artwork> noAdsSprite;  // despite its name, the image of the coins bar while it can't be tapped
    bool enableShopOpenInScene = true;     // whether the player can always tap the coins bar
    AUTHORED(PrivateSingleton, coinPrefab, text, barRect, button, image, noAdsSprite, enableShopOpenInScene)

    static int GetCoinsCount();
    static bool CanBuy(int price) { return GetCoinsCount() >= price; }
    // Returns false and takes nothing if the player has too few coins. `reason` says in the log what the coins were
    // spent on.
    static bool TrySpend(int price, std::string_view reason);
    static void AddCoins(int amount);
    // Call `AddCoins` instead: this function loses the coins if the scene has no `CoinsBar`.
    static void AddCoinsNoSave(int amount);
    // Lets the coins fly from `worldPosition` to the purse.
    static void AddCoins(int amount, Vector3 worldPosition);

    // Adds `amount` to the number of earned coins that haven't reached the purse yet. Despite the function's name, this
    // number is saved: if the scene ends before the coins arrive, the next scene with a purse adds them.
    static void AddNotSavedCoins(int amount);
    static void RemoveNotSavedCoins(int amount) { AddNotSavedCoins(-amount); }

    // --- The purse on the screen. Without a purse, these functions do nothing.
    static bool IsActive() { return Instance() && Instance()->Object()->IsShown(); }
    static void SetActive(bool shown);
    static void SetCoinbar(bool plain);  // true: the purse only shows the coins; false: it is also a button
    // Returns the place to which earned coins fly; null if the scene has no `CoinsBar`.
    static Rectangle* GetRectTransform();
    // If `on` is false, the purse is dimmed and its button has no effect.
    void ChangeInteractivity(bool on);

    // Raised with the new number of coins.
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
    void ShowValue();
    void SetValueAndLog(int value);
    void Pulse();
    void Send(int amount, Vector3 worldPosition);
    void Land(const Flight& flight);
    Vector3 EndPoint() const;

    std::shared_ptr<Artwork> authoredSprite;
    int value = 0, pulse = -1;  // `pulse`: id of the tween that is played if the player has too few coins
    std::vector<Flight> coins;  // the flying coins, oldest first
    Voice coinAudio;            // several coins that arrive together play only one sound
};
