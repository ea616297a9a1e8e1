// Machines can make lamps and ground flash, also those that others have left in one's world. More than three flashes a
// second can set off a fit in whoever is prone to it, even if they fill but a fortieth of the view.
#pragma once

#include "base/math/Rectangle.h"

#include <bit>

namespace sod {

/// Counts how often something grows darker after it has grown brighter, and the other way round.
class FlashCount {
public:
    /// Takes the brightness that is shown next, from 0 to 1, some twelve times a second.
    void Add(float brightness) {
        constexpr float kSeen = 0.1f;
        const float change = brightness - _extreme;
        const bool grows = change > 0;
        const bool turns = grows != _grew && Abs(change) > kSeen;
        if (turns || grows == _grew) {
            _extreme = brightness;
            _grew = grows;
        }
        _turns = _turns << 1 | (turns ? 1U : 0U);
    }

    /// Whether it has flashed three times within a second.
    bool IsTooFast() const {
        constexpr std::uint32_t kLastSecond = (1 << 12) - 1;
        constexpr int kMostTurns = 5;
        return std::popcount(_turns & kLastSecond) > kMostTurns;
    }

    /// Whether so many cells that do are too large a part of the current user's view.
    static bool FillView(int flashing);

private:
    /// The brightest since it last grew darker, or the darkest since it last grew brighter.
    float _extreme = 0;
    bool _grew = false;
    /// A bit for each brightness, the latest lowest.
    std::uint32_t _turns = 0;
};

/// Something about each cell of a view that moves. What has left the view is forgotten.
template <class T>
class ViewMemory {
public:
    void Fit(int width, int height) {
        const Point size(ToInt(std::bit_ceil(static_cast<unsigned>(width))),
                         ToInt(std::bit_ceil(static_cast<unsigned>(height))));
        if (_size != size) {
            _size = size;
            _cells.assign(static_cast<std::size_t>(size.X * size.Y), {});
        }
    }
    T& operator()(Point cell) {
        Entry& entry = _cells[static_cast<std::size_t>((cell.X & (_size.X - 1)) * _size.Y + (cell.Y & (_size.Y - 1)))];
        if (entry.cell != cell) {
            entry = {.cell = cell, .value = {}};
        }
        return entry.value;
    }

private:
    struct Entry {
        Point cell;
        T value{};
    };

    Point _size;
    std::vector<Entry> _cells;
};

} // namespace sod
