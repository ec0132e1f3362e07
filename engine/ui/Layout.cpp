/*
 * Calculates the sizes and positions of lists and grids, first for x and then for y. For each
 * axis, `Run` lets the running parts fit themselves from the deepest object upwards, then arrange
 * their children from the top downwards. `SizeFitter` asks the content on its object for its size,
 * which for a group is the sum of its shown children. A `LayoutGroup` compares its inputs with
 * those of its last arrangement and calls `Place` for its children only if they differ.
 */
#include "engine/ui/Layout.h"

#include <algorithm>
#include <limits>

#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

static int Depth(const SceneObject* object) {
    int depth = 0;
    while ((object = object->Parent())) depth++;
    return depth;
}

// Prevents recursion: a handler that is called during the layout may call `Run` again.
static PerRun<bool> isRunning(false);

void Layout::Run() {
    if (isRunning) return;
    std::vector<std::pair<int, Ref<LayoutPart>>> parts;
    for (LayoutPart* part : Scene::FindAll<LayoutPart>())
        if (part->IsRunning()) parts.emplace_back(Depth(part->Object()), part);
    std::ranges::stable_sort(parts, {}, [](const auto& part) { return part.first; });

    isRunning = true;
    // Arrange all widths (0) before the heights (1), because the height of a wrapped text depends on its width.
    for (int axis : {0, 1}) {
        // Backwards through the sorted list, so children have their size before a parent measures
        // them. The references are checked because a part can be destroyed during the run.
        for (size_t i = parts.size(); i-- > 0;)
            if (LayoutPart* part = parts[i].second) part->Fit(axis);
        for (auto& [depth, part] : parts)
            if (part) part->Arrange(axis);
    }
    isRunning = false;
}

void SizeFitter::Fit(int axis) {
    if (axis == 0 ? !width : !height) return;
    const IMeasured* content = Get<IMeasured>();
    Rectangle* rectangle = Get<Rectangle>();
    if (!content || !rectangle) return;
    Vector2 size = rectangle->Size();
    // The width is measured without a limit, the height for the width that the x pass has already
    // set.
    const float wanted = content->MeasuredSize(axis == 0 ? std::numeric_limits<float>::infinity() : size.x)[axis];
    // Compares with the last measured size instead of the rectangle's, so a size set by other code
    // stays until the content's measure changes.
    if (wanted == lastSize[axis]) return;
    size[axis] = lastSize[axis] = wanted;
    rectangle->SetSize(size);
}

LayoutGroup::Children LayoutGroup::ShownChildren() const {
    Children shown;
    for (SceneObject* child : Object()->Children())
        if (Rectangle* rectangle = child->IsShownItself() ? child->Get<Rectangle>() : nullptr)
            shown.push_back(rectangle);
    return shown;
}

void LayoutGroup::Arrange(int axis) {
    const Children children = ShownChildren();
    std::vector<float> inputs = Inputs(children, axis);
    // These values matter to every group. Each child adds two entries, so showing or hiding one
    // changes the list's length.
    inputs.push_back(Get<Rectangle>() ? Get<Rectangle>()->Size()[axis] : 0);
    inputs.push_back(axis == 0 ? padding.left : padding.top);
    for (Rectangle* child : children) {
        inputs.push_back(float(child->Object()->Number()));
        inputs.push_back(child->Pivot()[axis]);
    }
    if (inputs == lastInputs[axis]) return;
    lastInputs[axis] = std::move(inputs);
    Arrange(children, axis);
}

void LayoutGroup::Place(Rectangle& child, int axis, float start, float length) {
    Vector2 size = child.Size();
    size[axis] = length;
    child.SetAnchors({0, 1}, {0, 1});
    child.SetSize(size);
    Vector2 position = child.AnchoredPosition();
    const float pivot = child.Pivot()[axis];
    // Children hang from the upper left corner, and y points up. With start 10, length 40 and
    // pivot 0.5, the position is 30 in x and -30 in y.
    position[axis] = axis == 0 ? start + length * pivot : -start - length * (1 - pivot);
    child.SetAnchoredPosition(position);
}

Vector2 VerticalLayout::MeasuredSize(float) const {
    const Children children = ShownChildren();
    // There is one gap fewer than children, and none in an empty list. Heights 30 and 50 with
    // spacing 10 give 90 plus the padding.
    Vector2 size(0, spacing * std::max(0, int(children.size()) - 1));
    for (Rectangle* child : children) size = {std::max(size.x, child->Width()), size.y + child->Height()};
    return size + padding.Size();
}

std::vector<float> VerticalLayout::Inputs(const Children& children, int axis) const {
    // `Stretch` overwrites the children's widths, so they aren't inputs. Otherwise the group's own
    // result would count as a change in the next run.
    if (axis == 0 && align == ListAlign::Stretch) return {float(align), padding.right};
    std::vector<float> inputs{float(align), padding.right, spacing};
    for (Rectangle* child : children) inputs.push_back(child->Size()[axis]);
    return inputs;
}

void VerticalLayout::Arrange(const Children& children, int axis) {
    if (axis == 1) {
        float down = padding.top;
        for (Rectangle* child : children) {
            Place(*child, axis, down, child->Height());
            down += child->Height() + spacing;
        }
        return;
    }
    const float width = (Get<Rectangle>() ? Get<Rectangle>()->Width() : 0) - padding.Size().x;
    for (Rectangle* child : children) {
        const float own = align == ListAlign::Stretch ? width : child->Width();
        // The share of the free width that goes to the left of the child: 120 units centred in 200
        // start 40 after the padding.
        const float share = align == ListAlign::Center ? 0.5f : align == ListAlign::Right ? 1 : 0;
        Place(*child, axis, padding.left + (width - own) * share, own);
    }
}

Vector2 GridLayout::MeasuredSize(float) const {
    const int count = int(ShownChildren().size()), across = std::max(columns, 1);
    // Rounds the rows up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
    const Vector2 cells(std::min(count, across), (count + across - 1) / across);
    return cells * cellSize + glm::max(cells - 1.f, Vector2(0)) * spacing + padding.Size();
}

std::vector<float> GridLayout::Inputs(const Children&, int axis) const {
    return {float(columns), cellSize[axis], spacing[axis]};
}

void GridLayout::Arrange(const Children& children, int axis) {
    const int across = std::max(columns, 1);
    const float start = axis == 0 ? padding.left : padding.top;
    for (int i = 0; i < int(children.size()); i++) {
        // With 3 columns, child 4 is in column 1 of row 1.
        const int cell = axis == 0 ? i % across : i / across;
        Place(*children[i], axis, start + float(cell) * (cellSize[axis] + spacing[axis]), cellSize[axis]);
    }
}
