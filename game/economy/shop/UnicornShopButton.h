// A pet's entry in the shop, with its image, name and price.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/ui/Button.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/economy/shop/UIHintBubble.h"
#include "game/naming/NameTagUI.h"

class KeyMarker : public Component {
public:
    Needed<Image> keyImage;
    std::shared_ptr<Artwork> portalKey, hairColoringKey, arcadeRoomKey;
    AUTHORED(Component, keyImage, portalKey, hairColoringKey, arcadeRoomKey)

    void SetKeyType(KeyType key);
    void SetAlpha(float alpha) { keyImage->SetColor(keyImage->GetColor().WithAlpha(alpha)); }

protected:
    void OnEnable() override;
    void OnDisable() override;
};

class UnicornShopButton : public Component {
public:
    Needed<Button> button, priceButton;
    Needed<Image> icon;
    Needed<LerpScale> priceLerpScale;
    Needed<Label> priceLabel;
    Needed<KeyMarker> keyMarker;
    Needed<NameTagUI> nameTag;
    Needed<SceneObject> particlesParent, hintBubblePivot;
    Ref<Particles> sleepParticles;  // template of the particles that are shown for a sleeping pet
    Ref<UIHintBubble> hintBubble;
    AUTHORED(Component, button, priceButton, icon, priceLerpScale, priceLabel, keyMarker, nameTag, particlesParent,
             hintBubblePivot, sleepParticles, hintBubble)

    Event<UnicornTypes> OnClick;

    void InitUnicornData(std::shared_ptr<UnicornSpawnData> animalData, KeyType key);
    const UnicornSpawnData& UnicornData() const { return *unicornData; }
    UnicornTypes Type() const { return unicornData->unicornType; }
    bool IsOffered() const;  // for sale and not owned yet

    void RefreshUnicornData();
    void UpdateTeleportStatus();
    void SetInteractable(bool value);

    // Lets the pet's icon pulse to draw the player's attention to it.
    void PlayPulsateAnimation();

    // Lets a price label pulse if the player has enough coins for this price.
    static void PulseIfAffordable(LerpScale& priceTag, int price);

private:
    void InvokeOnClick();
    void ManageHintBubble();
    bool TryHideHintBubble();
    bool IsGrown() const;
    void ShowPet();
    void ShowSleep(bool isAsleep);
    void SetAvailability(bool isClickable, float alpha);
    void SetIconAlpha(float alpha);
    void ResetColorAndScale();

    std::shared_ptr<UnicornSpawnData> unicornData;
    KeyType keyType = KeyType::None;
    Color iconColor = WHITE;  // the icon's colour while no animation is running
    Ref<Particles> currentSleepParticles;
    Ref<UIHintBubble> currentHintBubble;
};
