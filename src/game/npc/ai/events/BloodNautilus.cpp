// The nautilus of the blood moon: rises out of the ground, hovers, and in turn sprays blood, jets backwards at its
// target and calls for squids. While it winds up for the jet it throws back whatever is shot at it.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kGiveUpDistance = 2000;
/// Between the body's axis and the mouth.
constexpr float kMouthAngle = 0.15f * MathHelper::Pi;

// Stored as a number in ai[0]. Hovering is 0, so clearing the whole ai array at the end of Emerge
// also starts the hover.
enum class State { Emerging = -1, Hovering, Jetting, Spraying, Calling };

struct Nautilus {
    NPC& npc;
    /// The middle of its target, or the origin of the world out of its time.
    Vector2 target;

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    /// The way it faced when it began to hover.
    float& side() const { return npc.ai[2]; }
    // Counts the attacks begun so far, from which ChooseAttack picks the next one.
    float& attacks() const { return npc.ai[3]; }

    int SideOfTarget() const { return npc.Center().X < target.X ? 1 : -1; }

    // Gives the rotation that points the mouth along a direction; MouthDirection does the reverse.
    // With a sprite direction of 1 and a mouth pointing right, the body tilts by -27 degrees. Any
    // change to one must be matched in the other.
    float BodyAngle(Vector2 mouthDirection) const {
        return mouthDirection.ToRotation() - npc.spriteDirection * kMouthAngle +
               (npc.spriteDirection < 0 ? MathHelper::Pi : 0);
    }

    Vector2 MouthDirection() const {
        return Utils::ToRotationVector2(npc.rotation + npc.spriteDirection * kMouthAngle +
                                        (npc.spriteDirection < 0 ? MathHelper::Pi : 0));
    }

    Vector2 Mouth() const { return npc.Center() + MouthDirection() * 50; }

    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        side() = 0;
        npc.netUpdate = true;
        npc.TargetClosest();
        // The side is read after TargetClosest, so it reflects the newly chosen target. Every
        // other state counts as an attack.
        if (next == State::Hovering) {
            side() = npc.direction;
        } else {
            ++attacks();
        }
    }

    /// Turns round, with the tilt of its body mirrored.
    float Face(int direction, Vector2 aim) const {
        // Measured before the sprite flips, so on the tick of the turn the result is negated along
        // with the rotation. From the next tick on it is worked out for the new side.
        const float angle = BodyAngle(aim);
        npc.direction = direction;
        if (npc.spriteDirection == direction) {
            return angle;
        }
        npc.spriteDirection = direction;
        npc.rotation = -npc.rotation;
        return -angle;
    }
};

void MouthDust(Nautilus nautilus, Vector2 velocity, int type = DustID::Blood) {
    Dust& drop = Dust::NewDustDirect(nautilus.Mouth() - Vector2(10), 20, 20, type, 0, 0, 60, Color::Transparent,
                                     Main::rand().NextFloat() * 0.6f + 1);
    drop.velocity = velocity + Main::rand().NextVector2Circular(1.5f, 1.5f);
    drop.noGravity = true;
}

void BurstOutwards(const NPC& npc) {
    constexpr int kDrops = 36;
    for (int drop = 0; drop < kDrops; ++drop) {
        const Vector2 way = Utils::ToRotationVector2(drop * MathHelper::TwoPi / kDrops);
        Dust& dust = Dust::NewDustDirect(npc.Center() + way * 30, 0, 0, DustID::Blood, 0, 0, 80, {}, 1.6f);
        // The body's own velocity is added so that the ring of 36 drops, 10 degrees apart, travels
        // along with it.
        dust.velocity = way * 6 + npc.velocity;
        dust.noGravity = true;
    }
}

void Emerge(Nautilus nautilus) {
    constexpr float kEmergeTicks = 50;
    NPC& npc = nautilus.npc;
    // While emerging, the clock is kept in ai[2], which hovering uses for its side.
    float& ticks = nautilus.side();
    float& hasBurst = npc.localAI[1];
    npc.velocity *= 0.98f;
    if (const int side = SignOf(nautilus.target.X - npc.Center().X)) {
        npc.direction = side;
        npc.spriteDirection = -side;
    }
    if (ticks <= 5) {
        npc.alpha = 255;
    }
    // In the ground the alpha is held at 150 once the fade begins, so this burst waits until the
    // body has been in the open for several ticks.
    if (hasBurst == 0 && npc.alpha <= 99) {
        hasBurst = 1;
        BurstOutwards(npc);
    }
    if (ticks > 5) {
        npc.velocity.Y = -2.5f;
        npc.alpha -= 10;
        if (IsInsideTiles(npc)) {
            // Undoes the fade of 10 and adds 5, up to 150, so the body stays dim as long as it is
            // in the ground.
            npc.alpha = Min(npc.alpha + 15, 150);
        }
        npc.alpha = Max(npc.alpha, 0);
    }
    if (++ticks >= kEmergeTicks) {
        // Clears the side as well, so the first hover aims for a place straight above the target.
        npc.ai = {};
        npc.netUpdate = true;
    }
}

