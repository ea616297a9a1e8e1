/*
 * Runs an invading army from its start to its defeat, and feeds the progress display that it
 * shares with the moon events and the siege. StartInvasion sizes the army and places it at a map
 * edge or beside the spawn; UpdateInvasion moves invasionX towards the spawn and ends the invasion
 * once invasionSize is below 1. For the display, figures go through ReportInvasionProgress on this
 * machine and through messages to others. Both halves work on shared globals, with invasionType
 * telling which army is present.
 */
#include "game/events/Invasions.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"

#include "content/ids/Limits.h"
#include "content/localization/LegacyTexts.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/events/SiegeEvent.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Events.h"
#include "game/world/WorldEvents.h"

namespace sod::Main {
namespace {

constexpr int kFrostMoonIcon = 1;
constexpr int kPumpkinMoonIcon = 2;
constexpr int kSiegeIcon = 3;
/// An army's icon is this plus its type.
constexpr int kArmyIcons = 3;

// What sets one army apart. Its size is baseSize plus sizePerPlayer for each defender, and beaten
// points to the world flag that its defeat sets. A null text means that InvasionWarning stays
// silent.
struct Army {
    int baseSize;
    int sizePerPlayer;
    bool* beaten;
    int progressionEvent;
    const char* fromWestText;
    const char* fromEastText;
    const char* arrivedText;
    const char* defeatedText;
};

// Rows follow the invasion types, since ArmyOf looks up type - 1. A row out of place would give an
// army the size, texts and flag of another.
constexpr Array<Army, 4> kArmies = {{
    {80, 40, &NPC::downedGoblins, AchievementHelperID::Events::InvasionDefeatedGoblins, MiscText::GoblinsFromWest,
     MiscText::GoblinsFromEast, MiscText::GoblinsArrived, MiscText::GoblinsDefeated},
    {80, 40, &NPC::downedFrost, AchievementHelperID::Events::InvasionDefeatedSnowman, MiscText::FrostLegionFromWest,
     MiscText::FrostLegionFromEast, MiscText::FrostLegionArrived, MiscText::FrostLegionDefeated},
    {120, 60, &NPC::downedPirates, AchievementHelperID::Events::InvasionDefeatedPirates, MiscText::PiratesFromWest,
     MiscText::PiratesFromEast, MiscText::PiratesArrived, MiscText::PiratesDefeated},
    {160, 40, &NPC::downedMartians, AchievementHelperID::Events::InvasionDefeatedMartians, nullptr, nullptr,
     MiscText::MartiansArrived, MiscText::MartiansDefeated},
}};

bool IsKnownArmy(int type) {
    return type >= InvasionID::GoblinArmy && type <= InvasionID::MartianMadness;
}

/// An unknown type behaves as the goblins do.
const Army& ArmyOf(int type) {
    return kArmies[IsKnownArmy(type) ? type - 1 : 0];
}

// Only active players with a statLifeMax of 200 or more count, both for whether an invasion can
// start and for its size.
int CountDefenders() {
    int count = 0;
    for (int slot = 0; slot < maxPlayers; slot++) {
        count += player[slot].active && player[slot].statLifeMax >= 200;
    }
    return count;
}

// Picks the text from the current state: a size below 1 means defeat, invasionX at the spawn means
// arrival, and anything else names the side it comes from. Callers must therefore update size and
// position first.
void InvasionWarning() {
    const Army& army = ArmyOf(invasionType);
    const char* text = army.arrivedText;
    if (invasionSize < 1) {
        text = army.defeatedText;
    } else if (invasionX != spawnTileX()) {
        text = invasionX < spawnTileX() ? army.fromWestText : army.fromEastText;
    }
    if (text != nullptr) {
        Announce(Language::GetText(text), kInvasionAnnouncement);
    }
}

void EndInvasion() {
    const bool goblins = invasionType == InvasionID::GoblinArmy;
    if (IsKnownArmy(invasionType)) {
        const Army& army = ArmyOf(invasionType);
        NPC::SetEventFlagCleared(*army.beaten, invasionType - 1);
        AchievementsHelper::NotifyProgressionEvent(army.progressionEvent);
    }
    if (goblins) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger::KilledGoblinArmy);
    }
    // Has to run before invasionType is cleared: for None, ArmyOf would fall back to the goblins
    // and announce their defeat.
    InvasionWarning();
    invasionType = InvasionID::None;
    invasionDelay = 0;
    BroadcastWorldData();
}

// Both ends of the range are included. An event whose types are not consecutive takes several rows
// with the same icon.
struct EventEnemies {
    int firstType;
    int lastType;
    int icon;
};

constexpr int kGoblinIcon = kArmyIcons + InvasionID::GoblinArmy;
constexpr int kLegionIcon = kArmyIcons + InvasionID::SnowLegion;
constexpr int kPirateIcon = kArmyIcons + InvasionID::PirateInvasion;
constexpr int kMartianIcon = kArmyIcons + InvasionID::MartianMadness;

