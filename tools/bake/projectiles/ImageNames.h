#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::projectiles {

/// "Extra.BlackBolt" and "Glow.UFOMinion" name an image by its id; any other name stands as it is.
std::string ImageNamed(const std::string& name, const Entry& user);

} // namespace sod::bake::projectiles
