// Tools that are held out towards the cursor: drills, chainsaws, the laser drill and the portal gun.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/player/movement/Body.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/held/Held.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Drills.

void AnimateDrill(Projectile& drill) {
    // Only these two types go through Animate here; other drills keep their current frame.
    if (drill.type == ProjectileID::ButchersChainsaw) {
        Animate(drill, 2, 2);
    } else if (drill.type == ProjectileID::ChlorophyteJackhammer) {
        Animate(drill, 4, 4);
    }
}

void ShedSmoke(const Projectile& drill) {
    if (!OneIn(6)) {
        return;
    }
    // Next leaves out its upper bound, so the factor runs from 0.6 to 0.9 and the smoke starts
    // most of the way along the drill's aim.
    const DustArea tip = DustArea(drill).Moved(drill.velocity * (Main::rand().Next(6, 10) * 0.1f));
    Dust& smoke = Emit(tip, {.type = DustID::Smoke, .alpha = 80, .scale = 1.4f, .pace = 0.2f, .noGravity = true});
    smoke.position.X -= 4;
    // This replaces the vertical speed from Emit with a rise of 1.05 to 1.8 a tick.
    smoke.velocity.Y = Main::rand().Next(7, 13) * -0.15f;
}

// The laser drill.

constexpr float kNearest = 30;

/// It shimmers between blue and green, once a second.
Vector3 BeamLight(float cycle) {
    // The cycle runs from 0 to 59, and way climbs from 0 to 0.5 and falls back. At cycle 0 the
    // light is (0, 0.35, 0.5); at cycle 30 it is (0, 0.5, 0.35). Rising and falling the same way
    // avoids a jump in colour when the cycle wraps.
    const float phase = cycle / 60;
    const float way = phase > 0.5f ? 1 - phase : phase;
    return Vector3::Lerp({0.0f, 1.0f, 0.7f}, {0.0f, 0.7f, 1.0f}, 1 - 2 * way) * 0.5f;
}

void LightBeam(const Held& held, float cycle) {
    const Projectile& drill = held.weapon;
    const Vector2 beam = drill.Center() - held.hand;
    const Vector3 light = BeamLight(cycle);
    // With the drill this close to the hand there is no beam worth lighting, not even at its tip.
    if (beam.Length() < 5) {
        return;
    }
    if (beam.Length() >= kNearest) {
        // The line starts 30 from the hand, not at it: going back from the tip by the length less
        // 30 leaves that gap. Below that length only the tip is lit.
        LightLine(drill.Center() - WithLength(beam, beam.Length() - kNearest), drill.Center(), 8, light * 0.8f);
    }
    Lighting::AddLight(drill.Center(), light);
}

/// Shortened, along its own direction, to the edge of the tiles that its owner can reach.
Vector2 WithinReach(const Held& held, Vector2 way) {
    const float boost = ToFloat(held.item().tileBoost);
    const Vector2 reach = Vector2(Player::tileRangeX() + boost, Player::tileRangeY() + boost) * kTileSize;
    // The box around the hand is not symmetric. With a reach of 80 by 64 it runs from -76 to 76
    // across, and from -76 above to 60 below.
    const Vector2 least(4 - reach.X, -12 - reach.Y);
    const Vector2 most = reach - Vector2(4, 4);
    if (way.Between(least, most)) {
        return way;
    }

    const Vector2 unit = WithLength(way, 1);
    float length = way.Length();
    // Finds how far the direction can go before it meets the side of the box that it faces. Edge
    // and component share a sign, so the quotient is positive, and the smaller of the two results
    // is the edge met first. The zero checks avoid a division by zero for straight lines.
    if (unit.X != 0) {
        length = Min(length, (unit.X < 0 ? least.X : most.X) / unit.X);
    }
    if (unit.Y != 0) {
        length = Min(length, (unit.Y < 0 ? least.Y : most.Y) / unit.Y);
    }
    return unit * length;
}

