// The celebration launcher's rockets, which come in seven colours. Each flies and bursts in its own way.

#include "game/projectile/ai/shots/Celebration.h"

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Scatter.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;

// Steers celebration rockets and draws the fireworks into which they burst. On each update
// AI_147_Celeb2Rocket raises the age, lets the variant's own step change the flight and then
// applies gravity through Fall. AI_147_Explosion picks the burst for the same variant and may also
// be called in mid-flight. Both work through Rocket, which reads the variant from ai[0] and keeps
// its state in the projectile's own slots. The enumerators index kFlights, so the two must stay in
// the same order, and a number outside that table gets neither steering nor a burst.
enum class Variant { Red, Orange, Gold, Green, Blue, Purple, Pink };

// What sets one variant's flight apart. For red and orange rockets the end of the straight stretch
// also starts their special step.
struct Flight {
    /// In updates.
    float straight;
    // Added to the downward speed on each update once the straight stretch is over.
    float gravity;
    Color color;
};

// One entry for each Variant, in its order. Gold, for instance, flies 60 updates without gravity
// and then gains 0.15 on each.
constexpr Array kFlights{
    Flight{20, 0.12f, Color::Red},       Flight{10, 0.25f, Color::DarkOrange}, Flight{60, 0.15f, Color::Gold},
    Flight{25, 0.15f, Color::LimeGreen}, Flight{10, 0.04f, Color::RoyalBlue},  Flight{40, 0.08f, {80, 20, 180}},
    Flight{30, 0.1f, Color::HotPink},
};

// A view of a projectile that owns nothing. Copies of it refer to the same shot, so passing it by
// value still lets a step change the age or the prey. The slot ai[1] has two meanings, and the
// variant decides which one holds: prey for green, second of a pair for blue.
struct Rocket {
    Projectile& shot;

    int Number() const { return ToInt(shot.ai[0]); }
    // Must hold before variant() or flight() is used, since neither checks its range.
    bool IsKnown() const { return Number() >= 0 && Number() < std::ssize(kFlights); }
    Variant variant() const { return static_cast<Variant>(Number()); }
    const Flight& flight() const { return kFlights[Number()]; }
    /// The slot of a green rocket's prey, plus 1.
    float& prey() const { return shot.ai[1]; }
    /// The second blue rocket of a pair weaves the other way.
    bool IsSecond() const { return shot.ai[1] == 1; }
    float& age() const { return shot.localAI[0]; }
    // Set by Chase at age 1 and used only by green rockets.
    float& firstSpeed() const { return shot.localAI[1]; }
    bool IsAtEvery(int interval) const { return ToInt(age()) % interval == 0; }
};

float Roll() {
    return Main::rand().NextFloat();
}

Color Tinted(Color color, float mostWhite) {
    // The share of white is rolled anew on each call: with mostWhite at 0.6 it lies anywhere from
    // none to 60%.
    return Color::Lerp(color, Color::White, mostWhite * Roll());
}

// Flight.

/// Bursts again and again as it passes through its victims.
void FlyThrough(Rocket rocket) {
    rocket.shot.maxPenetrate = rocket.shot.penetrate = -1;
    // The comparison is strict, so a red rocket, straight for 20 updates, bursts at ages 40, 60,
    // 80 and so on, but not at 20.
    if (rocket.age() > rocket.flight().straight && rocket.IsAtEvery(20)) {
        AI_147_Explosion(rocket.shot);
    }
}

void ShedRing(Rocket rocket) {
    constexpr int kDusts = 9;
    const Projectile& shot = rocket.shot;
    // True only for the ring shed at the kick itself. That one simply widens, while later rings
    // are also thrown back against the flight.
    const bool isKick = rocket.age() == rocket.flight().straight;
    const Vector2 tail = shot.Center() - WithLength(shot.velocity, 8);
    for (int i = 0; i < kDusts; i++) {
        const Vector2 way = Utils::ToRotationVector2(MathHelper::TwoPi * ToFloat(i) / kDusts);
        // The ellipse is 4 along the flight and 10 across it. It is shaped before the turn so that
        // it stays square to the path.
        const Vector2 offset = (way * Vector2(4.0f, 10.0f)).RotatedBy(ToDouble(shot.velocity.ToRotation()));
        Emit(tail, {.type = DustID::RainbowMk2,
                    .color = Tinted(rocket.flight().color, 1),
                    .pace = 0,
                    .push = isKick ? offset * 0.3f : (offset - shot.velocity) * (0.35f * shot.scale),
                    .place = tail + offset,
                    .noGravity = true});
    }
}

