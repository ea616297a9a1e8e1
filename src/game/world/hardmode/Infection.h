/*
 * Ties pure ground to its infected counterparts through one constant table of tile and wall ids
 * per biome. A lookup picks the field that answers to a pure tile, and running it over the pure
 * tiles also tells what an infected one can be turned back into. Nothing here changes at run time.
 */
#pragma once

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

namespace sod {

/// The tiles and walls that one spreading biome is made of.
struct Infection {
    // Serves as a table entry too, so a biome without a counterpart gives the same answer as a
    // tile that is not pure.
    static constexpr int kNone = -1;

    int stone;
    int grass;
    int sand;
    int ice;
    int sandstone;
    int hardenedSand;
    int jungleGrass;
    // `Infect` does not cover this field; whoever turns jungle thorns has to read it directly.
    int thorns;

    int stoneWall;
    int grassWall;
    int sandstoneWall;
    int hardenedSandWall;
    /// The first of four.
    int caveWall;

    constexpr bool IsHallow() const { return stone == TileID::Pearlstone; }

    /// What a pure tile turns into, or `kNone`.
    constexpr int Infect(int type) const {
        // Infected tiles end in the default, so one biome does not take another's ground:
        // Ebonstone asked of `kCrimson` gives `kNone`.
        switch (type) {
        case TileID::Stone:
            return stone;
        case TileID::Grass:
            return grass;
        case TileID::Sand:
            return sand;
        case TileID::IceBlock:
            return ice;
        case TileID::Sandstone:
            return sandstone;
        case TileID::HardenedSand:
            return hardenedSand;
        case TileID::JungleGrass:
            return jungleGrass;
        default:
            return kNone;
        }
    }
};

// Entries go by position and are plain numbers, so moving a field in the struct shifts their
// meaning in all three tables without a type error.
inline constexpr Infection kCorruption{
    TileID::Ebonstone,        TileID::CorruptGrass,        TileID::Ebonsand,           TileID::CorruptIce,
    TileID::CorruptSandstone, TileID::CorruptHardenedSand, TileID::CorruptJungleGrass, TileID::CorruptThorns,
    WallID::EbonstoneUnsafe,  WallID::CorruptGrassUnsafe,  WallID::CorruptSandstone,   WallID::CorruptHardenedSand,
    WallID::CorruptionUnsafe1};
inline constexpr Infection kCrimson{TileID::Crimstone,          TileID::CrimsonGrass,     TileID::Crimsand,
                                    TileID::FleshIce,           TileID::CrimsonSandstone, TileID::CrimsonHardenedSand,
                                    TileID::CrimsonJungleGrass, TileID::CrimsonThorns,    WallID::CrimstoneUnsafe,
                                    WallID::CrimsonGrassUnsafe, WallID::CrimsonSandstone, WallID::CrimsonHardenedSand,
                                    WallID::CrimsonUnsafe1};
// The two `kNone` entries are jungle grass and thorns, which the hallow therefore leaves as they
// are.
inline constexpr Infection kHallow{TileID::Pearlstone,
                                   TileID::HallowedGrass,
                                   TileID::Pearlsand,
                                   TileID::HallowedIce,
                                   TileID::HallowSandstone,
                                   TileID::HallowHardenedSand,
                                   Infection::kNone,
                                   Infection::kNone,
                                   WallID::PearlstoneBrickUnsafe,
                                   WallID::HallowedGrassUnsafe,
                                   WallID::HallowSandstone,
                                   WallID::HallowHardenedSand,
                                   WallID::HallowUnsafe1};

} // namespace sod
