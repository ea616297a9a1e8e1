// Rays that are stretched to the way they move in a tick, and lasers that are laid along a line.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/views/Shots.h"
#include "game/state/Drawing.h"
#include "game/state/Hsl.h"
#include "game/state/WorldTime.h"
#include "render/effects/DrawLaser.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// Ends at the projectile and begins where it was a tick ago.
Sprite Stretched(const DrawnProjectile& drawn, Rectangle part) {
    // A part 10 high at a speed of 30 is stretched three times. Max keeps an empty part from
    // dividing by zero.
    const float length = drawn.projectile.velocity.Length() / Max(ToFloat(part.Height), 1.0f);
    // The pivot is the middle of the bottom edge, so the stretch grows away from the projectile
    // and leaves that end in place.
    return drawn.Centred(part).Pivoted({ToFloat(part.Width) / 2, ToFloat(part.Height)}).AtScale(Vector2(1, length));
}

void DrawCartLaser(DrawnProjectile& drawn) {
    const Projectile& laser = drawn.projectile;
    const float faded = 1 - laser.Opacity();
    // The product is 0 while the laser is fully opaque, 1 when it has faded by a fifth, and 0
    // again when it is gone.
    const float strength = Utils::Remap(faded, 0, 0.2f, 0, 1) * Utils::Remap(faded, 0.2f, 1, 1, 0);

    // The probe's picture belongs to an NPC, so it is loaded here before its texture is used.
    Main::LoadNPC(NPCID::Probe);
    Sprite probe = drawn.Centred({}).WholeOf(TextureAssets::Npc[NPCID::Probe]);
    probe.effects = laser.velocity.X >= 0 ? SpriteEffects::FlipVertically : SpriteEffects::None;
    probe.Tinted(drawn.projLightColor * strength)
        .TurnedTo(laser.velocity.ToRotation() + MathHelper::Pi)
        .AtScale(0.65f)
        .Draw();

    // The sheet has two columns: the wide glow first, then the core, which is drawn over it.
    const Rectangle glow = Utils::Frame(drawn.texture(), 2, 1);
    const Rectangle core = Utils::Frame(drawn.texture(), 2, 1, 1);
    Stretched(drawn, glow).Tinted(Color(255, 189, 163, 127) * strength).Draw();
    Stretched(drawn, core).Tinted(Color(255, 21, 21, 127) * strength).Draw();
}

struct Line {
    Vector2 start;
    Vector2 end;
    LaserLineFraming framing;
};

void DrawLine(const DrawnProjectile& drawn, const Line& line, Color color, float width) {
    // DrawLaser takes no colour, so it travels through this static. It must be set before each
    // call, or the line would use whatever the last one left.
    DelegateMethods::c_1 = color;
    Utils::DrawLaser(*Main::spriteBatch, drawn.texture().Value(), ToScreen(line.start), ToScreen(line.end),
                     Vector2(width), line.framing);
}

/// A beam of one colour around a white core.
void DrawPrismLaser(const DrawnProjectile& drawn) {
    const Projectile& laser = drawn.projectile;
    float luminance = 0.5f;
    float alpha = 0;
    // Luminance and alpha are handed over as variables and read again below, so the call can
    // change both along with the hue.
    const float hue = laser.GetLastPrismHue(BeamView{laser}.parameter(), luminance, alpha);
    Color color = Main::hslToRgb(hue, 1, luminance);
    color.A = ToByte(alpha * 255);

    const float scale = laser.scale;
    const Vector2 start = laser.Center().Floor() + laser.velocity * (scale * 10.5f);
    // The velocity serves as the direction. The end is pulled back by the square of the scale:
    // 14.5 at full scale, 3.625 at half.
    const Line line{start, start + laser.velocity * (BeamView{laser}.length() - 14.5f * scale * scale),
                    DelegateMethods::RainbowLaserDraw};
    const float opacity = 0.75f * laser.Opacity();
    const Color core = Color(255, 255, 255, 127) * opacity;
    // The glow is skipped below a scale of 1/22 and the core below 1/11, as well as when their
    // colour has faded to nothing.
    if (scale * 22 >= 1 && color * opacity != Color::Transparent) {
        DrawLine(drawn, line, color * opacity, scale);
    }
    if (scale * 11 >= 1 && core != Color::Transparent) {
        DrawLine(drawn, line, core, scale / 2);
    }
}

void DrawTurretLaser(const DrawnProjectile& drawn) {
    constexpr Color kGlow{255, 255, 255, 127};
    const Projectile& laser = drawn.projectile;
    const Vector2 start = laser.Center().Floor();
    const Line line{start, start + laser.velocity * (BeamView{laser}.length() - 10.5f * laser.scale),
                    DelegateMethods::TurretLaserDraw};
    // Counts down by one for every two units of world time: 54000 at time 0, 53950 at 100. Set it
    // before the lines are drawn.
    DelegateMethods::i_1 = 54000 - ToInt(Main::time) / 2;
    DrawLine(drawn, line, kGlow, laser.scale);
    DrawLine(drawn, line, kGlow * (0.75f * laser.Opacity()), laser.scale / 2);
}

} // namespace

void DrawStretchedRay(DrawnProjectile& drawn) {
    const Projectile& ray = drawn.projectile;
    if (ray.type == ProjectileID::MinecartMechLaser) {
        DrawCartLaser(drawn);
    } else if (ray.type != ProjectileID::LastPrismLaser && ray.type != ProjectileID::MoonlordTurretLaser) {
        // Every other ray takes this path, so the zero test below guards only the two lasers that
        // need a direction.
        Stretched(drawn, Utils::Frame(drawn.texture())).Draw();
    } else if (ray.velocity == Vector2::Zero) {
        return;
    } else if (ray.type == ProjectileID::LastPrismLaser) {
        DrawPrismLaser(drawn);
    } else {
        DrawTurretLaser(drawn);
    }
}

} // namespace sod::ProjectileDrawing
