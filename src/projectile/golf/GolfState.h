#pragma once

namespace sod {

class GolfState {
public:
    void Update();
    void CancelBallTracking();
};

} // namespace sod
