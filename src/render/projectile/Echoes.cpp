// Sprites with copies of themselves: echoes behind a laser, afterimages of a whirl, layers that turn against each
// other.

#include "base/utils/ColorMath.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Shots.h"
#include "game/state/LocalUserGameState.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

// The hitbox covers the head of a laser but not its echoes, hence the margin. At 3 pixels apart,
// 150 echoes trail 450 pixels, which still fits in 500.
bool IsNearScreen(const Projectile& projectile) {
    constexpr int kMargin = 500;
    const Point corner = Main::screenPosition().ToPoint();
    return projectile.Hitbox().Intersects({corner.X - kMargin, corner.Y - kMargin, Main::screenWidth() + 2 * kMargin,
                                           Main::screenHeight() + 2 * kMargin});
}

/// A laser is its echoes; its behaviour counts how many it has drawn out so far.
void DrawLaser(DrawnProjectile& drawn) {
    const Projectile& laser = drawn.projectile;
    if (!IsNearScreen(laser)) {
        return;
    }
    const int count = ToInt(LaserView{laser}.echoes());
    // This is the length over which the echoes fade out. In flight, 40 echoes of 100 end at
    // strength 0.6; after a strike the divisor is the count itself, so the last one fades to 0. A
    // count of 0 skips the loop, and nothing is divided by it.
    const int longest = LaserView{laser}.hasStruck() == 1          ? count
                        : laser.type == ProjectileID::ZorirarLaser ? 150
                                                                   : 100;
    const Sprite sprite = drawn.Placed(Utils::Frame(drawn.texture()));
    // Echoes stand 3 pixels apart whatever the speed. Without velocity this is zero and they pile
    // up on one spot.
    const Vector2 back = laser.velocity.SafeNormalize(Vector2::Zero) * -3;
    for (int i = 1; i <= count; i++) {
        const Color color = sprite.color * (ToFloat(longest - i) / ToFloat(longest));
        sprite.Moved(back * ToFloat(i)).Tinted({color, 0}).Draw();
    }
}

/// Every other place that it was in, smaller the longer ago.
void DrawAfterimages(const DrawnProjectile& drawn, const Sprite& sprite, float smallest) {
    const Projectile& projectile = drawn.projectile;
    // Takes ages 1, 3, 5, 7 and 9, or fewer when less history is kept. Strength falls from 9/15 to
    // 1/15. The size stops short of `smallest`: from scale 1 towards 0.5, age 9 gives 0.7.
    for (int age = 1; age < Min(10, projectile.oldPos.Count()); age += 2) {
        sprite.Moved(drawn.BackTo(age))
            .Faded(ToFloat(10 - age) / 15)
            .AtScale(MathHelper::Lerp(projectile.scale, smallest, ToFloat(age) / 15))
            .Draw();
    }
}

void DrawTyphoon(DrawnProjectile& drawn) {
    const Sprite sprite = drawn.Centred(drawn.frame());
    // The copies go first, so that the sprite itself lies on top of them.
    DrawAfterimages(drawn, sprite, 0.5f);
    sprite.Draw();
}

void DrawZapperSpear(DrawnProjectile& drawn) {
    const Sprite sprite = drawn.Centred(drawn.frame());
    DrawAfterimages(drawn, sprite, 0.2f);
    // The 0.2 is added and not multiplied, and the afterimages above don't get it, so the body
    // stands out from its own trail.
    const Sprite large = sprite.AtScale(drawn.projectile.scale + 0.2f);
    large.Tinted(Color::White).Draw();
    large.Tinted(drawn.projectile.GetAlpha(Color::White)).Draw();
}

