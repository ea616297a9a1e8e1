// Putting a player into the world: on entering it, after a death, and on being recalled home.

#include "game/player/combat/Respawn.h"

#include "base/core/DateTime.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/GolfState.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/net/ServerOptions.h"
#include "game/player/LocalOwner.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/Notifications.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include <ranges>

namespace sod {
namespace {

// The room is three cells wide and three high, right above the floor. For floor (50, 100) it
// covers columns 49 to 51 and rows 97 to 99, not row 100 itself. Cells that are not loaded are
// skipped, so callers never see them.
template <class Visitor>
void ForEachCellOfStandingRoom(int floorX, int floorY, Visitor visit) {
    for (int x = floorX - 1; x <= floorX + 1; x++) {
        for (int y = floorY - 3; y < floorY; y++) {
            if (const Tile tile = Main::tile(x, y); tile.IsLoaded()) {
                visit(tile, x, y);
            }
        }
    }
}

// Shared by the descent and the shaft test, so both look equally deep.
constexpr int kFarthestFloor = 50;

// Platforms and other tiles that are solid only on top count as floor; actuated tiles do not.
bool IsFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.nactive() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]);
}

// The first row in which one of three neighbouring columns has a floor wins, as a player can stand
// on an edge. With nothing in 50 rows, the starting row comes back unchanged.
int Spawn_DescendFromDefaultSpace(int x, int y) {
    for (int row = y; row < y + kFarthestFloor; row++) {
        for (int column = x - 1; column <= x + 1; column++) {
            if (IsFloor(column, row)) {
                return row;
            }
        }
    }
    return y;
}

// Looks at the single column x, unlike the descent, so a hole one tile wide under the middle
// counts as a shaft too.
bool IsAboveShaft(int x, int y) {
    return std::ranges::none_of(std::views::iota(y, y + kFarthestFloor), [x](int row) { return IsFloor(x, row); });
}

/// The place itself, or the nearest beside the shaft that begins there and would kill one arrival after the other.
Point StepAsideFromShaft(Point place) {
    constexpr int kFarthest = 50;
    constexpr int kHighestBank = 30;
    // Distance 0 tests the place itself first. After that, the left column comes before the right
    // one, and each is searched from the starting row up to 29 rows higher, so a near column beats
    // a far one whatever its height.
    for (int distance = 0; distance <= kFarthest; distance++) {
        for (const int x : {place.X - distance, place.X + distance}) {
            for (int y = place.Y; y > place.Y - kHighestBank; y--) {
                if (Player::Spawn_IsAreaAValidWorldSpawn(x, y) && !IsAboveShaft(x, y)) {
                    return {x, y};
                }
            }
        }
    }
    return place;
}

/// The whole pool that this cell is in, or it would flow back and kill one arrival after the other.
void DrainLava(Point cell) {
    Utils::PlotTileArea(cell.X, cell.Y, [cell](int x, int y) {
        constexpr int kFarthest = 30;
        const Tile tile = Main::tile(x, y);
        // The order matters: EmptyLiquid changes the world and must be reached only for lava
        // within range. The range is counted in steps along both axes, so 20 across and 10 down is
        // already outside.
        return Abs(x - cell.X) + Abs(y - cell.Y) < kFarthest && tile.liquid() > 0 && tile.lava() &&
               WorldGen::EmptyLiquid(x, y);
    });
}

void PrepareLocalUser(Player& player) {
    Main::NotifyOfEvent(Main::GameNotificationType::SpawnOrDeath);
    Main::mapTime() = Max(Main::mapTime(), 5);
    Main::instantBGTransitionCounter() = 10;
    player.FindSpawn();
    // A bed that no longer qualifies is forgotten here, and the -1 sends MoveHome to the world's
    // spawn point.
    if (!Player::CheckSpawn(player.SpawnX, player.SpawnY)) {
        player.SpawnX = -1;
        player.SpawnY = -1;
    }
    Main::maxQ = true;
    NPC::ResetNetOffsets();
    GUI::ResetItemFilters();
}

void Revive(Player& player, PlayerSpawnContext context) {
    // Someone who enters a world alive keeps the life they had; only an empty bar is refilled.
    if (player.statLife <= 0) {
        // What equipment and buffs add is not known yet to whoever enters a world.
        const int lifeMax = Max(player.statLifeMax, player.statLifeMax2);
        // Half of the maximum, but at least 100: a maximum of 400 gives 200, one of 120 gives 100.
        player.statLife = player.spawnMax ? lifeMax : Max(lifeMax / 2, 100);
        player.breath = player.breathMax;
        if (player.spawnMax) {
            player.statMana = Max(player.statManaMax, player.statManaMax2);
        }
    }
    player.dead = false;
    player.immune = true;
    player.immuneTime = context == PlayerSpawnContext::ReviveFromDeath ? 180 : 60;
    // Has to follow the lines above, since it overrides both the life and the immunity time. The
    // exchange clears the flag, so one death in PvP pays out once.
    if (std::exchange(player.pvpDeath, false)) {
        player.immuneTime = 300;
        player.statLife = player.statLifeMax;
    }
    // Players who are not hostile stay fully visible; UpdateImmunity takes the flag back when the
    // immunity ends.
    player.immuneNoBlink |= !player.hostile;
}

