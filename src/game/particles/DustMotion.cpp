// How each type of dust moves.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/TorchID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/particles/DustRules.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/light/Lighting.h"

namespace sod::DustRules {
namespace {

using namespace DustID;

/// Undoes the drag that follows, for dust that the wind carries.
constexpr float kCarried = 1.0050251f;

// Chooses the light by type. `Burn` calls it after the dust has been moved with its owner, so the
// light falls where the flame now is.
void ShineAsFlame(const Dust& dust) {
    const float glow = Glow(dust, 1.4f);
    switch (dust.type) {
    case WaterCandle:
        return Emit(dust, Vector3(0.1f, 0.4f, 1) * glow);
    case BlueTorch:
    case RedTorch:
    case GreenTorch:
    case PurpleTorch:
    case WhiteTorch:
    case YellowTorch:
    case DemonTorch:
        // Turns a dust type into a torch style by its distance from `BlueTorch`. Both lists of ids
        // must therefore keep the same order; the same goes for the run that starts at
        // `CoralTorch`.
        return EmitTorch(dust, TorchID::Blue + dust.type - BlueTorch, Min(glow, 0.8f));
    case CursedTorch:
        // A cursed flame may carry a number that scales its light. Without one the factor is 1.
        return EmitTorch(dust, TorchID::Cursed, glow * (dust.customData.AsFloat() ? *dust.customData.AsFloat() : 1));
    case Flare:
        return Emit(dust, Vector3(1, 0.45f, 0.2f) * Glow(dust, 1.4f * 1.3f));
    case BlueFlare:
        return Emit(dust, Vector3(0.2f, 0.45f, 1) * Glow(dust, 1.4f * 1.3f));
    case IceTorch:
        return EmitTorch(dust, TorchID::Ice, glow);
    case OrangeTorch:
        return EmitTorch(dust, TorchID::Orange, glow);
    case IchorTorch:
        return EmitTorch(dust, TorchID::Ichor, glow);
    case GoldFlame:
        return Emit(dust, Vector3(0.7f, 0.65f, 0.3f) * glow);
    case Vortex:
        return Emit(dust, Vector3(0.3f, 0.65f, 0.7f) * glow);
    case PinkTorch:
        return EmitTorch(dust, TorchID::Pink, glow);
    case DesertTorch:
        return EmitTorch(dust, TorchID::Desert, 0.95f * glow);
    case CoralTorch:
    case CorruptTorch:
    case CrimsonTorch:
    case HallowedTorch:
    case JungleTorch:
        return EmitTorch(dust, TorchID::Coral + dust.type - CoralTorch, glow);
    case MushroomTorch:
        return EmitTorch(dust, TorchID::Mushroom, glow);
    case ShimmerTorch:
        return EmitTorch(dust, TorchID::Shimmer, glow);
    default:
        return Emit(dust, Vector3(1, 0.65f, 0.4f) * Min(glow, 0.6f));
    }
}

void Burn(Dust& dust) {
    dust.velocity.Y += dust.noGravity ? 0 : 0.05f;
    if (dust.type == GoldFlame || dust.type == Vortex || dust.type == SilverFlame) {
        FollowPlayer(dust);
        if (const NPC* npc = dust.customData.AsNPC()) {
            // Measured against an entry of the NPC's position history, where `FollowNPC` would use
            // `oldPosition`.
            dust.position += npc->position - npc->oldPos[1];
        } else if (const Vector2* target = dust.customData.AsVector2()) {
            const Vector2 heading = (*target - dust.position).SafeNormalize(Vector2::Zero);
            // Turns the flame towards its target by a fifth each tick without speeding it up. At
            // (5, 0) with the target straight below, the new velocity is (4, 1). Exactly on the
            // target the heading is zero, and the flame merely slows.
            dust.velocity = (dust.velocity * 4 + heading * dust.velocity.Length()) / 5;
        }
    }
    if (Emits(dust)) {
        ShineAsFlame(dust);
    }
}

// Makes the dust invisible but does not release its entry.
void Vanish(Dust& dust) {
    dust.scale = 0.0001f;
    dust.alpha = 255;
}

// Spreads and thins the cloud until it vanishes. Starting from an alpha of 0, that takes 64 calls.
void Billow(Dust& dust, float growth) {
    dust.velocity *= 1.02f;
    dust.scale += growth;
    dust.alpha += 4;
    if (dust.alpha > 255) {
        Vanish(dust);
    }
}

void RiseAsSmoke(Dust& dust) {
    // The attachment holds either a number or an NPC, so smoke with a vertical pull does not also
    // follow something.
    if (const float* pull = dust.customData.AsFloat()) {
        dust.velocity.Y += *pull;
    }
    // Smoke tied to an NPC grows denser and shrinks. Free smoke with `noGravity` does the reverse:
    // it thins out and swells.
    if (FollowNPC(dust)) {
        dust.velocity *= dust.noGravity ? 1.02f : 1;
        dust.alpha = Max(dust.alpha - 70, 0);
        dust.scale *= 0.97f;
        if (dust.scale <= 0.01f) {
            Vanish(dust);
        }
    } else if (dust.noGravity) {
        Billow(dust, 0.02f);
    }
}

void DriftAsMagic(Dust& dust) {
    dust.velocity *= 0.98f;
    if (dust.noLightEmittence) {
        return;
    }
    // `noLight` adds drag here, for a combined factor of about 0.93. Dust with `noLightEmittence`
    // has already returned and does not get it.
    dust.velocity *= dust.noLight ? 0.95f : 1;
    if (dust.type == BlueMagic) {
        Emit(dust, Vector3(0.45f, 0.55f, 1) * Glow(dust));
    } else if (dust.type == GoldMagic || dust.type == PinkMagic) {
        Emit(dust,
             (dust.type == GoldMagic ? Vector3(0.95f, 0.95f, 0.45f) : Vector3(1, 0.55f, 0.75f)) * Glow(dust, 0.8f));
    }
}

void DriftAsMote(Dust& dust, Vector3 hue, float glowFactor = 0.8f) {
    dust.velocity *= 0.98f;
    if (!dust.noLightEmittence) {
        Emit(dust, hue * Glow(dust, glowFactor));
    }
}

void DriftAsPowder(Dust& dust) {
    dust.scale += 0.005f;
    dust.velocity *= 0.94f;
    // With `noLightEmittence`, vile powder takes the bluish light of pure powder in place of its
    // violet one.
    if (dust.type == PurePowder || (dust.type == VilePowder && dust.noLightEmittence)) {
        Emit(dust, Vector3(0.3f, 0.6f, 1) * Glow(dust, 0.8f));
    } else {
        Emit(dust, (dust.type == VilePowder ? Vector3(0.8f, 0.3f, 1) : Vector3(1, 0.5f, 0.3f)) * (dust.scale * 0.4f));
    }
}

void DriftAsShadow(Dust& dust) {
    // A `fadeIn` of 100 or more marks shadowflame that is to die quickly. The three steps build on
    // each other as it gets smaller: a scale of 0.5 loses 0.05 twice and ends at 0.4, and the
    // third step joins in once the scale is down to 0.25.
    if (dust.type == Shadowflame && dust.fadeIn >= 100) {
        dust.scale -= dust.scale < 1.5f ? 0.05f : 0.01f;
        dust.scale -= dust.scale <= 0.5f ? 0.05f : 0;
        dust.scale -= dust.scale <= 0.25f ? 0.05f : 0;
    }
    dust.velocity *= 0.94f;
    dust.scale += 0.002f;
    const float glow = Glow(dust, dust.noLight ? 0.1f : 1);
    // `noLight` ties the dust to the local player: it takes on the player's velocity, halved in
    // liquid, and shrinks by 0.06 a tick, or by 0.12 once below a scale of 1. `glow` was computed
    // before this shrinking.
    if (dust.noLight) {
        const Player& player = Main::LocalPlayer();
        dust.scale -= 0.06f;
        dust.scale -= dust.scale < 1 ? 0.06f : 0;
        dust.position += player.velocity * (player.wet ? 0.5f : 1);
    }
    Emit(dust, Vector3(0.6f, 0.2f, 1) * glow);
}

/// A glint swells to full size, then lingers. It reflects the light that falls on it.
void Glint(Dust& dust) {
    const float size = dust.scale;
    const Color lit = Lighting::GetColor(ToInt(dust.position.X / kTileSize), ToInt(dust.position.Y / kTileSize));
    dust.rotation += size * 0.1f;
    // An `alpha` below 255 marks the growing stage. `Min` yields exactly 1 at the end, so the
    // comparison holds and 255 switches to the second stage. From a scale of 0.7 that takes four
    // ticks: 0.79, 0.88, 0.97, 1.
    if (dust.alpha < 255) {
        dust.scale = Min(size + 0.09f, 1);
        dust.alpha = dust.scale == 1 ? 255 : dust.alpha;
    } else if (size < 0.8f) {
        dust.scale -= size - 0.01f < 0.5f ? 0.02f : 0.01f;
    }

    Vector3 light;
    if (dust.type == TintableDustLighted) {
        // A tinted glint has no light of its own and only returns what falls on it. Once its
        // brightest channel is below 0.05 it is removed, and the function must return there
        // because the entry is back in the pool.
        light = Vector3(lit.R, lit.G, lit.B) / 270 * (size * 1.07f) * dust.color.ToVector3();
        if (Max(light.X, Max(light.Y, light.Z)) < 0.05f) {
            return Dust::SetNotActive(dust);
        }
    } else {
        constexpr Vector3 kMetals[] = {Vector3(226, 118, 76) * 0.9f, Vector3(131, 172, 173),
                                       Vector3(204, 181, 72) * 1.1f, Vector3(153, 172, 185) * 1.2f};
        // Coins shine in the dark as well: the last factor is 1 without light and about 1.94 in
        // full light. The metal is found by distance from `CopperCoin`, so the coin types must
        // stay in this order.
        light = kMetals[dust.type - CopperCoin] / 255 * (size * 0.45f * ((lit.R + lit.G + lit.B) / 3 / 270.0f + 1));
    }
    if (!dust.noLightEmittence) {
        Emit(dust, light);
    }
    if (dust.type == TintableDustLighted) {
        FollowPlayer(dust);
    }
}

void SpinAsRainbow(Dust& dust) {
    dust.velocity *= 0.98f;
    dust.scale += 0.02f;
    dust.rotation += dust.velocity.X < 0 ? -1 : 1;
    // Other types than `RainbowTorch` lose the flag on their first tick here.
    dust.noLight = dust.noLight && dust.type == RainbowTorch;
    if (!dust.noLightEmittence) {
        Emit(dust, dust.color.ToVector3() * Glow(dust, 0.8f));
    }
}

/// Snow and sand keep pace with a falling player, who would otherwise see them rise.
void FallWithPlayer(Dust& dust) {
    const float fall = Main::LocalPlayer().velocity.Y;
    // Positive speed points down, so a player who stands or rises changes nothing.
    if (fall <= 0) {
        return;
    }
    if (dust.fadeIn == 0 && fall > dust.velocity.Y) {
        // Snow at rest beside a player falling at 10 gains 0.4 of speed and is also moved 2 pixels
        // down directly. `noLight` turns off the direct shift only.
        dust.velocity.Y = MathHelper::Lerp(dust.velocity.Y, fall, 0.04f);
    }
    dust.position.Y += dust.noLight ? 0 : fall * 0.2f;
}

void Flutter(Dust& dust) {
    dust.scale += 0.009f;
    dust.velocity *= 0.98f;
    // The pull stops once the scrap falls at 1, so confetti drifts down and does not gather speed.
    dust.velocity.Y += dust.velocity.Y < 1 ? 0.05f : 0;
    dust.rotation += dust.velocity.X * -0.4f + (dust.velocity.X > 0 ? 0.005f : -0.005f);
}

void Shed(const Dust& parent, Vector2 corner, int box, float growth) {
    Dust& child = Dust::NewDustDirect(corner, box, box, parent.type);
    // Without gravity the child takes the other branch in `SwirlOrSparkle` and `Crackle`, so it
    // sheds nothing itself and the dust cannot multiply without end. If the spawn is refused,
    // these writes go to the spare entry.
    child.noGravity = true;
    child.scale = parent.scale * growth;
}

void SwirlOrSparkle(Dust& dust, float growth) {
    if (dust.noGravity) {
        // A large particle has an even chance each tick of being thrown back the way it came.
        // Below a scale of 0.7 it only speeds up, flying outwards as it dies.
        dust.velocity *= dust.scale < 0.7f ? 1.075f : Main::rand().Next(2) != 0 ? 1.05f : -0.95f;
        dust.scale -= 0.03f;
        return;
    }
    dust.scale += growth;
    dust.velocity *= 0.9f;
    Jitter(dust, 10, 0.02f);
    if (Main::rand().Next(5) == 0) {
        Shed(dust, dust.position, 4, 2.5f);
    }
}

void Crackle(Dust& dust) {
    Emit(dust, (dust.type == CyanSpark ? Vector3(0.1f, 1, 1) : Vector3(1, 0.7f, 0.1f)) * Glow(dust, 1.3f));
    dust.scale -= 0.1f;
    if (dust.noGravity) {
        dust.velocity *= 0.8f;
        return Jitter(dust, 20, 0.04f);
    }
    Jitter(dust, 10, 0.02f);
    // Sparks are shed until the scale has dropped to 0.3, at a chance of one in 50 a tick.
    if (dust.scale > 0.3f && Main::rand().Next(50) == 0) {
        Shed(dust, dust.position - Vector2(4), 1, 1.5f);
    }
}

void BeCarried(Dust& dust, float growth) {
    dust.velocity *= kCarried;
    dust.rotation = 0;
    dust.scale += growth;
}

/// The wind's slow wave across the world.
float Swell(const Dust& dust) {
    // Depends on the horizontal position alone, so neighbouring dust moves together. The value
    // lies between -2 and 2 and repeats about every 1430 pixels.
    return std::sin(dust.position.X * 0.0043982295f) * 2;
}

void FlyAsFirefly(Dust& dust) {
    // The rotation serves as a clock: a full rise and fall takes about 420 ticks.
    dust.velocity.Y = std::sin(dust.rotation) / 5;
    dust.rotation += 0.015f;
    // The scale counts the firefly's age. From 1 it needs about 100 ticks to reach 1.15, fading in
    // meanwhile. After that `alpha` climbs by 6 a tick, and on the 43rd tick the entry is
    // released.
    if (dust.scale < 1.15f) {
        dust.alpha = Max(dust.alpha - 20, 0);
        dust.scale += 0.0015f;
    } else if ((dust.alpha += 6) >= 255) {
        Dust::SetNotActive(dust);
    }

    // A young one keeps to the player who let it go.
    if (const Player* player = dust.customData.AsPlayer()) {
        // The tie loosens from 1 at a scale of 1 to 0 at 1.05, which is about 33 ticks. At a scale
        // of 1.025 the firefly takes on half the player's velocity.
        const float attachment = Utils::Remap(dust.scale, 1, 1.05f, 1, 0);
        dust.position += player->velocity * attachment;
        // Within 20 pixels to either side the firefly is left to wander. Beyond that its sideways
        // speed leans towards the player.
        if (const float gap = player->Center().X - dust.position.X; Abs(gap) > 20) {
            dust.velocity.X = MathHelper::Lerp(dust.velocity.X, gap * 0.01f, attachment * 0.2f);
        }
    }
}

/// The clouds of the biome sprayer. False for every other type.
bool ShineAsSpray(const Dust& dust) {
    const float glow = Glow(dust, 0.1f);
    switch (dust.type) {
    case PureSpray:
        Emit(dust, Vector3(0.2f, 1, 0.5f) * glow);
        break;
    case HallowSpray:
        Emit(dust, Vector3(0.2f, 0.7f, 1) * Glow(dust, 0.125f));
        break;
    case CorruptSpray:
        Emit(dust, Vector3(0.8f, 0.2f, 0.8f) * glow);
        break;
    case MushroomSpray:
        Emit(dust, Vector3(0.2f, 0.3f, 1.3f) * glow);
        break;
    case CrimsonSpray:
        Emit(dust, Vector3(1.2f, 0.5f, 0.4f) * glow);
        break;
    case SandSpray:
        EmitTorch(dust, TorchID::Desert, glow);
        break;
    case SnowSpray:
        EmitTorch(dust, TorchID::Ice, glow);
        break;
    case DirtSpray:
        Emit(dust, Vector3(1, 0.8f, 0.6f) * Glow(dust, 0.25f));
        break;
    default:
        return false;
    }
    return true;
}

/// Dust of the weather and of storms. False for every other type.
bool BlowInWind(Dust& dust, bool sandstormPersists) {
    switch (dust.type) {
    case DustID::Snow:
        Main::snowDust++;
        dust.scale += 0.009f;
        FallWithPlayer(dust);
        SettleInBlocks(dust);
        return true;
    case DustID::Sandstorm:
        Dust::SandStormCount++;
        // When the storm does not persist, the grains shrink by 0.04 a tick instead of growing,
        // which clears them away.
        BeCarried(dust, sandstormPersists ? 0.01f : -0.04f);
        // In the open, the speed set here is overwritten just below, so only the direct shift of
        // the position remains. In blocks the speed is kept, cut to a quarter.
        FallWithPlayer(dust);
        if (!SettleInBlocks(dust)) {
            dust.velocity.Y = Swell(dust) + 3;
        }
        return true;
    case Sandnado:
        if (!dust.noLight) {
            Emit(dust, Vector3(0.7f, 0.65f, 0.3f) * Glow(dust, 1.4f));
        }
        if (const Vector2* eye = dust.customData.AsVector2()) {
            // The pull towards the carried point grows with the size of the dust.
            dust.velocity.X += dust.scale * SignOf(eye->X - dust.position.X);
        }
        return true;
    case FlameBurst:
        BeCarried(dust, 0.01f);
        if (!SettleInBlocks(dust, 0.95f)) {
            // Gives between -0.25 and -0.05, so the burst keeps rising, faster in some places than
            // in others.
            dust.velocity.Y = (Swell(dust) - 3) / 20;
        }
        return true;
    case HealingPlus:
        BeCarried(dust, 0.003f);
        // Draws the speed towards a steady rise of 0.8, since (-0.8 - 4) / 6 is -0.8 again. From
        // rest the first tick gives about -0.67.
        dust.velocity.Y = (dust.velocity.Y - 4) / 6;
        return true;
    default:
        return false;
    }
}

} // namespace

// Changes the velocity, size and light of a type in its one case. A type with a case does not get
// the general pull at the bottom, so a falling one must add its own, as `Sand` and `Burn` do.
void Steer(Dust& dust, bool sandstormPersists) {
    switch (dust.type) {
    case Torch:
    case WaterCandle:
    case BlueTorch:
    case RedTorch:
    case GreenTorch:
    case PurpleTorch:
    case WhiteTorch:
    case YellowTorch:
    case DemonTorch:
    case CursedTorch:
    case Flare:
    case IceTorch:
    case OrangeTorch:
    case IchorTorch:
    case BlueFlare:
    case GoldFlame:
    case Vortex:
    case PinkTorch:
    case SilverFlame:
    case DesertTorch:
    case CoralTorch:
    case CorruptTorch:
    case CrimsonTorch:
    case HallowedTorch:
    case JungleTorch:
    case Didavezur:
    case MushroomTorch:
    case ShimmerTorch:
        return Burn(dust);
    case Corruption:
    case DustID::Cloud:
    case Poison:
    case SandPuff:
    case WingPuff:
    case Stench:
        dust.velocity *= 0.98f;
        break;
    case Smoke:
        dust.velocity *= 0.98f;
        return RiseAsSmoke(dust);
    case SteampunkSteam:
        dust.velocity *= 0.98f;
        if (dust.noGravity) {
            // Steam becomes at least this transparent at once, then thins out further in `Billow`.
            dust.alpha = Max(dust.alpha, 90);
            Billow(dust, 0.03f);
        }
        break;
    case BlueMagic:
    case GoldMagic:
    case PinkMagic:
    case ApprenticeStorm:
    case YellowStarDust:
        return DriftAsMagic(dust);
    case PixieDust:
        return DriftAsMote(dust, {1, 1, 0.6f});
    case BlueFairy:
        return DriftAsMote(dust, {0.35f, 0.5f, 1}, 1.2f);
    case PinkFairy:
        return DriftAsMote(dust, {1, 0.35f, 0.5f});
    case GreenFairy:
        return DriftAsMote(dust, {0.35f, 1, 0.5f});
    case PurePowder:
    case VilePowder:
    case ViciousPowder:
        return DriftAsPowder(dust);
    case Shadowflame:
    case Mana:
        return DriftAsShadow(dust);
    case Sand:
        dust.scale -= 0.01f;
        dust.velocity.X *= 0.96f;
        dust.velocity.Y += dust.noGravity ? 0 : 0.1f;
        break;
    case TintableDustLighted:
    case CopperCoin:
    case SilverCoin:
    case GoldCoin:
    case PlatinumCoin:
        return Glint(dust);
    case RainbowTorch:
    case RainbowMk2:
        return SpinAsRainbow(dust);
    case Chaos:
    case Gastropod:
        dust.velocity *= 0.98f;
        return Emit(dust, Vector3(0.2f, 0, 0.1f) * Glow(dust));
    // The four looks of confetti are consecutive types.
    case Confetti:
    case Confetti + 1:
    case Confetti + 2:
    case Confetti + 3:
        return Flutter(dust);
    case Teleporter:
        Emit(dust, Vector3(1, 1, 0.1f) * Glow(dust, 1.3f));
        return SwirlOrSparkle(dust, 0.005f);
    case DiscordRod:
        Emit(dust, Vector3(1, 0.1f, 0.8f) * Glow(dust));
        return SwirlOrSparkle(dust, -0.005f);
    case CyanSpark:
    case OrangeSpark:
        return Crackle(dust);
    case BulbSpore:
        Emit(dust, Vector3(1, 0, 0.8f) * Glow(dust, 0.8f, 0.55f));
        dust.scale += 0.03f;
        Jitter(dust, 10, 0.02f);
        dust.velocity *= 0.99f;
        break;
    case ShadowBeam:
        Emit(dust, Vector3(0.4f, 0.1f, 1) * Glow(dust));
        dust.velocity *= 0.8f;
        dust.scale -= dust.noGravity ? 0.01f : 0.015f;
        return dust.noGravity ? Jitter(dust, 20, 0.01f) : Jitter(dust, 10, 0.005f);
    case EaterBite:
        if (!dust.noGravity) {
            dust.velocity = Vector2::Zero;
            dust.scale -= 0.01f;
        }
        break;
    case TreasureSparkle:
        // Here `fadeIn` is the size to grow to. Once it is reached, the sparkle shrinks again.
        dust.scale += dust.scale < dust.fadeIn ? 0.02f : -0.02f;
        dust.velocity *= 0.95f;
        break;
    case DustID::LifeDrain:
        dust.scale -= 0.01f;
        break;
    case Firefly:
        return FlyAsFirefly(dust);
    case SparkForLightDisc:
        dust.velocity.Y += dust.noGravity ? 0 : 0.05f;
        dust.scale -= 0.04f;
        SettleInBlocks(dust);
        break;
    // Listed so that they escape the pull of the default case. `Drag` moves the two spores.
    case MushroomSpore:
    case JungleSpore:
    case ShimmerSpark:
        break;
    case Haven:
        dust.velocity *= dust.noGravity ? 1 : 0.9f;
        break;
    default:
        // The order matters, since both calls act on the dust as well as test its type. The first
        // one that knows the type ends the chain, and what is left falls unless `noGravity` is
        // set.
        if (!ShineAsSpray(dust) && !BlowInWind(dust, sandstormPersists) && !dust.noGravity) {
            dust.velocity.Y += 0.1f;
        }
        break;
    }
}

// Slows sideways motion by one percent a tick. The spores wander at random instead, and a firefly
// is exempt because `FlyAsFirefly` sets its course.
void Drag(Dust& dust) {
    const auto wander = [&](float step, float limit, float growth, Vector3 hue) {
        Jitter(dust, 10, step);
        // Limits each axis separately, so that the random steps cannot add up to a fast drift. A
        // jungle spore changes by at most 0.03 a tick and stays within 0.35.
        dust.velocity = Vector2::Clamp(dust.velocity, Vector2(-limit), Vector2(limit));
        dust.scale += growth;
        Emit(dust, hue * Glow(dust, 0.7f));
    };
    if (dust.type == JungleSpore) {
        wander(0.003f, 0.35f, 0.0085f, {0.7f, 1, 0.8f});
    } else if (dust.type == MushroomSpore) {
        wander(0.01f, 0.75f, 0.007f, {0.4f, 0.9f, 1});
    } else if (dust.type != Firefly) {
        dust.velocity.X *= 0.99f;
    }
}

} // namespace sod::DustRules
