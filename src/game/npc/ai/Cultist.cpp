// The cultist: glides from spell to spell with his clones, and once in each cycle hides among them in a ritual.
#include "game/npc/ai/Cultist.h"

#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using State = CultistState;

constexpr float kGiveUpDistance = 5600;
constexpr float kChoosingTicks = 40;
constexpr float kStunTicks = 120;
// Limits only the making of clones: FormCircle adds at most two in each ritual, and none once six
// are there.
constexpr int kMostClones = 6;
// Tested in PickAction before the spell begins. One spell can summon up to nine, so more than ten
// may be present afterwards.
constexpr int kMostDooms = 10;

// The ritual: he fades out, takes his place in the circle, fades back in and can then be found out.
constexpr float kHidden = 30;
constexpr float kReappearing = 90;
constexpr float kExposed = 120;
constexpr float kRitualTicks = 420;

// Indexed by step(). The ritual has to stay last: PickAction sends the step back to the start when
// it meets one, so entries after it would not be reached.
constexpr State kHealthyCycle[] = {
    State::Gliding, State::Fireballs, State::Gliding, State::IceMist, State::Gliding, State::Lightning,
    State::Gliding, State::Fireballs, State::Gliding, State::IceMist, State::Gliding, State::Ritual,
};
// Has 14 entries against 12. The step carries over when his life falls to half, so he goes on from
// the same position in this list.
constexpr State kWoundedCycle[] = {
    State::Gliding,   State::Fireballs, State::Gliding,      State::AncientLight, State::Gliding,
    State::Lightning, State::Gliding,   State::AncientLight, State::Gliding,      State::IceMist,
    State::Gliding,   State::Lightning, State::Gliding,      State::Ritual,
};

/// Who can be hurt, and what homes in on him.
struct Guard {
    /// Clones outside the ritual, and anybody in the intro.
    bool isShielded = false;
    // While he glides and early in the ritual. Unlike the shield, this alone leaves him a mark for
    // homing shots.
    bool isUntouchable = false;
    bool isHidden = false;
};

bool HasLostTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return target.dead || !target.active || TargetDistance(npc) > kGiveUpDistance;
}

/// Tells whether he has gone, because there was nobody left to fight.
bool LeaveIfAlone(Cultist cultist) {
    NPC& npc = cultist.npc;
    if (npc.HasPlayerTarget() && !HasLostTarget(npc)) {
        return false;
    }
    // The old target may be dead or too far off while another player is still in reach. He leaves
    // only if the new one fails the same test.
    npc.TargetClosest(false);
    npc.netUpdate = true;
    if (!HasLostTarget(npc)) {
        return false;
    }
    Vanish(npc);
    for (NPC* clone : cultist.Clones()) {
        Vanish(*clone);
    }
    return true;
}

/// Finding the real one among his clones breaks the ritual.
void BreakRitual(Cultist boss, const CultistMight& might) {
    NPC& npc = boss.npc;
    // Needs a hit on the boss himself in ticks 120 to 419. A hit on a clone is handled in
    // FollowBoss, where it stuns the boss instead.
    if (boss.state() != State::Ritual || boss.ticks() < kExposed || boss.ticks() >= kRitualTicks || !npc.justHit) {
        return;
    }
    boss.EndAction();
    // The list is in slot order, so the lowest slots go first. In expert mode three go. Otherwise
    // the limit is ten, more than the six up to which FormCircle makes clones, so all go.
    for (int left = might.clonesLost; NPC* clone : boss.Clones()) {
        if (left-- < 1) {
            break;
        }
        Vanish(*clone);
        // True for clones made in this ritual, because FormCircle raises the number before it
        // stamps them. Older ones carry a lower number.
        if (Cultist{*clone}.ritualNumber() == boss.ritualNumber() && Main::LogicHost()) {
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, clone->whoAmI);
        }
    }
    // Guests have other projectiles in that slot. They hear of it as soon as the circle has been updated.
    if (const int slot = ToInt(boss.ritualSlot()); Main::LogicHost() && slot >= 0 && slot < Main::maxProjectiles) {
        // FormCircle stored his NPC slot here; -1 cuts that tie.
        Main::projectile[slot].ai[1] = -1;
        Main::projectile[slot].netUpdate2 = true;
    }
}

