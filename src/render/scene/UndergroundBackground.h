#pragma once

// What lies behind the world below its surface.

namespace sod::Main {

/// The lit bands of earth, rock and magma. Expects the main batch and the tile batch to be open.
void DrawBackground();

/// Hides the sky between the surface and the underworld.
void DrawBackgroundBlackFill();

/// The underworld's five layers. `flat` draws them larger and without parallax, for captures.
void DrawUnderworldBackground(bool flat);

} // namespace sod::Main
