#pragma once

#include "base/core/DateTime.h"
#include "interface/map/MapTextures.h"
#include "interface/navigation/pages/GUIControllerFullScreenMap.h"

namespace sod {

class ContentManager;
struct MapView;

/// One user's map: the small one of the HUD, the one that fills the screen, and the buttons that lead there.
class GUIMap {
public:
    enum class MinimapFrameStyle { Default, Golden, Remix, Sticks, StoneGold, TwigLeaf, Leaf, Retro, Valkyrie };

    /// Once or more in a frame: reads the map's input, and draws whichever map is open.
    void DrawMap();
    /// Keeps the next tap on the large map from completing a double tap.
    void ResetMapPing() { _lastPingMouseDownTime.reset(); }
    /// A pinch must not start there. The position is in pixels of the screen.
    bool IsCursorOverFullScreenMapControls(Vector2 position) const;
    void LoadDefaultZoom();

    /// Brings the pictures of the map up to date with what has been seen.
    void DrawToMap() { _textures.DrawToMap(); }
    /// Draws a section of the world onto the map, a block with each call; false once it is done.
    std::function<bool()> DrawToMap_Section_Sliced(int secX, int secY) {
        return _textures.DrawToMap_Section_Sliced(secX, secY);
    }

    /// Loads the toggle's icons in the current frame style.
    void LoadContent(ContentManager& content);
    MinimapFrameStyle ActiveFrameStyle() const { return _activeFrameStyle; }
    void SetActiveFrameStyle(MinimapFrameStyle style);

    /// The size of the widest world view, in pixels, while the map fills the screen; else that of the current one.
    static int WorldScreenWidth();
    static int WorldScreenHeight();

    bool miniMapEnabled = true;
    std::string BackingMiniTextureId;
    std::string BackingLargeTextureId;

private:
    // The steps of `DrawMap`, in their order.
    void DrawUnavailable();
    void UpdateFocus();
    void UpdateMinimapToggle();
    void UpdateMapButton();
    void UpdateZoomControls();
    void DrawMinimap();
    void DrawFullScreenMap();
    void DrawToggleButton();
    void ToggleFullScreenMap();
    void Open();

    // The steps of the large map.
    void DragWithPointer(Vector2& centre, float scale);
    void PanWithGamepad(Vector2& centre, float scale) const;
    void PingOnDoubleTap(const MapView& view);
    void DrawTextures(const MapView& view) const;
    void ApplyZoomControls();

    MapTextures _textures;
    GUIControllerFullScreenMap _controller;
    MinimapFrameStyle _activeFrameStyle = MinimapFrameStyle::Default;
    // The toggle's icons, which say what it will do.
    std::shared_ptr<Texture2D> miniMapOpen;
    std::shared_ptr<Texture2D> miniMapClosed;

    /// The press that is being held began on the map.
    bool grabbedMap = false;
    /// It comes back with the map.
    bool _minimapWasEnabled = false;
    // Held in this frame.
    bool minimapPressed = false;
    bool mapPressed = false;
    bool mapPressedLast = false;
    bool mapZoomInPressed = false;
    bool mapZoomOutPressed = false;
    bool mapZoomResetPressed = false;
    float ZoomInButtonScale = 1;
    float ZoomOutButtonScale = 1;
    float ZoomDefaultButtonScale = 1;
    float ToggleButtonScale = 1;
    float MapButtonScale = 1;
    /// The last tap that may become a double tap.
    std::optional<TimeSpan> _lastPingMouseDownTime;
    Vector2 _lastPingMousePosition;
    /// The frame of the last opening or closing.
    int LastFrame = -1;
};

} // namespace sod
