// At most one popup is open at a time, and the room is dimmed only behind an open popup.
#include "engine/ui/Canvas.h"
#include "game/core/popups/PopupsManager.h"

#include "engine/ui/Touches.h"
#include "game/economy/CoinsBar.h"
#include "tests/sdk/core/save/SavedRuns.h"

// Drives the popup manager through small scenes built from JSON text and compares what is visible,
// what was announced and what counts as active. SceneWith joins the parts into a canvas plus a
// room, Build starts that scene, and the tests then request or close popups and let time pass for
// the fades. The fixture writes show and hide events into one string, so their order can be
// checked, while Seen reads the visibility of the scene objects. The popup and room classes at the
// top count calls or suppress hiding, to reveal steps that visibility alone doesn't show.
class PrizePopup : public PopupController {
public:
    AUTHORED(PopupController)
    int finished = 0;

protected:
    // The count rises only when an opening animation runs to its end, so a popup that is closed
    // halfway must leave it at 0.
    void FinishAnimating() override {
        PopupController::FinishAnimating();
        finished++;
    }
};

// A popup that stays visible after it was closed, as if it was still fading out.
class LingeringPopup : public PopupController {
public:
    AUTHORED(PopupController)
    void OnClose() override {}
};

// Takes the place of the room and counts what popups ask of it. It sits outside the canvas, so
// hiding popups doesn't touch it.
class RoomBelow : public Component, public IUnderPopups {
public:
    AUTHORED(Component)
    int dragsCancelled = 0, camerasFreed = 0;
    void CancelDrags() override { dragsCancelled++; }
    void AllowCameraDrag() override { camerasFreed++; }
    void CoinsAdWatched(int, Vector3) override {}
};

// The alpha 80 is hexadecimal, so it is 128 of 255. The test of the gradual dimming expects
// exactly this value at the end of the fade.
constexpr const char* DIMMING =
    R"({"name": "Dimming", "Rectangle": {"size": [100, 100]}, "Image": {"color": "#00000080"}})";
// Win is listed twice, and a request for it opens the first entry. The second entry puts the popup
// Lose under two keys, which closing has to cope with. Shop is listed but can't be opened, and
// Games isn't listed at all.
constexpr const char* MANAGER = R"({"name": "Hub", "PopupsManager": {"background": "Dimming", "popups": [
    {"popupType": "Win", "popup": "Win"}, {"popupType": "Lose", "popup": "Lose"}, {"popupType": "Win", "popup": "Lose"},
    {"popupType": "Buy", "popup": "Buy"}, {"popupType": "Shop", "popup": ""}]}})";
// These are three objects without enclosing brackets, so the text can be inserted into the list of
// children as one part. Buy opens without an animation and leaves other popups alone.
constexpr const char* POPUPS = R"(
    {"name": "Win", "PrizePopup": {"popupType": "Win"}}, {"name": "Lose", "PopupController": {"popupType": "Lose"}},
    {"name": "Buy", "PopupController": {"popupType": "Buy", "animateIn": false, "keepOtherPopups": true}})";

static std::string SceneWith(std::vector<std::string> parts) {
    std::string text = R"({"objects": [{"name": "Canvas", "Canvas": {}, "children": [)";
    for (const std::string& part : parts) text += part + ",";
    // Each part was followed by a comma, and JSON allows none after the last one, so it becomes a
    // space. The list of parts must not be empty, or this would overwrite the opening bracket.
    text.back() = ' ';
    return text + R"(]}, {"name": "Room", "RoomBelow": {}}]})";
}

