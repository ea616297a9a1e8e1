#pragma once

namespace sod {

class Item;
class NPC;
class Player;

struct SwingPoint {
    Vector2 location;
    Vector2 outwardDirection;
};

/// A point on the swung item, from its grip (0) to its tip (1).
SwingPoint GetPointOnSwungItemPath(const Player& player, Vector2 spriteSize, float normalizedPointOnPath,
                                   float itemScale);

/// One blow, filled in as it is worked out.
struct MeleeHit {
    Player& player;
    const Item& item;
    Rectangle box;
    int damage = 0;
    float knockBack = 0;
    /// The damage after chance has varied it.
    int rolledDamage = 0;
    /// What the target lost.
    int damageDone = 0;
};

int GetWeaponCrit(const Player& player, const Item& item);
bool CanHitNPCWithMeleeHit(const Player& player, int npcIndex);
bool HasConfettiImbue(const Player& player);
void ApplyNPCOnHitEffects(const MeleeHit& hit, NPC& npc);
void ApplyPlayerOnHitEffects(const MeleeHit& hit, const Player& target);

void ItemCheck_GetMeleeHitbox(const Player& player, const Item& sItem, Rectangle heldItemFrame, bool& dontAttack,
                              Rectangle& itemRectangle);
/// Both return the hitbox, which some items change.
Rectangle ItemCheck_EmitUseVisuals(Player& player, const Item& sItem, Rectangle itemRectangle);
Rectangle ItemCheck_CatchCritters(Player& player, const Item& sItem, Rectangle itemRectangle);
void UpdateMeleeHitCooldowns(Player& player);
void ItemCheck_MeleeHitNPCs(Player& player, Item& sItem, Rectangle itemRectangle, int originalDamage, float knockBack);
void ItemCheck_MeleeHitPVP(Player& player, Item& sItem, Rectangle itemRectangle, int damage, float knockBack);
void ItemCheck_EmitHammushProjectiles(Player& player, int i, const Item& sItem, Rectangle itemRectangle, int damage);

} // namespace sod
