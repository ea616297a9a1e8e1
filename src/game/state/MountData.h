// What is fixed about each kind of mount, and what some kinds remember while they are ridden.
#pragma once

#include "base/core/Point16.h"
#include "content/assets/Asset.h"
#include "content/ids/MountID.h"
#include "game/entities/Mount.h"

namespace sod {

class Texture2D;

/// A run of frames on a sheet, and the ticks or pixels that each lasts.
struct MountFrames {
    int start = 0;
    int count = 0;
    int delay = 0;
    bool loops = false;

    int Last() const { return start + count - 1; }
    bool Holds(int frame) const { return frame >= start && frame <= Last(); }
};

/// A layer of a mount's picture, and what glows over it.
struct MountPicture {
    Asset<Texture2D> picture{};
    Asset<Texture2D> glow{};
};

struct MountData {
    /// Keeps the mount under its rider; carts use the second one when they face right.
    int buff = 0;
    int extraBuff = 0;
    int spawnDust = 0;
    bool spawnDustNoGravity = false;
    /// How much taller the rider's hitbox is, in pixels.
    int heightBoost = 0;

    // Speeds are in pixels per tick.
    float runSpeed = 0;
    float dashSpeed = 0;
    float swimSpeed = 0;
    float acceleration = 0;
    int jumpHeight = 0;
    float jumpSpeed = 0;
    float fallDamage = 0;
    int flightTimeMax = 0;
    int fatigueMax = 0;
    bool usesHover = false;
    bool continuousJump = false;
    bool blockExtraJumps = false;

    bool Minecart = false;
    /// The cart has a front: it is mirrored with its rider, and not by its speed.
    bool MinecartDirectional = false;
    bool emitsLight = false;
    Vector3 lightColor{1, 1, 1};
    MountDelegatesData delegations = DefaultHooks();

    // The ability's times, in ticks.
    int abilityChargeMax = 0;
    int abilityDuration = 0;
    int abilityCooldown = 0;

    // Where the mount and its rider are drawn, in pixels.
    int xOffset = 0;
    int yOffset = 0;
    /// The rider's row on the body sheets.
    int bodyFrame = 0;
    int playerHeadOffset = 0;
    /// For each frame, how far the rider is lifted.
    List<int> playerYOffsets;

    int totalFrames = 0;
    MountFrames standing;
    MountFrames running;
    MountFrames flying;
    MountFrames inAir;
    MountFrames idle;
    MountFrames swimming;
    MountFrames dashing;

    /// By `Mount::DrawBack` and its like.
    Array<MountPicture, 4> layers{};
    /// The size of the main sheet; 0 until it is loaded.
    int textureWidth = 0;
    int textureHeight = 0;

    static MountDelegatesData DefaultHooks();
    /// The record of a `MountID`.
    static const MountData& Of(int mountType);
    /// The mount that a buff keeps, or `MountID::None`.
    static int KeptBy(int buff);
};

struct DrillBeam {
    static constexpr int kBlock = 0;
    static constexpr int kWall = 1;

    Point16 curTileTarget = Point16::NegativeOne;
    int cooldown = 0;
    int lastPurpose = kBlock;
};

/// What single kinds remember while they are ridden.
struct MountSpecificData {
    // The drill.
    Array<DrillBeam, 8> beams{};
    float diodeRotationTarget = 0;
    float diodeRotation = 0;
    float outerRingRotation = 0;
    /// Where a rider on another machine aims.
    Vector2 crosshairPosition;

    // The flag of the pirates' cart.
    int flagFrame = 0;
    float flagFrameCounter = 0;

    /// Some kinds flare up when a dash begins.
    bool wasDashing = false;
};

// The half-sizes of the box around the rider in which nothing can be aimed at.
inline constexpr Vector2 kDrillDeadZone{80, 80};
inline constexpr Vector2 kZorirarDeadZone{45, 54};
inline constexpr Vector2 kSantankDeadZone{23, 2};

/// From 0 when rested to 1; a kind that has no limit never tires.
inline float Tiredness(const Mount& mount) {
    return mount._fatigueMax > 0 ? mount._fatigue / mount._fatigueMax : 0;
}

/// Gives the records their pictures; for machines that draw.
void AssignMountPictures(Array<MountData, MountID::Count>& mounts);

} // namespace sod
