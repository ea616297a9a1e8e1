/*
 * Holds the tracking of a golf ball, changed by calls and read through two const queries.
 */
#pragma once

namespace sod {

class GolfState {
public:
    void WorldClear();
    void Update();
    void CancelBallTracking();
    void SetScoreTime();
    bool IsTrackingBall() const;
    bool ShouldCameraTrackBallLastKnownLocation() const;
};

} // namespace sod
