// A heart that beats and glows, a cube that does not like the dark, and a lump of dirt.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/PlayerPool.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/projectile/ai/companions/pouncers/Pouncer.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/RandomUtils.h"
#include "game/state/TypeProperties.h"
#include "game/world/framing/Framing.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Gives the three rolling pets what sets them apart: the heart's light and drops, the cube's fear
// and screams, and the block's dirt. Prepare calls RollAsPet in each step before the pet moves,
// while FlyBack and Walk call the two functions that shed dirt. What a pet remembers is kept in
// its localAI slots: 0 and 1 for the cube, 2 for the block. Only the cube can act against its
// owner or be destroyed here, and its burning is settled before its brooding.
void Beat(const Pouncer& pet) {
    Projectile& heart = pet.body;
    Glow(heart, {0.9f, 0.1f, 0.3f});
    Animate(heart, heart.frame == 0 || heart.frame == 2 ? 12 : 6);
    const Vector2 up = (-Vector2::UnitY).RotatedBy(ToDouble(heart.rotation + heart.direction * 0.2f));
    Dust& drop = Emit(heart.Center() + up * 10 - Vector2(4, 4),
                      {.type = DustID::Blood,
                       .speed = up,
                       .pace = 0,
                       .push = Utils::RotatedByRandom(up, ToDouble(MathHelper::PiOver4)) * 3.5f,
                       .size = 1,
                       .noGravity = true});
    drop.shader = GameShaders::Armor.GetSecondaryShader(pet.owner.cLight, &pet.owner);
}

// Names the slots that the cube uses. It holds references, so writing through a const Cube changes
// the real projectile and player.
struct Cube {
    Projectile& cube;
    Player& owner;

    float& heat() const { return cube.localAI[0]; }
    /// Rises while the cube and its owner are in the dark.
    float& fear() const { return cube.localAI[1]; }
    // Kept for each owner and not for each cube, so it outlasts a cube that burns. Test HasOwner
    // first, as the owner is the index.
    float& screamCooldown() const { return Projectile::CompanionCubeScreamCooldown_[cube.owner]; }
    bool HasOwner() const { return cube.owner >= 0 && cube.owner < 255; }
};

void Scream(const Cube& cube) {
    if (cube.HasOwner() && cube.screamCooldown() == 0) {
        // At 60 steps a second this is one minute. RollCube counts it down.
        cube.screamCooldown() = 3600;
        SoundEngine::PlaySound(OneIn(10) ? SoundID::NPCDeath61 : SoundID::NPCDeath59, cube.cube.position);
    }
}

[[nodiscard]] Step BurnInLava(const Cube& cube) {
    constexpr float kBurnt = 20;
    const Tile tile = Framing::GetTileSafely(cube.cube.Center().ToTileCoordinates());
    const bool inLava = tile.liquid() > 0 && tile.lava();
    // Heat falls as fast as it rises, so 12 steps in lava and 5 outside leave 7. It takes 20 steps
    // without a break to burn a cool cube.
    cube.heat() = Clamp(cube.heat() + (inLava ? 1 : -1), 0.0f, kBurnt);
    if (cube.heat() < kBurnt) {
        return Step::Continues;
    }
    Scream(cube);
    return KillAndEnd(cube.cube);
}

bool IsInTheDark(const Entity& entity) {
    const Vector3 light = Lighting::GetCountedLight(entity.Center().ToTileCoordinates());
    // The length joins all three colours: a grey of 0.08 gives about 0.14 and is dark, while 0.09
    // gives about 0.16 and is not.
    return Color(light * Lighting::GlobalBrightness).ToVector3().Length() < 0.15f;
}

void Stab(const Cube& cube) {
    Player& owner = cube.owner;
    // One time in five it makes only a sound and does no harm, but still needs a long time to grow
    // afraid again.
    if (OneIn(5)) {
        SoundEngine::PlaySound(SoundID::Item16, cube.cube.Center());
        cube.fear() = -600;
        return;
    }
    SoundEngine::PlaySound(SoundID::Item1, cube.cube.Center());
    owner.Hurt(PlayerDeathReason::ByOther(6), 3, 0);
    // The hit would leave the owner immune for a while. Clearing that keeps the cube's small stab
    // from shielding the owner against real blows.
    owner.immune = false;
    owner.immuneTime = 0;
    // Gives -300 to -590 in steps of 10, which the fear must climb back through in the dark.
    cube.fear() = ToFloat(Main::rand().Next(30) * -10 - 300);
}

/// It cannot be trusted with one who stands still in the dark.
void BroodInTheDark(const Cube& cube) {
    const Player& owner = cube.owner;
    if (IsInTheDark(cube.cube) && IsInTheDark(owner)) {
        cube.fear()++;
    } else if (cube.fear() > 0) {
        cube.fear()--;
    }
    cube.fear() = Clamp(cube.fear(), -3600.0f, 120.0f);
    // The limit is drawn in each step from 30 to 119, so a stab is possible from a fear of 31 and
    // certain to pass this test at 120.
    if (cube.fear() > Main::rand().Next(30, 120) && !owner.immune && owner.velocity == Vector2::Zero) {
        Stab(cube);
    }
}

void RollCube(const Pouncer& pet) {
    const Cube cube{pet.body, pet.owner};
    if (cube.HasOwner()) {
        cube.screamCooldown() = Max(cube.screamCooldown() - 1, 0.0f);
    }
    // Burning is tested on every machine that runs this, but only the owner's own client lets the
    // cube brood, as that can hurt the owner.
    if (BurnInLava(cube) == Step::Continues && IsOwnedHere(pet.body) && Main::LogicClient() && cube.HasOwner()) {
        BroodInTheDark(cube);
    }
}

// This is 15 degrees.
constexpr double kScatter = ToDouble(MathHelper::Pi) / 12;

} // namespace

void RollAsPet(const Pouncer& pet) {
    pet.body.rotation += pet.body.velocity.X / 20;
    if (pet.body.type == CrimsonHeart) {
        Beat(pet);
    } else if (pet.body.type == CompanionCube) {
        RollCube(pet);
    }
}

void ShedDirtInFlight(const Pouncer& pet) {
    const Projectile& block = pet.body;
    if (block.type == DirtiestBlock && Main::LocalPlayer().miscCounter % 3 == 0) {
        Emit({block.position - Vector2(2, 2), 20, 20},
             {.type = DustID::Dirt,
              .scale = 0.8f,
              .pace = 0,
              .push = Utils::RotatedByRandom(block.velocity * -0.25f, kScatter)});
    }
}

void ShedDirtOnLanding(const Pouncer& pet, bool stands) {
    const Projectile& block = pet.body;
    // Remembers that the dirt for this landing is already shed. Leaving the ground clears it.
    float& hasLanded = pet.body.localAI[2];
    if (block.type != DirtiestBlock) {
        return;
    }
    if (!stands) {
        hasLanded = 0;
    } else if (FirstTime(hasLanded)) {
        for (int i = 0; i < 6; i++) {
            // A plain landing has a vertical speed of 0 here and sprays upwards at 2. If a jump of
            // -8 began in the same step, 8 * 0.25 - 2 leaves 0.
            const Vector2 spray(block.velocity.X * 0.25f, Abs(block.velocity.Y) * 0.25f - 2);
            Emit({block.position + block.velocity, 16, 16},
                 {.type = DustID::Dirt, .scale = 0.8f, .pace = 0, .push = Utils::RotatedByRandom(spray, kScatter)});
        }
    }
}

} // namespace sod::ProjectileAI
