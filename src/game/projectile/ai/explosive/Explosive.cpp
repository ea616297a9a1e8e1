// Bombs, grenades, mines and rockets, from their spawning to the last ticks of the fuse, when they become their blast.

#include "game/projectile/ai/explosive/Explosive.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

using enum ExplosiveFamily;

// Runs one step of an explosive. AI_016 lets CheckTriggers end it early, sticks it to tiles and
// runs the quirks of its type. Then the owner's side prepares the blast if the last ticks have
// come, and otherwise the fuse burns; ageing and motion follow. The quirks must come before that
// choice, because they can shorten the fuse. The family looked up here, Bomb for types not listed,
// picks both the motion in Move and the effects in BurnFuse. Explosive wraps a reference, so
// passing it by value still changes the one projectile.
constexpr auto kFamilies = ProjectileID::Sets::Factory.CreateGroupedSet<ExplosiveFamily>(
    Bomb,
    {
        {Rocket,
         {ProjectileID::RocketI, ProjectileID::RocketII, ProjectileID::RocketIII, ProjectileID::RocketIV,
          ProjectileID::RocketSkeleton, ProjectileID::ClusterRocketI, ProjectileID::ClusterRocketII,
          ProjectileID::WetRocket, ProjectileID::LavaRocket, ProjectileID::HoneyRocket, ProjectileID::MiniNukeRocketI,
          ProjectileID::MiniNukeRocketII, ProjectileID::DryRocket}},
        {Grenade,
         {ProjectileID::GrenadeI, ProjectileID::GrenadeII, ProjectileID::GrenadeIII, ProjectileID::GrenadeIV,
          ProjectileID::ClusterGrenadeI, ProjectileID::ClusterGrenadeII, ProjectileID::WetGrenade,
          ProjectileID::LavaGrenade, ProjectileID::HoneyGrenade, ProjectileID::MiniNukeGrenadeI,
          ProjectileID::MiniNukeGrenadeII, ProjectileID::DryGrenade}},
        {Mine,
         {ProjectileID::ProximityMineI, ProjectileID::ProximityMineII, ProjectileID::ProximityMineIII,
          ProjectileID::ProximityMineIV, ProjectileID::ClusterMineI, ProjectileID::ClusterMineII, ProjectileID::WetMine,
          ProjectileID::LavaMine, ProjectileID::HoneyMine, ProjectileID::MiniNukeMineI, ProjectileID::MiniNukeMineII,
          ProjectileID::DryMine}},
        {HomingRocket,
         {ProjectileID::RocketSnowmanI, ProjectileID::RocketSnowmanII, ProjectileID::RocketSnowmanIII,
          ProjectileID::RocketSnowmanIV, ProjectileID::ClusterSnowmanRocketI, ProjectileID::ClusterSnowmanRocketII,
          ProjectileID::WetSnowmanRocket, ProjectileID::LavaSnowmanRocket, ProjectileID::HoneySnowmanRocket,
          ProjectileID::MiniNukeSnowmanRocketI, ProjectileID::MiniNukeSnowmanRocketII, ProjectileID::DrySnowmanRocket,
          ProjectileID::SantankMountRocket}},
        {HandGrenade,
         {ProjectileID::Grenade, ProjectileID::StickyGrenade, ProjectileID::BouncyGrenade,
          ProjectileID::PartyGirlGrenade}},
        {Fragment,
         {ProjectileID::ClusterFragmentsI, ProjectileID::ClusterFragmentsII, ProjectileID::ClusterSnowmanFragmentsI,
          ProjectileID::ClusterSnowmanFragmentsII}},
    });

constexpr auto kSticky = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::StickyBomb, ProjectileID::StickyGrenade, ProjectileID::StickyDynamite, ProjectileID::BombFish,
     ProjectileID::ScarabBomb, ProjectileID::DirtStickyBomb});
constexpr auto kDynamite = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::Dynamite, ProjectileID::StickyDynamite, ProjectileID::BouncyDynamite});
/// These stand for the blast of a tile that was set off.
constexpr auto kInstant = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::Explosives, ProjectileID::Landmine, ProjectileID::TNTBarrel});

// A range includes both its ends, as the one from DrySnowmanRocket to itself shows. It therefore
// relies on the order of the ids, and a type placed in between joins it unasked.
constexpr auto kSetOffByLiquid = ProjectileID::Sets::Factory.CreateRangeSet({
    {ProjectileID::WetRocket, ProjectileID::HoneyMine},
    {ProjectileID::DryRocket, ProjectileID::DryMine},
    {ProjectileID::WetSnowmanRocket, ProjectileID::HoneySnowmanRocket},
    {ProjectileID::DrySnowmanRocket, ProjectileID::DrySnowmanRocket},
    {ProjectileID::WetBomb, ProjectileID::DryBomb},
});

