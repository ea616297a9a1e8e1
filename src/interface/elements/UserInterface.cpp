/*
 * Runs one page at a time: each Update finds the element under the mouse and raises hover, press,
 * click, double click and scroll events on it. SetState deactivates the old page, resets what was
 * hovered and pressed, blocks clicks for a moment and activates the new page. Handlers may change
 * the page while an event is being raised, so elements and states are held by local shared
 * pointers during such calls.
 */
#include "interface/elements/UserInterface.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/GameTime.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/elements/UIElement.h"

namespace sod {
namespace {

// In milliseconds.
constexpr double DOUBLE_CLICK_TIME = 500;
constexpr double STATE_CHANGE_CLICK_DISABLE_TIME = 200;

constexpr int MAX_HISTORY_SIZE = 32;
constexpr int HISTORY_PRUNE_SIZE = 4;

} // namespace

CalculatedStyle UserInterface::GetDimensions() {
    const Vector2 size = PlayerInput::OriginalScreenSize() / Main::UIScale();
    return {0, 0, size.X, size.Y};
}

void UserInterface::SetState(std::shared_ptr<UIState> state) {
    if (state == _currentState) {
        return;
    }

    if (state) {
        _history.Add(state);
        // The 33rd entry makes the four oldest go, which leaves 29. Otherwise the count is 0 and
        // nothing is removed.
        _history.RemoveRange(0, _history.Count() > MAX_HISTORY_SIZE ? HISTORY_PRUNE_SIZE : 0);
    }
    if (_currentState) {
        Raise(_lastElementHover, &UIElement::MouseOut);
        _currentState->Deactivate();
    }

    _currentState = state;
    ResetState();
    if (state) {
        _isStateDirty = true;
        state->Activate();
        state->Recalculate();
    }
}

void UserInterface::GoBack() {
    if (_history.Count() > 1) {
        // SetState adds its page to the history itself, so the target is popped too. With A, B in
        // the history and B shown, both are taken out and A is added again.
        _history.Pop();
        SetState(_history.Pop());
    }
}

void UserInterface::RefreshState() {
    if (_currentState) {
        _currentState->Deactivate();
    }
    ResetState();
    if (_currentState) {
        _currentState->Activate();
    }
    Recalculate();
}

void UserInterface::Use() {
    if (std::exchange(ActiveInstance, this) != this) {
        Recalculate();
    }
}

void UserInterface::Recalculate() {
    if (_currentState) {
        _currentState->Recalculate();
    }
}

void UserInterface::Update(const GameTime& gameTime) {
    if (!_currentState) {
        return;
    }

    MousePosition = Main::MouseScreen();
    UIElement* found = Main::hasFocus ? _currentState->GetElementAt(MousePosition) : nullptr;
    // Keeps the element alive for the events below, even if one of them replaces the page that
    // owns it.
    const std::shared_ptr<UIElement> element = found != nullptr ? found->shared_from_this() : nullptr;
    _clickDisabledTimeRemaining =
        std::max(0.0, _clickDisabledTimeRemaining - gameTime.ElapsedGameTime.TotalMilliseconds());
    if (element != _lastElementHover) {
        // The new hover is stored before the events go out, so a handler that asks
        // IsElementUnderMouse gets the new answer.
        Raise(std::exchange(_lastElementHover, element), &UIElement::MouseOut);
        Raise(element, &UIElement::MouseOver);
    }

    // While the pause runs, WasDown is not updated. A press that begins and ends within it goes
    // unseen, and one still held at its end counts as new then.
    if (_clickDisabledTimeRemaining <= 0) {
        const double now = gameTime.TotalGameTime.TotalMilliseconds();
        HandleClick(LeftMouse, now, Main::mouseLeft() && Main::hasFocus, element);
        HandleClick(RightMouse, now, Main::mouseRight() && Main::hasFocus, element);
    }
    // The wheel movement is taken even when nothing is under the mouse, so it does not pile up for
    // a later element.
    if (const int scroll = std::exchange(PlayerInput::ScrollWheelDeltaForUI, 0); scroll != 0 && element) {
        element->ScrollWheel({{found, MousePosition}, scroll});
    }
    // Read afresh, since a click handler above may have changed or closed the page.
    if (const auto state = _currentState) {
        state->Update(gameTime);
    }
}

void UserInterface::HandleClick(InputPointerCache& pointer, double now, bool down,
                                const std::shared_ptr<UIElement>& element) {
    const bool wasDown = std::exchange(pointer.WasDown, down);
    if (down && !wasDown && element) {
        pointer.LastDown = element;
        Raise(element, pointer.MouseDownEvent);
        // Measured from press to press, and the first one must have ended as a click on the same
        // element. Presses at 1000 and 1400 ms make a double click, presses at 1000 and 1600 ms do
        // not.
        if (element == pointer.LastClicked && now - pointer.LastTimeDown < DOUBLE_CLICK_TIME) {
            Raise(std::exchange(pointer.LastClicked, nullptr), pointer.DoubleClickEvent);
        }
        pointer.LastTimeDown = now;
    } else if (!down && wasDown && pointer.LastDown) {
        // Taken out of the cache first: if the click handler changes the page and clears the
        // pointers, the element still gets its mouse-up.
        const auto pressed = std::exchange(pointer.LastDown, nullptr);
        if (pressed->ContainsPoint(MousePosition)) {
            pointer.LastClicked = pressed;
            Raise(pressed, pointer.ClickEvent);
        }
        Raise(pressed, pointer.MouseUpEvent);
    }
}

// The element is passed by value, so it outlives a handler that resets the member it came from.
void UserInterface::Raise(std::shared_ptr<UIElement> element, InputPointerCache::Raiser raiser) const {
    if (element) {
        ((*element).*raiser)({element.get(), MousePosition});
    }
}

void UserInterface::Draw(SpriteBatch& spriteBatch) {
    Use();
    if (const auto state = _currentState) {
        if (std::exchange(_isStateDirty, false)) {
            state->Recalculate();
        }
        state->Draw(spriteBatch);
    }
}

bool UserInterface::IsElementUnderMouse() const {
    return IsVisible && _lastElementHover && dynamic_cast<const UIState*>(_lastElementHover.get()) == nullptr;
}

void UserInterface::ResetLasts() {
    Raise(std::exchange(_lastElementHover, nullptr), &UIElement::MouseOut);
    ClearPointers();
}

void UserInterface::ImmediatelyUpdateInputPointers() {
    LeftMouse.WasDown = Main::mouseLeft();
    RightMouse.WasDown = Main::mouseRight();
}

void UserInterface::ClearPointers() {
    // WasDown is left alone. With LastDown empty, letting go of a button that is still held raises
    // neither click nor mouse-up.
    for (InputPointerCache* pointer : {&LeftMouse, &RightMouse}) {
        pointer->LastTimeDown = 0;
        pointer->LastDown = pointer->LastClicked = nullptr;
    }
}

void UserInterface::ResetState() {
    if (!Main::dedServ) {
        MousePosition = Main::MouseScreen();
        ImmediatelyUpdateInputPointers();
    }
    ResetLasts();
    _clickDisabledTimeRemaining = std::max(_clickDisabledTimeRemaining, STATE_CHANGE_CLICK_DISABLE_TIME);
}

} // namespace sod
