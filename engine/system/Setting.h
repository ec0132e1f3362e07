// A setting that the command line can change, declared where it is used. `static Setting<Seasons> season{"season",
// Seasons::None};` has the value Seasons::Winter after `--set season=Winter`. A setting is a bool, a number, a text or
// an enumeration.
#pragma once

#include <charconv>
#include <string>
#include <string_view>

#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

class SettingBase {
public:
    // Sets the setting of this name. Returns an error message if the name or the value is wrong, else an empty text.
    static std::string Set(std::string_view name, std::string_view value);

protected:
    explicit SettingBase(std::string_view name);
    virtual ~SettingBase();
    SettingBase(const SettingBase&) = delete;
    virtual bool Read(std::string_view text) = 0;

private:
    std::string name;
    SettingBase* next;
};

template <class T>
class Setting : public SettingBase {
public:
    Setting(std::string_view name, T standard) : SettingBase(name), value(standard) {}

    operator T() const { return value; }
    Setting& operator=(T other) {
        value = other;
        return *this;
    }

private:
    bool Read(std::string_view text) override {
        if constexpr (std::is_enum_v<T>) {
            const auto found = ValueOf<T>(text);
            if (found) value = *found;
            return found.has_value();
        } else if constexpr (std::is_same_v<T, bool>) {
            value = text == "true";
            return value || text == "false";
        } else if constexpr (std::is_arithmetic_v<T>) {
            T number{};
            const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
            if (error != std::errc() || end != text.end()) return false;
            value = number;
            return true;
        } else {
            value = T(text);
            return true;
        }
    }

    mutable PerRun<T> value;
};
