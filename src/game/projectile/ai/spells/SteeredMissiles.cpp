// Missiles that follow the cursor while the spell is held. Let go, they find a creature by themselves; a flying knife
// comes back instead.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"

namespace sod::ProjectileAI {
namespace {

// Steers two kinds of flight behind one entry point. A missile stores the cursor in its two `ai`
// slots while the spell is held, and after that a release mark and its prey; `Steer` writes them
// where it is owned, `GoalOf` turns them into a place and `FlyTo` moves it there. The flying knife
// branches off at once and uses `ai[0]` as a state instead. The trails at the end only show what
// the flight left behind.
constexpr float kTopSpeed = 32;
constexpr float kNoPrey = -1;

bool IsStillCast(const Projectile& shot) {
    const Player& owner = OwnerOf(shot);
    // Changing to an item that shoots something else counts as letting go, even while the button
    // is held.
    return owner.channel && owner.HeldItem().shoot == shot.type;
}

Vector2 CursorInReach(const Projectile& shot) {
    Vector2 cursor = Main::MouseWorld();
    OwnerOf(shot).LimitPointToPlayerReachableArea(cursor);
    return cursor;
}

/// While it is steered the two synchronised slots hold the cursor, and then that it was released and after what.
struct Missile {
    static constexpr float kReleased = -1;
    static constexpr float kReleasedSpent = -2;

    Projectile& shot;

    float& cursorX() const { return shot.ai[0]; }
    /// A flamelash with one hit left says so by a cursor that is a whole world lower.
    float& cursorY() const { return shot.ai[1]; }
    // Shares its slot with `cursorY`, so it means something only once `cursorX` holds a release
    // mark.
    float& prey() const { return shot.ai[1]; }
    float& stepsSpent() const { return shot.localAI[0]; }

