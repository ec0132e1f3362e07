// The order in which the engine calls the handlers of components, such as `OnCreate`. The components of each test's
// small scene record their calls.
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"
#include "tests/TestRun.h"

static PerRun<std::string> diary;

// Writes one line per call, made of the object's name and the handler, so that a test can compare
// a whole sequence of calls as one text. The three functions let a test act from inside a handler.
class Diarist : public Component {
public:
    AUTHORED(Component)
    std::function<void()> whenCreated, whenUpdated, whenDestroyed;

protected:
    void OnCreate() override {
        Write("create");
        if (Object()->HasTag("makes a copy")) {
            // The tag must go before the copy is made. Otherwise the copy would carry it too and
            // would copy itself in its own `OnCreate`, without end.
            Object()->SetTags({});
            Object()->Copy()->SetName("copy");
        }
        if (Object()->HasTag("destroys itself")) Object()->Destroy();
    }
    void OnEnable() override { Write("enable"); }
    void OnStart() override { Write("start"); }
    void OnUpdate() override {
        Write("update");
        if (whenUpdated) whenUpdated();
    }
    void OnDisable() override { Write("disable"); }
    void OnDestroy() override {
        Write("destroy");
        if (whenDestroyed) whenDestroyed();
    }
    void OnQuit() override { Write("quit"); }

private:
    // Uses the name that the object has at the moment of the call, so a later renaming does not
    // change what was written.
    void Write(std::string_view what) { *diary += Object()->Name() + " " + std::string(what) + "\n"; }
};

class LivesTest : public TestRun {
protected:
    // Empties the diary as it returns it, so each check sees only the calls made since the last
    // one.
    static std::string TakeDiary() { return std::exchange(*diary, ""); }
    static Diarist* Find(std::string_view path) { return Scene::FindByPath(path)->Get<Diarist>(); }
};

// Covers three states: "a" and "b" are active, "c" is hidden, and the component of "d" is switched
// off while its object is shown.
constexpr auto FAMILY = R"({"objects": [
    {"name": "a", "Diarist": {}, "children": [{"name": "b", "Diarist": {}}, {"name": "c", "shown": false, "Diarist": {}}]},
    {"name": "d", "Diarist": {"on": false}}
]})";

TEST_F(LivesTest, SceneCallsAllCreateThenAllEnableThenAllStart) {
    Scene::Build(FAMILY);
    // The switched-off "d" is created but not enabled. The hidden "c" receives nothing at all
    // until it is shown.
    EXPECT_EQ(TakeDiary(), "a create\nb create\nd create\na enable\nb enable\n");
    Advance(0);
    // `OnStart` waits for the first frame and comes before any `OnUpdate` of that frame.
    EXPECT_EQ(TakeDiary(), "a start\nb start\na update\nb update\n");
}

TEST_F(LivesTest, HidingAnObjectAlsoDisablesItsChildren) {
    Scene::Build(FAMILY);
    Advance(0);
    TakeDiary();
    // The cases build on each other. The tree is destroyed without "a disable", for example,
    // because the case before it has already switched that component off. `OnStart` appears only
    // when a component is enabled for the first time.
    const struct {
        const char* what;
        std::function<void()> act;
        std::string expected;  // the handlers called immediately, then "|", then those called in the next frame
    } CASES[] = {
        {"a hidden child is shown for the first time", [] { Scene::FindByPath("a/c")->Show(); },
         "c create\nc enable\n|c start\na update\nb update\nc update\n"},
        {"the parent is hidden", [] { Scene::FindByPath("a")->Hide(); }, "a disable\nb disable\nc disable\n|"},
        {"the parent is shown again", [] { Scene::FindByPath("a")->Show(); },
         "a enable\nb enable\nc enable\n|a update\nb update\nc update\n"},
        {"a component is switched off", [] { Find("a")->SetOn(false); }, "a disable\n|b update\nc update\n"},
        {"a tree is destroyed", [] { Scene::FindByPath("a")->Destroy(); },
         "|b disable\nc disable\na destroy\nb destroy\nc destroy\n"},
        {"a component is switched on", [] { Find("d")->SetOn(true); }, "d enable\n|d start\nd update\n"},
    };
    for (const auto& [what, act, expected] : CASES) {
        act();
        // Taken before the frame runs, to separate the immediate calls from those of the next
        // frame.
        const std::string inside = TakeDiary();
        Advance(0);
        EXPECT_EQ(inside + "|" + TakeDiary(), expected) << what;
    }
}

