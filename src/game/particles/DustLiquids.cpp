// Drops, bubbles, and the glow of ice and crystal.

#include "content/ids/DustID.h"
#include "game/particles/DustRules.h"
#include "game/state/GameRandom.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/light/Lighting.h"

namespace sod::DustRules {
namespace {

void Splash(Dust& dust) {
    // A drop without sideways speed counts as at rest. It shrinks a little each tick, and at once
    // to nothing inside a block.
    if (dust.velocity.X == 0) {
        dust.scale = Collision::SolidCollision(dust.position, 2, 2) ? 0 : dust.scale;
        dust.rotation += 0.5f;
        dust.scale -= 0.01f;
    }
    if (Collision::WetCollision(dust.position, 4, 4)) {
        // Liquid uses the drop up quickly. Starting from an alpha of 170, the 22 added per tick
        // pass 255 on the fourth tick. In the open, 2 per tick take 43.
        dust.alpha += 20;
        dust.scale -= 0.1f;
    }
    dust.alpha += 2;
    dust.scale = dust.alpha > 255 ? 0 : dust.scale - 0.005f;
    // The limit on the fall is applied before the extra pull that dust with `noGravity` gets
    // below.
    dust.velocity.Y = Min(dust.velocity.Y, 4);

    if (dust.noGravity) {
        dust.rotation += dust.velocity.X < 0 ? -0.2f : 0.2f;
        dust.scale += 0.03f;
        dust.velocity.X *= 1.05f;
        dust.velocity.Y += 0.15f;
    }
}

void SplashThickly(Dust& dust) {
    dust.scale += 0.03f;
    // The drop is pulled down only until it has grown to a scale of 1. Its sideways speed keeps
    // rising by 8 percent a tick.
    dust.velocity.Y += dust.scale < 1 ? 0.075f : 0;
    dust.velocity.X *= 1.08f;
    dust.rotation += dust.velocity.X > 0 ? 0.01f : -0.01f;
    if (dust.type == DustID::Lava) {
        Lighting::AddLight(dust.position + Vector2(0, 16), Vector3(1, 0.3f, 0.1f) * Glow(dust, 0.6f));
    }
}

/// A bubble rises until it reaches the surface.
void RiseAsBubble(Dust& dust) {
    // The test looks 8 pixels above the bubble, so it ends just before it would break the surface.
    if (Collision::WetCollision(dust.position - Vector2(0, 8), 4, 4)) {
        const bool thick = dust.type != DustID::AirBubble;
        dust.alpha += Main::rand().Next(2);
        // Lava and honey shrink, fade faster and rise at 0.2, while air bubbles grow and rise at
        // 0.5. An alpha above 255 cuts the size to nothing first.
        dust.scale = (dust.alpha > 255 ? 0 : dust.scale) + (thick ? -0.01f : 0.005f);
        dust.alpha += thick ? 1 : 0;
        dust.velocity.Y = thick ? -0.2f : -0.5f;
        dust.velocity.X = Clamp(dust.velocity.X + Main::rand().Next(-10, 10) * 0.002f, -0.25f, 0.25f);
    } else {
        dust.scale = 0;
    }
    if (dust.type == DustID::Lava) {
        // The light has a floor of 0.4, so a small bubble still glows. A scale of 1 gives 0.7, and
        // the cap of 1 is reached at a scale of 2.
        Emit(dust, Vector3(1, 0.5f, 0.3f) * Min(dust.scale * 0.3f + 0.4f, 1));
    }
}

} // namespace

void ReactToLiquid(Dust& dust) {
    using namespace DustID;
    switch (dust.type) {
    case Water:
    case PlainSplash:
    case CorruptWater:
    case JungleWater:
    case HallowedWater:
    case SnowWater:
    case DesertWater:
    case UndergroundWater:
    case CavernWater:
    case BloodMoonWater:
    case CrimsonWater:
    case SomethingRed:
    case DesertWater2:
    case ShimmerSplash:
        return Splash(dust);
    case Blood:
    case GreenBlood:
        dust.scale -= dust.type == Blood || dust.noGravity ? 0.04f : 0;
        break;
    case Lava:
    case Honey:
        // `noGravity` tells a flying splash from a bubble that rises inside the liquid.
        return dust.noGravity ? SplashThickly(dust) : RiseAsBubble(dust);
    case DustID::AirBubble:
        return RiseAsBubble(dust);
    case MagicIce:
    case FrostBolt:
        // `noLight` dims these types to a tenth and does not put them out.
        return Emit(dust, Vector3(0, 0.8f, 1) * (Glow(dust) * (dust.noLight ? 0.1f : 1)));
    case FrostHydra:
        return Emit(dust, Vector3(0.1f, 0.7f, 1) * (Glow(dust) * (dust.noLight ? 0.1f : 1)));
    case Haven:
        if (!dust.noLightEmittence) {
            Emit(dust, Vector3(0.1f, 1, 0.4f) * Glow(dust, 0.5f));
        }
        break;
    case BlueCrystalShard:
        return Emit(dust, Vector3(0.1f, 0.2f, 1) * Glow(dust, 0.3f));
    case PurpleCrystalShard:
        return Emit(dust, Vector3(0.5f, 0, 1) * Glow(dust, 0.3f));
    default:
        break;
    }
}

} // namespace sod::DustRules
