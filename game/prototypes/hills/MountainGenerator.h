// The endless hills of the hill runner, built from chunks. Whenever a new chunk appears ahead, the rearmost one is
// removed. Then everything moves back by a chunk's length, so that the coordinates stay small.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/text/Label.h"
#include "engine/physics/TouchShape.h"
#include "game/core/flow/Singleton.h"

namespace HillRunner {

// Generates the outline of the hills, point by point. The slope changes at random.
struct MountainLine {
    Vector2 pos{0};
    float angle = -45;              // in degrees: 0 is up, -90 is to the right
    float vertSize = 0.2f;          // distance between neighbouring points of the hills' outline
    float turnSpeed = 1;            // degrees by which `angle` changes from one point to the next
    int resolution = 1024;          // number of points in a chunk
    Vector2 angleLimit{-135, -45};  // the steepest descent and the steepest ascent; level ground is -90
    // The hills stay roughly between these two heights.
    Vector2 heightLimit{15, 30};
    int turnMinLength = 50, turnMaxLength = 100;
    RECORD(pos, angle, vertSize, turnSpeed, resolution, angleLimit, heightLimit, turnMinLength, turnMaxLength)

    int turnLength = 0;  // number of points until the outline bends down instead of up, or up instead of down

    // Each chunk starts where the previous one has ended.
    std::vector<Vector2> NextChunk();
};

class MountainGenerator : public Singleton<MountainGenerator> {
public:
    MountainLine line;
    // The hills must extend three chunk lengths ahead of the runner. With fewer than five chunks, the ground under the
    // runner could be removed, since a chunk with slopes covers less than its length.
    int chunkCount = 5;
    Needed<SceneObject> chunkPrefab;          // needs a Mesh and a TouchLine
    std::vector<Needed<SceneObject>> plants;  // placed on the hills, at random distances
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
    int score = 0;          // total length of the hills that were removed behind the runner
};

}  // namespace HillRunner
