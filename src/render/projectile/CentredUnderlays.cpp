// Trails, halos, petals and beams that lie under a centred frame.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/TypeProperties.h"
#include "render/npc/Ornaments.h"
#include "render/projectile/CentredFrames.h"
#include "render/projectile/SpecialDraws.h"

namespace sod::ProjectileDrawing {
namespace {

// Prepares the sprite of certain types and draws what lies beneath it: trails, halos, petals and
// beams. The functions run as arrangements, before the frame itself is drawn, so the order of the
// calls is the order of the layers. Several of them first cut the sheet into columns and leave
// that cut in the shared sprite, where both the frame and the later overlays depend on it. Trails
// are built from the stored past corners, to which half the size is added to get the centre.
Vector2 Middle(const Projectile& projectile, int age) {
    return projectile.oldPos[age] + projectile.Size() / 2;
}

/// The sideways sway of a rocket that weaves, by the place along its trail.
float WeaveAt(int place) {
    constexpr int kWeave[] = {0, 1, 2, 3, 2, 1, 0, -1, -2, -3, -2, -1};
    // A cycle of 20 places has 12 that swing and 8 that run straight: place 23 is step 3 and gives
    // 3, place 29 is step 9 and gives -3. The positive modulus keeps the index valid.
    const int step = Utils::ModulusPositive(place, 20);
    return step < 12 ? ToFloat(kWeave[step]) : 0;
}

/// The line to the crystal that dropped the light, thickest half way through its life.
void DrawBeamToCrystal(const Projectile& blast, const Sprite& sprite, Color color) {
    const int slot = ToInt(CrystalLightView{blast}.crystalSlot());
    // No beam without a valid slot in the pool, nor while the blast is nearly invisible.
    if (slot < 0 || slot >= Main::maxProjectiles || blast.Opacity() <= 0.3f) {
        return;
    }
    const Vector2 way = Main::projectile[slot].Center() - blast.Center();
    // Full up to age 10 and from age 50 on, and 0 at age 30; age 20 gives 10 / 20 = 0.5.
    const float strength = Clamp(Abs(30 - CrystalLightView{blast}.age()) / 20, 0.0f, 1.0f);
    if (strength > 0) {
        // The frame is centred half way and stretched to the full distance: 300 pixels with a
        // frame 60 high gives a scale of 5. The quarter turn lays its height along the line.
        const Sprite beam = sprite.Moved(way / 2)
                                .TurnedTo(way.ToRotation() + MathHelper::PiOver2)
                                .AtScale({1.0f, way.Length() / sprite.source.Height});
        beam.Tinted(color * strength).Draw();
        beam.Faded(strength).Scaled(0.5f).Draw();
    }
}

} // namespace

/// Petals open around it while it strikes.
void DrawUnderZavuzez(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& ghost = drawn.projectile;
    // Must happen even when no petals are drawn, because the body is the first of four columns and
    // DrawFlower counts on from it.
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), 4, Main::projFrames[ghost.type], 0, ghost.frame));
    const float glow = FlyingMinionView{ghost}.glow();
    if (glow < 0) {
        return;
    }
    // The petals borrow another projectile's sheet, which may not have been loaded yet.
    Main::LoadProjectile(ProjectileID::MedusaHeadRay);
    const auto& sheet = TextureAssets::Projectile[ProjectileID::MedusaHeadRay];
    Sprite petal = sprite.WholeOf(sheet);
    // Pivoting on the lower edge makes the petals fan out from their base.
    petal.origin.Y = ToFloat(petal.source.Height);
    petal.effects = SpriteEffects::None;
    const Color color = drawn.projectile.GetAlpha({255, 220, 220, 255}) * ((1 - glow) * (1 - glow) * 0.8f);
    const bool rests = ghost.velocity.Length() < 0.1f;
    // Nearly at rest, the velocity gives no steady direction, so the facing is used instead.
    const float heading = !rests ? ghost.velocity.ToRotation() : ghost.direction == 1 ? 0 : MathHelper::Pi;
    const float clock = Main::GlobalTimeWrappedHourly;
    for (int i = 0; i < 9; i++) {
        // Alternates between the sides and grows with the index. At a glow of 0 the first petals
        // stand at -0.04 and 0.08 radians, at 1 at -0.44 and 0.88.
        const float spread = (glow * 2 + 0.2f) * 0.2f * (i + 1) * (i % 2 == 1 ? 1 : -1);
        // Petals that point ahead are full; those that point backwards shrink and fade to nothing.
        const float nearness = Utils::Remap(std::cos(spread), -1, 1, 0, 1);
        const float size = nearness * ghost.scale * (0.15f + 0.6f * std::sin(clock + i * 0.739f));
        // The step is a ninth of a turn, so the nine bases lie evenly on a small circle that turns
        // with the clock.
        petal.Moved(Spoke(ghost.rotation + i * 0.6981317f + clock, 4 * ghost.scale))
            .Tinted(Color(color, 0) * nearness)
            .TurnedTo(MathHelper::PiOver2 + heading + spread)
            .AtScale({size * 1.5f, size})
            .Draw();
    }
}

