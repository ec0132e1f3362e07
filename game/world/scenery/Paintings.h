// The pictures that the player has coloured, on the walls of the main room. Each has a place of its own; the one that
// was finished last appears with a burst when she comes back from the easel.
#pragma once

#include "engine/draw/Mesh.h"
#include "game/world/RoomThing.h"

class Painting : public Component {
public:
    Needed<Mesh> rend;  // one unit square; what stands below it, such as a frame, grows with it
    int pictureIndex = 0;
    float scale = 1;
    Vector2 largest{4, 3};  // units: a file may hold a picture of any size
    AUTHORED(Component, rend, pictureIndex, scale, largest)

    // For one that stands in a scene by itself: shows its picture, or goes if there is none.
    void InitPainting();
    OPERATIONS(InitPainting)

    // It has no size until another core has read its picture, and goes if that can't be read.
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

    std::vector<Ref<Painting>> hung;
};
