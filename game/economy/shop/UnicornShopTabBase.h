// The shop's tab of pets. A tap on one calls it, if it is the player's and grown; else buys its egg, if that is for
// sale; else points at the pets that lead to it. How the entries are laid out is left to UnicornShopTab.h.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/MatchingHintData.h"
#include "game/economy/PortalData.h"
#include "game/economy/shop/ShopTab.h"
#include "game/economy/shop/UnicornShopButton.h"

// What the shop asks of the portal, in a room that has one.
class IPortalEggPlace {
public:
    // Of the locked egg while the tunes are hunted, else of the portal.
    virtual float PortalEggX() const = 0;

protected:
    ~IPortalEggPlace() = default;
};

class UnicornShopTabBase : public ShopTab {
public:
    static constexpr UnicornTypes HAIR_COLORING_UNICORN = UnicornTypes::TallLocks;

    Needed<ScrollView> scrollRect;
    Needed<UnicornShopButton> entryTemplate;
    float contentOffsetY = 0;  // by so much the canvas is higher than the list
    float buttonOffsetY = 0;   // half of that brings an entry to the list's middle
    NeededAsset<PortalData> portalData;
    std::shared_ptr<MatchingHintData> hintData;
    Ref<Particles> animalAppearParticles;
    AUTHORED(ShopTab, scrollRect, entryTemplate, contentOffsetY, buttonOffsetY, portalData, hintData,
             animalAppearParticles)

    void Initialize() final;
    void RefreshTab() override;

    void ClickUnicorn(UnicornTypes type);
    // Lets their entries pulse and brings the first into view. Without `alwaysNotify`, not those who are here and have
    // grown so far.
    void ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify,
                           bool scroll);
    // The egg of the first pet that the player can buy now, or none.
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() const;
    // An egg that was paid for comes into the room.
    static void HandOverEgg(UnicornTypes type);

    void SetTutorialMode(bool enabled);
    void SetTutorialUnicorn(UnicornTypes type, std::function<void()> onClick);
    // Its icon, and its picture as a grown-up. None, and an error in the log, if it has no entry.
    SceneObject* GetZumbleTransform(UnicornTypes type) const;
    std::shared_ptr<Artwork> GetThumbnail(UnicornTypes type) const;

protected:
    virtual void InitTab() = 0;
    void AddEntries(const std::vector<std::shared_ptr<UnicornSpawnData>>& pets, SceneObject* grid);

    void OnEnable() override;
    void OnDisable() override;

private:
    UnicornShopButton* Find(UnicornTypes type) const;
    UnicornShopButton* FindOrComplain(UnicornTypes type) const;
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
    std::optional<Vector2> initContentPos;  // none before the entries are made
    SequenceHandle scrollRequest;
    int scrollTweenId = -1;

    bool isTutorialMode = false;
    UnicornTypes tutorialUnicorn = UnicornTypes::None;
    std::function<void()> onTutorialUnicornClick;
};
