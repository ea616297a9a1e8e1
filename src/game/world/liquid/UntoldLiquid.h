// What a guest has yet to be told of liquids, which only the host moves.
#pragma once

#include "base/math/Point.h"
#include "base/utils/Allowance.h"

#include <set>

namespace sod {

/// The cells whose liquid has changed since a guest was told of it, each as x << 16 | y. How it is by now is all that
/// they need to know, so a flood without an end takes no more of their line than this allows.
class UntoldLiquid {
public:
    void Add(int packed) { _cells.insert(packed); }
    /// Those to tell now, and what is seen from there before the rest.
    std::vector<int> Next(Point eye);

private:
    void Take(std::vector<int>& taken, int most, int from, int end);

    std::set<int> _cells;
    /// Where the last ones were, so that each cell has its turn.
    int _column = 0;
    int _last = 0;
    /// In cells, of six bytes. A lake may run out as fast as it does, but nothing goes on like that.
    Utils::Allowance _line{200'000, 8000};
};

} // namespace sod
