// What a golf ball meets on its way, and what happens when it drops into the cup.
#include "game/projectile/golf/GolfHelper.h"

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileSets.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Dust.h"
#include "game/entities/GolfState.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/golf/BallCollision.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Cells.h"
#include "game/state/messages/Projectiles.h"
#include "game/world/objects/TileMaterials.h"
#include "game/world/wiring/Switches.h"

namespace sod::GolfHelper {
namespace {

using Physics::BallCollisionEvent;
using Physics::BallPassThroughEvent;
using Physics::BallPassThroughType;

// Each tick adds 0.3 to the fall and takes away 1% of the speed, so the two balance at 30 pixels
// per tick: 1% of 30 is 0.3.
constexpr Physics::PhysicsProperties kPhysics{.Gravity = 0.3f, .Drag = 0.99f};

// Fireworks.

struct Spark {
    Vector2 place;
    Vector2 velocity;
    float hue = 0;
    float saturation = 1;
    float lightness = 0.5f;
    float fadeIn = 1.2f;
    float scale = 1;
    int alpha = 0;
};

void Light(const Spark& spark) {
    Dust& dust = Dust::NewDustPerfect(spark.place, DustID::FireworksRGB, spark.velocity, spark.alpha,
                                      Main::hslToRgb(spark.hue, spark.saturation, spark.lightness), spark.scale);
    // The two fields below are no arguments of NewDustPerfect, so they are set on the dust that it
    // returns.
    dust.fadeIn = spark.fadeIn;
    dust.noGravity = true;
}

/// A flat ring that opens over the rim of the cup.
void LightRing(Vector2 centre, int count, float share, Vector2 radii, float lift, float lightness) {
    // The share is the part of a full turn between two sparks, and nothing ties it to the count.
    // Five at 0.2 close the circle evenly; twelve at 0.085 end at 0.935 of a turn, which leaves a
    // slightly narrower last gap.
    for (int k = 0; k < count; k++) {
        const Vector2 way = Utils::ToRotationVector2(MathHelper::TwoPi * k * share) * radii;
        // Y grows downwards, so taking the lift away sends the ring up. With a vertical radius of
        // 0.5 and a lift of 1.5, the vertical speeds run from -2 to -1 and no spark falls at
        // first.
        Light({.place = centre + Vector2(0, 8),
               .velocity = {way.X * 1.4f, way.Y - lift},
               .hue = Main::rand().NextFloat(),
               .lightness = lightness});
    }
}

void LightFountain(Vector2 centre) {
    const int streams = Main::rand().Next(5, 10);
    const float firstHue = Main::rand().NextFloat();
    for (int stream = 0; stream < streams; stream++) {
        const int length = Main::rand().Next(5, 22);
        // Dividing by 2.0f keeps the half for odd counts: five streams get sides from -2.5 to 1.5.
        // The side sets both the lean of a stream and the place where it starts.
        const float side = stream - streams / 2.0f;
        const float angle = side * MathHelper::TwoPi / 256 - MathHelper::PiOver2;
        // The lean from straight up is tiny, about 1.4 degrees for each unit of side, so the
        // horizontal part is stretched five times to open the fan.
        const Vector2 way =
            Utils::ToRotationVector2(angle) * Vector2(5, 1) * Main::rand().NextFloat(FloatRange(0.25f, 0.3f));
        // The sparks of a stream start at one point and differ in speed, which draws them out into
        // a line. Spark 10 leaves ten times as fast as spark 1, at a scale of 0.6 against 0.87, so
        // the tip is the thinnest.
        for (int k = 0; k < length; k++) {
            Light({.place = centre + Vector2(side * 2, -1),
                   .velocity = way * k + Main::rand().NextVector2Circular(0.05f, 0.05f),
                   .hue = Mod(firstHue + ToFloat(stream) / streams, 1.0f),
                   .saturation = 0.7f,
                   .lightness = 0.7f,
                   .fadeIn = 0.7f,
                   .scale = 0.9f - 0.03f * k,
                   .alpha = 127});
        }
    }
}

void LightSparks(Vector2 centre) {
    const float start = Main::rand().NextFloatDirection();
    for (int k = 0; k < 7; k++) {
        // Both the angle and the speed grow with the share, which makes a spiral: before the next
        // line reshapes it, the speed goes from 2 at k = 0 to 4.88 at k = 6.
        const float share = k * 0.15f;
        Vector2 velocity = Utils::ToRotationVector2(start + MathHelper::TwoPi * share) * 4 * (share * 0.8f + 0.5f);
        // The negated Abs keeps sparks from flying down. A vertical speed of 2 becomes -3 and one
        // of -2 becomes -5, while the sideways part shrinks to about a third.
        velocity = {velocity.X * 0.35f, -Abs(2 * velocity.Y - 1)};
        Light({.place = centre + velocity * 3,
               .velocity = velocity,
               .hue = Main::rand().NextFloat(),
               .lightness = Main::rand().NextFloat(FloatRange(0.6f, 0.8f)),
               .fadeIn = 1.5f});
    }
}

void EmitGolfballExplosion(Vector2 centre) {
    SoundEngine::PlaySound(SoundID::Item129, centre);
    LightRing(centre, 12, 0.085f, {2, 0.5f}, 1.5f, 0.5f);
    LightFountain(centre);
    LightRing(centre, 5, 0.2f, {1, 0.5f}, 0.5f, 0.3f);
    LightSparks(centre);
}

// The cup.

void ScoreHole(GolfState& golf, Projectile& ball, Point hole) {
    // Read once, so that the score, the text and the message all go by the same count.
    const int strokes = ToInt(GolfBallView{ball}.strokes());
    // Only a hole in one counts less soon after another.
    if (strokes > 1) {
        golf.SetScoreTime();
    }
    // This has to happen while the ball is still active, because GetLastHitBall gives null for an
    // inactive one and nothing would be recorded.
    golf.RecordBallInfo(ball);
    // Adds the cup as the last point of the track. GetGolfBallScore measures between points, so
    // without this the final shot would earn no distance.
    golf.LandBall(ball);
    // A ball that drops in without a stroke earns no points and no announcement, yet it still
    // trips the switch and sends both messages.
    if (strokes > 0) {
        Main::player[ball.owner].AccumulateGolfingScore(golf.GetGolfBallScore(ball));
    }
    PutBallInCup_TextAndEffects(hole, ball.owner, strokes, ball.type);
    golf.ResetScoreTime();

    Wiring::HitSwitch(hole.X, hole.Y);
    Send(NetMessage::SwitchHit{.cell = hole});
    Send(NetMessage::BallInCup{.player = ball.owner, .cup = hole, .strokes = strokes, .ballType = ball.type});
}

void PutBallInCup(Projectile& ball, const BallCollisionEvent& collision) {
    GolfState& golf = Main::LocalGolfState();
    // Only the owner's game scores, so one ball isn't counted once per player. The Kill below is
    // outside the check and runs either way.
    if (ball.owner == Main::myPlayer() && golf.ShouldScoreHole()) {
        // The impact point lies on the face, at the border of two cells. Half a pixel against the
        // normal moves it into the touched tile: with 16-pixel tiles, 159.9 would give row 9, but
        // 160.4 gives row 10.
        ScoreHole(golf, ball, (collision.ImpactPoint - collision.Normal * 0.5f).ToTileCoordinates());
    }
    // Comes last, since ScoreHole still needs the ball's owner, type, strokes and position.
    ball.Kill();
}

void PuffFromBounce(const Projectile& ball, Vector2 velocity, Vector2 normal) {
    // Smoke marks a slow rise with some speed left: (2, -0.5) puffs, while (0.5, -0.5) has a
    // length of only 0.71 and does not. A ball stopped by the cup has no speed and never puffs.
    if (velocity.Y > -2 && velocity.Y < -0.3f && velocity.Length() > 1) {
        Dust& dust = Dust::NewDustPerfect(ball.Center(), DustID::Smoke, normal, 127, {}, 0.7f);
        dust.fadeIn = 1;
        dust.velocity = dust.velocity * 0.5f + Main::rand().NextVector2CircularEdge(0.5f, 0.4f);
    }
}

/// A belt drags the ball up to its own speed.
void RideConveyor(Vector2& velocity, const BallCollisionEvent& collision, float direction) {
    // The normal turned by a quarter, so the belt runs along whichever face was touched. On top of
    // a tile the normal is (0, -1) and direction 1 pushes right; on the underside the same belt
    // pushes left.
    const Vector2 way = Vector2(-collision.Normal.Y, collision.Normal.X) * direction;
    // The belt runs at 2.5 pixels per tick, scaled down because the velocity covers just one step.
    const float speed = collision.TimeScale * 2.5f;
    const float along = Vector2::Dot(velocity, way);
    // A ball that already outruns the belt is not slowed. Others gain at most half the belt's
    // speed per contact: at a time scale of 1, a ball at rest gets 1.25.
    if (along < speed) {
        velocity += way * Clamp(speed - along, 0, speed * 0.5f);
    }
}

class ContactListener final : public Physics::IBallContactListener {
public:
    void OnCollision(Vector2& velocity, const BallCollisionEvent& collision) override {
        const int type = collision.Tile.type();
        const TileGolfPhysics& ground = TileMaterials::GetByTileId(type).GolfPhysics;
        // Splits the velocity into the part along the normal and the part along the face, so a
        // surface can dampen each by itself. With (3, -4) on a floor, direct is (0, -4) and the
        // rest is (3, 0); factors of 0.5 and 0.8 would leave (2.4, -2).
        const Vector2 direct = collision.Normal * Vector2::Dot(velocity, collision.Normal);
        velocity = direct * ground.DirectImpactDampening + (velocity - direct) * ground.SideImpactDampening;

        // Null for an entity that is no projectile. It bounces, rides belts and stops in the cup
        // alike, but scores nothing and raises no smoke.
        auto* ball = dynamic_cast<Projectile*>(&collision.Entity);
        if (const int direction = TileID::Sets::ConveyorDirection[type]; direction != 0) {
            RideConveyor(velocity, collision, ToFloat(direction));
        } else if (type == TileID::GolfHole && DropsIn(velocity, collision)) {
            // The speed that DropsIn judged was already dampened by the hole's own tile. Stopping
            // applies to any entity, scoring only to an active projectile.
            velocity = Vector2::Zero;
            if (ball != nullptr && ball->active) {
                PutBallInCup(*ball, collision);
            }
        }
        if (ball != nullptr) {
            PuffFromBounce(*ball, velocity, collision.Normal);
        }
    }

