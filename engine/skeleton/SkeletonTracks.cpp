/*
 * Plays clips on numbered tracks and writes the result into a pose. Set, Queue and SetEmpty put
 * entries into a track's `playing` list, whose last entry is the current one, or into `waiting`.
 * Advance moves the times on, starts waiting entries and collects notices for TakeNotices. Apply
 * writes the tracks in order, so that later ones go over earlier ones, and drops entries hidden by
 * one that is fully faded in. It changes only the values of the pose, so PlaceBones has to follow
 * before bones are read.
 */
#include "engine/skeleton/SkeletonTracks.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/scene/Maths.h"
#include "engine/system/Log.h"

const std::string TrackEntry::NOTHING;

void TrackEntry::SetTime(float seconds) {
    time = std::max(seconds, 0.f);
    // With -1, an event at time 0 is still due. After a jump to 2, the events up to 2 count as
    // reported.
    reported = time > 0 ? time : -1;
}

float TrackEntry::TimeInClip() const {
    const double duration = Duration();
    if (!loops || duration <= 0) return float(std::min(time, duration));
    return float(std::fmod(time, duration));
}

// --- Playing

EntryRef SkeletonTracks::Make(int track, std::string_view name, bool loop) const {
    auto entry = std::make_shared<TrackEntry>();
    entry->track = track;
    entry->loops = loop;
    entry->blend = data->blend;
    entry->clip = data->FindClip(name);
    entry->data = data;
    if (entry->clip) return entry;
    // Without a clip the entry is returned as already over instead of null, and Set and Queue
    // leave the track as it is.
    entry->over = true;
    if (!name.empty()) Log::ErrorOnce(data->name + " has no clip \"" + std::string(name) + "\"");
    return entry;
}

EntryRef SkeletonTracks::MakeEmpty(int track, float blend) const {
    auto entry = std::make_shared<TrackEntry>();
    entry->track = track;
    entry->blend = blend;
    return entry;
}

SkeletonTracks::Track& SkeletonTracks::TrackAt(int index) {
    if (index >= int(tracks.size())) tracks.resize(index + 1);
    return tracks[index];
}

EntryRef SkeletonTracks::Put(EntryRef entry) {
    Track& track = TrackAt(entry->track);
    // The old entries stay in `playing`, because Blend fades from them.
    for (const EntryRef& old : track.playing) old->Drop();
    for (const EntryRef& old : track.waiting) old->Drop();
    track.waiting.clear();
    // Remove an entry that was never shown, so that the new clip doesn't blend from it.
    if (!track.playing.empty() && !track.playing.back()->shown) track.playing.pop_back();
    track.playing.push_back(entry);
    return entry;
}

EntryRef SkeletonTracks::Wait(EntryRef entry, float delay) {
    Track& track = TrackAt(entry->track);
    // A finished clip that doesn't loop gives way at once, and `delay` is then ignored.
    const bool idle = track.playing.empty() || (!track.playing.back()->loops && track.playing.back()->IsComplete());
    if (track.waiting.empty() && idle) {
        if (!track.playing.empty()) track.playing.back()->over = true;
        track.playing.push_back(entry);
        return entry;
    }
    const TrackEntry& before = track.waiting.empty() ? *track.playing.back() : *track.waiting.back();
    entry->delay = std::max(delay, 0.f);
    // Includes the pass in progress: at time 2.5 in a loop of 1 second, this is 2 + 1 = 3.
    if (before.loops && before.Duration() > 0) entry->passes = int(before.time / before.Duration()) + 1;
    track.waiting.push_back(entry);
    return entry;
}

EntryRef SkeletonTracks::Set(int track, std::string_view clip, bool loop) {
    EntryRef entry = Make(track, clip, loop);
    return entry->clip ? Put(entry) : entry;
}

EntryRef SkeletonTracks::Queue(int track, std::string_view clip, bool loop, float delay) {
    EntryRef entry = Make(track, clip, loop);
    return entry->clip ? Wait(entry, delay) : entry;
}

// The empty entry writes no values itself. As its share grows, Blend draws what the older entries
// wrote towards the tracks below or the set-up pose.
EntryRef SkeletonTracks::SetEmpty(int track, float blend) {
    return Put(MakeEmpty(track, blend));
}

