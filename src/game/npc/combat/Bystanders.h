// Who has no part in a fight. In a shared game, what kills at a touch neither hurts nor hunts them: anybody could lead
// it to somebody who stands still.
#pragma once

namespace sod {

class NPC;
class Player;
class Projectile;

/// Whoever has not struck that creature, or has not stirred for long.
bool IsBystander(const Player& player, const NPC& npc);

/// Whether what kills at a touch leaves that player alone.
bool Spares(const NPC& npc, const Player& player);
bool Spares(const Projectile& shot, const Player& player);

/// Turns to the nearest who has a part in the fight, or to nobody.
void TargetClosestFighter(NPC& npc);

} // namespace sod
