#pragma once

#include "framework/graphics/SpriteBatch.h"
#include "game/world/editing/DelegateSlots.h"

namespace sod {

enum class LaserStage { Start, Body, End };

/// One piece of a beam.
struct LaserFrame {
    Rectangle frame;
    /// How much of the beam's length the piece accounts for, before scaling.
    float distanceCovered = 9999;
    Vector2 origin;
    Color color;
};

using LaserLineFraming = LaserFrame (*)(LaserStage stage);

namespace Utils {

/// A beam of a start cap, as many body pieces as fit and an end cap. Draws nothing when the ends coincide.
void DrawLaser(SpriteBatch& sb, TextureRef texture, Vector2 start, Vector2 end, Vector2 scale,
               LaserLineFraming framing);

} // namespace Utils

/// The stock framings, all in the colour `c_1`.
namespace DelegateMethods {

LaserFrame RainbowLaserDraw(LaserStage stage);
LaserFrame TurretLaserDraw(LaserStage stage);
/// Its brightness is `f_1`.
LaserFrame LightningLaserDraw(LaserStage stage);

} // namespace DelegateMethods

} // namespace sod
