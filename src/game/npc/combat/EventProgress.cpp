// How deaths advance the two moon events and the invasions.
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/events/Invasions.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/InvasionGroups.h"
#include "game/npc/combat/DeathSteps.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldTime.h"
#include "game/texts/EventTexts.h"
#include "game/world/WorldEvents.h"

namespace sod {
namespace {

// Wave 1 gets no message, because `BeginNextWave` raises the number before it announces. Row 0 of
// each wave table therefore belongs to wave 2.
constexpr int kFirstAnnouncedWave = 2;
constexpr int kAchievementWave = 15;
// Announced as -1 instead of by its number. With waves 2 to 20 the wave tables have 19 rows.
constexpr int kFinalWave = 20;

/// The points for each of a run of types.
struct Bounty {
    // Both ends of the run count, so an entry for a single type repeats it in `first` and `last`.
    int first;
    int last;
    int points;
};

/// The creatures that a wave's announcement names; the unused places hold 0.
using Wave = std::array<int, 7>;

// What tells one moon from the other; the rules in `CheckMoonProgress` are the same for both. The
// spans only point into the constant tables below, so a temporary of this type is cheap and valid.
struct MoonEvent {
    int icon;
    int achievement;
    std::span<const Bounty> bounties;
    std::span<const Wave> announcedWaves;
};

// Points before the difficulty factor. A type that is not listed here is worth nothing and does
// not move the progress bar.
constexpr Bounty kFrostBounties[] = {
    {NPCID::ZombieElf, NPCID::ZombieElfGirl, 1},
    {NPCID::PresentMimic, NPCID::PresentMimic, 20},
    {NPCID::GingerbreadMan, NPCID::GingerbreadMan, 2},
    {NPCID::Yeti, NPCID::Yeti, 18},
    {NPCID::Everscream, NPCID::Everscream, 50},
    {NPCID::IceQueen, NPCID::IceQueen, 150},
    {NPCID::SantaNK1, NPCID::SantaNK1, 100},
    {NPCID::ElfCopter, NPCID::ElfCopter, 8},
    {NPCID::Nutcracker, NPCID::NutcrackerSpinning, 4},
    {NPCID::ElfArcher, NPCID::ElfArcher, 3},
    {NPCID::Krampus, NPCID::Krampus, 10},
    {NPCID::Flocko, NPCID::Flocko, 5},
};

// These rows only feed the announcement; the score comes from the bounties alone. The position of
// a row is its wave number less 2, so inserting or removing a row shifts the message of every
// later wave.
constexpr Wave kFrostWaves[kFinalWave - kFirstAnnouncedWave + 1] = {
    {NPCID::ZombieElf, NPCID::ElfArcher},
    {NPCID::ZombieElf, NPCID::ElfArcher, NPCID::GingerbreadMan, NPCID::Nutcracker},
    {NPCID::Everscream, NPCID::ZombieElf, NPCID::ElfArcher, NPCID::GingerbreadMan},
    {NPCID::Everscream, NPCID::ZombieElf, NPCID::ElfArcher, NPCID::Nutcracker},
    {NPCID::Everscream, NPCID::ElfArcher, NPCID::Nutcracker, NPCID::ElfCopter},
    {NPCID::SantaNK1, NPCID::GingerbreadMan, NPCID::ElfArcher, NPCID::ZombieElf},
    {NPCID::SantaNK1, NPCID::ElfCopter, NPCID::ElfArcher, NPCID::Nutcracker, NPCID::Krampus},
    {NPCID::SantaNK1, NPCID::Everscream, NPCID::Nutcracker, NPCID::ElfCopter, NPCID::GingerbreadMan},
    {NPCID::SantaNK1, NPCID::Everscream, NPCID::Krampus, NPCID::ZombieElf, NPCID::ElfCopter},
    {NPCID::IceQueen, NPCID::Flocko, NPCID::ZombieElf, NPCID::GingerbreadMan},
    {NPCID::IceQueen, NPCID::Everscream, NPCID::GingerbreadMan, NPCID::Yeti, NPCID::ZombieElf},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::GingerbreadMan, NPCID::Flocko, NPCID::Yeti, NPCID::ElfCopter},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti, NPCID::Krampus},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti, NPCID::ElfCopter},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti, NPCID::Flocko},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti, NPCID::Krampus, NPCID::ElfCopter},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti, NPCID::Nutcracker, NPCID::Krampus},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream, NPCID::Yeti},
    {NPCID::IceQueen, NPCID::SantaNK1, NPCID::Everscream},
};

