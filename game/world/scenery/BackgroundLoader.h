// The background of a room: a row of large tiles, which are loaded when the room becomes wide enough, and the layers
// behind them. The images for each season are in pictures/Default/Backgrounds and pictures/Christmas/Backgrounds.
#pragma once

#include <optional>

#include "engine/draw/Sprite.h"

enum class BackgroundType { Main, Clouds, Ships, Sky };

struct BackgroundTile {
    Needed<Sprite> spriteRenderer;
    std::string spriteName;
    // A tile on the left is loaded when the room extends beyond `leftWidth`, one on the right when it extends beyond
    // `rightWidth`.
    float leftWidth = 0, rightWidth = 0;
    bool forceReload = false;  // loads the season's image even if the scene file has set an image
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

    // `leftWidth` and `rightWidth` are the x of the room's edges. Tiles stay loaded even if the room becomes narrower.
    void CheckForLoad(float leftWidth, float rightWidth);
    // All sprites of a background layer, for tinting them; empty if there is no such layer. The layer `Main` always
    // exists.
    std::optional<std::vector<Ref<Sprite>>> TryGetSpriteRenderers(BackgroundType type) const;

    // Releases the images of all tiles. Only the first call has an effect.
    void UnloadAllBackgrounds();
    bool AssetsUnloaded() const { return assetsUnloaded; }
    OPERATIONS(UnloadAllBackgrounds)

private:
    std::vector<Ref<Sprite>> Tiles() const;

    bool assetsUnloaded = false;
};
