// A picture, sound or data file that content must name, as `Needed` is an object that it must name.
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
