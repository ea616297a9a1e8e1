/*
 * Puts projectiles, NPCs, dust and gore into the world for NPC behaviours. Shoot checks for the
 * logic host itself, while the summoning functions leave that check to their callers. Summon and
 * SummonMissile hand back the new NPC so that the caller can adjust it and then pass it to
 * SendToClients; SummonFromGround sends its own.
 */
#include "game/npc/ai/Emitting.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/RandomValues.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::inline behaviour {

void Shoot(const NPC& npc, Vector2 origin, Vector2 velocity, const Shot& shot) {
    if (!Main::LogicHost()) {
        return;
    }
    const int slot = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), origin, velocity, shot.type,
                                               shot.damage, shot.knockBack, Main::myPlayer(), shot.ai0, shot.ai1);
    // Without a timeLeft of its own, the shot keeps the lifetime that NewProjectile gave it.
    if (shot.timeLeft) {
        Main::projectile[slot].timeLeft = *shot.timeLeft;
    }
}

NPC* Summon(const NPC& npc, Vector2 feet, int type, int firstSlot) {
    const int slot = NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), ToInt(feet.X), ToInt(feet.Y), type, firstSlot);
    return slot < Main::maxNPCs ? &Main::npc[slot] : nullptr;
}

NPC* SummonMissile(const NPC& npc, Vector2 feet, int type) {
    const int slot = NPC::NewNPC(npc.GetSpawnSourceForProjectileNPC(), ToInt(feet.X), ToInt(feet.Y), type);
    return slot < Main::maxNPCs ? &Main::npc[slot] : nullptr;
}

void SummonFromGround(Vector2 around, int type) {
    constexpr int kAttempts = 1000;
    for (int attempt = 0; attempt < kAttempts; ++attempt) {
        const int x = ToInt(around.X / kTileSize) + RandomBetween(-50, 50);
        int y = ToInt(around.Y / kTileSize) + RandomBetween(-50, 50) - 1;
        // Drops from the random start until the tile below is solid, and stops short of the lowest
        // rows so that it stays inside the world.
        while (y + 1 < Main::maxTilesY - 10 && !WorldGen::SolidTile(x, y + 1)) {
            ++y;
        }
        // The start lay within solid ground, so this spot is no use and another is drawn.
        if (WorldGen::SolidTile(x, y)) {
            continue;
        }
        const int slot = NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), x * kTileSize + 8, y * kTileSize, type);
        if (slot < Main::maxNPCs) {
            SendToClients(Main::npc[slot]);
        }
        // A usable spot ends the search even when the pool was full and nothing appeared.
        return;
    }
}

void SendToClients(const NPC& npc) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, npc.whoAmI);
    }
}

Dust& BodyDust(const NPC& npc, int type, Vector2 speed, int alpha, Color color, float scale) {
    return Dust::NewDustDirect(npc.position + npc.netOffset, npc.width, npc.height, type, speed.X, speed.Y, alpha,
                               color, scale);
}

void ThrowFlames(const NPC& npc, int size) {
    constexpr int kPairs = 32;
    const Vector2 corner = npc.Center() + npc.netOffset - Vector2(size / 2, size / 2);
    for (int i = 0; i < kPairs; ++i) {
        // Each pair is one large, fast flame and one small, slower one, 64 motes in all.
        for (const bool isLarge : {true, false}) {
            Dust& flame = Dust::NewDustDirect(corner, size, size, DustID::Torch, 0, 0, 100, {}, isLarge ? 2.5f : 1.5f);
            flame.velocity *= isLarge ? 3 : 2;
            flame.noGravity = true;
        }
    }
}

void PuffSmoke(Vector2 corner) {
    Gore& smoke = Gore::NewGoreDirect(corner, {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3));
    smoke.velocity = smoke.velocity * 0.3f + RandomOffset(10) * 0.05f;
}

void DripBlood(const NPC& npc, Vector2 position) {
    // The box covers the middle half of the body: for a height of 40 it starts 10 pixels down and
    // is 20 tall.
    const Vector2 corner{position.X, position.Y + npc.height * 0.25f};
    Dust::NewDustDirect(corner, npc.width, npc.height / 2, DustID::Blood, npc.velocity.X, 2).velocity *= {0.5f, 0.1f};
}

} // namespace sod::inline behaviour
