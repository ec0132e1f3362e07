// An animator that has one clip for each value of the enumeration `T`. The clips' names are fields of the derived
// class.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

template <class T>
class AnimationTable : public NamedAnimator<T> {
protected:
    // `clips` must be in the order of the enumeration. A value without a clip returns an empty name.
    static TrackClip Pick(T name, std::initializer_list<std::string_view> clips) {
        return {size_t(name) < clips.size() ? std::string(clips.begin()[size_t(name)]) : ""};
    }
};
