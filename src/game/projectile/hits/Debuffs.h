// The debuffs that hits inflict. Those on creatures are `Projectile::StatusNPC`.
#pragma once

#include "game/projectile/ai/toolkit/Steps.h"

namespace sod {

/// For a hit by another player's projectile.
void StatusPvP(const Projectile& projectile, int playerIndex);
/// For a hit by a hostile projectile or an explosive.
void StatusPlayer(const Projectile& projectile, int playerIndex);

/// The vocabulary of the tables of debuffs.
namespace Debuffs {

/// In ticks. A range leaves out its upper end.
struct Time {
    constexpr Time(int ticks) : least(ticks), limit(ticks) {}
    constexpr Time(int from, int below, int ticksPerUnit = 1) : least(from), limit(below), unit(ticksPerUnit) {}

    int Roll() const {
        if (rarely != 0) {
            return OneIn(3) ? rarely : least;
        }
        return (least == limit ? least : Main::rand().Next(least, limit)) * unit;
    }

    int least;
    int limit;
    int unit = 1;
    int rarely = 0;
};

constexpr Time Seconds(int from, int below) {
    return {from, below, 60};
}

/// The second time applies to one hit in three.
constexpr Time Either(int usually, int rarely) {
    Time time(usually);
    time.rarely = rarely;
    return time;
}

struct Chance {
    bool Roll() const {
        if (times == outOf) {
            return true;
        }
        return times == 1 ? OneIn(outOf) : Main::rand().Next(outOf) >= outOf - times;
    }

    int times = 1;
    int outOf = 1;
};

struct Row {
    std::array<int, 5> types;
    int buff;
    Time time;
    Chance chance{};
};

/// Calls `inflict(buff, ticks)` for each row of the type whose chance comes up.
template <class Inflict>
void Apply(std::span<const Row> rows, int type, Inflict inflict) {
    for (const Row& row : rows) {
        if (std::ranges::find(row.types, type) != row.types.end() && row.chance.Roll()) {
            inflict(row.buff, row.time.Roll());
        }
    }
}

// The owner's gear that a projectile carries with it.
bool CarriesImbue(const Projectile& projectile);
bool CarriesFrost(const Projectile& projectile);
bool CarriesFire(const Projectile& projectile);
/// The plain fire of the early weapons burns hotter in the inverted world.
int EarlyFire();

} // namespace Debuffs

} // namespace sod
