// Things that fall, bounce and roll to a stop. The bouncing itself belongs to the movement.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/ProjectileTrackers.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Moves thrown and dropped things that fall under gravity and lose speed on the ground, along with
// flames and a rising twinkle. AI_014 looks up a motion by projectile type, with Roll for types
// that have none of their own, runs it for one step and then caps the fall. Bouncer wraps the
// projectile and names its ai slots, and several names share one slot: localAI[0] is a sound flag,
// a treasure clock or a dust count, and localAI[1] a start flag or a pulse direction. A motion
// must therefore not combine two names of the same slot.
struct Bouncer {
    Projectile& body;

    float& age() const { return body.ai[0]; }
    // What the other slots mean goes by the type.
    float& hasHissed() const { return body.ai[1]; }
    float ornamentLook() const { return body.ai[1]; }
    bool fairyIsAwake() const { return body.ai[1] > 0; }
    float& hasSounded() const { return body.localAI[0]; }
    float& treasureClock() const { return body.localAI[0]; }
    float& dustStepsLeft() const { return body.localAI[0]; }
    float& hasStarted() const { return body.localAI[1]; }
    float& pulseDirection() const { return body.localAI[1]; }

    /// Ages by one step. True once it is past `delay`, where the age is then held.
    bool FallsAfter(float delay) const {
        // With a delay of 5, calls one to five give false. The sixth counts to 6, gives true and
        // puts the age back to 5, so each later call gives true again. Every call ages the body,
        // so a motion may ask just once per step.
        const bool falling = ++age() > delay;
        age() = Min(age(), delay);
        return falling;
    }
};

constexpr float kGravity = 0.2f;

void Roll(Bouncer bouncer) {
    Projectile& body = bouncer.body;
    if (bouncer.FallsAfter(5)) {
        RollToRest(body, 0.97f);
        body.velocity.Y += kGravity;
    }
    body.rotation += body.velocity.X * 0.1f;
}

void FallAndBreakAtRest(Projectile& body, float friction) {
    // BrakeOnGround slows the body and reports when it has come to rest, which is what breaks it.
    if (BrakeOnGround(body, friction)) {
        body.Kill();
    }
    body.velocity.Y += kGravity;
}

// Glowsticks.

void RollFairyGlowstick(Bouncer stick) {
    if (stick.fairyIsAwake()) {
        // The new style is for later steps; this one still ends in Roll.
        stick.body.aiStyle = ProjectileStyle::FairyGlowstick;
    }
    Roll(stick);
}

void RollSpelunkerGlowstick(Bouncer stick) {
    // The clock runs only where there is a local player to show treasure to. A spot is handed over
    // every tenth step, and skipped when the stick is further off than the screen's width plus
    // 480.
    if (Main::LogicClient() && ++stick.treasureClock() >= 10) {
        stick.treasureClock() = 0;
        if (stick.body.Distance(Main::LocalPlayer().Center()) < Main::screenWidth() + 480) {
            Main::SpelunkerProjectileHelper.AddSpotToCheck(stick.body.Center());
        }
    }
    Roll(stick);
}

void RollStickyGlowstick(Bouncer stick) {
    ForEachCellUnder(stick.body, 0, [&](int x, int y) {
        if (Collision::Blocks(Main::tile(x, y))) {
            // Overwritten on each step that touches a blocking tile, so the gravity which Roll
            // adds afterwards cannot build up while the stick clings.
            stick.body.velocity = kStuckVelocity;
        }
    });
    Roll(stick);
}

// Weapons and creatures' missiles.

void RollSpike(Bouncer spike) {
    Projectile& body = spike.body;
    // The result is dropped: the call is made for what it leaves in the slot. A direction of zero
    // would move neither alpha nor scale.
    FirstTime(spike.pulseDirection());
    body.alpha = Clamp(body.alpha + ToInt(spike.pulseDirection() * 25), 0, kInvisible);
    if (body.alpha == 0 || body.alpha == kInvisible) {
        // Turns at either end of the fade. Scale follows the same sign, so the spike grows while
        // it fades out and shrinks while it comes back.
        spike.pulseDirection() = body.alpha == 0 ? 1 : -1;
    }
    body.scale += spike.pulseDirection() * 0.01f;
    Roll(spike);
}

