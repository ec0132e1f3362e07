/*
 * Links the existing settings into a list through their own `next` pointers, so that one can be
 * found by name.
 */
#include "engine/system/Setting.h"

// Constant initialization sets this before any constructor runs, so static settings in different
// files can register in any order.
static SettingBase* newest = nullptr;

SettingBase::SettingBase(std::string_view name) : name(name), next(newest) {
    newest = this;
}

SettingBase::~SettingBase() {
    // Walking over the links instead of the objects also handles removing the newest one.
    SettingBase** place = &newest;
    while (*place != this) place = &(*place)->next;
    *place = next;
}

std::string SettingBase::Set(std::string_view name, std::string_view value) {
    std::string known;
    for (SettingBase* setting = newest; setting; setting = setting->next) {
        if (setting->name == name)
            return setting->Read(value) ? "" : "\"" + std::string(value) + "\" is no value of " + setting->name;
        known += " " + setting->name;
    }
    return "There is no setting \"" + std::string(name) + "\"; there are:" + known;
}
