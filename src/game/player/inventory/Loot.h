// The vocabulary of loot rolls. Each call draws in the order of its arguments, so that a seed gives the same loot.
#pragma once

#include "game/entities/Player.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"

namespace sod {

/// Both ends are included.
inline int Between(int lowest, int highest) {
    return Main::rand().Next(lowest, highest + 1);
}

inline int OneOf(std::initializer_list<int> choices) {
    return Main::rand().NextFromList(choices);
}

/// Drops the contents of one opened item at the player.
class Loot {
public:
    enum class Prefixes { None, Random };

    Loot(const Player& player, const IEntitySource& source, Prefixes prefixes)
        : _player(player), _source(source), _prefixes(prefixes) {}
    Loot(const Player& player, int openedType, Prefixes prefixes)
        : Loot(player, player.GetItemSource_OpenItem(openedType), prefixes) {}

    void Give(int type, int stack = 1) { Spawn(type, stack, _prefixes); }
    void GiveBetween(int type, int lowest, int highest) { Give(type, Between(lowest, highest)); }
    void GivePrefixed(int type, int stack = 1) { Spawn(type, stack, Prefixes::Random); }
    /// Skips the empty entries of a set.
    void GiveAll(std::span<const int> types);

    // These say whether their chance came up.
    bool Chance(int oneIn, int type);
    bool Chance(int oneIn, int type, int lowest, int highest);
    bool ChancePrefixed(int oneIn, int type);
    bool ChanceOfOne(int oneIn, std::initializer_list<int> types, int lowest, int highest);

    bool GaveNothing() const { return _gaveNothing; }

private:
    void Spawn(int type, int stack, Prefixes prefixes);

    const Player& _player;
    IEntitySource _source;
    Prefixes _prefixes;
    bool _gaveNothing = true;
};

} // namespace sod