void SkeletonTracks::SetAllEmpty(float blend) {
    for (int track = 0; track < int(tracks.size()); track++) SetEmpty(track, blend);
}

void SkeletonTracks::Clear(int track) {
    if (track >= int(tracks.size())) return;
    for (const EntryRef& entry : tracks[track].playing) entry->Drop();
    for (const EntryRef& entry : tracks[track].waiting) entry->Drop();
    // The clips stop without a fade, and the pose keeps the values written last, since Apply skips
    // an empty track.
    tracks[track] = {};
}

EntryRef SkeletonTracks::Current(int track) const {
    return track < int(tracks.size()) && !tracks[track].playing.empty() ? tracks[track].playing.back() : nullptr;
}

// --- Time

void SkeletonTracks::Advance(double seconds) {
    if (seconds <= 0) return;
    for (Track& track : tracks) Advance(track, seconds);
}

// Advances the track. One long step has the same result as many short ones, since it is split where a waiting clip
// starts.
void SkeletonTracks::Advance(Track& track, double seconds) {
    double since = 0;
    while (!track.playing.empty()) {
        const EntryRef current = track.playing.back();
        double part = seconds - since, time = std::max(current->time + part * current->speed, 0.);
        const double start = track.waiting.empty() ? INFINITY : current->StartOfNext(*track.waiting.front());
        const bool follows = std::max(time, current->time) + TrackEntry::TOLERANCE >= start;
        if (follows) {
            // Uses only the time up to the start and leaves the rest to the next entry in another
            // round. At time 0.6 with speed 2 and a start at 1, a step of 0.5 gives a part of 0.2
            // and leaves 0.3.
            part = current->time >= start ? 0 : std::min((start - current->time) / current->speed, part);
            time = std::max(current->time, start);
        }
        for (const EntryRef& entry : track.playing) {
            entry->blended += float(part);
            if (entry != current) entry->time = std::max(entry->time + part * entry->speed, 0.);
        }
        // Must run before `current->time` changes, because Note measures from the old time when an
        // event occurred.
        Note(current, time, since, follows);
        current->time = time;
        since += part;
        if (!follows) return;
        current->over = true;
        track.playing.push_back(track.waiting.front());
        track.waiting.erase(track.waiting.begin());
    }
}

// Records the events that the clip has reached since the last call, including its end.
void SkeletonTracks::Note(const EntryRef& entry, double time, double since, bool isLeft) {
    if (!entry->clip) return;
    // `reported` doesn't go back here, so a clip that runs backwards and then forwards again
    // doesn't repeat its events.
    const double duration = entry->Duration(),
                 reported = std::exchange(entry->reported, std::max(time, entry->reported));
    const auto note = [&](double moment, const std::string* event) {
        if (moment <= reported + TrackEntry::TOLERANCE || moment > time + TrackEntry::TOLERANCE) return;
        // From time 0.8 with speed 2, an event at 1 comes (1 - 0.8) / 2 = 0.1 seconds into this
        // part of the step.
        const double wait = entry->speed > 0 ? std::max(moment - entry->time, 0.) / entry->speed : 0;
        notices.push_back({entry, event, since + wait});
    };
    const bool passes = entry->loops && duration > 0;
    const int first = passes ? int(std::max(reported, 0.) / duration) : 0,
              last = passes ? int((time + TrackEntry::TOLERANCE) / duration) : 0;
    for (int pass = first; pass <= last; pass++) {
        // Don't begin another pass of the loop if the next clip starts now.
        if (isLeft && pass > 0 && pass * duration + TrackEntry::TOLERANCE >= time) break;
        for (const ClipEvent& event : entry->clip->events)
            if (event.time <= duration) note(pass * duration + event.time, &event.name);
        // A null event marks the end of a pass. It comes after the events of that pass, even one
        // at the very end.
        note((pass + 1) * duration, nullptr);
    }
}

