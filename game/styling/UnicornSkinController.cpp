/*
 * Dresses a pet's figure and keeps its outfit in step with the saved game. Choosing a type checks
 * the figure, then takes the cached look or loads one and has `Tailor` build its skin. Changes run
 * between `BeginChange`, which picks the look to edit, and `EndChange`, which shows the skin and,
 * if asked, updates the shared look and the save. They are refused until a type is set. Pets
 * without clothes take a shorter path with neither look nor save.
 */
#include "game/styling/UnicornSkinController.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Log.h"
#include "game/pets/AnimalData.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/HairColorLoader.h"
#include "game/styling/Tailor.h"
#include "sdk/core/save/PerGame.h"

namespace {
// `Share` adds one look for each pet type. Controllers hold pointers to these entries, so an entry
// is updated in place, not replaced.
PerGame<std::map<UnicornTypes, std::shared_ptr<UnicornClothesCache>>> cachedClothes;

// Loads the saved outfit and its images, but creates no skin. Items that can't be worn any more are removed from the
// saved game.
UnicornClothesCache LoadSave(UnicornTypes type) {
    SkinSaveClothes outfit = UnicornClothesSave::LoadSkinItems(type);
    std::vector<DressUpItemInfo> refused;
    std::vector<ClothesItem> pieces = DressUpDatabase::GetClothingItemsUnicorn(outfit.items, refused);
    for (const DressUpItemInfo& entry : refused) std::erase(outfit.items, entry);

    const bool losesHair = DressUpDatabase::Instance() && outfit.hairstyle != Hairstyle::Default &&
                           !DressUpDatabase::IsHairstyleAvailable(outfit.hairstyle);
    if (losesHair) outfit.hairstyle = Hairstyle::Default;
    if (losesHair || !refused.empty()) UnicornClothesSave::SaveSkinItems(type, outfit);
    // The skin is still null, so the caller must run `Rebuild` before showing or sharing the look.
    return {nullptr, std::move(outfit), std::move(pieces)};
}

bool HasSkinOf(Figure& figure, UnicornTypes type) {
    const std::string name = AnimalData::GetUnicornSkinNameByType(type);
    if (figure.Data().FindSkin(name)) return true;
    Log::Error(figure.Data().name + " has no skin \"" + name + "\"");
    return false;
}
}  // namespace

UnicornAnimations* UnicornSkinController::Animations() {
    if (!skeletonAnimation) skeletonAnimation = Get<UnicornAnimations>();
    return skeletonAnimation;
}

// Dereferences the figure unchecked and reads `currentUnicornType`, so call it only after
// `TrySetType` has succeeded.
Tailor UnicornSkinController::TheTailor() {
    return Tailor(*Animations()->Skeleton(), AnimalData::GetUnicornCategoryFromUnicornType(currentUnicornType));
}

// --- The pet's type

void UnicornSkinController::Initialize() {
    if (std::exchange(initializationDone, true)) return;
    if (!autoloadSkin || autoloadUnicornType == UnicornTypes::None) return;
    if (autoloadClothes)
        SetSkinWithClothes(autoloadUnicornType);
    else
        SetSkin(autoloadUnicornType);
}

void UnicornSkinController::SetSkin(UnicornTypes unicornType) {
    if (!TrySetType(unicornType)) return;
    // A new look leaves the shared one untouched. With `wearsOutfit` false, the next saved change
    // loads the real outfit first.
    look = std::make_shared<UnicornClothesCache>();
    wearsOutfit = false;
    Rebuild();
    TheTailor().ApplySkin(look->skin);
}

void UnicornSkinController::SetSkinWithClothes(UnicornTypes unicornType, bool applyBodyPattern) {
    if (!TrySetType(unicornType)) return;
    LoadLook(applyBodyPattern);
    HairColorLoader::LoadHairColor(unicornType, *Animations());
    for (const UnicornDressUpItem item : GetDressUpItems()) Animations()->TryPlayClothesAnimation(item);
    TryPlayHairstyleAnimation(GetHairstyle());
    // Comes last, so that the hair colour and animations are set when `ApplySkin` steps the figure
    // by zero seconds.
    TheTailor().ApplySkin(look->skin);
}

