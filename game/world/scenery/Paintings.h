// The pictures that the player has painted, on the walls of the main room. Each has its own place. The one that was
// finished last appears with a burst when the player returns from the colouring room.
#pragma once

#include "engine/draw/Mesh.h"
#include "game/world/RoomThing.h"

class Painting : public Component {
public:
    Needed<Mesh> rend;  // a square of one unit; its children, such as a frame, are scaled with it
    int pictureIndex = 0;
    float scale = 1;
    Vector2 largest{4, 3};  // in units; larger pictures are shrunk
    AUTHORED(Component, rend, pictureIndex, scale, largest)

    // For a painting that is placed in the scene file: shows its picture, or removes the painting if there is none.
    void InitPainting();
    OPERATIONS(InitPainting)

    // The painting stays invisible until another thread has loaded the picture, and is removed if that fails.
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
