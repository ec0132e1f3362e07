/*
 * Reads the settings of the active variant and applies them. `RulesFor` turns a preset into the
 * plain data that the tower works with, while the controller selects the preset, remembers the
 * gift and colours the sky. The preset is looked up again on each use, but the gift is copied by
 * `Init`, so `CurrentGift` holds a default gift until then.
 */
#include "game/minigames/jumper/JumperPreset.h"

#include "engine/draw/Material.h"
#include "game/core/save/PlayerDataManager.h"

namespace Jumper {

const JumperGift* JumperPresetData::GetGift(JumperGiftType type) const {
    const auto found = std::ranges::find(gifts, type, &JumperGift::giftType);
    return found == gifts.end() ? nullptr : &*found;
}

// The kinds keep the order of `platformPrefabs`, because a platform's type is an index in both
// lists. `levelDistances` must not be empty, since its last entry is read unchecked.
TowerRules JumperPresetData::RulesFor(const JumperLevel& level) const {
    std::vector<PlatformKind> kinds;
    for (const auto& platform : platformPrefabs) kinds.push_back(platform->Kind());
    return {.gridWidth = gridWidth,
            .gridHeight = gridHeight,
            .kinds = std::move(kinds),
            .unlockedTypes = std::clamp(PlayerDataManager::UnlockedJumperPlatformTypes(), 0, JumperTower::LAST_TYPE),
            .levelTopRow = level.levelTopRow,
            .lastLevelDistance = levelDistances.back(),
            .coinSpawnChance = level.coinSpawnChance,
            .hasPowerUps = powerupPrefab && level.jumperLevel >= powerupSpawnLevel,
            .powerUpsRepeat = level.preset == JumperPresetTypes::Portal};
}

const JumperPresetData& JumperPresetController::CurrentPreset() const {
    const auto found = std::ranges::find(presets, presetType, &JumperPresetWithType::presetType);
    // With an empty list, `at` throws instead of reading past the end.
    return *(found == presets.end() ? presets.at(0) : *found).presetData;
}

void JumperPresetController::Init(JumperGiftType giftType) {
    const JumperGift* gift = CurrentPreset().GetGift(giftType);
    if (!gift)
        throw std::logic_error("The preset of the jumping game has no gift of the type " +
                               std::string(NameOf(giftType)));
    // Reached only if the gift exists, so a failed call leaves the old gift and its images in
    // place.
    currentGift = *gift;
    progressBar->SetGiftType(giftType);
    skyRenderer->SetMaterial(CurrentPreset().skyMaterial);
    UpdatePopups(currentGift);
}

void JumperPresetController::UpdatePopups(const JumperGift& gift) {
    popupGiftImage->SetPicture(gift.icon);
    popupGiftImage->Object()->SetLocalScale(gift.iconScaleMultiplier);
}

// The mesh of the sky is upside down, so `_TopColor` is the colour at the lower edge.
void JumperPresetController::UpdateSky(const Camera& camera, int chunkIndex) {
    const JumperPresetData& preset = CurrentPreset();
    skyRenderer->Object()->SetLocalScale({2 * camera.halfHeight * camera.Aspect(), 2 * camera.halfHeight, 1});
    // Total height, including the sections already passed: with a `repositionDistance` of 12, a
    // camera at 3 in section 2 has climbed 27. If `reach` is 5 and the gradient multiplier 0.01,
    // the lower edge gets the gradient at 0.22 and the upper edge at 0.32.
    const float climbed = camera.Object()->Position().y + preset.repositionDistance * float(chunkIndex);
    const float reach = camera.halfHeight * preset.skyHeightMultiplier;
    Material& sky = skyRenderer->OwnMaterial();
    sky.SetColor("_TopColor", preset.skyGradient.At(preset.skyGradientMultiplier * (climbed - reach)));
    sky.SetColor("_BottomColor", preset.skyGradient.At(preset.skyGradientMultiplier * (climbed + reach)));
}

}  // namespace Jumper
