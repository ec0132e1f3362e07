#include "engine/draw/Stage.h"

#include <algorithm>
#include <map>
#include <utility>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

static PerRun<std::vector<Renderer*>> running;          // all active renderers; they remove themselves in `OnDisable`
static PerRun<std::vector<Ref<Renderer>>> switchedOff;  // renderers that were switched off while they were visible
static PerRun<int> familyChange{0};

int Stage::FamilyChange() {
    return familyChange;
}
void Stage::FamilyChanged() {
    ++*familyChange;
}

void Stage::Add(Renderer& renderer) {
    if (renderer.stagePlace >= 0) return;
    renderer.stagePlace = int(running->size());
    renderer.wasJudged = false;
    running->push_back(&renderer);
}

void Stage::Remove(Renderer& renderer) {
    if (renderer.stagePlace < 0) return;
    running->back()->stagePlace = renderer.stagePlace;
    (*running)[renderer.stagePlace] = running->back();
    running->pop_back();
    renderer.stagePlace = -1;
    if (renderer.seen) switchedOff->push_back(&renderer);
}

// --- Visibility

// Also true for a rectangle without any area, such as that of an object with scale 0.
static bool Touches(const Rect& a, const Rect& b) {
    return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
}

struct Sight {
    const Camera* camera;
    Rect area;
};

static std::vector<Sight> AllSights() {
    std::vector<Sight> sights;
    for (const Camera* camera : Scene::FindAll<Camera>())
        if (camera->IsRunning() && !camera->onRequest) sights.push_back({camera, camera->Sight()});
    return sights;
}

static bool IsInSight(const Renderer& renderer, bool isOnOverlay, const std::vector<Sight>& sights) {
    const Rect& bounds = renderer.Bounds();
    if (isOnOverlay) return Touches(bounds, {0, 0, float(Screen::Width()), float(Screen::Height())});
    return std::ranges::any_of(sights, [&](const Sight& sight) {
        return Touches(bounds, sight.area) && sight.camera->Draws(renderer.Object()->Layer());
    });
}

bool Stage::IsInView(const Renderer& renderer) {
    return IsInSight(renderer, renderer.Overlay(), AllSights());
}

template <class Handler>
static void Notify(Renderer& renderer, Event<Renderer&>& event, Handler handler) {
    const Ref<Renderer> alive = &renderer;
    for (const Ref<ISeen> listener : renderer.Object()->GetAll<ISeen>())
        if (listener) (listener->*handler)();
    if (alive) event(renderer);
}

void Stage::UpdateSeen() {
    const std::vector<Sight> sights = AllSights();
    std::vector<Ref<Renderer>> changed;
    const auto judge = [&](Renderer& renderer, bool isSeen) {
        renderer.wasJudged = true;
        if (std::exchange(renderer.seen, isSeen) != isSeen) changed.push_back(&renderer);
    };
    for (const Ref<Renderer>& renderer : std::exchange(*switchedOff, {}))
        if (renderer && renderer->stagePlace < 0) judge(*renderer, false);
    for (Renderer* renderer : *running) judge(*renderer, IsInSight(*renderer, renderer->Overlay(), sights));

    // Handlers may create, destroy, and switch renderers on and off, so check each renderer again before notifying it.
    for (const Ref<Renderer>& renderer : changed) {
        if (!renderer || renderer->IsDying()) continue;
        if (!renderer->seen)
            Notify(*renderer, renderer->OnBecameInvisible, &ISeen::OnBecameInvisible);
        else if (renderer->IsRunning())
            Notify(*renderer, renderer->OnBecameVisible, &ISeen::OnBecameVisible);
        else
            renderer->seen = false;
    }
}

// --- Preparing images

// How many screen pixels an image's pixel covers if its object has scale 1. Returns 0 if there is no camera.
static float ScaleOfWorld() {
    const Camera* camera = Camera::Main();
    return camera ? float(Screen::Height()) / (2 * camera->halfHeight * PIXELS_PER_UNIT) : 0;
}

