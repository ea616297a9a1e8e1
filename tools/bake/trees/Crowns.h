#pragma once

#include "bake/kit/ArtBook.h"
#include "bake/kit/Chance.h"

namespace sod::bake {

inline constexpr int kCrownVariants = 3;

/// One frame of a line of the crowns catalogue. The trunk enters at the middle of the bottom edge.
Canvas DrawCrown(const ArtBook& art, const Entry& crown, int frame);
/// What a tall tree wears below its crown, once or several times: boughs to both sides of the trunk, which passes
/// behind the middle. `width` is one of these.
inline constexpr int kNarrowBoughs = 54;
inline constexpr int kWideBoughs = 72;
inline constexpr int kBoughHeight = 20;
Canvas DrawBoughs(const ArtBook& art, const Entry& crown, int frame, int width);
/// The leafy branch that goes with it, 20x20, growing leftwards from its right edge.
Canvas DrawLeafyBranch(const ArtBook& art, const Entry& crown, int frame, Dice dice);

Canvas DrawPalmCrown(Spot size, const Ramp& bark, const Ramp& leaves, Dice dice);
/// The long leaves behind it, which spread from `kPalmHeart`.
inline constexpr Spot kPalmFronds{74, 44};
inline constexpr Spot kPalmHeart{37, 18};
Canvas DrawPalmFronds(const Ramp& leaves, Dice dice);
/// A glowing mushroom's cap, filling `size`.
Canvas DrawCap(Spot size, const Ramp& cap, Dice& dice);

} // namespace sod::bake
