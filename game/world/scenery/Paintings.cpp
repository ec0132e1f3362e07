/*
 * Turns saved pictures into paintings on the wall. Spawning creates an invisible painting for each
 * existing picture, a background task loads and shrinks the image, and a callback then sets size
 * and texture. The shrunken copies are shared through a cache that outlives the single paintings.
 * On the return from the colouring room, the painting just made is looked up among the spawned
 * ones and revealed, so `SpawnPictures` must have run before.
 */
#include "game/world/scenery/Paintings.h"

#include <map>

#include "engine/scene/Template.h"
#include "engine/system/Background.h"
#include "engine/system/PerRun.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"
#include "game/world/World.h"

static constexpr int PAINTING_PIXELS = 256;  // longer side of a painting, about its largest size on the screen
static constexpr double PAINTING_REVEAL_DELAY = 0.5;

// Returns a smaller copy of the picture. Each pixel of the copy is the average of several original ones, because thin
// lines would flicker otherwise.
static std::shared_ptr<Texture> ShrunkForWall(const Texture& picture) {
    // Rounded up, so that the longer side never exceeds the limit: 1000 x 600 gives step 4 and a
    // copy of 250 x 150. Pictures of up to 256 pixels get step 1 and keep their size.
    const int step = (std::max(picture.Width(), picture.Height()) + PAINTING_PIXELS - 1) / PAINTING_PIXELS;
    const int width = (picture.Width() + step - 1) / step, height = (picture.Height() + step - 1) / step;
    struct Sum {
        int r = 0, g = 0, b = 0, a = 0, count = 0;
    };
    std::vector<Sum> sums(size_t(width) * height);
    const std::vector<Pixel> pixels = picture.GetPixels();
    const Pixel* pixel = pixels.data();
    for (int y = 0; y < picture.Height(); y++)
        for (int x = 0; x < picture.Width(); x++, pixel++) {
            // Blocks at the right and bottom edges may be cut off and hold fewer pixels, so each
            // block counts its own. Since the copy's size is rounded up without spare blocks, no
            // count is zero in the division below.
            Sum& sum = sums[y / step * width + x / step];
            sum = {sum.r + pixel->r, sum.g + pixel->g, sum.b + pixel->b, sum.a + pixel->a, sum.count + 1};
        }
    std::vector<Pixel> means;
    for (const auto& [r, g, b, a, count] : sums)
        means.push_back({uint8_t(r / count), uint8_t(g / count), uint8_t(b / count), uint8_t(a / count)});
    return std::make_shared<Texture>(width, height, std::move(means));
}

namespace {
// The size before shrinking is kept too, because the size on the wall is derived from it and not
// from the smaller texture.
struct WallCopy {
    Vector2 savedPixels;
    std::shared_ptr<Texture> texture;
};
using WallCopying = Work<std::optional<WallCopy>>;
}  // namespace

// The small copy of a saved picture, made on another thread. It is cached until the player changes the picture, so that
// entering the room again is fast.
static const WallCopying& CopyForWall(int index) {
    static PerRun<std::map<int, std::pair<std::optional<std::filesystem::file_time_type>, WallCopying>>> copies;
    auto& [version, copying] = (*copies)[index];
    const auto newest = SavedPictures::WrittenAt(index);
    // The result is looked at only after the work has ended. A copy still in progress is therefore
    // shared, while a failed or empty one is made again on the next request.
    const bool isUnreadable = copying.IsDone() && (copying.HasFailed() || !copying.Result());
    if (copying && version == newest && !isUnreadable) return copying;
    // This time was read before loading starts. If the picture is saved again meanwhile, the times
    // differ at the next request and a new copy is made.
    version = newest;
    copying = Background::Run("paintings", [index]() -> std::optional<WallCopy> {
        const std::shared_ptr<Texture> picture = SavedPictures::Load(index);
        if (!picture) return {};
        return WallCopy{Vector2(picture->Width(), picture->Height()), ShrunkForWall(*picture)};
    });
    return copying;
}

void Painting::InitPainting() {
    if (!SavedPictures::Exists(pictureIndex)) return Object()->Destroy();
    if (World* world = World::Instance()) world->ExtendRoomWidth(Object()->Position().x);
    ShowPicture();
}

void Painting::ShowPicture() {
    rend->Object()->SetLocalScale({0, 0, 1});
    // The painting may be destroyed before the copy is ready, so `alive` must be checked before
    // any member is used.
    CopyForWall(pictureIndex).Then([this, alive = Ref<Painting>(this)](const WallCopying& copying) {
        if (!alive) return;
        const std::optional<WallCopy>& copy = copying.Result();
        if (!copy) return Object()->Destroy();
        const Vector2 size = copy->savedPixels / PIXELS_PER_UNIT * scale;
        // One factor for both sides keeps the proportions: 6 x 3 units with a limit of 4 x 3 gives
        // 2/3, hence 4 x 2. The 1 in the list prevents small pictures from being enlarged.
        rend->Object()->SetLocalScale({size * std::min({1.f, largest.x / size.x, largest.y / size.y}), 1});
        rend->SetTexture(copy->texture);
    });
}

void PaintingSpawner::SpawnPictures() {
    // Entries can be null, because a painting whose picture can't be loaded destroys itself.
    for (const Ref<Painting>& old : std::exchange(paintings, {}))
        if (old) old->Object()->Destroy();
    for (const Picture& picture : pictures) {
        if (!SavedPictures::Exists(picture.pictureIndex)) continue;
        auto* painting = Template::Find("Painting/Painting")->Copy(picture.pictureTransform)->Get<Painting>();
        painting->pictureIndex = picture.pictureIndex;
        painting->scale = picture.scale;
        painting->ShowPicture();
        paintings.push_back(painting);
    }
}

std::optional<Vector2> PaintingSpawner::Reach() const {
    // x collects the leftmost and y the rightmost position. Both start at 0, so paintings at 3 and
    // 7 give (0, 7), and no paintings give (0, 0).
    Vector2 reach(0);
    for (const Ref<Painting>& painting : paintings) {
        if (!painting) continue;
        const float x = painting->Object()->Position().x;
        reach = {std::min(reach.x, x), std::max(reach.y, x)};
    }
    return reach;
}

bool PaintingSpawner::OnReturnFrom(Scenes scene) {
    if (scene != Scenes::Drawing) return false;
    // Taking the index also resets it, so that a later return doesn't reveal the same painting
    // again.
    const int index = std::exchange(TempDataManager::Data().NewPainting, -1);
    const auto painting =
        std::ranges::find_if(paintings, [&](const auto& one) { return one && one->pictureIndex == index; });
    if (painting == paintings.end()) return false;
    Start(Reveal((*painting)->Object()));
    return true;
}

Sequence PaintingSpawner::Reveal(Ref<SceneObject> painting) {
    const Vector3 position = painting->Position();
    painting->Hide();
    World::Instance()->SetCameraX(position.x, true);
    co_await PAINTING_REVEAL_DELAY;
    // The painting may have been destroyed during the wait, for example by a new call of
    // `SpawnPictures`.
    if (!painting) co_return;
    painting->Show();
    World::Instance()->SpawnStarParticles({position.x, position.y, 0});
}
