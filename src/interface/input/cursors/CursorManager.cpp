/*
 * Turns one local user's fingers and mouse into cursors that live across frames, and gives each to
 * the input layer that claims it. Once a frame `UpdateCursors` reads the devices into `_touches`,
 * matches them by id with the cursors of the frame before, adopts the new ones, and then offers
 * the cursors to the layers by priority. A claimed cursor goes to its owner alone. Layers and
 * managers point at each other without owning, so whichever is destroyed first clears the other's
 * pointer. `Dirty` is shared by the managers of all users and puts off sorting until the next
 * update.
 */
#include "interface/input/cursors/CursorManager.h"

#include "base/core/Clock.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/View.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActions.h"

namespace sod {
namespace {

using Runner = XNAEmberRunner;

constexpr int kLeftButton = 0;
constexpr int kRightButton = 1;
constexpr int kMouseId = 0;

/// How much later than the first finger the second one of a pinch may land, at the length of the last frame.
int FramesToPinch() {
    constexpr float kSeconds = 0.08f;
    constexpr float kShortestFrame = 1 / 240.0f;
    // At 60 frames a second this is 0.08 / 0.0167 = 4.8, so 5 frames. The lower bound on the
    // frame's length keeps a zero out of the division and the wait at 20 frames or fewer.
    return ToInt(std::ceil(kSeconds / Max(ControllerActionAxis::ElapsedTime, kShortestFrame)));
}

bool HeldOrJustReleased(int button) {
    return Runner::GetMouseButton(button) || Runner::GetMouseButtonUp(button);
}

bool IsMouseActive(int button) {
    // The wheel counts as the left button's doing, so turning it makes the pointer active though
    // nothing is pressed.
    return Runner::GetMouseButtonDown(button) || HeldOrJustReleased(button) ||
           (button == kLeftButton && engine::Input::MouseScrollDelta() != Vector2::Zero);
}

bool ShouldIgnoreForWorld(Vector2 position) {
    if (Runner::PrimaryInputMode() == ForcedInputMode::KeyboardMouse) {
        return false;
    }
    // The margin is set in interface units and compared in screen pixels. If it comes to 20 on a
    // screen 1000 wide, x below 20 or from 980 on is the edge.
    const Vector2 edge =
        Runner::ScaleUIDirectionForRealScreen(Vector2::One * ToFloat(Runner::_instance->WorldInputEdgeRange));
    return position.X < Abs(edge.X) || position.Y < Abs(edge.Y) ||
           position.X >= ToFloat(Runner::ScreenWidth()) - Abs(edge.X) ||
           position.Y >= ToFloat(Runner::ScreenHeight()) - Abs(edge.Y);
}

Vector2 ScreenSize() {
    return {engine::Screen::width, engine::Screen::height};
}

/// On a split screen, fingers on another user's part are not for this one.
bool IsInOwnView(Vector2 position) {
    return Vector2::Clamp(position, Vector2::Zero, ScreenSize()) == position;
}

} // namespace

CursorInputLayer::CursorInputLayer(int priority, CursorUpdater callback)
    : UpdateCallback(std::move(callback)), _priority(priority), _manager(CursorManager::Instance) {
    // A layer made while there is no manager stays out of every list and gets no cursors, so
    // `Create` has to come first.
    if (_manager != nullptr) {
        _manager->Layers.Add(this);
    }
    Dirty = true;
}

CursorInputLayer::~CursorInputLayer() {
    if (_manager == nullptr) {
        return;
    }
    _manager->Layers.Remove(this);
    // Cursors still held become free again. Otherwise `Dispatch` would call through a pointer to a
    // layer that is gone.
    for (const auto& cursor : _manager->_cursors) {
        if (cursor->InputLayer == this) {
            cursor->InputLayer = nullptr;
        }
    }
    Dirty = true;
}

void CursorInputLayer::Resort() {
    const auto sort = [](CursorManager& manager) {
        manager.Layers.Sort([](const auto* a, const auto* b) { return a->Priority() > b->Priority(); });
    };
    // One flag serves all managers, so clearing it is only right if every user's layers are sorted
    // in the same pass.
    Dirty = false;
    sort(*CursorManager::Instance);
    for (const auto& user : UserManagement::LocalUsers) {
        sort(*user->cursorManager);
    }
}

void CursorInputLayer::SetPriority(int priority) {
    _priority = priority;
    Dirty = true;
}

void CursorInputLayer::UpdateCursor(Cursor& cursor) const {
    if (UpdateCallback) {
        UpdateCallback(cursor);
    }
}

void CursorInputLayer::Postupdate(const Cursors& cursors) const {
    if (PostUpdateCallback) {
        PostUpdateCallback(cursors);
    }
}

std::unique_ptr<CursorManager> CursorManager::Create() {
    auto manager = std::make_unique<CursorManager>();
    Instance = manager.get();
    return manager;
}

CursorManager::~CursorManager() {
    // Layers may outlive their manager. With the pointer cleared, their destructors return early
    // and do not reach into freed memory.
    for (CursorInputLayer* layer : Layers) {
        layer->_manager = nullptr;
    }
    // A later `Create` may have put another manager here, which must stay.
    if (Instance == this) {
        Instance = nullptr;
    }
}

int CursorManager::GetRealTouchCount() const {
    return ToInt(engine::Input::Touches().size());
}

bool CursorManager::IsCursorActive() const {
    return ActivateMouseMode ? IsMouseActive(kLeftButton) || IsMouseActive(kRightButton) : GetRealTouchCount() > 0;
}

Vector2 CursorManager::ToOwnView(Vector2 position) {
    const Rect view = Runner::_instance->UICameraSettings->Viewport();
    // The viewport is given in fractions of the screen. For the right half of a screen 1000 wide,
    // x = 750 becomes (750 - 500) / 0.5 = 500. What belongs to a neighbour's part falls below zero
    // or beyond the screen's size, which is what `IsInOwnView` looks for.
    return (position - Vector2(view.x, view.y) * ScreenSize()) / Vector2(view.width, view.height);
}

Vector2 CursorManager::FromOwnView(Vector2 position) {
    const Rect view = Runner::_instance->UICameraSettings->Viewport();
    return position * Vector2(view.width, view.height) + Vector2(view.x, view.y) * ScreenSize();
}

void CursorManager::UpdateCursors() {
    UpdateCursorList();
    // Sorted before anything is offered, since the first layer to claim a cursor keeps it. A layer
    // that is added during the dispatch waits for the next frame to get its proper place.
    if (CursorInputLayer::Dirty) {
        CursorInputLayer::Resort();
    }
    for (const auto& cursor : _cursors) {
        Dispatch(*cursor);
    }
    for (int i = 0; i < Layers.Count(); i++) {
        Layers[i]->Postupdate(_cursors);
    }
}

void CursorManager::Dispatch(Cursor& cursor) const {
    if (cursor.InputLayer != nullptr) {
        cursor.InputLayer->UpdateCursor(cursor);
        return;
    }
    if (cursor.Ignore) {
        return;
    }
    // By index: a callback may be the first to use a page, which then adds a layer of its own.
    for (int i = 0; i < Layers.Count() && cursor.InputLayer == nullptr; i++) {
        Layers[i]->UpdateCursor(cursor);
    }
    // Decided only after every layer has declined. A cursor from the edge is then dropped for
    // good, while one that began further in stays free and is offered again in the next frame.
    cursor.Ignore = cursor.InputLayer == nullptr && cursor.IgnoreForWorld;
}

void CursorManager::UpdateCursorList() {
    // The right button keeps the pointer, and so its owner, for as long as it is held.
    const bool rightHeld = ActivateMouseMode && Runner::GetMouseButton(kRightButton);
    const bool keepHovering = ActivateMouseMode && HeldOrJustReleased(kRightButton);
    for (const auto& cursor : _cursors) {
        cursor->WasDown = cursor->Down;
    }
    // Removal comes before `Follow` clears `Down`, so the layers see a released cursor for one
    // more frame, with `WasDown` set and `Down` not. A pointer that merely hovers is never down
    // and would go too, but for the right button.
    _cursors.RemoveAll([keepHovering](const auto& cursor) { return !cursor->Down && (!keepHovering || cursor->Dead); });

    UpdateMouseEMUTouches();
    ReadTouches();
    // The old cursors are settled first: one that dies here gives up its id, and the new touch
    // with that id can be adopted in the same frame.
    for (const auto& cursor : _cursors) {
        Follow(*cursor, rightHeld);
    }
    for (const TouchInput& touch : _touches) {
        const bool known = std::ranges::any_of(
            _cursors, [&](const auto& cursor) { return cursor->Id == touch.TouchId && !cursor->Dead; });
        // The view is checked only at the start. A finger that later slides onto another user's
        // part is still followed.
        if (!known && !touch.ignored && (ActivateMouseMode || IsInOwnView(touch.TouchPosition))) {
            Adopt(touch);
        }
    }

    const TimeSpan oldest = Clock::Now() - TimeSpan::FromSeconds(2);
    _cursorsInpacts.RemoveAll([oldest](const CursorFirstContact& contact) { return contact.time < oldest; });
}

void CursorManager::ReadTouches() {
    _touches.Clear();
    if (ActivateMouseMode || (GetRealTouchCount() == 0 && Runner::MobileTouchLocked())) {
        ReadMouseAsTouch();
        return;
    }
    for (const engine::Touch& touch : engine::Input::Touches()) {
        _touches.Add({touch.fingerId, ToOwnView(touch.position), touch.phase == TouchPhase::Began,
                      touch.type == TouchType::Indirect});
    }
}

void CursorManager::ReadMouseAsTouch() {
    // The mouse belongs to the first user. When nothing is added here, `Follow` finds no match and
    // releases the mouse's cursor.
    if (Deref(LocalUser::Active).UserIndex != 0 || (!ActivateMouseMode && !IsMouseActive(kLeftButton))) {
        return;
    }
    const Vector3 position = Runner::MousePositionReal();
    TouchInput touch{kMouseId, ToOwnView({position.X, position.Y}), Runner::GetMouseButtonDown(kLeftButton)};
    if (ActivateMouseMode) {
        // An idle pointer begins afresh in every frame, which is what ends a press.
        touch.began |= !IsMouseActive(kLeftButton) && !HeldOrJustReleased(kRightButton);
        // The frame in which the button comes up still counts as pressing. The cursor ends one
        // frame later, when the idle pointer begins afresh.
        touch.scrollOnly = !Runner::GetMouseButtonDown(kLeftButton) && !HeldOrJustReleased(kLeftButton);
        touch.scroll = engine::Input::MouseScrollDelta();
    }
    _touches.Add(touch);
}

void CursorManager::Follow(Cursor& cursor, bool rightHeld) const {
    const int index = _touches.FindIndex([&cursor](const TouchInput& touch) { return touch.TouchId == cursor.Id; });
    // With the right button held, even a touch that has just begun moves the old cursor, so a left
    // click meanwhile does not change its owner.
    if (index >= 0 && (rightHeld || !_touches[index].began)) {
        cursor.OldPosition = std::exchange(cursor.Position, _touches[index].TouchPosition);
        cursor.CursorScroll = _touches[index].scroll;
        cursor.PinchWait = Max(cursor.PinchWait - 1, 0);
        cursor.ViewWait = Max(cursor.ViewWait - 1, 0);
        return;
    }
    // `Position` is left alone, so layers can still tell where the cursor was released.
    cursor.Down = false;
    cursor.CursorScroll = Vector2::Zero;
    if (index >= 0) {
        // The id has passed to a new touch. This cursor must read as just released, whatever it
        // was before, and `Dead` keeps it from being taken for the newcomer.
        cursor.WasDown = true;
        cursor.Dead = true;
    }
}

void CursorManager::Adopt(const TouchInput& touch) {
    Cursor& cursor = *_cursors.Emplace(std::make_unique<Cursor>());
    cursor.Id = touch.TouchId;
    // Both positions start out equal, or the first frame would show a jump from the origin.
    cursor.Position = cursor.OldPosition = touch.TouchPosition;
    cursor.CursorScroll = touch.scroll;
    cursor.Down = !touch.scrollOnly;
    // A mouse cannot pinch, so it presses at once. A finger at 60 frames a second waits 5 frames,
    // and its view is kept for 10.
    cursor.PinchWait = ActivateMouseMode ? 0 : FramesToPinch();
    // What it presses begins only after that. With gravity turned over the picture is mirrored.
    cursor.ViewWait = Main::LocalPlayer().gravDir == 1 ? 2 * cursor.PinchWait : 0;
    cursor.View = Main::screenPosition();
    cursor.IgnoreForWorld = ShouldIgnoreForWorld(cursor.Position);
    _cursorsInpacts.Add({cursor.Position, Clock::Now()});
}

void CursorManager::UpdateMouseEMUTouches() {
    if (!Runner::KeyboardModeLocked()) {
        emuMouseModeActive = false;
        return;
    }

    // While this is set, `EmuMouseModeActive` answers no, so the position and buttons asked for
    // below are not the finger's own.
    const ScopedValue readHardware(updatingEMUMouseTouches, true);
    const bool moved = std::exchange(emuMouseLastHWMousePosition, Runner::MousePosition()) != Runner::MousePosition();
    // The state of this frame and the last together give the emulated button's down and up.
    _emuMouseWasHeld = std::exchange(_emuMouseHeld, GetRealTouchCount() > 0);
    if (_emuMouseHeld) {
        emuMouseModeActive = true;
        EmuMousePosition = engine::Input::Touches().front().position;
    } else if (moved || Runner::GetMouseButton(kLeftButton) || Runner::GetMouseButton(kRightButton)) {
        emuMouseModeActive = false;
    }
}

void CursorManager::DrawCursorOverlay(SpriteBatch& batch) const {
    for (const CursorFirstContact& contact : _cursorsInpacts) {
        LayoutCalculator::DrawPickPoint(batch, contact.position);
    }
}

} // namespace sod
