// The surface by night, and a graveyard at any hour: eyes, zombies and what the moon brings.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/NPCID.h"
#include "game/npc/spawning/natural/Critters.h"
#include "game/state/FrameState.h"

namespace sod::Spawning {
namespace {

// One look of zombie in its three sizes. An armed value of kNothing marks a look without an armed
// form, and SpawnZombie tests for it.
struct ZombieKind {
    SizedKind sizes;
    /// Its armed form, in expert mode.
    int armed;
};

// SpawnZombie draws one of these seven rows. The bald zombie has no armed form, so in expert mode
// it still comes in one of its plain sizes.
constexpr ZombieKind kZombies[] = {
    {{NPCID::Zombie, NPCID::SmallZombie, NPCID::BigZombie}, NPCID::ArmedZombie},
    {{NPCID::BaldZombie, NPCID::SmallBaldZombie, NPCID::BigBaldZombie}, kNothing},
    {{NPCID::PincushionZombie, NPCID::SmallPincushionZombie, NPCID::BigPincushionZombie}, NPCID::ArmedZombiePincussion},
    {{NPCID::SlimedZombie, NPCID::SmallSlimedZombie, NPCID::BigSlimedZombie}, NPCID::ArmedZombieSlimed},
    {{NPCID::SwampZombie, NPCID::SmallSwampZombie, NPCID::BigSwampZombie}, NPCID::ArmedZombieSwamp},
    {{NPCID::TwiggyZombie, NPCID::SmallTwiggyZombie, NPCID::BigTwiggyZombie}, NPCID::ArmedZombieTwiggy},
    {{NPCID::FemaleZombie, NPCID::SmallFemaleZombie, NPCID::BigFemaleZombie}, NPCID::ArmedZombiePellam},
};

// TryEye spawns the first type and may then turn it into the second.
struct EyeKind {
    int type;
    int secondForm;
};

constexpr EyeKind kOddEyes[] = {
    {NPCID::CataractEye, NPCID::CataractEye2}, {NPCID::SleepyEye, NPCID::SleepyEye2},
    {NPCID::DialatedEye, NPCID::DialatedEye2}, {NPCID::GreenEye, NPCID::GreenEye2},
    {NPCID::PurpleEye, NPCID::PurpleEye2},
};

// The release comes last in the chain, so nothing is let loose until weather, ground and roll have
// all agreed.
bool TryFireflies(const SpawnAttempt& attempt) {
    return !attempt.player.ZoneGraveyard() && !NPC::TooWindyForButterflies() && IsMeadow(attempt.spawnGroundType) &&
           !Main::raining && OneIn(NPC::fireFlyChance) && !attempt.IsUnderground() && ReleaseFireflies(attempt);
}

bool TryHaunts(SpawnAttempt& attempt) {
    const bool graveyard = attempt.player.ZoneGraveyard();
    // Ravens also come at Halloween outside graveyards; the other two need a graveyard, and the
    // last needs hard mode and open ground as well.
    return TrySpawnWinner(attempt,
                          {{If(Main::halloween || graveyard, 12), NPCID::Raven},
                           {If(graveyard, 30), NPCID::Ghost},
                           {If(graveyard && Main::hardMode && !attempt.IsUnderground(), 10), NPCID::HoppinJack}});
}

bool TryEye(SpawnAttempt& attempt) {
    // One in six on an ordinary night. A new moon adds a second chance for those that fail, which
    // makes 1/6 + 5/6 × 1/2, or seven in twelve.
    if (!OneIn(6) && !(Main::moonPhase == kNewMoon && OneIn(2))) {
        return false;
    }
    if (Main::hardMode && OneIn(3)) {
        return attempt.Spawn(NPCID::WanderingEye);
    }
    if (Main::halloween && OneIn(2)) {
        return attempt.Spawn(PickFrom({NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship}));
    }

    // Kept in a variable because it decides twice: which eye comes, and how often it takes its
    // second form, one in four for the plain eye and one in three for the others. Each of the five
    // odd eyes has one chance in ten.
    const bool plain = OneIn(2);
    const EyeKind eye = plain ? EyeKind{NPCID::DemonEye, NPCID::DemonEye2} : Main::rand().NextFromList(kOddEyes);
    attempt.Spawn(eye.type);
    return attempt.Become(OneIn(plain ? 4 : 3) ? eye.secondForm : kNothing);
}

bool TryRevellers(const SpawnAttempt& attempt) {
    // A graveyard counts as well as a blood moon, so the couple can turn up there even by day. The
    // clown needs the blood moon itself.
    const bool wedding = Main::bloodMoon || attempt.player.ZoneGraveyard();
    const int guest = FirstWinner({{If(Main::hardMode && Main::bloodMoon, 50), NPCID::Clown, 1},
                                   {If(wedding, 250), NPCID::TheGroom},
                                   {If(wedding, 250), NPCID::TheBride}});
    return guest != kNothing && attempt.Release(guest);
}

bool TryMoonBeasts(SpawnAttempt& attempt) {
    // The hour is tested because graveyards reach this code by day too. Under a full moon two in
    // three become werewolves, and a third of the rest, one in nine overall, possessed armor.
    if (!Main::dayTime && Main::hardMode) {
        if (Main::moonPhase == kFullMoon && !OneIn(3)) {
            return attempt.Spawn(NPCID::Werewolf);
        }
        if (OneIn(3)) {
            return attempt.Spawn(NPCID::PossessedArmor);
        }
    }
    // Stands outside the hard mode test, so a blood moon brings these two from the start of the
    // game.
    return Main::bloodMoon && Main::rand().Next(5) < 2 &&
           attempt.Spawn(PickFrom({NPCID::BloodZombie, NPCID::Drippler}));
}

bool TrySnowfield(SpawnAttempt& attempt) {
    const bool beasts = Main::hardMode && !attempt.player.ZoneGraveyard();
    // The last argument is what comes when no roll wins. Taken in order, the rolls in a hard
    // expert world give each of the four a quarter: 1/4, then 3/4 × 1/3, then half of the
    // remaining half, and the rest.
    return IsFrozen(attempt.groundType) &&
           attempt.Spawn(FirstWinner({{If(beasts, 4), NPCID::IceElemental},
                                      {If(beasts, 3), NPCID::Wolf},
                                      {If(Main::expertMode(), 2), NPCID::ArmedZombieEskimo}},
                                     NPCID::ZombieEskimo));
}

bool TryRaincoat(SpawnAttempt& attempt) {
    return Main::raining && OneIn(2) &&
           SpawnAnySize(attempt, {NPCID::ZombieRaincoat, NPCID::SmallRainZombie, NPCID::BigRainZombie});
}

/// Beginners, who need the light, meet more torchbearers, and more still in company.
int TorchZombieRarity(const Player& player) {
    // Up to 100 life, a lone player meets one in 5, two players one in 4, four one in 3, and six
    // or more one in 2. The floor of 2 stops a large party from pushing the number to zero or
    // below.
    return player.statLifeMax > 100 ? 12 : Max(5 - Main::CurrentFrameFlags::ActivePlayersCount / 2, 2);
}

bool SpawnZombie(SpawnAttempt& attempt) {
    // The look is drawn before the other rolls but matters only if the maggot, torch and holiday
    // zombies all fail. Moving the draw would change the order in which random numbers are used.
    const ZombieKind zombie = Main::rand().NextFromList(kZombies);
    if (attempt.player.ZoneGraveyard() && OneIn(20)) {
        return attempt.Spawn(NPCID::MaggotZombie);
    }
    if (OneIn(TorchZombieRarity(attempt.player))) {
        return attempt.Spawn(Main::expertMode() && OneIn(2) ? NPCID::ArmedTorchZombie : NPCID::TorchZombie);
    }
    if (Main::halloween && OneIn(2)) {
        return attempt.Spawn(AnyTypeFrom(NPCID::ZombieDoctor, NPCID::ZombiePixie));
    }
    if (Main::xMas && OneIn(2)) {
        return attempt.Spawn(PickFrom({NPCID::ZombieXmas, NPCID::ZombieSweater}));
    }
    // The test for kNothing keeps a look without an armed form from being spawned as nothing.
    if (zombie.armed != kNothing && Main::expertMode() && OneIn(3)) {
        return attempt.Spawn(zombie.armed);
    }
    return SpawnAnySize(attempt, zombie.sizes);
}

} // namespace

bool TrySurfaceByNight(SpawnAttempt& attempt) {
    // The hour is not tested, so by day this must be tried after TrySurfaceByDay, or night
    // creatures would take the daytime surface.
    if (!attempt.surface) {
        return false;
    }
    // The order is the order of precedence: each step runs only if those before it returned false,
    // and zombies take what is left.
    const bool decided = TryFireflies(attempt) || TryHaunts(attempt) || TryEye(attempt) || TryRevellers(attempt) ||
                         TryMoonBeasts(attempt) || TrySnowfield(attempt) || TryRaincoat(attempt) ||
                         SpawnZombie(attempt);

    // A graveyard's dead know at once who woke them.
    if (attempt.player.ZoneGraveyard()) {
        // The target belongs to the creature, so it can be set only after the choice has made one.
        attempt.Spawned().target = attempt.playerIndex;
    }
    return decided;
}

} // namespace sod::Spawning
