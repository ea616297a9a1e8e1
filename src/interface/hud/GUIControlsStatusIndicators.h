/*
 * Declares the stateless drawer of the gamepad's mode indicators.
 */
#pragma once

namespace sod {

class GUIControlsStatusIndicators {
public:
    void Draw();
};

} // namespace sod