NPC* BossOf(Cultist clone) {
    const int slot = ToInt(clone.bossSlot());
    // The slot may have passed to another NPC since, so being active is not enough and the type is
    // compared as well.
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active;
    return isThere && Main::npc[slot].type == NPCID::CultistBoss ? &Main::npc[slot] : nullptr;
}

/// A clone does as its master does. Tells whether it is still there.
bool FollowBoss(Cultist clone, Guard& guard) {
    NPC& npc = clone.npc;
    NPC* boss = BossOf(clone);
    if (boss == nullptr) {
        Vanish(npc);
        return false;
    }
    // State and ticks are taken over afresh in each tick, so whatever a clone counts or enters by
    // itself lasts only until its next turn. ai[3] is not copied, as it holds the step for the
    // boss but the boss's slot for a clone.
    npc.ai[0] = boss->ai[0];
    npc.ai[1] = boss->ai[1];
    if (clone.state() != State::Ritual) {
        guard.isShielded = true;
    } else if (npc.justHit) {
        Vanish(npc);
        if (Main::LogicHost()) {
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, npc.whoAmI);
        }
        // Enter leaves the step alone. It is -1 during the ritual, so the EndAction that closes
        // the stun brings him to the first entry of the cycle.
        Cultist{*boss}.Enter(State::Stunned);
        return false;
    }
    return true;
}

void Rise(Cultist cultist, Guard& guard) {
    NPC& npc = cultist.npc;
    // Runs once for each NPC, clones included. On the host a new clone is thereby Rising for one
    // tick, almost invisible, until FollowBoss gives it the boss's state again.
    if (std::exchange(cultist.hasStarted(), 1.0f) == 0) {
        SoundEngine::PlaySound(SoundID::Zombie, npc.position, 89);
        npc.rotation = 0;
        if (Main::LogicHost()) {
            npc.ai[0] = static_cast<float>(State::Rising);
            npc.netUpdate = true;
        }
        // Whoever joins in mid-battle finds him in plain sight.
        npc.alpha = cultist.state() == State::Rising ? 255 : 0;
    }
    if (cultist.state() != State::Rising) {
        return;
    }

    // From 255 it takes 51 ticks until he is fully visible.
    npc.alpha = Max(npc.alpha - 5, 0);
    ++cultist.ticks();
    guard.isShielded = true;
    if (cultist.ticks() >= 420) {
        // Not EndAction, which would advance the step and skip an entry of the cycle.
        cultist.Enter(State::Choosing);
    } else if (cultist.ticks() > 360) {
        npc.velocity *= 0.95f;
        // The slot still holds the pose of the previous tick, so the laugh sounds once, when the
        // pose changes. Setting the pose first would silence it.
        if (npc.localAI[2] != static_cast<float>(CultistPose::Laughing)) {
            SoundEngine::PlaySound(SoundID::Zombie, npc.position, 105);
        }
        cultist.Pose(CultistPose::Laughing);
    } else if (cultist.ticks() > 300) {
        npc.velocity = {0, -1};
        cultist.Pose(CultistPose::Floating);
    } else {
        cultist.Pose(cultist.ticks() > 120 ? CultistPose::Bowing : CultistPose::Kneeling);
    }
}

