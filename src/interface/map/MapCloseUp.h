#pragma once

#include "framework/graphics/SpriteBatchItem.h"

namespace sod {

struct MapView;
class OffscreenCanvas;

/// The large map from so near that a block would stand for a plant, a trunk or a chair: there the ground is drawn as
/// ever, and what stands on it as in the world. Main thread only.
class MapCloseUp {
public:
    MapCloseUp();
    ~MapCloseUp();
    static bool Suits(const MapView& view);

    /// Before the two calls below: notes what is there, unless that has just been done.
    void LookAt(const MapView& view);
    void DrawGround(const MapView& view) const;
    void DrawThings(const MapView& view);

private:
    static Rectangle CellsIn(const MapView& view);
    void PaintGround();
    void DrawThingsAnew(const MapView& view) const;
    void DrawSprites(const MapView& view);
    /// In the map's pixels, which are larger than those of the world as it is shown.
    void DrawCoarsely(const MapView& view);
    /// Makes room for a picture of the screen in pixels of art.
    void FitCanvas();

    std::shared_ptr<Texture2D> _ground;
    engine::TexturePtr _texels;
    std::vector<Point> _things;
    /// Grass, vines and the like are among them, which from farther off would be specks.
    bool _hasPlants = false;
    /// The things as they were last drawn, at which scale and place; 0 if that was before the last look.
    std::vector<SpriteBatchItem> _sprites;
    float _spritesScale = 0;
    Vector2 _spritesBase;
    /// Where they are drawn first, so that they have the same pixels as the ground.
    std::unique_ptr<OffscreenCanvas> _canvas;
    std::shared_ptr<Texture2D> _picture;
    /// What has been looked at, in which tick, and the last frame that showed it.
    Rectangle _cells;
    std::uint32_t _tick = 0;
    int _frame = 0;
};

} // namespace sod
