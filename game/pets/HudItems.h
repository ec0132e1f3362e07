// The items in the interface that the player drags onto a character in the room: food for grown pets, and milk for
// newborns. A released item returns to its place.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "game/core/touch/VemraTouch.h"
#include "game/core/widgets/HintHand.h"
#include "game/pets/IHudItem.h"
#include "game/pets/IRoomCharacter.h"

enum class ItemState { None, Returning, Dragging, Hidden };

class ItemBehaviour : public Component, public ITouchable, public IHudItem {
public:
    Ref<Image> img;
    AUTHORED(Component, img)

    void OnTouch(const TouchRef& touch) override;
    void CancelInteraction() override;
    virtual void PlayAttentionEffect();
    ItemState State() const { return state; }
    std::shared_ptr<Artwork> Offer() const override { return img ? img->Picture() : nullptr; }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;

    // Feeds the character below the item, if it can eat. A meal ends the drag.
    virtual void TryConsume() = 0;
    virtual void DraggingUpdate();
    IRoomCharacter* TryGetBehaviour(std::string_view tag, bool bubblesToo) const;
    void PutBack();

    ItemState state = ItemState::None;

private:
    void ReturningUpdate();

    TouchRef touch;
    Vector2 initialPos{0};
    Vector3 touchOffset{0};
    bool hasLeftSlot = false;
    float timer = 0;
};

class ItemFoodBox : public ItemBehaviour {
public:
    std::string tagFilter = "Animal";
    std::shared_ptr<Artwork> defaultFood, cookieHuman, cookieStar;
    AUTHORED(ItemBehaviour, tagFilter, defaultFood, cookieHuman, cookieStar)

    void SetFood(FoodType food);
    void SetFoodBasedOnTheme();
    // Releases the images of the food when the player leaves the room.
    void UnloadAssets();
    void OnTouch(const TouchRef& touch) override;

protected:
    void OnEnable() override { SetFoodBasedOnTheme(); }
    void TryConsume() override;
    void DraggingUpdate() override;

private:
    FoodType foodType = FoodType::Default;
};

class ItemMilkBottle : public ItemBehaviour {
public:
    std::string tagFilter = "AnimalBaby";
    std::string attentionAnim = "Attention";
    Ref<Animator> animator;
    float delay = 4;
    Ref<HintHand> hintHand;  // shows how to drag the bottle to the newborn, until the first meal
    AUTHORED(ItemBehaviour, tagFilter, attentionAnim, animator, delay, hintHand)

    void Show();
    void ShowWithDelay();
    void Hide();
    void OnTouch(const TouchRef& touch) override;
    void PlayAttentionEffect() override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void TryConsume() override;
    void DraggingUpdate() override;

private:
    bool IsShown() const { return img && img->IsOn(); }
    void UpdateHint();

    bool isWaiting = false;
    float delayTimer = 0, holdTimer = 0, hintCountdown = 0;
};
