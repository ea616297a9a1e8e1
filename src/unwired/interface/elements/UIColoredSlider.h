#pragma once

#include "interface/elements/UIVerticalSlider.h"

namespace sod {

/// A horizontal slider over a ramp of colors, for a value from 0 to 1 that its owner keeps.
class UIColoredSlider : public UISliderBase {
public:
    /// Without a ramp it runs from black to white.
    UIColoredSlider(std::function<float()> getValue, std::function<void(float)> setValue,
                    std::function<Color(float)> colorAt = {});

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    std::function<float()> _getStatusTextAct;
    std::function<void(float)> _slideKeyboardAction;
    std::function<Color(float)> _blipFunc;
    bool _alreadyHovered = false;
};

} // namespace sod
