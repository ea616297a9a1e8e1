// The light that dust sheds, and the things that it follows.

#include "content/ids/DustID.h"
#include "content/ids/TorchID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/particles/DustRules.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod::DustRules {
namespace {

// Adds the step that the entity made since its old position, so the dust keeps its distance and
// its own motion. The result tells whether there was an entity, not whether it moved.
bool Follow(Dust& dust, const Entity* entity) {
    if (entity != nullptr) {
        dust.position += entity->position - entity->oldPosition;
    }
    return entity != nullptr;
}

void FollowLiveProjectile(Dust& dust) {
    // `AsProjectile` returns the slot even after the projectile has ended, so `active` is tested
    // before following.
    if (const Projectile* projectile = dust.customData.AsProjectile(); projectile && projectile->active) {
        Follow(dust, projectile);
    }
}

/// Sparks thrown off by a player keep up for their first tick only.
void FollowPlayerOnce(Dust& dust) {
    if (FollowPlayer(dust)) {
        // With the attachment gone, `AsPlayer` returns null on the next tick and the dust goes its
        // own way.
        dust.customData = {};
    }
}

/// A light that falls off with the square of its strength.
void EmitSquared(const Dust& dust, float strength, Vector3 hue) {
    Emit(dust, hue * (strength * strength));
}

void ShineAsGem(Dust& dust) {
    // The hues are found by distance from `GemAmethyst`, so the gem types must stay consecutive
    // and in this order. Types above `GemDiamond` shine white.
    constexpr Vector3 kHues[] = {{0.9f, 0, 0.9f}, {0.9f, 0.9f, 0}, {0, 0.1f, 1.3f},
                                 {0, 1, 0.1f},    {1, 0.1f, 0.1f}, {1.3f, 1.3f, 1.3f}};
    if (Emits(dust)) {
        EmitSquared(dust, Glow(dust, 0.6f),
                    dust.type <= DustID::GemDiamond ? kHues[dust.type - DustID::GemAmethyst] : Vector3::One);
    }
    // An attachment holds one kind of content, so at most one of these two calls moves the dust.
    FollowPlayer(dust);
    FollowLiveProjectile(dust);
}

/// Flames that carry 0 or 1 die down in blocks; with 1 they also die down in the air.
void Smoulder(Dust& dust) {
    const int* mode = dust.customData.AsInt();
    // Dust that carries no number, or one other than 0 and 1, is left alone.
    if (mode == nullptr || (*mode != 0 && *mode != 1)) {
        return;
    }
    if (*mode == 1) {
        dust.scale *= 0.98f;
        dust.velocity.Y *= 0.98f;
    }
    SettleInBlocks(dust);
}

void SpiralIntoPlayer(Dust& dust) {
    // The light is taken from the scale before this tick changes it.
    EmitSquared(dust, dust.scale * 0.6f, {0.5f, 0.9f, 1});
    dust.scale += 0.02f;
    if (const Player* player = dust.customData.AsPlayer()) {
        const Vector2 away = dust.position - player->Center();
        // The size is capped by the distance, so the dust dwindles on its way in: 72 pixels away
        // allows a scale of 2, and 24 pixels allows 0.
        dust.scale = Min(dust.scale, away.Length() / 24 - 1);
        // The pull grows as the dust comes closer: 1 at 100 pixels, and 2 from 50 pixels inwards,
        // where the divisor stops falling.
        dust.velocity -= away.SafeNormalize(Vector2::Zero) * (100 / Max(50.0f, away.Length()));
    }
}

// Growth waits while `fadeIn` is set; the slowing does not.
void Hover(Dust& dust) {
    dust.velocity *= 0.93f;
    dust.scale += dust.fadeIn == 0 ? 0.0025f : 0;
}

/// An ember that glides, and moves with the player it came from.
void Glide(Dust& dust, float shrink = 0.0025f) {
    if (dust.noGravity) {
        Hover(dust);
    }
    dust.velocity *= Vector2(0.97f, 0.99f);
    dust.scale -= shrink;
    FollowPlayer(dust);
}

void HoverOrFall(Dust& dust) {
    if (dust.noGravity) {
        Hover(dust);
    } else if (dust.type == DustID::GreenRocket) {
        // The green rocket is the one type here that climbs and grows when gravity applies. The
        // others slow down and shrink.
        dust.velocity = dust.velocity * 0.98f - Vector2(0, 0.1f);
        dust.scale += 0.0025f;
    } else {
        dust.velocity *= 0.95f;
        dust.scale -= 0.0025f;
    }
}

void ShineAsFirework(const Dust& dust, int colour) {
    constexpr Vector3 kHues[] = {{1, 0.5f, 0.4f}, {0.4f, 1, 0.6f}, {0.3f, 0.5f, 1}, {0.9f, 0.9f, 0.3f}};
    // An index past the fourth hue sheds no light. Callers must not pass a negative one.
    if (colour < std::ssize(kHues)) {
        Emit(dust, kHues[colour] * Glow(dust));
    }
}

} // namespace

