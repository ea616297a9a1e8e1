// The minions that fight on foot: pygmies throw spears, the slime rams, and spiders pounce and climb the walls.

#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/companions/walkers/Walker.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {
namespace {

/// What a search found: a creature within reach, or the place of the nearest that is not.
struct Quarry {
    // Null when nothing can be hit from here. The other two fields may then still describe a
    // creature behind walls, so test this before fighting.
    NPC* prey = nullptr;
    // The default lies far outside the ranges used below, so a search that finds nobody starts no
    // walk.
    float distance = 100000;
    Vector2 place{};
};

/// How many steps ahead the throwers aim.
constexpr int kLead = 20;

// The search runs twice: first for prey the pet can hit, then, if there is none, for the nearest
// creature without that test. The second result fills just the distance and the place, so a minion
// can walk towards what it cannot reach yet. Distances add both axes: 300 across and 400 up count
// as 700, not 500.
Quarry FindQuarry(const Walker& minion) {
    constexpr float kAnywhere = 100000;
    const Projectile& pet = minion.pet;
    const auto distanceTo = [&](const NPC& npc) { return ManhattanLength(npc.Center() - pet.Center()); };
    NPC* prey =
        ChoosePrey(pet, kAnywhere, kAnywhere, distanceTo, [&](const NPC& npc) { return Collision::CanHit(pet, npc); });
    const NPC* seen = prey != nullptr ? prey : NearestPrey(pet, kAnywhere, distanceTo, [](const NPC&) { return true; });
    if (seen == nullptr) {
        return {.place = pet.position};
    }
    // A spear needs time to arrive, so a pygmy aims where the creature will be: at 3 pixels a
    // tick, 60 pixels ahead. The target marked by the owner is aimed at directly, and so is the
    // prey of slimes and spiders, which must touch it.
    const bool leads = minion.IsPygmy() && (prey == nullptr || prey != pet.OwnerMinionAttackTargetNPC());
    return {prey, distanceTo(*seen), seen->Center() + (leads ? seen->velocity * kLead : Vector2::Zero)};
}

/// How far it goes to look for what it cannot reach. It sees less under ground.
bool IsNearEnough(const Walker& minion, float distance, float range) {
    // The surface is kept in tiles and the position in pixels, hence the factor. With a range of
    // 400 and minionPos 2 the reach is 480 above ground and 280 below, as the 40 per place in the
    // row is not halved.
    const bool underground = ToDouble(minion.pet.position.Y) > Main::worldSurface * kTileSize;
    return distance < range * (underground ? 0.5f : 1) + 40 * minion.pet.minionPos;
}

bool IsInFightingRange(const Walker& minion, const Quarry& quarry) {
    // The reach grows with the place in the row, so those standing further back can still join:
    // minionPos 3 reaches 920. The null test also keeps out creatures that were merely seen.
    return quarry.prey != nullptr && quarry.distance < 800 + 40 * minion.pet.minionPos;
}

/// The speed that jumps as high as this, or 0 when nothing does.
float LeapSpeed(float height) {
    // Up is negative. A height of 150 gives -13, and 380 or more gives 0, which callers use as it
    // is: no jump. Heights must be passed as positive numbers, since anything under 120 gives -10.
    return height < 120 ? -10 : height < 210 ? -13 : height < 270 ? -15 : height < 310 ? -17 : height < 380 ? -18 : 0;
}

void ThrowSpear(const Walker& pygmy, Vector2 target) {
    constexpr float kSpeed = 11;
    Projectile& pet = pygmy.pet;
    // ChooseTarget counts this down and looks for no prey until it is 0, so it sets the pace of
    // throwing. PosePygmy plays the throw while it runs.
    pygmy.cooldown() = 30;
    const Vector2 hand(pet.Center().X, pet.position.Y + pet.height / 2 - 8);
    // The upper bound of Next is exclusive, so each axis strays by -20 to 20 pixels.
    const float acrossBy = target.X - hand.X + Main::rand().Next(-20, 21);
    // Aims slightly higher the further the target is, by less than one hundredth of the way
    // across: at 400 pixels, under 4.
    const float lift = Abs(acrossBy) * 0.1f * Main::rand().Next(0, 100) * 0.001f;
    const float upBy = target.Y - hand.Y + Main::rand().Next(-20, 21) - lift;
    const Vector2 velocity = WithLength({acrossBy, upBy}, kSpeed);
    const int spear = Projectile::NewProjectile(pet.GetProjectileSource_FromThis(), hand, velocity,
                                                ProjectileID::PygmySpear, pet.damage, pet.knockBack, Main::myPlayer());
    Main::projectile[spear].timeLeft = 300;
    // A spear thrown straight up or down leaves the pygmy facing as before.
    if (velocity.X != 0) {
        pet.direction = velocity.X < 0 ? -1 : 1;
    }
    pet.netUpdate = true;
}

// The pygmy closes in until the target is at most 450 pixels away across, then stands and throws.
// Prey that can be hit but lies outside fighting range causes no move here.
void FightAsPygmy(Walker& pygmy, const Quarry& quarry) {
    if (quarry.prey == nullptr) {
        if (IsNearEnough(pygmy, quarry.distance, 400)) {
            pygmy.GoTowards(quarry.place.X, 5);
        }
    } else if (IsInFightingRange(pygmy, quarry)) {
        // Renewed on each tick with prey in range, so it runs out 60 ticks after the last such
        // tick.
        pygmy.attackTimer() = 60;
        if (Abs(quarry.place.X - pygmy.pet.Center().X) > 450) {
            // The throw, and with it the cooldown, happens just on the owner's machine, so that
            // one spear is made and not one for each player.
            pygmy.GoTowards(quarry.place.X, 0);
        } else if (IsOwnedHere(pygmy.pet)) {
            ThrowSpear(pygmy, quarry.place);
        }
    }
}

void KeepOffOtherSpiders(Projectile& spider) {
    constexpr float kPush = 0.5f;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& other = Main::projectile[slot];
        // This relies on the spider types having consecutive ids, with these two at the ends.
        const bool isSpider = other.type >= ProjectileID::VenomSpider && other.type <= ProjectileID::DangerousSpider;
        if (!other.active || &other == &spider || other.owner != spider.owner || !isSpider ||
            other.Distance(spider.Center()) >= 15) {
            continue;
        }
        // On equal coordinates the push is negative. The other spider gets the opposite push
        // below, so two that overlap exactly still part.
        const Vector2 push(spider.position.X > other.position.X ? kPush : -kPush,
                           spider.position.Y > other.position.Y ? kPush : -kPush);
        spider.velocity += push;
        other.velocity -= push;
    }
}

