#include "game/particles/TeleportEffect.h"

#include "content/ids/DustID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/state/Chance.h"
#include "game/state/Hsl.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod::Main {
namespace {

/// The box of what teleports, and how much dust it is worth.
struct Spot {
    Rectangle box;
    float share;

    Vector2 Centre() const { return box.Center().ToVector2(); }
    Spot Grown() const {
        Spot grown = *this;
        grown.box.Inflate(15, 15);
        return grown;
    }
    int Count(float full) const { return ToInt(full * share); }
    /// A count for the size of the box.
    int CountByArea() const { return Count(ToFloat(box.Width * box.Height / 5)); }

    Dust& Shed(int type, int alpha = 0, Color color = {}, float scale = 1, int extraHeight = 0) const {
        return Dust::NewDustDirect({box.X, box.Y}, box.Width, box.Height + extraHeight, type, 0, 0, alpha, color,
                                   scale);
    }
    Vector2 RandomPlace() const {
        return Vector2(box.X, box.Y) + Vector2(box.Width, box.Height) * Main::rand().NextVector2Square(0, 1);
    }
};

void Sparkle(const Spot& spot, int type) {
    for (int i = 0; i < spot.CountByArea(); i++) {
        const float size = Main::rand().Next(20, 70) * 0.01f;
        spot.Shed(type).scale = size + (i < 10 ? 0.25f : 0) + (i < 5 ? 0.25f : 0);
    }
}

void Scatter(const Spot& spot) {
    for (int i = 0; i < spot.Count(50); i++) {
        spot.Shed(DustID::PinkMagic, 150, Color::GhostWhite, 1.2f).velocity *= 0.5f;
    }
}

void Twinkle(const Spot& spot) {
    for (int i = 0; i < spot.Count(50); i++) {
        Dust& dust = spot.Shed(DustID::DungeonSpirit);
        dust.noGravity = true;
        for (int slower = 0; slower < 5; slower++) {
            dust.velocity *= OneIn(3) ? 0.75f : 1;
        }
        for (int faster = 0; faster < 2; faster++) {
            if (OneIn(3)) {
                dust.velocity *= 2;
                dust.scale *= 1.2f;
            }
        }
        if (OneIn(2)) {
            dust.fadeIn = Main::rand().Next(75, 100) * 0.01f;
            dust.scale = Main::rand().Next(25, 75) * 0.01f;
        }
        dust.scale *= 0.8f;
    }
}

void PassPortal(const Spot& spot, int portalColor) {
    const Color color(PortalHelper::GetPortalColor(portalColor), 255);
    for (int i = 0; i < spot.CountByArea(); i++) {
        Dust& dust = spot.Shed(DustID::PortalBolt, 0, color, 1.2f);
        dust.noLight = dust.noGravity = true;
        dust.fadeIn = 0.4f;
    }
}

void Splash(const Spot& spot, int type, int count) {
    for (int i = 0; i < count; i++) {
        Dust& drop = spot.Shed(type, 0, {}, 1, 24);
        drop.velocity = {drop.velocity.X * 1.5f, -3.5f};
        drop.scale = 0.8f;
        drop.alpha = 130;
        drop.noGravity = true;
        drop.fadeIn = 1.2f;
    }
}

/// A rainbow that is drawn out toward the other end.
void TrailRainbow(const Spot& spot, Vector2 otherEnd) {
    const Vector2 way = otherEnd - Vector2(spot.box.X, spot.box.Y);
    const int count = spot.Count(60);
    for (int i = 0; i < count; i++) {
        const float fade = Main::rand().NextFloat();
        const float size = Main::rand().NextFloat();
        const float hue = Main::rand().NextFloat() * 0.24f + 0.66f;
        Dust& dust = spot.Shed(DustID::RainbowMk2, 127, hslToRgb(hue, 1, 0.5f));
        if (i < count * 0.8f) {
            dust.velocity += way * (0.1f * Main::rand().NextFloat());
        }
        dust.scale = size + 0.4f;
        dust.noGravity = dust.noLight = true;
        dust.fadeIn = fade + 0.4f;
        if (dust.dustIndex != Dust::Refused) {
            Dust& core = Dust::CloneDust(dust);
            core.scale *= 0.65f;
            core.fadeIn *= 0.65f;
            core.color = Color::White;
        }
    }
}

void Glitter(const Spot& spot) {
    constexpr Color kColors[] = {{100, 255, 100}, {100, 255, 100}, Color::Yellow, Color::White};
    for (int i = 0; i < 50; i++) {
        Dust& dust = Dust::NewDustPerfect(spot.RandomPlace(), DustID::RainbowMk2);
        dust.noGravity = true;
        dust.velocity *= 2;
        dust.scale = Main::rand().NextFloat() * 0.6f + 0.8f;
        dust.fadeIn = 0.5f;
        dust.color = kColors[Main::rand().Next(4)];
    }
}

void PuffAsFrog(const Spot& spot) {
    for (int i = 0; i < 21; i++) {
        Dust& dust = Dust::NewDustDirect(spot.RandomPlace(), 2, 2, DustID::Shadowflame, 0, 0, 100, {},
                                         ToFloat(Main::rand().Next(1, 3)));
        dust.velocity *= i % 3 == 0 ? 1.75f * 1.5f : 1.75f;
        dust.noLightEmittence = dust.noGravity = true;
    }
}

} // namespace

void TeleportEffect(Rectangle effectRect, int style, int extraInfo, float dustCountMult, TeleportationSide,
                    Vector2 otherPosition) {
    const Spot spot{effectRect, dustCountMult};
    const auto play = [&](const auto& sound) { SoundEngine::PlaySound(sound, spot.Centre()); };
    switch (style) {
    case TeleportationStyleID::TeleporterTile:
        play(SoundID::Item6);
        Sparkle(spot, DustID::Teleporter);
        break;
    case TeleportationStyleID::RodOfDiscord:
        play(SoundID::Item8);
        Sparkle(spot, DustID::DiscordRod);
        break;
    case TeleportationStyleID::TeleportationPotion:
        Scatter(spot);
        break;
    case TeleportationStyleID::RecallPotion:
        play(SoundID::Item6);
        Twinkle(spot);
        break;
    case TeleportationStyleID::Portal:
        play(SoundID::Item8);
        PassPortal(spot, extraInfo);
        break;
    case TeleportationStyleID::MagicConch:
        play(SoundID::Splash);
        Splash(spot, Dust::dustWater(), spot.Count(100));
        break;
    case TeleportationStyleID::DemonConch:
        play(SoundID::Item8);
        Splash(spot, DustID::Lava, spot.Count(50));
        break;
    case TeleportationStyleID::TeleportationPylon:
        play(SoundID::Item6);
        for (int i = 0; i < spot.Count(100); i++) {
            TeleportPylonsSystem::SpawnInWorldDust(extraInfo, spot.Grown().box);
        }
        break;
    case TeleportationStyleID::QueenSlimeHook:
        play(SoundID::Item8);
        TrailRainbow(spot.Grown(), otherPosition);
        break;
    case TeleportationStyleID::ShellphoneSpawn:
        Glitter(spot);
        break;
    case TeleportationStyleID::MysticFrog:
        play(SoundID::Item8);
        PuffAsFrog(spot);
        break;
    }
}

} // namespace sod::Main
