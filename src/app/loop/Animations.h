// The counters from which drawing picks frames and colours. Each call is one tick.
#pragma once

namespace sod::Main {

void DoUpdate_AnimateBackgrounds();
void DoUpdate_AnimateCursorColors();
void DoUpdate_AnimateTileGlows();
void DoUpdate_AnimateDiscoRGB();
void DoUpdate_AnimateVisualPlayerAura();
void DoUpdate_AnimateWaterfalls();
void DoUpdate_AnimateWalls();
/// With the critter cages.
void AnimateTiles();
void DoUpdate_AnimateItemIcons();

/// A random opaque colour that is not too dark.
Color randColor();

} // namespace sod::Main