/// Spreads him and his clones over an arc above the target.
void StartGlide(Cultist boss) {
    const Vector2 target = boss.npc.TargetPlayer().Center();
    List<NPC*> group = boss.Clones();
    group.Insert(0, &boss.npc);
    const int count = group.Count();
    const float distance = boss.npc.Distance(target - Vector2(0, 100));
    // One step for every 50 pixels begun: 620 pixels give 13. At least one, because the way is
    // divided by it below.
    const int steps = Max(ToInt(std::ceil(distance / 50)), 1);
    for (int place = 1; NPC* npc : group) {
        // The boss has place 1. With an odd count he gets rank 0, the top of the arc, and the
        // others pair off around him: three stand at 0, -48 and 48 degrees. With an even count the
        // top stays empty: two stand at 72 and -72 degrees.
        const int rank = count % 2 == 0 ? (place + 1) / 2 : place / 2;
        const float spread = count == 1 ? 0 : rank * MathHelper::TwoPi * 0.4f / count;
        const float angle = place % 2 == 0 ? -spread : spread;
        const Vector2 destination = target + Vector2(300 * std::sin(angle), -200 * std::cos(angle));
        npc->ai[0] = static_cast<float>(State::Gliding);
        // Doubled because Glide moves them on every other tick only: 13 steps last 26 ticks.
        npc->ai[1] = 2 * steps;
        npc->velocity = (destination - npc->Center()) / steps;
        // Those whose turn in this tick is over move once too often.
        if (npc->whoAmI <= boss.npc.whoAmI) {
            npc->position -= npc->velocity;
        }
        npc->netUpdate = true;
        ++place;
    }
}

bool IsSpellOfOld(State action) {
    return action == State::Fireballs || action == State::IceMist || action == State::Lightning;
}

State PickAction(Cultist boss, bool isHealthy) {
    const std::span<const State> cycle = isHealthy ? std::span<const State>(kHealthyCycle) : kWoundedCycle;
    const int step = ToInt(boss.step());
    const bool isInCycle = step >= 0 && step < static_cast<int>(cycle.size());
    State action = isInCycle ? cycle[static_cast<std::size_t>(step)] : State::Gliding;
    // The next EndAction turns -1 into 0. A step can be out of range if his life rises above half
    // at step 12 or 13, past the end of the shorter list; he then glides once and starts over.
    if (!isInCycle || action == State::Ritual) {
        boss.step() = -1;
    }
    if (Main::expertMode() && !isHealthy) {
        const NPC& npc = boss.npc;
        // One in six from half his life down, one in four below a third, one in three below a
        // quarter. The doom replaces the listed spell, and the step advances as usual.
        const int odds = npc.life < npc.lifeMax / 4 ? 3 : npc.life < npc.lifeMax / 3 ? 4 : 6;
        if (OneIn(odds) && IsSpellOfOld(action) && NPC::CountNPCS(NPCID::AncientDoom) < kMostDooms) {
            action = State::AncientDoom;
        }
    }
    return action;
}

void Choose(Cultist cultist, bool isHealthy) {
    if (cultist.ticks() == 0) {
        cultist.npc.TargetClosest(false);
    }
    cultist.Pose(CultistPose::Floating);
    cultist.FaceTarget();
    // Clones count and pose as well but do not choose; the boss's decision reaches them through
    // FollowBoss.
    if (++cultist.ticks() < kChoosingTicks || !cultist.IsBoss()) {
        return;
    }
    if (const State action = PickAction(cultist, isHealthy); action == State::Gliding) {
        StartGlide(cultist);
    } else {
        cultist.Enter(action);
    }
}

/// He advances on every other tick.
void Glide(Cultist cultist, Guard& guard) {
    NPC& npc = cultist.npc;
    guard.isUntouchable = true;
    cultist.Pose(CultistPose::Floating);
    // The velocity is applied after this code, so taking it off beforehand cancels the move. With
    // 26 ticks left he moves, with 25 he rests, and so on down to 2. The last tick is excepted
    // because EndAction clears the velocity then, which leaves no move to cancel.
    if (const int left = ToInt(cultist.ticks()); left % 2 != 0 && left != 1) {
        npc.position -= npc.velocity;
    }
    if (--cultist.ticks() <= 0) {
        cultist.EndAction();
    }
}

