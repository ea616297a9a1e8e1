#pragma once

namespace sod {

/// Draws the liquids in one local user's view.
class LiquidRenderer {
public:
    static inline LiquidRenderer* Instance = nullptr;

    /// The colour of shimmer at a tile position.
    static Vector4 GetShimmerBaseColor(float worldPositionX, float worldPositionY);
};

} // namespace sod
