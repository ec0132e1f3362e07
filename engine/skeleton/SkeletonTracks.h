// Which clips a figure plays. There are several tracks; a higher one wins in what it has keys for. Each play returns an
// entry that can be asked and changed for as long as somebody keeps it.
//
//     auto jump = tracks.Set(0, "jump");              // blends over from what played there
//     tracks.Queue(0, "idle", true);                  // when the jump has ended
//     ... if (jump->IsComplete()) Land();
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonPose.h"

// One play of a clip. It outlives its track. Whatever was replaced, cleared or never began counts as complete, so
// nobody waits for it in vain.
class TrackEntry {
public:
    const std::string& Name() const { return clip ? clip->name : NOTHING; }
    int Track() const { return track; }
    bool Loops() const { return loops; }
    float Length() const { return clip ? clip->length : 0; }  // in seconds; 0 for an unknown clip
    // A loop after its first pass.
    bool IsComplete() const { return over || time + HAIR >= Duration(); }

    float speed = 1;    // 0 freezes
    float blend = 0;    // seconds from what played before to this
    float blended = 0;  // how much of them has passed

    // Where it is, counting all passes of a loop. Setting it raises no notices.
    float Time() const { return float(time); }
    void SetTime(float seconds);
    // Ends, or begins anew, at this point of the clip; 0 for the clip's own end.
    void SetEndTime(float seconds) { end = seconds; }

private:
    friend class SkeletonTracks;
    static const std::string NOTHING;
    static constexpr double HAIR = 1e-6;  // by so much may a sum of frame times miss a round number

    void Drop() { over = dropped = true; }
    double Duration() const { return end > 0 ? end : Length(); }
    float TimeInClip() const;
    float Share() const { return blended >= blend ? 1 : blended / blend; }
    double StartOfNext(const TrackEntry& next) const { return next.delay > 0 ? next.delay : Duration() * next.passes; }

    std::shared_ptr<const SkeletonData> data;  // keeps the clip
    const SkeletonClip* clip = nullptr;        // none for an empty entry
    int track = 0;
    bool loops = false;
    bool over = false;     // another one has followed it
    bool dropped = false;  // by a call, not because its time had come
    bool shown = false;
    double time = 0, told = -1;  // notices are told up to here
    float end = 0;
    float delay = 0;  // while it waits: since the start of the one before,
    int passes = 1;   // or without a delay after so many passes of it
};

using EntryRef = std::shared_ptr<TrackEntry>;

// What happened in a step: a clip or a pass of it ended, or one of its events was reached.
struct TrackNotice {
    EntryRef entry;
    const std::string* event = nullptr;  // none: the end
    double when = 0;                     // seconds since the beginning of the step
};

class SkeletonTracks {
public:
    explicit SkeletonTracks(std::shared_ptr<const SkeletonData> data) : data(std::move(data)) {}

    // Replaces what plays on the track and drops what waits there. An unknown clip is logged once and leaves the track
    // as it is; an empty name plays nothing.
    EntryRef Set(int track, std::string_view clip, bool loop = false);
    // Without a delay it begins when the clip before it ends, a loop at the end of its pass; else so many seconds after
    // the start of the one before. At once if nothing plays or the last clip has ended.
    EntryRef Queue(int track, std::string_view clip, bool loop = false, float delay = 0);
    // What the track had keys for goes back to lower tracks or the set-up pose.
    EntryRef SetEmpty(int track, float blend = 0);
    void SetAllEmpty(float blend = 0);
    // Stops, and the pose stays as it is.
    void Clear(int track);

    // What plays on the track now, or none.
    EntryRef Current(int track) const;

    // Moves on in time and notes what happened; 0 seconds do nothing.
    void Advance(double seconds);
    // Writes into the pose what the tracks show now.
    void Apply(SkeletonPose& pose);
    // What happened since the last call, in order of time.
    std::vector<TrackNotice> TakeNotices();
    // Handlers may have replaced or cleared an entry in the meantime: then its other notices are void.
    static bool IsVoid(const TrackNotice& notice) { return notice.entry->dropped; }

private:
    struct Track {
        std::vector<EntryRef> playing;  // the last one is current, those before it fade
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
    // While applying: the step in which a place was written last, the entry that did it, and what was there before a
    // blending track came to it.
    std::vector<int> steps, writers;
    std::vector<Written> touched;
    int step = 0, writer = 0;
};
