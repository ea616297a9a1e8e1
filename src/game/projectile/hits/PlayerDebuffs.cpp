// What a hit inflicts on a player.
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/player/combat/Imbue.h"
#include "game/projectile/hits/Debuffs.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace Debuffs;
using namespace ProjectileID;

// Chooses the debuffs a projectile's hit puts on a player, with their durations. Pairings that
// need nothing but the projectile's type are rows in tables, which Apply checks against that type,
// while graded or conditional ones are coded by hand. StatusPvP covers hits by rivals and runs
// this table ahead of the frost and fire checks and kDuelAfterGear behind them. StatusPlayer
// covers the other hits, adding tables chosen by world mode and by whether the projectile is still
// hostile, then the graded chances.
constexpr Row kDuelBeforeGear[] = {
    {{InfernoFriendlyBolt, InfernoFriendlyBlast}, BuffID::OnFire3, Seconds(8, 16)},
    {{MolotovCocktail, MolotovFire, MolotovFire2, MolotovFire3}, BuffID::OnFire, Seconds(3, 7)},
    {{CursedDartFlame, CursedDart}, BuffID::CursedInferno, Seconds(3, 7)},
};

// A pair in the last column is a chance: {1, 3} is one hit in three and {2, 3} two in three. Rows
// that leave it out depend on no such roll.
constexpr Row kDuelAfterGear[] = {
    {{FireArrow}, BuffID::OnFire, 180, {1, 3}},
    {{Flamarang}, BuffID::OnFire, 180, {1, 5}},
    {{Flamelash}, BuffID::OnFire, 240, {1, 2}},
    {{Sunfury}, BuffID::OnFire, 180, {1, 4}},
    {{Flames, FlamesTrap}, BuffID::OnFire, 1200},
    {{Flare, BlueFlare, SpelunkerFlare, RainbowFlare, ShimmerFlare}, BuffID::OnFire, Either(300, 600)},
    {{CursedFlameFriendly, CursedArrow, CursedBullet, ClingerStaff}, BuffID::CursedInferno, 420},
    {{CursedFlare}, BuffID::CursedInferno, 300},

    {{IceBoomerang}, BuffID::Frostburn, 180, {1, 5}},
    {{FrostburnArrow}, BuffID::Frostburn, 240, {1, 3}},
    {{BallofFrost}, BuffID::Frostburn, 480, {1, 2}},

    {{ThornChakram}, BuffID::Poisoned, 420, {1, 5}},
    {{PoisonedKnife}, BuffID::Poisoned, 600, {1, 2}},
    {{PoisonDartBlowgun}, BuffID::Poisoned, Either(1800, 3600)},
    {{BladeOfGrass}, BuffID::Poisoned, 420, {1, 4}},
    {{PoisonFang}, BuffID::Poisoned, 1200},
    {{VenomArrow, VenomBullet}, BuffID::Venom, 600},
    {{VenomFang}, BuffID::Venom, 1800},

    {{TheDaoofPow}, BuffID::Confused, 120, {2, 3}},
    {{IchorArrow, IchorBullet, GoldenShowerFriendly}, BuffID::Ichor, 900},
};

