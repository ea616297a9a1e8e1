#pragma once

#include "base/math/Point.h"
#include "content/ids/TileID.h"

namespace sod {

/// The frame of a tile that has none.
inline constexpr std::int16_t kNoFrame = -1;

/// What to make of a frame that a file or a peer gives to a tile of that type. Objects would look for their cells in
/// the wrong place below `kNoFrame`, and then could not be broken. Only a palm keeps there how far it leans.
inline Point SoundFrame(int type, Point frame) {
    return {Max(frame.X, int{kNoFrame}), type == TileID::PalmTree ? frame.Y : Max(frame.Y, int{kNoFrame})};
}

} // namespace sod
