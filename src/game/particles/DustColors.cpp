// The colour that dust is drawn in.

#include "content/ids/DustID.h"
#include "game/particles/DustRules.h"
#include "game/state/Pulses.h"

namespace sod {
namespace {

using namespace DustID;

/// So little alpha that the dust adds its colour to the picture.
constexpr int kAdditive = 25;

/// The colours of the types that ignore the light.
Array<std::optional<Color>, DustID::Count> StaticAlphaValue;

// The types index the table directly, so they have to be below `DustID::Count`. A type listed in
// two calls keeps the later colour.
void SetupAlpha(std::initializer_list<int> types, Color color) {
    for (const int type : types) {
        StaticAlphaValue[type] = color;
    }
}

// The alpha of `light` is dropped in favour of the parameter. With an amount of 0.5, a channel of
// 55 becomes 155.
Color Whitened(Color light, float amount, int alpha = kAdditive) {
    return {Color::Lerp(light, Color::White, amount), alpha};
}

// Multiplies as fractions of 255: an own channel of 200 under a light of 128 gives 25600 / 255 =
// 100. The products are formed as `int`, so they do not overflow a byte.
Color Lit(Color own, Color light, int alpha) {
    return {own.R * light.R / 255, own.G * light.G / 255, own.B * light.B / 255, alpha};
}

Color Grey(float level, float alpha) {
    const int channel = Clamp(ToInt(level), 0, 255);
    return {channel, channel, channel, Clamp(ToInt(alpha), 0, 255)};
}

/// A spark's brightness goes round: one that is too large begins faint and flares up as it shrinks.
Color Flaring(float level, bool isOpaque) {
    // With the `scale * 250` that `GetAlpha` passes for some types, a scale of 1 gives 250, while
    // 1.2 gives 300, which wraps round to 44.
    const int channel = ToByte(ToInt(level));
    return {channel, channel, channel, isOpaque ? channel : 0};
}

} // namespace

// Has to run before dust is coloured. Until then the table is empty, and `GetAlpha` sends these
// types through its switch instead of giving them their fixed colours.
void Dust::InitAlphaTable() {
    SetupAlpha({YellowStarDust, MoonBoulder}, Color::White);
    SetupAlpha({ShimmerSplash, ShimmerSpark}, {225, 200, 250, 190});
    SetupAlpha({KryptonMoss}, {50, 255, 50, 200});
    SetupAlpha({XenonMoss}, {50, 200, 255, 255});
    SetupAlpha({ArgonMoss}, {255, 50, 125, 200});
    SetupAlpha({VioletMoss}, {200, 50, 200, 200});
    SetupAlpha({SolarFlare}, {230, 230, 230, 230});
    SetupAlpha({AncientLight}, {230, 230, 230, 115});
    SetupAlpha({92, 106, Haven, UltraBrightTorch, 182, 204, 206, 230, BoneTorch, DustID::LifeDrain, CopperCoin,
                SilverCoin, GoldCoin, PlatinumCoin, CrystalPulse, CrystalPulse2},
               {255, 255, 255, 0});
    SetupAlpha({71, PureSpray, HallowSpray, CorruptSpray, MushroomSpray, CrimsonSpray, 175, 180, 181, SandSpray,
                SnowSpray, DirtSpray},
               {200, 200, 200, 0});
    SetupAlpha({LavaMoss}, {150, 50, 50, 0});
    SetupAlpha({SnowflakeIce}, {250, 250, 250, 150});
    SetupAlpha({159}, {250, 250, 250, 50});
    SetupAlpha({163, 205}, {250, 250, 250, 0});
    SetupAlpha({170}, {200, 200, 200, 100});
    SetupAlpha({183}, {50, 0, 0, 0});
    SetupAlpha({172}, {200, 200, 255, 125});
    SetupAlpha({72}, {200, 200, 200, 200});
}

// The table comes first, so a type listed in `InitAlphaTable` ignores the light, its own alpha and
// any case below. The others start from the light and are faded or tinted by type.
Color Dust::GetAlpha(Color light) const {
    if (const std::optional<Color>& fixed = StaticAlphaValue[type]) {
        return *fixed;
    }
    constexpr Color kGlowing(255, 255, 255, 0);
    const float opacity = (255 - alpha) / 255.0f;
    // The colour is scaled by the share, but the alpha is lowered by subtraction: at an `alpha` of
    // 55, a light alpha of 255 becomes 200. The two can therefore fade at different rates.
    const auto dimmed = [&](float share) { return Color(light * share, Clamp(light.A - alpha, 0, 255)); };

    switch (type) {
    case Torch:
    case PurePowder:
    case VilePowder:
    case CursedTorch:
    case Flare:
    case RedRocket:
    case WhiteRocket:
    case IceTorch:
    case OrangeTorch:
    case IchorTorch:
    case Inferno:
    case BlueFlare:
    case ViciousPowder:
    case PinkTorch:
    case DesertTorch:
    case CoralTorch:
    case CorruptTorch:
    case CrimsonTorch:
    case HallowedTorch:
    case JungleTorch:
    case MushroomTorch:
    case ShimmerTorch:
        return {light, kAdditive};
    case RainbowTorch:
        return {light, 0};
    case BlueMagic:
    case Shadowflame:
    case WaterCandle:
    case Lava:
    case MushroomSpore:
    case JungleSpore:
    case Mana:
    case PixieDust:
    case BlueFairy:
    case GoldMagic:
    case PinkMagic:
    case PinkFairy:
    case GreenFairy:
    case ApprenticeStorm:
        // At least three quarters of the brightness remain, even at an `alpha` of 255 where
        // `opacity` is 0. `TintableDustLighted` below keeps nine tenths in the same way.
        return dimmed((opacity + 3) * 0.25f);
    case TintableDustLighted:
        return dimmed((opacity + 9) / 10);
    case YellowTorch:
        // The pair of full `alpha` and `noLight` acts as a switch to full glow. Without `noLight`,
        // an `alpha` of 255 would make the dust black and clear.
        return alpha == 255 && noLight ? kGlowing : dimmed(opacity);
    case BlueCrystalShard:
    case PurpleCrystalShard:
        return noGravity ? kGlowing : dimmed(opacity);
    case GemAmethyst:
    case GemTopaz:
    case GemSapphire:
    case GemEmerald:
    case GemRuby:
    case GemDiamond:
    case AmberBolt:
    case OrangeStainedGlass:
        return noLight ? dimmed(opacity) : kGlowing;
    case LeafCrystal: {
        // Follows the pulse of the mouse text. A text colour of 200 gives about 0.4, hence a grey
        // of about 152 and an alpha of about 40. At 160 and below, the alpha is held at 0.
        const float pulse = Main::mouseTextColor / 100.0f - 1.6f;
        return Grey(pulse * 255 + 50, pulse * 100);
    }
    case CyanSpark:
    case OrangeSpark:
    case DiscordRod:
    case ShadowBeam:
        return Flaring(scale * 250, false);
    case DustID::YellowSpark:
    case SparksMech:
        // Full brightness is reached at a scale of 2.5, and above that the channel wraps round.
        return Flaring(scale / 2.5f * 255, true);
    case Fireworks:
    case FireworksGreen:
    case FireworksBlue:
    case FireworksYellow:
    case FireworksWhite:
        return Whitened(light, 0.5f);
    case Electric:
    case GoldFlame:
    case WitherLightning:
        return Whitened(light, 0.8f);
    case Vortex:
    case Sandnado:
        return Whitened(light, 0.6f);
    case PortalBolt:
    case PortalBoltTrail:
        // Uses the dust's own colour and ignores the light. A red of 255 becomes 254 and is then
        // halved to 127.
        return Color(color.R / 2 + 127, Min(color.G + 127, 255), Min(color.B + 127, 255), color.A >> 3) * 0.5f;
    case RainbowMk2:
        return {color, 0};
    case FlameBurst:
    case HealingPlus:
        return {light.R / 2 + 127, light.G / 2 + 127, light.B / 2 + 127, type == FlameBurst ? kAdditive : 127};
    case FireworksRGB:
        return Lit(color, light, kAdditive);
    case SilverFlame:
        // The whitened light is scaled as a whole, so the flame fades out as it shrinks below a
        // scale of 1. Larger ones are not brightened.
        return Whitened(light, 0.8f, light.A) * Min(scale, 1);
    case FoodPiece:
        return Lit(color, light, color.A);
    case Firefly:
        return Color::White * opacity;
    case SparkForLightDisc:
        return color * opacity;
    default:
        return dimmed(opacity);
    }
}

Color Dust::GetColor(Color drawn) const {
    // `GetAlpha` has already multiplied food by its own colour, so it gets the default colour
    // here.
    if (type == FoodPiece) {
        return {};
    }
    // Darkens the dust's own colour by as much as the drawn one falls short of 255: 200 against a
    // drawn 155 gives 100. Negative results stop at 0.
    const auto channel = [](int own, int shown) { return Max(own - (255 - shown), 0); };
    return {channel(color.R, drawn.R), channel(color.G, drawn.G), channel(color.B, drawn.B), channel(color.A, drawn.A)};
}

// `FlyAsFirefly` uses the rotation of a firefly as the phase of its bobbing and the scale as its
// age. Neither may show in the picture, hence the fixed values here and in `GetVisualScale`.
float Dust::GetVisualRotation() const {
    return type == Firefly ? 0 : rotation;
}

float Dust::GetVisualScale() const {
    return type == Firefly ? 1 : scale;
}

} // namespace sod
