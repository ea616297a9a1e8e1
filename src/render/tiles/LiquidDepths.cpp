// How deep each cell of liquid lies in its pool, and how that colours lava and honey.
#include "base/math/Channels.h"
#include "framework/graphics/VertexColors.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LiquidRenderer.h"

namespace sod {
namespace {

/// Lava grows no darker farther down.
constexpr int kDarkest = 9;

/// How much of the liquid lies above the cell, in cells, up to a limit.
int LiquidAbove(int x, int y, int type, int most) {
    // Each step looks one cell higher and stops at the world's top, at a dry cell or at another
    // liquid. With three cells of the same liquid above and a limit of 2, the answer is 2.
    int depth = 0;
    while (depth < most && y - depth > 0 && Main::tile(x, y - depth - 1).liquid() > 0 &&
           Main::tile(x, y - depth - 1).liquidType() == type) {
        depth++;
    }
    return depth;
}

bool IsSameLiquid(const LiquidRenderer::LiquidDrawCache& one, const LiquidRenderer::LiquidDrawCache& other) {
    return one.IsVisible && other.IsVisible && one.Type == other.Type;
}

/// Thick liquids keep their own colours, whatever light falls on them. Lava has enough light of its own, and honey also
/// shines in little.
void KeepGlowing(VertexColors& colors, int type) {
    for (Color* corner :
         {&colors.TopLeftColor, &colors.TopRightColor, &colors.BottomLeftColor, &colors.BottomRightColor}) {
        const int alpha = corner->A;
        // The corner's alpha goes into every channel, which is white at that opacity. The light
        // that was there is dropped.
        if (type == Tile::Liquid_Lava) {
            *corner = Color(alpha, alpha, alpha, alpha);
            continue;
        }
        const int brightest = Max(int{corner->R}, Max(int{corner->G}, int{corner->B}));
        // Lifts the middle of the range and leaves both ends alone: 100 becomes 100 + 100 * 155 /
        // 400 = 138, while 0 and 255 stay. The corner then moves 60% of the way to that grey.
        const int shine = brightest + brightest * (255 - brightest) / 400;
        *corner = ToColor(Blended(ToChannels(*corner), ToChannels(Color(shine, shine, shine, alpha)), 0.6f));
    }
}

} // namespace

// Fills in `Depth` for the whole draw area. The cache lies column by column, so the sprite before
// one in the same column is the cell above it, and one `height` further on is the cell to the
// right.
void LiquidRenderer::MeasureDepths() {
    _hasSteepDepths = false;
    if (!_hasDepths) {
        return;
    }
    const int height = _drawArea.Height;
    // What lies under a roof is as deep as the rest of its pool, which is found from either side.
    const auto measure = [&](int column, int beside) {
        for (int row = 0; row < height; row++) {
            LiquidDrawCache& sprite = _drawCache[column * height + row];
            if (!sprite.IsVisible) {
                continue;
            }
            // The top row has no cached cell above it, so the tiles beyond the area are counted.
            // Rows below build on the row before.
            int depth = row == 0 ? LiquidAbove(_drawArea.X + column, _drawArea.Y, sprite.Type, kMaxDepth) : 0;
            // Where a surface bends down into a pool, it is one for both of its cells.
            const bool goesOnAbove =
                row > 0 && IsSameLiquid(sprite, *(&sprite - 1)) && !(&sprite - 1)->IsInAir && !sprite.IsSurfaceInMotion;
            if (goesOnAbove) {
                depth = Min((&sprite - 1)->Depth + 1, kMaxDepth);
            }
            // Kept before the neighbour is asked, to tell later whether the depth came from this
            // column or from the side.
            const int belowSurface = depth;
            if (beside >= 0 && beside < _drawArea.Width && !sprite.IsSurfaceInMotion) {
                // The column beside was finished just before in this sweep, so a depth travels
                // across a whole pool in one go. A cell under a roof with a count of 0 next to a
                // depth of 5 becomes 5.
                if (const LiquidDrawCache& other = _drawCache[beside * height + row]; IsSameLiquid(sprite, other)) {
                    depth = Max(depth, int{other.Depth});
                }
            }
            // The second sweep can raise what the first one found but not lower it.
            sprite.Depth = static_cast<std::uint8_t>(Max(depth, int{sprite.Depth}));
            // Falling liquid has no depth. Next to a pool this makes a sudden step, so the easing
            // is asked for.
            if (sprite.IsInAir) {
                sprite.Depth = 0;
                _hasSteepDepths = true;
            }
            // The second time what lies above is known for good.
            _hasSteepDepths = _hasSteepDepths || (beside > column && goesOnAbove && sprite.Depth > belowSurface);
        }
    };
    for (int column = 0; column < _drawArea.Width; column++) {
        measure(column, column - 1);
    }
    // Has to run after the sweep from the left, whose depths it builds on.
    for (int column = _drawArea.Width - 1; column >= 0; column--) {
        measure(column, column + 1);
    }
    if (_hasSteepDepths) {
        EaseDepths();
    }
}

// Smooths sudden steps in `Depth`. It first finds each cell's way to the nearest open surface,
// then caps the depth by it, evens out neighbours, and at last gathers the depths at the cells'
// corners for `CornerDepthsOf`.
void LiquidRenderer::EaseDepths() {
    const int height = _drawArea.Height;
    const int count = height * _drawArea.Width;
    // Filled in index order, so that walking it forwards meets the cells above and to the left
    // first, and walking it backwards those below and to the right.
    _wetCells.Clear();
    for (int index = 0; index < count; index++) {
        LiquidDrawCache& sprite = _drawCache[index];
        sprite.CornerSum = sprite.CornerCells = 0;
        if (!sprite.IsVisible) {
            continue;
        }
        _wetCells.Add(index);
        // The limit stands for a surface not found yet. Cells under a roof keep it until the
        // spreading reaches them.
        sprite.ToSurface = kMaxDepth;
        if (sprite.IsInAir) {
            sprite.ToSurface = 0;
            continue;
        }
        const int row = index % height;
        if (row > 0 && IsSameLiquid(sprite, _drawCache[index - 1])) {
            continue;
        }
        const int x = _drawArea.X + index / height;
        const int above = row == 0 ? LiquidAbove(x, _drawArea.Y, sprite.Type, kMaxDepth) : 0;
        // The cell over the liquid must be open for this to be a surface. In the top row that cell
        // may lie above the area, and the liquid in between counts as distance.
        if (!WorldGen::SolidOrSlopedTile(x, _drawArea.Y + row - above - 1)) {
            sprite.ToSurface = static_cast<std::uint8_t>(above);
        }
    }

    // The foot of a stream that lies on a pool belongs to its surface, and makes it no deeper.
    constexpr int kHighestFoot = 2;
    const auto isUnderFoot = [&](int index, int beside) {
        // True for a cell with one or two cells of its liquid above it, next to a surface cell
        // that has more of the same liquid below. The row tests keep `beside + 1` in its own
        // column.
        const int row = index % height;
        if (_drawCache[index].ToSurface == 0 || row == 0 || row + 1 == height || beside < 0 || beside >= count ||
            _drawCache[beside].ToSurface > 0 || _drawCache[beside].IsInAir || _drawCache[beside + 1].IsInAir ||
            !IsSameLiquid(_drawCache[index], _drawCache[beside]) ||
            !IsSameLiquid(_drawCache[index], _drawCache[beside + 1])) {
            return false;
        }
        int foot = 0;
        // Stops at 3, which is enough to know that the stream is too high to be a foot.
        while (foot <= kHighestFoot && foot < row && IsSameLiquid(_drawCache[index], _drawCache[index - foot - 1])) {
            foot++;
        }
        return foot > 0 && foot <= kHighestFoot;
    };
    // A cell set to 0 here can serve as the surface for the next column, so a wide foot is crossed
    // from the left, and in the loop after this one from the right.
    for (const int index : _wetCells) {
        if (isUnderFoot(index, index - height)) {
            _drawCache[index].ToSurface = 0;
        }
    }
    for (int last = _wetCells.Count() - 1; last >= 0; last--) {
        if (isUnderFoot(_wetCells[last], _wetCells[last] + height)) {
            _drawCache[_wetCells[last]].ToSurface = 0;
        }
    }

    // Water that runs out of its pool below lets no light in there.
    const auto isOutlet = [&](int index, int other) {
        // Closes the way in both directions: the pool cell does not hear from the falling water
        // below it, nor the falling water from the pool above.
        return _drawCache[index].Type == Tile::Liquid_Water &&
               (other == index + 1 ? !_drawCache[index].IsInAir && _drawCache[other].IsInAir
                                   : other == index - 1 && _drawCache[index].IsInAir && !_drawCache[other].IsInAir);
    };
    // Each cell hears from the four around it, first from the upper left and then from the lower right.
    const auto spread = [&](auto hear) {
        const auto hearFrom = [&](int index, int other) {
            // Depths pass between visible cells of the same liquid only, so lava beside water has
            // no effect on it.
            if (IsSameLiquid(_drawCache[index], _drawCache[other]) && !isOutlet(index, other)) {
                hear(_drawCache[index], _drawCache[other]);
            }
        };
        for (const int index : _wetCells) {
            if (index % height > 0) {
                hearFrom(index, index - 1);
            }
            if (index >= height) {
                hearFrom(index, index - height);
            }
        }
        for (int last = _wetCells.Count() - 1; last >= 0; last--) {
            const int index = _wetCells[last];
            if (index % height < height - 1) {
                hearFrom(index, index + 1);
            }
            if (index + height < count) {
                hearFrom(index, index + height);
            }
        }
    };
    // Nothing is deeper than the way to the nearest surface, and what rises under a roof grows brighter by degrees.
    spread([](LiquidDrawCache& sprite, const LiquidDrawCache& other) {
        // One step to a neighbour costs 1: beside a cell with 2, a cell that still holds the limit
        // comes down to 3.
        sprite.ToSurface = static_cast<std::uint8_t>(Min(int{sprite.ToSurface}, other.ToSurface + 1));
    });
    // Must wait until the distances have spread, or cells with no surface found yet would keep too
    // great a depth.
    for (const int index : _wetCells) {
        _drawCache[index].Depth = Min(_drawCache[index].Depth, _drawCache[index].ToSurface);
    }
    spread([](LiquidDrawCache& sprite, const LiquidDrawCache& other) {
        // Raises a cell to one less than its neighbour: a 2 next to an 8 becomes 7, and the cell
        // after it at least 6.
        sprite.Depth = static_cast<std::uint8_t>(Max(int{sprite.Depth}, other.Depth - 1));
    });

    for (const int index : _wetCells) {
        const int depth = _drawCache[index].Depth;
        // A corner is stored with the cell whose upper left it is. A cell's right corners
        // therefore belong to the next column, and those past the last column are left out.
        const auto addTo = [&](int corner, int cornerDepth) {
            if (corner < count) {
                // Clamped to 9 and added by at most four cells, the sum stays within 36 and fits
                // its byte.
                _drawCache[corner].CornerSum += static_cast<std::uint8_t>(Min(cornerDepth, kDarkest));
                _drawCache[corner].CornerCells++;
            }
        };
        addTo(index, depth);
        addTo(index + height, depth);
        // In the last row, the next index would be the top of another column.
        if (index % height < height - 1) {
            // The bottom of a pool cell is one deeper than its top. A 0 above a 1 thus both give 1
            // for the corner between them, while falling liquid stays even.
            const int below = _drawCache[index].IsInAir ? depth : depth + 1;
            addTo(index + 1, below);
            addTo(index + height + 1, below);
        }
    }
}

int LiquidRenderer::DepthAt(int x, int y) const {
    // A 0 can mean the surface, a cell without liquid or one outside the area.
    if (!_hasDepths || !_drawArea.Contains(x, y)) {
        return 0;
    }
    const LiquidDrawCache& sprite = _drawCache[DrawIndex(x, y)];
    return sprite.IsVisible ? sprite.Depth : 0;
}

// `sprite` must be the element inside the cache and not a copy, because its neighbours are reached
// from its address.
LiquidRenderer::CornerDepths LiquidRenderer::CornerDepthsOf(const LiquidDrawCache& sprite, int x, int y) const {
    CornerDepths depths(sprite.Depth);
    // Without steep steps the one depth is enough. In the last column and row the corners beyond
    // do not exist, so those cells stay with it too.
    if (_hasSteepDepths && x < _drawArea.Right() - 1 && y < _drawArea.Bottom() - 1) {
        const auto at = [](const LiquidDrawCache& corner) {
            // The mean in fractions of a cell. A visible sprite has added itself to all four of
            // its corners, so the count is not 0.
            return CornerDepths::kSteps * corner.CornerSum / corner.CornerCells;
        };
        const LiquidDrawCache* right = &sprite + _drawArea.Height;
        depths.topLeft = at(sprite);
        depths.topRight = at(*right);
        depths.bottomLeft = at(*(&sprite + 1));
        depths.bottomRight = at(*(right + 1));
    }
    return depths;
}

void LiquidRenderer::ShadeThick(VertexColors& colors, int type, const CornerDepths& depths) {
    // Honey is brightest at its surface, and lava turns from yellow into a glowing red.
    constexpr int kDeepest = kDarkest * CornerDepths::kSteps;
    // Built once, on the first call, with an entry for each depth step.
    static const Array<Vector3, kDeepest + 1> kLava = [] {
        Array<Vector3, kDeepest + 1> shades{};
        for (int step = 0; step < shades.Length(); step++) {
            const float share = ToFloat(step) / kDeepest;
            // Changes fast near the surface and slowly farther down: halfway, the share is already
            // 0.75.
            const float eased = 1 - (1 - share) * (1 - share);
            shades[step] = Vector3::Lerp(Vector3(1), Vector3(0.88f, 0.46f, 0.6f), eased);
        }
        return shades;
    }();
    // Has to come before the dimming, since it overwrites lava's corners and would wipe the shades
    // out.
    KeepGlowing(colors, type);
    const auto dim = [type](Color& corner, int depth) {
        // Honey loses 0.08 for each cell, so 2 cells leave 0.84, and from 3.75 cells on it stays
        // at 0.7.
        const Vector3 share = type == Tile::Liquid_Lava
                                  ? kLava[Min(depth, kDeepest)]
                                  : Vector3(Max(1 - 0.08f * ToFloat(depth) / CornerDepths::kSteps, 0.7f));
        corner = ToColor(ToChannels(corner) * ToChannels(share), corner.A);
    };
    dim(colors.TopLeftColor, depths.topLeft);
    dim(colors.TopRightColor, depths.topRight);
    dim(colors.BottomLeftColor, depths.bottomLeft);
    dim(colors.BottomRightColor, depths.bottomRight);
}

// Works in whole numbers where 256 is 1. Light runs from one and a half times at the surface down
// to about 0.6 at 14 cells, and stays there.
void LiquidRenderer::FadeInCaves(VertexColors& colors, float opacity, const CornerDepths& depths) {
    constexpr int kDeepest = 14 * CornerDepths::kSteps;
    constexpr int kOne = 256;
    constexpr int kAtSurface = kOne * 3 / 2;
    constexpr int kInDepths = kOne * 3 / 5;
    const int share = ToInt(kOne * opacity);
    const auto fade = [share](Color& corner, int depth) {
        // At opacity 1 and 7 cells this gives 384 - 231 / 2 = 269, which turns a channel of 200
        // into 210.
        const int light = (kAtSurface - (kAtSurface - kInDepths) * Min(depth, kDeepest) / kDeepest) * share / kOne;
        // Near the surface the factor is above 1, so 200 would become 300 without the cap.
        const auto lit = [light](int channel) { return Min(channel * light / kOne, 255); };
        // Alpha follows the opacity alone, so depth darkens the liquid without making it any
        // clearer.
        corner = Color(lit(corner.R), lit(corner.G), lit(corner.B), corner.A * share / kOne);
    };
    fade(colors.TopLeftColor, depths.topLeft);
    fade(colors.TopRightColor, depths.topRight);
    fade(colors.BottomLeftColor, depths.bottomLeft);
    fade(colors.BottomRightColor, depths.bottomRight);
}

} // namespace sod