    static float WorldHeight() { return Main::maxTilesY * 16.0f; }
    // The release marks are negative, so the sign alone tells steering from release.
    bool IsSteered() const { return cursorX() >= 0; }
    bool IsReleased() const { return cursorX() == kReleased || cursorX() == kReleasedSpent; }
    // In a world of 1200 tiles the height is 19200: a cursor at 5000 gives 0, and the same cursor
    // stored as 24200 gives 1.
    int Spent() const { return IsSteered() ? ToInt(cursorY() / WorldHeight()) : 0; }
};

// Records in the slots that one hit is left, in the form that fits the current phase. The test for
// 0 adds the world's height only once. The counter then runs wherever the slots say so, which
// drives the glow in `TrailFlamelash`.
void MarkSpent(Missile missile) {
    if (missile.shot.penetrate == 1) {
        if (missile.IsSteered() && missile.Spent() == 0) {
            missile.cursorY() += Missile::WorldHeight();
            missile.shot.netUpdate = true;
        } else if (missile.cursorX() == Missile::kReleased) {
            missile.cursorX() = Missile::kReleasedSpent;
            missile.shot.netUpdate = true;
        }
    }
    if (missile.Spent() > 0 || missile.cursorX() == Missile::kReleasedSpent) {
        missile.stepsSpent()++;
    }
}

void Release(Missile missile) {
    Projectile& shot = missile.shot;
    shot.netUpdate = true;
    missile.cursorX() = Missile::kReleased;
    // Overwrites the cursor's Y and with it the mark for a spent missile; `MarkSpent` sets that
    // again as `kReleasedSpent` on a later step.
    missile.prey() = ToFloat(shot.FindTargetWithLineOfSight());
    if (missile.prey() != kNoPrey) {
        return;
    }

    // One that hovers is thrown away from its owner.
    const Player& owner = OwnerOf(shot);
    const Vector2 heading = shot.velocity.Length() < 2 ? shot.Center() - owner.Center() : shot.velocity;
    // The fallback covers a missile exactly on its owner's centre, which has no direction of its
    // own.
    shot.velocity = heading.SafeNormalize(Vector2(owner.direction, 0)) * kTopSpeed;
}

void Steer(Missile missile, bool released) {
    Projectile& shot = missile.shot;
    if (missile.IsSteered()) {
        if (!IsStillCast(shot)) {
            Release(missile);
            return;
        }
        const Vector2 cursor = CursorInReach(shot);
        if (cursor != Vector2(missile.cursorX(), missile.cursorY())) {
            // Must be read before the slots are overwritten, since the mark lives in the old Y.
            const int spent = missile.Spent();
            missile.cursorX() = cursor.X;
            missile.cursorY() = cursor.Y + spent * Missile::WorldHeight();
            shot.netUpdate = true;
        }
    } else if (released && missile.prey() == kNoPrey) {
        // Searches again on each step until something turns up, but flags an update only for a
        // find.
        missile.prey() = ToFloat(shot.FindTargetWithLineOfSight());
        shot.netUpdate |= missile.prey() != kNoPrey;
    }
}

// Where to fly, whether that is the cursor or a creature.
struct Goal {
    Vector2 place;
    /// How much of the wanted velocity it takes on at once.
    float grip = 1;
};

std::optional<Goal> GoalOf(Missile missile, bool released) {
    if (missile.cursorX() > 0 && missile.cursorY() > 0) {
        // The remainder strips the world height that marks a spent missile: 24200 becomes 5000
        // again in a world 19200 high.
        return Goal{{missile.cursorX(), std::fmod(missile.cursorY(), Missile::WorldHeight())}};
    }
    if (!released || missile.prey() < 0) {
        return {};
    }
    const NPC* prey = CreatureInSlot(missile.prey());
    if (prey != nullptr && prey->CanBeChasedBy(&missile.shot)) {
        return Goal{prey->Center(), 0.2f};
    }
    // Prey that is gone or can't be chased is dropped, so that `Steer` looks for another on the
    // next step.
    missile.prey() = kNoPrey;
    missile.shot.netUpdate = true;
    return {};
}

/// True while it flies rather than hovers.
bool FlyTo(Projectile& shot, const Goal& goal) {
    const Vector2 way = goal.place - shot.Center();
    const float distance = way.Length();
    // While there is a goal the missile can't run out of time.
    shot.timeLeft = Max(shot.timeLeft, 60);
    if (distance < 64) {
        // Close by, it settles instead of rushing past: from rest, 5 away gives a speed of 1.5 and
        // counts as hovering, 10 away gives 3 and counts as flying.
        shot.velocity = shot.velocity * 0.3f + way * 0.3f;
        return shot.velocity.Length() >= 2;
    }

    // A slow one starts sideways, so that it curves.
    if (shot.velocity.Length() < 4) {
        shot.velocity += WithLength(shot.velocity, 4).RotatedBy(ToDouble(MathHelper::PiOver4));
    }
    if (shot.velocity.HasNaNs()) {
        shot.Kill();
    }
    // A grip of 1 takes on the wanted velocity outright, as for the cursor; 0.2 keeps four fifths
    // of the old one, so the chase of a creature swings round in an arc.
    shot.velocity = Vector2::Lerp(shot.velocity, WithLength(way, Min(kTopSpeed, distance)), goal.grip);
    return true;
}

bool TurnsSharply(const Projectile& shot) {
    // The dot product of unit vectors is the cosine of the turn, so below 0.2 means more than
    // about 78 degrees. Both velocities must be non-zero to have a direction.
    return shot.velocity.Length() > 0.1f && shot.oldVelocity != Vector2::Zero &&
           Vector2::Dot(WithLength(shot.oldVelocity, 1), WithLength(shot.velocity, 1)) < 0.2f;
}

void ShowTurn(const Projectile& shot, int type, Color color, int extra) {
    // The upper bound is exclusive: 2 to 4 pieces, and up to 8 with an extra of 4.
    const int count = Main::rand().Next(2, 5 + extra);
    for (int i = 0; i < count; i++) {
        Emit(shot, {.type = type,
                    .alpha = 100,
                    .color = color,
                    .scale = 1.5f,
                    .pace = 0.3f,
                    .push = Main::rand().NextVector2Circular(0.5f, 0.5f),
                    .place = shot.Center(),
                    .fadeIn = 2.2f,
                    .noGravity = true});
    }
}

void TrailMagicMissile(Projectile& shot) {
    // Repeats only once the delay is back at 0, and stays quiet while the missile hovers.
    if (shot.soundDelay == 0 && ManhattanLength(shot.velocity) > 2) {
        shot.soundDelay = 10;
        SoundEngine::PlaySound(SoundID::Item9, shot.position);
    }
    if (OneIn(9)) {
        Dust& spark =
            Emit(shot, {.type = DustID::BlueMagic, .alpha = 100, .scale = 2, .pace = 0.3f, .noGravity = true});
        const int x = Main::rand().Next(-4, 5);
        const int y = Main::rand().Next(-4, 5);
        spark.position = shot.Center() + Vector2(4 + x, y);
        spark.velocity += Main::rand().NextVector2Circular(2, 2);
    }
    if (TurnsSharply(shot)) {
        ShowTurn(shot, DustID::BlueMagic, {}, 0);
    }
}

void TrailFlamelash(Missile missile) {
    const Projectile& shot = missile.shot;
    // The glow goes from transparent to crimson over the ten steps after the missile was marked as
    // spent.
    const float spent = Clamp(missile.stepsSpent() / 10, 0.0f, 1.0f);
    const Color glow = Color::Lerp(Color::Transparent, Color::Crimson, spent);
    // The look both embers start from; the copies below change only what sets them apart.
    const DustLook ember{.type = DustID::Torch, .speed = shot.velocity * 0.2f, .alpha = 100, .color = glow};
    if (OneIn(6)) {
        DustLook large = ember;
        large.scale = 3.5f;
        large.pace = 1.4f;
        large.push = Main::rand().NextVector2Circular(1, 1) + shot.velocity * 0.15f;
        large.noGravity = true;
        Emit(shot.Center(), large);
    }
    if (OneIn(12)) {
        DustLook small = ember;
        small.scale = 1.5f;
        small.push = Main::rand().NextVector2Circular(1, 1) + shot.velocity * 0.15f;
        Emit(shot.Center(), small);
    }
    if (TurnsSharply(shot)) {
        ShowTurn(shot, DustID::Torch, glow, ToInt(spent * 4));
    }
}

struct Knife {
    // Hides the faster `kTopSpeed` of the missiles inside this struct; the knife's code names it
    // in full.
    static constexpr float kTopSpeed = 20;
    Projectile& blade;

