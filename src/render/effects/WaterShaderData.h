#pragma once

#include "render/effects/ScreenShaderData.h"
#include "render/tiles/Ripple.h"

namespace sod {

/// The filter that makes liquids ripple.
class WaterShaderData final : public ScreenShaderData {
public:
    using ScreenShaderData::ScreenShaderData;

    /// The current user's; null before the screen effects are registered.
    static WaterShaderData* OfScene();

    void QueueRipple(Vector2 position, Color waveData, Vector2 size, RippleShape shape = RippleShape::Square,
                     float rotation = 0);
    void QueueRipple(Vector2 position, float strength = 1, RippleShape shape = RippleShape::Square, float rotation = 0);
};

} // namespace sod