void LookAtRitual(Cultist cultist) {
    NPC& npc = cultist.npc;
    // Only the boss's own ritualSlot gets filled in, so a clone has to look it up there.
    const NPC* boss = cultist.IsBoss() ? &npc : BossOf(cultist);
    const int slot = boss != nullptr ? ToInt(boss->ai[2]) : -1;
    Vector2 heading{0, -1};
    if (slot >= 0 && slot < Main::maxProjectiles) {
        heading = (Main::projectile[slot].Center() - npc.Center()).SafeNormalize(heading);
    }
    // The heading has length one, so this holds up to about 50 degrees above or below the
    // horizontal.
    cultist.Pose(Abs(heading.Y) < 0.77f ? CultistPose::CastingAhead
                 : heading.Y < 0        ? CultistPose::CastingUp
                                        : CultistPose::Floating);
    if (const int side = SignOf(heading.X); side != 0) {
        npc.direction = npc.spriteDirection = side;
    }
}

/// Everybody takes a place in a circle: he the one farthest from his target, then new clones and old.
void FormCircle(Cultist boss) {
    NPC& npc = boss.npc;
    const Vector2 center = npc.Center();
    const List<NPC*> oldClones = boss.Clones();
    // Two if there are no old clones, one if there are five, none if there are six.
    const int newClones = Clamp(kMostClones - oldClones.Count(), 0, 2);
    const int places = oldClones.Count() + newClones + 1;
    // Index 0 is at the top and the rest follow at equal angles, 180 pixels from where he stood.
    // The center is a copy, so the circle stays put when he is moved at the end.
    const auto placeAt = [&](int index) {
        return center + Vector2(180, 0).RotatedBy(index * 2 * std::numbers::pi / places - std::numbers::pi / 2);
    };
    ++boss.ritualNumber();

    const Vector2 target = npc.TargetPlayer().Center();
    int nearest = 0;
    for (int index = 1; index < places; ++index) {
        if (placeAt(index).Distance(target) < placeAt(nearest).Distance(target)) {
            nearest = index;
        }
    }
    // Half the places further round, kept in range: of seven places, nearest 2 gives 5 and nearest
    // 5 gives 2.
    const int own = nearest < places / 2 ? nearest + places / 2 : nearest - places / 2;

    int seated = 0;
    for (int index = 0; index < places; ++index) {
        if (index == own) {
            continue;
        }
        const Vector2 place = placeAt(index);
        // Negative for the first seats, which go to new clones. With two new ones, seats 0 and 1
        // give -2 and -1, and seat 2 gives the first old clone.
        if (const int old = seated++ - newClones; old >= 0) {
            oldClones[old]->SetCenter(place);
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, oldClones[old]->whoAmI);
        } else if (NPC* made = Summon(npc, place + Vector2(0, npc.height / 2), NPCID::CultistBossClone, npc.whoAmI)) {
            const Cultist clone{*made};
            // Clones() and BossOf() both go by this slot, so it is what ties the clone to its
            // master.
            clone.bossSlot() = npc.whoAmI;
            clone.ritualNumber() = boss.ritualNumber();
            made->netUpdate = true;
        }
    }
    boss.ritualSlot() = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), center, {},
                                                  ProjectileID::CultistRitual, 0, 0, Main::myPlayer(), 0, npc.whoAmI);
    npc.SetCenter(placeAt(own));
    npc.netUpdate = true;
}

