// Columns of whirling sand that fill the space between floor and ceiling, and the mark that warns of a hostile one.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

/// Sand that swirls about a point of the column.
void ThrowSand(Vector2 centre, Vector2 size, Vector2 axis) {
    const float depth = Main::rand().NextFloat();
    const float across = -MathHelper::Lerp(0.1f, 1, Main::rand().NextFloat());
    const float along = MathHelper::Lerp(-0.5f, 0.9f, Main::rand().NextFloat());
    // From -2.2 to -0.06: the grain starts left of the centre and, as the offset is halved below,
    // at most 1.1 widths out.
    const float side = across * MathHelper::Lerp(2.2f, 0.6f, depth);
    const Vector2 place = centre + size * Vector2(side, along) * 0.5f + axis;
    Dust& grain = Emit(place, {.type = DustID::Sandnado, .place = place, .size = 0.3f, .fadeIn = 1});
    grain.customData = centre + axis;
    if (side > -1.2f) {
        grain.velocity.X = Main::rand().NextFloat() + 1;
    }
    grain.velocity.Y = Main::rand().NextFloat() * -0.5f - 1;
}

void PlayOnce(Projectile& projectile, const LegacySoundStyle& sound) {
    // The delay serves as a latch: -1 is not 0, so later calls stay silent unless something sets
    // it back to zero.
    if (projectile.soundDelay == 0) {
        projectile.soundDelay = -1;
        SoundEngine::PlaySound(sound, projectile.Center());
    }
}

// A view over the column's slots. The const methods hand out references, so even a const Tornado
// changes the projectile behind it.
struct Tornado {
    static constexpr float kWindDown = 120;
    static constexpr float kMostHits = 30;
    Projectile& column;

    float& age() const { return column.ai[0]; }
    float& hits() const { return column.localAI[0]; }
    bool IsFriendly() const { return column.type == ProjectileID::SandnadoFriendly; }
    float Life() const { return IsFriendly() ? 900.0f : 300.0f; }
    bool IsBlowing() const { return age() < Life() - kWindDown; }

    void Calm() const {
        if (IsBlowing()) {
            // Moves the age into the last 120 ticks but keeps its phase within a 60-tick cycle: a
            // friendly column at 130 goes to 780 + 10 = 790. `IsBlowing` is false from then on, so
            // a further call changes nothing and cannot put off the end.
            age() = Life() - kWindDown + std::fmod(age(), 60.0f);
            column.netUpdate = true;
        }
    }
};

struct Span {
    Vector2 top;
    Vector2 bottom;

    Vector2 Middle() const { return (top + bottom) / 2; }
    Vector2 Size() const { return Vector2(0.2f, 1.0f) * (bottom.Y - top.Y); }
};

Span FindSpan(const Projectile& column) {
    const Point cell = column.Center().ToTileCoordinates();
    int top = 0;
    int bottom = 0;
    Collision::ExpandVertically(cell.X, cell.Y, top, bottom, 15, 15);
    return {Point(cell.X, top + 1).ToWorldCoordinates(), Point(cell.X, bottom - 1).ToWorldCoordinates()};
}

bool SeesOwner(const Projectile& column, const Span& span) {
    const Player& owner = OwnerOf(column);
    // Tries points a twentieth of the span apart, from the top down; one clear line to the owner's
    // centre or top is enough.
    for (float along = 0; along < 1; along += 0.05f) {
        const Vector2 eye = Vector2::Lerp(span.top, span.bottom, along);
        if (Collision::CanHitLine(eye, 0, 0, owner.Center(), 0, 0) ||
            Collision::CanHitLine(eye, 0, 0, owner.Top(), 0, 0)) {
            return true;
        }
    }
    return false;
}

// A view over the slots, like Tornado. A size of 0 also says that the mark has not been set up
// yet.
struct Mark {
    static constexpr float kSize = 0.8f;
    Projectile& shot;

