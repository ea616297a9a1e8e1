/*
 * Runs a sideways dash from the double tap to the end of its cool-down, with the blows and dust
 * along the way. `dashDelay` holds the state: 0 is ready, below 0 is dashing and above 0 is
 * cooling down. Each call of DashMovement first lets a shield or solar dash strike, then moves
 * that state on by one step: StartDash makes it negative and ContinueDash or a shield blow makes
 * it positive. The Player methods at the end spend a solar shield, test lines of sight and end
 * idle poses.
 */
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Wildlife.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DoorOpeningHelper.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Motion {
namespace {

// The values of `dashType`.
constexpr int kNinjaDash = 1;
constexpr int kShieldDash = 2;
constexpr int kSolarDash = 3;
constexpr int kCrystalDash = 5;

// The first tap stores 15 and each later call takes off one before looking, so the second tap
// counts up to 14 calls later.
constexpr int kDoubleTapWindow = 15;

/// A dash loses speed gently down to `fastAbove`, then quickly down to running speed.
struct DashStats {
    float startSpeed;
    float fastAbove;
    // The multiplier used at high speed, above `fastAbove`. It is nearer to 1 than `slowDecay`, so
    // it is the gentler of the two.
    float fastDecay;
    float slowDecay;
    // Becomes `dashDelay` when the dash ends, and so sets the wait before the next one.
    int cooldown;
    int doorTime;
};

DashStats StatsOf(int dash) {
    switch (dash) {
    case kShieldDash:
        // Left to itself, a shield dash falls from 14.5 to below 12 in 13 updates of 0.985.
        return {14.5f, 12, 0.985f, 0.94f, 30, 90};
    case kSolarDash:
        return {21.9f, 14, 0.985f, 0.94f, 20, 60};
    // The ninja and crystal dashes share these.
    default:
        return {16.9f, 12, 0.992f, 0.96f, 20, 60};
    }
}

// Looks half an update ahead with a margin of 4 pixels all round: at a speed of 14 the box lies 7
// pixels further on.
Rectangle DashBox(const Player& player) {
    const Vector2 corner = player.position + player.velocity * 0.5f - Vector2(4, 4);
    return {ToInt(corner.X), ToInt(corner.Y), player.width + 8, player.height + 8};
}

bool IsInDashPath(const Player& player, const NPC& npc, Rectangle box) {
    constexpr int kFairyStyle = 112;
    // A fairy that is past its first phases is spared.
    const bool leadsThePlayer = npc.aiStyle == kFairyStyle && FairyView{npc}.phase() > 1;
    return IsFairGame(player, npc) && !leadsThePlayer && box.Intersects(npc.getRect()) &&
           (npc.noTileCollide || player.CanHit(npc));
}

void StrikeInDash(Player& player, NPC& npc, int damage) {
    // 9 at the least and 27 with both the glove and the buff.
    const float knockback = (player.kbGlove ? 18 : 9) * (player.kbBuff ? 1.5f : 1);
    const bool crit = Main::rand().Next(100) < player.meleeCrit;
    if (IsLocalPlayer(player)) {
        player.ApplyDamageToNPC(npc, damage, knockback, Heading(player), crit);
    }
}

void BashWithShield(Player& player) {
    // A creature has been struck already, so this is the rebound. It slows by 5% per update unless
    // the player holds the way they move. The test for 0 comes first because Holds would read a
    // side of 0 as right.
    if (player.eocHit >= 0) {
        if (player.velocity.X == 0 || !Holds(player, SignOf(player.velocity.X))) {
            player.velocity.X *= 0.95f;
        }
        return;
    }
    const Rectangle box = DashBox(player);
    for (int i = 0; i < Main::maxNPCs; i++) {
        NPC& npc = Main::npc[i];
        if (!IsInDashPath(player, npc, box)) {
            continue;
        }
        StrikeInDash(player, npc, ToInt(30 * player.meleeDamage));
        // Ends the dash: DashMovement sees the positive delay later in the same call and starts
        // the cool-down.
        player.dashDelay = 30;
        player.eocDash = 10;
        player.GiveImmuneTimeForCollisionAttack(4);
        // The loop goes on after a hit, so the last creature struck is the one remembered.
        player.eocHit = i;
    }
    // One rebound, however many were struck: a second would send the player forward again.
    if (player.eocHit >= 0) {
        player.velocity = {-9 * Heading(player), -4};
    }
}

void BurnThrough(Player& player) {
    const Rectangle box = DashBox(player);
    for (int i = 0; i < Main::maxNPCs; i++) {
        NPC& npc = Main::npc[i];
        // Unlike the shield, this dash passes through its targets. The counter of 6 set below
        // keeps it from striking the same one on each update.
        if (npc.immune[player.whoAmI] > 0 || !IsInDashPath(player, npc, box)) {
            continue;
        }
        // The exchange returns the old flag, so only the first creature struck in a dash spends a
        // flare. SolarDashStart clears the flag for the next dash.
        if (!std::exchange(player.solarDashConsumedFlare, true)) {
            player.ConsumeSolarFlare();
        }
        const int damage = ToInt(150 * player.meleeDamage);
        StrikeInDash(player, npc, damage);
        const IEntitySource source =
            player.GetProjectileSource_OnHit(npc, ProjectileSourceID::SetBonus_SolarExplosion_WhenDashing);
        const int burst = Projectile::NewProjectile(source, player.Center(), Vector2::Zero, ProjectileID::SolarCounter,
                                                    damage, 15, Main::myPlayer());
        // Ended as soon as it is made, so the burst happens at the player's centre.
        Main::projectile[burst].Kill();
        npc.immune[player.whoAmI] = 6;
        player.GiveImmuneTimeForCollisionAttack(4);
    }
}

/// One mote of a dash's smoke, flame or crystal.
Dust& DashDust(const Player& player, Spot spot, float scale, float speed) {
    int type = player.dash == kSolarDash ? DustID::Torch : DustID::Smoke;
    if (player.dash == kCrystalDash) {
        type =
            Main::rand().NextFromList({DustID::BlueCrystalShard, DustID::PinkCrystalShard, DustID::PurpleCrystalShard});
    }
    Dust& dust = Emit(spot, type, 100, scale);
    dust.velocity *= speed;
    dust.scale *= 1 + Jitter(0, 20, 0.01f);
    if (player.dash == kCrystalDash) {
        dust.fadeIn = 0.5f + Jitter(0, 20, 0.01f);
    }
    // Ninja smoke keeps its gravity and stays undyed.
    if (player.dash != kNinjaDash) {
        dust.noGravity = true;
        Dyed(dust, player.ArmorSetDye(), player);
    }
    return dust;
}

// The shield dash matches neither branch and leaves no trail.
void ShowDashTrail(const Player& player) {
    if (player.dash == kSolarDash) {
        for (int i = 0; i < 4; i++) {
            Dust& dust =
                DashDust(player, {player.position + Vector2(0, 4), player.width, player.height - 8}, 1.7f, 0.1f);
            if (OneIn(2)) {
                dust.fadeIn = 0.5f;
            }
        }
    } else if (player.dash == kNinjaDash || player.dash == kCrystalDash) {
        const bool smoke = player.dash == kNinjaDash;
        // On the ground a low strip at the feet, in the air a band around the player's middle.
        const Spot spot = OnGround(player) ? Spot{player.BottomLeft() - Vector2(0, 4), player.width, 8}
                                           : Spot{player.Left() - Vector2(0, 8), player.width, 16};
        for (int i = 0; i < 2; i++) {
            DashDust(player, spot, smoke ? 1.4f : 1, smoke ? 0.1f : 0.2f);
        }
    }
}

void ShowDashStart(const Player& player) {
    if (player.dash == kShieldDash) {
        return;
    }
    for (int i = 0; i < 20; i++) {
        Dust& dust = DashDust(player, BodySpot(player), player.dash == kCrystalDash ? 1.5f : 2, 0.2f);
        dust.position += Vector2{Jitter(-5, 6, 1), Jitter(-5, 6, 1)};
        if (player.dash == kSolarDash) {
            dust.fadeIn = 0.5f;
        } else if (player.dash == kCrystalDash) {
            // Crystal motes fly straight out from the centre at a speed of 2, based on the shifted
            // position. One that lies exactly on the centre stays still.
            dust.velocity = (dust.position - player.Center()).SafeNormalize(Vector2::Zero) * 2;
        }
    }
    if (player.dash == kNinjaDash) {
        for (const int above : {34, 14}) {
            // The upper bound is exclusive, so the 1 lets the last smoke be drawn.
            const int type = Main::rand().Next(GoreID::Smoke1, GoreID::Smoke3 + 1);
            Gore& gore = Gore::NewGoreDirect(player.Center() - Vector2(24, above), {}, type);
            gore.velocity = Vector2{Jitter(-50, 51, 0.01f), Jitter(-50, 51, 0.01f)} * 0.4f;
        }
    }
}

void ContinueDash(Player& player) {
    const DashStats stats = StatsOf(player.dash);
    player.StopVanityActions();
    ShowDashTrail(player);
    player.doorHelper.AllowOpeningDoorsByVelocityAloneForATime(stats.doorTime);
    player.vortexStealthActive = false;

    const float speed = Abs(player.velocity.X);
    const float runSpeed = Max(player.accRunSpeed, player.maxRunSpeed);
    if (speed > stats.fastAbove) {
        player.velocity.X *= stats.fastDecay;
    } else if (speed > runSpeed) {
        player.velocity.X *= stats.slowDecay;
    } else {
        // The switch from -1 to a positive delay; the countdown starts with the next call.
        player.dashDelay = stats.cooldown;
        player.velocity.X = SignOf(player.velocity.X) * runSpeed;
    }
}

/// The side that has just been tapped for the second time, or 0.
int DoCommonDashHandle(Player& player) {
    // The sign of `dashTime` is the side of the first tap, and its size is the time left.
    player.dashTime -= SignOf(player.dashTime);
    // Right is looked at first, so it wins if both sides are pressed at once.
    for (const int side : {1, -1}) {
        if (!FreshlyPressed(player, side)) {
            continue;
        }
        // A tap on the other side opens a window of its own: with 10 left for the right, a left
        // tap sets -15.
        if (player.dashTime * side <= 0) {
            player.dashTime = kDoubleTapWindow * side;
            return 0;
        }
        player.dashTime = 0;
        player.timeSinceLastDashStarted = 0;
        return side;
    }
    return 0;
}

void SolarDashStart(Player& player) {
    player.solarDashing = true;
    player.solarDashConsumedFlare = false;
}

void StartDash(Player& player, int side) {
    if (player.dash == kSolarDash) {
        SolarDashStart(player);
    }
    player.velocity.X = side * StatsOf(player.dash).startSpeed;
    const auto isWallAhead = [&](float height) {
        const Point cell = (player.Center() + Vector2(side * player.width / 2 + 2, height)).ToTileCoordinates();
        return WorldGen::SolidOrSlopedTile(cell.X, cell.Y);
    };
    // Probes near the head and at the middle: for a height of 42 the first lies 19 pixels above
    // the centre. A wall at either halves the start.
    if (isWallAhead(player.gravDir * (2 - player.height / 2)) || isWallAhead(0)) {
        player.velocity.X *= 0.5f;
    }

    player.dashDelay = -1;
    if (player.dash == kShieldDash) {
        // Counts down only while `dashDelay` is positive, so the shield stays ready for the whole
        // dash and the start of its cool-down.
        player.eocDash = 15;
        player.eocHit = -1;
    }
    ShowDashStart(player);
}

} // namespace

void DashMovement(Player& player) {
    // The equipped dash is adopted only when ready, so changing gear does not alter a dash or
    // cool-down in progress.
    if (player.dashDelay == 0) {
        player.dash = player.dashType;
    }
    if (player.dash == 0) {
        player.dashTime = 0;
        player.dashDelay = 0;
    } else if (player.dash == kShieldDash && player.eocDash > 0) {
        BashWithShield(player);
    } else if (player.dash == kSolarDash && player.dashDelay < 0 && IsLocalPlayer(player)) {
        BurnThrough(player);
    }

    if (player.dashDelay > 0) {
        CountDown(player.eocDash);
        // Once the time runs out, the struck creature is forgotten and can hurt by touch again.
        if (player.eocDash == 0) {
            player.eocHit = -1;
        }
        player.dashDelay--;
    } else if (player.dashDelay < 0) {
        ContinueDash(player);
    } else if (player.dash > 0 && !player.mount.Active()) {
        // A mount prevents a new dash but does not stop one that is running.
        if (const int side = DoCommonDashHandle(player); side != 0) {
            StartDash(player, side);
        }
    }
}

} // namespace sod::Motion

