// Bringing in a boss for a player.
#include "game/entities/views/Bosses.h"
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/TownAchievements.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Resident.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/spawning/BossSpot.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Events.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// `NPC::mechQueen` while the group's leader is being placed.
constexpr int kMechQueenArriving = -2;
/// Stands for the group in a client's request for a boss.
constexpr int kMechQueenRequest = -16;

/// Null when the pool is full.
NPC* Summon(int playerSlot, Point feet, int type, int firstSlot = 0) {
    // Some bosses are enraged by day, and it may still be day for a guest.
    NetMessage::SendData(MessageID::SetTime);
    // The slot search starts at firstSlot, by which SpawnBoss and SpawnMechQueenLimbs influence
    // the order of the parts in the pool.
    const int slot = NPC::NewNPC(NPC::GetBossSpawnSource(playerSlot), feet.X, feet.Y, type, firstSlot);
    return slot < Main::maxNPCs ? &Main::npc[slot] : nullptr;
}

NPC* SummonAndAnnounce(int playerSlot, Point feet, int type) {
    NPC* boss = Summon(playerSlot, feet, type);
    if (boss != nullptr) {
        // The core is announced under a text key for the whole Moon Lord instead of its own type
        // name.
        NPCMessages::AnnounceAwoken(type == NPCID::MoonLordCore ? NetworkText::FromKey("Enemies.MoonLord")
                                                                : boss->GetTypeNetName());
    }
    return boss;
}

// The offset is in pixels, and a negative one lies above the centre.
Point CentreOf(const Entity& entity, int below = 0) {
    return {ToInt(entity.Center().X), ToInt(entity.Center().Y) + below};
}

/// The top middle cell of an altar near the player.
std::optional<Point> FindTempleAltar(const Player& player) {
    const Point centre{CentreOf(player).X / kTileSize, CentreOf(player).Y / kTileSize};
    std::optional<Point> altar;
    for (int x = Max(centre.X - 20, 1); x < centre.X + 20; x++) {
        for (int y = Max(centre.Y - 20, 1); y < centre.Y + 20; y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.active() && tile.type() == TileID::LihzahrdAltar && tile.frameX() == 18 && tile.frameY() == 0) {
                // The search goes on after a match, so with several altars the one furthest right
                // wins, not the nearest.
                altar = Point(x, y);
            }
        }
    }
    return altar;
}

// Without an altar in reach, or with a Golem already there, nothing happens and nothing is
// announced.
void SpawnGolem(int playerSlot) {
    const std::optional<Point> altar = FindTempleAltar(Main::player[playerSlot]);
    if (!altar || NPC::AnyNPCs(NPCID::Golem)) {
        return;
    }
    // A step of 1 looks down from the altar and -1 looks up. If 50 rows hold nothing solid, the
    // row 15 above the altar is used.
    const auto firstSolidRow = [&](int step) {
        for (int distance = 0; distance < 50; distance++) {
            if (WorldGen::SolidTile(altar->X, altar->Y + distance * step)) {
                return altar->Y + distance * step;
            }
        }
        return altar->Y - 15;
    };

    // It drops from two thirds of the way up the hall.
    const int row = (firstSolidRow(1) + 2 * firstSolidRow(-1)) / 3;
    // With the floor at row 300 and the ceiling at 270, (300 + 540) / 3 gives row 280. The 8
    // pixels reach the middle of the altar's tile.
    if (NPC* golem = SummonAndAnnounce(playerSlot, {altar->X * kTileSize + 8, row * kTileSize}, NPCID::Golem)) {
        golem->target = playerSlot;
    }
}

// The boss rises 100 pixels below the player's first bobber. The player is tested in the loop
// condition, so a dead or absent one summons nothing.
void SpawnUnderBobber(int playerSlot, int type) {
    const Player& player = Main::player[playerSlot];
    for (int slot = 0; player.active && !player.dead && slot < Main::maxProjectiles; slot++) {
        const Projectile& projectile = Main::projectile[slot];
        if (projectile.active && projectile.bobber && projectile.owner == playerSlot) {
            SummonAndAnnounce(playerSlot, CentreOf(projectile, 100), type);
            // Several bobbers in the water still bring only one boss.
            return;
        }
    }
}

void AnnounceBoss(const NPC& boss) {
    // This holds only if mechQueen already names the boss's slot, so SpawnBoss must set it before
    // announcing.
    if (boss.type == NPCID::ZirarozodUdore && boss.whoAmI == NPC::mechQueen) {
        Main::Announce(Language::GetText(MiscText::MechQueenAwoken), Main::kInvasionAnnouncement);
    } else if (boss.type == NPCID::Zazirurad) {
        // Stands for the pair, so its partner in the list below stays silent.
        Main::Announce(Language::GetText(MiscText::TwinsAwoken), Main::kInvasionAnnouncement);
    } else if (!IsAnyOf(boss.type, {NPCID::KingSlime, NPCID::Wraith, NPCID::Doderevudi, NPCID::Ghost,
                                    NPCID::MoonLordCore, NPCID::SiegeZedid, NPCID::PirateGhost})) {
        NPCMessages::AnnounceAwoken(boss.GetTypeNetName());
    }
}

