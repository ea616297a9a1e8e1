// Long beams and tethers laid end to end from a head, slices of a body and a tail.
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Shots.h"
#include "game/state/Drawing.h"
#include "game/state/TypeProperties.h"
#include "render/effects/DrawLaser.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// Brightens what lies behind it.
constexpr Color kGlare{229, 229, 229, 0};

// The upper bound is maxNPCs itself, so the array must hold one entry more than that count.
// Whether the NPC is active is not checked.
const NPC& NPCIn(float slotValue) {
    return Main::npc[Clamp(ToInt(slotValue), 0, Main::maxNPCs)];
}

Vector2 TopCentre(Rectangle part) {
    return {part.Width / 2, 0};
}

/// Lays slices along `heading` until `length` is used up, the last one cut short, and returns where they end.
template <class DrawSlice>
Vector2 LaySlices(Vector2 at, Vector2 heading, float length, float scale, Rectangle slice, DrawSlice draw) {
    // Far more than any beam takes: one without a width would never get there.
    constexpr int kMostSlices = 1000;
    // Counts scaled pixels, while `at` moves by `heading`; the two agree only if `heading` is a
    // unit vector.
    float covered = 0;
    // A remainder of one pixel or less is dropped. A zero or negative length lays nothing and
    // returns `at` unchanged, so callers may pass one.
    for (int laid = 0; length > covered + 1 && laid < kMostSlices; laid++) {
        // At scale 1, a length of 50 and slices of 18 give 18, 18 and 14.
        slice.Height = Min(slice.Height, Max(ToInt(length - covered), 1));
        draw(at, slice);
        covered += scale * slice.Height;
        at += heading * slice.Height * scale;
    }
    return at;
}

/// Where the rows of a beam that is all in its own texture are.
struct Rows {
    // DrawLaser fills these with heights in pixels and keeps the starting rows as separate
    // constants.
    int head;
    int body;
    int tail;
};

/// The soldier's and the blaster's beams.
void DrawLaser(const DrawnProjectile& drawn) {
    constexpr Rows kHeights{22, 28, 22};
    // The head takes rows 0 to 21, the body 25 to 52 and the tail 56 to 77, with three rows
    // between parts.
    constexpr int kBodyRow = 25;
    constexpr int kTailRow = 56;
    const Projectile& beam = drawn.projectile;
    const bool isSoldiers = beam.type == ProjectileID::StardustSoldierLaser;
    const float age = BeamView{beam}.age();
    // The product is 0 at age 20 and again at age 90, which puts the soldier's beam at 0.25. Other
    // beams ignore it and keep their own scale.
    const float swell = Utils::Remap(age, 20, 30, 0, 1) * Utils::Remap(age, 60, 90, 1, 0);
    const float scale = isSoldiers ? Utils::Remap(swell, 0, 1, 0.25f, 1.5f) : beam.scale;
    const float step = isSoldiers ? ToInt(NPCIn(BeamView{beam}.anchorSlot()).gfxOffY) : OwnerOf(beam).gfxOffY;
    const Vector2 start = beam.Center().Floor() + Vector2(0, step);

    const int width = Utils::Width(drawn.texture());
    Sprite sprite = drawn.Centred({0, 0, width, kHeights.head}).Tinted(kGlare).AtScale(scale);
    // The chained calls give back changed copies, so what is set here carries over to the pieces
    // drawn below.
    sprite.effects = SpriteEffects::None;
    sprite.At(ToScreen(start)).Draw();
    // The head is centred on `start`, so half of it (11) and the tail (22) make the 33 taken off
    // the length. The body begins at 10.5, slightly inside the head. At scale 1 a length of 200
    // leaves 167: five slices of 28 and one of 27.
    const Vector2 end =
        LaySlices(start + beam.velocity * scale * 10.5f, beam.velocity, BeamView{beam}.length() - 33 * beam.scale,
                  scale, {0, kBodyRow, width, kHeights.body}, [&](Vector2 at, Rectangle slice) {
                      sprite.At(ToScreen(at)).Showing(slice).Pivoted(TopCentre(slice)).Draw();
                  });
    const Rectangle tail{0, kTailRow, width, kHeights.tail};
    sprite.At(ToScreen(end)).Showing(tail).Pivoted(TopCentre(tail)).Draw();
}