    float& size() const { return shot.localAI[0]; }
    float& age() const { return shot.localAI[1]; }
};

void ShowRays(Mark mark) {
    const Projectile& shot = mark.shot;
    // Two pairs of opposite rays: one pair turns with the mark, the other stands still. Each ray
    // has a one in ten chance per step.
    for (const float turn : {shot.rotation, 0.0f}) {
        for (int i = 0; i < 2; i++) {
            if (OneIn(10)) {
                Emit(shot.Center(), {.type = DustID::RainbowMk2,
                                     .alpha = 225,
                                     .color = Color::White,
                                     .pace = 0,
                                     .push = Vector2(0, 2.5f).RotatedBy(ToDouble(ToFloat(i) * MathHelper::Pi + turn)),
                                     .place = shot.Center(),
                                     .size = mark.size() * shot.Opacity(),
                                     .noGravity = true,
                                     .noLight = true});
            }
        }
    }
}

} // namespace

void AI_127_Sandnado(Projectile& projectile) {
    const Tornado tornado{projectile};
    PlayOnce(projectile, SoundID::Item82);
    if (++tornado.age() >= tornado.Life()) {
        projectile.Kill();
    }
    if (tornado.IsFriendly() && tornado.hits() >= Tornado::kMostHits) {
        projectile.damage = 0;
        tornado.Calm();
    }

    const Span span = FindSpan(projectile);
    // The span's width is a fifth of its height and the hitbox takes 0.65 of that: 400 high gives
    // about 52 wide. The centre is set last because the corner's distance from it depends on both
    // sizes.
    projectile.width = ToInt(span.Size().X * 0.65f);
    projectile.height = ToInt(span.Size().Y);
    projectile.SetCenter(span.Middle());

    // Sight is judged only where the column is owned; `Calm` flags a network update along with the
    // new age.
    if (tornado.IsFriendly() && IsOwnedHere(projectile) && tornado.IsBlowing() && !SeesOwner(projectile, span)) {
        tornado.Calm();
    }
    if (tornado.IsBlowing()) {
        ThrowSand(span.Middle(), span.Size(), {6, 10});
    }
}

// Goes by age: sand before 30, fade in before 33, the hostile column at 60, fade out after 103,
// the end at 120. A size of 0 marks the first step, which also snaps the mark to the tile grid.
void AI_128_SandnadoMark(Projectile& projectile) {
    const Mark mark{projectile};
    PlayOnce(projectile, SoundID::Item60);
    if (mark.age() < 30) {
        ThrowSand(projectile.Center(), {60, 200}, {2, 10});
    }
    if (mark.size() == 0) {
        mark.size() = Mark::kSize;
        projectile.direction = 1;
        projectile.SetCenter(projectile.Center().ToTileCoordinates().ToWorldCoordinates());
    }
    projectile.rotation = mark.age() / 40 * MathHelper::TwoPi * ToFloat(projectile.direction);

    if (mark.age() < 33) {
        FadeIn(projectile, 8);
    } else if (mark.age() > 103) {
        projectile.alpha = Min(projectile.alpha + 16, kInvisible);
    }
    if (projectile.alpha == 0) {
        Glow(projectile, Vector3(0.5f));
    }
    ShowRays(mark);
    // From 33 to 87 the scale keeps the last value written; outside that it follows the opacity,
    // up to 0.8 * 1 * 0.5 = 0.4.
    if (mark.age() < 33 || mark.age() > 87) {
        projectile.scale = mark.size() * projectile.Opacity() * 0.5f;
    }

    projectile.velocity = Vector2::Zero;
    mark.age()++;
    // The age has just grown by one and passes 60 once, so a single column is spawned.
    if (mark.age() == 60 && IsOwnedHere(projectile)) {
        Spawn(projectile,
              {.type = ProjectileID::SandnadoHostile, .damage = Main::expertMode() ? 22 : 30, .knockBack = 3});
    }
    if (mark.age() >= 120) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
