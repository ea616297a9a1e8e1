/*
 * Lets callers follow the last struck golf ball, which may be null, and return it to its place.
 */
#pragma once

namespace sod {

class Projectile;

class GolfState {
public:
    void WorldClear();
    void Update();
    void CancelBallTracking();
    void SetScoreTime();
    void ResetGolfBall();
    bool IsTrackingBall() const;
    bool ShouldCameraTrackBallLastKnownLocation() const;
    Projectile* GetLastHitBall() const;
    std::optional<Vector2> GetLastBallLocation() const;
};

} // namespace sod