void KickUp(Rocket rocket) {
    // The kick comes before the ring of the same update, so that ring already faces the new
    // direction.
    if (rocket.age() == rocket.flight().straight) {
        rocket.shot.velocity.Y -= 10;
    }
    // From a scale of 1 this takes 100 updates to reach the limit of 2.5.
    rocket.shot.scale = Min(rocket.shot.scale + 0.015f, 2.5f);
    if (rocket.IsAtEvery(10)) {
        ShedRing(rocket);
    }
}

bool CanStillChase(const Projectile& shot, const NPC* prey) {
    // The null test must stay first. The limit of 1000 is wider than the 800 of the search, so
    // prey found at the edge is not given up at once.
    return prey != nullptr && prey->active && prey->CanBeChasedBy(&shot, /*ignoreDontTakeDamage=*/true) &&
           ManhattanLength(prey->Center() - shot.Center()) < 1000 && shot.friendly;
}

void Chase(Rocket rocket) {
    Projectile& shot = rocket.shot;
    if (rocket.age() == 1) {
        // Taken on the first update, before gravity or homing has changed the velocity, so the
        // chase keeps the launch speed.
        rocket.firstSpeed() = shot.velocity.Length();
    }
    // Zero means no prey yet, which is why slot 0 is kept as 1. The search is repeated on each
    // update until it finds something.
    if (rocket.age() >= 20 && rocket.prey() == 0) {
        rocket.prey() =
            ToFloat(FindPrey(shot, {.range = 800, .measure = Measure::Manhattan, .sight = Sight::CentreToBox}) + 1);
    }
    if (rocket.prey() > 0) {
        const NPC* prey = CreatureInSlot(rocket.prey() - 1);
        if (CanStillChase(shot, prey)) {
            BlendVelocity(shot, WithLength(prey->Center() - shot.Center(), rocket.firstSpeed()), 8);
        }
    }
}

void Weave(Rocket rocket) {
    // A full swing takes 90 updates.
    constexpr float kTurn = MathHelper::Pi / 45;
    Projectile& shot = rocket.shot;
    shot.scale = 2;
    if (rocket.age() == 1 && rocket.IsSecond()) {
        // Half a swing ahead, which reverses the sign of the sideways motion. The age leaves 1
        // here, so this happens once.
        rocket.age() += 45;
    }
    const Vector2 way = WithLength(shot.velocity, 1);
    const float swing = way.RotatedBy(ToDouble(rocket.age() * kTurn)).X * 3;
    // Only the position is shifted, by at most 3 to either side. The velocity stays as it was, so
    // weaving does not bend the course.
    shot.position += way.RotatedBy(ToDouble(MathHelper::PiOver2)) * swing;
}

void Fall(Rocket rocket) {
    // A green rocket with prey is held up by its chase, so gravity is left out for it; the limit
    // on falling still applies.
    const bool isOnTarget = rocket.variant() == Variant::Green && rocket.prey() > 0;
    if (rocket.age() >= rocket.flight().straight && !isOnTarget) {
        rocket.shot.velocity.Y += rocket.flight().gravity;
    }
    LimitFallSpeed(rocket.shot);
}

// Bursts.

struct SparkPair {
    int type;
    float largeScale;
    float largePace;
    float smallScale;
    float smallPace;
};

// Emits twice the count: one lot of large, fast sparks and one of small, slow ones.
void EmitPairs(const Projectile& shot, int count, const SparkPair& pair) {
    Emit(count, shot,
         {.type = pair.type, .alpha = 200, .scale = pair.largeScale, .pace = pair.largePace, .noGravity = true});
    Emit(count, shot,
         {.type = pair.type, .alpha = 200, .scale = pair.smallScale, .pace = pair.smallPace, .noGravity = true});
}

void EmitClouds(const Projectile& shot, int count) {
    for (int i = 0; i < count; i++) {
        PuffCloudInBox(shot);
    }
}

/// A fountain: what would fall is held back.
void Spray(const Projectile& shot, int count, DustLook look, float mostWhite) {
    // Kept apart because look.color is overwritten for each spark; tinting that instead would grow
    // whiter with every pass.
    const Color color = look.color;
    look.place = shot.Center();
    for (int i = 0; i < count; i++) {
        // With mostWhite at 0 the spark gets the default colour and the look's own is ignored.
        look.color = mostWhite > 0 ? Tinted(color, mostWhite) : Color{};
        Dust& spark = Emit(shot.Center(), look);
        spark.velocity *= 2 + 2 * Roll();
        // Y grows downwards, so this slows falling sparks only. With a roll of 0.5, an upward
        // speed of 1 ends as 6 and a downward one as 1.8.
        spark.velocity.Y *= spark.velocity.Y > 0 ? 0.3f : 1;
        spark.velocity *= 2;
    }
}

