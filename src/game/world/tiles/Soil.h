#pragma once

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"

namespace sod::WorldGen {

/// The soil that a grass grows on, or nothing for what is no grass.
constexpr std::optional<int> SoilOfGrass(int type) {
    switch (type) {
    case TileID::Grass:
    case TileID::CorruptGrass:
    case TileID::CrimsonGrass:
    case TileID::HallowedGrass:
    case TileID::GolfGrass:
    case TileID::GolfGrassHallowed:
        return TileID::Dirt;
    case TileID::JungleGrass:
    case TileID::MushroomGrass:
    case TileID::CorruptJungleGrass:
    case TileID::CrimsonJungleGrass:
        return TileID::Mud;
    case TileID::AshGrass:
        return TileID::Ash;
    default:
        return std::nullopt;
    }
}

/// What is left of a grass or a moss without its green; any other type as it is.
inline int BareGround(int type) {
    return SoilOfGrass(type).value_or(Main::tileMoss[type]                ? TileID::Stone
                                      : TileID::Sets::tileMossBrick[type] ? TileID::GrayBrick
                                                                          : type);
}

} // namespace sod::WorldGen
