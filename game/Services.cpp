#include "game/Services.h"

#include "sdk/core/Harbleck.h"

void Services() {
    Harbleck::Harbleck::ListServices();
}
