// The flames of lights: several faint copies of one picture, each nudged a little.
#pragma once

#include "render/tiles/TileDrawInfo.h"

namespace sod {

/// How far a copy may be nudged along one axis: a whole number from `min` up to `max`, times `pixels`.
struct FlameRange {
    int min = 0;
    int max = 1;
    float pixels = 0;
};

struct TileFlameData {
    /// Draws the copies around a pose. The same seed gives the same picture.
    void Draw(SpriteBatch& batch, const SpritePose& pose) const;

    int flameCount = 0;
    Color flameColor{};
    FlameRange flameRangeX{};
    FlameRange flameRangeY{};
    /// Each copy takes a random near-grey in place of `flameColor`.
    bool flickersInColor = false;
    /// Laid out as the tile's own sheet is.
    Texture2D* flameTexture = nullptr;
    std::uint64_t flameSeed = 0;
};

/// The flames of a tile that is drawn in the wind; none for most types.
TileFlameData GetTileFlameData(int tileX, int tileY, int type, int tileFrameY);

} // namespace sod