class PopupsTest : public TestRun {
protected:
    // The listeners are added once and keep working when a test builds another scene, so a test
    // that rebuilds has to clear the recorded text itself.
    PopupsTest() {
        Build({DIMMING, MANAGER, POPUPS});
        PopupsManager::OnPopupShow->Add([this](Popups type) { told += "+" + std::string(NameOf(type)) + " "; });
        PopupsManager::OnPopupHide->Add([this] { told += "- "; });
    }
    static void Build(std::vector<std::string> parts) {
        Scene::Build(SceneWith(std::move(parts)));
        // A frame without any elapsed time lets the manager start and hide the popups before the
        // test goes on.
        Advance(0);
    }
    // The object must exist directly below the canvas, because the result of the search is used
    // without a check.
    static bool IsShown(const char* name) { return Scene::FindByPath("Canvas/" + std::string(name))->IsShown(); }
    // The names of all visible popups, and "Dimming" if the room is dimmed.
    static std::string Seen() {
        // The names come in the fixed order of the list below, not in the order of opening, and
        // each is followed by a space. Expected texts therefore end with a space, too.
        std::string seen;
        for (const char* name : {"Dimming", "Win", "Lose", "Buy"})
            if (IsShown(name)) seen += std::string(name) + " ";
        return seen;
    }
    // Meant for scenes whose Win popup is a PrizePopup, since the caller uses the pointer
    // directly.
    static PrizePopup* Prize() { return PopupsManager::TryGetPopupOfType<PrizePopup>(Popups::Win); }

    std::string told;
};

TEST_F(PopupsTest, AtMostOnePopupIsOpen) {
    const struct {
        const char* situation;
        std::function<void()> act;
        // What is visible at the end, and the events in order: "+Win " for a shown popup and "- "
        // for a hidden one.
        std::string seen, told;
    } cases[] = {
        {"no popup is requested", [] {}, "", ""},
        {"no popup is open when one is closed", [] { PopupsManager::CloseActivePopup(); }, "", ""},
        {"one popup is requested", [] { PopupsManager::ShowPopup(Popups::Win); }, "Dimming Win ", "+Win "},
        {"the same popup is requested twice",
         [] {
             // The second request is announced again, but without a hide event in between, because
             // the popup stays open.
             PopupsManager::ShowPopup(Popups::Win);
             PopupsManager::ShowPopup(Popups::Win);
         },
         "Dimming Win ", "+Win +Win "},
        {"two popups are requested in one frame",
         [] {
             // Win is closed before Lose is announced, so listeners hear "- " between the two,
             // even within one frame.
             PopupsManager::ShowPopup(Popups::Win);
             PopupsManager::ShowPopup(Popups::Lose);
         },
         "Dimming Lose ", "+Win - +Lose "},
        {"an unknown popup is requested while another is open",
         [] {
             // The open popup is closed although the new request fails, so nothing is left open
             // afterwards.
             PopupsManager::ShowPopup(Popups::Win);
             EXPECT_FALSE(PopupsManager::ShowPopup(Popups::Games));
         },
         "", "+Win - "},
        {"the requested popup is missing in the scene", [] { EXPECT_FALSE(PopupsManager::ShowPopup(Popups::Shop)); },
         "", ""},
        {"a popup is requested by its class while another is open",
         [] {
             // Unlike ShowPopup, a request by class replaces the open popup without a hide event:
             // "+Lose " is followed directly by "+Win ".
             PopupsManager::ShowPopup(Popups::Lose);
             EXPECT_TRUE(PopupsManager::TryShowPopup<PrizePopup>(Popups::Win));
         },
         "Dimming Win ", "+Lose +Win "},
        {"the requested popup has another class, and another popup is open",
         [] {
             // A wrong class also closes the open popup, again without a hide event, and opens
             // nothing.
             PopupsManager::ShowPopup(Popups::Win);
             EXPECT_FALSE(PopupsManager::TryShowPopup<PrizePopup>(Popups::Lose));
         },
         "", "+Win "},
        {"a popup that is listed under two keys is closed",
         [] {
             // Both entries lead to the same object, but its closing may be announced only once.
             PopupsManager::ShowPopup(Popups::Lose);
             PopupsManager::CloseActivePopup();
         },
         "", "+Lose - "},
        {"a popup is closed while it opens",
         [] {
             // After 0.2 seconds the popup is still opening. Closing has to stop the animation for
             // good, so even a second later it must not have finished.
             PopupsManager::ShowPopup(Popups::Win);
             Advance(0.2);
             PopupsManager::CloseActivePopup();
             Advance(1);
             EXPECT_EQ(Prize()->finished, 0);
         },
         "", "+Win - "},
        {"the next popup is requested as soon as the first one closes",
         [] {
             // The handler requests Lose while Win is still being closed. The rest of the closing
             // must not hide the new popup or its dimming.
             PopupsManager::ShowPopup(Popups::Win)->OnPopupClose.Add([] { PopupsManager::ShowPopup(Popups::Lose); });
             PopupsManager::CloseActivePopup();
         },
         "Dimming Lose ", "+Win - +Lose "},
    };
    for (const auto& each : cases) {
        Build({DIMMING, MANAGER, POPUPS});
        // Building the scene may announce something, too, so the text is emptied after it and not
        // before.
        told.clear();
        each.act();
        // Longer than the fades, so popups and dimming have reached their final state.
        Advance(0.6);
        EXPECT_EQ(Seen(), each.seen) << each.situation;
        EXPECT_EQ(told, each.told) << each.situation;
        // Dimming counts as seen as well, so this also fails if the room stays dark without an
        // active popup.
        EXPECT_EQ(PopupsManager::HasActivePopup(), !each.seen.empty()) << each.situation;
    }
}

