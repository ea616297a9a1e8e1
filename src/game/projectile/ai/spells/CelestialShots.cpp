// What the creatures of the celestial pillars send ahead of themselves, and a djinn's curse that hunts like them.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

/// One that waits by the creature that sent it before it flies, or before it fires.
struct Brood {
    int type;
    // Counted in `ai[0]`, one per step. The two that fly launch once when it is reached, while a
    // NebulaEye fires and starts counting afresh.
    float wait;
    float launchSpeed;
    int mother;
    // Whether DriftWith carries it along during the wait; a NebulaBolt isn't carried.
    bool followsMother;
};

constexpr Brood kBroods[] = {
    {StardustJellyfishSmall, 210, 16, NPCID::StardustJellyfishBig, true},
    {NebulaBolt, 90, 20, NPCID::NebulaSoldier, false},
    {NebulaEye, 180, 8, NPCID::NebulaBrain, true},
};

const Brood& BroodOf(int type) {
    const auto* row = std::ranges::find(kBroods, type, &Brood::type);
    // A type without a row gets the first one, so the returned reference always points into the
    // table.
    return row != std::end(kBroods) ? *row : kBroods[0];
}

/// The creature that sent it, or null once that is gone.
NPC* MotherOf(const Projectile& shot, const Brood& brood) {
    NPC* mother = CreatureInSlot(shot.ai[1]);
    // A slot can pass to another creature after a death, so the type must match too, or the shot
    // would follow a stranger.
    return mother != nullptr && mother->active && mother->type == brood.mother ? mother : nullptr;
}

Player& TargetOf(const Projectile& shot, const NPC* mother) {
    // The small jellyfish picks the closest player even while its mother lives. The others share
    // their mother's target and fall back to the closest player without her.
    const bool asMotherDoes = shot.type != StardustJellyfishSmall && mother != nullptr;
    return asMotherDoes ? mother->TargetPlayer()
                        : Main::player[Player::FindClosest(shot.position, shot.width, shot.height)];
}

void DriftWith(Projectile& shot, const NPC& mother) {
    constexpr Vector2 kPull{0.15f, 0.075f};
    constexpr float kFastest = 6;
    // An empty record of the old position would count the mother's whole distance from the world's
    // origin as one step and fling the shot away.
    if (mother.oldPos[1] != Vector2::Zero) {
        shot.position += mother.position - mother.oldPos[1];
    }
    const Vector2 gap = mother.Center() - shot.Center();
    const auto sign = [](float value) { return ToFloat((value > 0) - (value < 0)); };
    // The pull has the same strength at any distance and is 0 on an axis where the two are level.
    // The shot therefore swings past its mother and back instead of settling on her.
    shot.velocity += Vector2(sign(gap.X) * kPull.X, sign(gap.Y) * kPull.Y);
    if (shot.velocity.Length() > kFastest) {
        shot.velocity = WithLength(shot.velocity, kFastest);
    }
}

void TurnTowards(Projectile& shot, float heading, float amount) {
    // The stored rotation runs a quarter turn ahead of the heading, so callers pass a plain
    // heading.
    shot.rotation = Utils::AngleLerp(shot.rotation, heading + MathHelper::PiOver2, amount);
}

Dust& MoteAt(const Projectile& shot, const DustLook& look) {
    DustLook placed = look;
    placed.place = shot.Center();
    return Emit({shot.Center(), 8, 8}, placed);
}

void Wait(Projectile& shot, const NPC* mother) {
    switch (shot.type) {
    case StardustJellyfishSmall:
        if (OneIn(12)) {
            MoteAt(shot, {.type = DustID::DungeonSpirit, .pace = 0.2f, .noGravity = true});
        }
        Animate(shot, 4);
        shot.rotation = shot.velocity.X * 0.1f;
        break;
    case NebulaBolt:
        // Hidden until Fly sets the alpha to 0; meanwhile the dust below, shed more often than for
        // the others, shows where the bolt is.
        shot.alpha = kInvisible;
        [[fallthrough]];
    default:
        if (OneIn(shot.type == NebulaBolt ? 2 : 10)) {
            MoteAt(shot,
                   {.type = DustID::PinkTorch, .pace = 0, .push = shot.velocity, .size = 1.5f, .noGravity = true});
        }
        break;
    }
    if (shot.type != NebulaEye || mother == nullptr) {
        return;
    }
    shot.frame = 1;
    const Player& target = TargetOf(shot, mother);
    const bool sees = Collision::CanHitLine(shot.Center(), 0, 0, target.Center(), 0, 0);
    // Without a clear line to its target the eye looks along its own drift, so its gaze shows
    // whether it can see the player.
    TurnTowards(shot, sees ? (target.Center() - shot.Center()).ToRotation() : shot.velocity.ToRotation(), 0.2f);
}

