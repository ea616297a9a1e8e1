// Pets of several parts: worms that follow their own way, and twin eyes that circle each other; and the drone's trails.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/state/TypeProperties.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileID;
using namespace ProjectileDrawing;

// Draws pets out of several sprites, and trails out of stretched pixels, from the places the
// projectile keeps in oldPos. A worm is laid from the head backwards, each segment hanging on the
// one before it, and its head is drawn last. The twin eyes need no history, since the global clock
// alone sets their orbit. The drone's trail is two ribbons, one on either side of its centre.
struct Worm {
    int segments;
    float spacing;
};

Worm WormOf(int type) {
    return type == DestroyerPet ? Worm{5, 16} : type == LunaticCultistPet ? Worm{7, 20} : Worm{4, 16};
}

/// The tail, or one of the two kinds of body.
int FrameOfSegment(const Projectile& pet, int segment, int segments) {
    if (segment == segments) {
        return Main::projFrames[pet.type] - 1;
    }
    // Segments 2 and 5 of the LunaticCultistPet show frame 1 and its other body segments frame 2.
    // The other worms use frame 1 throughout the body.
    return pet.type == LunaticCultistPet && segment != 2 && segment != 5 ? 2 : 1;
}

SpriteEffects Facing(const Projectile& pet) {
    return pet.spriteDirection == 1 ? SpriteEffects::None : SpriteEffects::FlipHorizontally;
}

/// A line through the places where a point beside the centre has been.
void DrawTrail(const Projectile& projectile, Vector2 rotatableOffsetFromCenter, Color baseColor) {
    constexpr float kWidth = 4;
    const int length = ToInt(projectile.oldPos.size());
    const auto place = [&](int age) {
        return projectile.oldPos[age] + projectile.Size() / 2 +
               rotatableOffsetFromCenter.RotatedBy(ToDouble(projectile.oldRot[age]));
    };
    // Runs from the oldest place to the newest, so newer pieces lie on top. It stops at 1 because
    // each piece reaches to the place one tick younger.
    for (int age = length - 1; age > 0; age--) {
        // A zero position counts as a slot without a past place. Without this skip a piece would
        // be drawn from the corner of the world.
        if (projectile.oldPos[age] == Vector2::Zero) {
            continue;
        }
        const Vector2 way = place(age - 1) - place(age);
        // One pixel, pivoted at its bottom middle, is stretched to 4 wide and as long as the gap.
        // The quarter turn points its upper end along the way.
        Sprite()
            .From(TextureAssets::MagicPixel)
            .Showing({0, 0, 1, 1})
            .Pivoted({0.5f, 1})
            .At(ToScreen(place(age)))
            .Tinted(baseColor * (1 - ToFloat(age) / length))
            .TurnedTo(way.ToRotation() + MathHelper::PiOver2)
            .AtScale({kWidth, way.Length()})
            .Draw();
    }
}

} // namespace

void Main::DrawMultisegmentPet(Projectile& projectile) {
    constexpr int kTicksPerSegment = 10;
    const DrawnProjectile drawn(projectile);
    const auto part = [&](int frame) {
        return drawn.Centred(Utils::Frame(drawn.texture(), 1, projFrames[projectile.type], 0, frame));
    };
    const auto draw = [&](const Sprite& sprite, Color glow) {
        sprite.Draw();
        if (projectile.type == DestroyerPet) {
            sprite.From(TextureAssets::GlowMask[GlowMaskID::DestroyerPet]).Tinted(glow).Draw();
        }
    };

    const Color glow = Colors::AlphaDarken(Color::White);
    const Worm worm = WormOf(projectile.type);
    Vector2 ahead = projectile.Center();
    for (int i = 1; i <= worm.segments; i++) {
        // Segment 3 steers by the place of 30 ticks ago. The clamp keeps the index inside a
        // history that is shorter than the worm asks for.
        const int age = Min(i * kTicksPerSegment, ToInt(projectile.oldPos.size()) - 1);
        const float angle = (ahead - projectile.oldPos[age] - projectile.Size() / 2).ToRotation();
        // The old place gives only the direction. The distance is fixed by the spacing, so the
        // worm neither stretches nor bunches up with speed.
        const Vector2 place = ahead - Spoke(angle, worm.spacing);
        Sprite segment = part(FrameOfSegment(projectile, i, worm.segments))
                             .At(ToScreen(place))
                             .Tinted(projectile.GetAlpha(LightAt(place)))
                             .TurnedTo(angle + MathHelper::PiOver2);
        segment.effects = ahead.X > place.X ? SpriteEffects::None : SpriteEffects::FlipHorizontally;
        draw(segment, projectile.GetAlpha(glow));
        // The next segment hangs on this one, so the loop cannot be reordered.
        ahead = place;
    }
    Sprite head = part(0).At(ToScreen(projectile.Center()));
    head.effects = Facing(projectile);
    draw(head, glow);
}

void Main::DrawTwinsPet(Projectile& projectile) {
    /// The second eye's frames follow the first's.
    constexpr int kFramesPerEye = 18;
    const DrawnProjectile drawn(projectile);
    // The angle grows by 2 radians a second, one round in about 3.14 seconds. The preview uses a
    // smaller circle.
    const Vector2 orbit = Spoke(GlobalTimeWrappedHourly * 2, projectile.isAPreviewDummy ? 8 : 18);
    const auto draw = [&](int frame, Vector2 offset) {
        Sprite eye = drawn.Centred(Utils::Frame(drawn.texture(), 1, projFrames[projectile.type], 0, frame));
        eye.effects = Facing(projectile);
        eye.At(ToScreen(projectile.Center()) + offset).Draw();
    };
    draw(projectile.frame, orbit);
    // The negated offset keeps this eye straight across from the first. It is drawn second, so it
    // lies on top where they overlap.
    draw(projectile.frame + kFramesPerEye, -orbit);
}

void Main::DrawContinuousTrail(Projectile& projectile) {
    // White takes the owner's pet dye.
    const Color color = OwnerOf(projectile).cPet != 0 ? Color::White : Color(177, 255, 32, 127);
    DrawTrail(projectile, {10, 2}, color);
    DrawTrail(projectile, {-10, 2}, color);
}

} // namespace sod
