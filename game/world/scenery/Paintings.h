// Hangs the player's own pictures on the walls of the main room, each at its own place. When the player returns from
// the colouring room, the new picture appears with a burst of stars.
#pragma once

#include "engine/draw/Mesh.h"
#include "game/world/RoomThing.h"

class Painting : public Component {
public:
    Needed<Mesh> rend;  // a square of one unit, which is scaled to the picture's size
    int pictureIndex = 0;
    float scale = 1;
    Vector2 largest{4, 3};  // in units; larger pictures are shrunk
    AUTHORED(Component, rend, pictureIndex, scale, largest)

    // For a painting that is placed in the scene file: shows its picture, or removes the painting if there is none.
    void InitPainting();
    OPERATIONS(InitPainting)

    // Loads the picture on another thread. The painting stays invisible until then, and is removed if loading fails.
    void ShowPicture();
};

class PaintingSpawner : public Component, public IRoomThing {
public:
    struct Picture {
        int pictureIndex = 0;
        float scale = 1;
        Ref<SceneObject> pictureTransform;
        RECORD(pictureIndex, scale, pictureTransform)
    };
    std::vector<Picture> pictures;
    AUTHORED(Component, pictures)

    void SpawnPictures();

    ThingKind Kind() const override { return ThingKind::Paintings; }
    void OnRoomLoad() override { SpawnPictures(); }
    std::optional<Vector2> Reach() const override;
    bool OnReturnFrom(Scenes scene) override;

private:
    Sequence Reveal(Ref<SceneObject> painting);

    std::vector<Ref<Painting>> paintings;
};