/// The others hurt on contact.
constexpr auto kHarmlessUntilBlast = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::Bomb, ProjectileID::Dynamite, ProjectileID::StickyBomb, ProjectileID::BombZirarozodUdore,
     ProjectileID::StickyDynamite, ProjectileID::BouncyBomb, ProjectileID::BombFish, ProjectileID::BouncyDynamite,
     ProjectileID::ScarabBomb, ProjectileID::WetBomb, ProjectileID::LavaBomb, ProjectileID::HoneyBomb,
     ProjectileID::DryBomb, ProjectileID::DirtBomb, ProjectileID::DirtStickyBomb});

/// The last ticks of the fuse, in which the projectile is its blast.
constexpr int kBlastTicks = 3;
constexpr int kHostileBlastSize = 128;
constexpr float kGravity = 0.2f;

// Tests the cell under the bomb's middle, not the one below its feet.
bool IsOnPlatform(const Projectile& bomb) {
    const Tile tile = Framing::GetTileSafely(bomb.Center().ToTileCoordinates());
    return tile.active() && (TileID::Sets::Platforms[tile.type()] || tile.type() == TileID::PlanterBox);
}

bool IsNearLivingPlayer(const Projectile& bomb) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        // Measured from the bomb's middle to the player's middle. Dead players and ghosts do not
        // set it off.
        if (player.active && !player.dead && !player.ghost && bomb.Distance(player.Center()) < 40) {
            return true;
        }
    }
    return false;
}

Step CheckTriggers(Explosive explosive) {
    Projectile& body = explosive.body;
    if (body.wet && kSetOffByLiquid[body.type]) {
        // One tick lies within kBlastTicks, so the owner's side prepares the blast in this same
        // step.
        body.timeLeft = 1;
    }
    // The count comes second, so only these types age here. AI_016 ages them too, which makes 1,
    // 3, 5 from a start at zero: the third step is the last.
    if (kInstant[body.type] && ++explosive.age() > 3) {
        body.Kill();
    }
    if (body.type == ProjectileID::HappyBomb && FirstTime(explosive.hasSounded())) {
        SoundEngine::PlaySound(SoundID::Clown, body.position);
    }

    // Each type has its own trigger, and the scan of the players runs only for a HappyBomb.
    const bool triggered = (body.type == ProjectileID::BombZirarozodUdore && IsOnPlatform(body)) ||
                           (body.type == ProjectileID::HappyBomb && IsNearLivingPlayer(body));
    return triggered ? KillAndEnd(body) : Step::Continues;
}

/// A dirt bomb must go off in the open, or its dirt would have nowhere to go.
void BackOutOfTile(Projectile& bomb) {
    const Point cell = bomb.Center().ToTileCoordinates();
    if (WorldGen::SolidOrSlopedTile(Framing::GetTileSafely(cell))) {
        // Pushes it 4 away from the middle of the cell, towards the side on which it already lies.
        bomb.position += WithLength(bomb.Center() - cell.ToWorldCoordinates(), 4);
    }
}

void StickToTiles(Explosive explosive) {
    Projectile& body = explosive.body;
    bool stuck = false;
    ForEachCellUnder(body, 4, [&](int x, int y) {
        if (!Collision::Blocks(Main::tile(x, y))) {
            return;
        }
        // Done once, and only by the owner's side, which then sends the result. `hasStuck` shares
        // its slot with `hasSounded`, so no type may use both.
        if (body.type == ProjectileID::DirtStickyBomb && IsOwnedHere(body) && FirstTime(explosive.hasStuck())) {
            if (body.Distance(Point(x, y).ToWorldCoordinates()) < 12) {
                // Steps back along the path it came by. This needs the velocity of the impact,
                // which is overwritten below.
                body.position -= WithLength(body.velocity, 4);
            }
            body.netUpdate = true;
        }
        body.velocity = kStuckVelocity;
        stuck = true;
    });

    // Waits until the cells are done, so it happens once a step, however many of them blocked the
    // bomb.
    if (stuck && body.type == ProjectileID::DirtStickyBomb) {
        BackOutOfTile(body);
    } else if (stuck && body.type == ProjectileID::ScarabBomb) {
        AimScarabBomb(body);
    }
}

/// The fish flaps faster as its time runs out.
void Flap(Explosive fish) {
    // Counts its own 180 steps and does not look at timeLeft. The time per frame shrinks from 12
    // steps at the start, through 6 with 60 left, to 3 at the end.
    const float stepsLeft = Max(180 - ++fish.stepsLived(), 0);
    if (stepsLeft < 15) {
        // An extra count on top of the one for the animation, for a last burst of flapping.
        fish.body.frameCounter++;
    }
    Animate(fish.body, ToInt(std::ceil((stepsLeft / 10 + 6) * 0.5f)));
}