/// Sparks that have kept only the larger part of their speed, all turned alike.
void BurstIntoCross(const Projectile& shot, Color color) {
    // Rolled once for all sparks; a turn for each would blur the cross into a disc.
    const double turn = ToDouble(Roll() * MathHelper::TwoPi);
    for (int i = 0; i < 40; i++) {
        Dust& spark =
            Emit(shot, {.type = DustID::FireworksRGB, .alpha = 100, .color = Tinted(color, 0.3f), .noGravity = true});
        // Measured before the velocity is raised, as scale and fade depend on the original speed.
        // A spark at (2, 1) has a speed of about 2.24, becomes (12, 0.6) and gets a scale of about
        // 1.45.
        const float speed = spark.velocity.Length();
        spark.velocity *= 6;
        (Abs(spark.velocity.X) > Abs(spark.velocity.Y) ? spark.velocity.Y : spark.velocity.X) *= 0.1f;
        // Turned only after the smaller part is cut, since the cut works along the screen's axes.
        spark.velocity = spark.velocity.RotatedBy(turn);
        spark.scale = 0.65f * speed;
        spark.fadeIn = 0.75f * speed;
    }
}

/// Sparks stream out from within so that they draw a star.
void BurstIntoStar(const Projectile& shot, Color color) {
    constexpr int kArms = 5;
    constexpr float kRadius = 100;
    const bool isBig = OneIn(4);
    const float turn = Main::rand().NextFloatDirection();
    const Vector2 center = shot.Center();
    // Whole numbers give the star's points and halves the notches between them, with 72 degrees
    // from point to point.
    const auto corner = [&](float number, float radius) {
        return center + Vector2(0.0f, -radius).RotatedBy(ToDouble(turn + number * MathHelper::TwoPi / kArms));
    };
    const auto drawEdge = [&](Vector2 from, Vector2 to) {
        const int points = isBig ? 10 : 8;
        for (int i = 0; i < points; i++) {
            // The steps end at 0.9 or 0.91, short of the far corner, because the next edge starts
            // there.
            const Vector2 onEdge = Vector2::Lerp(from, to, ToFloat(i) * (isBig ? 0.1f : 0.13f));
            // Each spark starts a tenth of the way out and is pushed in proportion to its
            // distance. In a big star a point at 100 gets a push of 9 and a notch at 40 gets 3.6,
            // so the shape holds as it widens.
            const Vector2 within = Vector2::Lerp(onEdge, center, 0.9f);
            Emit(within, {.type = DustID::RainbowMk2,
                          .color = color,
                          .pace = 0,
                          .push = (onEdge - within) * (isBig ? 0.1f : 0.05f),
                          .place = within,
                          .size = 0.5f,
                          .fadeIn = 1.2f,
                          .noGravity = true});
        }
    };
    for (int arm = 0; arm < kArms; arm++) {
        const Vector2 notch = corner(ToFloat(arm) + 0.5f, kRadius * 0.4f);
        drawEdge(corner(ToFloat(arm), kRadius), notch);
        // The last arm ends at corner 5, a full turn past corner 0, which closes the outline.
        drawEdge(notch, corner(ToFloat(arm + 1), kRadius));
    }

    EmitSmoke(shot, 4, 1.5f);
    if (isBig) {
        EmitPairs(shot, 60, {DustID::GoldFlame, 2.5f, 8, 1.5f, 4.2f});
    } else {
        EmitPairs(shot, 40, {DustID::GoldFlame, 2.5f, 4, 1.5f, 2.2f});
    }
    EmitClouds(shot, 1);
}

// One ring of sparks. The stray is how far a spark's radius may depart from 1, so 0.1 gives 0.9 to
// 1.1.
struct SparkRing {
    int count;
    float stray;
    float speed;
    DustLook look;
};

