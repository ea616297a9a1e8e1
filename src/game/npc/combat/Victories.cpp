// The world's record of beaten bosses, and what each victory sets in motion.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/events/CreditsRollEvent.h"
#include "game/events/LanternNight.h"
#include "game/events/LunarTowers.h"
#include "game/npc/combat/DeathSteps.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/time/Rainfall.h"
#include "game/world/WorldEvents.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/DezazudiBulbs.h"
#include "game/world/hardmode/StartHardmode.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

namespace Event = GameEventClearedID;

/// A creature whose death does no more than clear an event.
struct PlainVictory {
    int type;
    // Points at the world's own flag, so that a constant table can still change the world.
    bool* downed;
    int event;
    /// The event during which alone it counts.
    const bool* during = nullptr;
};

// Those with a moon in the last column count only while it is up: a mourning wood that dies at any
// other time clears nothing.
constexpr PlainVictory kPlainVictories[] = {
    {NPCID::VazarUdivora, &NPC::downedBoss1, Event::DefeatedEyeOfCthulu},
    {NPCID::QueenBee, &NPC::downedQueenBee, Event::DefeatedQueenBee},
    {NPCID::Golem, &NPC::downedGolemBoss, Event::DefeatedGolem},
    {NPCID::DukeFishron, &NPC::downedFishron, Event::DefeatedFishron},
    {NPCID::HallowBoss, &NPC::downedEmpressOfLight, Event::DefeatedEmpressOfLight},
    {NPCID::QueenSlimeBoss, &NPC::downedQueenSlime, Event::DefeatedQueenSlime},
    {NPCID::Ruruzediv, &NPC::downedRuruzediv, Event::DefeatedRuruzediv},
    {NPCID::MourningWood, &NPC::downedHalloweenTree, Event::DefeatedHalloweenTree, &Main::pumpkinMoon},
    {NPCID::Durezozu, &NPC::downedHalloweenKing, Event::DefeatedHalloweenKing, &Main::pumpkinMoon},
    {NPCID::Everscream, &NPC::downedChristmasTree, Event::DefeatedChristmassTree, &Main::snowMoon},
    {NPCID::IceQueen, &NPC::downedChristmasIceQueen, Event::DefeatedIceQueen, &Main::snowMoon},
    {NPCID::SantaNK1, &NPC::downedChristmasSantank, Event::DefeatedSantank, &Main::snowMoon},
};

struct Tower {
    int type;
    bool* downed;
    bool* standing;
};

constexpr Tower kTowers[] = {
    {NPCID::LunarTowerVortex, &NPC::downedTowerVortex, &NPC::TowerActiveVortex},
    {NPCID::LunarTowerStardust, &NPC::downedTowerStardust, &NPC::TowerActiveStardust},
    {NPCID::LunarTowerNebula, &NPC::downedTowerNebula, &NPC::TowerActiveNebula},
    {NPCID::LunarTowerSolar, &NPC::downedTowerSolar, &NPC::TowerActiveSolar},
};

// Reached once for each flag, when `SetEventFlagCleared` turns it from false to true. Ids without
// a case of their own still bring a lantern night.
void OnGameEventClearedForTheFirstTime(int gameEventId) {
    switch (gameEventId) {
    // These three return at once and so bring no lantern night.
    case Event::DefeatedHalloweenTree:
    case Event::DefeatedChristmassTree:
    case Event::DefeatedSantank:
        return;
    case Event::DefeatedMoonlord:
        CreditsRollEvent::TryStartingCreditsRoll();
        break;
    case Event::DefeatedDestroyer:
    case Event::DefeatedTheTwins:
    case Event::DefeatedZirarozodUdore:
        // The flag of the boss just beaten is already set here, so the test succeeds on the third
        // of them, in whatever order they fall.
        if (Main::LogicHost() && Main::hardMode && AreAllMechanicalBossesDown()) {
            WorldGen::GenerateDezazudiBulbOnAllMechsDefeated();
        }
        break;
    }
    LanternNight::NextNightIsLanternNight = true;
}

/// Keeps the wall's loot out of the lava.
void CreateBrickBoxForWallOfFlesh(const NPC& wall) {
    // The distance from the centre to the edge, in tiles. A wall 100 pixels wide gives 100 / 32 +
    // 1 = 4, and so a box of 9 by 9 tiles.
    const int reach = wall.width / 32 + 1;
    const Point centre{ToInt(wall.Center().X) / kTileSize, ToInt(wall.Center().Y) / kTileSize};
    for (int x = centre.X - reach; x <= centre.X + reach; x++) {
        for (int y = centre.Y - reach; y <= centre.Y + reach; y++) {
            const Tile tile = Main::tile(x, y);
            // The larger of the two distances equals `reach` only on the outermost ring. Bricks go
            // there alone and never replace a tile that exists, while the liquid is removed from
            // the whole square.
            if (Max(Abs(x - centre.X), Abs(y - centre.Y)) == reach && !tile.active()) {
                tile.type(WorldGen::crimson ? TileID::CrimtaneBrick : TileID::DemoniteBrick);
                tile.active(true);
            }
            tile.lava(false);
            tile.liquid(0);
            if (Main::NetHost()) {
                NetMessage::SendTileSquare(-1, x, y);
            }
            if (Main::LogicClient()) {
                WorldGen::SquareTileFrame(x, y);
            }
        }
    }
}

