#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::creatures {

/// The value of each channel that moves a puppet's parts in one frame. Most run from -1 to 1.
using Pose = std::map<std::string, double, std::less<>>;

/// The poses of a sheet of `count` frames by a line of `[frames]`. The poses in `posture` are added to each.
std::vector<Pose> PosesOf(const ArtBook& art, const Entry& user, std::string_view layout, std::string_view posture,
                          int count);

std::vector<std::string> Split(std::string_view text, char separator);

} // namespace sod::bake::creatures
