#pragma once

#include "game/entities/Mount.h"
#include "game/entities/PlayerPoses.h"

namespace sod {

/// The sound of running boots and the ticks between two steps.
struct SoundPlaySet {
    int IntendedCooldown = 0;
    int SoundType = 0;
    int SoundStyle = 0;
};

/// The share of a `Player` that running, jumping, flying, climbing, riding and swimming keep.
struct PlayerMotion {
    // Running and falling.
    float gravity = 0.4f;
    float maxFallSpeed = 10;
    float maxRunSpeed = 3;
    float runAcceleration = 0.08f;
    float runSlowdown = 0.2f;
    float accRunSpeed = 0;
    float wingAccRunSpeed = -1;
    float wingRunAccelerationMult = 1;
    /// 1 upright, -1 upside down.
    float gravDir = 1;
    int forcedGravity = 0;
    int TotalRunTime = 0;
    float stepSpeed = 1;
    /// Hides a step up a slope: the player is drawn this much lower and eases back.
    float gfxOffY = 0;
    int step = -1;
    Vector2 instantMovementAccumulatedThisFrame{};
    float FractionalDistanceTraveled = 0;
    Array<float, 60> speedSlice{};
    /// The tile row where the fall began.
    int fallStart = 0;
    int fallStart2 = 0;
    bool stairFall = false;
    bool sloping = false;
    bool sliding = false;
    int slideDir = 0;

    // The floor.
    bool sticky = false;
    bool slippy = false;
    bool slippy2 = false;
    bool powerrun = false;
    bool runningOnSand = false;
    int stickyBreak = 0;
    int runSoundDelay = 0;
    SoundPlaySet hermesStepSound{};

    // Jumping.
    int jump = 0;
    bool jumping = false;
    float startJumpY = 0;
    int doubleJumpsConsumed = 0;
    bool canJumpAgain_Cloud = false;
    bool canJumpAgain_Sandstorm = false;
    bool canJumpAgain_Blizzard = false;
    bool canJumpAgain_Fart = false;
    bool canJumpAgain_Sail = false;
    bool canJumpAgain_Unicorn = false;
    bool canJumpAgain_Santank = false;
    bool canJumpAgain_WallOfFleshGoat = false;
    bool canJumpAgain_Basilisk = false;
    bool isPerformingJump_Cloud = false;
    bool isPerformingJump_Sandstorm = false;
    bool isPerformingJump_Blizzard = false;
    bool isPerformingJump_Fart = false;
    bool isPerformingJump_Sail = false;
    bool isPerformingJump_Unicorn = false;
    bool isPerformingJump_Santank = false;
    bool isPerformingJump_WallOfFleshGoat = false;
    bool isPerformingJump_Basilisk = false;
    bool isPerformingPogostickTricks = false;
    bool sandStorm = false;

    // Dashing. The delay is negative while a dash lasts.
    int dash = 0;
    int dashTime = 0;
    int dashDelay = 0;
    int timeSinceLastDashStarted = 0;
    int eocDash = 0;
    int eocHit = 0;
    bool solarDashing = false;
    bool solarDashConsumedFlare = false;

    // Wings, rocket boots and the carpet.
    float wingTime = 0;
    int wingFrame = 0;
    int wingFrameCounter = 0;
    bool flapSound = false;
    int rocketTime = 0;
    int rocketTimeMax = 7;
    int rocketDelay = 0;
    int rocketDelay2 = 0;
    int rocketSoundDelay = 0;
    bool rocketRelease = false;
    bool rocketFrame = false;
    bool canRocket = false;
    bool canCarpet = false;
    int carpetTime = 0;
    int carpetFrame = -1;
    float carpetFrameCounter = 0;
    PlayerMovementAccsCache movementAbilitiesCache{};

    // Ropes.
    bool pulley = false;
    uint8_t pulleyDir = 0;
    int pulleyFrame = 0;
    float pulleyFrameCounter = 0;
    int ropeCount = 0;

    /// The projectiles of the latched hooks; the first is -1 when there is none.
    Array<int, 20> grappling{-1};
    int grapCount = 0;
    int _quickGrappleCooldown = 0;
    List<Point> _blackListedTileCoordsForGrappling;

    // Mounts and minecarts.
    Mount mount;
    bool minecartLeft = false;
    bool onTrack = false;
    bool onWrongGround = false;
    bool cartFlip = false;
    int cartRampTime = 0;
    float trackBoost = 0;
    Vector2 lastBoost{};
    int fartKartCloudDelay = 0;
    float MountFishronSpecialCounter = 0;
    bool botherWithUnaimedMinecartTracks = true;

    // Liquids and breath.
    int swimTime = 0;
    int breath = 200;
    int breathMax = 200;
    int breathCD = 0;
    int lavaTime = 0;
    int lavaCD = 0;
    uint8_t wetSlime = 0;
    uint8_t suffocateDelay = 0;
    int timeShimmering = 0;
    bool _wasInShimmerZone = false;
    ShimmerUnstuckHelper shimmerUnstuckHelper{};

    // Teleports and portals.
    bool teleporting = false;
    float teleportTime = 0;
    int teleportStyle = 0;
    int lastPortalColorIndex = 0;
    int _portalPhysicsTime = 0;
    bool portalPhysicsFlag = false;
    int lastTeleportPylonStyleUsed = 0;
    std::optional<Vector2> PotionOfReturnOriginalUsePosition;
    std::optional<Vector2> PotionOfReturnHomePosition;
};

} // namespace sod
