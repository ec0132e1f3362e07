// The two forms of the jumping game, by itself and behind the portal. A preset is a template of its own, which is only
// read (templates/Jumper/NormalPreset.json); the controller picks its scene's, and keeps the sky in its colours.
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
    std::shared_ptr<Artwork> icon;  // on the win popup
    float iconScaleMultiplier = 1;
    Needed<SceneObject> prefab, prefabFX;  // on the top platform; and when it is taken
    RECORD(giftType, icon, iconScaleMultiplier, prefab, prefabFX)
};

class JumperPresetData : public Component {
public:
    std::vector<Ref<JumperPlatformV2>> platformPrefabs;  // by type
    Needed<SceneObject> coinPrefab;
    Ref<SceneObject> powerupPrefab;
    std::vector<JumperGift> gifts;

    Gradient skyGradient;
    std::shared_ptr<Material> skyMaterial;
    float skyGradientMultiplier = 0.01f;  // of the gradient, for a unit of height
    float skyHeightMultiplier = 1;        // how far apart the colours of the upper and the lower edge lie

    float cameraMovementSmoothTime = 0.2f;
    int powerupSpawnLevel = 0;  // the first level that has power-ups
    int gridWidth = 7, gridHeight = 12;
    float platformWidth = 1, platformSpacing = 1;  // from column to column in a window of 1.4 to 1; from row to row
    float jumpSpeed = 1;                           // jumps in a second
    float jumpHeight = 1, fallSpeed = 1;
    float repositionDistance = 12;  // must be the height of the ring
    float jumperCamOffset = 1;      // above the pet; at least a row
    float firstOffset = 0;          // the height of the ground; less than a row
    std::vector<int> levelDistances;
    std::shared_ptr<SoundClip> giftCollectedSound;
    SoundClips jumpSounds;
    AUTHORED(Component, platformPrefabs, coinPrefab, powerupPrefab, gifts, skyGradient, skyMaterial,
             skyGradientMultiplier, skyHeightMultiplier, cameraMovementSmoothTime, powerupSpawnLevel, gridWidth,
             gridHeight, platformWidth, platformSpacing, jumpSpeed, jumpHeight, fallSpeed, repositionDistance,
             jumperCamOffset, firstOffset, levelDistances, giftCollectedSound, jumpSounds)

    const JumperGift* GetGift(JumperGiftType type) const;  // or none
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

    // That of `presetType`, or else the first.
    const JumperPresetData& CurrentPreset() const;
    const JumperGift& CurrentGift() const { return currentGift; }

    // Shows everywhere what this game is played for. Throws if the preset has no such gift.
    void Init(JumperGiftType giftType);
    void UpdatePopups(const JumperGift& gift);
    void UpdateSky(const Camera& camera, int chunkIndex);

private:
    JumperGift currentGift;
};

}  // namespace Jumper
