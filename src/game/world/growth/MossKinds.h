#pragma once

#include "content/ids/TileID.h"

namespace sod {

/// The two tiles of one colour of moss.
struct MossKind {
    int onStone = 0;
    int onBrick = 0;
};

/// In the order of the colours on the sheet of long moss.
inline constexpr Array<MossKind, 11> kMossKinds = {{
    {TileID::GreenMoss, TileID::GreenMossBrick},
    {TileID::BrownMoss, TileID::BrownMossBrick},
    {TileID::RedMoss, TileID::RedMossBrick},
    {TileID::BlueMoss, TileID::BlueMossBrick},
    {TileID::PurpleMoss, TileID::PurpleMossBrick},
    {TileID::LavaMoss, TileID::LavaMossBrick},
    {TileID::KryptonMoss, TileID::KryptonMossBrick},
    {TileID::XenonMoss, TileID::XenonMossBrick},
    {TileID::ArgonMoss, TileID::ArgonMossBrick},
    {TileID::VioletMoss, TileID::VioletMossBrick},
    {TileID::RainbowMoss, TileID::RainbowMossBrick},
}};

} // namespace sod
