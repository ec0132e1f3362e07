#include "engine/draw/gpu/SecondContext.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>

#include <mutex>

namespace {

struct Contexts {
    std::mutex lock;
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLContext main = EGL_NO_CONTEXT, second = EGL_NO_CONTEXT;
};
Contexts contexts;

// The second context is created when it is first needed, so that it doesn't delay the start of the game.
bool MakeCurrent() {
    if (!contexts.main) return false;
    constexpr EGLint VERSION[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
    if (!contexts.second)
        contexts.second = eglCreateContext(contexts.display, EGL_NO_CONFIG_KHR, contexts.main, VERSION);
    if (contexts.second && eglMakeCurrent(contexts.display, EGL_NO_SURFACE, EGL_NO_SURFACE, contexts.second))
        return true;
    contexts.main = EGL_NO_CONTEXT;
    return false;
}

struct ReleaseAtEnd {
    ~ReleaseAtEnd() {
        // Unbind the textures: a texture that stays bound in this context keeps its memory even after the main thread
        // has deleted it.
        glBindTexture(GL_TEXTURE_2D, 0);
        glBindTexture(GL_TEXTURE_2D_ARRAY, 0);
        glFinish();
        eglMakeCurrent(contexts.display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglReleaseThread();
    }
};

}  // namespace

void SecondContext::Open() {
    std::scoped_lock hold(contexts.lock);
    contexts.display = eglGetCurrentDisplay();
    contexts.main = eglGetCurrentContext();
}

void SecondContext::Close() {
    std::scoped_lock hold(contexts.lock);
    if (contexts.second) eglDestroyContext(contexts.display, contexts.second);
    contexts.main = contexts.second = EGL_NO_CONTEXT;
}

void SecondContext::Use(const std::function<void()>& work) {
    std::scoped_lock hold(contexts.lock);
    if (!MakeCurrent()) return;
    const ReleaseAtEnd release;
    work();
}