// Sets the type only after all checks pass, so a failed call keeps the previous pet, and a type
// other than `None` means that a figure was found.
bool UnicornSkinController::TrySetType(UnicornTypes unicornType) {
    if (unicornType == UnicornTypes::None) {
        Log::Error("Skin not allowed to use None");
        return false;
    }
    Figure* figure = Animations() ? Animations()->Skeleton() : nullptr;
    if (!figure || !HasSkinOf(*figure, unicornType)) return false;
    currentUnicornType = unicornType;
    return true;
}

void UnicornSkinController::LoadLook(bool applyBodyPattern) {
    if (const auto cached = cachedClothes->find(currentUnicornType); cached != cachedClothes->end()) {
        look = cached->second;
        wearsOutfit = true;
        return;
    }
    look = std::make_shared<UnicornClothesCache>(LoadSave(currentUnicornType));
    // Without its pattern the look isn't the whole outfit, so it stays private and is loaded again
    // before a saved change.
    wearsOutfit = applyBodyPattern;
    Rebuild(applyBodyPattern);
    if (wearsOutfit) Share();
}

// Builds a new skin from the lists in `look`, which drops anything only drawn on the old one. The
// pet's own skin must come first, since `Tailor` takes the placeholders for eyes from the skin
// being built.
void UnicornSkinController::Rebuild(bool applyBodyPattern) {
    const Tailor tailor = TheTailor();
    look->skin = tailor.NewSkin(AnimalData::GetUnicornSkinNameByType(currentUnicornType));
    tailor.Add(*look->skin, look->skinSave.hairstyle);
    if (applyBodyPattern) tailor.Add(*look->skin, look->skinSave.patternInfo);
    tailor.Add(*look->skin, look->clothes);
}

// Caches this pet's look. Without the catalogue of clothes the look is incomplete, so it isn't cached.
void UnicornSkinController::Share() {
    if (!DressUpDatabase::Instance()) return;
    // For a new type, `shared` is `look` itself and the assignment changes nothing. Otherwise the
    // contents go into the existing entry, so other controllers that hold it see the new outfit.
    std::shared_ptr<UnicornClothesCache>& shared = cachedClothes->try_emplace(currentUnicornType, look).first->second;
    *shared = *look;
    look = shared;
}

// --- Dressing

bool UnicornSkinController::BeginChange(bool overrideSave) {
    if (currentUnicornType == UnicornTypes::None) {
        Log::Error("Unicorn type can't be None.");
        return false;
    }
    if (!overrideSave) {
        // Change a copy, because all figures of this pet share `look`.
        look = std::make_shared<UnicornClothesCache>(*look);
        // Copying the look copies only the pointer to the skin, so the skin needs its own copy.
        look->skin = std::make_shared<Skin>(*look->skin);
    } else if (!wearsOutfit) {
        // After `SetSkin` the look is bare, and saving it would wipe the saved outfit.
        LoadLook(true);
    }
    return true;
}

void UnicornSkinController::EndChange(bool overrideSave) {
    TheTailor().ApplySkin(look->skin);
    if (!overrideSave) return;
    Share();
    UnicornClothesSave::SaveSkinItems(currentUnicornType, look->skinSave);
}

void UnicornSkinController::AddClothesToCurrentSkin(const DressUpData& data, bool overrideSave) {
    if (!BeginChange(overrideSave)) return;
    Animations()->TryPlayClothesAnimation(data.dressUpItem);
    // A preview only draws on the skin. A hat tried on this way is gone after the next `Rebuild`,
    // for example in `ResetSkin`.
    if (overrideSave) {
        ReplacePieces(look->clothes, data.clothesItems, &ClothesItem::attachmentName);
        look->skinSave.AddItem(data.category, data.dressUpItem);
    }
    TheTailor().Add(*look->skin, data.clothesItems);
    EndChange(overrideSave);
}