std::vector<TrackNotice> SkeletonTracks::TakeNotices() {
    // The tracks add their notices one after another, so they must be put in order of time. The
    // stable sort keeps the order of those at the same moment.
    std::stable_sort(notices.begin(), notices.end(),
                     [](const TrackNotice& a, const TrackNotice& b) { return a.when < b.when; });
    return std::exchange(notices, {});
}

// --- The pose

void SkeletonTracks::Apply(SkeletonPose& pose) {
    steps.resize(pose.Size());
    writers.resize(pose.Size());
    // The new number makes the marks in `steps` from earlier calls out of date without clearing
    // them.
    step++;
    for (Track& track : tracks) {
        if (track.playing.empty()) continue;
        if (track.playing.size() == 1)
            Show(*track.playing[0], pose);
        else
            Blend(track, pose);
        for (const EntryRef& entry : track.playing) entry->shown = true;
        // Remove all entries before the newest one that is completely faded in, since that one hides them.
        const auto full = std::find_if(track.playing.rbegin(), track.playing.rend(),
                                       [](const EntryRef& entry) { return entry->Share() >= 1; });
        // `full.base()` points one past the entry that was found, so the 1 is taken off to keep
        // that entry.
        if (full != track.playing.rend()) track.playing.erase(track.playing.begin(), full.base() - 1);
    }
}

void SkeletonTracks::Show(const TrackEntry& entry, SkeletonPose& pose) {
    if (!entry.clip) return;
    const float time = entry.TimeInClip();
    for (const ClipTimeline& timeline : entry.clip->timelines) {
        if (timeline.kind == Keyed::Drawing)
            pose.SetDrawing(pose.SlotOf(timeline.place), timeline.drawings.KeyAt(time).value);
        else
            pose.Value(timeline.place) = timeline.values.At(time);
        // Tells Blend on a later track to start from this value instead of restoring the set-up
        // pose.
        steps[timeline.place] = step;
    }
}

static void MixIn(SkeletonPose& pose, int place, const Vector4& to, float share) {
    constexpr int ROOT_SCALE = int(Keyed::Scale);
    Vector4& value = pose.Value(place);
    // Mirror immediately. Blending between 1 and -1 would make the skeleton thin as paper halfway.
    if (place == ROOT_SCALE) value.x = std::copysign(value.x, to.x);
    if (share >= 1)
        value = to;
    else if (pose.IsTurn(place))
        value.x += Maths::AngleBetween(value.x, to.x) * share;
    else
        value += (to - value) * share;
}

// Blends the clips of one track, from the oldest to the current one. Where a clip doesn't animate a value, the value
// from the tracks below is blended in instead.
void SkeletonTracks::Blend(const Track& track, SkeletonPose& pose) {
    touched.clear();
    const int before = writer;
    for (const EntryRef& entry : track.playing) {
        writer++;
        const float share = entry == track.playing.front() ? 1 : entry->Share();
        const float time = entry->TimeInClip();
        const size_t timelines = entry->clip ? entry->clip->timelines.size() : 0;
        for (size_t i = 0; i < timelines; i++) {
            const ClipTimeline& timeline = entry->clip->timelines[i];
            const int place = timeline.place;
            // Numbers up to `before` are from earlier calls, so this is the first entry here to
            // write the place. The value from the tracks below, or else from the set-up pose, is
            // kept as the one to blend back to.
            if (writers[place] <= before) {
                if (steps[place] != step) pose.Restore(place);
                touched.push_back({place, pose.Value(place)});
            }
            writers[place] = writer;
            // Drawings can't be mixed, so only the current entry sets its own, at once and
            // whatever its share.
            if (timeline.kind != Keyed::Drawing)
                MixIn(pose, place, timeline.values.At(time), share);
            else if (entry == track.playing.back())
                pose.SetDrawing(pose.SlotOf(place), timeline.drawings.KeyAt(time).value);
        }
        // If the value below is 0 and an older clip wrote 10, a newer clip without this value and
        // with share 0.25 brings it to 10 + (0 - 10) * 0.25 = 7.5.
        for (const Written& other : touched)
            if (writers[other.place] != writer) MixIn(pose, other.place, other.below, share);
    }
    for (const Written& place : touched) steps[place.place] = step;
}
