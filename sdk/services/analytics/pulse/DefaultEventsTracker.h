// Sends general events to the analytics service VemraPulse: when the game is opened, when the player starts to play,
// and play times. Each kind of event has a small tracker in DefaultEventsTracker.cpp. This component survives scene
// changes and updates the trackers.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Harbleck::VemraPulsePackage {

class IEventTracker {
public:
    virtual ~IEventTracker() = default;
    virtual void Init() {}
    virtual void Update() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    // Called when the analytics server's configuration has been loaded.
    virtual void OnConfigLoaded() {}

    // Set by a tracker that has nothing more to send. The tracker is removed after the current loop over all trackers.
    bool isDone = false;
};

class DefaultEventsTracker : public Component {
public:
    AUTHORED(Component)

    // Called after the first scene has been created.
    static void Init();

protected:
    // Subscribes here and not in OnStart, since the analytics client raises its event only once, which may be before
    // OnStart.
    void OnCreate() override;
    void OnUpdate() override { ForAllEvents(&IEventTracker::Update); }
    void OnPause(bool paused) override;

private:
    void ForAllEvents(const std::function<void(IEventTracker&)>& operation);

    std::vector<std::unique_ptr<IEventTracker>> trackers;
};

}  // namespace Harbleck::VemraPulsePackage
