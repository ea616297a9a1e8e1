// There is no widget tree: a widget registers its rectangle while it draws and learns at once whether the pointer is
// over it. The rectangles of one draw also tell the next update whether a touch is meant for the interface.
#pragma once

namespace sod {

class Texture2D;

/// A rectangle of interface pixels; the right and bottom edges are outside it.
struct GUIInputRegion {
    void Set(int x0, int x1, int y0, int y1) { *this = {x0, x1, y0, y1}; }
    bool Over(int x, int y) const { return x >= xMin && x < xMax && y >= yMin && y < yMax; }
    /// With a margin all round. An empty region is never hit.
    bool OverExpanded(int x, int y, float expanded) const;

    int xMin = 0;
    int xMax = 0;
    int yMin = 0;
    int yMax = 0;
};

/// While the pointer is over an active interceptor no region reports a hit. A popup activates its own, and turns it
/// off for as long as it draws its own buttons.
struct GUIInputRegionExclusive {
    using IsOverHandler = std::function<bool(Vector2 cursorPosition)>;

    bool Over(int x, int y) const { return Active && isOver(Vector2(x, y)); }

    IsOverHandler isOver;
    bool Active = false;
};

/// One for each local user. Main thread only.
class GUIInputRegionManager {
public:
    using Interceptor = std::shared_ptr<GUIInputRegionExclusive>;

    /// The current user's.
    static inline GUIInputRegionManager* Instance = nullptr;

    /// The new manager becomes `Instance`.
    static std::unique_ptr<GUIInputRegionManager> Create();
    ~GUIInputRegionManager();

    Vector2 MousePosition() const { return {_mouseX, _mouseY}; }
    /// Unless `inUISpace`, the position is in pixels of the world's camera.
    void SetMousePosition(int x, int y, bool inUISpace);

    /// Between these two, nothing is registered and nothing is hit.
    void DisableAllPicking() { _disableAllRegions = true; }
    void RenablePicking() { _disableAllRegions = false; }

    /// True when the pointer is inside, and is not intercepted, dragging something or outside the clipping.
    bool RegisterInputRegion(int xMin, int xMax, int yMin, int yMax);
    bool RegisterInputRegion(Rectangle rect);
    bool RegisterInputRegion(int x, int y, Vector2 size);
    bool RegisterInputRegion(int x, int y, const Texture2D* texture, float scale, Vector2 padding = {});

    /// The interceptor starts inactive, and lasts until it is unregistered.
    Interceptor RegisterPickingInterceptor(GUIInputRegionExclusive::IsOverHandler handler);
    /// May be called from the interceptor's own handler.
    void UnregisterPickingInterceptor(const Interceptor& region);
    bool IsIntercepted(Vector2 uiPosition);
    bool IsOverExclusiveRegion() { return IsIntercepted(MousePosition()); }

    /// Of the regions registered since `Clear`, with no regard to interceptors.
    bool IsOverRegion() const { return IsPositionOverUI(MousePosition()); }
    /// The same with a fingertip's margin.
    bool IsOverRegionExpanded() const;
    bool IsPositionOverUI(Vector2 uiPosition) const;

    /// Forgets the regions, but not the interceptors.
    void Clear() { _currentRegion.Clear(); }

    bool _disableAllRegions = false;
    int _mouseX = 0;
    int _mouseY = 0;

private:
    bool _checkingExclusiveRegions = false;
    List<Interceptor> _exclusiveRegion;
    List<Interceptor> _prendingExclusiveRegionRemoves;
    List<GUIInputRegion> _currentRegion;
};

} // namespace sod