TEST_F(LivesTest, ObjectCopiedWhileASceneLoadsReceivesItsCreateCallbackImmediately) {
    Scene::Build(R"({"name": "cell", "tags": ["makes a copy"], "Diarist": {}})");
    // The copy gets its create and enable calls inside `Copy`, before `SetName` runs, so it still
    // writes as "cell". The last line is the original's own enable call, which follows once its
    // `OnCreate` has returned.
    EXPECT_EQ(TakeDiary(), "cell create\ncell create\ncell enable\ncell enable\n");
}

TEST_F(LivesTest, ObjectThatDestroysItselfInItsCreateCallbackReceivesNoOtherCallbacks) {
    Scene::Build(R"({"name": "second", "tags": ["destroys itself"], "Diarist": {}})");
    Advance(0);
    // There is no destroy line either: the object ends before it was ever enabled.
    EXPECT_EQ(TakeDiary(), "second create\n");
}

TEST_F(LivesTest, DestroyedObjectStaysValidUntilTheFrameEnds) {
    Scene::Build(FAMILY);
    Advance(0);
    const Ref<Diarist> b = Find("a/b");
    // Runs within the frame started below. Searches and the parent's list of children must leave
    // "b" out at once, while the reference to it still holds until that frame is over.
    b->whenUpdated = [&] {
        b->Object()->Destroy();
        EXPECT_EQ(Scene::FindByPath("a/b"), nullptr);
        EXPECT_EQ(Scene::FindByPath("a")->Children().size(), 1u);
        EXPECT_EQ(Scene::FindAll<Diarist>().size(), 2u);
        EXPECT_TRUE(b);
    };
    Advance(0);
    EXPECT_FALSE(b);
}

TEST_F(LivesTest, ReferencesToChildrenOfADestroyedObjectAreEmpty) {
    Scene::Build(FAMILY);
    const Ref<Diarist> b = Find("a/b");
    const Ref<SceneObject> c = Scene::FindByPath("a/c");
    // Destroys the parent, and with it "b", while the update of "b" is still running. Unlike
    // `Destroy`, this does not wait for the end of the frame.
    b->whenUpdated = [&] { Scene::FindByPath("a")->DestroyNow(); };
    Advance(0);
    EXPECT_FALSE(b);
    EXPECT_FALSE(c);
}

TEST_F(LivesTest, ChangingTheSceneDestroysAllObjectsExceptThoseMarkedToSurvive) {
    Scene::Build(FAMILY);
    Advance(0);
    Scene::FindByPath("d")->Survive();
    // Makes a new object while the old scene is being taken down. It belongs to the old scene, so
    // it must be gone before the new one is created.
    Find("a")->whenDestroyed = [] { SceneObject::Make("late")->Add<Diarist>(); };
    TakeDiary();
    Scene::Build(R"({"name": "new", "Diarist": {}})");
    // "late" is created and enabled between the destruction of "a" and "b", then disabled and
    // destroyed in its turn. "d" does not appear, because it survives the change.
    EXPECT_EQ(TakeDiary(),
              "a disable\nb disable\na destroy\nlate create\nlate enable\nb destroy\nlate disable\nlate destroy\n"
              "new create\nnew enable\n");
    EXPECT_TRUE(Scene::FindByPath("d"));
    EXPECT_FALSE(Scene::FindByPath("late"));
}

