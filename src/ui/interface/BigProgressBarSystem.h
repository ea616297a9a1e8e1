#pragma once

namespace sod {

class BigProgressBarSystem {
public:
    bool IsTracking() const;

    void Update();
};

} // namespace sod
