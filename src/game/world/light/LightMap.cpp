/*
 * Holds light and masks in flat arrays, column by column, and moves light through them in straight
 * sweeps. Two kinds of sweep share one table of costs: the blur multiplies by them and takes
 * several lines at once, while the partial blur subtracts them and is split into four numbered
 * steps. A map must therefore be given costs that suit the kind used on it. Rounding, blending
 * hues and suiting light to the eye work on light that has already spread. Where lines are shared
 * among workers, one stage ends before the next one reads its results.
 */
#include "game/world/light/LightMap.h"

#include "base/math/Channels.h"
#include "game/world/light/LightWork.h"

namespace sod {
namespace {

/// What is shown ends more softly in the ground than what is counted, but lights up no further cave.
constexpr float kFaintestShownInGround = 0.006f;
/// How many cells away, along and across, light still tells on the hue of the ground.
constexpr int kHueReach = 7;

// Points into the arrays of a map, so it must not outlive a SetSize that replaces them.
struct LitCells {
    Vector3* colors;
    const LightMaskMode* mask;
    // Bare arrays, as they are read for every cell.
    Channels decays[4];
    Channels faintest[4];
};

LitCells CellsOf(LightMap& map, const Array<Vector3, 4>& decays, const Array<float, 4>& faintest) {
    LitCells cells{map._colors.data(), map._mask.data(), {}, {}};
    for (int mode = 0; mode < decays.Length(); ++mode) {
        cells.decays[mode] = ToChannels(decays[mode]);
        // Adding a number to zeroed channels puts it into every one of them.
        cells.faintest[mode] = Channels{} + faintest[mode];
    }
    return cells;
}

/// The columns or the rows of a map.
struct Lines {
    // In a column the next cell is 1 away and the next line Height away; for rows it is the other
    // way round.
    int length;
    int toNextCell;
    int toNextLine;
};

/// Carries light along several lines at once, as in each of them a cell has to wait for the one before it.
template <int Count>
void CarryAlong(const LitCells& cells, int index, int length, int toNextCell, int toNextLine) {
    Vector3* const colors = cells.colors;
    const LightMaskMode* const mask = cells.mask;
    Channels carried[Count]{};
    for (; length > 0; --length, index += toNextCell) {
        for (int line = 0; line < Count; ++line) {
            const int place = index + line * toNextLine;
            const auto mode = static_cast<int>(mask[place]);
            const Channels own = ToChannels(colors[place]);
            // Light pays on leaving a cell, by the kind of that cell. The first solid tile behind
            // air is therefore lit as brightly as air would be, and only the one behind it gets
            // 0.56 of that.
            const Channels lit = own < carried[line] ? carried[line] : own;
            const Channels next = lit * cells.decays[mode];
            // The cutoff sets the reach: at 0.0185, full light gets 42 cells far through air at
            // 0.91 a step, and 6 through solid cells at 0.56.
            carried[line] = next >= cells.faintest[mode] ? next : Channels{};
            colors[place] = ToVector3(lit);
        }
    }
}

template <int Count>
void BlurBothWays(const LitCells& cells, const Lines& lines, int line) {
    // Each sweep stops ten cells short of its far end: in a line of 203 the first covers 0 to 192
    // and the second 202 down to 10. A line of ten cells or fewer is left as it is.
    const int count = lines.length - LightMap::kBlurPadding;
    const int first = line * lines.toNextLine;
    const int last = first + (lines.length - 1) * lines.toNextCell;
    CarryAlong<Count>(cells, first, count, lines.toNextCell, lines.toNextLine);
    CarryAlong<Count>(cells, last, count, -lines.toNextCell, lines.toNextLine);
}

void BlurLines(const LitCells& cells, const Lines& lines, int line, int end) {
    constexpr int kAtOnce = 4;
    // Ten lines go as 4, 4, 1 and 1.
    for (; line + kAtOnce <= end; line += kAtOnce) {
        BlurBothWays<kAtOnce>(cells, lines, line);
    }
    for (; line < end; ++line) {
        BlurBothWays<1>(cells, lines, line);
    }
}

} // namespace

// The costs stand in the order of LightMaskMode and are factors here; LegacyLighting replaces them
// with amounts. Water comes to about 0.80, 0.87 and 0.92, so blue gets a little further in it than
// in air.
LightMap::LightMap()
    : _colors(DEFAULT_WIDTH * DEFAULT_HEIGHT), _mask(DEFAULT_WIDTH * DEFAULT_HEIGHT),
      _decayColors{Vector3(0.91f), Vector3(0.56f), Vector3(0.88f, 0.96f, 1.015f) * 0.91f,
                   Vector3(0.75f, 0.7f, 0.6f) * 0.91f} {}

void LightMap::SetSize(int width, int height) {
    // With another Height the same index means another cell, so whatever is left in the arrays is
    // of no use until the map is cleared and filled again.
    if (_colors.Count() < width * height) {
        _colors = List<Vector3>(width * height);
        _mask = List<LightMaskMode>(width * height);
    }
    Width = width;
    Height = height;
}

void LightMap::Clear() {
    _colors.Fill({});
    _mask.Fill(LightMaskMode::None);
}

void LightMap::Brighten(int x, int y, Vector3 light) {
    Raise((*this)(x, y), light);
}

// Columns outside the map are cut off, so a range may overshoot. Ranges that do not overlap share
// no cell and can run at the same time.
void LightMap::Blur1Pass(int start, int end) {
    BlurLines(CellsOf(*this, _decayColors, _faintest), {.length = Height, .toNextCell = 1, .toNextLine = Height},
              Max(start, 0), Min(end, Width));
}

void LightMap::Blur2Pass(int start, int end) {
    BlurLines(CellsOf(*this, _decayColors, _faintest), {.length = Width, .toNextCell = Height, .toNextLine = 1},
              Max(start, 0), Min(end, Height));
}

void LightMap::BlurPass() {
    // Rows carry on what the columns spread, which takes light around a bend from column to row.
    // ShareLines returns only when its lines are done, so the rows see finished columns.
    ShareLines(0, Width, [this](int start, int end) { Blur1Pass(start, end); });
    ShareLines(0, Height, [this](int start, int end) { Blur2Pass(start, end); });
}

void LightMap::Blur() {
    // The second pass serves the bends that the first meets in the wrong order, such as along a
    // row and then down a column.
    BlurPass();
    BlurPass();
}

void LightMap::Round() {
    // Full light now shows 8 cells deep in solid tiles instead of 6: 0.56 to the eighth power is
    // 0.0097, to the ninth 0.0054.
    _faintest[static_cast<int>(LightMaskMode::Solid)] = kFaintestShownInGround;
    SpreadAcrossCorners();
    // Light that has crossed a corner goes on from there in straight lines.
    BlurPass();
}

float LightMap::ToEye(float brightness) {
    constexpr float kDim = 0.6f;
    constexpr float kLift = 0.7f;
    // From 0.6 upward nothing changes. A brightness of 0.3 has a dimness of 0.5 and becomes 0.3 *
    // 1.175 = 0.3525.
    const float dimness = std::max(1 - brightness / kDim, 0.0f);
    return brightness * (1 + kLift * dimness * dimness);
}

void LightMap::SuitToEye() {
    constexpr float kPure = 0.5f;
    constexpr float kWhitening = 1;
    for (Vector3& light : std::span(_colors.data(), static_cast<std::size_t>(Width * Height))) {
        const float brightest = std::max({light.X, light.Y, light.Z});
        // Above 0 only where the faintest channel is below half of the brightest. Pure red of 1,
        // 0, 0 gives 0.5 and turns into 1, 0.5, 0.5; the brightest channel keeps its value.
        const float purity = kPure * brightest - std::min({light.X, light.Y, light.Z});
        if (purity > 0) {
            light = Vector3::Lerp(light, Vector3(brightest), kWhitening * purity / brightest);
        }
        // Black cells are skipped, as the scaling divides by the brightest channel.
        if (brightest > 0) {
            light *= ToEye(brightest) / brightest;
        }
    }
}

/// Sums, in truth: only the proportions of the channels count.
void LightMap::AverageColumns(int start, int end) {
    for (int x = Max(start, 0); x < Min(end, Width); ++x) {
        const Vector3* line = _colors.data() + IndexOf(x, 0);
        Vector3* averages = _columnAverages.data() + IndexOf(x, 0);
        Vector3 sum;
        // A window of 15 cells slides down the column. It starts above the map so that it is
        // filled by row 0. At y = 8 it takes in cell 15 and drops cell 0, which leaves 1 to 15.
        for (int y = -kHueReach; y < Height; ++y) {
            sum += y + kHueReach < Height ? line[y + kHueReach] : Vector3();
            sum -= y - kHueReach > 0 ? line[y - kHueReach - 1] : Vector3();
            if (y >= 0) {
                averages[y] = sum;
            }
        }
    }
}

void LightMap::AverageRows(int start, int end) {
    // One sum per row, owned by this call, so that ranges can run side by side and whole columns
    // are read as they lie in memory.
    std::vector<Vector3> sums(static_cast<std::size_t>(Height));
    const auto add = [&](int x, float sign) {
        if (x >= 0 && x < Width) {
            const Vector3* column = _columnAverages.data() + IndexOf(x, 0);
            for (std::size_t y = 0; y < sums.size(); ++y) {
                sums[y] += column[y] * sign;
            }
        }
    };
    start = Max(start, 0);
    // Fills the window except for its last column, which the loop below adds. This reaches into
    // columns outside the range, so the column sums of the whole map must be ready by now.
    for (int x = start - kHueReach; x < start + kHueReach; ++x) {
        add(x, 1);
    }
    for (int x = start; x < Min(end, Width); ++x) {
        add(x + kHueReach, 1);
        std::ranges::copy(sums, _averages.data() + IndexOf(x, 0));
        add(x - kHueReach, -1);
    }
}

void LightMap::BlendHuesInGround() {
    const auto size = static_cast<std::size_t>(Width * Height);
    _averages.resize(size);
    _columnAverages.resize(size);
    ShareLines(0, Width, [this](int start, int end) { AverageColumns(start, end); });
    ShareLines(0, Width, [this](int start, int end) { AverageRows(start, end); });
    const auto brightest = [](const Vector3& light) { return std::max({light.X, light.Y, light.Z}); };
    // Steps in the surface would throw upright bands of light, were they not softened sideways.
    std::vector<float> last(static_cast<std::size_t>(Height));
    for (int x = 0; x < Width; ++x) {
        const int toNext = x + 1 < Width ? Height : 0;
        for (int y = 0; y < Height; ++y) {
            const int index = IndexOf(x, y);
            Vector3& light = _colors[index];
            const float own = brightest(light);
            // The column to the left has been recoloured already, so the smoothing needs its
            // brightness from before that.
            const float before = std::exchange(last[static_cast<std::size_t>(y)], own);
            const Vector3& hue = _averages[static_cast<std::size_t>(index)];
            // Unlit ground stays dark, and a lit cell is part of its own sum, so there is a hue to
            // divide by.
            if (_mask[index] == LightMaskMode::Solid && own > 0) {
                // The weights are 1, 2 and 1: neighbours of 0.2 and 0.8 around 0.4 give 1.8 / 4 =
                // 0.45, and the hue is scaled until its brightest channel has that value.
                light = hue * ((before + 2 * own + brightest(_colors[index + toNext])) / (4 * brightest(hue)));
            }
        }
    }
}

/// A step to a diagonal neighbour fades like the lighter way around the corner, shortened to the length of the
/// diagonal.
void LightMap::SpreadAcrossCorners() {
    constexpr float kShortening = std::numbers::sqrt2_v<float> / 2;
    Array<Vector3, 4> halves;
    // A diagonal counts as 1.41 steps, one half paid in the cell it leaves and one at the corner.
    // In air that leaves 0.875 of the light, against 0.828 for two straight steps.
    for (int mode = 0; mode < halves.Length(); ++mode) {
        const Vector3 decay = _decayColors[mode];
        halves[mode] = {std::pow(decay.X, kShortening), std::pow(decay.Y, kShortening), std::pow(decay.Z, kShortening)};
    }
    // By the two corners between which it passes.
    Array<Vector3, 16> lighterHalves;
    // The index is 4 times the mask of one corner plus the mask of the other, just as the step
    // below computes it.
    for (int pair = 0; pair < lighterHalves.Length(); ++pair) {
        lighterHalves[pair] = Vector3::Max(halves[pair / 4], halves[pair % 4]);
    }
    // Bare arrays, as this is a large part of all lighting.
    Vector3* colors = _colors.data();
    const LightMaskMode* mask = _mask.data();
    const Vector3* half = halves.data();
    const Vector3* lighterHalf = lighterHalves.data();
    const float* faintest = _faintest.data();
    const auto step = [=](int from, int to, int corner, int otherCorner) {
        const int corners = 4 * static_cast<int>(mask[corner]) + static_cast<int>(mask[otherCorner]);
        const Vector3 carried = colors[from] * half[static_cast<int>(mask[from])] * lighterHalf[corners];
        if (std::max({carried.X, carried.Y, carried.Z}) >= faintest[static_cast<int>(mask[to])]) {
            Raise(colors[to], carried);
        }
    };
    // Reads only the one column and writes only to the next, so the order of the rows does not
    // matter.
    const auto spreadColumn = [&](int column, int nextColumn) {
        for (int y = 1; y < Height; ++y) {
            const int upper = IndexOf(column, y - 1);
            const int nextUpper = IndexOf(nextColumn, y - 1);
            step(upper, nextUpper + 1, upper + 1, nextUpper);
            step(upper + 1, nextUpper, upper, nextUpper + 1);
        }
    };
    // The order of the columns does matter: what was raised in one is carried on to the next, so
    // light runs along whole diagonals in one sweep.
    for (int x = 1; x < Width; ++x) {
        spreadColumn(x - 1, x);
    }
    for (int x = Width - 1; x > 0; --x) {
        spreadColumn(x, x - 1);
    }
}

// Both ends are included, and the sign of the stride decides how the end is recognised.
void LightMap::BlurLine2(int startIndex, int endIndex, int stride) {
    Vector3 carried;
    for (int index = startIndex; stride > 0 ? index <= endIndex : index >= endIndex; index += stride) {
        Raise(_colors[index], carried);
        // Through air at 0.04, full light goes 1, 0.96, 0.92. Once the rest falls below 0, it
        // raises nothing in cells that hold 0 or more.
        carried = _colors[index] - Decay(_mask[index]);
    }
}

void LightMap::ExecutePartialBlur(int pass) {
    if (Width <= 0 || Height <= 0) {
        return;
    }
    const int padding = NonVisiblePadding;
    if (pass == 0 || pass == 2) {
        for (int x = 0; x < Width; ++x) {
            // The second sweep starts from what the first one left. Each stops the padding short
            // of its far end, so with a padding of 0 both cover the whole column.
            BlurLine2(IndexOf(x, 0), IndexOf(x, Height - 1 - padding), 1);
            BlurLine2(IndexOf(x, Height - 1), IndexOf(x, padding), -1);
        }
    } else if (pass == 1 || pass == 3) {
        for (int y = 0; y < Height; ++y) {
            // Pass 1 goes right and then left, pass 3 left and then right.
            for (const bool rightward : {pass == 1, pass != 1}) {
                if (rightward) {
                    BlurLine2(IndexOf(0, y), IndexOf(Width - 1 - padding, y), Height);
                } else {
                    BlurLine2(IndexOf(Width - 1, y), IndexOf(padding, y), -Height);
                }
            }
        }
    }
}

} // namespace sod