    void OnPassThrough(Vector2& velocity, float& angularVelocity, const BallPassThroughEvent& collision) override {
        switch (collision.Type) {
        case BallPassThroughType::Water:
            // The factors here apply once per event and ignore its time scale, so the loss depends
            // on how many events arrive: after ten, water leaves about 39% of the speed.
            velocity *= 0.91f;
            angularVelocity *= 0.91f;
            break;
        case BallPassThroughType::Honey:
            velocity *= 0.8f;
            angularVelocity *= 0.8f;
            break;
        case BallPassThroughType::Tile: {
            const float kept = TileMaterials::GetByTileId(collision.Tile.type()).GolfPhysics.PassThroughDampening;
            velocity *= kept;
            angularVelocity *= kept;
            break;
        }
        // Lava leaves both velocities as they were.
        case BallPassThroughType::Lava:
        case BallPassThroughType::None:
            break;
        }
    }

private:
    static bool DropsIn(Vector2 velocity, const BallCollisionEvent& collision) {
        constexpr float kTopSpeed = 100;
        // The normal must point up, at least slightly, so touching the side or the underside of
        // the cup doesn't count. The limit is per tick and the velocity per step: at a time scale
        // of 0.25 the ball may do 25.
        return collision.Normal.Y <= -0.01f && velocity.Length() <= kTopSpeed * collision.TimeScale;
    }
};

} // namespace

Physics::BallState StepGolfBall(Entity& entity, float& angularVelocity) {
    // The listener has no fields, so a new one for each tick loses nothing.
    ContactListener listener;
    return Physics::BallCollision::Step(kPhysics, entity, angularVelocity, listener);
}

void PutBallInCup_TextAndEffects(Point hitLocation, int plr, int numberOfHits, int projid) {
    constexpr Color kGold(255, 240, 20);
    if (numberOfHits == 0) {
        return;
    }
    // The offset of 8 and 0 puts the fireworks at the middle of the cell's upper edge, the mouth
    // of the cup.
    EmitGolfballExplosion(hitLocation.ToWorldCoordinates(8, 0));
    const std::string& golfer = Main::player[plr].name;
    const NetworkText ball = Lang::GetProjectileName(projid).ToNetworkText();
    const NetworkText result =
        numberOfHits == 1 ? NetworkText::FromKey("Game.BallBounceResultGolf_Single", golfer, ball)
                          : NetworkText::FromKey("Game.BallBounceResultGolf_Plural", golfer, ball, numberOfHits);
    Main::NewText(result.ToString(), kGold.R, kGold.G, kGold.B);
}

} // namespace sod::GolfHelper
