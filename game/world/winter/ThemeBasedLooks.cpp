// Objects that look different in each season.
#include "engine/draw/Sprite.h"
#include "engine/scene/Assets.h"
#include "engine/skeleton/Figure.h"
#include "game/core/MainConfig.h"

// Shows another image in each season, and loads only that of the current season. An empty path shows nothing.
class ThemeBasedSprite : public Component {
public:
    std::vector<Ref<Sprite>> renderers;
    std::string pathToDefaultSprite, pathToChristmasSprite;
    AUTHORED(Component, renderers, pathToDefaultSprite, pathToChristmasSprite)

protected:
    void OnCreate() override {
        const bool isChristmas = MainConfig::EVENT_THEME == EventTheme::Christmas;
        const std::string& path = isChristmas ? pathToChristmasSprite : pathToDefaultSprite;
        for (Sprite* sprite : renderers) sprite->SetPicture(path.empty() ? nullptr : Assets::Load<Artwork>(path));
    }
};

class ThemeBasedSpine : public Component {
public:
    Needed<Figure> skeleton;
    std::string defaultSkin, christmasSkin;
    AUTHORED(Component, skeleton, defaultSkin, christmasSkin)

protected:
    void OnStart() override {
        skeleton->SetSkin(MainConfig::EVENT_THEME == EventTheme::Christmas ? christmasSkin : defaultSkin);
        skeleton->Refresh();
    }
};
