/*
 * Draws a slider and lets the stick or the pointer move its value between 0 and 1. Draw works out
 * the geometry in a Track, registers the picking area, lets FollowStick or FollowPointer change
 * the value and the drag state, and then draws the track with the notch at the nearest step. The
 * caller keeps the value and the DragState from frame to frame. Nothing here sets wasDragging back
 * to false, so ending a drag is left to the caller.
 */
#include "interface/widgets/GUISlider.h"

#include "content/assets/TextureAssets.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Drawing.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Settings.h"
#include "interface/navigation/GUIControllerNavigationController.h"

namespace sod {

namespace GUISlider {
namespace {

constexpr float kQuarterTurn = 1.5707964f;
// Stands in place of an axis, 0 or 1, when the pointer captures the drag.
constexpr int kPointerDrag = -1;

struct Track {
    explicit Track(const Slider_Layout& slider)
        : layout(slider), centre(LayoutCalculator::GetAnchoredPosition(slider)) {
        // The texture lies flat and is turned for a vertical slider, so only the size swaps its
        // axes; the travel comes from the flat width in both cases. A backing of 200 by 20 with
        // end caps of 10 leaves 180.
        const Vector2 flat = slider.Backing.Size() * slider.BackingScale;
        size = slider.Vertical ? Vector2(flat.Y, flat.X) : flat;
        corner = centre - size / 2;
        length = flat.X - 2 * slider.SliderEndCap;
    }

    // The centre is 0.5: with a length of 180, a point 45 past it gives 0.75. Points beyond the
    // ends give values outside 0 to 1, which the caller must clamp.
    float ValueAt(Vector2 point) const {
        return (layout.Vertical ? point.Y - centre.Y : point.X - centre.X) / length + 0.5f;
    }

