/*
 * Draws a text button as stacked panel layers around one centre, growing and shrinking by a scale
 * that the caller keeps between frames. Each draw registers the pick region first, settles the
 * state from it, moves the scale and only then draws. The result is whether the pointer is over,
 * not whether a click happened.
 */
#include "interface/widgets/GUIStringButton.h"

#include "game/chat/ChatManager.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod::GUIStringButton {
namespace {

constexpr float kScaleTolerance = 0.001f;

// Takes one step of at most `ScaleSpeed` towards `target`: from 1 to 1.1 at 0.04 goes 1.04, 1.08,
// 1.1. A scale outside the layout's range, such as 0 with a `Scale` of 1, starts again at `Scale`;
// the tolerance keeps rounding from setting that off.
void Animate(const StringButton_Layout& layout, float& scale, float target) {
    if (scale < layout.Scale - kScaleTolerance || scale > layout.PressedScale + kScaleTolerance) {
        scale = layout.Scale;
    }
    scale = Clamp(target, scale - layout.ScaleSpeed, scale + layout.ScaleSpeed);
}

} // namespace

bool DrawButton(const StringButton_Layout& layout, std::string_view value, float& scale, bool forcedPressed,
                bool buttonDisabled) {
    // `IsOver` stands first so that a disabled button still registers its region.
    const bool active = IsOver(layout) && !buttonDisabled;
    const bool pressed = forcedPressed || (active && Main::mouseLeft() && Main::mouseLeftRelease());
    // Pressed comes before disabled, so `forcedPressed` shows even on a disabled button.
    const auto byState = [&](Color whenPressed, Color whenDisabled, Color normally) {
        return pressed ? whenPressed : buttonDisabled ? whenDisabled : normally;
    };
    Animate(layout, scale, pressed ? layout.PressedScale : layout.Scale);

    const Vector2 centre = LayoutCalculator::GetAnchoredPosition(layout);
    const auto drawLayer = [&](const Texture_Layout& texture, Vector2 size, Color colour) {
        GUIPanel::DrawBacking(centre - size * scale / 2, size * scale, texture.Texture(), colour);
    };
    drawLayer(pressed ? layout.BackingPressed : layout.BackingNormal, layout.Size,
              byState(layout.PressedBackingColour, layout.DisabledBackingColour, layout.BackingColor));
    drawLayer(pressed ? layout.BorderPressed : layout.BorderNormal, layout.Size,
              byState(layout.PressedBorderColour, layout.DisabledBorderColour, layout.BorderColor));
    if (active) {
        drawLayer(layout.OverBackingHighlight, layout.Size, Color::White);
    }
    if (pressed) {
        drawLayer(layout.BackingHighlightPressed, layout.HighlightSize, layout.HighlightColour);
    }

    // The scale widens the room but not the inset: 200 wide at 1.1 with an inset of 10 leaves 200.
    // Measuring with the width used for drawing keeps wrapped text centred.
    const float textWidth = layout.Size.X * scale - 2 * layout.TextInset;
    const Vector2 textSize = ChatManager::GetStringSize(layout.GetFont(), value, Vector2(scale), textWidth);
    ChatManager::DrawStringWithShadow(*Main::spriteBatch, layout.GetFont(), value, centre - textSize / 2,
                                      byState(layout.PressedTextColour, layout.DisabledTextColour, layout.TextColour),
                                      0, Vector2::Zero, Vector2(scale), textWidth, GUIString::kShadowSpread);

    if (LayoutCalculator::DrawPickingRegions && !buttonDisabled) {
        LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, Region(layout).TopLeft(), Region(layout).Size());
    }
    return active;
}

Rectangle Region(const StringButton_Layout& layout) {
    // Uses the resting scale, so the pick area does not grow with the animation: 100 wide at scale
    // 1 with a border of 5 gives 110.
    const Vector2 size = layout.Size * layout.Scale + layout.PickBorder * 2;
    return TruncatedRectangle(LayoutCalculator::GetAnchoredPosition(layout) - size / 2 + layout.PickOffset, size);
}

bool IsOver(const StringButton_Layout& layout) {
    return GUIInputRegionManager::Instance->RegisterInputRegion(Region(layout));
}

} // namespace sod::GUIStringButton
