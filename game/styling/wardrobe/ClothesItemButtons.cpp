/*
 * Links a button to an entry of the catalogue and handles clicks on it. A click on a locked button
 * asks the lock to unlock it; any other click leads to `ItemSelected`, which highlights the button
 * and raises `OnItemSelected`. The button doesn't put the item on by itself: a listener does so
 * through `ApplyOnTarget`. Derived classes must store their data and target before they call
 * `SetUp`, because `SetUp` uses `IsAppliedOnTarget`.
 */
#include "game/styling/wardrobe/ClothesItemButtons.h"

#include "game/core/sound/SoundController.h"

void ClothesItemButton::SetUp(const ILockableDressUp& data, bool unlocked) {
    item = &data;
    Object()->SetName(std::string(data.ItemName()));
    buttonIcon->SetPicture(data.Thumbnail());
    // The shorter side sets the size: an area of 200 by 150 gives an icon of 150 by 150.
    buttonIcon->Get<Rectangle>()->SetSize(Vector2(std::min(iconArea->Width(), iconArea->Height())));
    // The lock is asked only for items that aren't unlocked, and its answer decides whether the
    // button counts as locked.
    locked = !unlocked && dressUpLock->TrySetLock(data);
    Activate(!locked && IsAppliedOnTarget());
}

void ClothesItemButton::Activate(bool active) {
    activeItem = active;
    if (buttonActiveOverlay) buttonActiveOverlay->SetShown(active);
}

void ClothesItemButton::OnPointerClick(const PointerEvent&) {
    // The item is selected only when the lock calls back, so this click ends here without a sound.
    if (locked) return dressUpLock->TryUnlock([this] { OnItemUnlock(); });
    // The sound is chosen before `ItemSelected`, which sets `activeItem`.
    SoundController::PlaySound(activeItem ? Sounds::ButtonClick : sfx);
    ItemSelected();
}

void ClothesItemButton::ItemSelected() {
    if (activeItem) return;
    Activate(true);
    OnItemSelected(*this);
}

void ClothesItemButton::OnItemUnlock() {
    // Cleared first, so that listeners of both events below find the button unlocked.
    locked = false;
    ItemSelected();
    OnItemUnlocked(*this);
}

void ClothesItemButton::UpdateCoinsLock() {
    // Asks the lock again only while the button is locked, so an opened button never becomes
    // locked here.
    if (locked) locked = dressUpLock->TrySetLock(*item);
}

void ClothesItemButton::Open() {
    locked = false;
    dressUpLock->UnlockNoCallback();
}

// --- Single items

static Sounds SoundOfPuttingOn(DressUpItemType kind) {
    using enum DressUpItemType;
    if (kind == EyeIris) return Sounds::ButtonClick;
    const bool isCloth = kind == Shoe || kind == Skirt || kind == Shirt || kind == Cloak || kind == Dress;
    return isCloth ? Sounds::DressUpClothesSelect : Sounds::DressUpAccessorySelect;
}

void ClothesSingleItemButton::InitializeUnicorn(const DressUpData& data, bool unlocked, DressUpUnicorn& target) {
    unicornClothesData = &data;
    unicorn = &target;
    sfx = SoundOfPuttingOn(data.category);
    // The offsets must be set before `SetUp`, which derives the icon's size from this area.
    if (data.category == DressUpItemType::Shirt) SetIconOffsets({20, 10}, {-30, -20});
    if (data.category == DressUpItemType::Cloak) SetIconOffsets({20, -20}, {-20, 20});
    SetUp(data, unlocked);
}

void ClothesSingleItemButton::InitializeFairyGirl(const DressUpDataFairyGirl& data, DressUpFairyGirl& fairy) {
    fairyGirlClothesData = &data;
    fairyGirl = &fairy;
    sfx = SoundOfPuttingOn(data.category);
    if (data.category == DressUpItemType::Necklace) SetIconOffsets({-20, 0}, {0, 30});
    // Passing true means that the fairy girl's items are never locked.
    SetUp(data, true);
}

void ClothesSingleItemButton::SetIconOffsets(Vector2 min, Vector2 max) {
    iconArea->SetOffsetMin(min);
    iconArea->SetOffsetMax(max);
}

// Each button has one target: without a unicorn, it is the fairy girl.
void ClothesSingleItemButton::ApplyOnTarget(DressUpCategoryType category) {
    if (unicorn)
        unicorn->ApplyClothes(category, *unicornClothesData);
    else
        fairyGirl->ApplyClothes(category, *fairyGirlClothesData);
}

bool ClothesSingleItemButton::IsAppliedOnTarget() const {
    if (unicorn)
        return std::ranges::count(unicorn->unicornSkin->GetDressUpItems(), unicornClothesData->dressUpItem) > 0;
    return std::ranges::count(fairyGirl->skinController->GetDressUpItems(), fairyGirlClothesData->dressUpItem) > 0;
}

// The check is repeated here because the base method returns silently for an active button, and
// `OnSelected` would still be raised. The fairy girl's items don't raise it.
void ClothesSingleItemButton::ItemSelected() {
    if (IsActive()) return;
    ClothesItemButton::ItemSelected();
    if (unicornClothesData) OnSelected(*unicornClothesData);
}

// --- Sets

void ClothesSetButton::Initialize(const DressUpSetData& set, bool unlocked, DressUpUnicorn& target) {
    data = &set;
    unicorn = &target;
    SetUp(set, unlocked);
}

// Each piece of the set must be worn, but the pet may wear other things too. A set without pieces
// counts as worn.
bool ClothesSetButton::IsAppliedOnTarget() const {
    const std::vector<ClothesItem>& worn = unicorn->unicornSkin->GetClothesItems();
    return std::ranges::all_of(data->Clothes(),
                               [&](const ClothesItem& piece) { return std::ranges::count(worn, piece) > 0; });
}

void ClothesSetButton::Activate(bool active) {
    ClothesItemButton::Activate(active);
    buttonOverlay->SetPicture(active ? selected : deselected);
}

void ClothesSetButton::ItemSelected() {
    // Needed here because `OnSetSelected` is raised before the base method makes its own check.
    if (IsActive()) return;
    OnSetSelected(*data);
    ClothesItemButton::ItemSelected();
}

// --- Hairstyles

void HairstyleButton::Initialize(const DressUpHairstyleData& hairstyle, bool unlocked, DressUpUnicorn& target) {
    data = &hairstyle;
    unicorn = &target;
    SetUp(hairstyle, unlocked);
}
