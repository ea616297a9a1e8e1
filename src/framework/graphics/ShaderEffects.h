#pragma once

#include "framework/graphics/Effect.h"

// The game's four effects. Each is made on first use, on the main thread, and lasts for the run.
namespace sod {

/// Plain sprites.
namespace SpriteEffect {

sod::Effect* Effect();
/// Its only pass.
EffectPass* Pass();

} // namespace SpriteEffect

/// Dyes and special draws.
namespace PixelShader {

sod::Effect* Effect();

} // namespace PixelShader

/// Full-screen filters and overlays.
namespace ScreenShader {

sod::Effect* Effect();

} // namespace ScreenShader

/// Paint on tiles and walls.
namespace TileShader {

sod::Effect* Effect();
/// Another instance with parameters of its own; null, with an error logged, off the main thread.
std::shared_ptr<sod::Effect> CreateNew();

} // namespace TileShader
} // namespace sod