/// Rings that rise as they widen.
void BurstIntoRings(const Projectile& shot, Color color) {
    const SparkRing rings[] = {
        {67, 0.1f, 5, {.type = DustID::WhiteRocket, .color = color, .scale = 1.4f}},
        {41, 0.2f, 4, {.type = DustID::RainbowMk2, .color = color, .scale = 0.4f, .fadeIn = 1.2f, .noGravity = true}},
        {15, 0.3f, 7, {.type = DustID::RainbowMk2, .color = color, .scale = 0.4f, .fadeIn = 1.3f, .noGravity = true}},
    };
    for (const SparkRing& ring : rings) {
        for (int i = 0; i < ring.count; i++) {
            const float radius = 1 + ring.stray * Main::rand().NextFloatDirection();
            const Vector2 offset =
                Utils::ToRotationVector2(MathHelper::TwoPi * ToFloat(i) / ToFloat(ring.count)) * radius;
            DustLook look = ring.look;
            look.pace = 0;
            // Taking 3 from Y lifts the whole ring. In the first ring, at radius 1, the top spark
            // gets -16 and the bottom one 4, so it widens while its middle rises at 6.
            look.push = (offset * ring.speed - Vector2(0, 3)) * 2;
            look.place = shot.Center() + offset;
            Emit(shot.Center(), look);
        }
    }
}

void BurstIntoPurple(const Projectile& shot, Color color) {
    for (int i = 0; i < 20; i++) {
        Emit(shot, {.type = DustID::FireworksRGB,
                    .alpha = 200,
                    .color = Tinted(color, 0.4f),
                    .scale = 1.1f,
                    .pace = 2,
                    .fadeIn = 1.3f});
        Emit(shot, {.type = DustID::Shadowflame,
                    .alpha = 200,
                    .color = color,
                    .scale = 2.5f,
                    .pace = 1.2f,
                    .noGravity = true});
    }
}

} // namespace

Color Projectile::GetCeleb2Color() const {
    const int variant = ToInt(ai[0]);
    // The range is checked here as well because the rocket's update asks for this colour before it
    // tests IsKnown.
    return variant >= 0 && variant < std::ssize(kFlights) ? kFlights[variant].color : Color::Transparent;
}

// FlyThrough calls this again and again for a red rocket in flight, so it must not end the
// projectile.
void AI_147_Explosion(Projectile& projectile) {
    const Rocket rocket{projectile};
    if (!rocket.IsKnown()) {
        return;
    }
    const Color color = rocket.flight().color;
    switch (rocket.variant()) {
    case Variant::Red:
        EmitSmoke(projectile, 4, 1.5f);
        EmitPairs(projectile, 20, {DustID::RedRocket, 1.2f, 3, 0.5f, 1.2f});
        EmitClouds(projectile, 1);
        break;
    case Variant::Orange:
        Spray(projectile, 81, {.type = DustID::FireworksRGB, .color = color, .scale = 1.1f, .fadeIn = 1.3f}, 0.6f);
        EmitClouds(projectile, 3);
        projectile.CreateGroundExplosion(40, 20, 100, 2, 10, 2);
        break;
    case Variant::Gold:
        BurstIntoStar(projectile, color);
        break;
    case Variant::Green:
        EmitSmoke(projectile, 4, 1.5f);
        BurstIntoCross(projectile, color);
        EmitClouds(projectile, 1);
        break;
    case Variant::Blue:
        Spray(projectile, 41, {.type = DustID::BlueRocket, .alpha = 200, .scale = 1.1f, .fadeIn = 1.5f}, 0);
        EmitClouds(projectile, 3);
        break;
    case Variant::Purple:
        BurstIntoPurple(projectile, color);
        break;
    case Variant::Pink:
        EmitSmoke(projectile, 4, 1.5f);
        BurstIntoRings(projectile, color);
        EmitClouds(projectile, 1);
        break;
    }
}

void ProjectileAI::AI_147_Celeb2Rocket(Projectile& projectile) {
    const Rocket rocket{projectile};
    // Counted first, so the steps below see 1 on the first update; Chase and Weave rely on that.
    rocket.age()++;
    projectile.alpha = 0;
    projectile.rotation = projectile.velocity.ToRotation() + MathHelper::PiOver2;
    Glow(projectile, projectile.GetCeleb2Color().ToVector3() * 0.5f);
    if (!rocket.IsKnown()) {
        return;
    }
    const bool isPastStart = rocket.age() >= rocket.flight().straight;
    if (rocket.variant() == Variant::Red && isPastStart) {
        FlyThrough(rocket);
    } else if (rocket.variant() == Variant::Orange && isPastStart) {
        KickUp(rocket);
    } else if (rocket.variant() == Variant::Green) {
        Chase(rocket);
    } else if (rocket.variant() == Variant::Blue) {
        Weave(rocket);
    }
    // Runs last, so gravity acts on whatever velocity the variant's own step has left. Gold,
    // purple and pink rockets have no other step.
    Fall(rocket);
}

} // namespace sod