void DrawFlameWhip(const DrawnProjectile& drawn) {
    Projectile& whip = drawn.projectile;
    const Vector2 heading = whip.velocity.SafeNormalize({});
    // The velocity serves as the whip's extent here, and the body's length is worked out from it.
    const float length = whip.velocity.Length() + 16;
    const Vector2 step{0, OwnerOf(whip).gfxOffY};
    const Vector2 center = whip.Center().Floor() + step;
    const int width = Utils::Width(drawn.texture());
    Sprite sprite = drawn.Centred({0, 2, width, 40}).AtScale(whip.scale).TurnedTo(whip.rotation + MathHelper::Pi);
    sprite.color = whip.GetAlpha(drawn.projLightColor);
    sprite.effects = SpriteEffects::None;
    sprite.At(ToScreen(center)).Pivoted({width / 2, 16}).Draw();

    const auto draw = [&](Vector2 at, Rectangle part) {
        sprite.At(ToScreen(at)).Showing(part).Pivoted(TopCentre(part)).Draw();
    };
    // The head's pivot is at row 16 of 40, which leaves 24 rows ahead of it; the body starts where
    // they end.
    const Vector2 start = center + heading * whip.scale * 24;
    const float bodyLength = length - 40 * whip.scale;
    const Vector2 end = LaySlices(start, heading, bodyLength, whip.scale, {0, 68, width, 18}, draw);
    // A short whip can have a negative body length, and its studs would run backwards. LaySlices
    // has then returned `start`, so the tail joins the head directly.
    if (bodyLength > 0) {
        const int studs = length < 100 ? 9 : 18;
        const Vector2 gap = heading * (bodyLength / studs);
        // With a velocity of length 104 and scale 1, the body is 80 long and 18 studs stand about
        // 4.4 apart. The first sits a quarter of a gap in, the second a full gap, and the rest
        // follow at whole gaps.
        Vector2 at = start + gap * 0.25f;
        for (int stud = 0; stud < studs; ++stud) {
            draw(at, {0, 46, width, 18});
            at += gap * (stud == 0 ? 0.75f : 1);
        }
    }
    // Drawn last, so it lies over the final studs, which are not cut short at the body's end.
    draw(end, {0, 90, width, 48});
}

void DrawDeathray(const DrawnProjectile& drawn) {
    constexpr int kRow = 16;
    constexpr int kRows = 5;
    const Projectile& ray = drawn.projectile;
    const Asset<Texture2D>& body = TextureAssets::Extra[ExtrasID::PhantasmalDeathrayBody];
    const Asset<Texture2D>& tail = TextureAssets::Extra[ExtrasID::PhantasmalDeathrayEnd];
    Sprite sprite = drawn.Centred(Utils::Frame(drawn.texture())).Tinted(kGlare).AtScale(ray.scale);
    sprite.effects = SpriteEffects::None;
    sprite.At(ToScreen(ray.Center())).Draw();

    const int headHeight = Utils::Height(drawn.texture());
    // The first strip changes every three ticks: a timeLeft of 10 gives 10 / 3 % 5 = 3, so row 48.
    // The lambda below moves `row` on from slice to slice.
    int row = kRow * (ray.timeLeft / 3 % kRows);
    const float length = BeamView{ray}.length() - ray.scale * (Utils::Height(tail) + headHeight / 2);
    const Vector2 start = ray.Center() + ray.velocity * ray.scale * headHeight / 2;
    const Vector2 end = LaySlices(
        start, ray.velocity, length, ray.scale, {0, 0, Utils::Width(body), kRow}, [&](Vector2 at, Rectangle slice) {
            slice.Y = row;
            // With a body 80 high, 48 moves on to 64, and 64 goes back to 0 because another strip
            // would pass the lower edge.
            row = row + slice.Height + kRow > Utils::Height(body) ? 0 : row + kRow;
            sprite.From(body).At(ToScreen(at)).Showing(slice).Pivoted(TopCentre(slice)).Draw();
        });
    const Rectangle whole = Utils::Frame(tail);
    sprite.From(tail).At(ToScreen(end)).Showing(whole).Pivoted(TopCentre(whole)).Draw();
}

