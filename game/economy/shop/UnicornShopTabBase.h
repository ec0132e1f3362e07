// The shop's tab with pets. Tapping one calls it if it is a grown pet of the player, otherwise buys its egg if it is
// for sale, otherwise shows the pets that lead to it. UnicornShopTab.h contains the layouts of the entries.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/MatchingHintData.h"
#include "game/economy/PortalData.h"
#include "game/economy/shop/ShopTab.h"
#include "game/economy/shop/UnicornShopButton.h"

// What the shop needs to know about the portal, in a room that has one.
class IPortalEggPlace {
public:
    // The position of the locked egg during the hunt for tunes, otherwise that of the portal.
    virtual float PortalEggX() const = 0;

protected:
    ~IPortalEggPlace() = default;
};

class UnicornShopTabBase : public ShopTab {
public:
    static constexpr UnicornTypes HAIR_COLORING_UNICORN = UnicornTypes::TallLocks;

    Needed<ScrollView> scrollRect;
    Needed<UnicornShopButton> entryTemplate;
    float contentOffsetY = 0;  // how much higher the canvas is than the list
    float buttonOffsetY = 0;   // shifts the scroll position, so that an entry appears near the list's centre
    NeededAsset<PortalData> portalData;
    std::shared_ptr<MatchingHintData> hintData;
    Ref<Particles> animalAppearParticles;
    AUTHORED(ShopTab, scrollRect, entryTemplate, contentOffsetY, buttonOffsetY, portalData, hintData,
             animalAppearParticles)

    void Initialize() final;
    void RefreshTab() override;

    void ClickUnicorn(UnicornTypes type);
    // Highlights the entries of these pets and scrolls to the first one. Without `alwaysNotify`, pets that are here and
    // have reached this stage are left out.
    void ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify,
                           bool scroll);
    // The egg of the first pet that the player can buy now; null if there is none.
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() const;
    // Adds the egg of a paid pet to the room.
    static void HandOverEgg(UnicornTypes type);

    void SetTutorialMode(bool enabled);
    void SetTutorialUnicorn(UnicornTypes type, std::function<void()> onClick);
    // The pet's icon, and its image as a grown pet. Null, with an error in the log, if it has no entry.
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
    std::optional<Vector2> initContentPos;  // empty before the entries were created
    SequenceHandle scrollRequest;
    int scrollTweenId = -1;

    bool isTutorialMode = false;
    UnicornTypes tutorialUnicorn = UnicornTypes::None;
    std::function<void()> onTutorialUnicornClick;
};
