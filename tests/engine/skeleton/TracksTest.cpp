// Plays clips on a skeleton's tracks, and checks the pose, the events, and whether each clip has ended. Every case runs
// twice, with long frames and with 60 frames per second, and must give the same result.
#include <gtest/gtest.h>

#include <sstream>

#include "engine/skeleton/SkeletonTracks.h"

namespace {

// Clips for these tests. "rise" and "sink" turn the arm within a second. "grin" and "dye" only set one value, so their
// length is 0.
constexpr const char* CLIPS = R"({
    "rise": {"ease": "Linear", "bones": {"arm": {"turn": [[0, 0], [1, 100]]}}, "events": [[0, "up"], [0.5, "half"]]},
    "sink": {"ease": "Linear", "bones": {"arm": {"turn": [[0, 100], [1, 0]]}}, "names": ["fall"]},
    "over": {"bones": {"arm": {"turn": [[0, 350]]}}, "length": 1},
    "mirror": {"bones": {"root": {"scale": [[0, -1, 1]]}}, "length": 1},
    "wave": {"length": 0.5, "slots": {"face": {"drawing": [[0, "smile"], [0.25, "laugh"]]}}},
    "grin": {"slots": {"face": {"drawing": [[0, "grin"]]}}},
    "dye": {"slots": {"face": {"color": [[0, "#FF0000"]]}}}
})";

// The arm is a child of the root through index 0, and the face slot hangs on the arm, so the clips
// can refer to these parts by name. The blend time given here applies to each switch between clips
// unless a clip has nothing to blend from.
std::shared_ptr<SkeletonData> Puppet(float blend) {
    auto data = std::make_shared<SkeletonData>();
    data->name = "Puppet";
    data->bones = {{.name = "root"}, {.name = "arm", .parent = 0}};
    data->slots = {{.name = "face", .bone = 1, .drawing = "plain"}};
    data->blend = blend;
    data->AddClips(*SkeletonAnimations::FromText(CLIPS, "puppet"));
    return data;
}

// Runs a small script against one set of tracks and one pose. Time passes only through "step". The
// other commands change the tracks or the pose directly, so most of their effects become visible
// with the next step.
class Story {
public:
    // Tracks and pose are built from the same data, so that a place looked up in the data is valid
    // in the pose.
    Story(float blend, bool inSmallSteps) : data(Puppet(blend)), tracks(data), pose(data), inSmallSteps(inSmallSteps) {}

    // Commands are separated by semicolons. Each gets a stream of its own, so a missing argument
    // cannot take a word from the next command. State is kept between calls, which lets a test
    // check the pose and then continue the same story.
    void Play(const std::string& script) {
        std::istringstream lines(script);
        for (std::string line; std::getline(lines, line, ';');) Do(std::istringstream(line));
    }

    float Turn() { return pose.Value(data->PlaceInPose(Keyed::Turn, "arm")).x; }
    // Any color other than white counts as dyed, also a transparent one.
    std::string Face() { return pose.Drawing(0) + (pose.SlotColor(0) == WHITE ? "" : " dyed"); }
    // One letter for each clip that the test has started or queued, oldest first: "c" for complete, "r" for running.
    std::string Entries() {
        std::string text;
        // A loop is complete once its first pass has ended, though it goes on playing. The entry
        // for an unknown clip is complete from the start, so even a failed call must return an
        // entry that can be asked.
        for (const EntryRef& entry : entries) text += entry->IsComplete() ? 'c' : 'r';
        return text;
    }
    // An event is written as "rise:up" and the end of a clip as "rise.", separated by spaces, in
    // the order of the notices.
    std::string heard;
    // Called after the notice has been added to the heard text. It may change the tracks while
    // later notices of the same step are still waiting.
    std::function<void(const TrackNotice&)> handler;

    // Must stay declared before the tracks and the pose, because members are initialized in this
    // order and both are built from it.
    std::shared_ptr<SkeletonData> data;
    SkeletonTracks tracks;
    SkeletonPose pose;
    std::vector<EntryRef> entries;

private:
    void Do(std::istringstream line) {
        std::string call, clip;
        float number = 0;
        int track = 0;
        line >> call;
        if (call == "step") {
            line >> number;
            // In small steps, 0.25 seconds become 15 pieces. A step of 0 still makes one piece,
            // since the tracks must be advanced and applied once even when no time passes.
            const int pieces = inSmallSteps && number > 0 ? int(std::ceil(number * 60)) : 1;
            // Dividing as double keeps the sum of the pieces close to the whole, so that both
            // passes end at the same time.
            for (int i = 0; i < pieces; i++) Step(double(number) / pieces);
            return;
        }
        line >> track;
        if (call == "set" && line >> clip) entries.push_back(tracks.Set(track, clip));
        if (call == "loop" && line >> clip) entries.push_back(tracks.Set(track, clip, true));
        // The delay is read before the clip is queued. If the script gives none, the number stays
        // 0, and the clip waits for the end of the one before it.
        if (call == "queue" && line >> clip)
            entries.push_back((line >> number, tracks.Queue(track, clip, false, number)));
        if (call == "queueLoop" && line >> clip) entries.push_back(tracks.Queue(track, clip, true));
        // The new empty entry is recorded too, so it adds a letter to the result of Entries, while
        // "clear" adds none.
        if (call == "empty") entries.push_back((line >> number, tracks.SetEmpty(track, number)));
        if (call == "clear") tracks.Clear(track);
        // This changes the clip that is current at this moment. A clip queued behind it keeps its
        // own speed, and the track must already have a clip.
        if (call == "speed" && line >> number) tracks.Current(track)->speed = number;
        if (call == "time" && line >> number) tracks.Current(track)->SetTime(number);
        if (call == "end" && line >> number) tracks.Current(track)->SetEndTime(number);
        if (call == "reset") pose.Reset();
    }

