// An animator with one clip for each value of an enumeration. A derived class has a text field for each value, in which
// a template names the clip of its own skeleton.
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
