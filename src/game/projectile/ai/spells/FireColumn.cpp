// A column of fire between its base and the nearest ceiling or floor: the jet of a geyser, or an ogre's stomp, which
// sends smaller columns out to both sides.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

// Raises a column of fire in two phases: AI_126_FireColumn waits for room at the base, then burns
// for about a second. Its direction is kept in the sign of a tiny vertical velocity, which both
// phases must preserve. While burning, the height is measured first on every step, since the dust
// is placed by it. A stomp also spawns its neighbours partway through, and these go through the
// same two phases.
constexpr float kBurnTime = 60;

// Gives names to the slots of one projectile by reference, so copies share its state. The phase
// and clock lie in ai, the burst flag and step in localAI.
struct Column {
    static constexpr float kOutermost = 3;
    Projectile& fire;

    float& isBurning() const { return fire.ai[0]; }
    // Serves both phases and is reset when the burn begins.
    float& ticks() const { return fire.ai[1]; }
    float& hasBurst() const { return fire.localAI[0]; }
    /// How many columns an ogre's stomp is away from its middle, to the left below 0.
    float& step() const { return fire.localAI[1]; }

    /// 1 downwards and -1 upwards.
    int Way() const { return SignOf(fire.velocity.Y); }
    bool IsUpward() const { return Way() == -1; }
    // The fixed end: the bottom edge of an upward column, the top edge of a downward one, as Y
    // grows downwards.
    float BaseY() const { return fire.position.Y + (IsUpward() ? ToFloat(fire.height) : 0.0f); }
    /// The part of that height that stands on the base.
    Vector2 CornerOfPart(int height) const { return fire.position + Vector2(0, IsUpward() ? fire.height - height : 0); }
};

// Replaces the type and alpha of the given look and keeps the rest.
Dust& EmitFire(const DustArea& area, DustLook look) {
    look.type = Main::rand().NextFromList({DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch});
    look.alpha = 200;
    return Emit(area, look);
}

void WaitForRoom(Column column) {
    Projectile& fire = column.fire;
    // From the base it needs 48 pixels free of solid blocks and 20 free of liquid.
    const bool hasRoom = !Collision::SolidCollision(column.CornerOfPart(48), fire.width, 48) &&
                         !Collision::WetCollision(column.CornerOfPart(20), fire.width, 20);
    if (hasRoom) {
        // Small enough to leave the column in place, yet not 0, which would lose its direction.
        fire.velocity = Vector2(0, column.Way() * 0.001f);
        column.isBurning() = 1;
        column.ticks() = 0;
        fire.timeLeft = ToInt(kBurnTime);
    }
    // Also counts on the step that found room, so the burn starts with 1 on the clock. A column
    // that stays blocked gives up after 60 steps.
    if (++column.ticks() >= 60) {
        fire.Kill();
    }

    for (int i = 0; i < 3; i++) {
        Dust& smoke = Emit(fire, {.type = DustID::Smoke, .alpha = 100, .noGravity = true});
        smoke.scale = 0.1f + Main::rand().Next(5) * 0.1f;
        smoke.fadeIn = 1.5f + Main::rand().Next(5) * 0.1f;
        smoke.position = fire.Center() + Vector2(0, -fire.height / 2).RotatedBy(ToDouble(fire.rotation)) * 1.1f;
    }
}

void Reach(Column column) {
    Projectile& fire = column.fire;
    if (column.Way() == 0) {
        return;
    }
    // A stomp gets lower further out: 320 in the middle, then 256, 192 and 128 at step 3.
    const int limit = fire.type == ProjectileID::SiegeOgreStomp ? 320 - 64 * Abs(ToInt(column.step())) : 320;
    int height = 16;
    // With 100 pixels free, the probe passes at 32, 48, 64, 80 and 96 and fails at 112, leaving a
    // height of 96. If even the first probe fails, the height is 16.
    while (height < limit) {
        // The probe is one block taller than the column may become.
        const Vector2 corner = fire.position + Vector2(0, column.IsUpward() ? fire.height - height - 16 : 0);
        if (Collision::SolidCollision(corner, fire.width, height + 16)) {
            break;
        }
        height += 16;
    }
    // Must be read before the height changes, as an upward column's base depends on it. With the
    // base at 1016 and a new height of 96, the top moves to 920 and the base stays.
    const float base = column.BaseY();
    fire.height = height;
    if (column.IsUpward()) {
        fire.position.Y = base - ToFloat(height);
    }
}

void StompOutward(Column column, float side) {
    const Projectile& fire = column.fire;
    const int slot =
        Projectile::NewProjectile(fire.GetProjectileSource_FromThis(), fire.Bottom() + Vector2(side * 50, -10.0f),
                                  {0, -1}, fire.type, fire.damage, fire.knockBack, fire.owner);
    // The step is no argument of the spawn, so it is written into the new projectile afterwards.
    // Its sign tells that column which way to go on.
    Column{Main::projectile[slot]}.step() = column.step() + side;
}