    // The pose is applied before the notices are handed out, so a handler sees the pose of this
    // step. Whatever it changes on the tracks shows up in the next step.
    void Step(double seconds) {
        tracks.Advance(seconds);
        tracks.Apply(pose);
        for (const TrackNotice& notice : tracks.TakeNotices()) {
            // This is asked for each notice just before its use, because a handler called earlier
            // in this loop can make the remaining ones void.
            if (SkeletonTracks::IsVoid(notice)) continue;
            heard += (heard.empty() ? "" : " ") + notice.entry->Name() + (notice.event ? ":" + *notice.event : ".");
            if (handler) handler(notice);
        }
    }

    bool inSmallSteps;
};

// One story and the state expected after its last command. The expected values hold for both frame
// rates.
struct Row {
    const char* what;
    const char* script;
    float turn;
    const char* face;
    // One letter for each entry that the script has created, as Entries writes them.
    const char* entries;
    const char* heard;
    // Seconds of blending between clips. At 0, a new clip takes over at once.
    float blend = 0;
};

const Row STORIES[] = {
    {"plays and holds its last pose", "set 0 rise; step 0.25", 25, "plain", "r", "rise:up"},
    {"an ended clip keeps showing its last pose", "set 0 rise; step 3; reset; step 0", 100, "plain", "c",
     "rise:up rise:half rise."},
    {"each pass of a loop is reported", "loop 0 rise; step 2.25", 25, "plain", "c",
     "rise:up rise:half rise. rise:up rise:half rise. rise:up"},
    {"a clip can be played by its second name", "set 0 fall; step 0.25", 75, "plain", "r", ""},

    {"a queued clip starts when the current one ends", "set 0 rise; queue 0 sink; step 1.25", 75, "plain", "cr",
     "rise:up rise:half rise."},
    {"two queued clips play in order", "set 0 rise; queue 0 sink; queue 0 rise; step 2.25", 25, "plain", "ccr",
     "rise:up rise:half rise. sink. rise:up"},
    {"a clip queued after a loop waits for the end of the current pass",
     "loop 0 rise; step 1.5; queue 0 sink; step 0.75", 75, "plain", "cr",
     "rise:up rise:half rise. rise:up rise:half rise."},
    {"a queued clip's delay counts from the start of the clip before it",
     "loop 0 sink; step 0.25; queue 0 rise 0.5; step 0.5", 25, "plain", "cr", "rise:up"},
    {"a clip queued after an ended clip starts immediately", "set 0 rise; step 2; queue 0 sink; step 0.25", 75, "plain",
     "cr", "rise:up rise:half rise."},
    {"Set removes the queued clips", "set 0 rise; queue 0 wave; set 0 sink; step 3", 0, "plain", "ccc", "sink."},
    {"a replaced clip is complete, but its end is not reported", "loop 0 rise; step 0.25; set 0 sink; step 0.5", 50,
     "plain", "cr", "rise:up"},

    {"SetEmpty restores the pose that the clips had changed",
     "set 0 rise; set 1 grin; step 0.5; empty 0; empty 1; step 0", 0, "plain", "cccc", "rise:up grin. rise:half"},
    {"Clear keeps the pose", "set 0 rise; step 0.5; clear 0; step 1", 50, "plain", "c", "rise:up rise:half"},
    {"a new clip restores what only the old clip had changed", "set 0 grin; step 0.5; set 0 rise; step 0.5", 50,
     "plain", "cr", "grin. rise:up rise:half"},
    {"a higher track covers a lower one until it is emptied", "loop 0 wave; set 1 grin; step 0.1; empty 1; step 0.1", 0,
     "smile", "rcc", "grin."},
    {"the last pose of an ended clip stays visible over a loop", "loop 0 wave; set 4 dye; step 3.3", 0, "laugh dyed",
     "cc", "dye. wave. wave. wave. wave. wave. wave."},

    {"an unknown clip does not change the track", "set 0 rise; step 0.25; set 0 ride; queue 0 ride; step 0.25", 50,
     "plain", "rcc", "rise:up rise:half"},
    {"speed 0 pauses the clip", "set 0 rise; step 0.25; speed 0 0; queue 0 sink; step 5", 25, "plain", "rr", "rise:up"},
    {"double speed", "set 0 rise; speed 0 2; queue 0 sink; step 0.75", 75, "plain", "cr", "rise:up rise:half rise."},
    {"SetTime jumps to that time", "set 0 rise; time 0 0.75; speed 0 0; step 1", 75, "plain", "r", ""},
    {"SetEndTime ends the clip earlier", "set 0 rise; end 0 0.25; step 3", 25, "plain", "c", "rise:up rise."},
    {"an update of 0 seconds reports nothing", "set 0 grin; step 0", 0, "grin", "c", ""},

    {"the first clip has nothing to blend from", "set 0 sink; step 0.1", 90, "plain", "r", "", 0.5},
    {"half-way through a blend", "set 0 rise; step 1; set 0 wave; step 0.25", 50, "laugh", "cr",
     "rise:up rise:half rise.", 0.5},
    {"rotations are blended in the shorter direction", "set 0 over; step 0.1; set 0 rise; speed 0 0; step 0.25", 355,
     "plain", "cr", "rise:up", 0.5},
    {"a blend ends normally while another clip is queued", "set 0 sink; step 0.2; set 0 rise; queue 0 wave; step 9", 0,
     "laugh", "ccc", "rise:up rise:half rise. wave.", 0.5},
    {"a clip that was never shown is not blended with the next one",
     "set 0 rise; step 1; set 0 over; set 0 wave; step 0.25", 50, "laugh", "ccr", "rise:up rise:half rise.", 0.5},
};

}  // namespace

