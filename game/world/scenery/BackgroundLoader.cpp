/*
 * Loads the tiles of a room one by one as its edges move outwards, and hands out their sprites
 * together with those of the other layers. `CheckForLoad` can be called repeatedly, because a tile
 * that already has its picture is skipped.
 */
#include "game/world/scenery/BackgroundLoader.h"

#include "engine/scene/Assets.h"
#include "engine/scene/SceneObject.h"
#include "game/core/MainConfig.h"

void BackgroundTile::LoadSprite() {
    const std::string theme = MainConfig::EVENT_THEME == EventTheme::Christmas ? "Christmas/" : "Default/";
    spriteRenderer->SetPicture(Assets::Load<Artwork>(theme + std::string(LOAD_PATH) + spriteName));
}

static void LoadOnce(BackgroundTile& tile) {
    // `forceReload` is cleared by the first call, so a forced tile replaces its picture once and
    // then behaves like the others.
    if (std::exchange(tile.forceReload, false) || !tile.spriteRenderer->Picture()) tile.LoadSprite();
}

void BackgroundLoader::CheckForLoad(float leftWidth, float rightWidth) {
    // The left edge moves towards smaller x, hence the reversed comparison: a tile with
    // `leftWidth` -20 loads at -21, but not yet at -20.
    for (BackgroundTile& tile : leftSideBackgrounds)
        if (leftWidth < tile.leftWidth) LoadOnce(tile);
    for (BackgroundTile& tile : rightSideBackgrounds)
        if (rightWidth > tile.rightWidth) LoadOnce(tile);
}

std::vector<Ref<Sprite>> BackgroundLoader::Tiles() const {
    std::vector<Ref<Sprite>> tiles;
    for (const auto* side : {&leftSideBackgrounds, &rightSideBackgrounds})
        for (const BackgroundTile& tile : *side) tiles.push_back(tile.spriteRenderer);
    return tiles;
}

std::optional<std::vector<Ref<Sprite>>> BackgroundLoader::TryGetSpriteRenderers(BackgroundType type) const {
    const auto layer = std::ranges::find(otherBackgrounds, type, &BackgroundRenderers::type);
    const bool isListed = layer != otherBackgrounds.end();
    // Only `Main` includes the tiles; its entry in `otherBackgrounds`, if there is one, merely
    // adds sprites to them.
    if (type != BackgroundType::Main) return isListed ? std::optional(layer->renderers) : std::nullopt;
    std::vector<Ref<Sprite>> all = Tiles();
    if (isListed) all.insert(all.end(), layer->renderers.begin(), layer->renderers.end());
    return all;
}

void BackgroundLoader::UnloadAllBackgrounds() {
    if (std::exchange(assetsUnloaded, true)) return;
    for (Sprite* tile : Tiles()) tile->SetPicture(nullptr);
    Assets::ReleaseUnused();
}
