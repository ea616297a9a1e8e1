#pragma once

// Edits a value from 0 to 1 in place. The caller keeps the value and a `DragState`, and usually stores the result of
// each draw in its `wasDragging`: clearing that is what ends a drag.

#include "interface/widgets/Slider_Layout.h"

namespace sod {

namespace GUISlider {

struct DragState {
    bool wasDragging = false;
    /// The way that the stick is pushed: -1 or 1.
    float dragDir = 0;
    /// The value when the drag or push began, and the seconds since.
    float dragStart = 0;
    float dragTime = 0;
    Vector2 dragStartPoint;
};

/// Draws over the track, whose top-left corner is `position`.
using DrawBackingHandler =
    std::function<void(Vector2 position, Vector2 size, const Slider_Layout& layout, bool controllerOver)>;

/// True while it is being changed. The two limits only give the number of steps; without them it is continuous.
bool Draw(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState,
          const DrawBackingHandler& backingHandler = {}, bool forceOver = false, int minValue = -1, int maxValue = -1,
          bool ignoreStartPoint = false);

// Sliders whose track shows what they would make of the colour in `Main::hBar`, `sBar` and `lBar`.
bool DrawSaturation(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState, bool forceOver);
bool DrawLightness(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState, bool forceOver);
void DrawSaturationSlider(Vector2 position, Vector2 size, const Slider_Layout& layout, bool controllerOver);
void DrawLightnessSlider(Vector2 position, Vector2 size, const Slider_Layout& layout, bool controllerOver);

/// For navigators. It has the slider's size, but its top-left corner is the slider's centre.
Rectangle GetRegion(const Slider_Layout& layout);

/// The nearest step; fewer than one step leaves it as it is.
float QuantiseValue(float input, int stepCount);
// From a whole-numbered setting to a slider's value, and back.
float CalculateValue(int input, int minValue, int maxValue);
int ScaleValue(float input, int minValue, int maxValue);

} // namespace GUISlider

} // namespace sod
