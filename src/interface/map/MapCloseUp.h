#pragma once

#include "framework/graphics/Texture2D.h"

namespace sod {

struct MapView;

/// The large map from so near that a block would stand for a plant, a trunk or a chair: there the ground is drawn as
/// ever, and what stands on it as in the world. Main thread only.
class MapCloseUp {
public:
    static bool Suits(const MapView& view);
    /// The cells on the screen.
    static Rectangle CellsIn(const MapView& view);

    /// Gives a picture that begins with the first of the cells and has a texel for each, and notes what stands there.
    Texture2D& PaintGround(Rectangle cells);
    /// Draws what the last call has noted.
    void DrawThings(const MapView& view, Rectangle cells) const;

private:
    class Light;

    std::shared_ptr<Texture2D> _ground;
    engine::TexturePtr _texels;
    std::shared_ptr<Light> _light;
    std::vector<Point> _things;
    /// What the picture shows, and since which tick.
    Rectangle _cells;
    std::uint32_t _tick = 0;
};

} // namespace sod
