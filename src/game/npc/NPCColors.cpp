// The colours in which a creature is drawn under a given light.
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/BuffColor.h"
#include "game/state/FrameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// A colour whose channels may leave their range while it is worked out.
struct Channels {
    int r;
    int g;
    int b;
    int a;
};

Color Grey(int level) {
    return {level, level, level, level};
}

Color Brightened(Color light, float amount) {
    return Color::Lerp(light, Color::White, amount);
}

Color PulsingYellow(Color light, float opacity, int leastBlue) {
    const float phase = ToFloat(Mod(Main::timeForVisualEffects, 120)) / 120;
    const float pulse = Utils::Remap(Utils::WrappedLerp(0.75f, 1, phase), 0, 1, 0.5f, 1);
    Color color = Color::Lerp(light, {255, 255, 100, 255}, pulse * 0.4f) * opacity;
    color.B = ToByte(Max(color.B, leastBlue));
    return color;
}

/// The colour of the creatures that shine by themselves. Shimmer does not dim them.
std::optional<Color> OwnGlow(const NPC& npc, Color light, const Channels& faded) {
    const float opacity = npc.alpha / -255.0f + 1;
    const float fade = (255 - npc.alpha) / 255.0f;
    if (IsBetween(npc.type, NPCID::CultistDragonHead, NPCID::CultistDragonTail) ||
        npc.type == NPCID::AncientCultistSquidhead) {
        return Color(Brightened(light, 0.4f), 150) * (faded.a / 255.0f);
    }

    switch (npc.type) {
    case NPCID::EnchantedNightcrawler:
        return Color(250, 250, 250, 200);
    case NPCID::StardustWormHead:
        return Color::White;
    case NPCID::CultistBossClone:
        return Grey(ToInt(fade * (Main::expertMode() ? 210 : 180)));
    case NPCID::SolarFlare:
        return Grey(npc.alpha);
    case NPCID::AncientLight:
    case NPCID::AncientDoom:
        return Grey(255 - npc.alpha);
    case NPCID::MartianSaucerCore:
    case NPCID::SolarGoop:
        return Brightened(light, 0.4f);
    case NPCID::FairyCritterPink:
    case NPCID::FairyCritterGreen:
    case NPCID::FairyCritterBlue:
        return Brightened(light, 0.5f);
    case NPCID::HallowBoss:
        return Brightened(light, 0.25f) * opacity;
    case NPCID::QueenSlimeMinionBlue:
    case NPCID::QueenSlimeMinionPink:
    case NPCID::QueenSlimeMinionPurple:
    case NPCID::TownSlimeRainbow:
        return Brightened(light, 0.4f) * opacity;
    case NPCID::PirateGhost:
        return Color(Color::Lerp(Color::White, Color::Cyan, 0.5f), 255 / 4) * opacity;
    case NPCID::TownSlimeYellow:
    case NPCID::BoundTownSlimeYellow:
        return PulsingYellow(light, opacity, faded.b);
    case NPCID::SiegeLanePortal:
        return Brightened(light, 0.4f) * (faded.a / 255.0f);
    default:
        return std::nullopt;
    }
}

/// The same for things of fire, frost and spirit, which do not fade either.
std::optional<Color> SteadyGlow(const NPC& npc, Color light) {
    switch (npc.type) {
    case NPCID::ChaosBall:
    case NPCID::ChaosBallTim:
        return Color(250, 250, 250, 100);
    case NPCID::BurningSphere:
    case NPCID::LavaSlime:
    case NPCID::Hellbat:
        return npc.IsABestiaryIconDummy ? std::nullopt : std::optional(Color(200, 200, 200, 0));
    case NPCID::DungeonSpirit:
        return Color(200, 200, 200, 0);
    case NPCID::GiantCursedSkull:
        return Color(250, 250, 250, 50);
    case NPCID::Flocko:
        return Color(255, 255, 255, 200);
    case NPCID::GlowingSnail:
        return Color(Max(light.R, 75), Max(light.G, 175), 255, 255);
    case NPCID::MagmaSnail:
        return Color(255, Max(light.G, 100), Max(light.B, 50), 255);
    default:
        return std::nullopt;
    }
}

