// Firework rockets, each with a pattern of its own.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Dust.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Draws a firework out of dust and then hurts what is near. DieAsFirework accepts a projectile by
// its style, while DrawPattern chooses the picture by type. The pictures are made of speeds, not
// positions: sparks start together at the rocket, and their velocities spread them into rings,
// stars or spirals. Spark creates one with a random velocity, WayOf takes its direction, and Throw
// swaps most of its speed for the pattern's. Angles and sizes are often rolled anew, so two
// rockets of one type can differ.
constexpr float kSparkScale = 1.3f;

float AnyAngle() {
    return Main::rand().NextFloat() * MathHelper::TwoPi;
}

/// A number from `least` to `most`, a whole one times `unit`.
float Roll(int least, int most, float unit = 1) {
    // Next leaves out its upper bound, hence the added one. Roll(10, 14, 0.66f) gives 6.6 to 9.24
    // in steps of 0.66.
    return ToFloat(Main::rand().Next(least, most + 1)) * unit;
}

// Uses a 6 by 6 spot at the rocket's corner instead of its whole box, which keeps the pattern's
// origin tight.
Dust& Spark(const Projectile& rocket, int type) {
    return Emit({rocket.position, 6, 6}, {.type = type, .alpha = 100});
}

Vector2 WayOf(const Dust& spark) {
    // A spark at rest has no direction and is sent to the right.
    return spark.velocity.SafeNormalize(Vector2::UnitX);
}

/// Keeps a share of the spark's own speed, and lets it shine.
void Throw(Dust& spark, float ownShare, Vector2 push) {
    // The share decides how sharp the pattern is: 0.5 leaves a fuzzy band, 0.1 a clean line.
    // Callers work out the push from the old velocity before it is overwritten here.
    spark.velocity = spark.velocity * ownShare + push;
    spark.scale = kSparkScale;
    spark.noGravity = true;
}

/// Sparks in all directions.
void ThrowRing(const Projectile& rocket, int count, int type, float ownShare, float speed) {
    for (int i = 0; i < count; i++) {
        Dust& spark = Spark(rocket, type);
        // Sparks of equal speed stay on a growing circle. One that had speed 2, with a share of
        // 0.5 and a ring speed of 8, leaves at 9 in its own direction.
        Throw(spark, ownShare, WayOf(spark) * speed);
    }
}

void DrawRings(const Projectile& rocket) {
    for (const float speed : {4.0f, 8.0f, 12.0f, 16.0f}) {
        ThrowRing(rocket, 100, DustID::RedRocket, 0.5f, speed);
    }
}

/// Glitter in the middle, a ring around it and a flat one around that.
void DrawPlanet(const Projectile& rocket) {
    for (int i = 0; i < 400; i++) {
        Dust& spark = Spark(rocket, DustID::GreenRocket);
        // The first 101 sparks get an added speed of 0 to 2, which fills the middle. They skip
        // Throw and so keep their own size and gravity.
        if (i <= 100) {
            spark.velocity = spark.velocity * 0.5f + WayOf(spark) * (ToFloat(i) / 50);
            continue;
        }
        // Sparks 101 to 200 form the round ring at speed 10. Later ones are flattened, first at 10
        // and from 251 on at 13, where the push reaches 16.25 sideways but 9.75 up and down.
        const Vector2 stretch = i > 200 ? Vector2(1.25f, 0.75f) : Vector2::One;
        Throw(spark, 0.5f, WayOf(spark) * stretch * (i > 250 ? 13.0f : 10.0f));
    }
}

/// Two crossed pairs of ellipses.
void DrawAtom(const Projectile& rocket) {
    for (int i = 0; i < 400; i++) {
        const bool isFlat = i <= 100 || (i > 200 && i <= 300);
        // Each hundred or so sparks make one ellipse: flat at 16, tall at 11, flat at 8, tall at
        // 5. The first pushes 16 sideways and 11.2 up and down.
        const float speed = i <= 100 ? 16.0f : i <= 200 ? 11.0f : i <= 300 ? 8.0f : 5.0f;
        Dust& spark = Spark(rocket, isFlat ? DustID::YellowRocket : DustID::WhiteRocket);
        const Vector2 push = WayOf(spark) * speed * (isFlat ? Vector2(1, 0.7f) : Vector2(0.7f, 1));
        spark.velocity = spark.velocity * 0.5f + push;
        // About a third of the sparks keep their own size and gravity, so they drop out of the
        // outline.
        if (!OneIn(3)) {
            spark.scale = kSparkScale;
            spark.noGravity = true;
        }
    }
}

