/*
 * Holds the one typist that receives text and keys, and drops both while there is none.
 */
#include "engine/ui/Typing.h"

#include <utility>

#include "engine/system/PerRun.h"

static PerRun<ITypist*> typist(nullptr);

bool Typing::IsOn() {
    return *typist;
}

void Typing::Text(std::string_view text) {
    if (*typist) (*typist)->OnText(text);
}

void Typing::Key(TypingKey key) {
    if (*typist) (*typist)->OnKey(key);
}

void Typing::Begin(ITypist& next) {
    // Switch before notifying: if the old typist then calls End, the new one stays.
    ITypist* last = std::exchange(*typist, &next);
    if (last && last != &next) last->OnTypingEnded();
}

void Typing::End(ITypist& last) {
    if (*typist == &last) *typist = nullptr;
}