namespace sod {

// Returns false and changes nothing without the armour set or a shield left.
bool Player::ConsumeSolarFlare() {
    if (!setSolar || solarShields <= 0) {
        return false;
    }
    solarShields--;
    // The buffs have consecutive ids, one per shield count. All three are cleared, then the one
    // for the new count is added: going from 3 to 2 gives SolarShield1 + 1.
    for (int buff = BuffID::SolarShield1; buff <= BuffID::SolarShield3; buff++) {
        ClearBuff(buff);
    }
    if (solarShields > 0 && IsLocalPlayer(*this)) {
        AddBuff(BuffID::SolarShield1 + solarShields - 1, 5, false);
    }
    solarCounter = 0;
    return true;
}

bool Player::CanHit(const Entity& target) const {
    // Boxes of no size make this a test from point to point.
    const auto sees = [](Vector2 from, Vector2 to) { return Collision::CanHitLine(from, 0, 0, to, 0, 0); };
    const Vector2 waist = Center() + Vector2(direction * width / 2, 0);
    // A third of the height from the waist, towards the head whichever way gravity pulls.
    const Vector2 eyes = waist + Vector2(0, gravDir * (-height / 3));
    const Vector2 third(0, target.height / 3);
    // One clear line is enough, so a target partly behind cover can still be hit.
    return Collision::CanHit(*this, target) || sees(eyes, target.Center() - third) || sees(eyes, target.Center()) ||
           sees(waist, target.Center() + third);
}

// ContinueDash calls this on each update of a dash and PullByTongue on each pull, so a moving
// player does not stay seated or asleep.
void Player::StopVanityActions(bool multiplayerBroadcast) {
    isPettingAnimal = false;
    isTheAnimalBeingPetSmall = false;
    sitting.SitUp(*this, multiplayerBroadcast);
    sleeping.StopSleeping(*this, multiplayerBroadcast);
}

} // namespace sod
