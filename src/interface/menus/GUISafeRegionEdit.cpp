/*
 * Lets the user drag the four edges of the interface's safe area, with fingers on handles or with
 * two gamepad sticks. The cursor layer's callback only takes hold of a handle or lets it go;
 * UpdateEdit does the moving, limits the result and applies it to the UI camera. Pressed is
 * rebuilt by each update and read by DrawBacking and Draw for their colours, so the update should
 * come first in a frame. Edge positions are screen pixels from the top-left corner, while handles
 * are hit-tested in interface coordinates.
 */
#include "interface/menus/GUISafeRegionEdit.h"

#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/layouts/SafeRegionEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/MenuControls.h"

namespace sod {
namespace {

using namespace Menus;
using Layout = SafeRegionEdit_Layout;

// These three tables follow the order of the Edge enum, which indexes them. The enum also puts
// both horizontal edges before Top, so "edge < Top" picks X over Y.
constexpr TransactionButton_Layout Layout::* kHandles[] = {&Layout::Left, &Layout::Right, &Layout::Top,
                                                           &Layout::Bottom};
constexpr Panel_Layout Layout::* kLinks[] = {&Layout::LeftLink, &Layout::RightLink, &Layout::TopLink,
                                             &Layout::BottomLink};
constexpr Panel_Layout Layout::* kEdges[] = {&Layout::ScreenEdgeLeft, &Layout::ScreenEdgeRight, &Layout::ScreenEdgeTop,
                                             &Layout::ScreenEdgeBottom};

Vector2 ScreenSize() {
    return {XNAEmberRunner::ScreenWidth(), XNAEmberRunner::ScreenHeight()};
}

XNAUICameraSettings& UICamera() {
    return *Deref(XNAEmberRunner::_instance).UICameraSettings;
}

/// In screen pixels from the top-left corner.
Vector2 PixelsFromTop(const Cursor& cursor) {
    const Vector2 fromBottom = CursorManager::FromOwnView(cursor.Position);
    return {fromBottom.X, ScreenSize().Y - fromBottom.Y};
}

} // namespace

GUISafeRegionEdit::GUISafeRegionEdit() : _inputLayer(100, [this](Cursor& cursor) { UpdateCursor(cursor); }) {}

void GUISafeRegionEdit::UpdateCursor(Cursor& cursor) {
    const GUIInterfaceEdit& page = *Gui().GUIInterfaceEdit;
    // A released cursor is let go first, so that other layers can claim it and a later press can
    // take a new handle.
    if (cursor.InputLayer == &_inputLayer && !cursor.Down) {
        cursor.InputLayer = nullptr;
        cursor.InputLayerData.reset();
    }
    // Only the first frame of a press can take a handle, and only if no other layer holds the
    // cursor. A finger that slides onto a handle does nothing.
    if (!page.Enabled || page.Mode != GUIInterfaceEdit::EditMode::SafeRegion || cursor.InputLayer != nullptr ||
        !cursor.Down || cursor.WasDown) {
        return;
    }

    const Vector2 point = XNAEmberRunner::AdjustRealScreenForUI(cursor.Position);
    for (int edge = 0; edge < Count; edge++) {
        if (GUIQuickActionButton::IsCursorOver(point, Deref(Layout::Instance).*kHandles[edge])) {
            const Rect area = UICamera().GetSafeArea();
            const float edges[] = {area.x, area.xMax(), area.y, area.yMax()};
            cursor.InputLayer = &_inputLayer;
            // Stored as an int; UpdateCursorDragging must ask for exactly that type to get it
            // back.
            cursor.InputLayerData = edge;
            // Keeps the edge from jumping to the finger. With the left edge at 40 and the finger
            // at 55 the offset is 15, so moving the finger to 100 asks for an edge at 85.
            InitialOffsets[edge] = (edge < Top ? PixelsFromTop(cursor).X : PixelsFromTop(cursor).Y) - edges[edge];
            return;
        }
    }
}

/// One stick moves the top-left corner, the other the bottom-right one.
bool GUISafeRegionEdit::MoveBySticks(Rect& area) {
    constexpr float kDeadZone = 0.25f;
    const Layout& layout = *Layout::Instance;
    ControllerDevice* device = ControllerActionManager::Instance->ActiveController();
    GUIControlsBanner& banner = *Gui().GUIControlsBanner;
    banner.AddAction(ActionSource::MainMenu, Navigation().UINavigationAxis,
                     Language::GetTextValue("ControllerMappings.SafeRegionTopLeft"));
    banner.AddAction(ActionSource::MainMenu, Navigation().UIScrollAxis,
                     Language::GetTextValue("ControllerMappings.SafeRegionBottomRight"));
    const Vector2 topLeft = Navigation().UINavigationAxis->GetValue(device);
    const Vector2 bottomRight = Navigation().UIScrollAxis->GetValue(device);
    // Interleaved to match the Edge order: one stick supplies left and top, the other right and
    // bottom.
    const float tilts[] = {topLeft.X, bottomRight.X, topLeft.Y, bottomRight.Y};
    float edges[] = {area.x, area.xMax(), area.y, area.yMax()};
    for (int edge = 0; edge < Count; edge++) {
        Pressed[edge] = Abs(tilts[edge]) >= kDeadZone;
        const float length = edge < Top ? ScreenSize().X : ScreenSize().Y;
        // The dead zone is a threshold and is not subtracted: a tilt of 0.2 does nothing, while
        // 0.3 counts in full. The step is a share of the screen's size per call, so at a drag
        // speed of 0.01 a tilt of 0.5 moves an edge of a 1920 pixel wide screen by 9.6 pixels.
        edges[edge] += Pressed[edge] ? tilts[edge] * layout.ControllerDragSpeed * length : 0;
    }
    area = Rect::FromEdges(edges[Left], edges[Top], edges[Right], edges[Bottom]);
    return std::ranges::count(Pressed, true) > 0;
}

bool GUISafeRegionEdit::UpdateCursorDragging(Rect& area) {
    Pressed.Fill(false);
    bool changed = false;
    if (PadActive()) {
        changed = MoveBySticks(area);
    } else {
        float edges[] = {area.x, area.xMax(), area.y, area.yMax()};
        // Several fingers can drag different edges at once; edges that nobody holds keep their
        // place. If two hold the same edge, the later cursor in the list wins.
        for (const auto& cursor : CursorManager::Instance->_cursors) {
            // The pointer form gives null instead of throwing when the cursor carries no data or
            // another layer's type.
            const int* edge = std::any_cast<int>(&cursor->InputLayerData);
            if (cursor->InputLayer == &_inputLayer && cursor->Down && edge != nullptr) {
                const Vector2 point = PixelsFromTop(*cursor);
                edges[*edge] = (*edge < Top ? point.X : point.Y) - InitialOffsets[*edge];
                changed = Pressed[*edge] = true;
            }
        }
        area = Rect::FromEdges(edges[Left], edges[Top], edges[Right], edges[Bottom]);
    }

    const Vector2 screen = ScreenSize();
    // Limits how far an edge may move inwards. At a scale of 0.1 on a 1920 pixel wide screen, the
    // left edge stays within 0 to 192 and the right within 1728 to 1920.
    const Vector2 most = screen * Layout::Instance->MaxEdgeMovementScale;
    area = Rect::FromEdges(Clamp(area.x, 0.0f, most.X), Clamp(area.y, 0.0f, most.Y),
                           Clamp(area.xMax(), screen.X - most.X, screen.X),
                           Clamp(area.yMax(), screen.Y - most.Y, screen.Y));
    return changed;
}

void GUISafeRegionEdit::UpdateEdit() {
    Rect area = UICamera().GetSafeArea();
    // True for as long as an edge is held, even if it did not move. The area is set before the
    // interface resolution is loaded again.
    if (UpdateCursorDragging(area)) {
        UICamera().SetSafeArea(area);
        InterfaceStyles_Layout::LoadUIResolution();
    }
}

void GUISafeRegionEdit::DrawBacking() {
    constexpr float kOverhang = 100;
    Layout& layout = *Layout::Instance;
    RestartBatch();
    // These points count Y from the bottom, so on a 1080 pixel high screen the top-left corner,
    // with its overhang, is (-100, 1180).
    const Vector2 first = XNAEmberRunner::AdjustRealScreenForUI({-kOverhang, ScreenSize().Y + kOverhang});
    const Vector2 last = XNAEmberRunner::AdjustRealScreenForUI({ScreenSize().X + kOverhang, -kOverhang});
    GUIPanel::DrawAtPosition(layout.ScreenBacking, first, last - first);
    GUIPanel::Draw(layout.ScreenEdge);
    // Two passes, so that the edges being dragged are painted over the resting ones where they
    // meet.
    for (const bool moving : {false, true}) {
        for (int edge = 0; edge < Count; edge++) {
            if (Pressed[edge] == moving) {
                GUIPanel::Draw(layout.*kEdges[edge], false,
                               moving ? layout.DraggingLinkColor : layout.DefaultLinkColor);
            }
        }
    }
    RestartBatch();
}

void GUISafeRegionEdit::Draw() {
    // The sticks move whole corners, so a gamepad has no handles to show.
    if (PadActive()) {
        return;
    }
    Layout& layout = *Layout::Instance;
    for (int edge = 0; edge < Count; edge++) {
        GUIPanel::Draw(layout.*kLinks[edge], false, Pressed[edge] ? layout.DraggingLinkColor : layout.DefaultLinkColor);
    }
    for (int edge = 0; edge < Count; edge++) {
        GUITransactionButton::Draw(layout.*kHandles[edge], nullptr, "", false, Scales[edge], Pressed[edge]);
    }
}

} // namespace sod
