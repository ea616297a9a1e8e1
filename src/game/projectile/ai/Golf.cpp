// The golf ball, and the unseen club that the player swings at it.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/golf/BallCollision.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/InterfaceState.h"
#include "game/state/NetMessage.h"
#include "game/state/RemoteClient.h"
#include "game/state/View.h"
#include "game/world/collision/TileContact.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {
namespace {

using Physics::BallState;

// A stroke count of -1 marks a ball that has not left its tee; from 0 on the ball obeys the
// physics.
constexpr float kOnTee = -1;

// A view over the projectile's number slots. The accessors return references, so writing to one
// changes the ball itself.
struct GolfBall {
    Projectile& ball;
    float& strokes() const { return ball.ai[1]; }
    float& spin() const { return ball.localAI[0]; }
    float& state() const { return ball.localAI[1]; }
};

/// True while there is a tee under the ball.
bool WaitsOnTee(GolfBall golf) {
    if (golf.strokes() != kOnTee) {
        return false;
    }
    const Tile tee = Framing::GetTileSafely(golf.ball.Bottom().ToTileCoordinates());
    if (!tee.active() || tee.type() != TileID::GolfTee) {
        // With the count at 0 the test at the top fails from the next step on. This step still
        // answers true, so the ball starts to move one step after its tee is gone.
        golf.strokes() = 0;
        golf.ball.netUpdate = true;
    }
    return true;
}

void Roll(Projectile& ball) {
    // This comes on top of the spin that the caller has already added, and only while the ball
    // also moves vertically. A velocity of (3, -1) turns it by 0.2.
    if (ball.velocity.Y != 0) {
        ball.rotation += 0.1f * (ball.velocity.X + ball.velocity.Y);
    }
    // Only the owner's machine trips the switches, so that one pass of the ball does not trip them
    // once per machine.
    if (IsOwnedHere(ball)) {
        Collision::SwitchTiles(ball.position, ball.width, ball.height, ball.oldPosition,
                               Collision::SwitchUser::MovingProjectile);
    }
    // The ball may be far from its player, so the host looks after the map section at the ball's
    // place. The range test comes first, so the player is looked up only for an owner number below
    // maxPlayers.
    if (Main::NetHost() && ball.owner < Main::maxPlayers && OwnerOf(ball).active) {
        RemoteClient::CheckSection(ball.owner, ball.position);
    }
}

// The club has two phases, told apart by ai[0]: 0 while aiming and 1 once released. Both count in
// ticks, which Release sets back to 0 between them.
struct GolfClub {
    Projectile& club;
    Player& player;
    bool isSwinging() const { return club.ai[0] != 0; }
    /// On the owner's machine the button tells. News of that may reach the others later than the club itself, so that
    /// they wait to hear of the swing.
    bool IsBeingReleased() const {
        return IsOwnedHere(club) ? !player.channel && !isSwinging() : isSwinging() && FirstTime(club.localAI[0]);
    }
    float& ticks() const { return club.ai[1]; }
    int useTicks() const { return player.HeldItem().useAnimation; }
};

void PuffAround(const Projectile& ball) {
    constexpr int kPuffs = 10;
    const float start = Main::rand().NextFloatDirection();
    for (int i = 0; i < kPuffs; i++) {
        const Vector2 way = Utils::ToRotationVector2(start + MathHelper::TwoPi * i / kPuffs);
        // Puffs 0, 2 and 4 get the low speed and the other seven the high one, so the ring spreads
        // unevenly.
        const bool isSlow = i % 2 == 0 && i <= 4;
        Dust::NewDustPerfect(ball.Center(), DustID::Smoke, way * (isSlow ? 0.32f : 0.8f), 127).fadeIn = 0;
    }
}

void Strike(GolfClub golf, Projectile& ball, Vector2 shot) {
    PuffAround(ball);
    SoundEngine::PlaySound(SoundID::Item126, ball.Center());
    // The puff and the sound play wherever this runs, but only the club's owner works out the hit.
    // The ball is sent after it, so that the message carries the result.
    if (IsOwnedHere(golf.club)) {
        const ShotStrength strength = GolfHelper::CalculateShotStrength(golf.club, ball);
        GolfHelper::HitGolfBall(ball, WithLength(shot, strength.AbsoluteStrength), strength.RoughLandResistance);
        NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, ball.whoAmI);
    }
}

