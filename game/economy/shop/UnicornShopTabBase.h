// The shop's tab with pets. A tap on a grown pet of the player calls the pet. A tap on another pet buys its egg or, if
// the egg isn't for sale, shows which pets the player needs for it. UnicornShopTab.h contains the layouts of the
// entries.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/MatchingHintData.h"
#include "game/economy/PortalData.h"
#include "game/economy/shop/ShopTab.h"
#include "game/economy/shop/UnicornShopButton.h"

// Implemented by the portal, so that the shop can show the player where the portal's egg is.
class IPortalEggPlace {
public:
    // The x coordinate of the egg at the portal or, if there is no egg, of the portal itself.
    virtual float PortalEggX() const = 0;

protected:
    ~IPortalEggPlace() = default;
};

class UnicornShopTabBase : public ShopTab {
public:
    static constexpr UnicornTypes HAIR_COLORING_UNICORN = UnicornTypes::TallLocks;

    Needed<ScrollView> scrollRect;
    Needed<UnicornShopButton> entryTemplate;
    float contentOffsetY = 0;  // height of the canvas minus the height of the visible list
    float buttonOffsetY = 0;   // corrects the scroll position, so that a highlighted entry is centred
    NeededAsset<PortalData> portalData;
    std::shared_ptr<MatchingHintData> hintData;
    Ref<Particles> animalAppearParticles;
    AUTHORED(ShopTab, scrollRect, entryTemplate, contentOffsetY, buttonOffsetY, portalData, hintData,
             animalAppearParticles)

    void Initialize() final;
    void RefreshTab() override;

    void ClickUnicorn(UnicornTypes type);
    // Highlights these pets in the shop and scrolls to the first one. Pets that are already in this room and have
    // reached the stage `lifeType` are only highlighted if `alwaysNotify` is true.
    void ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify,
                           bool scroll);
    // The egg of the first pet that the player can buy now; null if there is none.
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() const;
    // Adds a pet's egg to the room. The caller must take the coins.
    static void HandOverEgg(UnicornTypes type);

    void SetTutorialMode(bool enabled);
    void SetTutorialUnicorn(UnicornTypes type, std::function<void()> onClick);
    // `GetZumbleTransform` returns the pet's icon, and `GetThumbnail` the image of the grown pet. Both return null and
    // log an error if the shop has no entry for the pet.
    SceneObject* GetZumbleTransform(UnicornTypes type) const;
    std::shared_ptr<Artwork> GetThumbnail(UnicornTypes type) const;

protected:
    virtual void InitTab() = 0;
    void AddEntries(const std::vector<std::shared_ptr<UnicornSpawnData>>& pets, SceneObject* grid);

    void OnEnable() override;
    void OnDisable() override;

private:
    UnicornShopButton* Find(UnicornTypes type) const;
    UnicornShopButton* FindOrLogError(UnicornTypes type) const;
    std::vector<UnicornTypes> PortalKeys() const;
    KeyType GetKeyType(const UnicornSpawnData& pet) const;

    bool TryTeleporting(UnicornTypes type);
    void TryBuy(const UnicornSpawnData& pet);
    void ShowPurchaseHint(UnicornTypes type);
    void ShowPortalEgg();
    void CloseShop();
    void AllowOnlyTutorialUnicorn();
    Sequence ScrollingTo(Ref<UnicornShopButton> entry, bool scroll);

    std::vector<Ref<UnicornShopButton>> shopAnimals;
    std::optional<Vector2> initContentPos;  // original scroll position; empty until the entries are created
    SequenceHandle scrollRequest;
    int scrollTweenId = -1;

    bool isTutorialMode = false;
    UnicornTypes tutorialUnicorn = UnicornTypes::None;
    std::function<void()> onTutorialUnicornClick;
};