void Shatter(Bouncer ornament) {
    for (int i = 0; i < 5; i++) {
        // The upper bound of Next is excluded, so Y runs from -20 to -1: the pieces start upward,
        // and the vector is never zero when it is given its length of 10.
        Vector2 velocity = WithLength(Vector2{Main::rand().Next(-20, 21), Main::rand().Next(-20, 0)}, 10);
        // Each axis is stretched by its own factor from 0.7 to 1.3, so that the pieces differ in
        // speed as well as direction.
        velocity.X *= Main::rand().Next(-30, 31) * 0.01f + 1;
        velocity.Y *= Main::rand().Next(-30, 31) * 0.01f + 1;
        Spawn(ornament.body, {.type = ProjectileID::OrnamentHostileShrapnel,
                              .velocity = velocity,
                              .damage = 40,
                              .ai1 = ornament.ornamentLook()});
    }
}

void RollOrnament(Bouncer ornament) {
    Projectile& body = ornament.body;
    if (FirstTime(ornament.hasSounded())) {
        SoundEngine::PlaySound(SoundID::Item1, body.position);
    }
    body.frame = ToInt(ornament.ornamentLook());
    Glow(body, body.frame == 0 ? Vector3(0.25f, 0.2f, 0.0f) : Vector3(0.15f));
    // Spawned on the last step of its life and on the owner's machine alone, so that there is one
    // set of pieces. An ornament that ends sooner sheds none from here.
    if (IsOwnedHere(body) && body.timeLeft == 1) {
        Shatter(ornament);
    }
    Roll(ornament);
}

void RollSmokeBomb(Bouncer bomb) {
    // One or two puffs per step, as the bound of 3 is excluded.
    for (int puffs = Main::rand().Next(1, 3); puffs > 0; puffs--) {
        Dust& puff = Emit(bomb.body, {.type = DustID::Smoke, .alpha = 100, .pace = 0.3f});
        puff.alpha += Main::rand().Next(100);
        puff.velocity.X += Main::rand().Next(-10, 11) * 0.025f;
        // Takes between -0.05 and 2.35 off Y, so nearly every puff is driven upward.
        puff.velocity.Y -= Main::rand().Next(-3, 14) * 0.15f + 0.4f;
        puff.fadeIn = Main::rand().Next(20) * 0.15f + 1.25f;
    }
    Roll(bomb);
}

void RollThornBall(Bouncer ball) {
    Projectile& body = ball.body;
    FadeIn(body, 30);
    if (Main::expertMode()) {
        const Vector2 wanted = WithLength(NearestPlayerCentre(body) - body.Center(), 12);
        // In expert mode the ball leans toward the nearest player, sideways only, by a
        // two-hundredth of the difference per step: from rest with 12 wanted it gains 0.06.
        body.velocity.X = (wanted.X + body.velocity.X * 199) / 200;
        if (body.velocity.Length() > kTerminalSpeed) {
            body.velocity = WithLength(body.velocity, kTerminalSpeed);
        }
    }

    if (ball.FallsAfter(15)) {
        FallAndBreakAtRest(body, 0.97f);
    }
    body.rotation += body.velocity.X * 0.05f;
}

/// The dust of its summoning, which thins out.
void ShedSummoningDust(const Projectile& body, float stepsLeft) {
    // The count is lowered before the call, so it runs from 79 to 0: sixty steps at one in 5, ten
    // at one in 10, ten at one in 15. Smoke and flame roll separately.
    const int oneIn = stepsLeft < 10 ? 15 : stepsLeft < 20 ? 10 : 5;
    const auto somewhere = [&] {
        return body.Center() + Main::rand().NextVector2Circular(ToFloat(body.width / 2), ToFloat(body.height / 2));
    };
    if (OneIn(oneIn)) {
        Dust& smoke = Dust::NewDustPerfect(somewhere(), DustID::Smoke);
        smoke.velocity *= 0.33f;
        smoke.scale = 0.7f;
    }
    if (OneIn(oneIn)) {
        const Vector2 place = somewhere();
        Dust::NewDustPerfect(place, DustID::GoldFlame, Main::rand().NextVector2Circular(3, 3) * 0.33f).scale = 0.6f;
    }
}

