// More than three flashes a second over a good part of what one looks at can set off a fit in whoever is prone to it.
#pragma once

#include <array>
#include <optional>
#include <span>

#include "base/core/DateTime.h"

namespace sod::engine {

/// Tells where a picture flashes so fast that it does harm.
class FlashWatch {
public:
    static constexpr int kColumns = 20;
    static constexpr int kRows = 12;
    static constexpr int kCells = kColumns * kRows;

    /// What a part of the picture looks like on average, from 0 to 1.
    struct Look {
        float light = 0;
        float saturatedRed = 0;
    };
    /// Row by row.
    using Picture = std::array<Look, kCells>;

    void Add(const Picture& picture, TimeSpan now);

    /// The part of the last picture that is about to flash three times within a second, or 0 if that is too little to
    /// do harm.
    float HarmfulShare() const { return _harmfulShare; }
    /// How far each cell is to be held back, from 0 to 1: wholly while it or what lies around does harm, and ever
    /// less once all is calm.
    std::array<float, kCells> Restraint(TimeSpan now) const;

private:
    /// How one property of the cells goes up and down.
    class Course {
    public:
        void Add(const Picture& picture, float Look::* property, TimeSpan now);
        bool IsTooFast(int cell, TimeSpan now) const;

    private:
        struct Cell {
            /// The highest since it last fell, or the lowest since it last rose.
            float extreme = 0;
            bool rises = false;
            std::optional<TimeSpan> turned;
            bool isCounted = true;
            /// The changes that count, the oldest first. With the next one, three flashes are complete.
            std::array<std::optional<TimeSpan>, 5> flashes;
        };
        static bool HasTurned(Cell& cell, float level);
        bool TurnsInCompany(int cell, TimeSpan now) const;

        std::array<Cell, kCells> _cells;
    };

    Course _light;
    Course _red;
    std::array<std::optional<TimeSpan>, kCells> _lastHarm;
    float _harmfulShare = 0;
};

} // namespace sod::engine