void PounceOn(Walker& spider, const NPC& prey) {
    Projectile& pet = spider.pet;
    // It drops through the platform on which it stands.
    const Tile floor = Framing::GetTileSafely((pet.Bottom() + Vector2::UnitY).ToTileCoordinates());
    // FightByTouch turns collision back on before it calls this, so the change holds for the
    // present tick and is renewed while the platform is in the way.
    if (prey.position.Y > pet.Bottom().Y && floor.active() && TileID::Sets::Platforms[floor.type()]) {
        pet.tileCollide = false;
    }
    Rectangle reach = prey.Hitbox();
    // Grows the box by 10 pixels on each side, so the pounce begins shortly before contact.
    reach.Inflate(10, 10);
    spider.isPouncing = pet.Hitbox().Intersects(reach);
    if (!spider.isPouncing) {
        return;
    }
    const Vector2 way = spider.toTarget;
    // Halves each part of the speed that points away from the prey, so the spider turns quickly
    // without losing speed that already helps.
    pet.velocity *= Vector2(way.X * pet.velocity.X < 0 ? 0.5f : 1, way.Y * pet.velocity.Y < 0 ? 0.5f : 1);
    const Vector2 pull = Capped(way, 14);
    // Five parts old angle and one part new make the turn gradual. The quarter turn is there
    // because the sprite points up at angle 0.
    pet.rotation = (pet.rotation * 5 + pull.ToRotation() + MathHelper::PiOver2) / 6;
    BlendVelocity(pet, pull, 10);
    KeepOffOtherSpiders(pet);
}

/// Runs at the target, and jumps at one overhead.
void Charge(Walker& minion, const Quarry& quarry, bool hasJustBitten) {
    Projectile& pet = minion.pet;
    pet.friendly = true;
    minion.attackTimer() = 60;
    minion.GoTowards(quarry.place.X, 10);
    const Vector2 way = quarry.place - pet.Center();
    // The jump needs prey nearly overhead and a pet at rest vertically, or it would jump again in
    // mid-air. Prey 250 pixels up gives a speed of -15.
    if (Abs(way.X) < 50 && way.Y < -100 && pet.velocity.Y == 0) {
        pet.velocity.Y = LeapSpeed(-way.Y);
    }
    // After a bite the spider does no harm for a while and keeps running the way it was going,
    // which carries it past the prey before it strikes again.
    if (hasJustBitten) {
        pet.friendly = false;
        minion.goLeft |= pet.velocity.X < 0;
        minion.goRight |= pet.velocity.X > 0;
    }
}

