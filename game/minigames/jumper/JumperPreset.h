// Settings for the two variants of the jumping game: the normal one, and the one that the player enters through the
// portal. Each preset is a template, such as templates/Jumper/NormalPreset.json.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Gradient.h"
#include "engine/draw/Mesh.h"
#include "game/core/sound/SoundController.h"
#include "game/minigames/jumper/JumperHud.h"
#include "game/minigames/jumper/JumperPlatformV2.h"

namespace Jumper {

struct JumperGift {
    JumperGiftType giftType = JumperGiftType::Gift;
    std::shared_ptr<Artwork> icon;  // shown on the win popup
    float iconScaleMultiplier = 1;
    Needed<SceneObject> prefab, prefabFX;  // the gift on the top platform, and the effect when the pet takes it
    RECORD(giftType, icon, iconScaleMultiplier, prefab, prefabFX)
};

class JumperPresetData : public Component {
public:
    std::vector<Ref<JumperPlatformV2>> platformPrefabs;  // the index is the platform's type
    Needed<SceneObject> coinPrefab;
    Ref<SceneObject> powerupPrefab;
    std::vector<JumperGift> gifts;

    Gradient skyGradient;
    std::shared_ptr<Material> skyMaterial;
    float skyGradientMultiplier = 0.01f;  // how far the gradient advances per unit of height
    float skyHeightMultiplier = 1;  // the larger this value, the more the colours at the upper and lower edge differ

    float cameraMovementSmoothTime = 0.2f;
    int powerupSpawnLevel = 0;  // the first level that has power-ups
    int gridWidth = 7, gridHeight = 12;
    // Distance between neighbouring platforms: `platformWidth` horizontally, on a screen with an aspect ratio of 1.4,
    // and `platformSpacing` vertically. Wider screens increase the horizontal distance.
    float platformWidth = 1, platformSpacing = 1;
    float jumpSpeed = 1;  // jumps per second
    float jumpHeight = 1, fallSpeed = 1;
    // Must be `gridHeight` times `platformSpacing`, which is the height of all rows that exist at the same time.
    float repositionDistance = 12;
    float jumperCamOffset = 1;  // height of the camera above the pet; at least `platformSpacing`
    float firstOffset = 0;      // y coordinate of row 0, where the pet starts; less than `platformSpacing`
    std::vector<int> levelDistances;
    std::shared_ptr<SoundClip> giftCollectedSound;
    SoundClips jumpSounds;
    AUTHORED(Component, platformPrefabs, coinPrefab, powerupPrefab, gifts, skyGradient, skyMaterial,
             skyGradientMultiplier, skyHeightMultiplier, cameraMovementSmoothTime, powerupSpawnLevel, gridWidth,
             gridHeight, platformWidth, platformSpacing, jumpSpeed, jumpHeight, fallSpeed, repositionDistance,
             jumperCamOffset, firstOffset, levelDistances, giftCollectedSound, jumpSounds)

    const JumperGift* GetGift(JumperGiftType type) const;  // null if the preset has no such gift
    TowerRules RulesFor(const JumperLevel& level) const;
};

struct JumperPresetWithType {
    Needed<JumperPresetData> presetData;
    JumperPresetTypes presetType = JumperPresetTypes::Normal;
    RECORD(presetData, presetType)
};

class JumperPresetController : public Component {
public:
    std::vector<JumperPresetWithType> presets;
    Needed<JumperProgressBar> progressBar;
    Needed<Mesh> skyRenderer;
    Needed<Image> popupGiftImage;
    JumperPresetTypes presetType = JumperPresetTypes::Normal;
    AUTHORED(Component, presets, progressBar, skyRenderer, popupGiftImage, presetType)

    // The preset for `presetType`, or the first preset if none is for this type.
    const JumperPresetData& CurrentPreset() const;
    const JumperGift& CurrentGift() const { return currentGift; }

    // Shows the gift's images on the progress bar and on the win popup. Throws if the preset has no such gift.
    void Init(JumperGiftType giftType);
    void UpdatePopups(const JumperGift& gift);
    void UpdateSky(const Camera& camera, int chunkIndex);

private:
    JumperGift currentGift;
};

}  // namespace Jumper