void HoldRitual(Cultist cultist, Guard& guard) {
    NPC& npc = cultist.npc;
    const float ticks = cultist.ticks();
    cultist.Pose(CultistPose::Floating);
    guard.isHidden = true;
    // Lasts until everybody is fully visible again, so that no earlier hit can decide the ritual.
    guard.isUntouchable = ticks < kExposed;
    if (ticks < kHidden) {
        // Tick 15 gives 127, about half faded.
        npc.alpha = ToInt(ticks / kHidden * 255);
    } else if (ticks < kReappearing) {
        npc.alpha = 255;
        // The equality makes this happen once, in the first tick in which he is fully transparent,
        // and before LookAtRitual needs the slot of the circle.
        if (ticks == kHidden && cultist.IsBoss() && Main::LogicHost()) {
            FormCircle(cultist);
        }
        LookAtRitual(cultist);
    } else if (ticks < kExposed) {
        npc.alpha = 255 - ToInt((ticks - kReappearing) / (kExposed - kReappearing) * 255);
    } else if (ticks < kRitualTicks) {
        npc.alpha = 0;
        LookAtRitual(cultist);
    }
    if (++cultist.ticks() >= kRitualTicks) {
        cultist.EndAction();
    }
}

void Act(Cultist cultist, const CultistMight& might, bool isHealthy, Guard& guard) {
    switch (cultist.state()) {
    // Rise has already done the work of this state.
    case State::Rising:
        break;
    case State::Choosing:
        Choose(cultist, isHealthy);
        break;
    case State::Gliding:
        Glide(cultist, guard);
        break;
    case State::Ritual:
        HoldRitual(cultist, guard);
        break;
    case State::Stunned:
        cultist.Pose(CultistPose::Laughing);
        if (++cultist.ticks() >= kStunTicks) {
            cultist.EndAction();
        }
        break;
    default:
        CastCultistSpell(cultist, might);
        break;
    }
}

} // namespace

// Leaves step and velocity as they are; EndAction takes care of both.
void Cultist::Enter(CultistState next) const {
    npc.ai[0] = static_cast<float>(next);
    ticks() = 0;
    npc.netUpdate = true;
}

void Cultist::EndAction() const {
    Enter(CultistState::Choosing);
    ++step();
    npc.velocity = {};
}

void Cultist::FaceTarget() const {
    if (const int side = SignOf(ToTarget(npc).X); side != 0) {
        npc.direction = npc.spriteDirection = side;
    }
}

List<NPC*> Cultist::Clones() const {
    // Collected beforehand, so callers may remove or summon clones while they go through the list.
    List<NPC*> clones;
    for (NPC& other : ActiveNPCs()) {
        if (other.type == NPCID::CultistBossClone && Cultist{other}.bossSlot() == npc.whoAmI) {
            clones.Add(&other);
        }
    }
    return clones;
}

void AI_084_LunaticCultist(NPC& npc) {
    const Cultist cultist{npc};
    const CultistMight might(npc);
    const bool isHealthy = npc.life > npc.lifeMax / 2;
    Guard guard;
    if (cultist.state() != State::Rising && OneIn(1000)) {
        SoundEngine::PlaySound(SoundID::Zombie, npc.position, RandomBetween(88, 91));
    }
    if (!isHealthy) {
        // Taken from defDefense, so the reduction does not build up from tick to tick.
        npc.defense = ToInt(npc.defDefense * 0.65f);
    }

    // This has to precede Rise and Act, which work on the state and ticks that FollowBoss copies.
    if (cultist.IsBoss()) {
        BreakRitual(cultist, might);
    } else if (!FollowBoss(cultist, guard)) {
        return;
    }
    // Act can end in EndAction, whose ++step() also raises a clone's bossSlot, since both are
    // ai[3]. The value is kept here and put back afterwards; otherwise the clone would lose its
    // master.
    const float bossSlot = cultist.bossSlot();
    if (LeaveIfAlone(cultist)) {
        return;
    }
    Rise(cultist, guard);
    Act(cultist, might, isHealthy, guard);

    if (!cultist.IsBoss()) {
        cultist.bossSlot() = bossSlot;
    }
    // The guard starts out empty in each tick, so protection ends by itself once no step asks for
    // it.
    npc.dontTakeDamage = guard.isShielded || guard.isUntouchable;
    npc.chaseable = !guard.isShielded && !guard.isHidden;
}

} // namespace sod
