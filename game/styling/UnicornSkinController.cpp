#include "game/styling/UnicornSkinController.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Log.h"
#include "game/pets/AnimalData.h"

UnicornAnimations* UnicornSkinController::Animations() {
    if (!skeletonAnimation) skeletonAnimation = Get<UnicornAnimations>();
    return skeletonAnimation;
}

void UnicornSkinController::Initialize() {
    if (std::exchange(initializationDone, true)) return;
    if (autoloadSkin && autoloadUnicornType != UnicornTypes::None) SetSkin(autoloadUnicornType);
}

void UnicornSkinController::SetSkin(UnicornTypes unicornType) {
    Figure* figure = Animations() ? skeletonAnimation->Skeleton() : nullptr;
    if (!figure) return;
    const std::string name = AnimalData::GetUnicornSkinNameByType(unicornType);
    const std::shared_ptr<Skin> skin = figure->Data().FindSkin(name);
    if (!skin) return Log::Error(figure->Data().name + " has no skin \"" + name + "\"");
    currentUnicornType = unicornType;
    figure->SetSkin(skin);
    figure->Pose().ResetSlots();
    figure->Step(0);
}
