// A small forest spirit appears in a swirl of light, hops down, dances and leaves a gift.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod {

// Runs the scene from a single age in ai[0]. Light swirls and gathers while the spirit is still
// invisible, then it fades in, hops at 420, plays its dance frames, and closes with a burst of
// motes, a gift and its own death. This method turns the age into the time since the hop and a
// vertical offset, and Dance picks its frame from both. The closing age depends on the current
// frame, so the order in which frames advance matters to the timing.
void Projectile::AI_192_GetJuminoFall(float& timeSinceFall, float& fall) const {
    constexpr float kHop = 420;
    timeSinceFall = Max(ai[0] - kHop, 0);
    fall = Min(0.1f * timeSinceFall * timeSinceFall - 4 * timeSinceFall, 24);
}

namespace ProjectileAI {
namespace {

constexpr Color kGlow(80, 200, 255);
constexpr int kLastFrame = 19;

float Roll() {
    return Main::rand().NextFloat();
}

void Dance(Projectile& spirit, int ticksPerFrame) {
    float ticks = 0;
    float height = 0;
    spirit.AI_192_GetJuminoFall(ticks, height);
    // Until the hop begins the spirit holds frame 1, the same frame that the dance later passes
    // through.
    if (ticks == 0) {
        spirit.frame = 1;
    } else if (height < 20) {
        // In the air. The offset is -40 at 20 ticks, back at 0 after 40, and 22.5 at 45, so the
        // dance starts 45 ticks after the hop began.
        spirit.frame = 0;
    } else if (++spirit.frameCounter >= ticksPerFrame) {
        spirit.frameCounter = 0;
        // Stops at the last frame instead of looping, and holds it until the end.
        spirit.frame = Min(spirit.frame + 1, kLastFrame);
    }
}

/// A mote that rises slowly, somewhere in a box about a point.
void RaiseMote(Vector2 middle, Vector2 box, const DustLook& extra = {.alpha = 100, .color = kGlow, .scale = 0.6f}) {
    // The caller's look decides colour, size and fade; type, pace and push are overwritten, so
    // setting them in the argument has no effect.
    DustLook look = extra;
    look.type = DustID::PortalBolt;
    look.pace = 0;
    look.push = {0, -0.3f};
    // The area is given by its corner, so half the box is taken off to centre it.
    Emit({middle - box / 2, ToInt(box.X), ToInt(box.Y)}, look);
}

/// Throws a mote from the centre. The turn is measured from straight up.
void Throw(const Projectile& spirit, float turns, float speed, int alpha, float scale, float fadeIn) {
    // One unit is a full turn, so 0.5 points straight down.
    const Vector2 way = Vector2(0, -1).RotatedBy(ToDouble(turns * MathHelper::TwoPi));
    Emit(spirit.Center(), {.type = DustID::PortalBolt,
                           .alpha = alpha,
                           .color = kGlow,
                           .scale = scale,
                           .pace = 0,
                           .push = way * speed,
                           .place = spirit.Center(),
                           .fadeIn = fadeIn,
                           .noGravity = true});
}

void Swirl(const Projectile& spirit, float age) {
    const float share = Utils::Remap(age, 0, 60, 0, 1);
    for (int i = 0; i < 2; i++) {
        if (OneIn(2)) {
            // Either 0 or 0.5, which makes two arms on opposite sides.
            const float jet = ToFloat(Main::rand().Next(2)) / 2;
            // Both arms wind through three full turns as the share goes from 0 to 1, with a little
            // scatter. Speed grows with the share, so the first motes barely move.
            Throw(spirit, jet - 3 * share + 0.05f * Main::rand().NextFloatDirection(), share * (2 + Roll()), 100,
                  2 - share, 1.1f);
        }
    }
    // A single ring of twelve motes, 30 degrees apart, just before the swirl ends. The exact
    // comparison works because the age moves in whole steps.
    for (int i = 0; age == 58 && i < 12; i++) {
        Throw(spirit, ToFloat(i) / 12 - 2 * share, share * (1 + 2 * Roll()), 100, 0.8f, 1.2f);
    }
}

void Gather(const Projectile& spirit, float age) {
    const float share = Utils::Remap(age, 60, 130, 0, 1);
    // The chance climbs from nothing to one in two, while the box below grows to 70 on a side.
    if (Roll() < share / 2) {
        const Vector2 box(70 * share, 70 * share);
        Emit({spirit.Center() - box / 2, ToInt(box.X), ToInt(box.Y)}, {.type = DustID::PortalBolt,
                                                                       .alpha = 100,
                                                                       .color = kGlow,
                                                                       .scale = 0.6f,
                                                                       .pace = 0,
                                                                       .push = Main::rand().NextVector2Circular(2, 2),
                                                                       .fadeIn = 0.9f,
                                                                       .noGravity = true});
    }
    for (int i = 0; i < 2; i++) {
        if (OneIn(2)) {
            const float jet = ToFloat(Main::rand().Next(2)) / 2;
            // The scatter shrinks to nothing, so the arms grow sharper as the light gathers.
            const float stray = (1 - share) * 0.05f * Main::rand().NextFloatDirection();
            Throw(spirit, jet - share * (3 - 0.6f * share) + stray, 2 + 4 * Roll(), 30, 1, 1.1f);
        }
    }
}

void Close(const Projectile& spirit, float age, float end) {
    // Over the last 20 ticks the box grows from a quarter to its full 82 by 72, and its middle
    // rises from 25 to 10 below the centre.
    const float share = Utils::Remap(age, end - 20, end, 0.25f, 1);
    const Vector2 middle = spirit.Center() + Vector2(0.0f, 30 - 20 * share);
    for (int i = 0; i < 5; i++) {
        RaiseMote(
            middle, Vector2(82, 72) * share,
            {.alpha = 100, .color = kGlow * 0.75f, .scale = 0.1f, .fadeIn = 0.6f + 0.3f * Roll(), .noGravity = true});
    }
    RaiseMote(spirit.Center() + Vector2(0, 40), {32, 32});
}

void LeaveGift(const Projectile& spirit) {
    const int slot = Item::NewItem(EntitySource_Gift(spirit), spirit.Center() + Vector2(0, 12), Vector2::Zero,
                                   ItemID::JunimoPetItem);
    // Clears the velocity the new item came with, so that the gift does not fly off.
    Main::item[slot].velocity = {};
}

} // namespace

void AI_192_JuminoAnimation(Projectile& projectile) {
    // Frame 1 is held for 60 ticks and others for 4. The end is worked out from the same number:
    // 650 for most frames, 1770 during frame 1. By the closing ticks the dance has long left frame
    // 1, so 650 is the end that counts.
    const int ticksPerFrame = projectile.frame == 1 ? 60 : 4;
    const float end = ToFloat(20 * ticksPerFrame + 570);
    // Reads the opacity set on the tick before, so motes rise while the spirit is partly faded.
    if (projectile.Opacity() > 0 && projectile.Opacity() < 1) {
        RaiseMote(projectile.Center() + Vector2(0, 20), {32, 32});
    }
    Dance(projectile, ticksPerFrame);
    projectile.direction = projectile.spriteDirection =
        OwnerOf(projectile).Center().X >= projectile.Center().X ? 1 : -1;

    float& age = projectile.ai[0];
    // The product of two ramps: in from 390 to 410, and down to half over the last 5 ticks.
    projectile.SetOpacity(Utils::Remap(age, 390, 410, 0, 1) * Utils::Remap(age, end - 5, end, 1, 0.5f));
    // From here on the steps see the new age, while the frame and opacity above used the old one.
    // At exactly 60, both Gather and Swirl run.
    age++;
    if (age >= 60 && age <= 130) {
        Gather(projectile, age);
    }
    if (age <= 60) {
        Swirl(projectile, age);
    }
    if (age >= end - 20) {
        Close(projectile, age, end);
    }
    if (age >= 90 && age < 540 && OneIn(6)) {
        RaiseMote(projectile.Center(), {104, 104});
    }
    if (age >= end) {
        LeaveGift(projectile);
        projectile.Kill();
    }
}

} // namespace ProjectileAI
} // namespace sod
