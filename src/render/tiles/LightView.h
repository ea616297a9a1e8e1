// The light map as the drawing loops read it.
#pragma once

#include "base/math/Channels.h"
#include "framework/graphics/VertexColors.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"

namespace sod {

constexpr bool IsBlack(Color light) {
    return light.R == 0 && light.G == 0 && light.B == 0;
}

/// The current user's light, for the length of one pass. Cells outside the light map are black.
class LightView {
public:
    LightView() {
        if (const LightMap* map = Lighting::GetLightMap(_region); map && !map->_colors.empty()) {
            _colors = map->_colors.data();
            _columnHeight = map->Height;
            _region.Width = Clamp(_region.Width, 0, map->Width);
            _region.Height = Clamp(_region.Height, 0, map->Height);
        } else {
            _region = {};
        }
    }

    /// In light units, where 1 is full light.
    [[gnu::always_inline]] Vector3 At(int x, int y) const {
        const auto column = static_cast<unsigned>(x - _region.X);
        const auto row = static_cast<unsigned>(y - _region.Y);
        if (column >= static_cast<unsigned>(_region.Width) || row >= static_cast<unsigned>(_region.Height)) {
            return {};
        }
        return _colors[column * _columnHeight + row];
    }

    /// The light of a cell and of the eight around it, by column and row.
    using Neighbourhood = std::array<std::array<Channels, 3>, 3>;
    [[gnu::always_inline]] Neighbourhood Around(int x, int y) const {
        Neighbourhood lights;
        const auto left = static_cast<unsigned>(x - 1 - _region.X);
        const auto top = static_cast<unsigned>(y - 1 - _region.Y);
        const bool isInside = left < static_cast<unsigned>(Max(_region.Width - 2, 0)) &&
                              top < static_cast<unsigned>(Max(_region.Height - 2, 0));
        for (int column = 0; column < 3; column++) {
            for (int row = 0; row < 3; row++) {
                lights[column][row] = ToChannels(isInside ? _colors[(left + column) * _columnHeight + top + row]
                                                          : At(x + column - 1, y + row - 1));
            }
        }
        return lights;
    }

    Color ColorAt(int x, int y) const { return ToColor(At(x, y) * lightGlobal255); }

    /// Each corner of the cell takes the mean of the four cells that touch it.
    VertexColors Corners(int x, int y, float opacity = 1) const {
        return Corners(x, y, opacity, static_cast<int>(255 * opacity));
    }

    VertexColors Corners(int x, int y, float brightness, int alpha) const {
        const Neighbourhood lights = Around(x, y);
        const auto pairs = [&lights](int column) {
            return std::pair(lights[column][0] + lights[column][1], lights[column][1] + lights[column][2]);
        };
        const auto [upperLeft, lowerLeft] = pairs(0);
        const auto [upper, lower] = pairs(1);
        const auto [upperRight, lowerRight] = pairs(2);

        const float scale = lightGlobal255 * 0.25f * brightness;
        return {sod::ToColor((upperLeft + upper) * scale, alpha), sod::ToColor((upper + upperRight) * scale, alpha),
                sod::ToColor((lower + lowerRight) * scale, alpha), sod::ToColor((lowerLeft + lower) * scale, alpha)};
    }

    /// Whether any light falls on the cell or on one of the eight around it.
    bool ReachesAround(int x, int y) const {
        Channels brightest{};
        for (const auto& column : Around(x, y)) {
            for (const Channels& light : column) {
                brightest = brightest > light ? brightest : light;
            }
        }
        return Max(Max(brightest[0], brightest[1]), brightest[2]) * lightGlobal255 >= 1;
    }

    /// From channels that run to 255 and beyond.
    [[gnu::always_inline]] static Color ToColor(Vector3 light, int alpha = 255) {
        return sod::ToColor(ToChannels(light), alpha);
    }

    const float lightGlobal255 = Lighting::GlobalBrightness * 255;

private:
    const Vector3* _colors = nullptr;
    unsigned _columnHeight = 0;
    Rectangle _region;
};

/// The light on a place within a quad, `across` and `down` from 0 to 1. It is `Color::Lerp` between the corners, but
/// quick enough to be asked for many times in each cell.
inline Color LightWithin(const VertexColors& corners, float across, float down) {
    const Channels top = Blended(ToChannels(corners.TopLeftColor), ToChannels(corners.TopRightColor), across);
    const Channels bottom = Blended(ToChannels(corners.BottomLeftColor), ToChannels(corners.BottomRightColor), across);
    return ToColor(Blended(top, bottom, down));
}

constexpr int BrightestChannel(Color light) {
    return std::max({light.R, light.G, light.B});
}

/// Whether any of red, green and blue is above the threshold's.
constexpr bool IsBrighterThan(Color light, Color threshold) {
    return light.R > threshold.R || light.G > threshold.G || light.B > threshold.B;
}

} // namespace sod
