/*
 * Answers a widget's question whether the pointer is on it, and keeps the rectangle for later
 * touch tests. SetMousePosition stores the pointer in interface pixels, and registration compares
 * against that stored pair, so it has to be set before widgets draw. A registered rectangle enters
 * the list before interceptors, dragging and clipping are asked about, so the list also holds
 * rectangles that reported no hit. Interceptors live in a list of their own, which may change
 * while their handlers run.
 */
#include "interface/core/GUIInputRegionManager.h"

#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/cursors/XNAUIInputLayer.h"

namespace sod {

bool GUIInputRegion::OverExpanded(int x, int y, float expanded) const {
    // The margin would give an empty region an area: with xMin and xMax both 10 and a margin of 5,
    // x from 5 to 14 would count as inside.
    if (xMin >= xMax || yMin >= yMax) {
        return false;
    }
    return x >= xMin - expanded && x < xMax + expanded && y >= yMin - expanded && y < yMax + expanded;
}

std::unique_ptr<GUIInputRegionManager> GUIInputRegionManager::Create() {
    auto manager = std::make_unique<GUIInputRegionManager>();
    Instance = manager.get();
    return manager;
}

GUIInputRegionManager::~GUIInputRegionManager() {
    // A later Create may already have put another manager in Instance, and that one must stay.
    if (Instance == this) {
        Instance = nullptr;
    }
}

void GUIInputRegionManager::SetMousePosition(int x, int y, bool inUISpace) {
    if (inUISpace) {
        _mouseX = x;
        _mouseY = y;
        return;
    }
    const XNAUICameraSettings& ui = *XNAEmberRunner::_instance->UICameraSettings;
    const XNAWorldCameraSettings& world = *XNAEmberRunner::_instance->WorldCameraSettings;
    // The scaled value is truncated before the offset is added. A virtual width of 960, a camera
    // width of 1920 and an offset of 20 turn x = 101 into 50, then 70.
    _mouseX = ToInt(x * (ToFloat(ui.realVirtualScreenWidth) / world._cameraWidth)) + ui.realVirtualScreenOffsetX;
    _mouseY = ToInt(y * (ToFloat(ui.realVirtualScreenHeight) / world._cameraHeight)) + ui.realVirtualScreenOffsetY;
}

bool GUIInputRegionManager::RegisterInputRegion(int xMin, int xMax, int yMin, int yMax) {
    if (_disableAllRegions) {
        return false;
    }
    const GUIInputRegion region{xMin, xMax, yMin, yMax};
    // Added before the tests below, so a widget that is covered or clipped still counts as
    // interface for IsPositionOverUI.
    _currentRegion.Add(region);
    if (IsOverExclusiveRegion() || XNAUIInputLayer::Instance->UICrusorDragging) {
        return false;
    }
    // What has scrolled out of a list takes no input.
    if (SpriteBatchItem::clippingEnabled && !SpriteBatchItem::clippingOuter.Contains(_mouseX, _mouseY)) {
        return false;
    }
    return region.Over(_mouseX, _mouseY);
}

bool GUIInputRegionManager::RegisterInputRegion(Rectangle rect) {
    return RegisterInputRegion(rect.X, rect.Right(), rect.Y, rect.Bottom());
}

bool GUIInputRegionManager::RegisterInputRegion(int x, int y, Vector2 size) {
    return RegisterInputRegion(x, x + ToInt(size.X), y, y + ToInt(size.Y));
}

bool GUIInputRegionManager::RegisterInputRegion(int x, int y, const Texture2D* texture, float scale, Vector2 padding) {
    const Vector2 size = Deref(texture).Bounds().Size() * scale;
    // Size, position and padding are summed before truncation, so a width of 10.5 with padding 0.5
    // at x = 0 ends at 11. Padding moves only the right and bottom edges.
    return RegisterInputRegion(x, ToInt(size.X + x + padding.X), y, ToInt(size.Y + y + padding.Y));
}

GUIInputRegionManager::Interceptor
GUIInputRegionManager::RegisterPickingInterceptor(GUIInputRegionExclusive::IsOverHandler handler) {
    return _exclusiveRegion.Emplace(
        std::make_shared<GUIInputRegionExclusive>(GUIInputRegionExclusive{std::move(handler)}));
}

void GUIInputRegionManager::UnregisterPickingInterceptor(const Interceptor& region) {
    // Removing at once would shift the indices under the loop in IsIntercepted and could destroy
    // the handler that is running.
    if (_checkingExclusiveRegions) {
        _prendingExclusiveRegionRemoves.Add(region);
    } else {
        _exclusiveRegion.Remove(region);
    }
}

bool GUIInputRegionManager::IsIntercepted(Vector2 uiPosition) {
    bool over = false;
    {
        // A handler may run any page code, which may add and remove interceptors.
        const ScopedValue checking(_checkingExclusiveRegions, true);
        // Count is read again on each pass because a handler may add interceptors. The first hit
        // ends the loop, so later handlers are not called.
        for (int i = 0; i < _exclusiveRegion.Count() && !over; i++) {
            over = _exclusiveRegion[i]->Over(ToInt(uiPosition.X), ToInt(uiPosition.Y));
        }
    }
    // The queue is emptied before the loop. In a nested call the flag is still set, so
    // UnregisterPickingInterceptor queues the region again for the outer call instead of growing
    // the list being walked.
    for (const Interceptor& region : std::exchange(_prendingExclusiveRegionRemoves, {})) {
        UnregisterPickingInterceptor(region);
    }
    return over;
}

bool GUIInputRegionManager::IsOverRegionExpanded() const {
    const float margin = LayoutCalculator::FingerMargin();
    return std::ranges::any_of(
        _currentRegion, [&](const GUIInputRegion& region) { return region.OverExpanded(_mouseX, _mouseY, margin); });
}

bool GUIInputRegionManager::IsPositionOverUI(Vector2 uiPosition) const {
    return std::ranges::any_of(_currentRegion, [&](const GUIInputRegion& region) {
        return region.Over(ToInt(uiPosition.X), ToInt(uiPosition.Y));
    });
}

} // namespace sod
