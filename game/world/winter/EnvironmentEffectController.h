// Brings the season into a room: under the Christmas theme it puts up the snow globe with all that belongs to it, and
// in the main room the clothes machine. Under no theme it loads nothing. Whoever follows the room's light asks here;
// in a scene without a controller there is no answer, and everything keeps its colour.
#pragma once

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "game/core/flow/Singleton.h"
#include "game/world/RoomThing.h"
#include "game/world/winter/EnvironmentEffect.h"

class ChristmasClothesMachine;
class Figure;
class SnowGlobeEffect;

class EnvironmentEffectController : public PrivateSingleton<EnvironmentEffectController>, public IRoomThing {
public:
    std::string pathToSnowGlobeEffect;  // among the templates; a path, so that it is read in its season only
    AUTHORED(PrivateSingleton, pathToSnowGlobeEffect)

    struct Visuals {
        EnvironmentEffectType type = EnvironmentEffectType::Default;
        float fraction = 0;
    };

    static bool IsPresent() { return Instance(); }
    static void Init();
    // Loaded when it is first asked for; none if that fails.
    static ChristmasClothesMachine* ClothesMachine();
    static Sequence UnloadAssets();

    inline static PerRun<Event<EnvironmentEffectType, float>> OnUpdateEnvironment;
    // What one who has missed the event should show now; none if he should stay as he is.
    static std::optional<Visuals> TryUpdateVisuals();
    static Color GetItemColor(EnvironmentEffectType type, float fraction);
    // Paints all of a figure in that colour.
    static void UpdateItemColor(EnvironmentEffectType type, float fraction, Figure& skeleton);
    EnvironmentEffectType CurrentEffectType() const;

    ThingKind Kind() const override { return ThingKind::Season; }
    void OnRoomLoad() override;
    void OnRoomReady() override { InitEffects(); }

private:
    static constexpr std::string_view PATH_TO_CLOTHES_MACHINE = "Christmas/ClothesMachine";

    void InitEffects();
    ChristmasClothesMachine* LoadMachine();
    void SetEnvironment(EnvironmentEffectType type, float fraction);
    void ResetEnvironment();

    Ref<EnvironmentEffect> currentEffect;
    Ref<SnowGlobeEffect> snowGlobeEffect;
    Ref<ChristmasClothesMachine> clothesMachine;
};
