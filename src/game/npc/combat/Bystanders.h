// Who has no part in a fight. In a shared game, neither a boss nor an army hurts them, for anybody can call one beside
// somebody who stands still, and what kills at a touch does not even hunt them. What a statue has called hurts only
// those who want to fight other players.
#pragma once

#include "base/math/Point.h"
#include "content/ids/Limits.h"

namespace sod {

struct IEntitySource;
class NPC;
class Player;
class Projectile;

/// By slot: the shots of creatures out of statues, and of traps that somebody must have laid. Only a host knows whose a
/// shot is, and tells the others.
extern Array<bool, Main::maxProjectiles + 1> shotsLetLoose;

/// Host. A guest has laid a trap or explosives there.
void NoteTrapLaid(Point cell);
/// Whether a guest has laid some there, or just beside.
bool HasTrapLaid(Point cell);

/// Whether a player has launched it. On the machine of whoever hosts a game, their player also owns what falls there or
/// is fired by a machine.
bool IsPlayers(const Projectile& shot);

/// By slot: bosses and what is fished out, and all that they let loose. Told like the above.
extern Array<bool, Main::maxNPCs + 1> creaturesCalled;
extern Array<bool, Main::maxProjectiles + 1> shotsOfCalled;

/// Whether that comes at somebody's call, or from what does.
bool IsCalled(const IEntitySource& source);
/// Host. For whom it comes.
void NoteCaller(int creature, const IEntitySource& source);
/// Host. What has come for a player who has left goes as well, unless others fight it. So nobody leaves a boss behind
/// for those who would not know better than to strike it.
void DismissCalledBy(int player);

/// In a shared game: for three seconds, on whatever machine, and without using anything.
bool StandsStill(const Player& player);

/// The player uses a weapon, or what calls a boss. For a while, whatever of theirs strikes draws them into the fight.
void TakeUpArms(const Player& player);
/// In a shared game, nobody is drawn into a fight with what somebody else has called by what strikes of itself, such as
/// a minion.
bool IsArmed(const Player& player);

/// Whether it comes only with an army, a moon, an eclipse or a siege.
bool IsOfArmy(const NPC& npc);
/// Whether that is let loose by such a creature.
bool IsOfArmy(const IEntitySource& source);
/// The player has struck one of them. For a while, all of them hurt that player.
void JoinWar(const Player& player);

/// Whoever has not struck that creature, or has not stirred for long.
bool IsBystander(const Player& player, const NPC& npc);

/// Whether that leaves the player alone.
bool Spares(const NPC& npc, const Player& player);
bool Spares(const Projectile& shot, const Player& player);

/// Turns to the nearest who has a part in the fight, or to nobody.
void TargetClosestFighter(NPC& npc);

} // namespace sod
