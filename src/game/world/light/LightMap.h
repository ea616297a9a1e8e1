// The light of a block of tiles, and its spreading from cell to cell.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"

namespace sod {

/// What light passes through in a cell.
enum class LightMaskMode : std::uint8_t { None, Solid, Water, Honey };

/// Colours where 1 is full light, stored column by column. The map knows nothing of where in the world it lies.
class LightMap {
public:
    static constexpr int DEFAULT_WIDTH = 203;
    static constexpr int DEFAULT_HEIGHT = 203;
    /// The cells at each end of a line that `BlurPass` carries no light into.
    static constexpr int kBlurPadding = 10;

    LightMap();

    /// The arrays only grow, and the contents are not moved.
    void SetSize(int width, int height);
    void Clear();

    int IndexOf(int x, int y) const { return y + x * Height; }
    Vector3& operator()(int x, int y) { return _colors[IndexOf(x, y)]; }
    const Vector3& operator()(int x, int y) const { return _colors[IndexOf(x, y)]; }
    void GetLight(int x, int y, Vector3& color) const { color = (*this)(x, y); }
    LightMaskMode GetMask(int x, int y) const { return _mask[IndexOf(x, y)]; }
    void SetMaskAt(int x, int y, LightMaskMode mode) { _mask[IndexOf(x, y)] = mode; }
    /// Raises each channel of a cell to at least the light's.
    void Brighten(int x, int y, Vector3 light);

    // What one step costs: a factor for BlurPass, an amount for ExecutePartialBlur.
    float LightDecayThroughAir() const { return Decay(LightMaskMode::None).X; }
    void SetLightDecayThroughAir(float decay) { Decay(LightMaskMode::None) = {decay, decay, decay}; }
    float LightDecayThroughSolid() const { return Decay(LightMaskMode::Solid).X; }
    void SetLightDecayThroughSolid(float decay) { Decay(LightMaskMode::Solid) = {decay, decay, decay}; }
    Vector3& LightDecayThroughWater() { return Decay(LightMaskMode::Water); }
    Vector3& LightDecayThroughHoney() { return Decay(LightMaskMode::Honey); }

    /// Spreads light down and up every column, then both ways along every row, fading by a factor.
    void BlurPass();
    /// Two such passes.
    void Blur();
    /// Lets finished light also take the short way across corners, so that what spread as a diamond becomes round.
    void Round();
    /// Lifts dim light, so that it ends softly, and lets things keep some of their own colours in light of a single
    /// hue.
    void SuitToEye();
    /// What that makes of a brightness.
    static float ToEye(float brightness);
    /// Lets lights of several colours meet in the ground without a seam: it takes its hue from all that is near, and
    /// keeps its brightness.
    void BlendHuesInGround();
    /// The column half of a pass over a range of columns, and the row half over a range of rows.
    void Blur1Pass(int start, int end);
    void Blur2Pass(int start, int end);
    /// One of the four steps, 0 to 3, of the spreading that fades by an amount.
    void ExecutePartialBlur(int pass);

    /// The cells at each end of a line that `ExecutePartialBlur` carries no light into.
    int NonVisiblePadding = 0;
    int Width = DEFAULT_WIDTH;
    int Height = DEFAULT_HEIGHT;
    /// What fell on sunlit cells when the map was filled. The sky may be ahead of it, as at a stroke of lightning.
    Color Daylight{};
    List<Vector3> _colors;
    List<LightMaskMode> _mask;

private:
    Vector3& Decay(LightMaskMode mode) { return _decayColors[static_cast<int>(mode)]; }
    const Vector3& Decay(LightMaskMode mode) const { return _decayColors[static_cast<int>(mode)]; }
    void BlurLine2(int startIndex, int endIndex, int stride);
    void SpreadAcrossCorners();
    void AverageColumns(int start, int end);
    void AverageRows(int start, int end);

    Array<Vector3, 4> _decayColors;
    /// By mask: light fainter than this is not carried on.
    Array<float, 4> _faintest{0.0185f, 0.0185f, 0.0185f, 0.0185f};
    /// The average light around each cell, while hues blend.
    std::vector<Vector3> _averages;
    std::vector<Vector3> _columnAverages;
};

} // namespace sod
