/*
 * Links every living `ChoiceBase` into one list, where `Make` finds the one to set by name and
 * returns an empty text or the error.
 */
#include "engine/system/Choice.h"

static ChoiceBase* newest = nullptr;

ChoiceBase::ChoiceBase(std::string_view name) : name(name), next(newest) {
    newest = this;
}

ChoiceBase::~ChoiceBase() {
    // Points at the link itself, so removing the newest needs no special case.
    ChoiceBase** place = &newest;
    while (*place != this) place = &(*place)->next;
    *place = next;
}

std::string ChoiceBase::Make(std::string_view name, std::string_view value) {
    std::string known;
    for (ChoiceBase* choice = newest; choice; choice = choice->next) {
        if (choice->name == name)
            return choice->Read(value) ? "" : "\"" + std::string(value) + "\" is no value of " + choice->name;
        known += " " + choice->name;
    }
    return "There is no choice \"" + std::string(name) + "\"; there are:" + known;
}
