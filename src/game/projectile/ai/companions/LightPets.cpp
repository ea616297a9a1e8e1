// The shadow orb and the fairies, which float beside their owner and give light.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"

namespace sod::ProjectileAI {
namespace {

bool IsOrb(const Projectile& pet) {
    return pet.type == ProjectileID::ShadowOrb;
}

int FairyDustOf(int type) {
    return type == ProjectileID::BlueFairy   ? DustID::BlueFairy
           : type == ProjectileID::PinkFairy ? DustID::PinkFairy
                                             : DustID::GreenFairy;
}

// The sprite faces against its direction value, and hovering with no sideways speed keeps the last
// facing. About one step in six sheds dust, coloured by the shader of the owner's cLight.
void Flutter(Projectile& fairy, const Player& owner) {
    if (fairy.velocity.X != 0) {
        fairy.spriteDirection = fairy.velocity.X > 0 ? -1 : 1;
    }
    fairy.rotation = fairy.velocity.X * 0.1f;
    Animate(fairy, 4, 4);
    if (OneIn(6)) {
        Emit(fairy, {.type = FairyDustOf(fairy.type), .alpha = 200, .scale = 0.8f, .pace = 0.3f}).shader =
            GameShaders::Armor.GetSecondaryShader(owner.cLight, &owner);
    }
}

// The way a pet still has to go, and how near it must be to stop.
struct Rest {
    Vector2 way;
    float distance;
};

/// The keys send the orb up and down.
Rest RestOf(const Projectile& pet, const Player& owner) {
    const Vector2 way = owner.Center() - pet.Center();
    if (!IsOrb(pet)) {
        return {way, 50};
    }
    if (owner.controlUp) {
        // While a key is held the orb aims 40 above the owner's top or below the feet, and stops
        // within 4 rather than 70 so that it really gets there.
        return {{way.X - 6, owner.position.Y - 40 - pet.Center().Y}, 4};
    }
    if (owner.controlDown) {
        return {{way.X - 6, owner.position.Y + owner.height + 40 - pet.Center().Y}, 4};
    }
    return {way, 70};
}

// Beyond 800 the pet jumps to its owner. The orb flies at a steady 3. A fairy covers at most the
// part of the way outside its resting distance: at 53 it moves 3 and stops at the edge of 50
// without overshooting.
void Follow(Projectile& pet, const Player& owner) {
    const Rest rest = RestOf(pet, owner);
    const float distance = rest.way.Length();
    if (distance > 800) {
        pet.SetCenter(owner.Center());
    } else if (distance <= rest.distance) {
        pet.velocity = Vector2::Zero;
    } else if (IsOrb(pet)) {
        pet.velocity = WithLength(rest.way, 3);
    } else {
        pet.velocity = WithLength(rest.way, Min(6.0f, distance - rest.distance));
    }
}

} // namespace

void AI_011(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    if (IsOrb(projectile)) {
        projectile.rotation += 0.02f;
    } else {
        Flutter(projectile, owner);
    }
    // A dead owner ends the pet before LiveByBuff and Follow can act on it.
    if (owner.dead) {
        projectile.Kill();
        return;
    }
    LiveByBuff(projectile);
    Follow(projectile, owner);
}

} // namespace sod::ProjectileAI