TEST(Tracks, ClipsPlayTheSameAtAnyFrameRate) {
    for (const Row& row : STORIES)
        for (const bool inSmallSteps : {false, true}) {
            // Names the row and the frame rate in a failure message, as every row is checked by
            // the same lines.
            SCOPED_TRACE(std::string(row.what) + (inSmallSteps ? ", in small steps" : ""));
            Story story(row.blend, inSmallSteps);
            story.Play(row.script);
            // The tolerance allows for rounding when many small steps are added up.
            EXPECT_NEAR(story.Turn(), row.turn, 0.01);
            EXPECT_EQ(story.Face(), row.face);
            EXPECT_EQ(story.Entries(), row.entries);
            EXPECT_EQ(story.heard, row.heard);
        }
}

TEST(Tracks, ValueSetByCodeStaysUntilAClipOverwritesIt) {
    Story story(0, false);
    // The color differs from white, so Face reports it as dyed.
    story.pose.SetSlotColor(0, CLEAR);
    story.pose.SetDrawing(0, "frown");
    // "rise" has no keys for the slot, so more than three passes of it must leave color and
    // drawing alone.
    story.Play("loop 0 rise; step 3.5");
    EXPECT_EQ(story.pose.SlotColor(0), CLEAR);
    EXPECT_EQ(story.Face(), "frown dyed");
    story.Play("set 1 grin; step 1");
    // "grin" sets the drawing but not the color, so the color set by code is still there.
    EXPECT_EQ(story.Face(), "grin dyed");
}

TEST(Tracks, SkeletonFlipsInstantlyWhenBlendingIntoAMirroredAnimation) {
    Story story(1, true);
    const auto width = [&] { return story.pose.Value(story.data->PlaceInPose(Keyed::Scale, "root")).x; };
    // With a blend of 1 second, 0.4 seconds leave 60 of the arm's 100 degrees. The root's width
    // would be 0.2 if it were blended the same way, but it must already be -1.
    story.Play("set 0 rise; step 1; set 0 mirror; step 0.4");
    EXPECT_EQ(width(), -1);
    EXPECT_NEAR(story.Turn(), 60, 0.01) << "the arm's rotation is not blended";
    // The first second lets the running blend finish, so that the way back starts from a fully
    // mirrored pose.
    story.Play("step 1; set 0 rise; step 0.4");
    EXPECT_EQ(width(), 1);
}

TEST(Tracks, AnimationEventHandlerCanReplaceThePlayingAnimation) {
    Story story(0, false);
    // The notice for the end of a clip carries no event, so this is tested before the event is
    // read.
    story.handler = [&](const TrackNotice& notice) {
        if (notice.event && *notice.event == "half") story.tracks.Set(0, "sink");
    };
    // The 5 seconds are one long frame, which covers several passes of the loop. After "half", the
    // handler replaces the clip, and the remaining notices of "rise" are void. The next 0.25
    // seconds take "sink" from 100 to 75.
    story.Play("loop 0 rise; step 5; step 0.25");
    EXPECT_EQ(story.heard, "rise:up rise:half");
    EXPECT_NEAR(story.Turn(), 75, 0.01);
}

TEST(Tracks, AnimationHandleStaysValidAfterTheSkeletonIsDestroyed) {
    EntryRef entry;
    {
        // The tracks, the pose and this reference to the data are gone at the end of this block,
        // so the entry must answer without them.
        Story story(0, false);
        entry = story.tracks.Set(3, "rise");
    }
    EXPECT_EQ(entry->Name(), "rise");
    EXPECT_EQ(entry->Track(), 3);
    // "rise" states no length, so it lasts until its last key at 1 second.
    EXPECT_FLOAT_EQ(entry->Length(), 1);
}