void Emit(const Dust& dust, Vector3 light) {
    // Light belongs to whole tiles, so the pixel position is reduced to the cell that holds it.
    const Point cell(ToInt(dust.position.X / kTileSize), ToInt(dust.position.Y / kTileSize));
    Lighting::AddLight(cell.X, cell.Y, light.X, light.Y, light.Z);
}

// Takes a torch style in place of a colour and leaves the choice of colour to `Lighting`.
void EmitTorch(const Dust& dust, int torch, float amount) {
    const Point cell(ToInt(dust.position.X / kTileSize), ToInt(dust.position.Y / kTileSize));
    Lighting::AddLight(cell.X, cell.Y, torch, amount);
}

bool FollowPlayer(Dust& dust) {
    return Follow(dust, dust.customData.AsPlayer());
}

bool FollowNPC(Dust& dust) {
    return Follow(dust, dust.customData.AsNPC());
}

void Jitter(Dust& dust, int steps, float size) {
    // Both ends are included. With 10 steps of 0.02 each axis changes by -0.2 to 0.2, and the two
    // are rolled separately.
    dust.velocity.X += Main::rand().Next(-steps, steps + 1) * size;
    dust.velocity.Y += Main::rand().Next(-steps, steps + 1) * size;
}

// Tests a box of 10 by 10 pixels centred on the dust. Returns true when the dust has been slowed,
// so that callers such as `BlowInWind` do not then overwrite its speed. Dust with `fadeIn` set
// passes through blocks.
bool SettleInBlocks(Dust& dust, float shrink) {
    if (dust.fadeIn != 0 || !Collision::SolidCollision(dust.position - Vector2(5), 10, 10)) {
        return false;
    }
    dust.scale *= shrink;
    dust.velocity *= 0.25f;
    return true;
}

void BeforeMove(Dust& dust) {
    using namespace DustID;
    if (dust.type == KryptonMoss || dust.type == XenonMoss || dust.type == ArgonMoss || dust.type == VioletMoss) {
        dust.scale *= 0.96f;
        dust.velocity.Y -= 0.01f;
    } else if (dust.type == Lava) {
        Dust::lavaBubbles++;
    }
}

