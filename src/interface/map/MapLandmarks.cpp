// Sky islands and giant trees, which from afar would fall to crumbs: a sign stands for each.
#include "game/state/WorldSize.h"
#include "interface/map/MapOverview.h"

namespace sod {
namespace {

using Look = MapOverview::Look;

constexpr int kWhole = 240;
constexpr Look kSky{kWhole};
/// What has as many texels below it is no branch.
constexpr int kDepthOfGround = 5;

int Channel(std::uint32_t sum, int index) {
    return ToInt(sum >> 8 * index & 0xFF);
}

/// A texel full of leaves. Turf is only the top of one.
bool IsLeafy(Look look) {
    const int green = Channel(look.color, 1);
    return green > kWhole * 2 / 5 && green * 2 > Channel(look.color, 0) * 3 && green * 2 > Channel(look.color, 2) * 3;
}

/// Works in texels of the overview.
class LandmarkSearch {
public:
    LandmarkSearch(std::span<const Look> looks, int columns) : _looks(looks), _columns(columns) {}

    /// Whatever has sky all around it, down to that row.
    void FindIslands(int rows);
    void FindGiantTrees(int rows);

    std::vector<MapLandmark> landmarks;
    /// The texels that the signs stand for.
    std::vector<int> replaced;

private:
    /// From the first column to the one behind the last.
    struct Run {
        int left;
        int right;
    };

    Look At(int x, int y) const { return _looks[std::size_t(y * _columns + x)]; }
    bool IsOpen(int x, int y) const { return Channel(At(x, y).shape, 0) > kWhole * 9 / 10; }
    template <class Test>
    void ForEachPatch(int rows, Test belongs, const std::function<void(Rectangle)>& use);
    Run RunAt(int x, int y) const;
    /// Under all of it there is more, as there is not under a branch, and it is no trunk.
    bool IsGround(Run run, int y) const;
    /// The row of the ground under a crown, or 0.
    int FindRoot(Rectangle crown, int rows) const;
    template <class Test>
    void Replace(Rectangle room, Test belongs);
    void Add(MapLandmark::Kind kind, Rectangle texels);

