// The puffs of a flamethrower, and the streaks behind stars, a guitar and a phantom's sword.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/FrameState.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

// In ticks. The age that picks colours, frames and sizes is the share of this that has passed.
constexpr float kFlameLife = 72;

// A separate type from the FlameColors in ProjectileDrawing, which it hides inside this unnamed
// namespace in spite of the using directive.
struct FlameColors {
    Color young, bright, old, smoke;
};

Color FlameColor(const FlameColors& colors, float age) {
    struct Stop {
        float age;
        Color color;
    };
    // The ages must rise, because the loop takes the first stop that lies beyond the given age and
    // blends from the one before it. `bright` stands twice to hold it from 0.2 to 0.35. Age 0.525
    // is halfway from there to `old`.
    const Stop stops[] = {{0, Color::Transparent}, {0.1f, colors.young}, {0.2f, colors.bright},
                          {0.35f, colors.bright},  {0.7f, colors.old},   {0.85f, colors.smoke},
                          {1, Color::Transparent}};
    for (int i = 1; i < ToInt(std::size(stops)); i++) {
        if (age < stops[i].age) {
            return Color::Lerp(stops[i - 1].color, stops[i].color,
                               Utils::GetLerpValue(stops[i - 1].age, stops[i].age, age, true));
        }
    }
    return Color::Transparent;
}

/// Turning copies, which lag behind the puff.
void DrawProj_Flamethrower(const DrawnProjectile& drawn) {
    constexpr int kFrames = 7;
    constexpr FlameColors kOrange{{255, 80, 20, 200},
                                  {255, 255, 20, 70},
                                  Color::Lerp({255, 80, 20, 100}, {255, 255, 20, 70}, 0.25f),
                                  {80, 80, 80, 100}};
    constexpr FlameColors kBlue{{95, 120, 255, 200}, {50, 180, 255, 70}, {95, 160, 255, 100}, {33, 125, 202, 100}};
    const Projectile& flame = drawn.projectile;
    const bool isBlue = FlameJetView{flame}.isFrost() == 1;
    const float ticks = FlameJetView{flame}.age();
    const float age = Utils::Remap(ticks, 0, kFlameLife, 0, 1);
    // Past its life the puff would be transparent anyway, so the loops are spared.
    if (age >= 1) {
        return;
    }
    // A smaller step sets the copies closer together late in life. At 0.175 the last copy is at
    // 0.125, as the next would fall below 0.
    const float step = ticks > 50 ? 0.175f : 0.2f;
    const float fade = Utils::Remap(ticks, 60, kFlameLife, 1, 0);
    const float opening = Utils::Remap(age, 0, 0.2f, 0, 1);
    // The lag grows with age up to 20 ticks of flight, so a young puff doesn't trail far behind
    // the place where it began.
    const Vector2 lag = flame.velocity * -Min(ticks, 20.0f);
    const Color ramp = FlameColor(isBlue ? kBlue : kOrange, age);
    // The blue flame moves through rows 3 to 5 in the second half of its life, with row 4 at age
    // 0.75. The orange one stays on row 3.
    const int frame = isBlue ? ToInt(Utils::Remap(age, 0.5f, 1, 3, 5)) : 3;
    Sprite puff = drawn.Centred(Utils::Frame(drawn.texture(), 1, kFrames, 0, frame))
                      .At(ToScreen(flame.Center()))
                      .AtScale(Utils::Remap(age, 0.2f, 0.5f, 0.25f, 1));
    puff.effects = SpriteEffects::None;

    // The orange flame takes two passes, a darkened one at full size and then a bright one at 0.75
    // over it. The blue one has a single pass in its plain colours.
    for (int pass = 0; pass < (isBlue ? 1 : 2); pass++) {
        // Goes from the farthest copy back to the puff, so the nearer and stronger ones lie on
        // top. At 1 the strength is 0.
        for (float back = 1; back >= 0; back -= step) {
            const float strength = (1 - back) * opening;
            Color color = ramp * strength;
            if (pass == 0 && !isBlue) {
                // A dark rim under the bright heart.
                color = {color.R, color.G / 2, color.B / 2, Min(ToInt(color.A + 80 * strength), 255)};
            }
            // Farther copies spin faster: with a step of 0.2 the rate is 20 at the far end and 10
            // at the puff.
            const float spin = 2 * (back + 1) / step * Main::GlobalTimeWrappedHourly;
            const float turn = back * MathHelper::PiOver2 + spin;
            const float extra = pass == 0 ? 0 : MathHelper::PiOver2;
            const Sprite copy = puff.Moved(lag * back).Scaled(pass == 0 ? 1 : 0.75f).Tinted(color * fade);
            // A faint twin, set a little further back and turning the other way, fills the space
            // between one copy and the next.
            copy.Moved(lag * (step * (pass == 0 ? 0.5f : 0.2f)))
                .Faded(0.25f)
                .TurnedTo(flame.rotation + turn + (pass == 0 ? MathHelper::PiOver4 : extra))
                .Draw();
            copy.TurnedTo(flame.rotation - turn + extra).Draw();
        }
    }
}

// The defaults suit an ordinary star. Designated initialisers have to follow the order of these
// fields, so reordering them breaks TrailOfThrown.
struct StarryTrail {
    Vector2 way;
    Color color = Color::Blue * 0.1f;
    float orbit = 4;
    float strength = 0;
    float growth = 0;
    bool hasStar = true;
};