// Outer and inner are speeds at the tips and notches, the angle is in radians, and each point has
// two sides.
struct Star {
    float angle;
    int points;
    float outer;
    float inner;
    int sparksPerSide;
    /// Bends the sides.
    bool isSmooth;
};

// Walks from each tip down to the notches on both sides of it. Five points put tips 72 degrees
// apart and notches 36 degrees from them; with 20 sparks a side that makes 200.
void DrawStar(const Projectile& rocket, int type, const Star& star) {
    for (int point = 0; point < star.points; point++) {
        const float angle = star.angle + MathHelper::TwoPi * ToFloat(point) / ToFloat(star.points);
        const Vector2 tip = Utils::ToRotationVector2(angle);
        for (const float side : {MathHelper::Pi, -MathHelper::Pi}) {
            const Vector2 notch = Utils::ToRotationVector2(angle + side / ToFloat(star.points));
            for (int i = 0; i < star.sparksPerSide; i++) {
                // Runs from 0 to just short of 1, so each side starts on its tip and stops before
                // the notch.
                const float along = ToFloat(i) / ToFloat(star.sparksPerSide);
                // Direction and speed are blended together, which draws the side between tip and
                // notch; the smooth blend eases at both ends and so curves it.
                const Vector2 way =
                    star.isSmooth ? Vector2::SmoothStep(tip, notch, along) : Vector2::Lerp(tip, notch, along);
                const float speed = star.isSmooth ? MathHelper::SmoothStep(star.outer, star.inner, along)
                                                  : MathHelper::Lerp(star.outer, star.inner, along);
                Throw(Spark(rocket, type), 0.1f, way * speed);
            }
        }
    }
}

void DrawDoubleStar(const Projectile& rocket) {
    Star star{.angle = AnyAngle(),
              .points = Main::rand().Next(5, 9),
              .outer = Roll(12, 16),
              .inner = Roll(3, 6),
              .sparksPerSide = 20,
              .isSmooth = false};
    // Saved before the halving below, because the blue ring must touch the larger star. Speeds of
    // 14 and 4 give a second star of 7 and 2 and a ring at 14.
    const float rim = star.outer;
    DrawStar(rocket, DustID::YellowRocket, star);
    star.outer /= 2;
    star.inner /= 2;
    DrawStar(rocket, DustID::YellowRocket, star);
    ThrowRing(rocket, 100, DustID::BlueRocket, 0.5f, rim);
}

void DrawSpokes(const Projectile& rocket) {
    constexpr int kSparksPerSpoke = 30;
    const float start = AnyAngle();
    const int spokes = Main::rand().Next(5, 9);
    const float outer = Roll(10, 14, 0.66f);
    const float inner = Roll(4, 6, 0.5f);
    // Counting from 1 to the number of spokes still covers one full turn, with the last spoke at
    // the starting angle.
    for (int spoke = 1; spoke <= spokes; spoke++) {
        const Vector2 way = Utils::ToRotationVector2(start + MathHelper::TwoPi * ToFloat(spoke) / ToFloat(spokes));
        for (int i = 0; i < kSparksPerSpoke; i++) {
            const float speed = MathHelper::Lerp(inner, outer, ToFloat(i) / kSparksPerSpoke);
            Throw(Spark(rocket, DustID::RedRocket), 0.1f, way * speed);
        }
    }
    ThrowRing(rocket, 30, DustID::RedRocket, 0.5f, (outer + inner) / 2);
    ThrowRing(rocket, 70, DustID::RedRocket, 0.5f, outer);
}