constexpr EventEnemies kEventEnemies[] = {
    {NPCID::GoblinPeon, NPCID::GoblinSorcerer, kGoblinIcon},
    {NPCID::GoblinArcher, NPCID::GoblinArcher, kGoblinIcon},
    {NPCID::SnowmanGangsta, NPCID::SnowBalla, kLegionIcon},
    {NPCID::PirateDeckhand, NPCID::PirateCaptain, kPirateIcon},
    {NPCID::PirateShip, NPCID::PirateShip, kPirateIcon},
    {NPCID::BrainScrambler, NPCID::MartianOfficer, kMartianIcon},
    {NPCID::GrayGrunt, NPCID::MartianEngineer, kMartianIcon},
    {NPCID::MartianDrone, NPCID::Zorirar, kMartianIcon},
    {NPCID::MartianSaucerCore, NPCID::MartianSaucerCore, kMartianIcon},
    {NPCID::Scarecrow1, NPCID::HeadlessHorseman, kPumpkinMoonIcon},
    {NPCID::MourningWood, NPCID::Durezozu, kPumpkinMoonIcon},
    {NPCID::Hellhound, NPCID::Poltergeist, kPumpkinMoonIcon},
    {NPCID::ZombieElf, NPCID::ElfArcher, kFrostMoonIcon},
    {NPCID::SiegeDerudadCrystal, NPCID::SiegeLanePortal, kSiegeIcon},
    {NPCID::SiegeZedid, NPCID::SiegeDarkMageT3, kSiegeIcon},
    {NPCID::SiegeWitherBeastT2, NPCID::SiegeLightningBugT3, kSiegeIcon},
};

// Tells whether the event behind an icon is running and may show for the local player. The siege
// counts at any depth, the others only while the player is not below worldSurface. An army's icon
// turns back into its type, so 4 gives 4 - 3 = 1, the goblins.
bool IsEventOnView(int icon) {
    if (icon == kSiegeIcon) {
        return SiegeEvent::Ongoing;
    }
    if (ToDouble(LocalPlayer().position.Y) > worldSurface * kTileSize) {
        return false;
    }
    if (icon > kArmyIcons) {
        return invasionType == icon - kArmyIcons;
    }
    return !dayTime && (icon == kFrostMoonIcon ? snowMoon : pumpkinMoon);
}

/// The icon of the first event with an enemy near the view, or 0.
int FindNearbyEvent() {
    constexpr int kReach = 5000;
    const Rectangle view(ToInt(screenPosition().X), ToInt(screenPosition().Y), screenWidth(), screenHeight());
    for (int slot = 0; slot < maxNPCs; slot++) {
        const NPC& enemy = npc[slot];
        if (!enemy.active) {
            continue;
        }
        // A square of 10000 by 10000 centred on the enemy. Testing it against the whole view
        // measures the reach from the edges of the screen, not from the player.
        const Rectangle around(ToInt(enemy.position.X + ToFloat(enemy.width / 2)) - kReach,
                               ToInt(enemy.position.Y + ToFloat(enemy.height / 2)) - kReach, 2 * kReach, 2 * kReach);
        for (const EventEnemies& range : kEventEnemies) {
            if (enemy.type >= range.firstType && enemy.type <= range.lastType && IsEventOnView(range.icon) &&
                around.Intersects(view)) {
                return range.icon;
            }
        }
    }
    return 0;
}

int MoonIcon() {
    return snowMoon ? kFrostMoonIcon : kPumpkinMoonIcon;
}

int PointsToEndWave() {
    return NPC::MoonEventRequiredPointsPerWaveLookup[NPC::waveNumber];
}

// Gives 1 when there is no army or its start size is unknown, so the display never gets a maximum
// of 0 from that.
int ArmySizeForDisplay() {
    return invasionType == InvasionID::None || invasionSizeStart == 0 ? 1 : invasionSizeStart;
}

} // namespace

void StartInvasion(int type) {
    // An army worn down to 0 but not yet ended is dropped here, so it doesn't block the new one.
    if (invasionSize == 0) {
        invasionType = InvasionID::None;
    }
    const int defenders = CountDefenders();
    if (invasionType != InvasionID::None || defenders == 0) {
        return;
    }
    invasionType = type;
    // Three defenders face 80 + 40 * 3 = 200 goblins or 120 + 60 * 3 = 300 pirates.
    invasionSize = ArmyOf(type).baseSize + ArmyOf(type).sizePerPlayer * defenders;
    invasionSizeStart = invasionSize;
    invasionProgressMax = invasionSize;
    invasionProgress = 0;
    invasionProgressIcon = kArmyIcons + type;
    invasionProgressWave = 0;
    invasionWaveMax = 1;
    if (type == InvasionID::MartianMadness) {
        // One tile short of the spawn. A step is at least 1, so the first move brings it there and
        // announces the arrival.
        invasionX = spawnTileX() - 1;
        invasionWarn = 2;
    } else {
        invasionX = rand().Next(2) * maxTilesX;
        // The first step of the march takes this below 1, which announces the army at once instead
        // of after 3600 ticks.
        invasionWarn = 0;
    }
    // Guests show how it fares as soon as they know of it.
    BroadcastWorldData();
    if (NetHost()) {
        SyncAnInvasion(-1);
    }
}

