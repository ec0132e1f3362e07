/*
 * Builds the hills ahead of the runner and keeps the coordinates small. The line produces an
 * outline that continues from its last point; each chunk uses it for its collision line, its
 * filled mesh and its plants. The chunks form a ring in which the oldest is replaced. During play,
 * the chunks, the runner and the line's end are shifted together after each replacement.
 */
#include "game/prototypes/hills/MountainGenerator.h"

#include "game/core/utility/RandomHelper.h"

namespace HillRunner {

std::vector<Vector2> MountainLine::NextChunk() {
    constexpr float LEVEL = -90;
    Random& random = Random::Shared();
    float turn = random.Int(0, 2) == 0 ? -turnSpeed : turnSpeed;
    std::vector<Vector2> points{pos};
    while (int(points.size()) < resolution) {
        // The bend reverses when its length is used up or the slope passes its limit. turnLength
        // starts at 0, so the very first step already draws a new one.
        if (--turnLength < 1 || (turn < 0 ? angle < angleLimit.x : angle > angleLimit.y)) {
            turnLength = random.Int(turnMinLength, turnMaxLength);
            turn = -turn;
        }
        // The height limits come last and overrule the bend: below the lower one while descending,
        // the line bends up.
        if (pos.y < heightLimit.x && angle < LEVEL) turn = turnSpeed;
        if (pos.y > heightLimit.y && angle > LEVEL) turn = -turnSpeed;
        angle += turn;
        pos += vertSize * Vector2(-std::sin(glm::radians(angle)), std::cos(glm::radians(angle)));
        points.push_back(pos);
    }
    return points;
}

// Fills the area between the line and y = 0. The upper edge of the texture follows the line.
static void Fill(Mesh& mesh, const std::vector<Vector2>& line) {
    std::vector<Vector2> points, texturePoints;
    std::vector<int> triangles;
    for (const Vector2 point : line) {
        const int top = int(points.size());
        // Even indices are on the line, odd ones at y = 0. The second point thus adds the
        // triangles 0, 2, 1 and 1, 2, 3.
        if (top > 0) triangles.insert(triangles.end(), {top - 2, top, top - 1, top - 1, top, top + 1});
        points.insert(points.end(), {point, {point.x, 0}});
        texturePoints.insert(texturePoints.end(), {{0.5f, 1}, {0.5f, 0}});
    }
    mesh.SetPoints(std::move(points));
    mesh.SetTexturePoints(std::move(texturePoints));
    mesh.SetTriangles(std::move(triangles));
}

void MountainGenerator::OnStart() {
    chunks.resize(chunkCount);
    for (int i = 0; i < chunkCount; i++) GenerateChunk();
}

void MountainGenerator::GenerateChunk() {
    Ref<SceneObject>& chunk = chunks[chunkIndex];
    chunkIndex = (chunkIndex + 1) % chunks.size();
    if (chunk) chunk->Destroy();
    chunk = chunkPrefab->Copy(Object());

    const std::vector<Vector2>& points = chunk->Get<TouchLine>()->points = line.NextChunk();
    Fill(*chunk->Get<Mesh>(), points);
    Plant(*chunk, points);
}

void MountainGenerator::Plant(SceneObject& chunk, const std::vector<Vector2>& points) const {
    constexpr int NEAREST = 10, FARTHEST = 36;  // distance between two plants, counted in points of the hills' outline
    for (size_t i = 0; i < points.size() && !plants.empty(); i += Random::Shared().Int(NEAREST, FARTHEST)) {
        SceneObject* plant = RandomHelper::GetRandom(plants)->Copy(&chunk);
        plant->SetLocalPosition(plant->LocalPosition() + Vector3(points[i], 0));
    }
}

void MountainGenerator::OnFixedUpdate() {
    const float length = line.vertSize * float(line.resolution);
    if (line.pos.x >= tPlayer->Position().x + 3 * length) return;

    GenerateChunk();
    for (const auto& chunk : chunks) chunk->SetX(chunk->Position().x - length);
    tPlayer->SetX(tPlayer->Position().x - length);
    // Without this, the next chunk would start one length too far ahead.
    line.pos.x -= length;
    score += int(length);
}

}  // namespace HillRunner