void ChooseAttack(Nautilus nautilus) {
    const int attacks = ToInt(nautilus.attacks());
    // Counting from 0, the attacks run spray, jet, spray, call, spray, jet, spray, jet. Calls come
    // at 3, 10, 17 and so on, in place of whatever the even or odd number would give.
    if (attacks % 7 == 3) {
        nautilus.Enter(State::Calling);
        return;
    }
    SoundEngine::PlaySound(SoundID::Item170, nautilus.npc.Center());
    nautilus.Enter(attacks % 2 == 0 ? State::Spraying : State::Jetting);
}

void Hover(Nautilus nautilus) {
    NPC& npc = nautilus.npc;
    // Side is the way it faced at the start, so this place lies 300 pixels back on its own side of
    // the target and 200 above.
    const Vector2 place = nautilus.target + Vector2(nautilus.side() * -300, -200);
    if (!npc.Center().WithinRange(place, 50)) {
        npc.SimpleFlyMovement(npc.Center().DirectionTo(place) * 7.5f, 0.15f);
    }
    const Vector2 aim = nautilus.target - npc.Center();
    const float angle = nautilus.Face(nautilus.SideOfTarget(), aim);
    npc.rotation = Utils::AngleTowards(npc.rotation, angle, 0.02f);
    if (++nautilus.ticks() > 60) {
        ChooseAttack(nautilus);
    }
}

void Jet(Nautilus nautilus) {
    constexpr float kWindUpTicks = 90;
    constexpr float kJetTicks = 270;
    NPC& npc = nautilus.npc;
    // The mouth points away from the target, so the thrust out of it drives the body backwards at
    // the target.
    const Vector2 away = npc.Center() - nautilus.target;
    if (nautilus.ticks() < kWindUpTicks) {
        const float angle = nautilus.Face(-nautilus.SideOfTarget(), away);
        if (nautilus.ticks() == kWindUpTicks - 1) {
            SoundEngine::PlaySound(SoundID::Item172, npc.Center());
        }
        npc.velocity *= 0.95f;
        npc.rotation = Utils::AngleLerp(npc.rotation, angle, 0.02f);
        MouthDust(nautilus, nautilus.MouthDirection() * -3, OneIn(3) ? DustID::Cloud : DustID::Blood);
        // Must be set on each tick of the wind-up, because the main routine clears it before every
        // state.
        npc.reflectsProjectiles = true;
    } else {
        // Only the direction changes here, not the sprite, so the body is not mirrored when it
        // passes the target in mid-jet.
        npc.direction = -nautilus.SideOfTarget();
        npc.rotation = Utils::AngleLerp(npc.rotation, nautilus.BodyAngle(away), 0.05f);
        // Closer than 150 pixels the velocity is left alone, so the body shoots past the target
        // instead of circling on it.
        if (away.Length() > 150) {
            npc.velocity = nautilus.MouthDirection() * -16 - npc.DirectionFrom(nautilus.target) * 1.5f;
        }
        MouthDust(nautilus, nautilus.MouthDirection() * 8);
    }
    if (++nautilus.ticks() >= kJetTicks) {
        nautilus.Enter(State::Hovering);
    }
}

void ShootBlood(Nautilus nautilus) {
    const NPC& npc = nautilus.npc;
    const int damage = npc.GetAttackDamage_ForProjectiles(30, 25);
    const Vector2 ahead = nautilus.MouthDirection();
    const int shots = RandomBetween(5, 10);
    for (int shot = 0; shot < shots; ++shot) {
        Shoot(npc, nautilus.Mouth() - ahead * 5, ahead * 10 + Main::rand().NextVector2Square(-6, 6),
              {.type = ProjectileID::BloodNautilusShot, .damage = damage});
    }
}

void Spray(Nautilus nautilus) {
    constexpr float kAimTicks = 90;
    constexpr float kSprayTicks = 180;
    constexpr int kVolleyInterval = 30;
    NPC& npc = nautilus.npc;
    const Vector2 aim = nautilus.target - npc.Center();
    const float angle = nautilus.Face(nautilus.SideOfTarget(), aim);
    npc.rotation = Utils::AngleLerp(npc.rotation, angle, 0.2f);
    if (nautilus.ticks() < kAimTicks) {
        npc.velocity *= 0.95f;
        if (OneIn(4)) {
            MouthDust(nautilus, nautilus.MouthDirection() * -2);
        }
    } else {
        npc.velocity *= 0.9f;
        // Phase is 0 at ticks 90, 120 and 150, which gives three volleys before the state ends at
        // 180.
        const int phase = ToInt(nautilus.ticks() - kAimTicks) % kVolleyInterval;
        if (phase < 24) {
            MouthDust(nautilus, nautilus.MouthDirection() * 4);
        }
        if (phase == 0) {
            // Each volley kicks the body back, away from where its mouth points. This and the
            // drops happen on every machine, while the shots are left to the logic host.
            npc.velocity -= nautilus.MouthDirection() * 8;
            for (int drop = 0; drop < 12; ++drop) {
                MouthDust(nautilus, nautilus.MouthDirection() * 9);
            }
            if (Main::LogicHost()) {
                ShootBlood(nautilus);
            }
        }
    }
    if (++nautilus.ticks() >= kSprayTicks) {
        nautilus.Enter(State::Hovering);
    }
}

