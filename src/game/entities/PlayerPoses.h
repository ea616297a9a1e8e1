#pragma once

namespace sod {

class Player;
class Tile;

struct ExtraSeatInfo {
    bool IsAToilet = false;
};

/// Sitting on chairs, benches and thrones.
struct PlayerSittingHelper {
    static constexpr int ChairSittingMaxDistance = 40;

    bool isSitting = false;
    ExtraSeatInfo details{};
    Vector2 offsetForSeat{};
    /// The place in the stack of those who share the seat.
    int sittingIndex = 0;

    void SitDown(Player& player, int x, int y);
    void SitUp(Player& player, bool multiplayerBroadcast = true);
    void UpdateSitting(Player& player);
    static bool GetSittingTargetInfo(const Player& player, int x, int y, int& targetDirection,
                                     Vector2& playerSittingPosition, Vector2& seatDownOffset, ExtraSeatInfo& extraInfo);
    void GetSittingOffsetInfo(const Player& player, Vector2& posOffset, float& seatAdjustment) const;
    bool TryGetSittingBlock(const Player& player, Tile& tile) const;
};

/// Lying in beds.
struct PlayerSleepingHelper {
    static constexpr int BedSleepingMaxDistance = 96;
    static constexpr int TimeToFullyFallAsleep = 120;

    bool isSleeping = false;
    /// The place in the stack of those who share the bed.
    int sleepingIndex = 0;
    int timeSleeping = 0;
    Vector2 visualOffsetOfBedBase{};

    bool FullyFallenAsleep() const { return isSleeping && timeSleeping >= TimeToFullyFallAsleep; }
    void StartSleeping(Player& player, int x, int y);
    void StopSleeping(Player& player, bool multiplayerBroadcast = true);
    void UpdateState(Player& player);
    static bool GetSleepingTargetInfo(int x, int y, int& targetDirection, Vector2& anchorPosition,
                                      Vector2& visualOffset);
    static Vector2 SetOffsetbyBed(int bedStyle);
    void GetSleepingOffsetInfo(const Player& player, Vector2& posOffset) const;
    void SetIsSleepingAndAdjustPlayerRotation(Player& player, bool state);
};

/// Blinking, squinting and closing the eyes.
struct PlayerEyeHelper {
    enum class EyeState {
        NormalBlinking,
        InStorm,
        InBed,
        JustTookDamage,
        IsModeratelyDamaged,
        IsBlind,
        IsTipsy,
        IsPoisoned
    };
    static constexpr int TimeToActDamaged = 20;

    EyeState _state = EyeState::NormalBlinking;
    int _timeInState = 0;
    /// 0 open, 1 half closed, 2 closed.
    int EyeFrameToShow = 0;

    void Update(Player& player);
    void SwitchToState(EyeState newState, bool resetStateTimerEvenIfAlreadyInState = false);
    void BlinkBecausePlayerGotHurt();
};

/// Protects a player who was pulled out of shimmer from sinking straight back in.
struct ShimmerUnstuckHelper {
    int TimeLeftUnstuck = 0;
    bool IndefiniteProtectionActive = false;

    bool ShouldUnstuck() const { return IndefiniteProtectionActive || TimeLeftUnstuck > 0; }
    void StartUnstuck() { *this = {.TimeLeftUnstuck = 120, .IndefiniteProtectionActive = true}; }
    void Clear() { *this = {}; }
    void Update(Player& player);
};

/// Keeps flight time and extra jumps while the player rides, so that mounting does not refill them.
struct PlayerMovementAccsCache {
    bool _readyToPaste = false;
    bool _mountPreventedFlight = false;
    bool _mountPreventedExtraJumps = false;
    int rocketTime = 0;
    int rocketDelay = 0;
    int rocketDelay2 = 0;
    float wingTime = 0;
    bool jumpAgainCloud = false;
    bool jumpAgainSandstorm = false;
    bool jumpAgainBlizzard = false;
    bool jumpAgainFart = false;
    bool jumpAgainSail = false;
    bool jumpAgainUnicorn = false;

    void CopyFrom(const Player& player);
    void PasteInto(Player& player);
};

} // namespace sod
