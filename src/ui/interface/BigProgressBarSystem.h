#pragma once

namespace sod {

class BigProgressBarSystem {
public:
    bool IsTracking() const;
    /// Starts showing the bar of this creature, if it has one.
    bool TryTracking(int npcIndex);

    void Update();
};

} // namespace sod
