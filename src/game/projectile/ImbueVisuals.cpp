// The dust of the owner's weapon imbue and elemental accessories.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Player.h"
#include "game/particles/Confetti.h"
#include "game/player/combat/Imbue.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/Visuals.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/HitTests.h"

namespace sod {
namespace {

using namespace ProjectileAI;

Vector2 Slipstream(const Projectile& projectile) {
    return projectile.velocity * 0.2f + Vector2(projectile.direction * 3, 0);
}

DustLook Flames(const Projectile& projectile, int type, float scale) {
    return {.type = type,
            .speed = Slipstream(projectile),
            .alpha = 100,
            .scale = scale,
            .pace = 0.7f,
            .push = {0.0f, -0.5f},
            .noGravity = true};
}

DustLook Fumes(int type) {
    return {.type = type, .alpha = 100, .pace = 0.25f, .fadeIn = 1.5f, .noGravity = true};
}

DustLook Droplets(const Projectile& projectile, int type) {
    return {.type = type, .alpha = 100, .push = {projectile.direction, 0.2f}, .noGravity = true};
}

void EmitOneIn(int chances, const DustArea& box, const DustLook& look) {
    if (OneIn(chances)) {
        Emit(box, look);
    }
}

void ShedConfetti(const Projectile& projectile, const DustArea& box) {
    const Vector2 velocity =
        projectile.velocity.Length() > 4 ? WithLength(projectile.velocity, 4) : projectile.velocity;
    if (OneIn(20)) {
        ThrowConfettiDust(box.corner, box.width, box.height, velocity);
    }
    if (OneIn(40)) {
        ThrowConfettiGore(projectile.position, velocity);
    }
}

void ShedImbue(const Projectile& projectile, Imbue imbue, const DustArea& box) {
    switch (imbue) {
    case Imbue::None:
        return;
    case Imbue::Venom:
        EmitOneIn(3, box, Fumes(DustID::Venom));
        return EmitOneIn(3, box, Fumes(DustID::Venom));
    case Imbue::CursedFlames:
        return EmitOneIn(2, box, Flames(projectile, DustID::CursedTorch, 2.5f));
    case Imbue::Fire:
        return EmitOneIn(2, box, Flames(projectile, DustID::Torch, 2.5f));
    case Imbue::Gold:
        return EmitOneIn(2, box,
                         {.type = DustID::GoldMagic,
                          .speed = Slipstream(projectile),
                          .alpha = 100,
                          .scale = 1.1f,
                          .pace = 0.5f,
                          .noGravity = true});
    case Imbue::Ichor:
        return EmitOneIn(2, box, Droplets(projectile, DustID::IchorTorch));
    case Imbue::Nanites:
        return EmitOneIn(2, box, Droplets(projectile, DustID::IceTorch));
    case Imbue::Confetti:
        return ShedConfetti(projectile, box);
    case Imbue::Poison:
        return EmitOneIn(4, box, Fumes(DustID::Poison));
    }
}

} // namespace

void EmitEnchantmentVisualsAt(const Projectile& projectile, Vector2 boxPosition, int boxWidth, int boxHeight) {
    if (projectile.noEnchantments) {
        return;
    }
    const Player& owner = OwnerOf(projectile);
    const DustArea box(boxPosition, boxWidth, boxHeight);
    if (owner.frostBurn && (projectile.melee || projectile.ranged) && projectile.friendly && !projectile.hostile) {
        EmitOneIn(projectile.MaxUpdates() * 2, box, Flames(projectile, DustID::IceTorch, 2));
    }
    if (owner.magmaStone && projectile.melee && !OneIn(3)) {
        Dust& flame = Emit(box.Grown(4), {.type = DustID::Torch,
                                          .speed = projectile.velocity * 0.2f,
                                          .alpha = 100,
                                          .scale = 2,
                                          .pace = 2,
                                          .noGravity = true});
        if (OneIn(2)) {
            flame.scale = 1.5f;
        }
    }
    if (projectile.melee || ProjectileID::Sets::IsAWhip[projectile.type]) {
        ShedImbue(projectile, static_cast<Imbue>(owner.meleeEnchant), box);
    }
}

void UpdateEnchantmentVisuals(Projectile& projectile) {
    if (projectile.npcProj) {
        return;
    }
    if (IsAnyOf(projectile.aiStyle, {ProjectileStyle::SwordSwing, ProjectileStyle::SwordSwingShot})) {
        for (const float side : {-MathHelper::PiOver4, MathHelper::PiOver4}) {
            const Vector2 edge = Utils::ToRotationVector2(projectile.rotation + side) * 70 * projectile.scale;
            const Rectangle box = Utils::CenteredRectangle(projectile.Center() + edge, Vector2(60 * projectile.scale));
            EmitEnchantmentVisualsAt(projectile, box.TopLeft(), box.Width, box.Height);
        }
        return;
    }

    Vector2 corner = projectile.position;
    if (ProjectileID::Sets::IsAWhip[projectile.type]) {
        const List<Vector2>& lash = TraceWhip(projectile);
        if (lash.Count() > 0) {
            corner += lash.Last() - projectile.Center();
        }
    }
    EmitEnchantmentVisualsAt(projectile, corner, projectile.width, projectile.height);
}

} // namespace sod