void UnicornSkinController::AddNewClothesItems(const std::vector<ClothesItem>& addClothesItems, bool overrideSave) {
    if (!BeginChange(overrideSave)) return;
    ReplacePieces(look->clothes, addClothesItems, &ClothesItem::attachmentName);
    TheTailor().Add(*look->skin, addClothesItems);
    EndChange(overrideSave);
}

void UnicornSkinController::AddHairstyleToCurrentSkin(Hairstyle hairstyle, bool overrideSave) {
    if (!BeginChange(overrideSave)) return;
    TryPlayHairstyleAnimation(hairstyle);
    // The pet's own hair is part of its skin and can't be added over a hairstyle, so create the skin anew.
    if (hairstyle == Hairstyle::Default) return ResetSkin(false, true, true, overrideSave);
    look->skinSave.hairstyle = hairstyle;
    TheTailor().Add(*look->skin, hairstyle);
    EndChange(overrideSave);
}

void UnicornSkinController::SetBodyPattern(UnicornTypes unicornType, BodyPatterns pattern, Color color,
                                           bool overrideSave) {
    if (overrideSave && unicornType != currentUnicornType) {
        SetSkinWithClothes(unicornType);
        if (unicornType != currentUnicornType) return;  // `SetSkinWithClothes` failed: no skin for this type of pet
    }
    if (!BeginChange(overrideSave)) return;
    const BodyPatternInfo painted{pattern == BodyPatterns::Default ? GetBodyPattern() : pattern, color};
    // In a preview, `GetBodyPattern` still returns the earlier pattern.
    if (overrideSave) look->skinSave.patternInfo = painted;
    TheTailor().Add(*look->skin, painted);
    EndChange(overrideSave);
}

void UnicornSkinController::RemoveCategoryClothesFromCurrentSkin(
    DressUpItemType type, const std::vector<ClothesAttachment>& attachmentsToRemove) {
    if (!BeginChange(true) || !look->skinSave.RemoveItem(type)) return;
    for (const ClothesAttachment attachment : attachmentsToRemove)
        std::erase_if(look->clothes, [&](const ClothesItem& piece) { return piece.attachmentName == attachment; });
    // `Tailor` only adds images, so taking some off means building the skin anew from the
    // remaining pieces.
    Rebuild();
    ResetClothesAnimations(GetCategoryFromItemType(type));
    EndChange(true);
}

// Each false flag clears one part of the look. With all three true, the call still removes clothes
// and paint that a preview only drew.
void UnicornSkinController::ResetSkin(bool keepHair, bool keepBodyPaint, bool keepClothes, bool overrideSave) {
    if (!BeginChange(overrideSave)) return;
    if (!keepHair) {
        look->skinSave.hairstyle = Hairstyle::Default;
        TryPlayHairstyleAnimation(Hairstyle::Default);
    }
    if (!keepBodyPaint) look->skinSave.patternInfo = {BodyPatterns::Default, WHITE};
    if (!keepClothes) {
        look->skinSave.ResetItems();
        look->clothes.clear();
        ResetClothesAnimations(DressUpCategoryType::Sets);
    }
    Rebuild();
    EndChange(overrideSave);
}

void UnicornSkinController::TryPlayHairstyleAnimation(Hairstyle hairstyle) {
    Animations()->TryPlayHairstyleAnimation(hairstyle);
}

void UnicornSkinController::ResetClothesAnimations(DressUpCategoryType category) {
    Animations()->ResetClothesAnimation(category);
}

// --- Without clothes

void NoClothesSkinController::OnStart() {
    if (autoloadSkin) SetSkin(currentUnicornType);
}

// A missing figure or skin leaves the old type in place.
void NoClothesSkinController::SetSkin(UnicornTypes unicornType) {
    if (!skeleton) skeleton = Get<Figure>();
    if (!skeleton || !HasSkinOf(*skeleton, unicornType)) return;
    currentUnicornType = unicornType;
    skeleton->SetSkin(AnimalData::GetUnicornSkinNameByType(unicornType));
    skeleton->Pose().Reset();
    skeleton->Step(0);
}
