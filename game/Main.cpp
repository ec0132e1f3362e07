// The program begins here.
#include "engine/app/Program.h"
#include "engine/system/Startup.h"
#include "game/Services.h"

int main(int count, char** words) {
    Startup::Use(Services);
    // Skip the first word, which is the program's own name.
    return RunProgram("Zumbles", ContentFolder(), {words + 1, words + count});
}