bool IsMechanicalBoss(int type) {
    return IsAnyOf(type, {NPCID::Zazirurad, NPCID::Doderevudi, NPCID::ZirarozodUdore, NPCID::TheDestroyer});
}

// The leader is placed from slot 100 up and the limbs from slot 1, so that limbs can take slots
// before the leader's.
void SpawnMechQueenLimbs(int playerSlot, const NPC& leader) {
    const Point centre = CentreOf(leader);
    Summon(playerSlot, centre, NPCID::Zazirurad, 1);
    Summon(playerSlot, centre, NPCID::Doderevudi, 1);
    const NPC* worm = Summon(playerSlot, centre, NPCID::TheDestroyer, 1);
    for (const float side : {-1.0f, 1.0f}) {
        // The probes hang on the worm, so if the pool had no room for it they are left out too.
        if (NPC* probe = worm != nullptr ? Summon(playerSlot, centre, NPCID::Probe, 1) : nullptr) {
            ProbeView{*probe}.wormSlot() = ToFloat(worm->whoAmI);
            ProbeView{*probe}.side() = side;
        }
    }
}

/// Where the wall rises, and the last player who pushed it away.
struct WallStart {
    int x;
    int playerSlot = 0;
};

/// Moves toward the nearer edge of the world until no player is close.
WallStart BackAwayFromPlayers(float fromX) {
    // The step is 16 pixels, one tile, to the right in the right half of the world and to the left
    // otherwise.
    const int step = fromX / kTileSize > ToFloat(Main::maxTilesX / 2) ? 16 : -16;
    WallStart start{ToInt(fromX)};
    for (bool moved = true; moved;) {
        moved = false;
        for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
            // The distance is horizontal only. A move can bring the wall close to a player already
            // checked, so the round is repeated until nobody moves it.
            if (Main::player[slot].active && Abs(Main::player[slot].position.X - start.x) < 1200) {
                start = {start.x + step, slot};
                moved = true;
            }
        }
        // Gives up about 20 tiles from either edge, even if a player is still close.
        if (start.x < 320 || start.x / kTileSize > Main::maxTilesX - 20) {
            break;
        }
    }
    return start;
}

// Searches up and down by turns, so of two equally near rows the upper one wins. A little liquid
// is accepted; if nothing is found, the row comes back unchanged.
int NearestOpenRow(int x, int y) {
    for (int distance = 0; distance < 999; distance++) {
        for (const int row : {y - distance, y + distance}) {
            if (WorldGen::InWorld(x, row, 2) && !WorldGen::SolidTile(x, row) && Main::tile(x, row).liquid() < 100) {
                return row;
            }
        }
    }
    return y;
}

} // namespace

void NPC::SpawnOnPlayer(int plr, int Type) {
    // Only a server or a single player's game summons. For the two types named here a second one
    // is refused while the first lives.
    if (Main::NetClientOnly() || (IsAnyOf(Type, {NPCID::MoonLordCore, NPCID::Dezazudi}) && AnyNPCs(Type))) {
        return;
    }
    if (Type == NPCID::Golem) {
        SpawnGolem(plr);
    } else if (Type == NPCID::DukeFishron) {
        SpawnUnderBobber(plr, Type);
    } else if (Type == NPCID::MoonLordCore) {
        // The Moon Lord needs no ground and appears 150 pixels above the player's centre.
        SummonAndAnnounce(plr, CentreOf(Main::player[plr], -150), Type);
    } else if (const std::optional<Point> ground = FindBossSpot(Main::player[plr], Type)) {
        // If the search found no spot, no boss comes and the caller is not told.
        SpawnBoss(ground->X * kTileSize + 8, ground->Y * kTileSize, Type, plr);
    }
}

