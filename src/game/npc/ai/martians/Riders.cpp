// Whatever never moves by itself but rides on another creature: the martian and the solar rider, the guns and the shell
// of the saucer, and the cannons of the pirates' ship.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/ai/martians/SaucerParts.h"

namespace sod {
namespace {

// The same slot serves other types differently: ai[1] is the shot timer here, the place along the
// ship in ShipCannon, and the side of the saucer in SeatOn.
struct Rider : RiderView<NPC> {
    float& shotTicks() const { return npc.ai[1]; }
    /// One of five, from steeply down to steeply up; 0 while it has no target.
    float& aim() const { return npc.ai[2]; }
    float& hasMount() const { return npc.localAI[0]; }
};

struct ShipCannon : ShipCannonView<NPC> {
    /// Its place along the ship, from 0.
    float place() const { return npc.ai[1]; }
    float& loaded() const { return npc.ai[3]; }
};

// The default covers the parts of the saucer, which ride on its core. CallMount creates this type
// and MountOf insists on it, so both must agree.
int MountTypeOf(int rider) {
    switch (rider) {
    case NPCID::ZorirarRider:
        return NPCID::Zorirar;
    case NPCID::SolarDrakomireRider:
        return NPCID::SolarDrakomire;
    case NPCID::PirateShipCannon:
        return NPCID::PirateShip;
    default:
        return NPCID::MartianSaucerCore;
    }
}

bool IsPersonRiding(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::ZorirarRider, NPCID::SolarDrakomireRider});
}

// Tries just once, because the flag is set before the attempt. A failure is kept as slot -1, which
// no mount can have.
void CallMount(Rider rider) {
    NPC& npc = rider.npc;
    if (rider.hasMount() != 0) {
        return;
    }
    rider.hasMount() = 1;
    const NPC* mount = Summon(npc, npc.Center(), MountTypeOf(npc.type), npc.whoAmI);
    rider.mountSlot() = mount == nullptr ? -1 : mount->whoAmI;
    npc.netUpdate = true;
}

// Slots are reused, so an active npc in this one may be a stranger; its type has to match as well.
// Null means that the mount is gone.
NPC* MountOf(const NPC& npc) {
    const int slot = ToInt(npc.ai[0]);
    if (slot < 0 || slot >= Main::maxNPCs) {
        return nullptr;
    }
    NPC& mount = Main::npc[slot];
    return mount.active && mount.type == MountTypeOf(npc.type) ? &mount : nullptr;
}

/// A rider goes on on foot; the rest of a vehicle goes down with it.
void LoseMount(NPC& npc) {
    switch (npc.type) {
    case NPCID::ZorirarRider:
        npc.Transform(NPCID::RayGunner);
        break;
    case NPCID::SolarDrakomireRider:
        npc.Transform(NPCID::SolarSpearman);
        break;
    default:
        Vanish(npc);
        break;
    }
}

Vector2 SeatOn(const NPC& npc, const NPC& mount) {
    const int side = npc.ai[1] == 1 ? 1 : -1;
    switch (npc.type) {
    case NPCID::ZorirarRider:
        return {0, -14};
    case NPCID::SolarDrakomireRider:
        return {-10 * mount.spriteDirection, -30};
    case NPCID::MartianSaucer:
        return {0, 2};
    case NPCID::MartianSaucerTurret:
        return {60 * side, 29};
    case NPCID::MartianSaucerCannon:
        return {49 * side, -13};
    default:
        // The ship's cannons stand 68 pixels apart: places 0, 1 and 2 give -122, -54 and 14. With
        // the ship's spriteDirection at 1 the row is mirrored, and place 0 is at 122.
        return {(68 * npc.ai[1] - 122) * (mount.spriteDirection == 1 ? -1 : 1), -6};
    }
}

// Puts the npc back on its seat each tick instead of letting it travel. Parts of a vehicle scale
// and turn with it, while a person stays upright at an unscaled offset.
void Ride(NPC& npc, const NPC& mount) {
    Vector2 seat = SeatOn(npc, mount);
    if (!IsPersonRiding(npc)) {
        seat = (seat * mount.scale).RotatedBy(ToDouble(mount.rotation));
        npc.rotation = mount.rotation;
    }
    npc.DiscourageDespawn(60);
    // ShootFromSaddle and ServeCannon replace this with the mount's speed later in the same tick.
    npc.velocity = {};
    npc.SetCenter(mount.Center());
    npc.position += seat;
    npc.gfxOffY = mount.gfxOffY;
    npc.direction = mount.direction;
    npc.spriteDirection = mount.spriteDirection;
    if (npc.type == NPCID::MartianSaucerCannon) {
        npc.spriteDirection = npc.ai[1] == 1 ? 1 : -1;
    }
}

/// The poses of an arm that aims along `way`: 1 steeply down, 3 level, 5 steeply up.
int ArmPose(Vector2 way) {
    const Vector2 size{Abs(way.X), Abs(way.Y)};
    // More than twice as high as wide is steep, more than twice as wide as high is level: (30,
    // -100) gives 5, (100, 40) gives 3 and (50, 40) gives 2.
    if (size.Y > 2 * size.X) {
        return way.Y > 0 ? 1 : 5;
    }
    return size.X > 2 * size.Y ? 3 : way.Y > 0 ? 2 : 4;
}