void RollBoulder(Bouncer boulder) {
    Projectile& body = boulder.body;
    if (FirstTime(boulder.hasStarted())) {
        boulder.dustStepsLeft() = 80;
    }

    // In the air it turns a little further toward the side it faces, so a boulder that drops
    // straight down still spins.
    body.rotation += body.velocity.X * 0.05f + (body.velocity.Y != 0 ? body.spriteDirection * 0.01f : 0);
    if (boulder.FallsAfter(15)) {
        FallAndBreakAtRest(body, 0.97f);
    }
    if (boulder.dustStepsLeft() > 0) {
        ShedSummoningDust(body, --boulder.dustStepsLeft());
    }
}

void RollSpiderEgg(Bouncer egg) {
    Projectile& body = egg.body;
    if (FirstTime(egg.hasSounded())) {
        SoundEngine::PlaySound(SoundID::Item17, body.position);
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // The egg breaks on the first creature it may chase and touches, and skips the rest of its
        // motion for that step.
        if (npc.CanBeChasedBy(&body, true) && npc.Hitbox().Intersects(body.Hitbox())) {
            body.Kill();
            return;
        }
    }

    if (++egg.age() > 10) {
        // Any value of 10 or more would do to keep the test above true; holding it stops the age
        // from growing.
        egg.age() = 90;
        FallAndBreakAtRest(body, 0.96f);
    }
    body.rotation += body.velocity.X * 0.1f;
}

void RollNut(Bouncer nut) {
    Projectile& body = nut.body;
    if (++nut.age() > 5) {
        // Counts its own age because FallsAfter would hold it at 5. The roll gives 20 to 129, so
        // the nut can break from age 21, at one in 110; at 75 the chance is half, and at 130 it is
        // certain.
        if (IsOwnedHere(body) && nut.age() > Main::rand().Next(20, 130)) {
            body.Kill();
        }
        RollToRest(body, 0.97f);
        body.velocity.X *= 0.99f;
        body.velocity.Y += 0.3f;
    }
    body.rotation += body.velocity.X * 0.05f;
}

// Flames and sparks.

void Flare(Dust& dust) {
    dust.scale += Main::rand().Next(50) * 0.01f;
    dust.velocity.Y -= 2;
}

void Smoulder(Dust& dust) {
    dust.scale += Main::rand().Next(50) * 0.01f + 0.3f;
    dust.velocity *= 0.1f;
}

Dust& EmitFlame(const Projectile& body, int type) {
    return Emit(DustArea(body).Moved({-2, 2}), {.type = type, .alpha = 100, .noGravity = true});
}

void Burn(const Projectile& body, int flameType) {
    Flare(EmitFlame(body, flameType));
    if (OneIn(2)) {
        Smoulder(EmitFlame(body, flameType));
    }
}

/// Flames do not roll: they slide on the ground, where one step of gravity is all their fall, and lean as they go.
void Slide(Projectile& body) {
    // Has to follow Roll, which has just added 0.2: a flame whose vertical speed was 0 lands
    // inside this window and loses a fifth of its sideways speed. A longer fall is faster and
    // keeps it.
    if (body.velocity.Y > 0.15f && body.velocity.Y < 0.25f) {
        body.velocity.X *= 0.8f;
    }
    // Sets the angle outright, which discards the turn that Roll has added.
    body.rotation = body.velocity.X * -0.05f;
}

void HissOnce(Bouncer flame) {
    if (FirstTime(flame.hasHissed())) {
        SoundEngine::PlaySound(SoundID::Item13, flame.body.position);
    }
}

void RollScrap(Bouncer scrap) {
    Projectile& body = scrap.body;
    Roll(scrap);
    HissOnce(scrap);
    if (OneIn(2)) {
        Flare(EmitFlame(body, DustID::GoldFlame));
    }
    if (OneIn(4)) {
        Smoulder(EmitFlame(body, DustID::GoldFlame));
    }
    Animate(body, 3, 5);
    Slide(body);
}

void RollCursedFlame(Bouncer flame) {
    Roll(flame);
    // The projectile itself stays unseen, and the dust from Burn is all that shows of it.
    flame.body.alpha = kInvisible;
    Burn(flame.body, DustID::CursedTorch);
}

