// The backdrop of a room: a row of large tiles, each read only when the room has grown as far as that, and the layers
// behind them. The tiles of the season lie in pictures/Default/Backgrounds or pictures/Christmas/Backgrounds.
#pragma once

#include <optional>

#include "engine/draw/Sprite.h"

enum class BackgroundType { Main, Clouds, Ships, Sky };

struct BackgroundTile {
    Needed<Sprite> spriteRenderer;
    std::string spriteName;
    float leftWidth = 0, rightWidth = 0;  // it is needed once that edge of the room lies beyond this x
    bool forceReload = false;             // the season's picture takes the place of the one that it has
    RECORD(spriteRenderer, spriteName, leftWidth, rightWidth, forceReload)

    static constexpr std::string_view LOAD_PATH = "Backgrounds/";

    void LoadSprite();
};

struct BackgroundRenderers {
    BackgroundType type = BackgroundType::Main;
    std::vector<Ref<Sprite>> renderers;
    RECORD(type, renderers)
};

class BackgroundLoader : public Component {
public:
    std::vector<BackgroundTile> leftSideBackgrounds, rightSideBackgrounds;
    std::vector<BackgroundRenderers> otherBackgrounds;
    AUTHORED(Component, leftSideBackgrounds, rightSideBackgrounds, otherBackgrounds)

    // The x of the room's two edges. What was loaded stays, also if the room shrinks.
    void CheckForLoad(float leftWidth, float rightWidth);
    // All that a layer consists of, for tinting it; none if there is no such layer. `Main` is always there.
    std::optional<std::vector<Ref<Sprite>>> TryGetSpriteRenderers(BackgroundType type) const;

    // Lets go of all tiles; only the first call does.
    void UnloadAllBackgrounds();
    bool AssetsUnloaded() const { return assetsUnloaded; }
    OPERATIONS(UnloadAllBackgrounds)

private:
    std::vector<Ref<Sprite>> Tiles() const;

    bool assetsUnloaded = false;
};