void MoveHome(Player& player) {
    if (player.SpawnX >= 0 && player.SpawnY >= 0) {
        Spawn_SetPosition(player, player.SpawnX, player.SpawnY);
    } else {
        player.Spawn_SetPositionAtWorldSpawn();
    }
    player.wet = false;
    player.wetCount = 0;
    player.lavaWet = false;
    player.velocity = Vector2::Zero;
    player.ResetAdvancedShadows();
    // Falls are measured from these rows. With the old values, the way home could count as a fall.
    player.fallStart = player.fallStart2 = ToInt(player.position.Y / kTileSize);
    for (int shadow = 0; shadow < Player::shadowMax; shadow++) {
        player.UpdateSocialShadow();
    }
    player.oldPosition = player.position + Player::BlehOldPositionFixer();
    player.SetTalkNPC(-1);
}

void FollowWithCamera(Player& player, Vector2 cameFrom) {
    // Half the screen's diagonal plus 100. At 1920 by 1080 that is about 1201 pixels; a shorter
    // move lets the camera glide, a longer one cuts through black.
    const float glideRange = Vector2(Main::screenWidth(), Main::screenHeight()).Length() / 2 + 100;
    const bool glides = Vector2::Distance(cameFrom, player.position) < glideRange;
    if (glides) {
        Main::SetCameraLerp(0.1f, 0);
    } else {
        Main::BlackFadeIn() = 255;
        Lighting::Clear();
        // Must read the old camera position before it is overwritten further down.
        Main::screenLastPosition() = Main::screenPosition();
        Main::instantBGTransitionCounter() = 10;
        Main::renderNow() = true;
    }
    if (Main::NetClientOnly()) {
        Netplay::AddCurrentServerToRecentList();
    }
    if (!glides) {
        Main::screenPosition() = player.Center() - Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2);
        player.ForceUpdateBiomes();
    }
}

void FinishEnteringWorld(Player& player) {
    Main::ReleaseHostAndPlayProcess();
    player.RefreshItems(true);
    player.SetPlayerDataToOutOfClassFields();
    Main::LocalGolfState().SetScoreTime();
    Deref(Main::ActivePlayerFileData()).StartPlayTimer();
    // The hook comes last, so that whatever listens finds items, golf state and play timer already
    // set up.
    Player::Hooks::EnterWorld(player.whoAmI);
}

} // namespace

void ResetFloorFlags(Player& player) {
    player.runningOnSand = player.sticky = player.slippy = player.slippy2 = player.powerrun = false;
}

void ResetToHellAndBackIfNotCompleted(Player& player) {
    if (player.ToHellAndBackStatus != Player::eToHellAndBackStatus::Completed) {
        player.ToHellAndBackStatus = Player::eToHellAndBackStatus::NotStarted;
    }
}

void Spawn_SetPosition(Player& player, int floorX, int floorY) {
    // Centres the player on the tile column and puts the feet on the tile's upper edge. With 16
    // pixel tiles, floor (100, 200) and a body of 20 by 42, the position is (1598, 3158).
    player.position = Vector2(floorX * kTileSize + 8 - player.width / 2, floorY * kTileSize - player.height);
}

// Refreshes the player's SpawnX and SpawnY as a side effect. The world's spawn tile is returned as
// it is, without the search for free room that an arrival gets.
Point HomeOf(Player& player) {
    player.FindSpawn();
    const bool hasBed = player.SpawnX >= 0 && player.SpawnY >= 0;
    return hasBed ? Point(player.SpawnX, player.SpawnY) : Point(Main::spawnTileX(), Main::spawnTileY());
}

// Every machine works out the same kind of place, but only the logic host may change tiles there.
Point PrepareArrival(Player& player) {
    Point floor;
    player.Spawn_GetPositionAtWorldSpawn(floor.X, floor.Y);
    if (Main::LogicHost()) {
        // The descent returns the floor's row, so the cell one above it is where the feet would be
        // in lava.
        DrainLava({floor.X, Spawn_DescendFromDefaultSpace(floor.X, floor.Y) - 1});
        // Whoever woke up inside blocks that are too hard for their pickaxe could never leave.
        if (floor.Y == Main::spawnTileY() && !Player::Spawn_IsAreaAValidWorldSpawn(floor.X, floor.Y)) {
            Player::Spawn_ForceClearArea(floor.X, floor.Y);
        }
    }
    return floor;
}

void Player::ResetVisibleAccessories() {
    // -1 stands for nothing worn in that place.
    face = balloon = backpack = tail = faceHead = faceFlower = balloonFront = beard = -1;
    handon = handoff = back = front = shoe = waist = shield = neck = -1;
}

// Tests for free room only, not for ground below it. Any liquid spoils the place, and cells that
// are not loaded count as free.
bool Player::Spawn_IsAreaAValidWorldSpawn(int floorX, int floorY) {
    bool clear = true;
    ForEachCellOfStandingRoom(floorX, floorY, [&](Tile tile, int, int) {
        clear &= !WorldGen::SolidOrSlopedTile(tile) && tile.liquid() == 0;
    });
    return clear;
}