// Applies what a type needs in one case: light, shrinking, and following the entity it is attached
// to. Types without a case are left as they are.
void AfterMove(Dust& dust) {
    using namespace DustID;
    switch (dust.type) {
    case ShimmerSpark:
        Emit(dust, dust.color.ToVector3() * dust.scale);
        dust.scale *= 0.97f;
        break;
    case LavaMoss:
        dust.noGravity = true;
        dust.scale += 0.015f;
        break;
    case GemAmethyst:
    case GemTopaz:
    case GemSapphire:
    case GemEmerald:
    case GemRuby:
    case GemDiamond:
    case FrostBolt:
    case OrangeStainedGlass:
        return ShineAsGem(dust);
    case AmberBolt:
        if (!dust.noLight) {
            Emit(dust, Vector3(0.9f, 0.6f, 0) * (dust.scale * 0.6f));
        }
        break;
    case Granite:
        return FollowLiveProjectile(dust);
    case Torch:
    case IceTorch:
    case OrangeTorch:
    case SolarFlare:
        return Smoulder(dust);
    case PortalBolt:
    case PortalBoltTrail:
        if (!dust.noLight) {
            Emit(dust, dust.color.ToVector3() * (dust.scale * 0.4f));
        }
        // The attachment is either a projectile, followed every tick, or a player, followed once
        // and then cleared.
        Follow(dust, dust.customData.AsProjectile());
        return FollowPlayerOnce(dust);
    case DrillBeam:
        return SpiralIntoPlayer(dust);
    case Raindrop:
    case SpentDrop:
        dust.scale -= 0.03f;
        dust.rotation += dust.velocity.X * 0.3f;
        break;
    case WaterMagic:
        return EmitSquared(dust, Glow(dust, 0.5f), {0, 0.25f, 1});
    case RedLaser:
        dust.rotation++;
        if (!dust.noLight) {
            EmitSquared(dust, Glow(dust, 0.25f), {1, 0.2f, 0.1f});
        }
        return FollowPlayerOnce(dust);
    case AncientLight:
        if (Emits(dust)) {
            Emit(dust, Vector3(0.4f, 0.6f, 0.7f) * Glow(dust, 0.3f));
        }
        return Glide(dust);
    case CrystalPulse:
    case CrystalPulse2:
        return EmitSquared(dust, Glow(dust, dust.type == CrystalPulse ? 0.35f : 0.25f), {0.9f, 0.1f, 0.75f});
    case WaterDrop:
        // For a water drop, `noLight` decides whether touching a block ends it.
        if (dust.noLight && Collision::SolidCollision(dust.position, 4, 4)) {
            Dust::SetNotActive(dust);
        }
        break;
    case FoodPiece:
        // Food is slowed in blocks but keeps its size, which is why it does not use
        // `SettleInBlocks`.
        if (dust.fadeIn == 0 && Collision::SolidCollision(dust.position - Vector2(4), 8, 8)) {
            dust.velocity *= 0.25f;
        }
        break;
    case SparksMech:
    case DustID::YellowSpark:
        dust.rotation = 0;
        return Emit(dust, Color(255, dust.type == SparksMech ? 48 : 217, 48).ToVector3() * Glow(dust, 0.08f));
    case LeafCrystal:
        return EmitSquared(dust, dust.scale * 0.2f, {0.25f, 1, 0.5f});
    case PulseBolt:
        dust.scale -= 0.1f;
        return EmitSquared(dust, dust.scale * 0.4f, {0.1f, 0.6f, 1});
    case DryadLeaf:
        return EmitSquared(dust, dust.scale * 0.25f, {0.25f, 1, 0.05f});
    case VenomFang:
        return EmitSquared(dust, dust.scale * 0.25f, {1, 0.05f, 1});
    case IchorSplash:
        return EmitSquared(dust, dust.scale * 0.5f, {1, 1, 0.05f});
    case UltraBrightTorch:
    case BoneTorch:
        if (!dust.noLightEmittence) {
            EmitTorch(dust, dust.type == BoneTorch ? TorchID::Bone : TorchID::UltraBright, dust.scale * 0.6f);
        }
        break;
    case Inferno:
        dust.scale -= 0.01f;
        return Emit(dust, Vector3(1, 0.4f, 0) * Glow(dust, 1, 0.6f));
    case SpiritHeal:
        dust.scale -= 0.05f;
        break;
    default:
        break;
    }
}

// Gives certain types their own growth and decay and returns true for them. `Firefly` also returns
// true although nothing is done here, because `FlyAsFirefly` decides how it grows and ends.
bool BurnOut(Dust& dust) {
    using namespace DustID;
    switch (dust.type) {
    case RedRocket:
    case GreenRocket:
    case BlueRocket:
    case YellowRocket:
    case WhiteRocket:
        // Type 130 takes the first hue, so renumbering the rocket types would change their
        // colours. Unlike the fireworks below, rockets shine even with `noLight`.
        ShineAsFirework(dust, dust.type - 130);
        HoverOrFall(dust);
        return true;
    case Fireworks:
    case FireworksGreen:
    case FireworksBlue:
    case FireworksYellow:
    case FireworksWhite:
        if (!dust.noLight) {
            ShineAsFirework(dust, dust.type - Fireworks);
        }
        Glide(dust);
        return true;
    case Electric:
    case WitherLightning:
        if (!dust.noLight) {
            Emit(dust, (dust.type == Electric ? Vector3(0.2f, 0.7f, 1) : Vector3(0.5f, 0.2f, 0.8f)) * Glow(dust));
        }
        Glide(dust, 0.01f);
        if (dust.type == WitherLightning) {
            FollowNPC(dust);
        }
        return true;
    case FireworksRGB:
        if (Emits(dust)) {
            Emit(dust, dust.color.ToVector3() * Glow(dust));
        }
        HoverOrFall(dust);
        // Tests the single tile under the dust, and only for dust that falls. `SettleInBlocks`
        // would test a box instead.
        if (!dust.noGravity && dust.fadeIn == 0 && WorldGen::SolidTile(dust.position.ToTileCoordinates())) {
            dust.scale *= 0.9f;
            dust.velocity *= 0.25f;
        }
        return true;
    default:
        return dust.type == Firefly;
    }
}

} // namespace sod::DustRules