void DrawUnderJellyfish(DrawnProjectile& drawn, Sprite& sprite) {
    const float age = AgeingView{drawn.projectile}.age();
    // The glow fades in over 20 units: 220 gives half strength, and from 230 on it is full.
    if (age >= 210) {
        sprite.WholeOf(TextureAssets::Extra[ExtrasID::StardustJellyfishSmall])
            .Pivoted({17, 22})
            .Tinted(Color(255, 255, 255, 128) * Min(1.0f, (age - 210) / 20))
            .Draw();
    }
}

/// The sheet's columns are the rocket, its glow and the trail.
void DrawUnderRocket(DrawnProjectile& drawn, Sprite& sprite) {
    constexpr float kWeaves = 2;
    constexpr float kThin = 5;
    Projectile& rocket = drawn.projectile;
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), 3, 1, 0, 0));
    Sprite spark = sprite;
    spark.source.X += 2 * spark.source.Width;
    // Pivots on the middle of the upper edge, while the body keeps its centred pivot.
    spark.origin = {spark.source.Width / 2, 0};
    const Color color = Color(rocket.GetCeleb2Color(), 127) * 0.8f;
    const float mode = ToFloat(ToInt(CelebrationRocketView{rocket}.number()));
    const int length = ToInt(rocket.oldPos.size());
    // Goes from the oldest place to the newest, so that newer pieces lie on top. It stops at 1
    // because each piece reaches to the next newer place.
    for (int age = length - 1; age > 0; age--) {
        // A zero place has not been filled yet; drawing it would pull the trail towards the
        // world's corner.
        if (rocket.oldPos[age] == Vector2::Zero) {
            continue;
        }
        Vector2 from = Middle(rocket, age);
        // Stretches the piece to the gap between two places, so the trail stays closed at any
        // speed.
        const float reach = from.Distance(Middle(rocket, age - 1)) / spark.source.Width;
        if (mode == kWeaves) {
            // A place grows older as the time left falls, so the sum stays the same and each bend
            // stays put while the rocket flies on.
            from += Utils::ToRotationVector2(rocket.oldRot[age]) * (WeaveAt(age + rocket.timeLeft) * 4);
        }
        spark.At(ToScreen(from))
            .Tinted(color * (1 - ToFloat(age) / length))
            .TurnedTo(rocket.oldRot[age])
            .AtScale(Vector2(reach, 1.0f) * (mode == kThin     ? 0.5f
                                             : mode == kWeaves ? 0.6f
                                                               : 1))
            .Draw();
    }
}

void DrawUnderCrystalBlast(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& blast = drawn.projectile;
    const Color hue(Main::hslToRgb(CrystalLightView{blast}.hue(), 1, 0.5f), 0);
    const Sprite burst = sprite.Tinted(hue).Scaled(2);
    burst.Draw();
    burst.TurnedTo(0).Draw();
    // Takes the sprite and not the burst, so the beam is not doubled in size.
    DrawBeamToCrystal(blast, sprite, hue);
}

void DrawUnderMark(DrawnProjectile&, Sprite& sprite) {
    const Color sand(Main::hslToRgb(0.136f, 1, 0.5f), 0);
    sprite.Tinted(sand).TurnedTo(0).AtScale(sprite.scale * Vector2(2, 10)).Draw();
}

void DrawUnderLantern(DrawnProjectile& drawn, Sprite& sprite) {
    const float sway = std::sin(Mod(Main::GlobalTimeWrappedHourly, 6) / 6 * MathHelper::TwoPi);
    // The strength runs from 0.12 to 0.3 with the sway.
    Sprite halo = sprite.Faded((sway * 0.3f + 0.7f) * 0.3f).AtScale(1).Pivoted(sprite.source.Size() / 2);
    halo.effects = SpriteEffects::None;
    for (int i = 0; i < 4; i++) {
        // The sway also scales the distance: at 0 the four copies coincide, and below 0 they
        // change sides.
        halo.Moved(Spoke(drawn.projectile.rotation + i * MathHelper::PiOver2, 4) * sway).DrawUndyed();
    }
}

void DrawUnderStar(DrawnProjectile& drawn, Sprite&) {
    Main::DrawProjWithStarryTrail(drawn.projectile, drawn.projLightColor);
}

void DrawUnderFractal(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& sword = drawn.projectile;
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), 15, 1, sword.frame, 0));
    Main::DrawProjWithStarryTrail(drawn.projectile, drawn.projLightColor);
    // Replaces the lit colour, so the sword looks the same in the dark. The sparkle and the frame
    // drawn later both use it.
    sprite.color = HalfAlpha(Color::White * (sword.Opacity() * 0.9f));
    Main::DrawPrettyStarSparkle(sword.Opacity(), sprite.effects, sprite.position, sprite.color,
                                sword.GetFirstFractalColor(), PhantomSwordView{sword}.age(), 15, 30, 30, 45, 0, {5, 2},
                                Vector2::One);
}

} // namespace sod::ProjectileDrawing
