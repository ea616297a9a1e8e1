// The icons that lie on the map in layers: spawn points, pylons and pings.
#pragma once

#include "content/assets/SpriteFrame.h"

namespace sod {

class Texture2D;

/// Where one draw of the map shows the world.
class MapOverlayDrawContext {
public:
    struct DrawResult {
        bool IsMouseOver = false;
    };

    /// Draws an icon whose anchor, given as a fraction of its size, is at a place in tiles.
    DrawResult Draw(Texture2D& texture, Vector2 position, Vector2 alignment) const;
    DrawResult Draw(Texture2D& texture, Vector2 position, SpriteFrame frame, Vector2 alignment) const;
    /// An icon that grows under the pointer.
    DrawResult Draw(Texture2D& texture, Vector2 position, Color color, SpriteFrame frame, float scaleIfNotSelected,
                    float scaleIfSelected, Vector2 alignment) const;

    /// The tile at `_mapOffset` on the screen.
    Vector2 _mapPosition;
    Vector2 _mapOffset;
    std::optional<Rectangle> _clippingRect;
    /// Pixels for each tile, and the size of icons.
    float _mapScale = 1;
    float _drawScale = 1;

private:
    Vector2 OnScreen(Vector2 position) const { return (position - _mapPosition) * _mapScale + _mapOffset; }
    bool Clips(Vector2 point) const;
};

class IMapLayer {
public:
    virtual ~IMapLayer() = default;
    /// Sets `text` when the pointer is on one of its icons.
    virtual void Draw(const MapOverlayDrawContext& context, std::string& text) = 0;
};

class MapIconOverlay {
public:
    /// Later layers lie on top.
    MapIconOverlay& AddLayer(std::unique_ptr<IMapLayer> layer);
    void Draw(Vector2 mapPosition, Vector2 mapOffset, std::optional<Rectangle> clippingRect, float mapScale,
              float drawScale, std::string& text) const;

private:
    std::vector<std::unique_ptr<IMapLayer>> _layers;
};

class SpawnMapLayer : public IMapLayer {
public:
    void Draw(const MapOverlayDrawContext& context, std::string& text) override;
};

/// A click on a pylon travels there.
class TeleportPylonsMapLayer : public IMapLayer {
public:
    void Draw(const MapOverlayDrawContext& context, std::string& text) override;
};

class PingMapLayer : public IMapLayer {
public:
    void Draw(const MapOverlayDrawContext& context, std::string& text) override;
};

namespace Main {

/// The game's own overlay.
const MapIconOverlay& MapIcons();

} // namespace Main

} // namespace sod
