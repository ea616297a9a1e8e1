#pragma once

#include "content/ids/Limits.h"
#include "game/entities/ProjectilePool.h"

namespace sod {

/// Where a ball was at each stroke, and where it landed.
class GolfBallTrackRecord {
public:
    void RecordHit(Vector2 position) { _hitLocations.Add(position); }
    /// The tiles covered for each stroke.
    int GetAccumulatedScore() const;

private:
    List<Vector2> _hitLocations;
};

/// What one local player's game of golf has come to.
class GolfState {
public:
    void WorldClear();
    void Update();
    void CancelBallTracking() { _waitingForBallToSettle = false; }

    // The time since the last hole. Holes in quick succession do not count.
    void SetScoreTime() { _golfScoreTime = golfScoreTimeMax; }
    void ResetScoreTime() { _golfScoreTime = 0; }
    bool ShouldScoreHole() const { return _golfScoreTime >= golfScoreDelay; }
    float ScoreAdjustment() const { return ToFloat(_golfScoreTime) / golfScoreTimeMax; }

    void RecordSwing(Projectile& golfBall);
    void RecordBallInfo(const Projectile& golfBall);
    void LandBall(const Projectile& golfBall);
    int GetGolfBallScore(const Projectile& golfBall) const;
    /// Brings the ball back to where it was struck last, for a stroke.
    void ResetGolfBall();

    /// The camera follows the ball while it rolls.
    bool IsTrackingBall() const { return _waitingForBallToSettle && GetLastHitBall() != nullptr; }
    bool ShouldCameraTrackBallLastKnownLocation() const;
    Projectile* GetLastHitBall() const;
    std::optional<Vector2> GetLastBallLocation() const { return _lastRecordedBallLocation; }

private:
    static constexpr int golfScoreTimeMax = 3600;
    static constexpr int golfScoreDelay = 90;
    static constexpr int BALL_RETURN_PENALTY = 1;

    int _golfScoreTime = 0;
    double _lastRecordedBallTime = 0;
    std::optional<Vector2> _lastRecordedBallLocation;
    bool _waitingForBallToSettle = false;
    Vector2 _lastSwingPosition;
    Projectile* _lastHitGolfBall = nullptr;
    int _lastRecordedSwingCount = 0;
    /// By the ball's slot.
    Array<std::optional<GolfBallTrackRecord>, Main::maxProjectiles + 1> _hitRecords;
};

} // namespace sod