TEST_F(PopupsTest, PopupsAreHiddenWhenTheSceneStarts) {
    // The manager is placed once before and once after the popups, as hiding them must not depend
    // on which object starts first.
    for (const auto& order : {std::vector<std::string>{DIMMING, MANAGER, POPUPS}, {POPUPS, DIMMING, MANAGER}}) {
        Build(order);
        EXPECT_EQ(Seen(), "");
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
    // If the manager itself is hidden at first, it must hide all popups when it appears.
    Build({DIMMING, POPUPS, R"({"name": "Late", "shown": false, "children": [)" + std::string(MANAGER) + "]}"});
    // The hidden manager hasn't started yet, so everything still has the visibility given in the
    // scene.
    EXPECT_EQ(Seen(), "Dimming Win Lose Buy ");
    Scene::FindByPath("Canvas/Late")->Show();
    Advance(1);
    EXPECT_EQ(Seen(), "");
}

TEST_F(PopupsTest, RoomIsDimmedGraduallyToItsDefinedDarkness) {
    const auto* dimming = Scene::FindByPath("Canvas/Dimming")->Get<Image>();
    PopupsManager::ShowPopup(Popups::Win);
    // The fade starts from fully transparent in the same frame as the request, so the room doesn't
    // flash dark first.
    EXPECT_EQ(dimming->GetColor().a, 0);
    Advance(0.25);
    EXPECT_GT(dimming->GetColor().a, 0.05f);
    EXPECT_LT(dimming->GetColor().a, 0.5f);
    // 0.25 + 0.27 = 0.52 seconds have passed, and the fade must be complete. The target is the
    // alpha from the scene, 128 / 255 or about 0.502, and not full black.
    Advance(0.27);
    EXPECT_NEAR(dimming->GetColor().a, 128 / 255.f, 1e-4);
}

TEST_F(PopupsTest, PurpleLayerBehindAPopupFadesIn) {
    Build({R"({"template": "Interface/Dimming"})", MANAGER, POPUPS});
    const auto* plum = Scene::FindByPath("Canvas/Dimming/Plum")->Get<CanvasGroup>();
    ASSERT_TRUE(plum);
    // The second round shows that the layer starts at 0 again after it was fully visible once.
    for (int time = 0; time < 2; time++) {
        PopupsManager::ShowPopup(Popups::Win);
        EXPECT_EQ(plum->alpha, 0);
        Advance(0.1);
        EXPECT_GT(plum->alpha, 0.1f);
        EXPECT_LT(plum->alpha, 0.9f);
        Advance(0.42);
        EXPECT_NEAR(plum->alpha, 1, 1e-4);
        PopupsManager::CloseActivePopup();
    }
}

TEST_F(PopupsTest, OpeningAPopupReleasesDraggedObjects) {
    const auto* room = Scene::Find<RoomBelow>();
    // Its setting keepOtherPopups is what spares the dragged objects here.
    PopupsManager::ShowPopup(Popups::Buy);  // the purchase popup doesn't interrupt dragging
    EXPECT_EQ(room->dragsCancelled, 0);
    PopupsManager::ShowPopup(Popups::Win);
    EXPECT_EQ(room->dragsCancelled, 1);
    // The camera is released on closing, not on opening, so the count is still 0 while Win is
    // open.
    EXPECT_EQ(room->camerasFreed, 0);
    PopupsManager::CloseActivePopup();
    EXPECT_EQ(room->camerasFreed, 1);
}

TEST_F(PopupsTest, PopupIsClosedByAPressAnywhereOnceItIsOpen) {
    const auto tap = [] {
        // Press and release get a frame each, so they are noticed one after the other, but no time
        // passes for the animation.
        Touches::Press(Touches::MOUSE, {5, 5});
        Advance(0);
        Touches::Lift(Touches::MOUSE, {5, 5});
        Advance(0);
    };
    PopupsManager::GetPopup(Popups::Win)->clickAnywhere = true;
    PopupsManager::ShowPopup(Popups::Win);
    // The popup is still opening after 0.3 seconds, so the first tap has no effect. At 0.6 seconds
    // it is open, and the same tap closes it.
    Advance(0.3);
    tap();
    EXPECT_TRUE(IsShown("Win"));
    Advance(0.3);
    tap();
    EXPECT_EQ(Seen(), "");
}

// --- The purchase popup

class BuyPopupTest : public SavedRuns {};

TEST_F(BuyPopupTest, CallerLearnsOnceWhetherThePlayerBought) {
    const struct {
        int purse;
        void (PopupController::*button)();
        bool bought;
        // The price is 20. With 30 coins the purchase leaves 10, with 19 it fails and leaves 19,
        // and closing the popup keeps all 30.
        int left;
    } cases[] = {{30, &PopupController::Buy, true, 10},
                 {19, &PopupController::Buy, false, 19},
                 {30, &PopupController::Close, false, 30}};
    Scene::Build(SceneWith({DIMMING, MANAGER, POPUPS}));
    for (const auto& each : cases) {
        SavedData::SetInt("Coins", each.purse);
        std::vector<bool> heard;
        // The scene is built once, so all cases share this popup. An answer left over from the
        // previous case would show up in the next one.
        PopupController* popup = PopupsManager::GetPopup(Popups::Buy);
        popup->buyData = {.price = 20, .onCompleted = [&](bool bought) { heard.push_back(bought); }};
        PopupsManager::ShowPopup(Popups::Buy);
        (popup->*each.button)();
        // The button may have closed the popup already. Closing it once more must not call
        // onCompleted again, so exactly one answer is expected.
        popup->ForceClose();
        EXPECT_EQ(heard, std::vector<bool>{each.bought});
        EXPECT_EQ(CoinsBar::GetCoinsCount(), each.left);
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
}

// LingeringPopup does nothing in OnClose, so its object remains visible. The manager must
// therefore not decide by visibility whether a popup is active.
TEST_F(PopupsTest, PopupBecomesInactiveAsSoonAsItStartsToClose) {
    Scene::Build(
        SceneWith({DIMMING, R"({"name": "Win", "shown": false, "LingeringPopup": {"popupType": "Win"}})",
                   R"({"name": "Hub", "PopupsManager": {"popups": [{"popupType": "Win", "popup": "Win"}]}})"}));
    ASSERT_TRUE(PopupsManager::ShowPopup(Popups::Win));
    PopupsManager::CloseActivePopup();
    EXPECT_FALSE(PopupsManager::HasActivePopup());
}