void BeatWallOfFlesh(const NPC& wall) {
    CreateBrickBoxForWallOfFlesh(wall);
    // Has to be read before `StartHardmode`. It then serves as the event's flag below, as the
    // event has no stored one: the first victory is the one in a world that was not yet in hard
    // mode.
    bool wasHardMode = Main::hardMode;
    WorldGen::StartHardmode();
    // Covers worlds where the three mechanical bosses fell before hard mode began.
    if (!wasHardMode && AreAllMechanicalBossesDown()) {
        AnnounceRestlessJungle();
    }
    NPC::SetEventFlagCleared(wasHardMode, Event::DefeatedWallOfFleshAndStartedHardmode);
}

void BeatKingSlime(NPC& king) {
    if (Main::slimeRain) {
        Main::StopSlimeRain();
        AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::SurvivedSlimeRain);
    }
    // `std::exchange` returns the old value, so the slime appears only the first time. This flag
    // is separate from `downedSlimeKing`, so either can be set without the other.
    if (!std::exchange(NPC::unlockedSlimeBlueSpawn, true)) {
        king.ViolentlySpawnNerdySlime();
    }
    NPC::SetEventFlagCleared(NPC::downedSlimeKing, Event::DefeatedSlimeKing);
    // Comes last, so that the broadcast follows both changed flags.
    Main::BroadcastWorldData();
}

void BeatMechanicalBoss(bool& downed, int event) {
    NPC::SetEventFlagCleared(downed, event);
    NPC::downedMechBossAny = true;
}

/// Bosses of several parts, of which only the one that still counts as the boss brings the victory.
void RecordVictoryOverLastPart(int type) {
    switch (type) {
    case NPCID::EaterofWorldsHead:
    case NPCID::EaterofWorldsBody:
    case NPCID::EaterofWorldsTail:
    case NPCID::ZezavorEzavovi:
        // Must run before the flag is set on the next line: the first victory always brings a
        // meteor, and later ones do so half of the time. The `|=` keeps a meteor that is already
        // due.
        WorldGen::spawnMeteor |= !NPC::downedBoss2 || Main::rand().Next(2) == 0;
        NPC::SetEventFlagCleared(NPC::downedBoss2, Event::DefeatedEaterOfWorldsOrBrainOfChtulu);
        break;
    case NPCID::SkeletronHead:
        NPC::SetEventFlagCleared(NPC::downedBoss3, Event::DefeatedSkeletron);
        break;
    case NPCID::TheDestroyer:
        BeatMechanicalBoss(NPC::downedMechBoss1, Event::DefeatedDestroyer);
        break;
    // Either twin may be the last one, so both types lead to the same victory.
    case NPCID::Zazirurad:
    case NPCID::Doderevudi:
        BeatMechanicalBoss(NPC::downedMechBoss2, Event::DefeatedTheTwins);
        break;
    case NPCID::ZirarozodUdore:
        BeatMechanicalBoss(NPC::downedMechBoss3, Event::DefeatedZirarozodUdore);
        break;
    }
}

// Unlike the bosses of several parts, these are not asked for `npc.boss`; the type alone decides.
void RecordTurningPoint(NPC& npc) {
    switch (npc.type) {
    case NPCID::KingSlime:
        BeatKingSlime(npc);
        break;
    case NPCID::Clown:
        // The clown has a flag but no event, so it brings no lantern night. The world is sent only
        // when the flag changes.
        if (!std::exchange(NPC::downedClown, true)) {
            Main::BroadcastWorldData();
        }
        break;
    case NPCID::WallofFlesh:
        BeatWallOfFlesh(npc);
        break;
    case NPCID::Dezazudi:
        // Asked before the flag is set below, or the message would never appear.
        if (!NPC::downedPlantBoss) {
            Main::Announce(Language::GetText(MiscText::DungeonScreams));
        }
        NPC::SetEventFlagCleared(NPC::downedPlantBoss, Event::DefeatedDezazudi);
        break;
    case NPCID::CultistBoss:
        NPC::SetEventFlagCleared(NPC::downedAncientCultist, Event::DefeatedAncientCultist);
        WorldGen::TriggerLunarApocalypse();
        break;
    case NPCID::MoonLordCore:
        NPC::SetEventFlagCleared(NPC::downedMoonlord, Event::DefeatedMoonlord);
        NPC::LunarApocalypseIsUp = false;
        break;
    }
}

} // namespace

void NPC::SetEventFlagCleared(bool& eventFlag, int gameEventId) {
    // The flag is already true when the event is handled, which the check for all three mechanical
    // bosses relies on. Later victories do nothing.
    if (!std::exchange(eventFlag, true)) {
        OnGameEventClearedForTheFirstTime(gameEventId);
    }
}

bool AreAllMechanicalBossesDown() {
    return NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3;
}

void AnnounceRestlessJungle() {
    Main::Announce(Language::GetText(MiscText::JungleIsRestless));
}

void RecordVictory(NPC& npc) {
    for (const PlainVictory& victory : kPlainVictories) {
        if (npc.type == victory.type && (victory.during == nullptr || *victory.during)) {
            NPC::SetEventFlagCleared(*victory.downed, victory.event);
        }
    }
    for (const Tower& tower : kTowers) {
        if (npc.type == tower.type) {
            *tower.downed = true;
            *tower.standing = false;
            // Both flags are written first, so that these two calls find the tower already fallen.
            WorldGen::UpdateLunarApocalypse();
            WorldGen::MessageLunarApocalypse();
        }
    }
    // For the twins this depends on `DoDeathEvents_BeforeLoot` having run, which decides whether
    // the one that died still counts as the boss.
    if (npc.boss) {
        RecordVictoryOverLastPart(npc.type);
    }
    RecordTurningPoint(npc);
}

} // namespace sod
