// The stage light and the words of praise, which the dance battle shares with other dances.
#include "game/dance/effects/EpicMomentLighting.h"
#include "game/dance/effects/SequenceCompletedText.h"
#include "tests/TestRun.h"

// Plays two effects in small scenes of their own, without a battle. The praise is judged by the
// labels that can be seen, and the light by its colour after two overlapping requests.
class DanceEffectsTest : public TestRun {
protected:
    static std::vector<Label*> SeenWords() {
        auto words = Scene::FindAll<Label>();
        // Labels stay in the scene when they are faded out, so only the alpha value tells which
        // word is seen.
        std::erase_if(words, [](Label* word) { return word->GetColor().a == 0; });
        return words;
    }
};

TEST_F(DanceEffectsTest, PraiseTextChangesItsWordAndPositionEachTime) {
    Scene::Build(R"({"objects": [{"name": "Hud", "Canvas": {}, "children": [{"template": "Dance/Praise"}]}]})");
    Advance(0.1);
    auto* praise = Scene::Find<SequenceCompletedText>();
    std::string lastWord;
    Vector3 lastPlace{0};
    for (int round = 0; round < 20; round++) {
        ASSERT_TRUE(SeenWords().empty());
        praise->OnSequenceCompleted();
        ASSERT_EQ(SeenWords().size(), 1u);
        const Label* word = SeenWords()[0];
        // The exchange stores the new word and returns the previous one, so each round is compared
        // with the round before it. A word may return later, but not twice in a row.
        EXPECT_NE(std::exchange(lastWord, word->Text()), word->Text());
        EXPECT_NE(std::exchange(lastPlace, word->Object()->Position()), word->Object()->Position());
        Advance(1.2);
    }

    praise->PlayFX(true, "x4");
    EXPECT_EQ(SeenWords().at(0)->Text(), "x4");
    Advance(1.2);
    // Once the last custom text is removed, "x5" has no text of its own, and an ordinary word of
    // praise is shown instead.
    praise->customTexts.pop_back();
    praise->PlayFX(true, "x5");
    EXPECT_TRUE(SeenWords().at(0)->Text().ends_with("!"));
}

TEST_F(DanceEffectsTest, LightGoesToTheLastRequestedState) {
    Scene::Build(
        R"({"objects": [{"name": "Light", "Sprite": {}, "EpicMomentLighting": {"charactersLighting": "."}}]})");
    Advance(0.1);
    auto* light = Scene::Find<EpicMomentLighting>();
    EXPECT_EQ(light->charactersLighting->GetColor(), CLEAR);
    light->CharacterLighting(true);
    Advance(0.4);
    // The second fade is short and starts soon after the first. If the first were still running,
    // it could end later and leave the light on.
    light->lightingTime = 0.1f;
    light->CharacterLighting(false);
    Advance(1);
    EXPECT_EQ(light->charactersLighting->GetColor(), CLEAR);
}
