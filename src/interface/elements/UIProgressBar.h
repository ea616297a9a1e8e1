#pragma once

#include "interface/elements/UIElement.h"

namespace sod {

/// A bar that rises smoothly and falls at once.
class UIProgressBar : public UIElement {
public:
    /// From 0 to 1.
    void SetProgress(float value);

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    float _visualProgress = 0;
    float _targetProgress = 0;
};

/// A bar that only shows `FillPercent`, from 0 to 1.
class UIColoredSliderSimple : public UIElement {
public:
    UIColoredSliderSimple();

    float FillPercent = 0;
    Color FilledColor;
    Color EmptyColor = Color::Black;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;
};

} // namespace sod
