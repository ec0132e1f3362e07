// Watches the life of the game for the makers' own analytics: opens, the start of a session, play time. Each of these
// is a small tracker in DefaultEventsTracker.cpp, to which this object passes the frames for the whole run.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Harbleck::VemraPulsePackage {

class IEventTracker {
public:
    virtual ~IEventTracker() = default;
    virtual void Init() {}
    virtual void Update() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    // The client is initialised, and its rules can be read.
    virtual void OnConfigLoaded() {}

    // Set by one that has done its job: it is removed when the pass over all of them has ended.
    bool isDone = false;
};

class DefaultEventsTracker : public Component {
public:
    AUTHORED(Component)

    // After the first scene is built.
    static void Init();

protected:
    // Not OnStart: the host may have answered by then, and the client's notice comes only once.
    void OnCreate() override;
    void OnUpdate() override { ForAllEvents(&IEventTracker::Update); }
    void OnPause(bool paused) override;

private:
    void ForAllEvents(const std::function<void(IEventTracker&)>& operation);

    std::vector<std::unique_ptr<IEventTracker>> trackers;
};

}  // namespace Harbleck::VemraPulsePackage
