#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// Drives a list, or whatever else has more content than room. Sizes are in pixels.
class UIScrollbar : public UIElement {
public:
    UIScrollbar();
    void SetView(float viewSize, float maxViewSize);
    float ViewPosition() const { return _viewPosition; }
    void SetViewPosition(float position);
    bool CanScroll() const { return _maxViewSize != _viewSize; }
    void GoToBottom() { SetViewPosition(_maxViewSize - _viewSize); }
    void LeftMouseDown(const UIMouseEvent& evt) override;
    void LeftMouseUp(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Rectangle GetHandleRectangle();
    void FollowMouse(float grip);

    float _viewPosition = 0;
    float _viewSize = 1;
    float _maxViewSize = 20;
    bool _isDragging = false;
    bool _isHoveringOverHandle = false;
    float _dragYOffset = 0;
    Asset<Texture2D> _texture;
    Asset<Texture2D> _innerTexture;
};

/// Elements one below the other, of which those in view are drawn.
class UIList : public UIElement {
public:
    using Items = List<std::shared_ptr<UIElement>>;

    UIList();
    void Add(std::shared_ptr<UIElement> item);
    bool Remove(const std::shared_ptr<UIElement>& item);
    void Clear();
    const Items& GetItems() const { return _items; }
    float GetTotalHeight() const { return _innerListHeight; }
    /// Scrolls to the first item for which the predicate holds. The list needs a scrollbar.
    void Goto(const std::function<bool(UIElement&)>& searchMethod);

    void SetScrollbar(std::shared_ptr<UIScrollbar> scrollbar);
    void UpdateOrder();
    void Recalculate() override;
    void RecalculateChildren() override;
    void ScrollWheel(const UIScrollWheelEvent& evt) override;
    List<SnapPoint*> GetSnapPoints() override;

    float ListPadding = 5;
    /// In place of the elements' own order.
    std::function<void(Items&)> ManualSortMethod;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;
    bool IsList() const override { return true; }

private:
    void UpdateScrollbar();

    Items _items;
    std::shared_ptr<UIScrollbar> _scrollbar;
    std::shared_ptr<UIElement> _innerList;
    float _innerListHeight = 0;
};

} // namespace sod