// The ten scarecrow types share one entry, which works only as long as their ids are consecutive.
constexpr Bounty kPumpkinBounties[] = {
    {NPCID::Scarecrow1, NPCID::Scarecrow10, 1},     {NPCID::HeadlessHorseman, NPCID::HeadlessHorseman, 50},
    {NPCID::MourningWood, NPCID::MourningWood, 75}, {NPCID::Splinterling, NPCID::Splinterling, 2},
    {NPCID::Durezozu, NPCID::Durezozu, 150},        {NPCID::Hellhound, NPCID::Hellhound, 5},
    {NPCID::Poltergeist, NPCID::Poltergeist, 10},
};

constexpr Wave kPumpkinWaves[kFinalWave - kFirstAnnouncedWave + 1] = {
    {NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::Hellhound, NPCID::Splinterling},
    {NPCID::Poltergeist, NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::HeadlessHorseman, NPCID::Hellhound},
    {NPCID::MourningWood, NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::MourningWood, NPCID::Poltergeist, NPCID::Hellhound},
    {NPCID::HeadlessHorseman, NPCID::Poltergeist, NPCID::Hellhound},
    {NPCID::MourningWood, NPCID::Poltergeist, NPCID::Hellhound, NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::Durezozu, NPCID::Hellhound, NPCID::Splinterling},
    {NPCID::MourningWood, NPCID::Poltergeist, NPCID::Splinterling},
    {NPCID::Durezozu, NPCID::Poltergeist},
    {NPCID::MourningWood, NPCID::HeadlessHorseman, NPCID::Poltergeist, NPCID::Hellhound, NPCID::Splinterling},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::HeadlessHorseman, NPCID::Poltergeist, NPCID::Hellhound,
     NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::Poltergeist, NPCID::Splinterling, NPCID::Scarecrow1},
    {NPCID::Durezozu, NPCID::HeadlessHorseman, NPCID::Poltergeist, NPCID::Hellhound, NPCID::Splinterling},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::HeadlessHorseman, NPCID::Poltergeist, NPCID::Hellhound},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::HeadlessHorseman, NPCID::Poltergeist},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::HeadlessHorseman},
    {NPCID::Durezozu, NPCID::MourningWood, NPCID::HeadlessHorseman},
};

// Master mode is asked first, so it wins if both modes hold.
float GetMoonEventPointScalar() {
    return Main::masterMode() ? 2.5f : (Main::expertMode() ? 2 : 1);
}

// The first run that contains the type decides, and 0 means that the death does not count for this
// moon.
int PointsFor(const MoonEvent& event, int type) {
    for (const Bounty& bounty : event.bounties) {
        if (IsBetween(type, bounty.first, bounty.last)) {
            return bounty.points;
        }
    }
    return 0;
}

/// 0 for a wave that never ends.
int PointsToEndWave() {
    // The lookup is indexed by the wave number itself, not by the row of the announcement tables.
    return NPC::MoonEventRequiredPointsPerWaveLookup[NPC::waveNumber];
}

// Points beyond the goal are lost: if a wave needed 25 and stood at 24, a kill worth 50 would
// start the next wave at 0. One death thus ends at most one wave.
void BeginNextWave(const MoonEvent& event) {
    NPC::waveKills = 0;
    const int wave = ++NPC::waveNumber;

    List<int> creatures;
    // Wave 2 reads row 0 and wave 20 reads row 18, the last. The points lookup has to hold 0 for
    // wave 20, since a wave 21 would read past the table.
    for (const int type : event.announcedWaves[wave - kFirstAnnouncedWave]) {
        // Shorter rows are filled up with zeros, which must not reach the message as creatures.
        if (type != NPCID::None) {
            creatures.Add(type);
        }
    }
    Main::Announce(Lang::GetInvasionWaveText(wave == kFinalWave ? -1 : wave, creatures), Main::kInvasionAnnouncement);
    // Earned on reaching wave 15, which means as soon as wave 14 is finished, not when 15 itself
    // is beaten.
    if (wave == kAchievementWave) {
        AchievementsHelper::NotifyProgressionEvent(event.achievement);
    }
}

// Adds one death to the score and moves on to the next wave when the goal is met. A yeti gives 18
// points, 36 in expert mode and 45 in master mode. A single zombie elf gives 2.5 in master mode,
// which is why the sums are floats.
void CheckMoonProgress(const MoonEvent& event, int type) {
    const float points = PointsFor(event, type) * GetMoonEventPointScalar();
    NPC::waveKills += points;
    NPC::totalInvasionPoints += points;
    // The test for 0 is needed because any score would reach a goal of 0, and the endless wave
    // would end at once.
    if (PointsToEndWave() != 0 && NPC::waveKills >= ToFloat(PointsToEndWave())) {
        BeginNextWave(event);
    }
    // Shared only after a possible change of wave, so that the players get the new wave's number
    // and goal together with a score of 0. Worthless deaths send nothing.
    if (points != 0) {
        Main::ShareInvasionProgress(ToInt(NPC::waveKills), PointsToEndWave(), event.icon, NPC::waveNumber);
    }
}