    /// Negative while it circles the cursor, 0 on its way there and 1 once it was let go.
    float& state() const { return blade.ai[0]; }
    float& age() const { return blade.localAI[0]; }
};

/// Small differences are not worth a message.
bool DiffersVisibly(Vector2 a, Vector2 b) {
    // Compares whole thousandths: 1.2341 and 1.2348 both become 1234 and count as equal.
    return ToInt(a.X * 1000) != ToInt(b.X * 1000) || ToInt(a.Y * 1000) != ToInt(b.Y * 1000);
}

void SteerKnife(Knife knife) {
    Projectile& blade = knife.blade;
    if (!IsStillCast(blade)) {
        blade.netUpdate = true;
        knife.state() = 1;
        return;
    }

    const Vector2 way = CursorInReach(blade) - blade.Center();
    const float distance = way.Length();
    // Taken before the state moves. A knife that circles on goes from -1 to 0 and back to -10 in
    // one step, which must not pass for a new arrival and send an update.
    const bool wasOnItsWay = knife.state() == 0;
    if (knife.state() < 0) {
        knife.state()++;
    }
    if (distance < 100) {
        const float speed = blade.velocity.Length();
        if (speed < Knife::kTopSpeed) {
            // Near the cursor it keeps its heading and gains a tenth of its speed a step, so it
            // sweeps past and around instead of stopping.
            blade.velocity = WithLength(blade.velocity, Min(speed * 1.1f, Knife::kTopSpeed));
        }
        if (knife.state() == 0) {
            // Ten steps of circling: even if the cursor moves away, the knife spins until the
            // count is back at 0.
            knife.state() = -10;
        }
        // From now on it spins, for the others too.
        blade.netUpdate |= wasOnItsWay;
    } else {
        // The distance is at least 100 here, so the division is sound and the result has the
        // knife's top speed.
        const Vector2 wanted = way * (Knife::kTopSpeed / distance);
        blade.netUpdate |= DiffersVisibly(blade.velocity, wanted);
        BlendVelocity(blade, wanted, 5);
    }
}

void AI_009_MagicMissiles_Old(Projectile& blade) {
    const Knife knife{blade};
    const Vector2 toOwner = OwnerOf(blade).Center() - blade.Center();
    if (IsOwnedHere(blade) && knife.state() <= 0) {
        SteerKnife(knife);
    }

    // The age stands first in the condition so that it grows on each step, whatever the state. A
    // knife let go early still flies on until it is older than 15 steps.
    if (++knife.age() > 15 && knife.state() > 0) {
        // On its way back it passes through tiles, so that walls can't keep it from its owner.
        blade.tileCollide = false;
        if (toOwner.Length() < 20) {
            blade.Kill();
        }
        BlendVelocity(blade, WithLength(toOwner, 25), 6);
    }

    // Circling spins at a fixed rate, the way back spins by the direction of flight, and on the
    // way out the blade points ahead.
    if (knife.state() < 0 || blade.velocity == Vector2::Zero) {
        blade.rotation += 0.3f;
    } else if (knife.state() > 0) {
        blade.rotation += blade.direction * 0.3f;
    } else {
        PointAlongFlight(blade);
    }
    if (toOwner.Length() > 2000) {
        blade.Kill();
    }

    if (OneIn(2)) {
        const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
        Dust& glint =
            Emit(blade, {.type = type, .speed = blade.velocity * 0.25f, .alpha = 255, .scale = 0.7f, .pace = 0.25f});
        glint.position = (glint.position + blade.position) / 2;
    }
    LimitFallSpeed(blade);
}

} // namespace

void AI_009_MagicMissiles(Projectile& projectile) {
    if (projectile.type == ProjectileID::FlyingKnife) {
        AI_009_MagicMissiles_Old(projectile);
        return;
    }

    const Missile missile{projectile};
    // Taken before `Steer`, so the step that lets go still counts as not released: `GoalOf` gives
    // no goal and the chase begins one step later.
    const bool released = missile.IsReleased();
    if (projectile.type == ProjectileID::Flamelash) {
        Animate(projectile, 5);
        MarkSpent(missile);
    }
    // The cursor is read only where the missile is owned; elsewhere the slots stand in for it.
    if (IsOwnedHere(projectile)) {
        Steer(missile, released);
    }

    const std::optional<Goal> goal = GoalOf(missile, released);
    // Without a goal it counts as flying only if it was released.
    const bool moves = goal ? FlyTo(projectile, *goal) : released;
    if (released && missile.prey() < 0) {
        const Vector2 ahead = projectile.velocity.SafeNormalize(Vector2::UnitY) * kTopSpeed;
        // Gains up to 4 a step until it reaches 32: from 20 it takes three steps. The cap on its
        // time lets a missile without prey die out.
        projectile.velocity = projectile.velocity.MoveTowards(ahead, 4);
        projectile.timeLeft = Min(projectile.timeLeft, 300);
    }

    projectile.rotation =
        moves && projectile.velocity != Vector2::Zero
            ? Utils::AngleTowards(projectile.rotation, projectile.velocity.ToRotation(), MathHelper::PiOver4)
            : Utils::AngleLerp(projectile.rotation, 0, 0.2f);

    if (projectile.type == ProjectileID::MagicMissile) {
        TrailMagicMissile(projectile);
    } else if (projectile.type == ProjectileID::Flamelash) {
        TrailFlamelash(missile);
    }
}

} // namespace sod::ProjectileAI
