/*
 * Stacks elements in a column and scrolls them by the position of a scrollbar. The items are
 * children of an inner list, and the outer list also keeps them in sorted order, from which layout
 * gives each its Top. Layout measures the total height too, and passes it with the visible height
 * to the scrollbar, which clamps its position to that range. Each draw moves the inner list up by
 * that position and lays everything out again, so the wheel, a drag and Goto need only set the
 * position.
 */
#include "interface/elements/UIList.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UserInterface.h"

namespace sod {
namespace {

constexpr int kBarWidth = 20;
constexpr int kCapHeight = 6;

Vector2 Mouse() {
    return UserInterface::ActiveInstance != nullptr ? UserInterface::ActiveInstance->MousePosition : Vector2::Zero;
}

/// The caps stick out above and below.
void DrawBar(SpriteBatch& batch, Texture2D& texture, Rectangle area, Color color) {
    batch.Draw(texture, Rectangle(area.X, area.Y - kCapHeight, area.Width, kCapHeight),
               Rectangle(0, 0, texture.Width, kCapHeight), color);
    // Stretches four rows of the texture over the whole area. The caps lie outside it, so an area
    // from 50 to 150 is painted from 44 to 156.
    batch.Draw(texture, area, Rectangle(0, kCapHeight, texture.Width, 4), color);
    batch.Draw(texture, Rectangle(area.X, area.Bottom(), area.Width, kCapHeight),
               Rectangle(0, texture.Height - kCapHeight, texture.Width, kCapHeight), color);
}

/// Holds the items, and moves up as the list scrolls.
class UIInnerList final : public UIElement {
public:
    UIInnerList() { Width = Height = StyleDimension::Fill(); }
    // Scrolling moves this element's own box away from items further down, so a test against that
    // box would miss them.
    bool ContainsPoint(Vector2) const override { return true; }
    Rectangle GetViewCullingArea() const override { return Parent->GetDimensions().ToRectangle(); }

private:
    void DrawChildren(SpriteBatch& spriteBatch) override {
        const CalculatedStyle view = Parent->GetDimensions();
        for (const auto& item : Items(Elements)) {
            const CalculatedStyle area = item->GetDimensions();
            // An item partly in view is drawn whole, but one that merely touches an edge is
            // skipped.
            if (area.X < view.X + view.Width && view.X < area.X + area.Width && area.Y < view.Y + view.Height &&
                view.Y < area.Y + area.Height) {
                item->Draw(spriteBatch);
            }
        }
    }