bool CanStartInvasion(int, bool ignoreDelay) {
    return invasionType == InvasionID::None && (invasionDelay == 0 || ignoreDelay) && CountDefenders() > 0;
}

void UpdateInvasion() {
    if (invasionType <= InvasionID::None) {
        return;
    }
    if (invasionSize < 1) {
        EndInvasion();
        return;
    }
    const double goal = spawnTileX();
    if (invasionX == goal) {
        return;
    }
    const double step = Max(dayRate, 1);
    // Moves by at most one step and never past the spawn. From 98 with a goal of 100 and a step of
    // 5, the range 93 to 103 holds the goal, so invasionX becomes exactly 100. The equality tests
    // here and in InvasionWarning depend on that.
    invasionX = Clamp(goal, invasionX - step, invasionX + step);
    if (invasionX == goal) {
        InvasionWarning();
    } else if (--invasionWarn <= 0) {
        invasionWarn = 3600;
        InvasionWarning();
    }
}

void FakeLoadInvasionStart() {
    const Army& army = ArmyOf(invasionType);
    // Rounds up to the fewest defenders that fit the remaining size. For 130 goblins, (130 - 80) /
    // 40 = 1.25 gives 2 players and a start size of 160. Fewer than the base size count as 0
    // players, which gives the base size.
    const int players = ToInt(std::ceil(ToFloat(invasionSize - army.baseSize) / ToFloat(army.sizePerPlayer)));
    invasionSizeStart = IsKnownArmy(invasionType) ? army.baseSize + army.sizePerPlayer * Max(players, 0) : 0;
}

void CheckInvasionProgressDisplay() {
    constexpr int kShowWhenNear = 2;
    const int icon = invasionProgressMode() == kShowWhenNear ? FindNearbyEvent() : 0;
    invasionProgressNearInvasion() = icon != 0;
    // With an icon already set, the display has its figures and they are left alone.
    if (icon == 0 || invasionProgressIcon != 0) {
        return;
    }
    if (snowMoon || pumpkinMoon) {
        ReportInvasionProgress(ToInt(NPC::waveKills), PointsToEndWave(), MoonIcon(), NPC::waveNumber);
    } else if (SiegeEvent::Ongoing) {
        SiegeEvent::ReportEventProgress();
    } else {
        ReportInvasionProgress(invasionSizeStart - invasionSize, ArmySizeForDisplay(), icon, 0);
    }
}

// Stores the figures for the display and derives the number of waves: the moon events take it from
// their points table, a siege has 5 at tier 1 and 7 at tiers 2 and 3, and an army has 1.
void ReportInvasionProgress(int progress, int progressMax, int icon, int progressWave) {
    invasionProgress = progress;
    invasionProgressMax = progressMax;
    invasionProgressIcon = icon;
    invasionProgressWave = progressWave;
    const int tier = icon == kSiegeIcon ? SiegeEvent::OngoingDifficulty : 0;
    if (icon == kFrostMoonIcon || icon == kPumpkinMoonIcon) {
        invasionWaveMax = NPC::MoonEventRequiredPointsPerWaveLookup.Length() - 1;
    } else {
        invasionWaveMax = tier == 2 || tier == 3 ? 7 : tier == 1 ? 5 : 1;
    }
    ForEachOwnPlayer([](const Player&) { invasionProgressDisplayLeft = 160; });
}

void ShareInvasionProgress(int progress, int progressMax, int icon, int progressWave) {
    if (LogicHost()) {
        ReportInvasionProgress(progress, progressMax, icon, progressWave);
    }
    if (NetHost()) {
        Send(NetMessage::InvasionProgress{
            .progress = progress, .maximum = progressMax, .icon = icon, .wave = progressWave});
    }
}

// Tests the events in the same order as CheckInvasionProgressDisplay: moons, siege, army. An
// army's progress is the part already beaten, so 150 left of 200 is sent as 50.
void SyncAnInvasion(int toWho) {
    if (snowMoon || pumpkinMoon) {
        Send(NetMessage::InvasionProgress{.progress = ToInt(NPC::waveKills),
                                          .maximum = PointsToEndWave(),
                                          .icon = MoonIcon(),
                                          .wave = NPC::waveNumber},
             {.only = toWho});
    } else if (SiegeEvent::Ongoing) {
        SiegeEvent::SyncInvasionProgress(toWho);
    } else if (invasionType > InvasionID::None) {
        Send(NetMessage::InvasionProgress{.progress = invasionSizeStart - invasionSize,
                                          .maximum = ArmySizeForDisplay(),
                                          .icon = kArmyIcons + invasionType},
             {.only = toWho});
    }
}

} // namespace sod::Main
