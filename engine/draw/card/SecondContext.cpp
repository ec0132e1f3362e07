#include "engine/draw/card/SecondContext.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>

#include <mutex>

namespace {

struct Door {
    std::mutex lock;
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLContext main = EGL_NO_CONTEXT, side = EGL_NO_CONTEXT;
};
Door door;

// The second context is created when it is first needed, so that it doesn't delay the start of the game.
bool Enter() {
    if (!door.main) return false;
    constexpr EGLint VERSION[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
    if (!door.side) door.side = eglCreateContext(door.display, EGL_NO_CONFIG_KHR, door.main, VERSION);
    if (door.side && eglMakeCurrent(door.display, EGL_NO_SURFACE, EGL_NO_SURFACE, door.side)) return true;
    door.main = EGL_NO_CONTEXT;
    return false;
}

struct Leave {
    ~Leave() {
        // A texture that stays bound in this context keeps its memory after the main thread has deleted it.
        glBindTexture(GL_TEXTURE_2D, 0);
        glBindTexture(GL_TEXTURE_2D_ARRAY, 0);
        glFinish();
        eglMakeCurrent(door.display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglReleaseThread();
    }
};

}  // namespace

void SecondContext::Open() {
    std::scoped_lock hold(door.lock);
    door.display = eglGetCurrentDisplay();
    door.main = eglGetCurrentContext();
}

void SecondContext::Close() {
    std::scoped_lock hold(door.lock);
    if (door.side) eglDestroyContext(door.display, door.side);
    door.main = door.side = EGL_NO_CONTEXT;
}

void SecondContext::Use(const std::function<void()>& work) {
    std::scoped_lock hold(door.lock);
    if (!Enter()) return;
    const Leave atTheEnd;
    work();
}
