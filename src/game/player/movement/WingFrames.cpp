/*
 * Chooses the wing picture for the current tick from the wing type, the controls and whether the
 * player is beating, gliding or on the ground. WingFrame works out whether the wings beat, and
 * AnimateWings picks the animation for the wing type, with the plain one as fallback. The
 * animations share wingFrame and wingFrameCounter on the player, so progress is kept between ticks
 * and can carry over when the style changes. Some also throw off dust as they go.
 */
#include "content/ids/ArmorIDs.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/WingParticles.h"
#include "game/world/light/Lighting.h"

namespace sod::Motion {
namespace {

namespace Wing = ArmorIDs::Wing;

/// Counts through a cycle of that many ticks.
int Advance(Player& player, int length) {
    // Gives 0 up to length - 1. A count left over from a longer cycle, or a negative one, goes
    // back to 0.
    player.wingFrameCounter = player.wingFrameCounter + 1 < length ? Max(player.wingFrameCounter + 1, 0) : 0;
    return player.wingFrameCounter;
}

/// Plays a loop that lists the frame of each tick.
void Play(Player& player, std::initializer_list<int> frames) {
    // The list must not be empty: its size is the cycle length, which keeps the index inside it.
    player.wingFrame = frames.begin()[Advance(player, ToInt(frames.size()))];
}

void StepThrough(Player& player, int firstFrame, int lastFrame, int ticksPerFrame) {
    // The frame moves only when the count wraps, and going past the last frame leads to the first.
    // Four frames at 5 ticks take 20 ticks.
    if (Advance(player, ticksPerFrame) == 0 && ++player.wingFrame > lastFrame) {
        player.wingFrame = firstFrame;
    }
}

void Fold(Player& player) {
    player.wingFrame = 0;
    player.wingFrameCounter = 0;
}

void AnimatePlainWings(Player& player, bool beating) {
    const bool grand = player.wings == Wing::VoskTheGreatWings;
    const bool stardust = player.wings == Wing::StardustWings;
    if (beating) {
        StepThrough(player, grand ? 1 : 0, grand ? 6 : 3, grand || stardust ? 4 : 5);
    } else if (OnGround(player)) {
        player.wingFrame = 0;
    } else if (grand) {
        player.wingFrame = IsFloating(player) ? 0 : 2;
    } else {
        player.wingFrame = stardust ? 3 : 1;
        if (player.wings == Wing::SolarWings) {
            SolarEmbers(player);
        }
    }
}

// With jump held in the air and no beat, the frame is left alone, because IdleJetpack steps it.
void AnimateJetpack(Player& player, bool beating) {
    if (beating) {
        JetpackFlames(player);
        StepThrough(player, 0, 2, 5);
    } else if (!player.controlJump || OnGround(player)) {
        player.wingFrame = 3;
    }
}

void AnimateSteampunkWings(Player& player, bool beating) {
    if (beating) {
        Play(player, {1, 1, 1, 1, 2, 2, 2, 2, 2, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2});
    } else {
        player.wingFrame = IsAirborne(player) ? 2 : 0;
    }
}

void AnimateHoverboard(Player& player) {
    // Spent wing time is tested before plain hovering, so a spent board shows the slow 17-tick
    // flicker even while it hovers.
    const bool hovers = player.TryingToHoverDown();
    if (!player.controlJump) {
        Fold(player);
    } else if (player.wingTime <= 0 || (hovers && player.velocity.X == 0)) {
        Play(player, {4, 4, 4, 4, 4, 5, 5, 5, 5, 5, 5, 4, 4, 4, 4, 4, 4});
    } else if (hovers) {
        Play(player, {1, 2, 2, 3, 3, 2, 2});
    } else {
        Play(player, {4, 5, 5, 6, 6, 5, 5});
    }
}

void AnimateBeetleWings(Player& player, bool beating) {
    if (beating) {
        Play(player, {2, 3, 2});
    } else if (IsAirborne(player) && player.controlJump) {
        Play(player, {1, 1, 2, 2, 2, 3, 3, 3, 2, 2, 2});
    } else {
        player.wingFrame = IsAirborne(player) && player.wingTime != 0 ? 1 : 0;
    }
}

// The rate can change in mid-cycle while the count runs on: 20 at 9 ticks a frame shows frame 2,
// and 21 at 4 ticks shows frame 5.
void AnimateSixFrameWings(Player& player, bool beating) {
    int ticksPerFrame = player.controlJump ? 9 : 6;
    if (beating || OnGround(player)) {
        ticksPerFrame = 4;
    }
    player.wingFrame = Advance(player, 6 * ticksPerFrame) / ticksPerFrame;
    // SootFall reads wingFrame, so it must follow the line that sets it.
    if (player.wings == Wing::DabbetWings && IsAirborne(player)) {
        SootFall(player);
    }
}

void AnimateRainbowWings(Player& player, bool beating) {
    if (beating || OnGround(player)) {
        player.wingFrame = Advance(player, 30) / 5 + 1;
    } else if (player.controlJump) {
        player.wingFrame = 2;
    } else {
        player.wingFrame = IsFloating(player) ? 0 : 3;
    }
}

void AnimateStarboard(Player& player) {
    const bool powered = player.wingTime > 0;
    // Sparkles come before the ground test, so a board with wing time left gives them off on the
    // ground too.
    if (powered) {
        StarboardSparkles(player);
    }
    if (OnGround(player)) {
        Fold(player);
        return;
    }
    const int ticksPerFrame = powered ? 3 : 5;
    player.wingFrame = Advance(player, 6 * ticksPerFrame) / ticksPerFrame;
}

/// Wings that glow for as long as they carry the player.
void AnimateEnergyWings(Player& player, bool beating) {
    const bool lit = beating || (IsAirborne(player) && player.controlJump);
    // The frame of these wings is not touched here; being lit only decides whether they leave
    // trails.
    if (player.wings == Wing::QuenmarsSpell) {
        if (lit) {
            SpellTrails(player);
        }
    } else if (!lit) {
        player.wingFrame = 0;
    } else if (player.wings == Wing::VortexBooster) {
        player.wingFrame = Advance(player, 6) / 2 + 1;
        BoosterRays(player);
    } else {
        player.wingFrame = Array{1, 2, 3, 2}[Advance(player, 32) / 8];
        ThreeToneTrail(player);
    }
}

/// Wings that keep moving whenever they show. False for any others.
bool AnimateRestlessWings(Player& player, bool beating) {
    switch (player.wings) {
    case Wing::BrevinsBarrierPlatform:
        // Lights up only when the wings shown are also the ones that work. The frame is left as it
        // is.
        if (player.wings == player.wingsLogic && IsAirborne(player)) {
            Lighting::AddLight(player.Bottom(), 0.3f, 0.1f, 0.4f);
        }
        return true;
    case Wing::VaskelsWings:
    case Wing::DabbetWings:
        AnimateSixFrameWings(player, beating);
        return true;
    case Wing::RainbowWings:
        AnimateRainbowWings(player, beating);
        return true;
    case Wing::LongTrailRainbowWings:
        AnimateStarboard(player);
        return true;
    default:
        return false;
    }
}

void AnimateWings(Player& player, bool beating) {
    switch (player.wings) {
    case Wing::Jetpack:
        return AnimateJetpack(player, beating);
    case Wing::SteampunkWings:
        return AnimateSteampunkWings(player, beating);
    case Wing::Hoverboard:
        return AnimateHoverboard(player);
    case Wing::BeetleWings:
        return AnimateBeetleWings(player, beating);
    case Wing::VortexBooster:
    case Wing::QuenmarsSpell:
    case Wing::OstrelWings:
        return AnimateEnergyWings(player, beating);
    default:
        // Restless wings that are not showing, such as RainbowWings on a mount, get the plain
        // animation instead.
        if (!player.ShouldDrawWingsThatAreAlwaysAnimated() || !AnimateRestlessWings(player, beating)) {
            AnimatePlainWings(player, beating);
        }
    }
}

} // namespace
} // namespace sod::Motion

namespace sod {

void Player::WingFrame(bool wingFlap) {
    // A jump still in progress counts as a beat.
    Motion::AnimateWings(*this, wingFlap || jump > 0);
}

bool Player::ShouldDrawWingsThatAreAlwaysAnimated() const {
    // Hanging from a hook is enough without being airborne, but floating or riding a mount rules
    // it out.
    return (Motion::IsAirborne(*this) || Motion::IsHooked(*this)) && !Motion::IsFloating(*this) && !mount.Active();
}

} // namespace sod
