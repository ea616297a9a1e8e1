// The waves of the frost moon and the pumpkin moon, and the monsters of the eclipse.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/NPCID.h"

namespace sod::Spawning {
namespace {

using namespace NPCID;

// In the waves, the first zombie elf and the first scarecrow stand for any of their kind.

int PickEarlyFrostEnemy(int wave) {
    // Each entry gives its odds, its kind and sometimes a limit on how many may live, and the
    // entries roll in order. In wave 3 the nutcracker has 1/8, the archer 7/8 * 1/4 = 22%, the
    // gingerbread man 7/8 * 3/4 * 1/3 = 22%, and the elf the remaining 44%. Moving an entry
    // changes its real share even if its number stays the same.
    switch (wave) {
    case 2:
        return FirstWinner({{3, ElfArcher}}, ZombieElf);
    case 3:
        return FirstWinner({{8, Nutcracker}, {4, ElfArcher}, {3, GingerbreadMan}}, ZombieElf);
    case 4:
        return FirstWinner({{10, Everscream, 1}, {4, ElfArcher}, {3, GingerbreadMan}}, ZombieElf);
    // The nutcracker keeps its odds of one in eight but stands behind the archer, so its real
    // share is 0.9 * 3/4 * 1/8, about 8%.
    case 5:
        return FirstWinner({{10, Everscream, 1}, {4, ElfArcher}, {8, Nutcracker}}, ZombieElf);
    case 6:
        return FirstWinner({{10, Everscream, 2}, {4, ElfCopter}, {2, Nutcracker}}, ElfArcher);
    case 7:
        return FirstWinner({{10, SantaNK1, 1}, {3, GingerbreadMan}, {4, ElfArcher}}, ZombieElf);
    case 8:
        return FirstWinner({{10, SantaNK1, 1}, {8, Krampus}, {3, Nutcracker}, {3, ElfCopter}}, ElfArcher);
    case 9:
        return FirstWinner({{10, SantaNK1, 1}, {10, Everscream, 1}, {2, Nutcracker}, {3, ElfCopter}}, GingerbreadMan);
    case 10:
        return FirstWinner({{10, SantaNK1, 1}, {10, Everscream, 2}, {6, Krampus}, {3, Nutcracker}, {3, ElfCopter}},
                           ZombieElf);
    // The first wave has no case of its own and lands here.
    default:
        return FirstWinner({{3, GingerbreadMan}}, ZombieElf);
    }
}

int PickLateFrostEnemy(int wave, const Census& census) {
    // Callers send only waves above 10, so the default stands for wave 20 and all after it.
    switch (wave) {
    case 11:
        return FirstWinner({{10, IceQueen, 1}, {6, Flocko}, {2, GingerbreadMan}}, ZombieElf);
    case 12:
        return FirstWinner({{10, IceQueen, 1}, {10, Everscream, 1}, {8, Yeti}, {3, GingerbreadMan}}, ZombieElf);
    case 13:
        return FirstWinner({{10, IceQueen, 1}, {10, SantaNK1, 1}, {3, Flocko}, {6, Yeti}, {3, GingerbreadMan}},
                           ElfCopter);
    case 14:
        // No filler is named, so when all four rolls fail the result is the default of FirstWinner
        // and not an enemy chosen for this wave.
        return FirstWinner({{10, IceQueen, 1}, {10, SantaNK1, 1}, {10, Everscream, 1}, {3, Yeti}});
    // From here to wave 19 the odds of the three bosses stay at one in ten while their limits
    // climb: from 1 to 4 for the queen, 2 to 5 for the tank and 3 to 7 for the tree.
    case 15:
        return FirstWinner({{10, IceQueen, 1}, {10, SantaNK1, 2}, {10, Everscream, 3}, {3, ElfCopter}}, Yeti);
    case 16:
        return FirstWinner({{10, IceQueen, 2}, {10, SantaNK1, 2}, {10, Everscream, 4}, {2, Flocko}}, Yeti);
    case 17:
        return FirstWinner({{10, IceQueen, 2}, {10, SantaNK1, 3}, {10, Everscream, 5}, {4, ElfCopter}, {2, Krampus}},
                           Yeti);
    case 18:
        return FirstWinner({{10, IceQueen, 3}, {10, SantaNK1, 4}, {10, Everscream, 6}, {3, Nutcracker}, {3, Krampus}},
                           Yeti);
    case 19:
        return FirstWinner({{10, IceQueen, 4}, {10, SantaNK1, 5}, {10, Everscream, 7}}, Yeti);
    default:
        const int boss = PickFrom({IceQueen, SantaNK1, Everscream});
        // The limit is on the slots all moon bosses take up together, not on each kind. At the cap
        // the wave brings nothing, as it has no lesser enemies to fall back on.
        return census.MoonBossesAtCap() ? kNothing : boss;
    }
}

int PickEarlyPumpkinEnemy(int wave) {
    switch (wave) {
    case 2:
        return FirstWinner({{3, Splinterling}}, Scarecrow1);
    case 3:
        return FirstWinner({{3, Hellhound}}, Splinterling);
    case 4:
        // The poltergeist depends here on a different creature being absent. A limit in the list
        // counts only the candidate's own kind, so this has to be tested outside it.
        return OneIn(8) && !NPC::AnyNPCs(MourningWood) ? Poltergeist : FirstWinner({{2, Splinterling}}, Scarecrow1);
    case 5:
        return FirstWinner({{10, HeadlessHorseman, 1}}, Hellhound);
    case 6:
        return FirstWinner({{7, MourningWood, 2}, {2, Splinterling}}, Scarecrow1);
    case 7:
        return FirstWinner({{7, MourningWood, 2}, {4, Poltergeist}}, Hellhound);
    case 8:
        return FirstWinner({{8, HeadlessHorseman, 2}, {4, Poltergeist}}, Hellhound);
    case 9:
        return FirstWinner({{10, MourningWood, 2}, {8, Poltergeist}, {5, Hellhound}, {2, Splinterling}}, Scarecrow1);
    case 10:
        return FirstWinner({{10, Durezozu, 1}, {3, Hellhound}}, Scarecrow1);
    default:
        return Scarecrow1;
    }
}

// With none of the three alive the shares are 1/2, 1/6 for the horseman and 1/3 for the wood. The
// caller has already checked the common cap.
int PickLastPumpkinBoss() {
    if (OneIn(2) && NPC::CountNPCS(Durezozu) < 2) {
        return Durezozu;
    }
    // A full count of woods sends every attempt that gets this far to the horseman. With three
    // horsemen alive the answer is nothing, even if the one in three roll led here while a wood
    // still had room.
    if (OneIn(3) || NPC::CountNPCS(MourningWood) >= 2) {
        return NPC::CountNPCS(HeadlessHorseman) < 3 ? HeadlessHorseman : kNothing;
    }
    return MourningWood;
}

int PickLatePumpkinEnemy(int wave, const Census& census) {
    switch (wave) {
    case 11:
        return FirstWinner({{7, MourningWood, 2}, {3, Poltergeist}}, Splinterling);
    case 12:
        return FirstWinner({{5, Durezozu, 1}}, Poltergeist);
    case 13:
        return FirstWinner({{7, MourningWood, 2}, {10, HeadlessHorseman, 2}, {6, Poltergeist}, {3, Hellhound}},
                           Splinterling);
    case 14:
        return FirstWinner(
            {{7, MourningWood, 2}, {10, HeadlessHorseman, 1}, {10, Poltergeist}, {7, Hellhound}, {3, Splinterling}},
            Scarecrow1);
    case 15:
        return FirstWinner({{7, MourningWood, 2}, {5, Poltergeist}, {3, Splinterling}}, Scarecrow1);
    case 16:
        return FirstWinner({{10, Durezozu, 2}, {10, HeadlessHorseman, 2}, {6, Poltergeist}, {3, Hellhound}},
                           Splinterling);
    case 17:
        return FirstWinner({{7, MourningWood, 2}, {7, HeadlessHorseman, 2}, {3, Poltergeist}}, Hellhound);
    case 18:
        return FirstWinner({{7, MourningWood, 2}, {7, HeadlessHorseman, 3}}, Poltergeist);
    // The braces keep the variable inside this case, since C++ does not let the jump to default
    // pass over its initialization.
    case 19: {
        // A filler is returned without any count, so the horseman's limit of five and the common
        // cap are worked out beforehand. The two rolls leave him 4/5 * 4/5 = 64% of the attempts.
        const bool roomForRider = !census.MoonBossesAtCap() && NPC::CountNPCS(HeadlessHorseman) < 5;
        return FirstWinner({{5, Durezozu, 2}, {5, MourningWood, 2}}, roomForRider ? HeadlessHorseman : kNothing);
    }
    default:
        return census.MoonBossesAtCap() ? kNothing : PickLastPumpkinBoss();
    }
}

/// In some waves the king may come on top of the wave's own pick.
int PickExtraPumpkinBoss(int wave) {
    // The two entries hold for different waves, so at most one of them can roll. Waves 14 and 15
    // allow one king at one in ten, waves 17 and 18 two at one in seven.
    return FirstWinner(
        {{If(wave == 14 || wave == 15, 10), Durezozu, 1}, {If(wave == 17 || wave == 18, 7), Durezozu, 2}});
}

bool IsUnderTheMoon(const SpawnAttempt& attempt) {
    // The remix world lets the moon reach underground, but even there it must be night.
    return !Main::dayTime && (Main::remixWorld || !attempt.IsUnderground());
}

} // namespace

bool TryFrostMoon(SpawnAttempt& attempt) {
    if (!Main::snowMoon || !IsUnderTheMoon(attempt)) {
        return false;
    }
    // The present mimic rolls ahead of every wave, with at most four about.
    if (TrySpawnWinner(attempt, {{30, PresentMimic, 4}})) {
        return true;
    }
    const int wave = NPC::waveNumber;
    const int type = wave <= 10 ? PickEarlyFrostEnemy(wave) : PickLateFrostEnemy(wave, attempt.census);
    // The marker is swapped for a random member of its range, and any other type passes unchanged.
    // A pick of nothing passes too: no creature is made, yet the attempt is still used up.
    return attempt.Spawn(type == ZombieElf ? AnyTypeFrom(ZombieElf, ZombieElfGirl) : type);
}

bool TryPumpkinMoon(SpawnAttempt& attempt) {
    if (!Main::pumpkinMoon || !IsUnderTheMoon(attempt)) {
        return false;
    }
    const int wave = NPC::waveNumber;
    // The extra boss does not end the attempt, so one attempt can yield two creatures. Usually
    // there is none, and Spawn then creates nothing. The slot it records is overwritten by the
    // second Spawn.
    attempt.Spawn(PickExtraPumpkinBoss(wave));
    const int type = wave <= 10 ? PickEarlyPumpkinEnemy(wave) : PickLatePumpkinEnemy(wave, attempt.census);
    return attempt.Spawn(type == Scarecrow1 ? AnyTypeFrom(Scarecrow1, Scarecrow10) : type);
}

bool TryEclipse(SpawnAttempt& attempt) {
    // In the remix world the eclipse also reaches below the rock layer.
    const bool underTheSun = !attempt.IsUnderground() || (Main::remixWorld && attempt.spawnTileY > Main::rockLayer);
    if (!Main::dayTime || !Main::eclipse || !underTheSun) {
        return false;
    }
    const bool late = NPC::downedPlantBoss;
    const bool allMechs = NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3;
    // The first win ends the list, so a condition that fails leaves more for those below it.
    // Before either milestone Eyezor has 2%, the vampire about 6.5% and ThePossessed 11%. The odds
    // of 4, 3 and 2 then split the rest evenly, about 20% each for the last three entries and the
    // filler.
    return attempt.Spawn(FirstWinner({{If(late, 80), Vuvazaz, 1},
                                      {50, Eyezor, 1},
                                      {If(late, 5), Psycho, 1},
                                      {If(late, 20), Nailhead, 1},
                                      {If(late, 20), DeadlySphere, 2},
                                      {15, Vampire},
                                      {If(allMechs, 13), Reaper},
                                      {8, ThePossessed},
                                      {If(late, 7), VaDuzAzi},
                                      {If(late, 5), Butcher},
                                      {4, Frankenstein},
                                      {3, CreatureFromTheDeep},
                                      {2, Fritz}},
                                     SwampThing));
}

} // namespace sod::Spawning