void FightByTouch(Walker& minion, const Quarry& quarry) {
    Projectile& pet = minion.pet;
    const bool isSpider = minion.IsSpiderMinion();
    // Waits until the body is clear of solid tiles. Turning collision on inside one could leave
    // the spider stuck.
    if (isSpider && !Collision::SolidCollision(pet.position, pet.width, pet.height)) {
        pet.tileCollide = true;
    }
    minion.hasTarget = quarry.prey != nullptr;
    if (minion.hasTarget) {
        minion.toTarget = quarry.place - pet.Center();
        if (isSpider) {
            PounceOn(minion, *quarry.prey);
        }
    } else if (IsNearEnough(minion, quarry.distance, isSpider ? 500 : 300)) {
        minion.GoTowards(quarry.place.X, 5);
    }

    // Read before the countdown, so a cooldown of 1 still counts as a bite on this tick. The slime
    // has no such pause.
    const bool hasJustBitten = isSpider && minion.biteCooldown() > 0;
    minion.biteCooldown() -= hasJustBitten ? 1 : 0;
    if (IsInFightingRange(minion, quarry)) {
        Charge(minion, quarry, hasJustBitten);
    } else {
        // Outside a charge, touching a creature does no damage.
        pet.friendly = false;
    }
}

void PosePygmy(const Walker& pygmy) {
    Projectile& pet = pygmy.pet;
    float& hasThrown = pet.localAI[1];
    if (pygmy.cooldown() > 0) {
        // Starts the throw at frame 1 once per throw. The mark is cleared below, when the pygmy
        // stands on the ground with its cooldown over.
        if (FirstTime(hasThrown)) {
            Show(pet, 1);
        }
        // Frames 1 to 3 play once and end at 0, where the test stops them from starting again.
        if (pet.frame != 0 && ++pet.frameCounter > 4) {
            Show(pet, pet.frame >= 3 ? 0 : pet.frame + 1);
        }
    } else if (pet.velocity.Y != 0) {
        Show(pet, 4);
    } else {
        hasThrown = 0;
        // Speed alone is not enough: a pygmy that pushes against a wall has speed but does not
        // move, and must not seem to walk.
        if (Abs(pet.velocity.X) > 0.8f && pet.position.X != pet.oldPosition.X) {
            Cycle(pet, 5, 10, StrideOf(pet), 6);
        } else {
            Show(pet, 0);
        }
    }
    pygmy.Fall();
}

void PoseSlime(const Walker& slime) {
    Projectile& pet = slime.pet;
    const bool airborne = pet.velocity.Y < 0 || pet.velocity.Y > 0.8f;
    // The counter sets the pace of the wobble: a new frame every 4 ticks in the air, about every 7
    // on the move and every 20 at rest.
    pet.frameCounter += airborne ? 5 : pet.position.X != pet.oldPosition.X ? 3 : 1;
    if (pet.frameCounter >= 20) {
        pet.frameCounter -= 20;
        pet.frame++;
    }
    pet.frame = pet.frame > 1 ? 0 : pet.frame;
    if (!slime.Swim()) {
        slime.Fall();
    }
}

bool SeesOwner(const Walker& minion) {
    return Collision::CanHitLine(minion.pet.Center(), 1, 1, minion.owner.Center(), 1, 1);
}

void PoseOnGround(const Walker& spider) {
    Projectile& pet = spider.pet;
    // Frames 4 to 7 are those of climbing and pouncing, so the last frame tells whether the spider
    // has just left a wall.
    const bool clings = pet.frame >= 4 && pet.frame <= 7;
    const Vector2 way = spider.hasTarget ? spider.toTarget : spider.owner.Center() - pet.Center();
    // Coming off a wall, it leaps at a goal that is level or higher. Showing frame 3 then ends the
    // clinging, so the leap is not repeated on the next tick.
    const float leap = clings && way.Y <= 0 ? LeapSpeed(-way.Y) : 0;
    if (spider.isPouncing) {
        pet.frame = pet.frame < 4 ? 7 : pet.frame;
        Cycle(pet, 4, 7, 1, 3);
    } else if (leap != 0) {
        pet.velocity.Y = leap;
        Show(pet, 3);
    } else if (pet.velocity.Y < 0 || pet.velocity.Y > 0.8f) {
        Show(pet, 3);
    } else if (Abs(pet.velocity.X) > 0.8f && pet.position.X != pet.oldPosition.X) {
        Cycle(pet, 0, 2, StrideOf(pet), 5);
    } else {
        Show(pet, 0);
    }
}