void DrawSpiral(const Projectile& rocket) {
    constexpr int kSparksPerArm = 20;
    const float start = AnyAngle();
    const int pairs = Main::rand().Next(3, 6);
    const float sense = OneIn(2) ? -1.0f : 1.0f;
    const float armTurn = sense * MathHelper::TwoPi / ToFloat(2 * pairs);
    // Each arm sweeps almost three arm widths. With 3 pairs, arms are 60 degrees apart and sparks
    // 9 degrees, so the twenty sparks of an arm span 171 degrees.
    const float sparkTurn = armTurn / kSparksPerArm * 3;
    for (int arm = 0; arm < 2 * pairs; arm++) {
        for (int i = 0; i < kSparksPerArm; i++) {
            const float angle = start + armTurn * ToFloat(arm + 1) + sparkTurn * ToFloat(i);
            const float speed = MathHelper::Lerp(1, 8, ToFloat(i) / kSparksPerArm);
            Dust& spark = Spark(rocket, DustID::GreenRocket);
            Throw(spark, 0.1f, Utils::ToRotationVector2(angle) * speed);
            // Must follow Throw, which sets its own scale. The arm count is even, so large and
            // small alternate all the way round.
            spark.scale = arm % 2 == 1 ? 0.9f : 1.4f;
        }
    }
}

void DrawOrbits(const Projectile& rocket) {
    const float tallTilt = AnyAngle();
    const float flatTilt = AnyAngle();
    const float tall = 4 + 3 * Main::rand().NextFloat();
    const float flat = 4 + 3 * Main::rand().NextFloat();
    // The larger speed matches the longer of the two ellipses, so the ring encloses both.
    ThrowRing(rocket, 51, DustID::BlueRocket, 0.2f, Max(tall, flat));
    for (int i = 0; i < 50; i++) {
        Dust& spark = Spark(rocket, DustID::YellowRocket);
        // Squashed first and turned afterwards; the other way round the ellipse would always lie
        // level.
        Throw(spark, 0.2f, (WayOf(spark) * Vector2(1, 0.5f) * flat).RotatedBy(ToDouble(flatTilt)));
    }
    for (int i = 0; i < 49; i++) {
        Dust& spark = Spark(rocket, DustID::BlueRocket);
        Throw(spark, 0.2f, (WayOf(spark) * Vector2(0.5f, 1) * tall).RotatedBy(ToDouble(tallTilt)));
    }
}

void DrawBentStar(const Projectile& rocket) {
    const Star star{.angle = AnyAngle(),
                    .points = Main::rand().Next(5, 12),
                    .outer = Roll(9, 13, 0.66f),
                    .inner = Roll(2, 3, 0.66f),
                    .sparksPerSide = 15,
                    .isSmooth = true};
    DrawStar(rocket, DustID::WhiteRocket, star);
    // The inner speed is at least 1.32, so taking off 0.5 still leaves a ring just inside the
    // notches.
    ThrowRing(rocket, 80, DustID::YellowRocket, 0.2f, star.inner - 0.5f);
    ThrowRing(rocket, 40, DustID::GreenRocket, 0.2f, star.outer);
}

void DrawPattern(const Projectile& rocket) {
    switch (rocket.type) {
    case RocketFireworkRed:
        return DrawRings(rocket);
    case RocketFireworkGreen:
        return DrawPlanet(rocket);
    case RocketFireworkBlue:
        return DrawDoubleStar(rocket);
    case RocketFireworkYellow:
        return DrawAtom(rocket);
    case RocketFireworksBoxRed:
        return DrawSpokes(rocket);
    case RocketFireworksBoxGreen:
        return DrawSpiral(rocket);
    case RocketFireworksBoxBlue:
        return DrawOrbits(rocket);
    case RocketFireworksBoxYellow:
        return DrawBentStar(rocket);
    default:
        // A rocket of this style with another type draws no pattern, yet still makes its sound and
        // blast.
        break;
    }
}

} // namespace

bool DieAsFirework(Projectile& rocket) {
    if (rocket.aiStyle != ProjectileStyle::FireworkRocket) {
        return false;
    }
    PlayBlast(rocket);
    DrawPattern(rocket);
    // Set before the blast so that it can hit any number of creatures.
    rocket.penetrate = -1;
    Blast(rocket, 192);
    return true;
}

} // namespace sod