    using Items = List<std::shared_ptr<UIElement>>;
};

} // namespace

UIScrollbar::UIScrollbar()
    : _texture(RequestInterfaceTexture("UI/Scrollbar")), _innerTexture(RequestInterfaceTexture("UI/ScrollbarInner")) {
    // MaxWidth is set too, because its default would limit the bar to the container's width.
    Width = MaxWidth = StyleDimension::FromPixels(kBarWidth);
    PaddingTop = PaddingBottom = 5;
}

void UIScrollbar::SetView(float viewSize, float maxViewSize) {
    _viewSize = Clamp(viewSize, 0.0f, maxViewSize);
    _maxViewSize = maxViewSize;
    // Clamps the old position again, since the range may have shrunk.
    SetViewPosition(_viewPosition);
}

void UIScrollbar::SetViewPosition(float position) {
    _viewPosition = Clamp(position, 0.0f, Max(_maxViewSize - _viewSize, 0.0f));
}

Rectangle UIScrollbar::GetHandleRectangle() {
    // An empty list sets both sizes to 0; using 1 avoids dividing by zero and gives a handle as
    // long as the track.
    if (_maxViewSize == 0 && _viewSize == 0) {
        _maxViewSize = _viewSize = 1;
    }
    const CalculatedStyle track = GetInnerDimensions();
    // For a track of 200, content of 400, a view of 200 and position 100, the handle starts 47
    // below the track's top and is 107 high.
    return {ToInt(track.X), ToInt(track.Y + track.Height * _viewPosition / _maxViewSize) - 3, kBarWidth,
            ToInt(track.Height * _viewSize / _maxViewSize) + 7};
}

void UIScrollbar::FollowMouse(float grip) {
    const CalculatedStyle track = GetInnerDimensions();
    // The inverse of the handle's placement: with the mouse 75 down that track and a grip of 25,
    // the position is 400 * 50 / 200 = 100.
    SetViewPosition(_maxViewSize * (Mouse().Y - track.Y - grip) / track.Height);
}

void UIScrollbar::DrawSelf(SpriteBatch& spriteBatch) {
    // The drag reads the mouse on each draw rather than from events, so it continues when the
    // mouse leaves the bar.
    if (_isDragging) {
        FollowMouse(_dragYOffset);
    }
    const Rectangle handle = GetHandleRectangle();
    const bool over = handle.Contains(Point(ToInt(Mouse().X), ToInt(Mouse().Y)));
    // The exchange makes the sound play once on entering the handle, not on every draw.
    if (over && !std::exchange(_isHoveringOverHandle, over)) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    _isHoveringOverHandle = over;
    DrawBar(spriteBatch, Deref(_texture.Value()), GetDimensions().ToRectangle(), Color::White);
    DrawBar(spriteBatch, Deref(_innerTexture.Value()), handle, Color::White * (_isDragging || over ? 1.0f : 0.85f));
}

void UIScrollbar::LeftMouseDown(const UIMouseEvent& evt) {
    UIElement::LeftMouseDown(evt);
    if (evt.Target != this) {
        return;
    }
    const Rectangle handle = GetHandleRectangle();
    if (handle.Contains(Point(ToInt(evt.MousePosition.X), ToInt(evt.MousePosition.Y)))) {
        _isDragging = true;
        _dragYOffset = evt.MousePosition.Y - ToFloat(handle.Y);
    } else {
        // A press beside the handle centres it on the mouse without starting a drag.
        FollowMouse(ToFloat(handle.Height / 2));
    }
}

void UIScrollbar::LeftMouseUp(const UIMouseEvent& evt) {
    UIElement::LeftMouseUp(evt);
    _isDragging = false;
}

UIList::UIList() : _innerList(std::make_shared<UIInnerList>()) {
    OverflowHidden = true;
    // Links both directions by hand, without the layout that Append does.
    _innerList->Parent = this;
    Elements.Add(_innerList);
}

void UIList::Add(std::shared_ptr<UIElement> item) {
    _items.Add(item);
    _innerList->Append(std::move(item));
    UpdateOrder();
    _innerList->Recalculate();
}

bool UIList::Remove(const std::shared_ptr<UIElement>& item) {
    _innerList->RemoveChild(*item);
    const bool removed = _items.Remove(item);
    UpdateOrder();
    return removed;
}

void UIList::Clear() {
    _innerList->RemoveAllChildren();
    _items.Clear();
}

void UIList::Goto(const std::function<bool(UIElement&)>& searchMethod) {
    for (const auto& item : _items) {
        if (searchMethod(*item)) {
            // Top is set by RecalculateChildren, so a newly added item must be laid out before it
            // can be found at its place.
            Deref(_scrollbar).SetViewPosition(item->Top.Pixels);
            return;
        }
    }
}

void UIList::SetScrollbar(std::shared_ptr<UIScrollbar> scrollbar) {
    _scrollbar = std::move(scrollbar);
    UpdateScrollbar();
}

void UIList::UpdateScrollbar() {
    if (_scrollbar != nullptr) {
        _scrollbar->SetView(GetInnerDimensions().Height, _innerListHeight);
    }
}

void UIList::UpdateOrder() {
    if (ManualSortMethod) {
        ManualSortMethod(_items);
    } else {
        // Stable, so items that compare equal, as the base CompareTo makes them, keep the order
        // they were added in.
        std::ranges::stable_sort(_items, [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
    }
    UpdateScrollbar();
}

void UIList::Recalculate() {
    UIElement::Recalculate();
    UpdateScrollbar();
}

void UIList::RecalculateChildren() {
    UIElement::RecalculateChildren();
    // The gap also follows the last item: three items of 20 with padding 5 get tops 0, 25 and 50
    // and a total of 75. A single item gets none.
    const float gap = _items.Count() == 1 ? 0 : ListPadding;
    _innerListHeight = 0;
    for (const auto& item : _items) {
        item->Top = StyleDimension::FromPixels(_innerListHeight);
        item->Recalculate();
        _innerListHeight += item->GetOuterDimensions().Height + gap;
    }
}

void UIList::ScrollWheel(const UIScrollWheelEvent& evt) {
    UIElement::ScrollWheel(evt);
    if (_scrollbar != nullptr) {
        // A positive wheel value scrolls towards the top.
        _scrollbar->SetViewPosition(_scrollbar->ViewPosition() - ToFloat(evt.ScrollWheelValue));
    }
}

List<SnapPoint*> UIList::GetSnapPoints() {
    List<SnapPoint*> points;
    if (SnapPoint* own = GetSnapPoint()) {
        points.Add(own);
    }
    for (const auto& item : _items) {
        points.AddRange(item->GetSnapPoints());
    }
    return points;
}

void UIList::DrawSelf(SpriteBatch&) {
    if (_scrollbar != nullptr) {
        _innerList->Top = StyleDimension::FromPixels(-_scrollbar->ViewPosition());
    }
    Recalculate();
}

} // namespace sod