void WalkOnGround(const Walker& spider) {
    Projectile& pet = spider.pet;
    // Climbing and pouncing turn the sprite. On the ground it must stand straight again.
    pet.rotation = spider.isPouncing ? pet.rotation : 0;
    pet.spriteDirection = -pet.direction;
    spider.Resize(30);
    if (!spider.hasTarget && !SeesOwner(spider)) {
        spider.Enter(Walker::Mode::Flies);
    }
    PoseOnGround(spider);
    spider.Fall();
}

void ClimbWalls(const Walker& spider) {
    Projectile& pet = spider.pet;
    spider.Resize(34);
    Vector2 way = spider.toTarget;
    float stop = 10;
    if (!spider.hasTarget) {
        way = spider.owner.Center() - pet.Center();
        // Each spider stops 40 pixels further from the owner than the one before, so they do not
        // gather on one spot.
        stop = 40 + 40 * pet.minionPos;
        if (!SeesOwner(spider)) {
            spider.Enter(Walker::Mode::Flies);
        }
    }

    const float distance = way.Length();
    if (distance < stop) {
        // Loses a tenth of the speed per tick. From 9 along one axis it takes about 43 ticks to
        // fall under 0.1, where it is cut to zero to end the creeping.
        pet.velocity *= 0.9f;
        if (ManhattanLength(pet.velocity) < 0.1f) {
            pet.velocity = Vector2::Zero;
        }
        pet.rotation = way.ToRotation() + MathHelper::PiOver2;
    } else {
        // Prey more than 800 pixels away does not change the course. The spider keeps the speed it
        // has.
        if (!spider.hasTarget || distance <= 800) {
            BlendVelocity(pet, WithLength(way, 9), 10);
        }
        pet.rotation = pet.velocity.ToRotation() + MathHelper::PiOver2;
        pet.spriteDirection = pet.direction;
    }
    Climb(pet, 4, 7, 5);
}

} // namespace

void ChooseTarget(Walker& minion) {
    minion.attackTimer() = Max(minion.attackTimer() - 1, 0.0f);
    // No search and no fighting happen while this runs. After a throw sets it to 30, the next
    // search comes on the 31st tick.
    if (minion.cooldown() > 0) {
        minion.cooldown()--;
    } else if (minion.IsPygmy()) {
        FightAsPygmy(minion, FindQuarry(minion));
    } else {
        FightByTouch(minion, FindQuarry(minion));
    }
}

void PoseWalkingMinion(Walker& minion) {
    if (minion.IsPygmy()) {
        PosePygmy(minion);
    } else if (!minion.IsSpiderMinion()) {
        PoseSlime(minion);
    } else if (minion.CountWallsBehind() < 2) {
        WalkOnGround(minion);
    } else {
        ClimbWalls(minion);
    }
}

void PoseFlyingMinion(const Walker& minion) {
    Projectile& pet = minion.pet;
    if (Abs(pet.velocity.X) > 0.5f) {
        pet.spriteDirection = pet.velocity.X > 0 ? -1 : 1;
    }
    if (minion.IsPygmy()) {
        // Picks one of the frames 12 to 17 at random on taking off. Later ticks find a frame above
        // 11 and keep it.
        if (pet.frame <= 11) {
            Show(pet, Main::rand().Next(12, 18));
        }
        pet.rotation = pet.velocity.ToRotation() + (pet.spriteDirection == -1 ? 0 : 3.14f);
        return;
    }
    pet.rotation = pet.velocity.X * 0.1f;
    if (!minion.IsSpiderMinion()) {
        Cycle(pet, 2, 5, 1, 6);
    } else if (minion.HasWallBehind()) {
        pet.rotation = pet.velocity.ToRotation() + MathHelper::PiOver2;
        Climb(pet, 4, 7, 5);
    } else {
        Cycle(pet, 8, 10, 1, 2);
    }
}

} // namespace sod::ProjectileAI