constexpr Row kHostile[] = {
    {{CultistBossFireBall}, BuffID::OnFire, {30, 150}},
    {{SiegeZedidFlameBreath}, BuffID::OnFire, Seconds(7, 11)},
    {{Fireball}, BuffID::OnFire, Seconds(5, 8), {1, 2}},
    {{FlamingArrow}, BuffID::OnFire, 420, {1, 3}},
    {{InfernoHostileBolt, InfernoHostileBlast}, BuffID::OnFire, Seconds(8, 16)},

    {{FrostBlastHostile}, BuffID::Frostburn, 360, {1, 3}},
    {{FrostBoltSword}, BuffID::Frostburn2, 240},
    {{FrostBoltStaff}, BuffID::Frostburn2, 420},
    {{IceSpike}, BuffID::Chilled, 1200},
    {{IcewaterSpit}, BuffID::Chilled, 1500},
    {{FrostBeam}, BuffID::Chilled, 2700},
    {{RuruzedivIceSpike}, BuffID::Frozen, 20},

    {{SalamanderSpit}, BuffID::Poisoned, {120, 240}, {2, 3}},
    {{PoisonDart}, BuffID::Poisoned, 600},
    {{PoisonDartTrap}, BuffID::Poisoned, 900},
    {{VenomDartTrap}, BuffID::Venom, 300},

    {{MartianTurretBolt}, BuffID::Electrified, 300, {2, 3}},
    {{GigaZapperSpear}, BuffID::Electrified, Seconds(4, 9)},
    {{BrainScramblerBolt}, BuffID::Confused, 300, {3, 5}},
    {{WebSpit}, BuffID::Webbed, {30, 150}},
    {{SiegeLightningBugZap}, BuffID::WitheredWeapon, 300},
    {{DemonSickle}, BuffID::Darkness, 900, {1, 3}},
    {{LostSoulHostile}, BuffID::Blackout, Seconds(2, 7)},
    {{Shadowflames}, BuffID::Cursed, 240},
    {{GoldenShowerHostile}, BuffID::Ichor, 900},
    {{ShadowBeamHostile}, BuffID::Slow, Seconds(5, 16)},
};

// Must keep as many rows as kHostileInExpertMode, because StatusPlayer picks between the two
// arrays in one conditional expression. Arrays of different lengths would decay to pointers there,
// and std::span could not be deduced from them.
constexpr Row kHostileInNormalMode[] = {
    {{VortexAcid}, BuffID::VortexDebuff, {360, 720}, {1, 2}},
    {{PoisonSeedDezazudi}, BuffID::Poisoned, {180, 420}, {1, 2}},
};

// Certainty replaces the one-in-two chance of normal mode, at the price of a shorter longest
// duration: VortexAcid goes from half the hits at up to 720 to every hit at up to 540.
constexpr Row kHostileInExpertMode[] = {
    {{VortexAcid}, BuffID::VortexDebuff, {300, 540}},
    {{PoisonSeedDezazudi}, BuffID::Poisoned, {120, 540}},
};

/// A creature that turns one of these back on a player does not pass its debuff on.
constexpr Row kUnlessHostile[] = {
    {{MolotovCocktail, MolotovFire, MolotovFire2, MolotovFire3}, BuffID::OnFire, Seconds(3, 7)},
    {{NanoBullet}, BuffID::Confused, Either(60, 180)},
    {{BallofFrost}, BuffID::Frostburn2, 600},
};

struct Outcome {
    // A value of 1 comes up every time, so it serves as the fallback at the end of a list.
    int oneIn;
    Time time;
};

/// Inflicts the first outcome whose chance comes up, if any.
void InflictFirst(Player& victim, int buff, std::initializer_list<Outcome> outcomes) {
    // Each outcome is rolled only when those before it failed, so the order changes the odds. With
    // {3, 600}, {2, 300} a third of hits get 600, half of the remaining two thirds get 300, and
    // the last third get nothing.
    for (const Outcome& outcome : outcomes) {
        if (Chance{1, outcome.oneIn}.Roll()) {
            return victim.AddBuff(buff, outcome.time.Roll());
        }
    }
}