void NPC::SpawnBoss(int spawnPositionX, int spawnPositionY, int Type, int targetPlayerIndex) {
    // Any value but -1 counts, including the mark that SpawnMechQueen sets just before.
    const bool leadsMechQueen = Type == NPCID::ZirarozodUdore && mechQueen != -1;
    NPC* boss = Summon(targetPlayerIndex, {spawnPositionX, spawnPositionY}, Type, leadsMechQueen ? 100 : 1);
    if (boss == nullptr) {
        return;
    }
    if (leadsMechQueen) {
        // The real slot replaces the arrival mark here, before the announcement compares against
        // it.
        mechQueen = boss->whoAmI;
        MechSkullView{*boss}.queenSlot() = ToFloat(mechQueen);
    }

    boss->target = targetPlayerIndex;
    // Gives the boss twenty times the usual time before it vanishes for want of players near it.
    boss->timeLeft *= 20;
    // Sent after the target and the time are set, so that clients receive both.
    NPCMessages::SyncNow(boss->whoAmI);
    if (IsMechanicalBoss(Type)) {
        AchievementsHelper::CheckMechaMayhem();
    }
    AnnounceBoss(*boss);
}

// Needs a remix or getGoodWorld, and none of the mechanical bosses may be alive.
bool NPC::SpawnMechQueen(int onWhichPlayer) {
    if (Main::CountActiveNPCs([](const NPC& npc) { return IsMechanicalBoss(npc.type); }) > 0 ||
        (!Main::remixWorld && !Main::getGoodWorld)) {
        return false;
    }
    if (Main::NetClientOnly()) {
        // A client cannot summon, so it asks the server. True then means that the request was
        // sent, not that the boss came.
        NetMessage::CallEvent({.player = onWhichPlayer, .typeOrCode = kMechQueenRequest});
        return true;
    }

    // The mark must be set before the summoning, since SpawnBoss tells the group's leader from a
    // lone boss only by it.
    mechQueen = kMechQueenArriving;
    SpawnOnPlayer(onWhichPlayer, NPCID::ZirarozodUdore);
    // Looked up again because SpawnOnPlayer returns nothing. If no leader came, this also clears
    // the arrival mark.
    mechQueen = FindFirstNPC(NPCID::ZirarozodUdore);
    if (mechQueen < 0) {
        return false;
    }
    SpawnMechQueenLimbs(onWhichPlayer, Main::npc[mechQueen]);
    // SpawnBoss made this check when only the leader was there; now the limbs count as well.
    AchievementsHelper::CheckMechaMayhem();
    return true;
}

// The head appears at the old man or, failing him, at the clothier. If several match, the last in
// the pool is taken.
void NPC::SpawnSkeletron(int onWho) {
    const NPC* cursed = nullptr;
    for (NPC& npc : ActiveNPCs()) {
        if (npc.type == NPCID::OldMan) {
            // This tells the old man to vanish.
            ResidentView{npc}.isVanishing() = 1;
            // The old man is sent away even if a head is already alive and no new one is summoned.
            NPCMessages::SyncNow(npc.whoAmI);
        }
        if (npc.type == NPCID::OldMan || npc.type == NPCID::Clothier) {
            cursed = &npc;
        }
    }
    if (cursed != nullptr && !AnyNPCs(NPCID::SkeletronHead)) {
        SummonAndAnnounce(onWho, CentreOf(*cursed), NPCID::SkeletronHead);
    }
}

void NPC::SpawnWOF(Vector2 pos) {
    // The position must lie within the lowest 205 rows, and no other wall may exist, by its index
    // or by its type.
    if (pos.Y / kTileSize < ToFloat(Main::maxTilesY - 205) || Main::wofNPCIndex >= 0 || Main::NetClientOnly() ||
        AnyNPCs(NPCID::WallofFlesh)) {
        return;
    }
    const WallStart start = BackAwayFromPlayers(pos.X);
    // The clamp comes last and outranks the open row: the wall starts 10 to 80 rows below the top
    // of the underworld, even in solid ground.
    const int row = Clamp(NearestOpenRow(start.x / kTileSize, ToInt(pos.Y) / kTileSize), Main::UnderworldLayer() + 10,
                          Main::UnderworldLayer() + 80);
    // The summoning is credited to the last player who pushed the wall away, or to slot 0 if
    // nobody was close.
    SummonAndAnnounce(start.playerSlot, {start.x, row * kTileSize}, NPCID::WallofFlesh);
}

void NPC::ViolentlySpawnNerdySlime() {
    const Point centre = CentreOf(*this);
    NPC& slime = Main::npc[NewNPC(GetSpawnSourceForNPCFromNPCAI(), centre.X - 10, centre.Y, NPCID::TownSlimeBlue)];
    // Thrown upward at 10, and to either side at up to 3.
    slime.velocity = {Main::rand().NextFloatDirection() * 3, -10.0f};
    slime.netUpdate = true;
    WorldGen::CheckAchievement_RealEstateAndTownSlimes();
    // The particles start at the centre of this NPC but fly with the slime's velocity, which must
    // therefore be set first.
    ParticleOrchestrator::BroadcastParticleSpawn(ParticleOrchestraType::TownSlimeTransform,
                                                 {.PositionInWorld = Center(), .MovementVector = slime.velocity});
}

} // namespace sod
