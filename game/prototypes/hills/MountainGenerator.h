// The endless hills of the hill runner: a ring of chunks, of which the hindmost is made anew in front. Each time that
// happens the whole world moves back, so that it stays near the origin however far the runner gets.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/text/Label.h"
#include "engine/physics/TouchShape.h"
#include "game/core/flow/Singleton.h"

namespace HillRunner {

// The line of the hills, as a pen draws it that turns now left, now right.
struct MountainLine {
    Vector2 pos{0};
    float angle = -45;              // degrees: 0 is straight up, -90 level to the right
    float vertSize = 0.2f;          // from point to point
    float turnSpeed = 1;            // degrees from point to point
    int resolution = 1024;          // points of a chunk
    Vector2 angleLimit{-135, -45};  // the steepest fall and rise
    Vector2 heightLimit{15, 30};  // beyond these it turns back: left to chance it would sink out of the camera's reach
    int turnMinLength = 50, turnMaxLength = 100;
    RECORD(pos, angle, vertSize, turnSpeed, resolution, angleLimit, heightLimit, turnMinLength, turnMaxLength)

    int turnLength = 0;  // points until it turns the other way

    // It begins where the last one ended.
    std::vector<Vector2> NextChunk();
};

class MountainGenerator : public Singleton<MountainGenerator> {
public:
    MountainLine line;
    // Three chunk lengths are kept ahead of the runner. Hills are shorter than their line, so it takes five.
    int chunkCount = 5;
    Needed<SceneObject> chunkPrefab;          // with a Mesh and a TouchLine
    std::vector<Needed<SceneObject>> plants;  // stand along the line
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
    size_t chunkIndex = 0;  // the next to be made anew
    int score = 0;          // by so much the world has moved back
};

}  // namespace HillRunner
