#pragma once

#include "content/assets/Asset.h"
#include "engine/graphics/Texture.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

/// A map as it is seen from afar: two pictures with a texel for every few cells. From them whole caves, lakes and lands
/// can be drawn, where single cells would be specks. Main thread only.
class MapOverview {
public:
    /// Cells along the side of a texel.
    static constexpr int kCells = 8;
    /// What a cell adds to its texels, a byte for each channel.
    struct Look {
        /// Air, water, lava and ground. Honey is some water and some lava.
        std::uint32_t share = 0;
        /// The colour of turf, sand, snow and whatever else is as vivid, and how much of it there is.
        std::uint32_t growth = 0;
    };

    /// Starts over for a world of that many cells, of which none are known.
    void Clear(int width, int height);
    bool Suits(int width, int height) const;
    void Replace(int x, int y, Look was, Look is);
    /// Brings the pictures up to date, but for what has changed within the last moments.
    void Refresh();
    const Asset<Texture2D>& Shares() const { return _shares.picture; }
    const Asset<Texture2D>& Growth() const { return _growth.picture; }

private:
    struct Sheet {
        Sheet() = default;
        Sheet(int width, int height);

        engine::TexturePtr texels;
        Asset<Texture2D> picture;
    };

    Sheet _shares;
    Sheet _growth;
    bool _hasChanged = false;
    /// When the pictures were last sent to the device.
    std::uint32_t _tick = 0;
};

} // namespace sod
