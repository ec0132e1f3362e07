/*
 * Looks up the named pieces of a skeleton and ties clips to them. Clips refer to bones and slots
 * by name; adding them to a skeleton turns each name into an index in the pose, so playing them
 * needs no search by name. Bones and slots must therefore be complete before clips are added. A
 * separate check goes through the animation files and lists the keys that fit none of the
 * skeletons using them.
 */
#include "engine/skeleton/SkeletonData.h"

#include <algorithm>
#include <map>

#include "engine/scene/Assets.h"

namespace {

template <class List>
int IndexOf(const List& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& one) { return one.name == name; });
    return found == list.end() ? -1 : int(found - list.begin());
}

bool HasDrawing(const SkeletonData& data, int slot, const std::string& name) {
    // An empty name means that the slot shows nothing, so it counts as present.
    return name.empty() || std::any_of(data.skins.begin(), data.skins.end(),
                                       [&](const auto& skin) { return skin->Get(slot, name) != nullptr; });
}

}  // namespace

int SkeletonData::Bone(std::string_view name) const {
    return IndexOf(bones, name);
}
int SkeletonData::Slot(std::string_view name) const {
    return IndexOf(slots, name);
}

std::shared_ptr<Skin> SkeletonData::FindSkin(std::string_view name) const {
    for (const auto& skin : skins)
        if (skin->Name() == name) return skin;
    return nullptr;
}

const SkeletonClip* SkeletonData::FindClip(std::string_view name) const {
    for (const SkeletonClip& clip : clips)
        if (clip.name == name) return &clip;
    // Other names are searched in a second pass, so that a clip's own name wins over the same
    // alias in an earlier clip.
    for (const SkeletonClip& clip : clips)
        for (const std::string& other : clip.otherNames)
            if (other == name) return &clip;
    return nullptr;
}

float SkeletonData::LengthOf(std::string_view clip) const {
    const SkeletonClip* found = FindClip(clip);
    return found ? found->length : 0;
}

int SkeletonData::PlaceInPose(Keyed kind, std::string_view target) const {
    const int index = IsOfBone(kind) ? Bone(target) : Slot(target);
    if (index < 0) return -1;
    // Each bone takes three places, and the slots follow after all bones. With 10 bones, `Move` of
    // bone 2 is at 2 * 3 + 1 = 7, and `Color` of slot 1 is at 11 * 3 + 4 - 3 = 34.
    return IsOfBone(kind) ? index * 3 + int(kind) : int(bones.size() + index) * 3 + int(kind) - int(Keyed::Drawing);
}

void SkeletonData::AddClips(const SkeletonAnimations& file) {
    // Works on a copy, since several skeletons can share the file and each needs its own places.
    for (SkeletonClip clip : file.clips) {
        for (ClipTimeline& timeline : clip.timelines) timeline.place = PlaceInPose(timeline.kind, timeline.target);
        std::erase_if(clip.timelines, [](const ClipTimeline& timeline) { return timeline.place < 0; });
        // Erasing and adding can move the other clips in memory, so pointers from `FindClip` must
        // not be kept across this call.
        std::erase_if(clips, [&](const SkeletonClip& old) { return old.name == clip.name; });
        clips.push_back(std::move(clip));
    }
}

std::vector<std::string> SkeletonData::FindStrayKeys() {
    std::map<std::string, std::vector<std::shared_ptr<SkeletonData>>> users;
    for (const std::string& path : Assets::Names(FOLDER))
        if (const auto data = Assets::Load<SkeletonData>(path))
            for (const std::string& file : data->animations) users[file].push_back(data);

    std::vector<std::string> strays;
    for (const auto& [file, skeletons] : users) {
        // A key is stray only if it fits none of the skeletons that use the file. For drawings, a
        // single skeleton must have the slot and every drawing named in the timeline; two
        // skeletons with half of them each don't count.
        const auto nobodyHas = [&](const ClipTimeline& timeline) {
            return std::none_of(skeletons.begin(), skeletons.end(), [&](const auto& data) {
                if (timeline.kind != Keyed::Drawing) return data->PlaceInPose(timeline.kind, timeline.target) >= 0;
                const int slot = data->Slot(timeline.target);
                return slot >= 0 && std::ranges::all_of(timeline.drawings.keys, [&](const auto& key) {
                           return HasDrawing(*data, slot, key.value);
                       });
            });
        };
        for (const SkeletonClip& clip : Assets::Load<SkeletonAnimations>(file)->clips)
            for (const ClipTimeline& timeline : clip.timelines)
                if (nobodyHas(timeline))
                    strays.push_back("animations/" + file + ".json > " + clip.name + " > " + timeline.target + " > " +
                                     std::string(NameOf(timeline.kind)));
    }
    return strays;
}
