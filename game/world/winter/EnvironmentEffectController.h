// At Christmas, loads the seasonal objects of a room, such as the snow globe. Also changes the colour of the room's
// light while it snows.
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
    // Returns the current state of the room's light, for tinting a new object (see `GetItemColor`). If it is empty, the
    // object keeps its colours.
    static std::optional<Visuals> TryUpdateVisuals();
    static Color GetItemColor(EnvironmentEffectType type, float fraction);
    // Tints the whole figure with the colour from `GetItemColor`.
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