void CheckProgressFrostMoon(int type) {
    if (Main::snowMoon) {
        CheckMoonProgress({1, AchievementHelperID::Events::FrostMoonWave15, kFrostBounties, kFrostWaves}, type);
    }
}

void CheckProgressPumpkinMoon(int type) {
    if (Main::pumpkinMoon) {
        CheckMoonProgress({2, AchievementHelperID::Events::PumpkinMoonWave15, kPumpkinBounties, kPumpkinWaves}, type);
    }
}

/// How many of an invasion's troops one creature stands for.
int InvasionWeight(int type) {
    // A weight of 0 marks creatures that belong to an invasion's group but must not shrink it when
    // they die.
    switch (type) {
    case NPCID::MartianTurret:
    case NPCID::ShadowFlameApparition:
        return 0;
    case NPCID::PirateCaptain:
        return 5;
    case NPCID::MartianSaucerCore:
    case NPCID::GoblinSummoner:
    case NPCID::PirateShip:
        return 10;
    default:
        return 1;
    }
}

void ThinInvasion(int type) {
    const int group = NPC::GetNPCInvasionGroup(type);
    // Groups below 1 are never counted here, and a straggler from another invasion does not thin
    // the one that is running. A weight of 0 leaves early, so that no unchanged progress is
    // shared.
    if (group < 1 || group != Main::invasionType || InvasionWeight(type) == 0) {
        return;
    }
    // The size stops at 0: with 3 troops left, a pirate ship worth 10 leaves 0 and not -7.
    Main::invasionSize = Max(Main::invasionSize - InvasionWeight(type), 0);
    // The progress counts upward while the size counts down: of 120 troops at the start with 80
    // left, 40 are shown as beaten.
    Main::ShareInvasionProgress(Main::invasionSizeStart - Main::invasionSize, Main::invasionSizeStart,
                                group + InvasionID::CachedInvasions, 0);
}

} // namespace

// Called with any creature. The moon checks and `ThinInvasion` each test whether their own event
// is running, so the caller need not know which one is.
void AdvanceEvents(const NPC& npc) {
    SiegeEvent::CheckProgress(npc.type);
    CheckProgressFrostMoon(npc.type);
    CheckProgressPumpkinMoon(npc.type);
    ThinInvasion(npc.type);
}

// The ranges depend on the numeric order of the ids, and the first match wins. A new creature
// whose id lies outside them has to be named singly, or its death will not thin its invasion.
int NPC::GetNPCInvasionGroup(int npcID) {
    if (IsBetween(npcID, NPCID::GoblinPeon, NPCID::GoblinSorcerer) ||
        IsAnyOf(npcID, {NPCID::GoblinArcher, NPCID::GoblinSummoner, NPCID::ShadowFlameApparition})) {
        return InvasionID::GoblinArmy;
    }
    if (IsBetween(npcID, NPCID::SnowmanGangsta, NPCID::SnowBalla)) {
        return InvasionID::SnowLegion;
    }
    if (IsBetween(npcID, NPCID::PirateDeckhand, NPCID::PirateCaptain) || npcID == NPCID::PirateShip) {
        return InvasionID::PirateInvasion;
    }
    if (IsBetween(npcID, NPCID::BrainScrambler, NPCID::MartianOfficer) ||
        IsBetween(npcID, NPCID::GrayGrunt, NPCID::Zorirar) || npcID == NPCID::MartianSaucerCore) {
        return InvasionID::MartianMadness;
    }
    // The moons and the siege have groups too, but their scores do not come from here: the moons
    // use their bounty tables.
    if (IsBetween(npcID, NPCID::ZombieElf, NPCID::ElfArcher)) {
        return kFrostMoonGroup;
    }
    if (IsBetween(npcID, NPCID::Scarecrow1, NPCID::HeadlessHorseman) ||
        IsBetween(npcID, NPCID::MourningWood, NPCID::Durezozu) ||
        IsAnyOf(npcID, {NPCID::Hellhound, NPCID::Poltergeist})) {
        return kPumpkinMoonGroup;
    }
    return IsBetween(npcID, NPCID::SiegeAttackerTest, NPCID::SiegeLightningBugT3) ? kSiegeGroup : InvasionID::None;
}

} // namespace sod
