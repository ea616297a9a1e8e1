#pragma once

#include "game/entities/EntitySource.h"

namespace sod {

class Player;
struct MountData;
struct MountSpecificData;
struct PlayerDrawSet;
enum class SpriteEffects;

/// The hooks by which a kind of mount changes how carts sound and where the rider's mouth and hand are.
struct MountDelegatesData {
    using Sound = void (*)(Player& player, Vector2 position, int width, int height);
    /// Returns true when it decides the position.
    using OverridePositionMethod = bool (*)(const Player& player, std::optional<Vector2>& position);

    void (*MinecartDust)(Vector2 position) = nullptr;
    Sound MinecartJumpingSound = nullptr;
    Sound MinecartLandingSound = nullptr;
    Sound MinecartBumperSound = nullptr;
    OverridePositionMethod MouthPosition = nullptr;
    OverridePositionMethod HandPosition = nullptr;
};

/// Whether a player rides, on what, and the running state of that mount.
class Mount {
public:
    static constexpr int FrameStanding = 0;
    static constexpr int FrameRunning = 1;
    static constexpr int FrameInAir = 2;
    static constexpr int FrameFlying = 3;
    static constexpr int FrameSwimming = 4;
    static constexpr int FrameDashing = 5;
    static constexpr int DrawBack = 0;
    static constexpr int DrawBackExtra = 1;
    static constexpr int DrawFront = 2;
    static constexpr int DrawFrontExtra = 3;

    /// The dye of the mount that is being drawn.
    static inline int currentShader = 0;

    // The state, for the mount's own code.
    bool _active = false;
    int _type = -1;
    /// Still names the last type after dismounting; null before the first ride.
    const MountData* _data = nullptr;
    std::shared_ptr<MountSpecificData> _mountSpecificData;
    bool _flipDraw = false;
    int _frame = 0;
    int _frameExtra = 0;
    int _frameState = 0;
    float _frameCounter = 0;
    float _frameExtraCounter = 0;
    int _flyTime = 0;
    int _idleTime = 0;
    int _idleTimeNext = -1;
    float _fatigue = 0;
    float _fatigueMax = 0;
    bool _abilityCharging = false;
    bool _abilityActive = false;
    bool _aiming = false;
    bool _shouldSuperCart = false;
    int _abilityCharge = 0;
    int _abilityCooldown = 0;
    int _abilityDuration = 0;

    bool Active() const { return _active; }
    /// A `MountID`, or -1 on foot.
    int Type() const { return _type; }
    int FlyTime() const { return _flyTime; }
    bool AbilityCharging() const { return _abilityCharging; }
    bool AbilityActive() const { return _abilityActive; }

    static void Initialize();
    static int GetHeightBoost(int mountType);

    // Getting on and off.
    void Reset();
    void SetMount(int m, Player& mountedPlayer, bool faceLeft = false);
    void Dismount(Player& mountedPlayer);
    bool CanMount(int m, Player& mountingPlayer) const;
    /// Dismounts a player who has lost the mount's buff.
    void CheckMountBuff(Player& mountedPlayer);
    bool CheckBuff(int buffID) const;
    IEntitySource GetProjectileSpawnSource(const Player& mountedPlayer) const;

    // The values of the type being ridden.
    int BuffType() const;
    int BodyFrame() const;
    int XOffset() const;
    int YOffset() const;
    int PlayerXOFfset() const;
    int PlayerOffset() const;
    int PlayerOffsetHitbox() const;
    int PlayerHeadOffset() const;
    int HeightBoost() const;
    float RunSpeed() const;
    float DashSpeed() const;
    float Acceleration() const;
    float FallDamage() const;
    int JumpHeight(float xVelocity) const;
    float JumpSpeed(float xVelocity) const;
    bool AutoJump() const;
    bool BlockExtraJumps() const;
    bool IsConsideredASlimeMount() const;
    bool Cart() const;
    bool Directional() const;
    const MountDelegatesData& Delegations() const;
    Vector2 Origin() const;
    bool AllowDirectionChange() const;
    /// From 0 to 1.
    float AbilityCharge() const;

    // Flight and abilities.
    bool CanFly() const;
    bool CanHover() const;
    bool DoesHoverIgnoresFatigue() const;
    /// Spends a tick of flight, if there is one.
    bool Flight();
    bool Hover(Player& mountedPlayer);
    void ResetFlightTime(float xVelocity);
    void FatigueRecovery();
    void AbilityRecovery();
    void StartAbilityCharge(Player& mountedPlayer);
    void StopAbilityCharge();
    void UseAbility(Player& mountedPlayer, Vector2 mousePosition, bool toggleOn);
    bool AimAbility(Player& mountedPlayer, Vector2 mousePosition);
    void ResetHeadPosition();
    void UpdateDrill(Player& mountedPlayer, bool controlUp, bool controlDown);
    void UseDrill(Player& mountedPlayer);

    // Animation, effects and drawing.
    void UpdateFrame(Player& mountedPlayer, int state, Vector2 velocity);
    int GetIntendedGroundedFrame(const Player& mountedPlayer) const;
    void TryBeginningFlight(Player& mountedPlayer, int state);
    void TryLanding(Player& mountedPlayer);
    void UpdateEffects(Player& mountedPlayer);
    void Draw(PlayerDrawSet& drawSet, int drawType, Player& drawPlayer, Vector2 Position, Color drawColor,
              SpriteEffects playerEffect, float shadow);
};

} // namespace sod
