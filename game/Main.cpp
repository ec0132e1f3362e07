// The program begins here.
#include <iostream>

#include "engine/app/Options.h"

int main(int count, char** words) {
    try {
        Options::Read({words + 1, words + count});
    } catch (const BadOption& problem) {
        std::cerr << problem.what() << "\n";
        return 2;
    }
}
