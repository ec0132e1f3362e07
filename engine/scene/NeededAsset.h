// A reference to a sprite, sound or data file that a content file must set; loading fails without it. `Needed` does the
// same for references to objects.
#pragma once

#include "engine/scene/Assets.h"

template <class T>
struct NeededAsset : std::shared_ptr<T> {
    using std::shared_ptr<T>::operator=;
};

template <class T>
struct FieldTraits<NeededAsset<T>> {
    using Plain = FieldTraits<std::shared_ptr<T>>;

    static void Read(NeededAsset<T>& value, const Json& json, FieldReader& reader) { Plain::Read(value, json, reader); }
    static void Write(const NeededAsset<T>& value, Json& json) { Plain::Write(value, json); }
    static bool IsMissing(const NeededAsset<T>& value) { return !value; }
};
