// The endless hills of the hill runner. They consist of chunks; the last one is regularly replaced by a new one in
// front of the runner. Whenever that happens, the whole world moves back, so that it stays near the origin.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/text/Label.h"
#include "engine/physics/TouchShape.h"
#include "game/core/flow/Singleton.h"

namespace HillRunner {

// Generates the line of the hills point by point. The line turns left and right at random.
struct MountainLine {
    Vector2 pos{0};
    float angle = -45;              // in degrees: 0 is up, -90 is to the right
    float vertSize = 0.2f;          // distance between two points
    float turnSpeed = 1;            // change of the angle from point to point, in degrees
    int resolution = 1024;          // number of points in a chunk
    Vector2 angleLimit{-135, -45};  // the steepest slopes downwards and upwards
    // Outside these heights the line turns back, else it could sink out of the camera's view.
    Vector2 heightLimit{15, 30};
    int turnMinLength = 50, turnMaxLength = 100;
    RECORD(pos, angle, vertSize, turnSpeed, resolution, angleLimit, heightLimit, turnMinLength, turnMaxLength)

    int turnLength = 0;  // number of points until the line turns the other way

    // Each chunk starts where the previous one has ended.
    std::vector<Vector2> NextChunk();
};

class MountainGenerator : public Singleton<MountainGenerator> {
public:
    MountainLine line;
    // The hills must extend three chunk lengths ahead of the runner. Since their line goes up and down, a chunk covers
    // less than its length, so five are needed.
    int chunkCount = 5;
    Needed<SceneObject> chunkPrefab;          // needs a Mesh and a TouchLine
    std::vector<Needed<SceneObject>> plants;  // placed along the line
    Needed<SceneObject> tPlayer;
    Needed<Label> textScore;
    AUTHORED(Singleton, line, chunkCount, chunkPrefab, plants, tPlayer, textScore)

    int Distance() const { return score + int(tPlayer->Position().x); }

protected:
    void OnStart() override;
    void OnFixedUpdate() override;
    void OnUpdate() override { textScore->SetText(std::to_string(Distance())); }

private:
    void GenerateChunk();
    void Plant(SceneObject& chunk, const std::vector<Vector2>& points) const;

    std::vector<Ref<SceneObject>> chunks;
    size_t chunkIndex = 0;  // the next chunk to be replaced
    int score = 0;          // distance by which the world has moved back
};

}  // namespace HillRunner