void Release(GolfClub golf) {
    SoundEngine::PlaySound(SoundID::Item1, golf.player.Center());
    // The owner keeps the club centred on the mouse while aiming, so on other machines the club's
    // centre stands in for the cursor.
    const Vector2 cursor = IsOwnedHere(golf.club) ? Main::MouseWorld() : golf.club.Center();
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& ball = Main::projectile[slot];
        Vector2 shot = cursor - ball.Center();
        // The loop does not stop at the first match: each of the player's balls that passes the
        // check is struck.
        if (ball.active && ProjectileID::Sets::IsAGolfBall[ball.type] && ball.owner == golf.club.owner &&
            GolfHelper::ValidateShot(ball, golf.player, shot)) {
            Strike(golf, ball, shot);
        }
    }
    // The swing counts even if no ball was hit. The caller tests this value right afterwards and
    // goes on to the follow-through in the same step.
    golf.club.ai[0] = 1;
    golf.ticks() = 0;
    golf.club.netUpdate = true;
}

void HoldClub(GolfClub golf) {
    golf.club.velocity = Vector2::Zero;
    golf.player.ChangeDir(golf.club.direction);
    golf.player.heldProj = golf.club.whoAmI;
}

void FollowThrough(GolfClub golf) {
    constexpr int kFollowThroughTicks = 30;
    // With a use of 20 ticks the club goes at tick 50. The item time counts down from 19 and then
    // rests at 2, which keeps the item in use until the club is gone.
    if (++golf.ticks() >= golf.useTicks() + kFollowThroughTicks) {
        golf.club.Kill();
        return;
    }
    HoldClub(golf);
    golf.player.SetDummyItemTime(Max(2, golf.useTicks() - ToInt(golf.ticks())));
}

void Cancel(GolfClub golf) {
    golf.club.Kill();
    golf.player.mouseInterface = true;
    Main::blockMouse = true;
    golf.player.SetItemTime(0);
    golf.player.itemAnimation = 0;
    golf.player.itemAnimationMax = 0;
    golf.player.reuseDelay = 0;
}

/// The longer the club is held back, the longer its use lasts; a swing of the interface shows that.
void TakeAim(GolfClub golf) {
    constexpr int kLongestUse = 4;
    if (IsOwnedHere(golf.club)) {
        // An update is requested only when the mouse has moved, so a club held still causes no
        // traffic from here.
        if (Main::MouseWorld() != golf.club.Center()) {
            golf.club.netUpdate = true;
            golf.club.SetCenter(Main::MouseWorld());
        }
        // Both flags together mean a fresh press, not a button that was already down. The early
        // return keeps a cancelled club from being put back into the player's hand.
        if (Main::mouseRight() && Main::mouseRightRelease()) {
            Cancel(golf);
            return;
        }
    }
    if (golf.club.position != golf.club.oldPosition) {
        golf.club.direction = golf.club.Center().X > golf.player.Center().X ? 1 : -1;
    }
    HoldClub(golf);
    const int useTicks = golf.useTicks();
    // With a use of 20 ticks the item time grows from 21 to 100 and stays there from tick 80. At
    // tick 241 the counter drops back to 80, which the cap below turns into the same 100, so the
    // jump doesn't show.
    if (++golf.ticks() > 12 * useTicks) {
        golf.ticks() = kLongestUse * useTicks;
    }
    golf.player.SetDummyItemTime(Max(2, useTicks + Min(kLongestUse * useTicks, ToInt(golf.ticks()))));
}

} // namespace

void AI_149_GolfBall(Projectile& projectile) {
    const GolfBall golf{projectile};
    // Topping up the time each step keeps a player's ball from expiring, however long it lies
    // there.
    if (!projectile.npcProj) {
        projectile.timeLeft = Max(projectile.timeLeft, 10);
    }
    if (WaitsOnTee(golf)) {
        return;
    }

    const BallState state = GolfHelper::StepGolfBall(projectile, golf.spin());
    if (state == BallState::Resting) {
        projectile.damage = 0;
        // This looks at the state of the previous step, so it must be read before the new one is
        // stored below. It lets the owner's client send the resting place once instead of on each
        // step at rest.
        const bool justStopped = golf.state() != 0;
        projectile.netUpdate |= Main::NetClientOnly() && IsOwnedHere(projectile) && justStopped;
    }
    golf.state() = static_cast<float>(state);
    projectile.rotation += golf.spin();
    if (state == BallState::Moving) {
        Roll(projectile);
    }
}

void AI_150_GolfClubHelper(Projectile& projectile) {
    const GolfClub golf{projectile, OwnerOf(projectile)};
    // The club can't be used with reversed gravity. Item time is cleared only for a player who is
    // still there.
    if (!golf.player.active || golf.player.gravDir == -1) {
        if (golf.player.active) {
            golf.player.SetDummyItemTime(0);
        }
        projectile.Kill();
        return;
    }
    if (golf.IsBeingReleased()) {
        Release(golf);
    }
    if (golf.isSwinging()) {
        FollowThrough(golf);
    } else {
        TakeAim(golf);
    }
}

} // namespace sod::ProjectileAI
