#include "engine/app/Frame.h"

#include <malloc.h>

#include "engine/app/App.h"
#include "engine/app/ShapeView.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Lives.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sequence.h"
#include "engine/scene/Tween.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"
#include "engine/system/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "engine/ui/developer/Gui.h"

void Frame::Run(float seconds) {
    Clock::BeginFrame(seconds);

    // The only place where results of other threads reach the game's objects.
    MainThread::RunPosted();
    Log::TellListeners();
    App::BeginFrame();
    Touches::BeginFrame();
    Canvas::FollowScreen();

    Lives::StartNew();
    Pointers::Dispatch();
    Physics::BeginSteps();
    while (Clock::NextFixedStep()) {
        Lives::Visit(Handler::FixedUpdate);
        Physics::Step();
    }
    Physics::EndSteps();
    ShapeView::ListNewTouches();
    ShapeView::ShowIfWanted();

    Lives::StartNew();
    Lives::Visit(Handler::Update);
    Lives::Visit(Handler::Animate);
    Tween::UpdateAll();
    SequenceRun::ResumeWaiting();
    Lives::Visit(Handler::LateUpdate);
    Lives::StartNew();

    Gui::EndFrame();
    Layout::Run();
    Drawing::UpdateSeen();
    Drawing::DrawTextures();
    if (Graphics::HasWindow()) Drawing::DrawScreen();
    // Sequences that wait for the end of the frame may read the finished frame or draw over it.
    SequenceRun::ResumeAtEndOfFrame();
    if (Graphics::HasWindow()) Drawing::PrepareAhead();
    Graphics::Present();

    Lives::EndDying();
    Scene::ChangeIfAsked();
    Lives::FreeEnded();
    Audio::Update();
}

// Makes glibc return freed blocks above 4 MB to the system. Otherwise it raises this limit once a large sprite has been
// freed, and then keeps tens of megabytes for each thread.
static void ReturnFreedMemory() {
    constexpr int MEGABYTE = 1 << 20;
    mallopt(M_MMAP_THRESHOLD, 4 * MEGABYTE);
    mallopt(M_TRIM_THRESHOLD, 4 * MEGABYTE);
}

void Frame::BeginRun() {
    ReturnFreedMemory();
    PerRunBase::ResetAll();
}

void Frame::Quit() {
    Lives::Tell(Handler::Quit, true);
    Lives::EndDying();
    Scene::Close();
    App::RunLastCalls();
    Http::CutOff();
    Preferences::Flush();
    // Wait until no work is left, since a finished write may start another one or log an error.
    do {
        Background::WaitForAll();
        MainThread::RunPosted();
    } while (Background::IsBusy());
}

void Frame::EndRun() {
    Quit();
    PerRunBase::ResetAll();
}
