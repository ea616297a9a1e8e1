// The steps of a tick that all dust shares.

#include "content/ids/DustID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/DustPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/events/Sandstorm.h"
#include "game/items/ChildSafety.h"
#include "game/particles/DustRules.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

// Half of these, by a coin toss, are switched off and the rest turn into small clouds. Clearing
// firstFrame stops UpdateDust from rolling for the same dust again next tick.
void MakeChildSafe(Dust& dust) {
    if (Main::rand().Next(2) != 0) {
        Dust::SetNotActive(dust);
        return;
    }
    dust.firstFrame = false;
    dust.type = DustID::Cloud;
    dust.scale = Main::rand().NextFloat() * 1.6f + 0.3f;
    dust.color = {};
    // The column lies at 10 pixels times the type and the row at 0, 10 or 20.
    dust.frame = Rectangle(10 * DustID::Cloud, 10 * Main::rand().Next(3), 8, 8);
    dust.shader = nullptr;
    dust.customData = {};
    dust.noGravity = true;
}

void Spin(Dust& dust) {
    if (dust.type == DustID::Poop && !dust.noGravity) {
        dust.scale *= 0.98f;
    }
    if (dust.type != DustID::HallowedTree && dust.type != DustID::Sandstorm && dust.type != DustID::Firefly) {
        dust.rotation += dust.velocity.X * 0.5f;
    }
}

/// Drained life flies to the player whose slot, plus one, it carries as its fade-in.
void PullTowardPlayer(Dust& dust) {
    // Slot 0 is carried as 1, so anything lower would index before the first player.
    if (dust.fadeIn < 1) {
        return;
    }
    const Vector2 away = dust.position - Main::player[ToInt(dust.fadeIn) - 1].Center();
    // Within 100 pixels of the player it shrinks, faster the closer it is: at 40 pixels it loses
    // 60 * 0.0015 = 0.09 a tick, far more than the 0.007 it grows.
    dust.scale -= Max(100 - away.Length(), 0) * 0.0015f;
    // Four parts old velocity to one part pull, and the pull is stronger on small dust: at scale
    // 0.5 it is 10 toward the player.
    dust.velocity = (dust.velocity * 4 + away.SafeNormalize(Vector2::Zero) * ((1 - dust.scale) * -20)) / 5;
}

// A fade-in between 0 and 100 is the scale to grow to. Once passed it is zeroed, and from the next
// tick the dust shrinks. Zero, or 100 and up, means shrinking from the start.
void GrowOrShrink(Dust& dust) {
    const bool isFlash = dust.type == DustID::YellowSpark || dust.type == DustID::SparksMech;
    if (dust.fadeIn <= 0 || dust.fadeIn >= 100) {
        dust.scale -= isFlash ? 0.2f : dust.type == DustID::Firefly ? 0 : 0.01f;
        return;
    }

    if (dust.type == DustID::LifeDrain) {
        dust.scale += 0.007f;
        PullTowardPlayer(dust);
    } else {
        dust.scale += isFlash || dust.type == DustID::Poison ? 0.1f : 0.03f;
    }
    if (dust.fadeIn < dust.scale) {
        dust.fadeIn = 0;
    }
}

// Distances are taken from the middle of each local user's view, and one near view is enough. A
// view 1920 wide keeps ordinary dust within 960 + 502 = 1462 pixels sideways.
bool IsNearAView(const Dust& dust) {
    const Point margin = DustRules::FliesFar(dust.type) ? Point(1002, 1052) : Point(502, 52);
    const Point position = dust.position.ToPoint();
    const auto isNear = [&](const LocalUserGameState& view) {
        const int halfWidth = view.screenWidth / 2;
        const int halfHeight = view.screenHeight / 2;
        return Abs(position.X - ToInt(view.screenPosition.X + halfWidth)) < halfWidth + margin.X &&
               Abs(position.Y - ToInt(view.screenPosition.Y + halfHeight)) < halfHeight + margin.Y;
    };
    return isNear(LocalUserGameState::Current()) ||
           std::ranges::any_of(UserManagement::LocalUsers, [&](const auto& user) { return isNear(*user->GameState); });
}

void Advance(Dust& dust, bool sandstormPersists) {
    DustRules::BeforeMove(dust);
    dust.position += dust.velocity;
    DustRules::AfterMove(dust);
    DustRules::Steer(dust, sandstormPersists);
    DustRules::ReactToLiquid(dust);
    DustRules::Drag(dust);
    Spin(dust);
    GrowOrShrink(dust);

    // Runs after GrowOrShrink, so dust that has just finished growing already loses the extra 0.04
    // here. Weightless dust then shrinks by 0.05 a tick in these two steps, unless its type has
    // its own rate.
    if (!DustRules::BurnOut(dust) && dust.noGravity) {
        dust.velocity *= 0.92f;
        dust.scale -= dust.fadeIn == 0 ? 0.04f : 0;
    }
}

} // namespace

void Dust::UpdateDust() {
    lavaBubbles = 0;
    SandStormCount = 0;
    Main::snowDust = 0;
    const bool sandstormPersists = Sandstorm::ShouldSandstormDustPersist();
    const bool childSafe = !ChildSafety::Disabled();

    int budget = Main::maxDustToDraw;
    for (Dust& dust : std::span(&Main::dust[0], Main::maxDust)) {
        if (!dust.active) {
            continue;
        }
        // The budget goes to active dust in slot order. With a budget of 2 and slots 0, 3 and 5
        // active, slot 5 is switched off.
        if (budget-- <= 0) {
            SetNotActive(dust);
            continue;
        }

        // Counts the dust let through so far, this one included. It is meaningful only during the
        // loop, as it returns to 0 afterwards.
        dCount++;
        if (dust.scale > 10) {
            SetNotActive(dust);
        }
        if (childSafe && dust.firstFrame && ChildSafety::DangerousDust(dust.type)) {
            MakeChildSafe(dust);
        }
        Advance(dust, sandstormPersists);
        if (dust.scale < 0.1f || !IsNearAView(dust)) {
            SetNotActive(dust);
        }
    }
    dCount = 0;
}

} // namespace sod
