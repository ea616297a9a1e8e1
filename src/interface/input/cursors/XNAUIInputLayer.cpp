/*
 * Sorts cursors between the interface and the world through three input layers, whose callbacks
 * mark the owner of a cursor in its InputLayer. The getters look that owner up in the cursor
 * manager's list, so ownership lives on the cursors and not here. Update keeps the time for which
 * the pointer has been absent or idle, and the opacity of text is computed from it. The last press
 * and the copy of a short tap are the state that carries an event over into later frames.
 */
#include "interface/input/cursors/XNAUIInputLayer.h"

#include "base/core/Clock.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/saves/GUISaveList.h"
#include "interface/navigation/GUIControllerNavigationController.h"

namespace sod {
namespace {

/// Seconds after which any text has faded.
constexpr float kLongGone = 100;
/// More than one, because a frame can pass without a tick.
constexpr int kShortTapFrames = 2;

bool MousePlay() {
    return GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
}

template <class Predicate>
Cursor* FirstCursor(Predicate matches) {
    if (CursorManager::Instance != nullptr) {
        for (const auto& cursor : CursorManager::Instance->_cursors) {
            if (matches(*cursor)) {
                return cursor.get();
            }
        }
    }
    return nullptr;
}

/// The regions of the last frame drawn, with their pointer on the cursor.
GUIInputRegionManager& RegionsAt(const Cursor& cursor) {
    // Cursors are in real screen pixels and regions in interface pixels. The converted position
    // stays set in the shared region manager after the call.
    const Vector2 position = XNAEmberRunner::AdjustRealScreenForUI(cursor.Position);
    GUIInputRegionManager::Instance->SetMousePosition(ToInt(position.X), ToInt(position.Y), true);
    return *GUIInputRegionManager::Instance;
}

} // namespace

XNAUIInputLayer::XNAUIInputLayer()
    : _inputLayer(90, [this](Cursor& cursor) { UpdateCursor(cursor); }),
      _inputLayer2(80, [this](Cursor& cursor) { UpdateCursorSecondary(cursor); }),
      _worldInputLayer(0, [this](Cursor& cursor) {
          IgnoreSecondPress(cursor);
          KeepShortTap(cursor);
      }) {}

float XNAUIInputLayer::UITextAlphaCustom(float timeForFullUIMouse, float timeForUIMouseFade) {
    // With the default times of 1 and 1, text is opaque up to 1 second, half faded at 1.5 and gone
    // from 2 on. The fade time is a divisor and has to be above zero.
    return 1 - Min(Max(Deref(Instance)._timeWithoutUICursor - timeForFullUIMouse, 0.0f) / timeForUIMouseFade, 1.0f);
}

Cursor* XNAUIInputLayer::FindCursor(const CursorInputLayer& owner) {
    // The copy wins over the real cursor, which is already up and may have lost its owner.
    if (_shortTap.InputLayer == &owner && XNAEmberRunner::_frame < _shortTapEnd) {
        return &_shortTap;
    }
    return FirstCursor([&owner](const Cursor& cursor) { return cursor.InputLayer == &owner; });
}

void XNAUIInputLayer::KeepShortTap(const Cursor& cursor) {
    // The cursor came up with PinchWait still left, so a copy that counts as down stands in for
    // it. Made in frame 100, the copy ends at 102 and is found in frames 100 and 101.
    if (cursor.InputLayer != nullptr && !cursor.Down && cursor.PinchWait > 0) {
        _shortTap = cursor;
        _shortTap.Down = true;
        _shortTap.PinchWait = 0;
        _shortTapEnd = XNAEmberRunner::_frame + kShortTapFrames;
    }
}

Cursor* XNAUIInputLayer::GetUICursor() {
    if (GUIInstance::Active->GUIVirtualInputController->ControllerActive) {
        return GUIInstance::Active->GUIControllerNavigationController->UICursor();
    }
    return FindCursor(_inputLayer);
}

Cursor* XNAUIInputLayer::GetWorldCursor() {
    if (Cursor* owned = FindCursor(_worldInputLayer)) {
        return owned;
    }
    Cursor* free =
        FirstCursor([](const Cursor& cursor) { return cursor.InputLayer == nullptr && !cursor.IgnoreForWorld; });
    if (free != nullptr) {
        free->InputLayer = &_worldInputLayer;
    }
    return free;
}

void XNAUIInputLayer::CaptureUICrusorDrag(int dragFromAxis) {
    UICrusorDraggingFromAxis = dragFromAxis;
    UICrusorDragging = true;
    _timeWithoutUICursor = kLongGone;
}

bool XNAUIInputLayer::DragHasEnded(const Cursor& pointer) const {
    if (UICrusorDraggingFromAxis < 0) {
        // WasDown makes the drag outlast the release by a frame, so the release itself still
        // belongs to it.
        return !pointer.Down && !pointer.WasDown;
    }
    const Vector2 stick = GUIInstance::Active->GUIControllerNavigationController->NavigationAxis()->GetValue(
        ControllerActionManager::Instance->ActiveController());
    return (UICrusorDraggingFromAxis == 0 && stick.X == 0) || (UICrusorDraggingFromAxis == 1 && stick.Y == 0);
}

void XNAUIInputLayer::Update(float elapsedTime) {
    const Cursor* pointer = GetUICursor();
    // The exchange stores the new state and yields the old one, which both branches below need.
    const bool hadPointer = std::exchange(HadUICursor, pointer != nullptr);
    if (pointer == nullptr) {
        // When the mouse leaves the interface, its text goes at once; without the mouse it fades
        // over time.
        if (hadPointer && MousePlay()) {
            _timeWithoutUICursor = kLongGone;
        }
        UICrusorDragging = false;
        _timeWithoutUICursor += elapsedTime;
        return;
    }

    UICrusorDragging = UICrusorDragging && !DragHasEnded(*pointer);
    const bool fingerDrags = UICrusorDragging && XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch;
    // With the mouse, the first frame over the interface does not count as resting and sets the
    // time back to zero.
    const bool resting = !pointer->Down && (!MousePlay() || hadPointer);
    _timeWithoutUICursor = fingerDrags || resting ? _timeWithoutUICursor + elapsedTime : 0;
}

void XNAUIInputLayer::UpdateCursor(Cursor& cursor) {
    if (cursor.InputLayer == &_inputLayer) {
        // Has to come before the release below, because the copy takes over the owner that is
        // cleared there.
        KeepShortTap(cursor);
        if (cursor.Down || cursor.WasDown || (MousePlay() && KeyboardInput::GetKey(KeyCode::Mouse1))) {
            return;
        }
        Log::Message("Releasing cursor");
    }
    cursor.InputLayer = nullptr;
    if (RegionsAt(cursor).IsOverRegion()) {
        ClaimForUI(cursor);
    }
}

bool XNAUIInputLayer::IsSecondPress(Vector2 place) {
    // Whoever goes back through several pages presses hardly faster than four times a second.
    constexpr double kDoubleClickMilliseconds = 220;
    const GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    Press press{.place = place, .time = Clock::Now(), .onInterface = regions.IsPositionOverUI(place)};
    if (Main::gameMenu()) {
        press.menu = Main::menuMode();
        press.focus = GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem;
    }
    const Press& last = _lastPress;
    // The last clause asks about the old place as it is now: if the first press hit no interface
    // and some lies there now, it has appeared since.
    const bool changed = press.menu != last.menu || press.focus != last.focus ||
                         (regions.IsPositionOverUI(last.place) && !last.onInterface);
    if (changed && Vector2::Distance(last.place, place) < GUISaveList::SINGLE_CLICK_DISTANCE &&
        (press.time - last.time).TotalMilliseconds() < kDoubleClickMilliseconds) {
        // The second press is not recorded, so a third is still measured against the first. With
        // the first at 0 ms, presses at 100 and 200 can both be caught, and one at 300 starts
        // anew.
        return true;
    }
    _lastPress = press;
    return false;
}

/// For the interface it is a drag that began elsewhere, and the world does not get it.
void XNAUIInputLayer::IgnoreSecondPress(Cursor& cursor) {
    if (cursor.Down && !cursor.WasDown && IsSecondPress(XNAEmberRunner::AdjustRealScreenForUI(cursor.Position))) {
        cursor.InputLayer = &_inputLayer;
        CaptureUICrusorDrag(-1);
    }
}

void XNAUIInputLayer::ClaimForUI(Cursor& cursor) {
    IgnoreSecondPress(cursor);
    cursor.InputLayer = &_inputLayer;
    // Nothing else of the interface is pinched.
    if (!Main::mapFullscreen()) {
        cursor.PinchWait = 0;
    }
}

void XNAUIInputLayer::UpdateCursorSecondary(Cursor& cursor) {
    // The mouse never gets the expanded regions, and a cursor that already has an owner is left to
    // it.
    if (cursor.InputLayer == nullptr && !cursor.IgnoreForWorld && !MousePlay() &&
        RegionsAt(cursor).IsOverRegionExpanded()) {
        ClaimForUI(cursor);
    }
}

} // namespace sod