// Handles the types whose duration varies with luck, which a single table row cannot express.
// Other types fall through the switch untouched.
void InflictByDegree(int type, Player& victim) {
    switch (type) {
    case FrostWave:
        InflictFirst(victim, BuffID::Chilled, {{2, 600}, {1, 300}});
        // The chill above is certain, 600 or 300 with even odds, but freezing must first pass this
        // two-in-three gate. The three rolls behind it succeed about a quarter of the time
        // together, so roughly one wave in six freezes.
        if (!OneIn(3)) {
            InflictFirst(victim, BuffID::Frozen, {{16, 60}, {12, 40}, {8, 20}});
        }
        return;
    case FrostShard:
        return InflictFirst(victim, BuffID::Chilled, {{3, 600}, {2, 300}});
    case QueenBeeStinger:
    case Stinger:
        // Expert mode adds a fallback with a chance of 1, so each sting poisons there; otherwise
        // two stings in three do nothing.
        return Main::expertMode() ? InflictFirst(victim, BuffID::Poisoned, {{3, 600}, {1, {60, 300}}})
                                  : InflictFirst(victim, BuffID::Poisoned, {{3, 600}});
    case CursedFlameHostile:
    case EyeFire:
        // Works out at 180 ticks for 3/8 of hits (1/6 + 5/6 × 1/4), 120 for 5/16, and nothing for
        // the remaining 5/16.
        return InflictFirst(victim, BuffID::CursedInferno, {{6, 180}, {4, 180}, {2, 120}});
    case JungleSpike:
        return InflictFirst(victim, BuffID::Poisoned, {{4, 1200}, {2, 300}});
    }
}

// These types also chill through kHostile; the freeze is an extra roll on top of that.
void TryFreezing(int type, Player& victim) {
    switch (type) {
    case IceSpike:
        // The second one-in-twenty roll in expert mode is reached only after the first fails, so
        // it adds 4.75% rather than a full 5%.
        return Main::expertMode() ? InflictFirst(victim, BuffID::Frozen, {{20, 90}, {20, 60}})
                                  : InflictFirst(victim, BuffID::Frozen, {{20, 90}});
    case FrostBeam:
        return InflictFirst(victim, BuffID::Frozen, {{5, 60}});
    case IcewaterSpit:
        return InflictFirst(victim, BuffID::Frozen, {{10, {30, 120}}});
    }
}

} // namespace

void StatusPvP(const Projectile& projectile, int playerIndex) {
    Player& victim = Main::player[playerIndex];
    const auto inflict = [&](int buff, int ticks) { victim.AddBuff(buff, ticks, false); };
    // The imbue belongs to the owner at the moment of the hit, not to the projectile, so changing
    // it in flight changes the debuff.
    if (CarriesImbue(projectile)) {
        if (const auto debuff =
                RollImbueDebuff(static_cast<Imbue>(Main::player[projectile.owner].meleeEnchant), true)) {
            inflict(debuff->buff, debuff->ticks);
        }
    }

    if (projectile.type == Volcano) {
        victim.AddBuff(BuffID::OnFire, 180, true);
    }
    Apply(kDuelBeforeGear, projectile.type, inflict);
    if (CarriesFrost(projectile)) {
        inflict(BuffID::Frostburn2, Seconds(1, 8).Roll());
    }
    if (CarriesFire(projectile)) {
        // The second roll happens only when the first fails: 1/4 of hits burn for 360, 3/8 for 240
        // and 3/8 for 120.
        inflict(BuffID::OnFire, OneIn(4) ? 360 : OneIn(2) ? 240 : 120);
    }

    Apply(kDuelAfterGear, projectile.type, inflict);
    if (projectile.type == BallofFire && OneIn(2)) {
        inflict(EarlyFire(), 300);
    }
}

void StatusPlayer(const Projectile& projectile, int playerIndex) {
    Player& victim = Main::player[playerIndex];
    // Leaves before any table or roll, so god mode blocks each debuff below.
    if (victim.creativeGodMode) {
        return;
    }
    const auto inflict = [&](int buff, int ticks) { victim.AddBuff(buff, ticks); };
    Apply(kHostile, projectile.type, inflict);
    Apply(std::span(Main::expertMode() ? kHostileInExpertMode : kHostileInNormalMode), projectile.type, inflict);
    if (!projectile.hostile) {
        Apply(kUnlessHostile, projectile.type, inflict);
    }
    InflictByDegree(projectile.type, victim);
    // Keeps an already frozen player from being frozen again by the types in TryFreezing.
    // FrostWave and RuruzedivIceSpike freeze earlier and are not held back by this check.
    if (!victim.frozen) {
        TryFreezing(projectile.type, victim);
    }
}

} // namespace sod
