// An animator with one clip for each value of an enumeration. A derived class only lists them: it has a text field for
// each value, so that a template can name the clips of its own skeleton.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

template <class T>
class AnimationTable : public NamedAnimator<T> {
protected:
    // `clips` are in the order of the enumeration. For a value beyond them there is no clip.
    static TrackClip Pick(T name, std::initializer_list<std::string_view> clips) {
        return {size_t(name) < clips.size() ? std::string(clips.begin()[size_t(name)]) : ""};
    }
};
