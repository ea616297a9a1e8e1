// Lightning and ribbons through a projectile's old places, and two beams that are one stretched sprite.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Shots.h"
#include "game/state/Drawing.h"
#include "render/effects/DrawLaser.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

// `oldPos` holds top left corners, so half the size is added to reach the middle. `age` must be a
// valid index, with 0 the newest.
Vector2 Middle(const Projectile& projectile, int age) {
    return projectile.oldPos[age] + projectile.Size() / 2;
}

/// A sheet that runs downwards from a point for a length.
Sprite Stretched(const Asset<Texture2D>& sheet, Vector2 from, Vector2 way) {
    // The pivot is the middle of the top edge, so the sprite starts exactly at `from`. The picture
    // points down, which is already a quarter turn, and that is taken off the angle. Only the
    // height is stretched: a sheet 16 high over a length of 48 gets a scale of 3. `Max` keeps a
    // sheet without height from dividing by zero.
    return Sprite()
        .From(sheet)
        .Showing(Utils::Frame(sheet))
        .Pivoted({Utils::Width(sheet) / 2, 0})
        .At(ToScreen(from))
        .TurnedTo(way.ToRotation() - MathHelper::PiOver2)
        .AtScale({1.0f, way.Length() / Max(Utils::Height(sheet), 1)});
}

} // namespace

void DrawLightningTrail(DrawnProjectile& drawn) {
    const Projectile& bolt = drawn.projectile;
    // At a growth of 1 or -1 both passes lose the same 0.2, so the widths 0.5 and 0.3 become 0.3
    // and 0.1.
    const float thinner = Abs(LightningView{bolt}.growth()) == 1 ? 0.2f : 0;
    const Vector2 offset(0, bolt.gfxOffY);
    const auto draw = [&](Color color, float width) {
        // `LightningLaserDraw` is passed as a plain function, so colour and strength travel
        // through these shared statics and must be set before the lines are drawn.
        DelegateMethods::c_1 = color * 0.5f;
        DelegateMethods::f_1 = 1;
        for (int age = ToInt(bolt.oldPos.size()) - 1; age >= 0; age--) {
            // A zero place marks a slot not yet filled. The newest segment ends at the bolt's
            // present centre, which closes the gap between `oldPos[0]` and the bolt.
            if (bolt.oldPos[age] != Vector2::Zero) {
                const Vector2 next = age > 0 ? Middle(bolt, age - 1) : bolt.Center();
                Utils::DrawLaser(*Main::spriteBatch, TextureAssets::Extra[ExtrasID::CultistLightingArc].Value(),
                                 ToScreen(Middle(bolt, age)) + offset, ToScreen(next) + offset,
                                 Vector2(bolt.scale * (width - thinner)), DelegateMethods::LightningLaserDraw);
            }
        }
    };
    // The wide tinted pass goes first and the narrower white one covers its middle. With an alpha
    // of 0, premultiplied blending adds the light to the background.
    draw({115, 244, 219, 0}, 0.5f);
    draw({255, 255, 255, 0}, 0.3f);
}

void DrawRainbowRibbon(DrawnProjectile& drawn) {
    const Projectile& cat = drawn.projectile;
    Main::LoadProjectile(ProjectileID::RainbowFront);
    const int length = ToInt(cat.oldPos.size());
    // The loop ends at 1 because each piece reaches from its own place to the next newer one.
    for (int age = length - 1; age > 0; age--) {
        if (cat.oldPos[age] != Vector2::Zero) {
            Sprite ribbon = Stretched(TextureAssets::Projectile[ProjectileID::RainbowFront], Middle(cat, age),
                                      Middle(cat, age - 1) - Middle(cat, age));
            ribbon.effects = drawn.drawEffects;
            // Older pieces are fainter: with ten places, age 9 gets a strength of 0.1 and age 1
            // gets 0.9.
            ribbon.Tinted(Color(Color::White, 127) * (1 - ToFloat(age) / length)).Draw();
        }
    }
}

void DrawMarkerBeam(DrawnProjectile& drawn, Color color) {
    const Projectile& mark = drawn.projectile;
    const float age = AgeingView{mark}.age();
    const float strength = Clamp(age < 20 ? (age - 10) / 10 : (20 - age) / 10, 0.0f, 1.0f);
    // The velocity is the whole beam here, both direction and length, so a zero velocity leaves
    // nothing to draw.
    if (mark.velocity != Vector2::Zero && strength > 0) {
        Stretched(TextureAssets::Extra[ExtrasID::StardustTowerMark], mark.Center(), mark.velocity)
            .Tinted(color * (strength * 0.7f))
            .Draw();
    }
}

/// It is as thick as it is strong.
void DrawMountLaser(DrawnProjectile& drawn) {
    const Projectile& laser = drawn.projectile;
    const Vector2 start(MountLaserView{laser}.startX(), MountLaserView{laser}.startY());
    // `position` is used directly as the far end of the beam, without adding half the size.
    const Vector2 way = laser.position - start;
    const float length = way.Length();
    // The division is done in whole numbers before the root: a damage of 200 gives 2, a damage of
    // 120 gives the root of 2, and anything from 0 to 49 gives no width at all.
    const float width = std::sqrt(ToFloat(laser.damage / 50));
    // The source is a single pixel, so the scales below are sizes in pixels. It is centred between
    // both ends and grows evenly, with its height along the beam.
    Sprite line = Sprite()
                      .From(TextureAssets::MagicPixel)
                      .Showing({0, 0, 1, 1})
                      .Pivoted({0.5f, 0.5f})
                      .At(ToScreen((laser.position + start) / 2))
                      .TurnedTo(way.ToRotation() + MathHelper::PiOver2);
    line.effects = drawn.drawEffects;
    const Color glow = Color(Color::Red, 0) * MountLaserView{laser}.brightness();
    // The first glow sticks out 4 pixels past each end, the second is twice as wide, and the white
    // core comes last to stay on top.
    line.Tinted(glow).AtScale({width * 2, length + 8}).Draw();
    line.Tinted(glow).AtScale({width * 4, length}).Draw();
    line.Tinted(Color::White * MountLaserView{laser}.brightness()).AtScale({width * 2, length}).Draw();
}

} // namespace sod::ProjectileDrawing