/// From the victim back to the mouth, lit along its way.
void DrawTongue(const DrawnProjectile& drawn) {
    constexpr Vector2 kMouth{0, 216};
    Projectile& leech = drawn.projectile;
    const Asset<Texture2D>& body = TextureAssets::Extra[ExtrasID::MoonLeechBody];
    const Asset<Texture2D>& tail = TextureAssets::Extra[ExtrasID::MoonLeechTail];
    // The mark holds the slot plus one, and its sign is dropped here: 1 and -1 both lead to slot
    // 0.
    const Vector2 gap = NPCIn(Abs(MoonLeechView{leech}.headMark()) - 1).Center() + kMouth - leech.Center();
    const Vector2 heading = gap.SafeNormalize({});
    const auto lit = [](Vector2 at) { return Color::Lerp(LightAt(at), Color::White, 0.3f); };

    const Rectangle head = Utils::Frame(drawn.texture(), 1, 4, 0, leech.frame);
    Sprite sprite = drawn.Centred(head).AtScale(leech.scale);
    sprite.effects = SpriteEffects::None;
    sprite.At(ToScreen(leech.Center()))
        .Tinted(leech.GetAlpha(Color::Lerp(drawn.projLightColor, Color::White, 0.3f)))
        .Draw();

    const float length = gap.Length() - leech.scale * (Utils::Height(tail) + head.Height / 2);
    // These pieces are pivoted at their lower edge. The pivot follows the height of the slice
    // handed in, so a cut one still meets its point.
    const Vector2 end = LaySlices(leech.Center() + heading * leech.scale * head.Height / 2, heading, length,
                                  leech.scale, Utils::Frame(body), [&](Vector2 at, Rectangle slice) {
                                      sprite.From(body)
                                          .At(ToScreen(at))
                                          .Showing(slice)
                                          .Pivoted({slice.Width / 2, slice.Height})
                                          .Tinted(leech.GetAlpha(lit(at)))
                                          .Draw();
                                  });
    Rectangle stump = Utils::Frame(tail);
    // When the victim is close, `length` goes negative and the tail gives up the difference: at
    // -10, a tail of 30 rows shows 20. The outer Max keeps the height from going below 0.
    stump.Height = Max(stump.Height + Min(ToInt(length), 0), 0);
    sprite.From(tail)
        .At(ToScreen(end))
        .Showing(stump)
        .Pivoted({stump.Width * 0.5f, stump.Height})
        .Tinted(lit(end))
        .Draw();
}

