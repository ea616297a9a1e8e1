// Who has no part in a fight. In a shared game, what kills at a touch neither hurts nor hunts them: anybody could lead
// it to somebody who stands still. What a statue has called hurts only those who want to fight other players.
#pragma once

#include "content/ids/Limits.h"

namespace sod {

class NPC;
class Player;
class Projectile;

/// By slot: the shots of creatures out of statues, and of traps that somebody must have laid. Only a host knows whose a
/// shot is, and tells the others.
extern Array<bool, Main::maxProjectiles + 1> shotsLetLoose;

/// Whoever has not struck that creature, or has not stirred for long.
bool IsBystander(const Player& player, const NPC& npc);

/// Whether that leaves the player alone.
bool Spares(const NPC& npc, const Player& player);
bool Spares(const Projectile& shot, const Player& player);

/// Turns to the nearest who has a part in the fight, or to nobody.
void TargetClosestFighter(NPC& npc);

} // namespace sod