bool IsRoomForSquid(const NPC& npc, Point cell) {
    const Point middle = CenterTile(npc);
    const bool isTooClose = Abs(cell.X - middle.X) <= 8 && Abs(cell.Y - middle.Y) <= 8;
    const Tile tile = Main::tile(cell.X, cell.Y);
    // The cell must lie outside a square of 8 cells each way around the nautilus, with the 5 by 5
    // cells around it free of solid tiles. The line to the target is tested from the nautilus, not
    // from the cell.
    return !isTooClose && !tile.nactive() && !tile.lava() &&
           !Collision::SolidTiles(cell.X - 2, cell.X + 2, cell.Y - 2, cell.Y + 2) && HasLineToTarget(npc);
}

/// Sheds a tear somewhere around, from which a squid will come.
void CallForHelp(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    if (!Main::LogicHost() || !target.active || target.dead || TargetDistance(npc) > kGiveUpDistance ||
        NPC::CountNPCS(NPCID::BloodSquid) > 2) {
        return;
    }
    // Tries up to 100 random cells within 20 of the body. If none has room, this call brings no
    // squid.
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = CenterTile(npc).X + RandomBetween(-20, 20);
        const int y = CenterTile(npc).Y + RandomBetween(-20, 20);
        if (IsRoomForSquid(npc, {x, y})) {
            Shoot(npc, Point(x, y).ToWorldCoordinates(8, 8), {},
                  {.type = ProjectileID::BloodNautilusTears, .damage = 0});
            return;
        }
    }
}

void Call(Nautilus nautilus) {
    constexpr float kCallTicks = 180;
    NPC& npc = nautilus.npc;
    npc.direction = nautilus.SideOfTarget();
    npc.spriteDirection = npc.direction;
    npc.velocity = {};
    npc.rotation = Utils::AngleLerp(npc.rotation, 0, 0.02f);

    const float progress = nautilus.ticks() / kCallTicks;
    // Rises to 1 at the middle of the call and falls again: progress of 0.25 and of 0.75 both give
    // 0.5.
    const float glow =
        Utils::GetLerpValue(0.0f, 0.5f, progress, true) * Utils::GetLerpValue(1.0f, 0.5f, progress, true);
    Lighting::AddLight(npc.Center(), Vector3(1, 0.5f, 0.5f) * glow);
    if (OneIn(3)) {
        BodyDust(npc, DustID::Blood, {}, 100).noGravity = true;
    }
    // Three chances for a tear, each of which tests the limit on squids anew.
    if (nautilus.ticks() == 10 || nautilus.ticks() == 20 || nautilus.ticks() == 30) {
        CallForHelp(npc);
    }
    if (++nautilus.ticks() >= kCallTicks) {
        nautilus.Enter(State::Hovering);
    }
}

void Appear(NPC& npc) {
    float& hasAppeared = npc.localAI[0];
    if (hasAppeared != 0) {
        return;
    }
    // Marked on every machine, but only the logic host picks the state and sends it on.
    hasAppeared = 1;
    if (Main::LogicHost()) {
        npc.ai[0] = static_cast<float>(State::Emerging);
        npc.netUpdate = true;
    }
}

void MindTarget(NPC& npc) {
    // 255 stands for no target. The later test also looks for a new one when the old one is dead
    // or too far away.
    if (npc.target == 255) {
        npc.TargetClosest();
        npc.ai[2] = npc.direction;
    }
    if (npc.TargetPlayer().dead || TargetDistance(npc) > kGiveUpDistance) {
        npc.TargetClosest();
    }
}

} // namespace

void AI_117_BloodNautilus(NPC& npc) {
    Appear(npc);
    if (npc.ai[0] != static_cast<float>(State::Emerging) && OneIn(4)) {
        BodyDust(npc, DustID::Blood, {}, 50).velocity *= 0.3f;
    }
    MindTarget(npc);
    const bool isItsNight = !Main::dayTime && Main::bloodMoon;
    // Made after MindTarget, so it holds the new target. Outside a blood moon night the states
    // steer by the world's origin, which draws the nautilus away from the players.
    const Nautilus nautilus{npc, isItsNight ? npc.GetTargetData().Center() : Vector2::Zero};

    // Cleared ahead of the states, so the reflection ends by itself as soon as the wind-up does.
    npc.reflectsProjectiles = false;
    switch (nautilus.state()) {
    case State::Emerging:
        Emerge(nautilus);
        break;
    case State::Hovering:
        Hover(nautilus);
        break;
    case State::Jetting:
        Jet(nautilus);
        break;
    case State::Spraying:
        Spray(nautilus);
        break;
    case State::Calling:
        Call(nautilus);
        break;
    }
}

} // namespace sod
