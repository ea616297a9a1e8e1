#pragma once

namespace sod::bake {

class Tray;

/// What the events put into the sky: lanterns, balloons, slimes, saucers and the skies of the celestial pillars.
void AddEventSkies(Tray& tray);

} // namespace sod::bake
