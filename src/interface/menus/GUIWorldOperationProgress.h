#pragma once

/// The mark in a corner that something is being saved, or that the world is turning to hard mode.

namespace sod {

class GUIWorldOperationProgress {
public:
    void Draw();

private:
    void PulseIcon();

    // Seconds into the icon's two curves.
    float scaleAnimationTime = 0;
    float alphaAnimationTime = 0;
    float HMConversionIconScale = 1;
};

} // namespace sod