/// Roughly at the target: nothing here is a good shot.
Vector2 AimAt(const Projectile& shot, const Player& target) {
    const Vector2 way = target.Center() - shot.Center();
    const float strayX = ToFloat(Main::rand().Next(-50, 51));
    const float strayY = ToFloat(Main::rand().Next(-50, 51));
    const float stretchX = ToFloat(Main::rand().Next(80, 121)) * 0.01f;
    const float stretchY = ToFloat(Main::rand().Next(80, 121)) * 0.01f;
    // Strays matter most at close range. For a level target 400 away the worst case is 60 up
    // against 280 across, about 12 degrees off; at 1000 it is 60 against 760, under 5 degrees.
    return Vector2((way.X + strayX) * stretchX, (way.Y + strayY) * stretchY).SafeNormalize(Vector2::UnitY);
}

void EndWait(Projectile& shot, const Brood& brood, const NPC* mother) {
    const Player& target = TargetOf(shot, mother);
    const Vector2 aim = AimAt(shot, target);
    if (shot.type != NebulaEye) {
        shot.velocity = aim * brood.launchSpeed;
        // The aim holds random parts that each machine would draw differently, so the chosen
        // velocity has to be sent out.
        shot.netUpdate = true;
        return;
    }
    // One machine creates the laser. If the line is blocked, the shot is lost and the eye still
    // waits its full time again.
    if (Main::LogicHost() && Collision::CanHitLine(shot.Center(), 0, 0, target.Center(), 0, 0)) {
        Projectile::NewProjectile(shot.GetProjectileSource_FromThis(), shot.Center(), aim * brood.launchSpeed,
                                  NebulaLaser, Main::expertMode() ? 50 : 65, 1, Main::myPlayer());
    }
    // Also keeps the eye out of Fly, because AI_102_CelestialShot compares this same counter right
    // afterwards.
    shot.ai[0] = 0;
}

void Fly(Projectile& shot) {
    TurnTowards(shot, shot.velocity.ToRotation(), 0.4f);
    if (shot.type == NebulaBolt) {
        shot.alpha = 0;
        if (OneIn(4)) {
            MoteAt(shot, {.type = DustID::PinkTorch, .pace = 0.2f, .size = 1.5f, .noGravity = true});
        }
        return;
    }
    Animate(shot, 2);
    const auto shed = [&](int type, float larger) {
        Dust& mote = Emit(shot, {.type = type, .alpha = 100, .pace = 0.1f, .noGravity = true});
        mote.scale += ToFloat(Main::rand().Next(50)) * 0.01f + larger;
        mote.fadeIn = Main::rand().NextFloat() * 1.5f;
    };
    if (OneIn(2)) {
        shed(DustID::DungeonSpirit, 0);
    }
    if (OneIn(3)) {
        shed(DustID::BlueSparkle, 0.3f);
    }
}

// What hunts one player.

void BecomeVisible(Projectile& hunter) {
    // In the last 30 steps the alpha stays as it was. Hunt cuts a hunter down to this time when
    // its prey is lost.
    if (hunter.timeLeft <= 30) {
        return;
    }
    if (hunter.alpha > 0) {
        hunter.alpha -= 25;
        // From 255 the alpha stays above 127 for five steps, down to 130, and the tiles are first
        // looked at on the sixth, at 105.
        if (hunter.alpha > 127) {
            return;
        }
    }
    if (Collision::SolidCollision(hunter.position, hunter.width, hunter.height)) {
        // Inside tiles it stays half seen: each step takes 25 off and this line puts 128 back.
        hunter.alpha = 128;
    }
    hunter.alpha = Max(hunter.alpha, 0);
}

/// Three flames circle in toward the middle, larger as its time runs out.
void Smoulder(Projectile& curse) {
    float& spin = curse.ai[1];
    ++spin;
    const float size = curse.timeLeft >= 120 ? 0.5f : curse.timeLeft >= 60 ? 1.1f : 1.6f;
    for (int flame = 0; flame < 3; ++flame) {
        // Each flame shows in one step out of three on average, which gives about one mote a step.
        if (!OneIn(3)) {
            continue;
        }
        // Three places a third of a circle apart, all turning by one radian a step.
        const double angle = ToDouble(spin) + flame * 2 * std::numbers::pi / 3;
        const Vector2 place = curse.Center() + Vector2(0, 10).RotatedBy(angle);
        Dust& dust = Emit(curse.Center(), {.type = DustID::Shadowflame,
                                           .speed = {0, -2},
                                           .pace = 0,
                                           .push = curse.DirectionFrom(place),
                                           .place = place,
                                           .size = size,
                                           .fadeIn = 0.5f,
                                           .noGravity = true});
        dust.alpha = 200;
    }
}