void Player::Spawn_ForceClearArea(int floorX, int floorY) {
    ForEachCellOfStandingRoom(floorX, floorY, [](Tile tile, int x, int y) {
        if (WorldGen::SolidOrSlopedTile(tile)) {
            WorldGen::KillTile(x, y);
        }
        if (tile.liquid() > 0) {
            tile.lava(false);
            tile.liquid(0);
            WorldGen::SquareTileFrame(x, y);
        }
    });
    // Sent once after the loop, when all cells have their final state.
    if (Main::NetHost()) {
        constexpr int kSquareAround = 5;
        NetMessage::SendTileSquare(-1, floorX, floorY - 1, kSquareAround);
    }
}

// The result tells whether the place was moved up, not whether it is usable: false comes back both
// for a clear spawn and when no room was found. PrepareArrival therefore tests the area again.
bool Player::Spawn_GetPositionAtWorldSpawn(int& floorX, int& floorY) {
    floorX = Main::spawnTileX();
    floorY = Main::spawnTileY();
    if (Spawn_IsAreaAValidWorldSpawn(floorX, floorY)) {
        const Point place = StepAsideFromShaft({floorX, floorY});
        floorX = place.X;
        floorY = Spawn_DescendFromDefaultSpace(place.X, place.Y);
        return false;
    }
    // Climbs until the three rows above the candidate floor are free. If the floor is row 100 and
    // only row 99 is blocked, a rise of 1 checks rows 96 to 98 and the player stands on that
    // block, at row 99.
    for (int rise = 0; rise < 30; rise++) {
        if (Spawn_IsAreaAValidWorldSpawn(floorX, floorY - rise)) {
            floorY -= rise;
            return true;
        }
    }
    return false;
}

void Player::Spawn_SetPositionAtWorldSpawn() {
    const Point floor = PrepareArrival(*this);
    Spawn_SetPosition(*this, floor.X, floor.Y);
}

void Player::AdjustRespawnTimerForWorldJoining(Player& newPlayer) {
    const TimeSpan away(DateTime::UtcNow().ToBinary() - newPlayer.lastTimePlayerWasSaved);
    // Less than one tick of absence also covers a clock that was set back, which would otherwise
    // lengthen the wait.
    if (!IsLocalPlayer(newPlayer) || !newPlayer.dead || away.Ticks < 1) {
        return;
    }
    // Time away counts towards the respawn at 60 ticks a second: 20 seconds take off 1200, so a
    // timer of 900 ends at 0 and the player enters alive, while 1800 leaves 600. The cap of 1000
    // seconds applies before the conversion and keeps a long absence within int.
    newPlayer.respawnTimer = Max(newPlayer.respawnTimer - ToInt(Min(away.TotalSeconds(), 1000.0) * 60), 0);
    newPlayer.dead = newPlayer.respawnTimer > 0;
}

// Runs for remote players too; camera, messages and the entering steps are kept to the local one.
// Remote players get no bed check here, so MoveHome uses their SpawnX and SpawnY as they stand.
void Player::Spawn(PlayerSpawnContext context) {
    const bool local = IsLocalPlayer(*this);
    const bool entering = context == PlayerSpawnContext::SpawningIntoWorld;
    Main::LocalPlayer().creativeInterface = false;
    _funkytownAchievementCheckCooldown = 100;
    if (entering) {
        if (Main::netMode == Main::kSinglePlayer && unlockedBiomeTorches) {
            // The trial is won once for a character, but each world's bestiary has to hear of it.
            Main::BestiaryTracker.Kills.RegisterKill(NPCID::TorchGod);
        }
        AdjustRespawnTimerForWorldJoining(*this);
    }
    // Has to be read after the respawn timer was adjusted, since that may have ended the death
    // already.
    const bool staysDead = entering && dead;

    StopVanityActions();
    if (local) {
        PrepareLocalUser(*this);
        if (Main::NetClient()) {
            NetMessage::SendData(MessageID::PlayerSpawn, -1, -1, {}, whoAmI, static_cast<int>(context));
        }
    }

    headPosition = bodyPosition = legPosition = Vector2::Zero;
    headRotation = bodyRotation = legRotation = 0;
    rabbitOrderFrame.Reset();
    lavaTime = lavaMax;
    // Whoever enters with time left on the timer stays dead and invisible, yet is still moved home
    // below.
    if (staysDead) {
        immuneAlpha = 255;
    } else {
        Revive(*this, context);
    }

    active = true;
    // Taken before MoveHome changes the position; FollowWithCamera needs it to choose between
    // gliding and cutting.
    const Vector2 cameFrom = position;
    MoveHome(*this);
    if (local) {
        Main::npcChatCornerItem() = 0;
        FollowWithCamera(*this, cameFrom);
    }
    UpdateGraveyard(true);

    if (local && context == PlayerSpawnContext::ReviveFromDeath && difficulty == PlayerDifficultyID::Creative) {
        AutoFinchStaff();
    }
    if (local && entering) {
        FinishEnteringWorld(*this);
    }
}

} // namespace sod
