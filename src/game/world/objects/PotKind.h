#pragma once

namespace sod::WorldGen {

/// Where a pot comes from. The first four styles are plain; every other kind has three.
enum class PotKind {
    Plain,
    Ice,
    Jungle,
    Dungeon,
    Underworld,
    Corrupt,
    Spider,
    Crimson,
    Pyramid,
    Temple,
    Marble,
    Desert,
    Unknown
};

constexpr PotKind KindOfPot(int style) {
    return static_cast<PotKind>(Clamp((style - 1) / 3, 0, static_cast<int>(PotKind::Unknown)));
}

} // namespace sod::WorldGen