void AimDrill(const Held& held, float& ticksToTurn) {
    Vector2 way = Motion::CursorInWorld(held.owner) - held.hand;
    const Point cell(Player::tileTargetX(), Player::tileTargetY());
    // Over a solid target the drill locks on to the tile's centre rather than the exact cursor.
    // The count of 2 makes RunLaserDrill skip one tick before it aims again.
    if (Main::tile(cell.X, cell.Y).active()) {
        way = cell.ToWorldCoordinates() - held.hand;
        ticksToTurn = 2;
    }
    // Keeps 70 per cent of the old aim, so the drill swings after the cursor: from 100 towards 200
    // it moves to 130 first.
    way = Vector2::Lerp(way, held.weapon.velocity, 0.7f);
    // Keeps the drill at least 30 from the hand. If the aim is zero it has no direction, and up is
    // used instead.
    if (way.Length() < kNearest) {
        way = way.SafeNormalize(-Vector2::UnitY) * kNearest;
    }
    SetAim(held.weapon, WithinReach(held, way));
}

} // namespace

/// Drills, chainsaws and jackhammers. What they cut is up to the item.
void AI_020(Projectile& projectile) {
    // Renewed on each tick, so the drill does not run out of time while in use; letting go of the
    // button ends it below.
    projectile.timeLeft = 60;
    AnimateDrill(projectile);
    if (projectile.soundDelay < 1) {
        SoundEngine::PlaySound(SoundID::Item22, projectile.position);
        projectile.soundDelay = 30;
    }

    Player& owner = OwnerOf(projectile);
    const Held held{projectile, owner, owner.RotatedRelativePoint(owner.MountedCenter(), false, false)};
    // The button and the cursor are known on the owner's machine, so the other machines go on with
    // the velocity they have.
    if (IsOwnedHere(projectile)) {
        if (owner.channel) {
            SetAim(projectile, AimWithReach(held));
        } else {
            projectile.Kill();
        }
    }

    if (projectile.velocity.X != 0) {
        owner.ChangeDir(SignOf(projectile.velocity.X));
    }
    // Sprite, owner and item rotation below all follow the drill's direction, so this has to come
    // after the aim has been set.
    projectile.spriteDirection = projectile.direction;
    owner.ChangeDir(projectile.direction);
    owner.heldProj = projectile.whoAmI;
    owner.SetDummyItemTime(2);
    projectile.SetCenter(held.hand);
    PointAlongFlight(projectile);
    // Facing left, the aim is negated before its angle is taken, because the item is drawn
    // mirrored. An aim of (-10, 0) gives 0, just as (10, 0) does facing right.
    owner.itemRotation = (projectile.velocity * ToFloat(projectile.direction)).ToRotation();

    // Shakes the horizontal aim by up to 3 per cent either way. It comes after the rotations, so
    // they do not pick up this tick's shake.
    projectile.velocity.X *= 1 + Main::rand().Next(-3, 4) * 0.01f;
    ShedSmoke(projectile);
}

void RunLaserDrill(Held& held) {
    Projectile& drill = held.weapon;
    float& cycle = drill.localAI[0];
    float& ticksToTurn = drill.localAI[1];
    if (drill.soundDelay <= 0) {
        SoundEngine::PlaySound(SoundID::Item132, drill.position);
        drill.soundDelay = 23;
    }
    if (++cycle >= 60) {
        cycle = 0;
    }
    LightBeam(held, cycle);

    // Sound and light above run on every machine; turning the drill is left to its owner.
    if (!IsOwnedHere(drill)) {
        return;
    }
    if (ticksToTurn > 0) {
        ticksToTurn--;
    }
    // KeepInUse comes first so that it is still called on the ticks when the drill waits to turn.
    if (KeepInUse(held) && ticksToTurn == 0) {
        AimDrill(held, ticksToTurn);
    }
}

void RunPortalGun(Held& held) {
    Projectile& gun = held.weapon;
    const float portal = gun.ai[1];
    // The age is raised before the test, so the single bolt leaves on the first tick. The aim must
    // be set first, since Ahead and the bolt's velocity depend on the gun.
    if (++held.age() == 1 && IsOwnedHere(gun)) {
        SetAim(gun, AimWithReach(held));
        Spawn(gun, {.type = ProjectileID::PortalGunBolt,
                    .velocity = Ahead(gun, 3),
                    .damage = gun.damage,
                    .knockBack = gun.knockBack,
                    .ai0 = portal});
    }
    // The gun stays in the hand for 30 ticks, long after its bolt has left.
    if (held.age() >= 30) {
        gun.Kill();
    }
}

} // namespace sod::ProjectileAI