/// Straight down from the saucer's lamp, its middle stretched from one row of pixels.
void DrawSaucerRay(const DrawnProjectile& drawn) {
    constexpr int kAboveLampsEdge = 18;
    Projectile& ray = drawn.projectile;
    const Asset<Texture2D>& cap = TextureAssets::Extra[ExtrasID::SaucerDeathrayCap];
    const int frames = Main::projFrames[ray.type];
    const int capHeight = Div(Utils::Height(cap), frames);
    const int endHeight = Div(Utils::Height(drawn.texture()), frames);
    const int capWidth = Utils::Width(cap);
    const int capTop = ray.frame * capHeight;
    const Vector2 top = ToScreen({ray.position.X + ray.width / 2, ray.position.Y + ray.gfxOffY - kAboveLampsEdge});
    const Sprite sprite = drawn.Centred(drawn.frame()).Tinted(ray.GetAlpha(drawn.projLightColor)).AtScale(ray.scale);
    sprite.From(cap).At(top).Showing({0, capTop, capWidth, capHeight}).Pivoted({capWidth / 2, 0}).Draw();

    // With a ray 400 high and an end frame of 40, this is 400 + 18 - 40 - 14 = 364 pixels.
    const int fill = Max(ray.height + kAboveLampsEdge - endHeight - 14, 0);
    if (fill >= 1) {
        // This is the last row of the current cap frame, except that frame 3 borrows from frame 2:
        // with cap frames of 20 rows, row 59 instead of 79.
        const int row = (ray.frame == 3 ? 2 * capHeight : capTop) + capHeight - 1;
        // Starts on the cap's last row, so no gap opens between them. The scale given here
        // replaces the ray's own.
        sprite.From(cap)
            .At(top + Vector2(0, capHeight - 1))
            .Showing({0, row, capWidth, 1})
            .Pivoted({capWidth / 2, 0})
            .AtScale(Vector2(1, fill))
            .Draw();
    }
    const Rectangle end{0, ray.frame * endHeight, Utils::Width(drawn.texture()), capHeight};
    sprite.At(top + Vector2(0, capHeight + fill - 1)).Showing(end).Pivoted({end.Width * 0.5f, 0}).Draw();
}

} // namespace

// The saucer's ray and the leech are picked before the velocity test because neither is drawn from
// its velocity; the others take their direction from it. A type not named here ends in DrawLaser.
void DrawSegmentedBeam(DrawnProjectile& drawn) {
    const Projectile& beam = drawn.projectile;
    if (beam.type == ProjectileID::SaucerDeathray) {
        DrawSaucerRay(drawn);
    } else if (beam.type == ProjectileID::MoonLeech) {
        DrawTongue(drawn);
    } else if (beam.velocity == Vector2::Zero) {
        return;
    } else if (beam.type == ProjectileID::PhantasmalDeathray) {
        DrawDeathray(drawn);
    } else if (beam.type == ProjectileID::SolarWhipSword) {
        DrawFlameWhip(drawn);
    } else {
        DrawLaser(drawn);
    }
}

/// Through everywhere that the head has been, in three widths from a blue haze to a white core.
void DrawLightningArc(DrawnProjectile& drawn) {
    struct Pass {
        float width;
        Color color;
    };
    // The widest pass comes first, so the narrower ones land on top of it.
    constexpr Pass kPasses[] = {{0.6f, {115, 204, 219, 0}}, {0.4f, {113, 251, 255, 0}}, {0.2f, {255, 255, 255, 0}}};
    const Projectile& arc = drawn.projectile;
    const Asset<Texture2D>& texture = TextureAssets::Extra[ExtrasID::CultistLightingArc];
    if (!texture.IsLoaded()) {
        return;
    }
    const Vector2 toMiddle = arc.Size() / 2 + Vector2(0, arc.gfxOffY);
    for (const Pass& pass : kPasses) {
        // The DrawLaser call below carries only the width. The pass's colour travels through this
        // static, so it must be set before the pass draws anything.
        DelegateMethods::c_1 = pass.color * 0.5f;
        DelegateMethods::f_1 = 1;
        const auto draw = [&](Vector2 from, Vector2 to) {
            // A zero position counts as an unused entry; without the test a line would run from
            // the world's origin.
            if (from != Vector2::Zero) {
                Utils::DrawLaser(*Main::spriteBatch, texture.Value(), ToScreen(from + toMiddle),
                                 ToScreen(to + toMiddle), Vector2(arc.scale * pass.width),
                                 DelegateMethods::LightningLaserDraw);
            }
        };
        // Goes from oldest to newest: four entries give 3 to 2, 2 to 1 and 1 to 0. The draw after
        // the loop joins entry 0 to the current position.
        for (int age = arc.oldPos.Count() - 1; age > 0; --age) {
            draw(arc.oldPos[age], arc.oldPos[age - 1]);
        }
        if (arc.oldPos.Count() > 0) {
            draw(arc.oldPos[0], arc.position);
        }
    }
}

} // namespace sod::ProjectileDrawing
