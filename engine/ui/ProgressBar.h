// How far something has come, shown by an image that fills and perhaps a number; and a slider that only shows.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"

class ProgressBar : public Component {
public:
    Ref<Image> fill;
    Ref<Label> label;  // "40%"
    // With the update after the one that showed it full.
    SceneEvent OnDone;
    AUTHORED(Component, fill, label, value, OnDone)

    float Value() const { return value; }
    // Shown with the next update.
    void SetValue(float value);
    // Shows it now.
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
    // Stretched from the left end to the value, and standing at the value.
    Ref<Rectangle> fill, handle;
    AUTHORED(Component, value, fill, handle)

    float Value() const { return value; }
    void SetValue(float value);

protected:
    void OnCreate() override { SetValue(value); }

private:
    float value = 1;
};