TEST_F(LivesTest, ObjectsThatWereNeverShownReceiveNoQuitCallback) {
    Scene::Build(FAMILY);
    TakeDiary();
    Lives::Tell(Handler::Quit, true);
    // "d" is told although it is switched off, since it was created.
    EXPECT_EQ(TakeDiary(), "a quit\nb quit\nd quit\n") << "c was never shown, so it must not be notified";
}

TEST_F(LivesTest, ObjectThatWasNeverShownGetsNoOnDestroy) {
    Scene::Build(FAMILY);
    TakeDiary();
    Scene::FindByPath("a/c")->Destroy();
    Advance(0);
    // These are only the ordinary calls of the first frame. "c" never had an `OnCreate`, so its
    // end goes unmentioned.
    EXPECT_EQ(TakeDiary(), "a start\nb start\na update\nb update\n");
}

// Whatever is destroyed first, each component gets exactly one `OnDestroy`.
TEST_F(LivesTest, ComponentReceivesOnDestroyOnceEvenIfItsObjectIsDestroyedToo) {
    // In each case "a" or "b" is destroyed in two ways at once. "b" is a child of "a" and goes
    // down with it.
    const struct {
        const char* what;
        std::function<void(Diarist& a, Diarist& b)> act;
    } CASES[] = {
        {"component and object are destroyed in one call",
         [](Diarist& a, Diarist&) {
             a.Destroy();
             a.Object()->DestroyNow();
         }},
        {"component and object are destroyed in one frame",
         [](Diarist& a, Diarist&) {
             a.Destroy();
             a.Object()->Destroy();
         }},
        {"another component destroys it while the scene is closed",
         [](Diarist& a, Diarist& b) {
             a.whenDestroyed = [&b] { b.Destroy(); };
             Scene::Build(R"({"name": "next"})");
         }},
    };
    for (const auto& [what, act] : CASES) {
        Scene::Build(FAMILY);
        Advance(0);
        Diarist* a = Find("a");
        // Due after 0.1 seconds, which lies within the 0.2 that pass below. It would be noticed if
        // it outlived its owner.
        a->CallLater(0.1,
                     [what = what] { ADD_FAILURE() << "a delayed call ran after its owner was destroyed: " << what; });
        // Drops the calls from building this scene and from closing that of the case before.
        TakeDiary();
        act(*a, *Find("a/b"));
        Advance(0.2);
        std::string heard = TakeDiary();
        for (const char* once : {"a disable\n", "a destroy\n", "b disable\n", "b destroy\n"}) {
            const size_t at = heard.find(once);
            ASSERT_NE(at, std::string::npos) << what << ": missing call " << once;
            // The first and the last place of the line are the same only if it occurs exactly
            // once.
            EXPECT_EQ(at, heard.rfind(once)) << what;
        }
    }
}

class Forgetful : public Component {
public:
    Ref<Diarist> friendOfMine;
    AUTHORED(Component, friendOfMine)

protected:
    // The scene below leaves this reference empty, so using it here raises the error that the test
    // is about.
    void OnUpdate() override { friendOfMine->SetOn(false); }
};

TEST_F(LivesTest, ObjectsContinueToUpdateAfterAnErrorInAnotherObject) {
    Scene::Build(R"({"objects": [{"name": "bad", "Forgetful": {}}, {"name": "good", "Diarist": {}}]})");
    std::vector<std::string> lines;
    Log::Listen([&](const LogLine& line) { lines.push_back(line.text); });
    Advance(3);
    // Three seconds pass, yet the error must be logged once and not again in later frames.
    EXPECT_EQ(lines, std::vector<std::string>{"bad (Forgetful): the reference to a Diarist is empty"});
    EXPECT_NE(diary->find("good update"), std::string::npos);
}

