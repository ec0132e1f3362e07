// Plays the clips of a skeleton on several tracks. A higher track overrides the values for which its clip has keys.
// Each call that plays a clip returns an entry, which may be kept for as long as necessary:
//
//     auto jump = tracks.Set(0, "jump");              // blends from the clip that played there before
//     tracks.Queue(0, "idle", true);                  // starts when the jump has ended
//     ... if (jump->IsComplete()) Land();
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonPose.h"

// One play of a clip. An entry that was replaced, cleared or never started counts as complete, so that code doesn't
// wait for it for ever.
class TrackEntry {
public:
    const std::string& Name() const { return clip ? clip->name : NOTHING; }
    int Track() const { return track; }
    bool Loops() const { return loops; }
    float Length() const { return clip ? clip->length : 0; }  // in seconds; 0 if this entry plays no clip
    // True when the clip has ended or was replaced. For a loop, true after its first pass.
    bool IsComplete() const { return over || time + TOLERANCE >= Duration(); }

    float speed = 1;    // 0 pauses the clip
    float blend = 0;    // seconds of blending from the previous clip
    float blended = 0;  // seconds of blending that have passed

    // The position in seconds, including all previous passes of a loop. Setting it skips the events in between.
    float Time() const { return float(time); }
    void SetTime(float seconds);
    // Ends the clip, or each pass of a loop, at this position in seconds. 0 restores the clip's own end.
    void SetEndTime(float seconds) { end = seconds; }

private:
    friend class SkeletonTracks;
    static const std::string NOTHING;
    static constexpr double TOLERANCE = 1e-6;  // for rounding errors in sums of frame times

    void Drop() { over = dropped = true; }
    double Duration() const { return end > 0 ? end : Length(); }
    float TimeInClip() const;
    float Share() const { return blended >= blend ? 1 : blended / blend; }
    double StartOfNext(const TrackEntry& next) const { return next.delay > 0 ? next.delay : Duration() * next.passes; }

    std::shared_ptr<const SkeletonData> data;  // keeps `clip` alive
    const SkeletonClip* clip = nullptr;        // null: only fades out the previous clip
    int track = 0;
    bool loops = false;
    bool over = false;     // true when another clip has followed, when the clip was removed, or if it doesn't exist
    bool dropped = false;  // a call has replaced or stopped the clip before its end
    bool shown = false;
    double time = 0, reported = -1;  // `reported`: events up to this time have been reported
    float end = 0;
    float delay = 0;  // 0: starts when the previous clip ends; otherwise, seconds after that clip's start
    int passes = 1;   // if `delay` is 0: how often the previous clip is played before this one starts
};

using EntryRef = std::shared_ptr<TrackEntry>;

// Reports that a clip has reached its end or one of its events. A loop reports each of its ends.
struct TrackNotice {
    EntryRef entry;
    const std::string* event = nullptr;  // the event's name; null if the clip has ended
    double when = 0;                     // seconds since the start of the step that `Advance` has made
};

class SkeletonTracks {
public:
    explicit SkeletonTracks(std::shared_ptr<const SkeletonData> data) : data(std::move(data)) {}

    // Plays a clip immediately, instead of everything that is playing or waiting on the track. If there is no such
    // clip, this is logged once, and the track doesn't change. An empty name does nothing.
    EntryRef Set(int track, std::string_view clip, bool loop = false);
    // Without `delay`, the clip starts when the previous one ends; a loop finishes its current pass. With `delay`, the
    // clip starts that many seconds after the previous one's start. If nothing is playing, it starts immediately.
    EntryRef Queue(int track, std::string_view clip, bool loop = false, float delay = 0);
    // Fades out the track's clip in `blend` seconds, so that the values of lower tracks or of the set-up pose return.
    EntryRef SetEmpty(int track, float blend = 0);
    void SetAllEmpty(float blend = 0);
    // Stops the track, but its last values stay in the pose.
    void Clear(int track);

    // The entry that is playing; null if there is none.
    EntryRef Current(int track) const;

    // Advances all tracks, and collects the events of their clips for `TakeNotices`.
    void Advance(double seconds);
    // Writes the current values of all tracks into the pose.
    void Apply(SkeletonPose& pose);
    // Everything that happened since the last call, sorted by time.
    std::vector<TrackNotice> TakeNotices();
    // True if the clip was replaced or stopped after the notice was created. Ignore such a notice.
    static bool IsVoid(const TrackNotice& notice) { return notice.entry->dropped; }

private:
    struct Track {
        std::vector<EntryRef> playing;  // the last one is current, those before it are being faded out
        std::vector<EntryRef> waiting;
    };
    struct Written {
        int place;
        Vector4 below;
    };

    EntryRef Make(int track, std::string_view clip, bool loop) const;
    EntryRef MakeEmpty(int track, float blend) const;
    Track& TrackAt(int index);
    EntryRef Put(EntryRef entry);
    EntryRef Wait(EntryRef entry, float delay);

    void Advance(Track& track, double seconds);
    void Note(const EntryRef& entry, double time, double since, bool isLeft);

    void Show(const TrackEntry& entry, SkeletonPose& pose);
    void Blend(const Track& track, SkeletonPose& pose);

    std::shared_ptr<const SkeletonData> data;
    std::vector<Track> tracks;
    std::vector<TrackNotice> notices;
    // For each value of the pose: in which call of `Apply` it was last changed, and by which clip.
    std::vector<int> steps, writers;
    std::vector<Written> touched;  // the pose's values before the current track changed them
    int step = 0, writer = 0;
};