/// A spike that stands in a dark pool, and sinks into it at the end of its time.
void DrawSpike(DrawnProjectile& drawn) {
    Projectile& spike = drawn.projectile;
    const bool ofIce = spike.type == ProjectileID::RuruzedivIceSpike;
    const float age = AgeingView{spike}.age();
    // The bounds are reversed, so the value is 1 until the lower one and falls to 0 at the upper.
    // An ice spike at age 27 has 0.6 left; the other kind holds until 30 and is gone at 35.
    const float length = ofIce ? Utils::GetLerpValue(30, 25, age, true) : Utils::GetLerpValue(35, 30, age, true);
    const Rectangle frame = Utils::Frame(drawn.texture(), 1, ofIce ? 5 : 6, 0, spike.frame);
    // The length goes into the Y scale alone, while X stays whole. The pivot is given in pixels of
    // the frame.
    const Sprite sprite =
        drawn.Centred(frame).Pivoted({16, frame.Height / 2}).AtScale({spike.scale, spike.scale * length});

    // The pool is drawn before the spike, which then covers it. It starts from a fresh centred
    // sprite, so it doesn't shrink along with the spike.
    drawn.Centred(frame)
        .WholeOf(TextureAssets::Extra[ExtrasID::SharpTears])
        .Moved(spike.velocity * (spike.scale * -0.5f))
        .TurnedTo(spike.rotation + MathHelper::PiOver2)
        .Tinted(spike.GetAlpha(Utils::MultiplyRGBA(drawn.projLightColor, {67, 17, 17, 255})))
        .Scaled(0.9f)
        .Draw();
    if (ofIce) {
        // The glow starts at half strength and is down to a quarter at age 10.
        const Color echo = spike.GetAlpha(Color::White) * Utils::Remap(age, 0, 20, 0.5f, 0);
        for (int i = 0; i < 4; i++) {
            // The four offsets are a quarter turn apart. They are multiplied by the sprite's
            // two-part scale, so their vertical part closes up as the spike shrinks.
            const Vector2 offset = Spoke(spike.rotation + ToFloat(i) * MathHelper::PiOver2, 2);
            sprite.Moved(offset * sprite.scale).Tinted({echo, 0}).Draw();
        }
    }
    sprite.Draw();
}

void DrawElectrosphere(DrawnProjectile& drawn) {
    const Projectile& sphere = drawn.projectile;
    // The counter turns the copies once in 120 steps and swells them once in 30. The two turn in
    // opposite directions.
    const float turn = ElectrosphereView{sphere}.pulse() * MathHelper::TwoPi / 120;
    const float pulse = -std::cos(ElectrosphereView{sphere}.pulse() * MathHelper::TwoPi / 30);
    const Sprite sprite = drawn.Centred(drawn.frame());
    // The sizes swing against each other: at counter 0 they are 0.5 and 1, at 15 they are 1 and
    // 0.6.
    sprite.TurnedTo(sphere.rotation + turn).AtScale(0.75f + 0.25f * pulse).Draw();
    sprite.TurnedTo(sphere.rotation - turn).AtScale(0.8f - 0.2f * pulse).Draw();
}

void DrawElectrosphereMissile(DrawnProjectile& drawn) {
    const Sprite sprite = drawn.Centred(drawn.frame());
    sprite.Draw();
    // The glow gets no source of its own, so its sheet has to be laid out like the projectile's.
    // Its tint follows opacity and not the light around it.
    sprite.From(TextureAssets::GlowMask[GlowMaskID::ElectrosphereMissile])
        .Tinted(Color(255, 255, 255, 0) * drawn.projectile.Opacity())
        .Draw();
}

} // namespace

void DrawEchoes(DrawnProjectile& drawn) {
    switch (drawn.projectile.type) {
    case ProjectileID::LaserMachinegunLaser:
    case ProjectileID::SaucerLaser:
    case ProjectileID::ZorirarLaser:
        DrawLaser(drawn);
        break;
    case ProjectileID::GigaZapperSpear:
        DrawZapperSpear(drawn);
        break;
    case ProjectileID::Typhoon:
        DrawTyphoon(drawn);
        break;
    case ProjectileID::RuruzedivIceSpike:
    case ProjectileID::SharpTears:
        DrawSpike(drawn);
        break;
    case ProjectileID::Electrosphere:
        DrawElectrosphere(drawn);
        break;
    case ProjectileID::ElectrosphereMissile:
        DrawElectrosphereMissile(drawn);
        break;
    default:
        // A type without a case above still shows, as one plain frame.
        drawn.Centred(drawn.frame()).Draw();
        break;
    }
}

} // namespace sod::ProjectileDrawing
