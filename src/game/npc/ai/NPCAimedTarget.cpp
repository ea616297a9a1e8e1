/*
 * Fills one kind of target from an NPC, a player or a player's tank pet, through a shared helper
 * that takes over the entity's box, size, position and velocity.
 */
#include "game/state/NPCAimedTarget.h"

#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"

namespace sod {
namespace {

void AimAt(NPCAimedTarget& target, NPCTargetType type, const Entity& entity) {
    target.Type = type;
    target.Hitbox = entity.Hitbox();
    target.Width = entity.width;
    target.Height = entity.height;
    target.Position = entity.position;
    target.Velocity = entity.velocity;
}

} // namespace

NPCAimedTarget::NPCAimedTarget(const NPC& npc) {
    AimAt(*this, NPCTargetType::NPC, npc);
}

NPCAimedTarget::NPCAimedTarget(const Player& player, bool ignoreTank) {
    // A negative tankPet means there is none; otherwise it is the pet's projectile slot.
    if (!ignoreTank && player.tankPet >= 0) {
        AimAt(*this, NPCTargetType::PlayerTankPet, Main::projectile[player.tankPet]);
    } else {
        AimAt(*this, NPCTargetType::Player, player);
    }
}

} // namespace sod