void RollGreekFire(Bouncer fire) {
    Projectile& body = fire.body;
    Roll(fire);
    if (body.wet) {
        body.Kill();
    }
    HissOnce(fire);
    if (!OneIn(3)) {
        Dust& flame = Emit(body, {.type = DustID::Torch, .push = body.velocity - Vector2(0, 2), .noGravity = true});
        flame.scale += Main::rand().NextFloat() * 0.8f + 0.3f;
    }
    Slide(body);
}

void RollMolotovFire(Bouncer fire) {
    Roll(fire);
    if (fire.body.wet) {
        fire.body.Kill();
    }
    Burn(fire.body, DustID::Torch);
    Slide(fire.body);
}

/// A twinkle grows as it rises, and fades where it stops.
void FloatTwinkle(Bouncer twinkle) {
    constexpr float kRisingSteps = 60;
    Projectile& body = twinkle.body;
    const float age = ++twinkle.age();
    // The fade begins after step 60 or as soon as it stops rising, whichever is first. Halving the
    // velocity never changes its sign, so a twinkle that stopped rising stays in this branch.
    if (age > kRisingSteps || body.velocity.Y >= 0) {
        body.alpha += 6;
        body.velocity *= 0.5f;
    } else if (age > 5) {
        body.velocity.X *= 1.025f;
        // This is what ends the rise: a start of -3 is used up after about thirty such steps.
        body.velocity.Y += 0.1f;
        // Uses the alpha less 23, the amount FadeIn is given next, so the size goes with the
        // opacity.
        body.scale = (kInvisible - (body.alpha - 23)) * 0.8f / kInvisible;
        FadeIn(body, 23);
    }
    // The age test spares a twinkle that starts out invisible, since its fade-in waits until step
    // 6. Alpha rises by 6 without a clamp, hence the >=.
    if (body.alpha >= kInvisible && age > 5) {
        body.Kill();
        return;
    }

    if (FirstTime(twinkle.hasStarted())) {
        SoundEngine::PlaySound(SoundID::NPCDeath7, body.position);
    }
    // Age is tested too because a twinkle that runs out of time still has a small upward speed
    // while it fades.
    if (body.velocity.Y < 0 && age < kRisingSteps) {
        if (OneIn(4)) {
            Flare(Emit(body, {.type = DustID::DungeonSpirit, .alpha = 100, .place = body.Center(), .noGravity = true}));
        }
        if (OneIn(6)) {
            Smoulder(
                Emit(body, {.type = DustID::BlueSparkle, .alpha = 100, .place = body.Center(), .noGravity = true}));
        }
    }
}

// Each entry is a plain function taking a Bouncer, and Roll is the fallback. A new motion needs
// its type listed here, or the projectile just rolls.
constexpr auto kMotions = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(Bouncer)>(
    Roll, {
              {RollFairyGlowstick, {ProjectileID::FairyGlowstick}},
              {RollSpelunkerGlowstick, {ProjectileID::SpelunkerGlowstick}},
              {RollStickyGlowstick, {ProjectileID::StickyGlowstick}},
              {RollSpike, {ProjectileID::Spike}},
              {RollOrnament, {ProjectileID::OrnamentHostile}},
              {RollSmokeBomb, {ProjectileID::SmokeBomb}},
              {RollThornBall, {ProjectileID::ThornBall}},
              {RollBoulder, {ProjectileID::BoulderStaffOfEarth}},
              {RollSpiderEgg, {ProjectileID::SpiderEgg}},
              {RollNut, {ProjectileID::SeedlerNut}},
              {RollScrap, {ProjectileID::SaucerScrap}},
              {RollCursedFlame, {ProjectileID::CursedDartFlame}},
              {RollGreekFire, {ProjectileID::GreekFire1, ProjectileID::GreekFire2, ProjectileID::GreekFire3}},
              {RollMolotovFire, {ProjectileID::MolotovFire, ProjectileID::MolotovFire2, ProjectileID::MolotovFire3}},
              {FloatTwinkle, {ProjectileID::Twinkle}},
          });

} // namespace

void AI_014(Projectile& projectile) {
    kMotions[projectile.type](Bouncer{projectile});
    // Comes last because the motions add gravity without a limit of their own.
    LimitFallSpeed(projectile);
}

} // namespace sod::ProjectileAI
