// The parts of `Projectile::Damage`.
#pragma once

#include "base/collections/DictionaryIntArray.h"

namespace sod {

class Entity;
class NPC;
class Player;
class Projectile;

/// What a hit means for the rest of the pass.
enum class Scan { GoesOn, SkipsOtherCreatures, Ends };

/// What its damage is multiplied by in this pass.
float DamageMultiplier(const Projectile& projectile);

// `box` is the projectile's damage box. The first two run on the owner's machine only.
[[nodiscard]] Scan HitCreatures(Projectile& projectile, Rectangle box, float multiplier);
void HitRivalPlayers(Projectile& projectile, Rectangle box, float multiplier);
/// Each machine decides for its own players.
void HitLocalPlayers(Projectile& projectile, Rectangle box);
void BombsHurtPlayers(Projectile& bomb, Rectangle box, int playerIndex);

// What hits on creatures and on players have in common.
/// -1 when the victim's middle is left of the source's, else 1.
int SideOf(const Entity& victim, const Entity& source);
/// Sends a boomerang that is on its way out home.
void TurnBoomerangBack(Projectile& boomerang);
/// Makes an explosive, or an explosive arrow, go off on its victim.
void TriggerOnContact(Projectile& projectile, const Entity& victim);
/// Reels in a hook or a chained weapon. False for anything else.
bool ReelInAfterHit(Projectile& projectile);
void ScatterImbueConfetti(const Projectile& projectile, const Entity& victim);

/// One hit on a creature, filled in as it is worked out.
struct CreatureHit {
    Projectile& projectile;
    Player& owner;
    NPC& npc;
    int slot;
    /// The projectile's own, or those of its dragon's head.
    DictionaryIntArray& cooldowns;
    /// Neither a trap's nor a resident's. Only these crit and set off the owner's equipment.
    bool byPlayer;

    int damage = 0;
    float knockBack = 0;
    int armorPenetration = 0;
    float armorPenetrationShare = 0;
    bool crit = false;
    int direction = 0;
    /// What the creature lost.
    int dealt = 0;
};

// The stages of that hit, in their order.
/// The laser that does something else on every hit.
void ScrambleZapinatorLaser(Projectile& laser);
/// Rolls the damage, the crit and the whip tags. False when the pass ends here, without a strike.
[[nodiscard]] bool RollDamage(CreatureHit& hit, float multiplier);
/// Lets the type and its victim change the damage, and the projectile bounce, stick or weaken.
void ReactBeforeStrike(CreatureHit& hit);
void ChooseStrikeDirection(CreatureHit& hit);
/// What the owner gains from the strike.
[[nodiscard]] Scan RewardStrike(CreatureHit& hit);
/// Notes when the creature may be hit again. False when nothing more is to happen to any creature in this pass.
[[nodiscard]] bool RecordImmunity(CreatureHit& hit);
void ReactAfterHit(CreatureHit& hit);

} // namespace sod
