#pragma once

#include <string_view>

namespace sod::bake {

/// The name of an id as the game's constants spell it; empty for an id without one.
std::string_view TileName(int type);
std::string_view WallName(int type);
std::string_view DustName(int type);
std::string_view ItemName(int type);
std::string_view NpcName(int type);
std::string_view ProjectileName(int type);
std::string_view BuffName(int type);
std::string_view GoreName(int type);
std::string_view GlowMaskName(int type);
std::string_view ExtraName(int type);

/// The name of the id that an image is numbered by ("Tiles_1" gives "Stone"); empty for other images.
std::string_view NameBehindImage(std::string_view image);

} // namespace sod::bake