    const Slider_Layout& layout;
    Vector2 centre;
    Vector2 size;
    Vector2 corner;
    float length;
};

float FrameSeconds() {
    return ControllerActionAxis::ElapsedTime;
}

bool FollowStick(const Track& track, bool usable, float& value, DragState& drag, int stepCount) {
    const Vector2 stick = GUIInstance::Active->GUIControllerNavigationController->NavigationAxis()->GetValue(
        ControllerActionManager::Instance->ActiveController());
    const float push = track.layout.Vertical ? stick.Y : stick.X;
    if (!usable || Abs(push) <= 0.5f) {
        // A flick too short to reach the next step still moves by one.
        if (stepCount >= 1 && drag.wasDragging &&
            ScaleValue(value, 0, stepCount) == ScaleValue(drag.dragStart, 0, stepCount)) {
            // With 10 steps, a push from 0.5 to 0.52 is still on step 5, so 0.1 is added and 0.62
            // lands on step 6. The steps then differ, so the next frame adds nothing more. At
            // either end the clamp can leave the value as it was, which returns false.
            const float before = std::exchange(value, Clamp(value + drag.dragDir / ToFloat(stepCount), 0.0f, 1.0f));
            return value != before;
        }
        return false;
    }

    const float direction = push < 0 ? -1.0f : 1.0f;
    // Holding one direction lets dragTime grow, which picks the speed below; turning round starts
    // the time and the starting value afresh.
    if (drag.wasDragging && drag.dragDir == direction) {
        drag.dragTime += FrameSeconds();
    } else {
        drag.dragStart = value;
        drag.dragTime = 0;
        drag.dragDir = direction;
    }
    drag.wasDragging = true;
    XNAUIInputLayer::Instance->CaptureUICrusorDrag(track.layout.Vertical ? 1 : 0);
    // Scaled by the frame's time, so the speed does not depend on the frame rate.
    value = Clamp(value + push * FrameSeconds() * Settings::Instance->SliderSpeed.Evaluate(drag.dragTime), 0.0f, 1.0f);
    return true;
}

bool FollowPointer(const Track& track, bool usable, float& value, DragState& drag, bool ignoreStartPoint) {
    const Vector2 pointer(Main::mouseX(), Main::mouseY());
    const bool held = usable && Main::mouseLeft();
    const bool begins = held && Main::mouseLeftRelease() && !drag.wasDragging;
    if (!begins && !drag.wasDragging) {
        return false;
    }

    // The drag starts at the value under the pointer, so a press moves the notch there at once.
    // With ignoreStartPoint this is taken anew in each frame.
    if (begins || ignoreStartPoint) {
        drag.dragStartPoint = pointer;
        drag.dragStart = track.ValueAt(pointer);
    }
    drag.dragTime = begins ? 0 : drag.dragTime + FrameSeconds();
    drag.wasDragging = true;
    XNAUIInputLayer::Instance->CaptureUICrusorDrag(kPointerDrag);
    // A horizontal drag counts the pointer's travel from the start: from 0.25, moving 45 pixels on
    // a length of 180 gives 0.5. A vertical one reads the pointer's place directly.
    const float wanted = track.layout.Vertical ? track.ValueAt(pointer)
                                               : drag.dragStart + (pointer.X - drag.dragStartPoint.X) / track.length;
    value = Clamp(wanted, 0.0f, 1.0f);
    // True while the button is held, even if the value stays the same. The frame of the release
    // still updates the value but returns false.
    return held;
}

void DrawPiece(const Slider_Layout& layout, Texture2D* texture, Vector2 position, Color colour, float scale) {
    if (texture != nullptr) {
        Main::spriteBatch->Draw(texture, position, colour, layout.Vertical ? kQuarterTurn : 0, Vector2::Zero, scale);
    }
}

void DrawHighlight(const Slider_Layout& layout, const Texture_Layout& highlight, const Texture_Layout& piece,
                   Vector2 position, Color colour, float scale) {
    // A highlight larger than its piece is moved back by half the difference, so that it stands
    // out equally on both sides.
    const Vector2 overhang = layout.Vertical ? Vector2::Zero : (highlight.Size() - piece.Size()) / 2 * scale;
    DrawPiece(layout, highlight.Texture(), position - overhang, colour, scale);
}

void DrawTrack(const Track& track, float value, bool active, const DrawBackingHandler& backingHandler) {
    const Slider_Layout& layout = track.layout;
    // A turned piece hangs to the left of the point where it is drawn.
    const Vector2 backing = track.corner + Vector2(layout.Vertical ? track.size.X : 0, 0.0f);
    DrawPiece(layout, layout.Backing.Texture(), backing, layout.BackingColour, layout.BackingScale);
    if (backingHandler) {
        backingHandler(track.corner, track.size, layout, active && ControllerActionManager::AnyControllerConnected());
    }
    if (active) {
        DrawHighlight(layout, layout.BackingHighlight, layout.Backing, backing, layout.BackingHighlightColour,
                      layout.BackingScale);
    }

    const Vector2 notchSize = layout.Notch.Size();
    const Vector2 half = Vector2(ToInt(notchSize.X) / 2, ToInt(notchSize.Y) / 2) * layout.NotchScale;
    // Places the notch's middle, not its edge, at the value: an end cap of 10, a length of 180 and
    // a half width of 8 give 92 at 0.5, so the middle is at 100.
    const float along = layout.SliderEndCap + track.length * value - half.X;
    // A turned notch hangs to the left, so its full height is added back: on a track 20 wide, a
    // notch 16 high is drawn at 18 and covers 2 to 18.
    const Vector2 notch =
        track.corner + (layout.Vertical ? Vector2(track.size.X / 2 - half.Y + notchSize.Y * layout.NotchScale, along)
                                        : Vector2(along, track.size.Y / 2 - half.Y));
    DrawPiece(layout, layout.Notch.Texture(), notch, layout.NotchColour, layout.NotchScale);
    if (active) {
        DrawHighlight(layout, layout.NotchHighlight, layout.Notch, notch, layout.NotchHighlightColour,
                      layout.NotchScale);
    }
}

void DrawStrips(Vector2 position, const Slider_Layout& layout, Color (*colourAt)(float fraction)) {
    constexpr int kLastStrip = 167;
    constexpr int kInsetAlong = 5;
    constexpr int kInsetAcross = 4;
    Texture2D& strip = Deref(TextureAssets::ColorBlip.Value());
    for (int index = 0; index <= kLastStrip; index++) {
        const Vector2 offset = layout.Vertical ? Vector2(strip.Height + kInsetAcross, index + kInsetAlong)
                                               : Vector2(index + kInsetAlong, kInsetAcross);
        // Dividing by the last index makes the first strip exactly 0 and the last exactly 1.
        DrawPiece(layout, &strip, position + offset * layout.BackingScale, colourAt(ToFloat(index) / kLastStrip),
                  layout.BackingScale);
    }
}

} // namespace

bool Draw(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState,
          const DrawBackingHandler& backingHandler, bool forceOver, int minValue, int maxValue, bool ignoreStartPoint) {
    // A negative bound means no steps, and the value then moves smoothly. A range of 2 to 10 has 8
    // steps.
    const int stepCount = minValue < 0 || maxValue < 0 ? -1 : maxValue - minValue;
    const Track track(layout);
    const Rectangle pick = TruncatedRectangle(track.corner - layout.PickBorder, track.size + layout.PickBorder * 2);
    // The region is registered first, so that forceOver or a drag cannot skip it. A drag keeps the
    // slider active after the pointer has left it.
    const bool active =
        GUIInputRegionManager::Instance->RegisterInputRegion(pick) || forceOver || dragState.wasDragging;
    if (LayoutCalculator::DrawPickingRegions) {
        LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, pick.TopLeft(), pick.Size());
    }

