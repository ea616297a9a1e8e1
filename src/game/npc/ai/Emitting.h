// What a behaviour puts into the world: projectiles, creatures and dust.
#pragma once

#include "game/entities/Dust.h"
#include "game/entities/NPC.h"

namespace sod::inline behaviour {

struct Shot {
    int type;
    int damage;
    float knockBack = 0;
    float ai1 = 0;
    /// In place of the projectile's own lifetime.
    std::optional<int> timeLeft{};
    float ai0 = 0;
};

/// Fires a hostile projectile. Does nothing on a guest, who is told of it.
void Shoot(const NPC& npc, Vector2 origin, Vector2 velocity, const Shot& shot);

/// Spawns a creature with its feet at a point, or gives null when the pool is full. Only the logic host may call this.
NPC* Summon(const NPC& npc, Vector2 feet, int type, int firstSlot = 0);

/// Spawns a creature that is a spell or spit, with its feet at a point. Only the logic host may call this.
NPC* SummonMissile(const NPC& npc, Vector2 feet, int type);

/// Calls a creature up from the ground within 50 tiles of a point. Only the logic host may call this.
void SummonFromGround(Vector2 around, int type);

/// On a server, sends a new creature at once instead of leaving it to the next routine update.
void SendToClients(const NPC& npc);

/// A mote of dust somewhere on the body, where this machine shows it.
Dust& BodyDust(const NPC& npc, int type, Vector2 speed = {}, int alpha = 0, Color color = {}, float scale = 1);

/// An explosion's flames, in a square around the creature's centre.
void ThrowFlames(const NPC& npc, int size);

/// A cloud of an explosion's smoke, with its corner at a point.
void PuffSmoke(Vector2 corner);

/// A drop of blood falling from the middle of a box whose corner is `position`.
void DripBlood(const NPC& npc, Vector2 position);

} // namespace sod::inline behaviour