void DropFromBoss(Explosive bomb) {
    Projectile& body = bomb.body;
    LimitFallSpeed(body, 10);
    if (FirstTime(bomb.hasSounded())) {
        SoundEngine::PlaySound(SoundID::Item10, body.position);
    }
    Animate(body, 4, 2);

    // Gravity gives a falling bomb some vertical speed, so zero is taken as having landed.
    const bool landed = body.velocity.Y == 0;
    if (landed) {
        body.Resize(kHostileBlastSize, kHostileBlastSize);
        body.damage = 40;
        body.knockBack = 8;
        // Brings the blast forward: AI_016 checks timeLeft right after the quirks.
        body.timeLeft = kBlastTicks;
        body.netUpdate = true;
    }
}

void RunQuirks(Explosive explosive) {
    Projectile& body = explosive.body;
    switch (body.type) {
    case ProjectileID::BombFish:
        Flap(explosive);
        break;
    case ProjectileID::SiegeGoblinBomb:
        FirstTime(explosive.stepsLived());
        break;
    case ProjectileID::BombZirarozodUdore:
        DropFromBoss(explosive);
        break;
    case ProjectileID::RocketSkeleton:
        // Only hostile rockets get this size here.
        if (body.timeLeft <= kBlastTicks && body.hostile) {
            body.Resize(kHostileBlastSize, kHostileBlastSize);
        }
        break;
    }
}

void FallAndRoll(Explosive explosive, float delay) {
    Projectile& body = explosive.body;
    // Until the delay is over the explosive flies on without gravity or friction. Bombs start to
    // fall in their sixth step, hand grenades and fragments in their eleventh.
    if (explosive.age() <= delay) {
        return;
    }

    // Holds the age. AI_016 raises it to 11 before the next move, which is above both delays, 5
    // and 10; a smaller value could halt the fall again.
    explosive.age() = 10;
    // Dynamite loses a little more speed, keeping about 0.96 of it a step.
    RollToRest(body, kDynamite[body.type] ? 0.97f * 0.99f : 0.97f);
    body.velocity.Y += kGravity;
    if (body.type == ProjectileID::DirtStickyBomb) {
        body.velocity = Vector2::Clamp(body.velocity, Vector2(-8), Vector2(8));
    }
}

// Unlike in FallAndRoll the age runs on freely. Gravity and braking begin in the sixteenth step.
void Lob(Explosive grenade) {
    if (grenade.age() > 15) {
        BrakeOnGround(grenade.body, 0.95f);
        grenade.body.velocity.Y += kGravity;
    }
}

void Settle(Projectile& mine) {
    // Cuts off speeds below 0.1 so that a mine comes to rest. Gravity is added before the damping,
    // so a fall levels off near 6.5, where 3 percent of loss equals the gain.
    const auto damp = [](float speed) { return Abs(speed * 0.97f) < 0.1f ? 0 : speed * 0.97f; };
    mine.velocity = {damp(mine.velocity.X), damp(mine.velocity.Y + kGravity)};
}

void Move(Explosive explosive) {
    Projectile& body = explosive.body;
    switch (FamilyOf(body)) {
    case Rocket:
        // Without motion there is no direction to point in, and the rocket keeps its last
        // rotation.
        if (body.velocity != Vector2::Zero) {
            PointAlongFlight(body);
        }
        return;
    case HomingRocket:
        FaceFlightMirrored(body);
        // The sign follows the mirroring, so the correction turns the right way for both facings.
        body.rotation += body.spriteDirection * kUprightSprite;
        return;
    case Grenade:
        Lob(explosive);
        break;
    case Mine:
        Settle(body);
        break;
    case HandGrenade:
    case Fragment:
        FallAndRoll(explosive, 10);
        break;
    case Bomb:
        FallAndRoll(explosive, 5);
        break;
    }
    // Rockets have returned by now; the rest roll with their sideways speed. At 5 a step they turn
    // by 0.5, a BombFish by 0.3.
    body.rotation += body.velocity.X * (body.type == ProjectileID::BombFish ? 0.06f : 0.1f);
}

} // namespace

ExplosiveFamily FamilyOf(const Projectile& explosive) {
    return kFamilies[explosive.type];
}

void AI_016(Projectile& projectile) {
    const Explosive explosive{projectile};
    if (CheckTriggers(explosive) == Step::Ends) {
        return;
    }
    if (kSticky[projectile.type]) {
        StickToTiles(explosive);
    }
    RunQuirks(explosive);

    // Other sides never prepare the blast; there the fuse burns on through the last ticks.
    if (IsOwnedHere(projectile) && projectile.timeLeft <= kBlastTicks) {
        projectile.PrepareBombToBlow();
    } else {
        if (kHarmlessUntilBlast[projectile.type]) {
            // Set anew each step, so a damage given earlier has no effect while the fuse still
            // burns.
            projectile.damage = 0;
        }
        BurnFuse(explosive);
    }

    // Counted before the move, so the delays in Move see an age of 1 in the first step.
    explosive.age()++;
    Move(explosive);
}

} // namespace sod::ProjectileAI
