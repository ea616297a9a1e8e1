#pragma once

#include "interface/elements/UIElement.h"

namespace sod {

/// Hosts one page at a time, and turns the mouse into events on its elements.
class UserInterface {
public:
    static inline UserInterface* ActiveInstance = nullptr;

    /// The screen in interface pixels.
    static CalculatedStyle GetDimensions();

    /// Null closes the page.
    void SetState(std::shared_ptr<UIState> state);
    UIState* CurrentState() const { return _currentState.get(); }
    void GoBack();
    void RefreshState();
    void Use();
    void Recalculate();

    void Update(const GameTime& gameTime);
    void Draw(SpriteBatch& spriteBatch);
    /// Over a widget, not just the page's background.
    bool IsElementUnderMouse() const;

    /// Forgets what was hovered and pressed.
    void ResetLasts();
    void EscapeElements() { ResetLasts(); }
    /// Forgets only what was pressed.
    void ClearPointers();
    /// A button that is held now will not count as a new press.
    void ImmediatelyUpdateInputPointers();
    /// Also ignores the buttons for a moment.
    void ResetState();

    bool IsVisible = false;
    Vector2 MousePosition;

private:
    struct InputPointerCache {
        using Raiser = void (UIElement::*)(const UIMouseEvent&);

        Raiser MouseDownEvent, MouseUpEvent, ClickEvent, DoubleClickEvent;
        double LastTimeDown = 0;
        bool WasDown = false;
        std::shared_ptr<UIElement> LastDown{}, LastClicked{};
    };

    void HandleClick(InputPointerCache& pointer, double now, bool down, const std::shared_ptr<UIElement>& element);
    void Raise(std::shared_ptr<UIElement> element, InputPointerCache::Raiser raiser) const;

    InputPointerCache LeftMouse{&UIElement::LeftMouseDown, &UIElement::LeftMouseUp, &UIElement::LeftClick,
                                &UIElement::LeftDoubleClick};
    InputPointerCache RightMouse{&UIElement::RightMouseDown, &UIElement::RightMouseUp, &UIElement::RightClick,
                                 &UIElement::RightDoubleClick};
    std::shared_ptr<UIState> _currentState;
    List<std::shared_ptr<UIState>> _history;
    std::shared_ptr<UIElement> _lastElementHover;
    double _clickDisabledTimeRemaining = 0;
    bool _isStateDirty = false;
};

namespace Main {
inline UserInterface MenuUI;
inline UserInterface InGameUI;
} // namespace Main

} // namespace sod
