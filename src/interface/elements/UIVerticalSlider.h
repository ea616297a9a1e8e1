#pragma once

#include "game/state/Palette.h"
#include "interface/elements/UIElement.h"

namespace sod {

/// A slider that the mouse has taken keeps it until the button is let go of; no other reacts meanwhile.
class UISliderBase : public UIElement {
public:
    /// For a page that opens or closes.
    static void EscapeElements() { CurrentLockedSlider = CurrentAimedSlider = nullptr; }

protected:
    bool IsLocked() const { return CurrentLockedSlider == this; }
    bool OtherElementIsLocked() const { return CurrentLockedSlider != nullptr && !IsLocked(); }
    /// Call first in each draw.
    static void BeginFrame();
    /// Call last: takes or keeps the mouse, and tells whether the slider is to move.
    bool FollowMouse(bool isOver);

private:
    static inline const UISliderBase* CurrentLockedSlider = nullptr;
    static inline const UISliderBase* CurrentAimedSlider = nullptr;

    bool _soundedUsage = false;
};

/// Shows and edits a value from 0 at the bottom to 1 at the top, which its owner keeps.
class UIVerticalSlider : public UISliderBase {
public:
    UIVerticalSlider(std::function<float()> getValue, std::function<void(float)> setValue)
        : _getSliderValue(std::move(getValue)), _slideKeyboardAction(std::move(setValue)) {}

    Color FilledColor = Main::OurFavoriteColor;
    Color EmptyColor = Color::Black;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    std::function<float()> _getSliderValue;
    std::function<void(float)> _slideKeyboardAction;
    bool _alreadyHovered = false;
};

} // namespace sod