/// Those that fly out from their owner and back: the trail shows away from both ends.
StarryTrail TrailOfThrown(const Projectile& shot) {
    const bool isSword = shot.type == ProjectileID::FirstFractal;
    const float life = isSword ? 60 : 90;
    const float age = PhantomSwordView{shot}.age();
    const Vector2 home = OwnerOf(shot).Center();
    // A product, so it is 0 when either the goal or the shot is at the owner. With a far goal, a
    // shot 60 pixels away gets 0.5.
    const float apart =
        Utils::GetLerpValue(
            0, 120, Vector2(PhantomSwordView{shot}.goalX(), PhantomSwordView{shot}.goalY()).Distance(home), true) *
        Utils::GetLerpValue(0, 120, shot.Center().Distance(home), true);
    // Comes in over 15 ticks and goes out over the last sixth of the life, which is from 50 to 60
    // for the sword and from 75 to 90 otherwise.
    const float strength =
        apart * Utils::GetLerpValue(life, life * 5 / 6, age, true) * Utils::GetLerpValue(0, 15, age, true);
    const float flight = Utils::GetLerpValue(life, life * 2 / 3, age, true) * Utils::GetLerpValue(0, 20, age, true);
    // The way comes from the recorded movement and not from the velocity. Without movement it
    // falls back to straight down, so that the streaks still have a direction.
    const Vector2 moved = shot.position - shot.oldPos[1];
    // The colour already holds the strength, and the draw multiplies by it once more, so the
    // orbiting streaks fade by its square. Growth is 0 in mid-flight and below 0 near both ends,
    // where it makes the streaks smaller.
    return {.way = moved == Vector2::Zero ? Vector2::UnitY : moved.SafeNormalize(Vector2::Zero) * 5,
            .color = (isSword ? shot.GetFirstFractalColor() : Color::HotPink) * (0.15f * strength),
            .orbit = 2,
            .strength = strength,
            .growth = apart * ((1 - flight) * -0.3f - Utils::GetLerpValue(15, 0, age, true)),
            .hasStar = !isSword};
}

} // namespace

void ProjectileDrawing::DrawFlameJet(DrawnProjectile& drawn) {
    DrawProj_Flamethrower(drawn);
}

// Of `projectileColor` just the alpha is used, and that for the star.
void Main::DrawProjWithStarryTrail(Projectile& projectile, Color projectileColor) {
    // A star slower than 3 has no streaks, at 4 they are at half strength, and from 5 on they are
    // full.
    StarryTrail look{.way = projectile.velocity,
                     .strength = Utils::GetLerpValue(3, 5, projectile.velocity.Length(), true)};
    if (projectile.type == ProjectileID::SparkleGuitar || projectile.type == ProjectileID::FirstFractal) {
        look = TrailOfThrown(projectile);
    }
    const auto& sheet = TextureAssets::Extra[ExtrasID::FallingStar];
    const float clock = ToFloat(timeForVisualEffects) / 60;
    // The quarter turn lays the top of the sheet along the way, and the pivot is 10 pixels below
    // that top, so the streak hangs back from the projectile.
    const Sprite trail = Sprite()
                             .From(sheet)
                             .Showing(Utils::Frame(sheet))
                             .Pivoted({Utils::Width(sheet) * 0.5f, 10.0f})
                             .At(ToScreen(projectile.Center()) + Vector2(0, projectile.gfxOffY))
                             .TurnedTo(look.way.ToRotation() + MathHelper::PiOver2);
    constexpr float kSizes[] = {1.5f, 1.1f, 1.3f};
    for (int i = 0; i < 3; i++) {
        // The three streaks circle a third of a turn apart and go round once in 60 units of the
        // clock's source, at the radius `orbit`.
        const float angle = (clock + i / 3.0f) * MathHelper::TwoPi;
        trail.Moved(look.way * 1.5f + Vector2(0, -look.orbit).RotatedBy(ToDouble(angle)))
            .Tinted({look.color * look.strength, 0})
            .AtScale(look.growth + kSizes[i])
            .Draw();
    }
    for (const float phase : {0.0f, 0.5f}) {
        // The beat runs from 0 to 1 twice per unit of the clock. The second pulse is half a beat
        // off, so one is brightest when the other vanishes: at clock 0.25 the beats are 0.5 and 0.
        const float beat = std::fmod(phase + std::fmod(clock, 0.5f) * 2, 1.0f);
        trail.Moved(look.way * 0.5f)
            .Tinted(Color(Color::White * (0.5f * look.strength), 0) * Utils::PingPongFrom01To010(beat))
            .AtScale(beat * 0.5f + 0.3f)
            .Draw();
    }
    if (look.hasStar) {
        // Has to come before the star's texture is measured and drawn.
        LoadItem(ItemID::FallenStar);
        const auto& star = TextureAssets::Item[ItemID::FallenStar];
        // Starts from a fresh sprite, so nothing of the streaks' pivot, tint or scale carries
        // over. It shows the first of the sheet's 8 rows.
        Sprite()
            .From(star)
            .CentredOn(Utils::Frame(star, 1, 8, 0, 0))
            .At(ToScreen(projectile.Center()))
            .Tinted({255, 255, 255, (projectileColor.A - projectile.alpha) & 255})
            .TurnedTo(projectile.rotation + FallingStarView{projectile}.tilt())
            .AtScale(projectile.scale)
            .Draw();
    }
}

} // namespace sod
