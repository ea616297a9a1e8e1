// More than three flashes a second over a good part of what one looks at can set off a fit in whoever is prone to it.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "base/core/DateTime.h"

namespace sod::engine {

/// Tells when a picture flashes so fast that it does harm: when a good part of it flashes place by place, each at its
/// own time, or when ever so often some part of it grows brighter or darker, wherever that is.
class FlashWatch {
public:
    static constexpr int kColumns = 80;
    static constexpr int kRows = 45;
    static constexpr int kCells = kColumns * kRows;

    /// What the spot that stands for a cell looks like, from 0 to 1.
    struct Look {
        float light = 0;
        float saturatedRed = 0;
    };
    /// Row by row.
    using Picture = std::array<Look, kCells>;
    /// How many cells the view of the world has moved by: less than two pictures, then from 0 again.
    struct Moved {
        int columns = 0;
        int rows = 0;

        bool operator==(const Moved&) const = default;
    };

    /// The picture twice: in cells that stay where they are, and in the cells of the world, which move along with it.
    /// What scrolls past changes only the ones, what stands still before it only the others, and a flash both.
    void Add(const Picture& still, const Picture& world, Moved moved, TimeSpan now);

    /// The part of the picture that flashes, or 0 if it does no harm.
    float HarmfulShare() const { return _harmfulShare; }
    /// How bright a cell may be.
    struct Limit {
        /// From 0 to 1: wholly while the cell or what lies around does harm, and ever less once all is calm.
        float strength = 0;
        /// The darkest that the cell or what lies around has just been.
        float light = 0;
    };
    /// Empty while nothing does harm.
    std::vector<Limit> Limits(TimeSpan now) const;

private:
    /// How something goes up and down.
    struct Course {
        float seen = 0;
        /// The highest since it last fell, or the lowest since it last rose.
        float extreme = 0;
        bool rises = false;

        bool Turns(float level, float kept, float leastSeen);
    };
    struct Cell {
        Course light;
        Course red;
        std::optional<TimeSpan> turned;
        int screen = 0;
    };
    /// When something happened last, the oldest first.
    template <std::size_t Count>
    using Moments = std::array<std::optional<TimeSpan>, Count>;

    /// Sees when each cell turns brighter or darker, both where it stays and where it moves along with the world.
    class Eye {
    public:
        /// What lasts for less than the inertia, in seconds, looks fainter than it is.
        Eye(double inertia, float leastSeen) : _inertia(inertia), _leastSeen(leastSeen) {}

        void Watch(const Picture& still, const Picture& world, Moved moved, double seconds, TimeSpan now);
        /// Whether the cell has turned with the last picture.
        bool Changes(int cell) const { return _changes[cell]; }
        bool Rises(int cell) const { return _still[cell].light.rises; }
        /// Whether the cell has turned so often, up to seven times, within the last seconds.
        bool HasSeen(std::size_t turns, int cell, double seconds, TimeSpan now) const;

    private:
        double _inertia;
        float _leastSeen;
        std::array<Cell, kCells> _still;
        std::array<Cell, kCells> _world;
        std::array<bool, kCells> _changes{};
        std::array<Moments<7>, kCells> _turns;
    };
    /// How much of the picture has just grown brighter, and how much darker.
    struct Change {
        float brighter = 0;
        float darker = 0;
    };

    void CountMoments(double seconds, TimeSpan now);

    /// The sparks of an honest fight last for but a frame or two, which the slow eye hardly sees. The quick eye sees
    /// them too, so that it only tells when a large part of the picture changes, wherever that is.
    Eye _slowEye{0.05, 0.065f};
    Eye _quickEye{0.001, 0.1f};
    TimeSpan _lastTime;
    Change _change;
    int _lastWay = 0;
    std::optional<TimeSpan> _lastMoment;
    /// When a large part of the picture changed. With the next time, three flashes are complete.
    Moments<5> _moments;
    std::array<std::optional<TimeSpan>, kCells> _harmUntil;
    /// How dark each cell has just been.
    std::array<float, kCells> _darkest{};
    float _harmfulShare = 0;
};

} // namespace sod::engine