TEST_F(LivesTest, NewChildKeepsItsPlaceAndThenMovesWithItsParent) {
    Scene::Build(
        R"({"objects": [{"name": "home", "at": [5, 1], "turn": 90, "scale": 2}, {"name": "pet", "at": [1, 2]}]})");
    SceneObject* pet = Scene::FindByPath("pet");
    SceneObject* home = Scene::FindByPath("home");
    // By default the child keeps its place in the world, so its local values are recalculated.
    // Under a parent that is turned by 90 degrees and scaled by 2, its local scale becomes 0.5.
    pet->SetParent(home);
    EXPECT_NEAR(glm::distance(pet->Position(), Vector3(1, 2, 0)), 0, 1e-5);
    EXPECT_NEAR(pet->Scale().x, 1, 1e-5);
    const uint32_t version = pet->PlaceVersion();
    home->SetPosition({6, 1, 0});
    // The parent has moved by 1 along x, and the child goes with it from (1, 2) to (2, 2).
    EXPECT_NEAR(glm::distance(pet->Position(), Vector3(2, 2, 0)), 0, 1e-5);
    EXPECT_NE(pet->PlaceVersion(), version);
    // With `false` the local values are kept instead, so the local scale of 0.5 now becomes the
    // scale in the world.
    pet->SetParent(nullptr, false);
    EXPECT_NEAR(pet->Scale().x, 0.5, 1e-5);
}

// Remembers the position seen during `OnEnable`, to show whether it was already up to date at that
// moment.
class PositionReader : public Component {
public:
    AUTHORED(Component)
    Vector3 read{0};

protected:
    void OnEnable() override { read = Object()->Position(); }
};

TEST_F(LivesTest, ObjectThatLosesItsParentHasItsNewWorldPositionImmediately) {
    Scene::Build(R"({"objects": [
        {"name": "home", "at": [10, 0]},
        {"name": "box", "at": [1, 0], "shown": false, "children": [{"name": "pet", "at": [2, 0], "PositionReader": {}}]}
    ]})");
    SceneObject* pet = Scene::FindByPath("box/pet");
    EXPECT_EQ(pet->Position(), Vector3(3, 0, 0));
    // The pet leaves a hidden parent for a shown one, so `OnEnable` runs during this call. It must
    // already see 10 + 2 = 12 and not the old 1 + 2 = 3.
    pet->SetParent(Scene::FindByPath("home"), false);
    EXPECT_EQ(pet->Get<PositionReader>()->read, Vector3(12, 0, 0));
    pet->Survive();
    // Surviving takes the pet out of "home". Its local x of 2 stays and is now its position in the
    // world.
    EXPECT_EQ(pet->Position(), Vector3(2, 0, 0));
}

TEST_F(LivesTest, ObjectCannotBecomeAChildOfItsOwnDescendant) {
    Scene::Build(R"({"name": "box", "children": [{"name": "pet"}]})");
    SceneObject *box = Scene::FindByPath("box"), *pet = Scene::FindByPath("box/pet");
    // Tries the object itself and then its child as the new parent. Either would close a loop in
    // the tree, so both calls must leave it unchanged.
    for (SceneObject* inner : {box, pet}) box->SetParent(inner);
    EXPECT_EQ(box->Parent(), nullptr);
    EXPECT_EQ(pet->Parent(), box);
}

TEST_F(LivesTest, DyingObjectOutlivesAParentThatIsDestroyedImmediately) {
    Scene::Build(R"({"name": "box", "children": [{"name": "pet", "PositionReader": {}}]})");
    SceneObject *box = Scene::FindByPath("box"), *pet = Scene::FindByPath("box/pet");
    // The pet is only marked here and still has the rest of the frame to live, while its parent
    // goes immediately. It must be released from the parent first.
    pet->Destroy();
    box->DestroyNow();
    Lives::FreeEnded();
    // The path without "box" shows that the pet has no parent any more and can still be used after
    // `FreeEnded`.
    EXPECT_EQ(pet->Path(), "pet");
    Advance(0);
}
