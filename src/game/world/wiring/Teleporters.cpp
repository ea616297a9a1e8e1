#include "game/world/wiring/Teleporters.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/PerGuest.h"
#include "game/state/RemoteClient.h"
#include "game/state/SharedWorld.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Teleports.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Sleep.h"
#include "game/world/wiring/Wiring.h"

namespace sod::Wiring {
namespace {

constexpr int kZoneSize = 48;
/// Critters, with their five points of life, stay where they are.
constexpr int kLeastLife = 6;

Rectangle ZoneOver(Vector2 teleporter) {
    return {ToInt(teleporter.X * kTileSize), ToInt(teleporter.Y * kTileSize - kZoneSize), kZoneSize, kZoneSize};
}

constexpr int kTicksToRest = 180;

struct Stand {
    int ticksIdle = 0;
    /// The player has gone there themselves.
    bool isOnCarrier = false;
    int ticksWithoutActing = 0;
    /// Which way the belt went that the player has gone onto themselves.
    int beltWay = 0;
};

Netplay::PerGuest<Stand> stands;

int GroundUnder(const Player& player) {
    constexpr Vector2 kIntoGround(0, kTileSize / 2 - 1);
    const Point ground = (player.Bottom() + kIntoGround).ToTileCoordinates();
    const bool isInWorld = WorldGen::InWorld(ground.X, ground.Y);
    return isInWorld && Main::tile(ground.X, ground.Y).active() ? Main::tile(ground.X, ground.Y).type() : 0;
}

int BeltWayUnder(const Player& player) {
    return TileID::Sets::ConveyorDirection[GroundUnder(player)];
}

void MovePlayers(Rectangle zone, Vector2 shift) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Player& player = Main::player[slot];
        if (!player.active || player.dead || player.teleporting || IsAmbushed(player) ||
            !TeleporterHitboxIntersects(zone, player.Hitbox())) {
            continue;
        }

        const Vector2 arrival = player.position + shift;
        if (IsDeathTrap(player, arrival)) {
            Explain(player, player.Top(), "Game.LeadsToDeath");
            continue;
        }
        player.teleporting = true;
        player.Teleport(arrival);
        if (Main::NetHost()) {
            RemoteClient::CheckSection(slot, arrival);
            Send(NetMessage::Teleport{.index = slot, .place = arrival});
        }
    }
}

void MoveCreatures(Rectangle zone, Vector2 shift) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        // Nobody does away with a resident by a switch.
        const bool isDoomed = npc.townNPC && Collision::LavaCollision(npc.position + shift, npc.width, npc.height);
        if (npc.active && !isDoomed && !IsBroughtUp(npc, npc.position + shift) && !npc.teleporting &&
            npc.lifeMax >= kLeastLife && !npc.boss && !npc.noTileCollide &&
            !NPCID::Sets::TeleportationImmune[npc.type] && TeleporterHitboxIntersects(zone, npc.Hitbox())) {
            npc.teleporting = true;
            npc.Teleport(npc.position + shift);
        }
    }
}

void ClearTeleportingMarks() {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Main::player[slot].teleporting = false;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        Main::npc[slot].teleporting = false;
    }
}

} // namespace

void HitTeleporter(int i, int j) {
    const Tile tile = Main::tile(i, j);
    if (tile.wall() == WallID::LihzahrdBrickUnsafe && !NPC::downedPlantBoss && j > Main::worldSurface) {
        return;
    }

    const Vector2 leftCell(i - tile.frameX() / kFrameStep, j);
    const Vector2 position = leftCell + Vector2(0, tile.halfBrick() ? 0.5f : 0);
    if (_teleport[0].X == -1) {
        _teleport[0] = position;
    } else if (_teleport[0] != leftCell) {
        _teleport[1] = position;
    }
}

void Teleport() {
    const Vector2 apart = _teleport[0] - _teleport[1];
    if (Abs(apart.X) < 3 && apart.Y > -3 && apart.Y < 0) {
        return;
    }

    // Those whom the first zone sends are marked, so the second does not send them back.
    const ScopeGuard unmark(ClearTeleportingMarks);
    const Array zones{ZoneOver(_teleport[0]), ZoneOver(_teleport[1])};
    for (int from = 0; from < 2; from++) {
        const Vector2 shift(zones[1 - from].X - zones[from].X, zones[1 - from].Y - zones[from].Y);
        if (!blockPlayerTeleportationForOneIteration) {
            MovePlayers(zones[from], shift);
        }
        MoveCreatures(zones[from], shift);
    }
}

bool IsDeathTrap(const Player& player, Vector2 arrival) {
    constexpr int kLifeForDepths = 200;
    // The first steps may lead in.
    constexpr int kAround = 10;
    const Point cell = (arrival + player.Size() / 2).ToTileCoordinates();
    if (!Main::IsSharedWorld() || player.hostile || cell.Y <= Main::worldSurface) {
        return false;
    }
    for (int x = cell.X - kAround; x <= cell.X + kAround; x++) {
        for (int y = cell.Y - kAround; y <= cell.Y + kAround; y++) {
            const int wall = WorldGen::InWorld(x, y) ? Main::tile(x, y).wall() : 0;
            if ((wall == WallID::LihzahrdBrickUnsafe && !NPC::downedPlantBoss) ||
                (Main::wallDungeon[wall] && !NPC::downedBoss3)) {
                return true;
            }
        }
    }
    return cell.Y > Main::rockLayer && player.statLifeMax < kLifeForDepths;
}

bool IsBroughtUp(const NPC& npc, Vector2 arrival) {
    const float depths = ToFloat(Main::rockLayer * kTileSize);
    return Main::IsSharedWorld() && !npc.friendly && npc.position.Y > depths && arrival.Y <= depths;
}

void NoteStand(const Player& player) {
    Stand& stand = stands[player.whoAmI];
    // To lose the ground under one's feet is not one's own doing.
    const bool acts = player.velocity.X != 0 || player.controlJump || player.controlUseItem || player.controlUseTile;
    // Whoever rides a belt is not at rest.
    stand.ticksIdle = acts || player.position.X != player.oldPosition.X ? 0 : stand.ticksIdle + 1;
    if (stand.ticksIdle < kTicksToRest) {
        stand.isOnCarrier = GroundUnder(player) == TileID::Teleporter || BeltWayUnder(player) != 0;
    }
    stand.ticksWithoutActing = acts ? 0 : stand.ticksWithoutActing + 1;
    // A belt may drop them onto one that goes the other way.
    if (stand.ticksWithoutActing < kTicksToRest || player.velocity.Y != 0 || stand.beltWay == 0) {
        stand.beltWay = BeltWayUnder(player);
    }
}

bool IsUnderWay(const Player& player) {
    return stands[player.whoAmI].ticksIdle < kTicksToRest;
}

bool IsAmbushed(const Player& player) {
    const Stand& stand = stands[player.whoAmI];
    const bool wasLaidSince = !IsUnderWay(player) && !stand.isOnCarrier;
    const bool hasTurnedRound = BeltWayUnder(player) * stand.beltWay < 0;
    return Main::netMode != Main::kSinglePlayer && !player.hostile && (wasLaidSince || hasTurnedRound);
}

bool TeleporterHitboxIntersects(Rectangle teleporter, Rectangle entity) {
    const Rectangle both = Rectangle::Union(teleporter, entity);
    return both.Width <= teleporter.Width + entity.Width && both.Height <= teleporter.Height + entity.Height;
}

void ClearTeleporters() {
    _teleport.Fill({-1, -1});
}

} // namespace sod::Wiring
