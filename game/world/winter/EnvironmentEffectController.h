// Loads the seasonal objects of a room: for Christmas the snow globe with its effects, and in the main room the clothes
// machine. In other seasons it loads nothing. Objects that change with the room's light ask this class; in a scene
// without a controller they keep their colours.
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
    std::string pathToSnowGlobeEffect;  // a path, so that the template is loaded only in its season
    AUTHORED(PrivateSingleton, pathToSnowGlobeEffect)

    struct Visuals {
        EnvironmentEffectType type = EnvironmentEffectType::Default;
        float fraction = 0;
    };

    static bool IsPresent() { return Instance(); }
    static void Init();
    // The first call loads the machine. Null if loading fails.
    static ChristmasClothesMachine* ClothesMachine();
    static Sequence UnloadAssets();

    inline static PerRun<Event<EnvironmentEffectType, float>> OnUpdateEnvironment;
    // The current state of the light, for an object that was created during the effect. If it is empty, the object
    // keeps its colours.
    static std::optional<Visuals> TryUpdateVisuals();
    static Color GetItemColor(EnvironmentEffectType type, float fraction);
    // Tints a whole figure for this state of the effect.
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
