#pragma once

#include "base/random/FastRandom.h"
#include "render/sky/ambience/SkyEntity.h"

namespace sod {

class Player;
enum class SkyEntityType : std::uint8_t;

/// One passer-by or a whole swarm, placed around the player's view. The same seed gives the same ones on every
/// machine. Nothing for a type that has no picture.
std::vector<SkyEntity> CreateSkyEntities(SkyEntityType type, const Player& player, FastRandom random);

} // namespace sod
