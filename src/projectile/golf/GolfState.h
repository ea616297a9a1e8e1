#pragma once

namespace sod {

class GolfState {
public:
    void WorldClear();
    void Update();
    void CancelBallTracking();
};

} // namespace sod