    bool changing = false;
    if (GUIInstance::Active->GUIVirtualInputController->ControllerActive) {
        if (active) {
            GUIControllerNavigationController& navigation = *GUIInstance::Active->GUIControllerNavigationController;
            navigation.DisableNavigationFromAxis(0);
            GUIInstance::Active->GUIControlsBanner->AddAction(ActionSource::MainMenu, navigation.NavigationAxis(),
                                                              Language::GetTextValue("Mobile.ControlsAdjust"), nullptr,
                                                              nullptr, disablePick);
        }
        changing = FollowStick(track, active && !disablePick, value, dragState, stepCount);
    } else {
        changing = FollowPointer(track, active && !disablePick, value, dragState, ignoreStartPoint);
    }
    // Only the drawing snaps to a step. The value itself keeps its fraction, so slow movement can
    // add up over several frames.
    DrawTrack(track, QuantiseValue(value, stepCount), active, backingHandler);
    return changing;
}

bool DrawSaturation(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState, bool forceOver) {
    return Draw(layout, disablePick, value, dragState, DrawSaturationSlider, forceOver);
}

bool DrawLightness(const Slider_Layout& layout, bool disablePick, float& value, DragState& dragState, bool forceOver) {
    return Draw(layout, disablePick, value, dragState, DrawLightnessSlider, forceOver);
}

void DrawSaturationSlider(Vector2 position, Vector2, const Slider_Layout& layout, bool) {
    // DrawStrips takes a plain function pointer, so the function cannot capture and reads the hue
    // and lightness from Main.
    DrawStrips(position, layout, [](float fraction) { return Main::hslToRgb(Main::hBar(), fraction, Main::lBar()); });
}

void DrawLightnessSlider(Vector2 position, Vector2, const Slider_Layout& layout, bool) {
    DrawStrips(position, layout, [](float fraction) { return Main::hslToRgb(Main::hBar(), Main::sBar(), fraction); });
}

Rectangle GetRegion(const Slider_Layout& layout) {
    const Track track(layout);
    return TruncatedRectangle(track.centre, track.size);
}

// Rounds to the nearest step: 0.52 with 10 steps gives 5 / 10 = 0.5. Fewer than one step returns
// the input, which also avoids dividing by zero.
float QuantiseValue(float input, int stepCount) {
    return stepCount < 1 ? input : ToFloat(ToInt(ToFloat(stepCount) * input + 0.5f)) / ToFloat(stepCount);
}

// The reverse of ScaleValue: 7 in a range of 2 to 12 gives 0.5. An empty range gives 0 instead of
// dividing by zero.
float CalculateValue(int input, int minValue, int maxValue) {
    return maxValue == minValue ? 0 : Clamp(ToFloat(input - minValue) / ToFloat(maxValue - minValue), 0.0f, 1.0f);
}

// Rounds to the nearest whole value: 0.5 in a range of 2 to 12 gives 2 + 5 = 7. The minimum must
// not be above the maximum.
int ScaleValue(float input, int minValue, int maxValue) {
    return Clamp(minValue + ToInt(ToFloat(maxValue - minValue) * input + 0.5f), minValue, maxValue);
}

} // namespace GUISlider

} // namespace sod
