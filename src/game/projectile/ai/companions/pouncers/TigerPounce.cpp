// One of the storm tiger's leaps: an arc from where it was made to its end. Later ones wait for their turn.

#include "content/ids/DustID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Moves one leap along an arc and kills it at the end. AI_067_TigerSpecialAttack makes the leaps
// of a chain all at once, and the negative progress makes each later one wait, unseen, for those
// before it. On its first active call Begin stores the start, which must happen before PlaceNow,
// since every later place is worked out from that point, the velocity and the progress.
struct Leap {
    Projectile& tiger;

    /// Below 0 the steps that it waits; then from 0 to 1.
    float& progress() const { return tiger.ai[0]; }
    float& steps() const { return tiger.ai[1]; }
    int& hasStarted() const { return tiger.frameCounter; }
    Vector2 start() const { return {tiger.localAI[0], tiger.localAI[1]}; }
    /// The velocity holds the whole way and never moves it.
    Vector2 end() const { return start() + tiger.velocity; }

    void Begin() const {
        hasStarted() = 1;
        tiger.localAI[0] = tiger.Center().X;
        tiger.localAI[1] = tiger.Center().Y;
    }
    Vector2 PlaceNow() const {
        const Vector2 below(0, 1.5f * tiger.velocity.Length());
        // The curve passes through the start and the end, and the outer points only bend it. They
        // lie 1.5 times the length lower, which bows the path upwards: a level leap of 200 pixels
        // rises about 37 in the middle.
        return Vector2::CatmullRom(Vector2::Lerp(start(), end(), -0.1f) + below, start(), end(),
                                   Vector2::Lerp(start(), end(), 1.1f) + below, Clamp(progress(), 0.0f, 1.0f));
    }
};

void ShedStorm(const Projectile& tiger, Vector2 next) {
    const Vector2 way = (next - tiger.Center()).SafeNormalize(Vector2::Zero);
    for (int i = 0; i < 2; i++) {
        if (OneIn(19)) {
            Emit(tiger, {.type = DustID::FireworksRGB,
                         .alpha = 100,
                         .color = Color::White * 0.4f,
                         .pace = 0,
                         .push = way * 5,
                         .size = 0.7f,
                         .noGravity = true});
        }
    }
    if (OneIn(2)) {
        Emit(tiger, {.type = DustID::Sandnado, .size = 0.4f, .fadeIn = 0.7f, .noLight = true});
    }
}

} // namespace

void AI_162_TigerPounce(Projectile& projectile) {
    const Leap leap{projectile};
    // A leap that starts at -56 stays hidden for 56 calls and does nothing else.
    if (leap.progress() < 0) {
        projectile.alpha = kInvisible;
        leap.progress()++;
        return;
    }
    if (leap.hasStarted() == 0) {
        leap.Begin();
    }
    if (projectile.alpha > 0) {
        // Fades in by a tenth of full opacity a call, so the leap shows fully after about ten.
        projectile.alpha = Clamp(ToInt((1 - (projectile.Opacity() + 0.1f)) * 255), 0, 255);
    }
    projectile.spriteDirection = SignOf(projectile.velocity.X);
    projectile.rotation -= 0.2f * projectile.spriteDirection;
    // Guards the division below when no length was given.
    leap.steps() = leap.steps() < 1 ? 60 : leap.steps();
    // A length of 28 adds 1/28 a call, so the leap ends after about 28 calls.
    leap.progress() += 1 / leap.steps();
    const Vector2 next = leap.PlaceNow();
    // Must come before the move, as the dust flies along the line from the present centre to the
    // next.
    ShedStorm(projectile, next);
    projectile.SetCenter(next);
    if (leap.progress() >= 1) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