void BurstCurse(Projectile& curse) {
    // Runs in several of the last steps, as the caller tests for 3 or fewer left. Size and damage
    // are set to fixed values rather than added to, so repeating it does no harm to them.
    curse.Resize(60, 60);
    curse.damage = Main::expertMode() ? 22 : 30;
    for (int spark = 0; spark < 10; ++spark) {
        const int type = Main::rand().NextFromList({DustID::Shadowflame, DustID::Torch});
        Dust& dust = Emit(curse, {.type = type, .speed = {0, -2}, .noGravity = true});
        // A spark exactly in the middle has no outward direction and keeps the velocity it was
        // given.
        if (dust.position != curse.Center()) {
            dust.velocity = WithLength(dust.position - curse.Center(), 3);
        }
    }
}

void Hunt(Projectile& hunter, float speed) {
    constexpr float kLost = -1;
    constexpr float kCloseEnough = 40;
    float& prey = hunter.ai[0];
    const int slot = ToInt(prey);
    if (IsBetween(slot, 0, Main::maxPlayers - 1) && prey >= 0 && Main::player[slot].active &&
        !Main::player[slot].dead) {
        const Vector2 way = Main::player[slot].Center() - hunter.Center();
        // Within 40 it keeps its course, so it passes through its prey instead of jittering around
        // the centre.
        if (way.Length() > kCloseEnough) {
            BlendVelocity(hunter, way.SafeNormalize(Vector2::UnitY) * speed, 10);
        }
        return;
    }
    // The minimum keeps a shorter remaining time from being stretched to 30.
    hunter.timeLeft = Min(hunter.timeLeft, 30);
    // The change goes out once. With -1 stored the hunter doesn't look for another player and just
    // runs out.
    if (prey != kLost) {
        prey = kLost;
        hunter.netUpdate = true;
    }
}

} // namespace

void AI_102_CelestialShot(Projectile& projectile) {
    const Brood& brood = BroodOf(projectile.type);
    const NPC* mother = MotherOf(projectile, brood);
    float& waited = projectile.ai[0];
    if (projectile.type == NebulaEye) {
        if (mother == nullptr) {
            projectile.Kill();
            return;
        }
        // Renewed each step, so the eye lives as long as its mother does and not by its own clock.
        projectile.timeLeft = 2;
    }
    ++waited;
    if (waited < brood.wait) {
        if (mother == nullptr) {
            // An orphan skips the rest of its wait: the count jumps to its end, and the checks
            // below launch it in this same step.
            waited = brood.wait;
        } else if (brood.followsMother) {
            DriftWith(projectile, *mother);
        }
        Wait(projectile, mother);
    }
    // Equality makes this happen once per wait, as the count passes the value a single time. It
    // comes before Fly so that the first flying step turns along the new velocity.
    if (waited == brood.wait) {
        EndWait(projectile, brood, mother);
    }
    if (waited >= brood.wait) {
        Fly(projectile);
    }
}

void AI_103_StardustTowerMark(Projectile& projectile) {
    // The type of creature that will appear, with 0 for none.
    const int arrival = ToInt(projectile.localAI[0]);
    projectile.scale = Clamp(projectile.ai[1], 0, 1);
    // From the 30th step on the mark only fades: starting at 0, the alpha reaches 250 after ten
    // steps and the mark dies.
    if (++projectile.ai[0] >= 30) {
        projectile.alpha += 25;
        if (projectile.alpha >= 250) {
            projectile.Kill();
        }
        return;
    }
    projectile.alpha -= 25;
    // The arrival waits for the mark to show in full. From 255 the alpha drops below 0 on the
    // eleventh step, well before the fading starts.
    if (projectile.alpha >= 0) {
        return;
    }
    projectile.alpha = 0;
    // The alpha dips below 0 again on each later step, so the flag is needed to let one creature
    // through. It is tested last and so isn't spent on a machine that may not create anything.
    if (Main::LogicHost() && arrival != 0 && FirstTime(projectile.localAI[1])) {
        const Point foot = projectile.Bottom().ToPoint();
        NPC::NewNPC(projectile.GetNPCSource_FromThis(), foot.X, foot.Y, arrival);
    }
}

void AI_107_HoveringCurse(Projectile& projectile) {
    BecomeVisible(projectile);
    Animate(projectile, 5, 4);
    if (projectile.type == NebulaSphere) {
        Glow(projectile, {0.5f, 0.1f, 0.3f});
        Hunt(projectile, 5);
        return;
    }
    Smoulder(projectile);
    // The burst comes in the last steps of its time, while Hunt below still steers it.
    if (projectile.timeLeft <= 3) {
        BurstCurse(projectile);
    }
    Hunt(projectile, 7.5f);
}

} // namespace sod::ProjectileAI
