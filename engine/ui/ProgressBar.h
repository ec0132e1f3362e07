// Two components that display a value: a progress bar, with an image that fills and an optional text, and a slider that
// the player can't move.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"

class ProgressBar : public Component {
public:
    Ref<Image> fill;
    Ref<Label> label;  // shows the value as a text such as "40%"
    // Raised in the frame after the one in which the bar became full.
    SceneEvent OnDone;
    AUTHORED(Component, fill, label, value, OnDone)

    float Value() const { return value; }
    // The bar shows the new value after the next `OnUpdate`.
    void SetValue(float value);
    // Shows the current value immediately.
    void Refresh();

protected:
    void OnCreate() override { Refresh(); }
    void OnUpdate() override;

    float value = 0;
    bool isChanged = false;

private:
    bool isFull = false;
};

class Slider : public Component {
public:
    // `fill` is stretched from the left end to the value, `handle` is placed at the value.
    Ref<Rectangle> fill, handle;
    AUTHORED(Component, value, fill, handle)

    float Value() const { return value; }
    void SetValue(float value);

protected:
    void OnCreate() override { SetValue(value); }

private:
    float value = 1;
};
