#include "game/world/wiring/Teleporters.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/RemoteClient.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Teleports.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Wiring.h"

namespace sod::Wiring {
namespace {

constexpr int kZoneSize = 48;
/// Critters, with their five points of life, stay where they are.
constexpr int kLeastLife = 6;

Rectangle ZoneOver(Vector2 teleporter) {
    return {ToInt(teleporter.X * kTileSize), ToInt(teleporter.Y * kTileSize - kZoneSize), kZoneSize, kZoneSize};
}

void MovePlayers(Rectangle zone, Vector2 shift) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Player& player = Main::player[slot];
        if (!player.active || player.dead || player.teleporting || !TeleporterHitboxIntersects(zone, player.Hitbox())) {
            continue;
        }

        const Vector2 arrival = player.position + shift;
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
        if (npc.active && !npc.teleporting && npc.lifeMax >= kLeastLife && !npc.boss && !npc.noTileCollide &&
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

    const Vector2 position(i - tile.frameX() / kFrameStep % 3, ToFloat(j) + (tile.halfBrick() ? 0.5f : 0));
    if (_teleport[0].X == -1) {
        _teleport[0] = position;
    } else if (_teleport[0] != position) {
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

bool TeleporterHitboxIntersects(Rectangle teleporter, Rectangle entity) {
    const Rectangle both = Rectangle::Union(teleporter, entity);
    return both.Width <= teleporter.Width + entity.Width && both.Height <= teleporter.Height + entity.Height;
}

void ClearTeleporters() {
    _teleport.Fill({-1, -1});
}

} // namespace sod::Wiring