void Show(float& aim, int pose, NPC& npc) {
    if (aim != pose) {
        aim = pose;
        npc.netUpdate = true;
    }
}

void FireRayGun(Rider rider) {
    NPC& npc = rider.npc;
    rider.shotTicks() = -60;
    npc.netUpdate = true;
    if (!Main::LogicHost()) {
        return;
    }
    const Vector2 muzzle = npc.Center() - Vector2(0, 4);
    const Vector2 aim = npc.TargetPlayer().Center() - muzzle + RandomOffset(50);
    const int wide = RandomBetween(80, 120);
    const int high = RandomBetween(80, 120);
    // Scaling the two axes apart, by 0.8 to 1.2, tilts the shot: (100, 100) with 80 and 120
    // becomes (80, 120).
    const Vector2 direction = (aim * Vector2(wide, high) * 0.01f).SafeNormalize({0, -1});
    Shoot(npc, muzzle, direction * 7, {.type = ProjectileID::RayGunnerLaser, .damage = 30});
}

// Takes target, speed and remaining time from the mount. Ride has also set its direction from the
// mount, so it can't turn to fire at a target behind it and only shows the pose.
void ShootFromSaddle(Rider rider, const NPC& mount) {
    constexpr float kReady = 60;
    constexpr float kRange = 700;
    NPC& npc = rider.npc;
    npc.timeLeft = mount.timeLeft;
    npc.velocity = mount.velocity;
    npc.target = mount.target;
    rider.shotTicks() = npc.justHit ? -30 : Min(rider.shotTicks() + 1, kReady);

    const Vector2 way = ToTarget(npc);
    if (!SeesTarget(npc) || way.Length() >= kRange) {
        return;
    }
    if (rider.shotTicks() == kReady && SignOf(way.X) == npc.direction) {
        FireRayGun(rider);
    } else {
        npc.velocity.X *= 0.5f;
        Show(rider.aim(), ArmPose(way), npc);
    }
}

/// Which of eight ways, a step of 45 degrees each from straight down, leads nearest to the target.
int NearestAim(const NPC& npc) {
    int nearest = 0;
    float least = std::numeric_limits<float>::max();
    for (int step = 0; step < 8; ++step) {
        // The negative angle turns from straight down towards the right first: step 2 is right, 4
        // is up and 6 is left.
        const Vector2 way = Vector2(0, 50).RotatedBy(-step * ToDouble(MathHelper::PiOver4));
        const float distance = way.Distance(ToTarget(npc));
        if (distance < least) {
            least = distance;
            nearest = step;
        }
    }
    // Counts from 1, because an aim of 0 means that the cannon sees nobody.
    return nearest + 1;
}

// Loads for 240 ticks even with nobody in sight, so a full cannon fires on the first tick it sees
// its target.
void ServeCannon(ShipCannon cannon, const NPC& ship) {
    constexpr float kLoadTicks = 240;
    NPC& npc = cannon.npc;
    npc.timeLeft = ship.timeLeft;
    npc.velocity = ship.velocity;
    cannon.loaded() = Min(cannon.loaded() + 1, kLoadTicks);
    // Chooses a target once per load, soon after the last shot.
    if (cannon.loaded() == 2) {
        npc.TargetClosest(false);
    }

    if (!SeesTarget(npc)) {
        Show(cannon.aim(), 0, npc);
    } else if (cannon.loaded() < kLoadTicks) {
        const int aim = NearestAim(npc);
        // With spriteDirection at 1 the numbers run the other way: 1 becomes 8 and 3 becomes 6.
        Show(cannon.aim(), npc.spriteDirection == 1 ? 9 - aim : aim, npc);
    } else {
        cannon.loaded() = 0;
        npc.netUpdate = true;
        if (Main::LogicHost()) {
            Shoot(npc, npc.Center(), ToTarget(npc).SafeNormalize({0, 1}) * 14 - Vector2(0, 5),
                  {.type = ProjectileID::CannonballHostile, .damage = 30});
        }
    }
}

} // namespace

void AI_075_Riders(NPC& npc) {
    // Only persons bring their own mount. The parts of a vehicle need its slot in ai[0] from the
    // start, or MountOf finds nothing and LoseMount makes them vanish.
    if (IsPersonRiding(npc) && Main::LogicHost()) {
        CallMount({npc});
    }
    NPC* mount = MountOf(npc);
    if (mount == nullptr) {
        LoseMount(npc);
        return;
    }
    // Has to come before the weapons, which aim and shoot from the npc's centre and need it on its
    // seat.
    Ride(npc, *mount);
    switch (npc.type) {
    case NPCID::ZorirarRider:
        ShootFromSaddle({npc}, *mount);
        break;
    case NPCID::PirateShipCannon:
        ServeCannon({npc}, *mount);
        break;
    case NPCID::MartianSaucerTurret:
        ServeSaucerTurret(npc, {*mount});
        break;
    case NPCID::MartianSaucerCannon:
        ServeSaucerCannon(npc, {*mount});
        break;
    case NPCID::MartianSaucer:
        ServeSaucerShell(npc, {*mount});
        break;
    default:
        break;
    }
}

} // namespace sod