void Spread(Column column) {
    // The middle sends one column to each side, and the others pass it on outwards until step 3. A
    // full stomp has 1 + 2 * 3 = 7 columns.
    if (column.step() == 0) {
        StompOutward(column, -1);
        StompOutward(column, 1);
    } else if (Abs(column.step()) < Column::kOutermost) {
        StompOutward(column, ToFloat(SignOf(column.step())));
    }
}

void BurstOut(Column column) {
    const Projectile& fire = column.fire;
    const float way = ToFloat(column.Way());
    for (int i = 0; i < 60; i++) {
        Dust& flame = EmitFire(fire, {.speed = {0.0f, way * 2.5f}});
        flame.velocity = flame.velocity * Vector2(0.3f, 2.0f) + Vector2(0.0f, way * 2);
        flame.scale += Main::rand().NextFloat();
        // This is the base for both directions: the bottom when way is -1 and the top when it is
        // 1.
        flame.position = {fire.Center().X, fire.Center().Y - way * ToFloat(fire.height) / 2};
        flame.customData = column.IsUpward() ? 0 : 1;
        if (column.IsUpward() && !OneIn(4)) {
            flame.velocity.Y -= 0.2f;
        }
    }
    SoundEngine::PlaySound(SoundID::Item34, fire.position);
}

void RainFire(Column column) {
    const Projectile& fire = column.fire;
    for (int i = 0; i < 9; i++) {
        Dust& flame = EmitFire(fire, {.speed = {0.0f, 2.5f}, .push = {0.0f, 2.0f}});
        // The top edge, which is the base here, since Burn calls this for downward columns alone.
        flame.position = {fire.Center().X, fire.Center().Y - ToFloat(fire.height) / 2};
        flame.customData = 1;
    }
}

void ShowFlames(Column column, const DustArea& visible) {
    const Projectile& fire = column.fire;
    for (int i = 0; i < 6; i++) {
        if (OneIn(3)) {
            continue;
        }
        Dust& flame =
            Emit(visible, {.type = DustID::Torch, .alpha = 90, .scale = 2.5f, .fadeIn = 1, .noGravity = true});
        // Flames are first shaped as if the column went up; the end of the loop turns them for the
        // other direction.
        flame.velocity.Y = -Abs(flame.velocity.Y);
        if (OneIn(2)) {
            // Half of the flames become small, fast sparks without light, moved halfway to the
            // base. The rest glide towards the column's centre at a quarter of their speed.
            flame.position = {fire.Center().X, MathHelper::Lerp(flame.position.Y, column.BaseY(), 0.5f)};
            flame.velocity = flame.velocity * 5 - Vector2(0, 3);
            flame.noGravity = false;
            flame.noLight = true;
            flame.fadeIn = 0.4f;
            flame.scale *= 0.3f;
        } else {
            flame.velocity = WithLength(fire.Center() - flame.position, flame.velocity.Length() * 0.25f);
        }
        // Leaves an upward column's flames alone and mirrors them for a downward one.
        flame.velocity.Y *= ToFloat(-column.Way());
        flame.customData = column.IsUpward() ? 0 : 1;
    }
}

void ShowEmbers(Column column, const DustArea& visible) {
    for (int i = 0; i < 6; i++) {
        if (!OneIn(2)) {
            continue;
        }
        Dust& ember = EmitFire(visible, {.speed = {0.0f, column.Way() * 2.5f}});
        // Narrows the spread sideways and stretches it along the column.
        ember.velocity *= {0.6f, 1.5f};
        ember.scale += Main::rand().NextFloat();
        ember.customData = column.IsUpward() ? 0 : 1;
        if (column.IsUpward() && !OneIn(4)) {
            ember.velocity.Y -= 0.2f;
        }
    }
}

void Burn(Column column) {
    Projectile& fire = column.fire;
    fire.velocity = Vector2(0, column.Way() * 0.001f);
    // Measured anew on every step, so the column follows blocks placed or dug meanwhile.
    Reach(column);
    column.ticks()++;
    // Equality lets this happen once, and the owner check keeps other machines from spawning the
    // same neighbours again.
    if (fire.type == ProjectileID::SiegeOgreStomp && column.ticks() == 12 && IsOwnedHere(fire)) {
        Spread(column);
    }
    if (column.ticks() >= kBurnTime) {
        fire.Kill();
    }
    if (FirstTime(column.hasBurst())) {
        BurstOut(column);
    }
    if (column.Way() == 1) {
        RainFire(column);
    }

    // It shows its full height after a third of its time.
    const int shown = Min(fire.height, 3 * ToInt(column.ticks() / kBurnTime * ToFloat(fire.height)));
    const DustArea visible(column.CornerOfPart(shown), fire.width, shown);
    ShowFlames(column, visible);
    ShowEmbers(column, visible);
}

} // namespace

void AI_126_FireColumn(Projectile& projectile) {
    const Column column{projectile};
    if (column.isBurning() == 0) {
        WaitForRoom(column);
    }
    // Not an else: the wait may have just switched the phase, and the burn then starts on the same
    // step.
    if (column.isBurning() == 1) {
        Burn(column);
    }
}

} // namespace sod::ProjectileAI
