// The animator of a machine that has one clip for each thing it can do. A class derived from it only says which: a text
// field for each value of its enumeration, so that a template can name the clips of its own figure.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

template <class T>
class AnimationTable : public NamedAnimator<T> {
protected:
    // `clips` stand in the order of the enumeration; a value beyond them has no clip.
    static TrackClip Pick(T name, std::initializer_list<std::string_view> clips) {
        return {size_t(name) < clips.size() ? std::string(clips.begin()[size_t(name)]) : ""};
    }
};
