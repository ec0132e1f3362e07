/*
 * Looks up the renderer when it's first needed, then keeps it.
 */
#include "sdk/core/SceneMarkers.h"

Renderer* Harbleck::PlaceholderReferences::Renderer() {
    if (!rendererComponent) rendererComponent = Get<::Renderer>();
    return rendererComponent;
}
