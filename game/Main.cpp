// The program begins here.
#include "engine/app/Program.h"

int main(int count, char** words) {
    return RunProgram("Zumbles", ContentFolder(), {words + 1, words + count});
}