/// Creatures that stand out a little from their light.
Channels Highlighted(const NPC& npc, Color light, Channels faded) {
    const int type = npc.type;
    if (type == NPCID::DukeFishron && SeaBossView{npc}.state() != -1 && SeaBossView{npc}.state() < 9) {
        const float fade = (255 - npc.alpha) / 255.0f;
        faded.b = ToInt(Min(fade + (1 - fade) * 0.25f, 1) * light.B);
    } else if (IsBetween(type, NPCID::SandShark, NPCID::SandsharkHallow) && faded.r + faded.g + faded.b >= 60) {
        return {Min(faded.r * 2, 255), Min(faded.g * 2, 255), Min(faded.b * 2, 255), faded.a};
    } else if (type == NPCID::BlazingWheel) {
        return {light.R, light.G, light.B, faded.a};
    } else if (IsAnyOf(type, {NPCID::BlueJellyfish, NPCID::PinkJellyfish, NPCID::Pixie, NPCID::GreenJellyfish,
                              NPCID::MoonLordFreeEye})) {
        const auto raised = [](int channel) { return Min(ToInt(1.5 * channel), 255); };
        return {raised(light.R), raised(light.G), raised(light.B), faded.a};
    } else if (IsBetween(type, NPCID::ZombieMushroom, NPCID::FungiSpore) ||
               IsAnyOf(type, {NPCID::TruffleWorm, NPCID::SporeBat, NPCID::SporeSkeleton})) {
        return {Max(faded.r, 100), Max(faded.g, 150), 255, faded.a};
    }
    return faded;
}

Color LightOn(const NPC& npc, Color light) {
    return npc.IsABestiaryIconDummy ? Color::White : light;
}

/// The tints multiply: each debuff darkens the colour again by all the factors so far.
Color TintedByDebuffs(const NPC& npc, Color color) {
    Vector3 factors{1, 1, 1};
    const auto tint = [&](bool afflicted, float red, float green, float blue) {
        if (afflicted) {
            factors = {factors.X * red, factors.Y * green, factors.Z * blue};
            color = NPC::buffColor(color, factors.X, factors.Y, factors.Z, 1);
        }
    };
    tint(npc.poisoned, 0.65f, 1, 0.75f);
    tint(npc.venom, 0.75f, 0.45f, 1);
    tint(npc.midas, 0.85f, 1, 0.3f);
    tint(npc.betsysCurse, 0.8f, 0.6f, 1);
    tint(npc.oiled, 0.4f, 0.4f, 0.4f);
    tint(npc.stinky, 0.7f, 1, 0.55f);
    tint(npc.drippingSlime, 0.8f, 0.8f, 1);
    tint(npc.drippingSparkleSlime, 1, 0.75f, 0.85f);
    return npc.ichor ? Color(255, 255, 0, 255) : color;
}

} // namespace

Color NPC::GetAlpha(Color newColor) const {
    const Color light = LightOn(*this, newColor);
    const float fade = (255 - alpha) / 255.0f;
    const Channels faded{ToInt(fade * light.R), ToInt(fade * light.G), ToInt(fade * light.B), light.A - alpha};
    if (const std::optional<Color> glow = OwnGlow(*this, light, faded)) {
        return *glow;
    }
    if (const std::optional<Color> glow = SteadyGlow(*this, light)) {
        return *glow;
    }
    const Channels shown = Highlighted(*this, light, faded);
    return GetShimmerColor({shown.r, shown.g, shown.b, Clamp(shown.a, 0, 255)});
}

Color NPC::GetColor(Color newColor) const {
    const Color light = LightOn(*this, newColor);
    const auto lit = [](int own, int lighting) { return Clamp(own - (255 - lighting), 0, 255); };
    return GetShimmerColor(
        {lit(color.R, light.R), lit(color.G, light.G), lit(color.B, light.B), lit(color.A, light.A)});
}

Color NPC::GetShimmerColor(Color newColor) const {
    return shimmerTransparency > 0 && !CanApplyHunterPotionEffects() ? newColor * (1 - shimmerTransparency) : newColor;
}

Color NPC::GetNPCColorTintedByBuffs(Color npcColor) const {
    if (!canDisplayBuffs) {
        return npcColor;
    }
    const Color tinted = TintedByDebuffs(*this, npcColor);
    if (!CanApplyHunterPotionEffects() || lifeMax < 2) {
        return tinted;
    }

    // A hunter sees friends green and foes red, even in the dark.
    const bool harmless = friendly || catchItem > 0 || (damage == 0 && lifeMax == 5);
    return {Max(tinted.R, harmless ? 50 : 255), Max(tinted.G, harmless ? 255 : 50), Max(tinted.B, 50), ToInt(tinted.A)};
}

Color NPC::buffColor(Color newColor, float R, float G, float B, float A) {
    return Main::buffColor(newColor, R, G, B, A);
}

bool NPC::CanApplyHunterPotionEffects() const {
    return Main::LocalPlayer().detectCreature;
}

} // namespace sod
