/*
 * Fills a result popup from the controller once, then animates it in each frame. The popup grows
 * from scale 0 to 1 while the light keeps turning. The numbers come from
 * SequenceController::Instance(), which must still exist when OnStart runs and when a button is
 * pressed.
 */
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/prototypes/sequence/SequenceController.h"

namespace SequenceGame {

// The popup with the result of a game and the previous best score. Both buttons lead to the main room.
class SequenceGameOver : public Component {
public:
    static constexpr SavedKey<int> HIGHSCORE{"SequenceHighscore"};

    float smoothTime = 0.2f;
    Needed<Label> textCoins, textScore, textBestScore;
    Needed<SceneObject> purpleLight, giftGO;
    float purpleLightSpeed = 30;  // degrees per second
    AUTHORED(Component, smoothTime, textCoins, textScore, textBestScore, purpleLight, giftGO, purpleLightSpeed)

    void Back() {
        SequenceController::Instance()->Back();
        Object()->Destroy();
    }
    void Retry() { Back(); }
    OPERATIONS(Back, Retry)

protected:
    void OnCreate() override { Object()->SetLocalScale(scale); }

    void OnStart() override {
        const SequenceController& game = *SequenceController::Instance();
        textCoins->SetText(std::to_string(game.CoinsCollected()));
        textScore->SetText(std::to_string(game.Score()));
        // Written before the new score is saved, so it shows the best of earlier games: with a
        // best of 7 and a score of 9, the label says 7 and 9 is stored.
        textBestScore->SetText("Best: " + std::to_string(HIGHSCORE()));
        giftGO->SetShown(game.GiftCollected());
        purpleLight->SetShown(game.GiftCollected());
        if (game.Score() > HIGHSCORE()) HIGHSCORE.Set(game.Score());
    }

    void OnUpdate() override {
        purpleLight->SetLocalTurn(purpleLight->LocalAngles().z + purpleLightSpeed * Clock::DeltaTime());
        Object()->SetLocalScale(scale = Maths::SmoothDamp(scale, 1, velocity, smoothTime, Clock::DeltaTime()));
    }

private:
    // SmoothDamp continues from both values, so they must survive from frame to frame.
    float scale = 0, velocity = 0;
};

}  // namespace SequenceGame
