#pragma once

namespace sod {

class BigProgressBarSystem {
public:
    bool IsTracking() const;
};

} // namespace sod