    std::span<const Look> _looks;
    int _columns;
};

template <class Test>
void LandmarkSearch::ForEachPatch(int rows, Test belongs, const std::function<void(Rectangle)>& use) {
    std::vector<bool> isDone(std::size_t(rows * _columns));
    std::vector<Point> open;
    const auto visit = [&](int x, int y) {
        if (x >= 0 && x < _columns && y >= 0 && y < rows && !isDone[std::size_t(y * _columns + x)] && belongs(x, y)) {
            isDone[std::size_t(y * _columns + x)] = true;
            open.emplace_back(x, y);
        }
    };
    for (int y = 0; y < rows; ++y) {
        for (int x = 0; x < _columns; ++x) {
            visit(x, y);
            Rectangle patch(x, y, 1, 1);
            while (!open.empty()) {
                const Point at = open.back();
                open.pop_back();
                patch = Rectangle::Union(patch, {at.X, at.Y, 1, 1});
                for (int side = 0; side < 9; ++side) {
                    visit(at.X + side % 3 - 1, at.Y + side / 3 - 1);
                }
            }
            if (patch.Width > 1) {
                use(patch);
            }
        }
    }
}

LandmarkSearch::Run LandmarkSearch::RunAt(int x, int y) const {
    Run run{x, x};
    while (run.left > 0 && !IsOpen(run.left - 1, y)) {
        run.left--;
    }
    while (run.right < _columns && !IsOpen(run.right, y)) {
        run.right++;
    }
    return run;
}

bool LandmarkSearch::IsGround(Run run, int y) const {
    constexpr int kWidestTrunk = 4;
    for (int x = run.left; x < run.right; ++x) {
        for (int depth = 1; depth <= kDepthOfGround; ++depth) {
            if (IsOpen(x, y + depth)) {
                return false;
            }
        }
    }
    return run.right - run.left > kWidestTrunk;
}

template <class Test>
void LandmarkSearch::Replace(Rectangle room, Test belongs) {
    for (int y = room.Top(); y < room.Bottom(); ++y) {
        for (int x = room.Left(); x < room.Right(); ++x) {
            if (IsOpen(x, y)) {
                continue;
            }
            const Run run = RunAt(x, y);
            for (int i = run.left; i < run.right && belongs(run, y); ++i) {
                replaced.push_back(y * _columns + i);
            }
            x = run.right;
        }
    }
}

void LandmarkSearch::Add(MapLandmark::Kind kind, Rectangle texels) {
    constexpr int kCells = MapOverview::kCells;
    landmarks.push_back({kind, {texels.X * kCells, texels.Y * kCells, texels.Width * kCells, texels.Height * kCells}});
}

void LandmarkSearch::FindIslands(int rows) {
    // Neither a platform, nor a road through the sky, nor what nobody has seen.
    constexpr Point kLeast(8, 3);
    constexpr Point kMost(70, 40);
    const auto isMatter = [this](int x, int y) { return !IsOpen(x, y); };
    ForEachPatch(rows, isMatter, [&](Rectangle patch) {
        if (patch.Bottom() == rows || patch.Width < kLeast.X || patch.Height < kLeast.Y || patch.Width > kMost.X ||
            patch.Height > kMost.Y) {
            return;
        }
        int water = 0;
        for (int y = patch.Top(); y < patch.Bottom(); ++y) {
            for (int x = patch.Left(); x < patch.Right(); ++x) {
                water += Channel(At(x, y).shape, 2);
            }
        }
        constexpr int kPond = 4 * kWhole;
        Add(water > kPond ? MapLandmark::Kind::Lake : MapLandmark::Kind::Island, patch);
        // With scraps of cloud beside it.
        constexpr int kNear = 4;
        patch.Inflate(kNear, kNear);
        const Rectangle room = Rectangle::Intersect(patch, {0, 0, _columns, rows});
        Replace(room, [room](Run run, int) { return run.left >= room.Left() && run.right <= room.Right(); });
    });
}

int LandmarkSearch::FindRoot(Rectangle crown, int rows) const {
    constexpr int kSway = 5;
    int x = crown.Center().X;
    for (int y = crown.Bottom(); y < rows; ++y) {
        for (int way = 1; way <= 2 * kSway && IsOpen(x, y); ++way) {
            // To and fro, farther each time.
            x += way % 2 == 0 ? way : -way;
        }
        if (IsOpen(x, y)) {
            return 0;
        }
        if (IsGround(RunAt(x, y), y)) {
            return y;
        }
    }
    return 0;
}

void LandmarkSearch::FindGiantTrees(int rows) {
    constexpr Point kLeast(4, 3);
    constexpr int kWidest = 30;
    constexpr int kBranches = 3;
    const auto isLeafy = [this](int x, int y) { return IsLeafy(At(x, y)); };
    ForEachPatch(rows, isLeafy, [&](Rectangle crown) {
        if (crown.Width < kLeast.X || crown.Height < kLeast.Y || crown.Width > kWidest || crown.X < 2 * kBranches ||
            crown.Right() + 2 * kBranches > _columns || crown.Y == 0) {
            return;
        }
        if (const int root = FindRoot(crown, rows); root > 0) {
            const int top = crown.Y - 1;
            const Rectangle room(crown.X - kBranches, top, crown.Width + 2 * kBranches, root - top);
            Add(MapLandmark::Kind::GiantTree, room);
            // What reaches farther is the hill beside it, on which another tree may stand.
            Replace(room, [&](Run run, int y) {
                const bool isWithin = run.left >= room.Left() && run.right <= room.Right();
                return isWithin && (y < crown.Bottom() || !IsGround(run, y));
            });
        }
    });
}

} // namespace

void MapOverview::FindLandmarks() {
    // No hill is as high as the islands.
    constexpr double kHighest = 0.6;
    const int surface = Min(ToInt(Main::worldSurface) / kCells, _rows - kDepthOfGround);
    LandmarkSearch search(_looks, _columns);
    search.FindIslands(ToInt(surface * kHighest));
    search.FindGiantTrees(surface);
    _landmarks = std::move(search.landmarks);
    _replaced = std::move(search.replaced);
}

void MapOverview::PaintWithoutLandmarks() {
    std::vector<Look> looks;
    for (const int index : _replaced) {
        looks.push_back(std::exchange(_looks[std::size_t(index)], kSky));
    }
    _shapes = Paint(&Look::shape);
    _colors = Paint(&Look::color);
    // From the last one, as one may have been replaced twice.
    for (std::size_t i = _replaced.size(); i-- > 0;) {
        _looks[std::size_t(_replaced[i])] = looks[i];
    }
}

} // namespace sod
