#pragma once

#include "bake/kit/ArtBook.h"
#include "bake/kit/Chance.h"

namespace sod::bake {

inline constexpr int kCrownVariants = 3;

/// One frame of a line of the crowns catalogue. The trunk enters at the middle of the bottom edge.
Canvas DrawCrown(const ArtBook& art, const Entry& crown, int frame);
/// The leafy branch that goes with it, 20x20, growing leftwards from its right edge.
Canvas DrawLeafyBranch(const ArtBook& art, const Entry& crown, int frame, Dice dice);

Canvas DrawPalmCrown(Spot size, const Ramp& bark, const Ramp& leaves, Dice dice);
/// A glowing mushroom's cap, filling `size`.
Canvas DrawCap(Spot size, const Ramp& cap, Dice& dice);

} // namespace sod::bake