// Returns the object's scale on the screen. Returns 0 (unknown) for a tiny object, since it is usually about to grow.
static float ScaleOf(const Renderer& renderer, float scaleOfSurroundings) {
    constexpr float TINY = 0.1f;
    const Vector3 size = glm::abs(renderer.Object()->Scale());
    const float own = std::sqrt(size.x * size.y);
    return own < TINY ? 0 : own * scaleOfSurroundings;
}

void Stage::PrepareSeen() {
    const float world = ScaleOfWorld();
    for (Renderer* renderer : *running)
        if (renderer->seen) renderer->Prepare(ScaleOf(*renderer, renderer->Overlay() ? 1 : world));
}

void Stage::PrepareNear() {
    const float world = ScaleOfWorld();
    std::vector<Sight> sights = AllSights();
    // How far images outside the view are prepared, as a share of the view's size. Fast scrolling covers this distance
    // in half a second.
    constexpr float AHEAD = 0.75f;
    for (auto& [camera, area] : sights)
        area = Rect::Between(area.Min() - AHEAD * area.Size(), area.Max() + AHEAD * area.Size());
    for (const Renderer* renderer : Scene::FindAll<Renderer>(true)) {
        const Vector3 place = renderer->Object()->Position();
        const Rect bounds = renderer->IsRunning() ? renderer->Bounds() : Rect{place.x, place.y, 0, 0};
        const auto isNear = [&](const Sight& sight) { return Touches(bounds, sight.area); };
        if (renderer->Overlay() || std::ranges::any_of(sights, isNear))
            renderer->Prepare(ScaleOf(*renderer, renderer->Overlay() ? 1 : world));
    }
}

// --- Drawing order

namespace {

struct Item {
    int order;
    float depth;
    int64_t age;
    Renderer* renderer;  // null for a sorting group
    int list;            // only for a sorting group: index of its items in `Order::lists`

    bool operator<(const Item& other) const {
        if (order != other.order) return order < other.order;
        if (depth != other.depth) return depth > other.depth;
        return age < other.age;
    }
};

// Sorts the renderers that a camera draws. The renderers of a sorting group stay together.
class Order {
public:
    void Add(Renderer& renderer, SortingGroup* group) {
        lists[ListOf(group)].push_back(
            {renderer.Order(), renderer.Object()->Position().z, renderer.Number(), &renderer, 0});
    }

    void Paint(Painter& painter, int list = 0) {
        std::ranges::sort(lists[list], std::less<>());
        for (const Item& item : lists[list])
            if (item.renderer)
                item.renderer->Paint(painter);
            else
                Paint(painter, item.list);
    }

private:
    int ListOf(SortingGroup* group) {
        if (!group) return 0;
        const auto [known, isNew] = groups.try_emplace(group, int(lists.size()));
        const int list = known->second;
        if (!isNew) return list;
        lists.emplace_back();
        const SceneObject* object = group->Object();
        SortingGroup* outer = object->Parent() ? SortingGroup::Above(*object->Parent()) : nullptr;
        lists[ListOf(outer)].push_back({group->order, object->Position().z, group->Number(), nullptr, list});
        return list;
    }

    std::vector<std::vector<Item>> lists{1};  // `lists[0]`: everything outside sorting groups
    std::map<SortingGroup*, int> groups;
};

}  // namespace

void Stage::Paint(const Camera& camera, Painter& painter) {
    const Rect area = camera.Sight();
    Order order;
    std::vector<const Renderer*> masks;
    for (Renderer* renderer : *running) {
        if (!renderer->IsPainted() || !Touches(renderer->Bounds(), area)) continue;
        if (!camera.Draws(renderer->Object()->Layer()) || renderer->Overlay()) continue;
        if (renderer->IsMask())
            masks.push_back(renderer);
        else
            order.Add(*renderer, renderer->Group());
    }
    if (!masks.empty()) {
        painter.BeginMasks();
        for (const Renderer* mask : masks) mask->Paint(painter);
        painter.EndMasks();
    }
    order.Paint(painter);
}
