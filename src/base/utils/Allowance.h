#pragma once

#include "base/core/Clock.h"

#include <algorithm>

namespace sod::Utils {

/// So much at once, and so much a second in the long run.
class Allowance {
public:
    constexpr Allowance(double most, double perSecond) : _most(most), _perSecond(perSecond), _left(most) {}

    double Left() const {
        return std::min(_most, _left + _perSecond * std::max((Clock::Now() - _counted).TotalSeconds(), 0.0));
    }
    bool IsUntouched() const { return Left() >= _most; }
    /// May leave less than nothing.
    void Take(double amount = 1) {
        _left = Left() - amount;
        _counted = Clock::Now();
    }
    /// Takes one if there is one.
    bool TryTaking() {
        const bool isThere = Left() >= 1;
        if (isThere) {
            Take();
        }
        return isThere;
    }

private:
    double _most;
    double _perSecond;
    double _left;
    TimeSpan _counted{};
};

} // namespace sod::Utils
