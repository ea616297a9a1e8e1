/*
 * Lays items out in a grid that reserves its full height but handles only the rows its parent
 * shows. `SetContentsToShow` and `Recalculate` refresh the row length and the height, and
 * `GetGridParameters` turns the parent's culling area into the range of indices that drawing,
 * mouse handling and snap points share. `DrawSelf` also spends a budget per frame on textures,
 * first on visible slots and then on the waiting list. The element must have a parent before it is
 * drawn or asked for snap points.
 */
#include "interface/creative/UIDynamicItemCollection.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod {
namespace {

constexpr int kSlotSize = 44;
constexpr float kSlotScale = 44 / 52.0f;

// Rounds up, so that a partly filled row counts: 23 items at 10 a row take 3 rows, and no items
// take none.
int RowsFor(float size, int perRow) {
    return ToInt(std::ceil(size / ToFloat(perRow)));
}

} // namespace

UIDynamicItemCollection::UIDynamicItemCollection() {
    Width = StyleDimension::Fill();
    HAlign = 0.5f;
    UpdateSize();
}

// The second list is used up by `DrawSelf` as textures are requested, while the first stays whole.
void UIDynamicItemCollection::SetContentsToShow(const List<int>& itemIds) {
    _itemIdsAvailableToShow = itemIds;
    _itemIdsToLoadTexturesFor = itemIds;
    UpdateSize();
}

void UIDynamicItemCollection::UpdateSize() {
    // At least 1, because other methods divide by it and the width may still be zero. A width of
    // 480 gives 10 a line, and 23 items then need a height of 132.
    _itemsPerLine = Max(GetDimensions().ToRectangle().Width / kSlotSize, 1);
    MinHeight = StyleDimension::FromPixels(
        ToFloat(RowsFor(ToFloat(_itemIdsAvailableToShow.Count()), _itemsPerLine) * kSlotSize));
}

void UIDynamicItemCollection::Recalculate() {
    // The base goes first, as `UpdateSize` reads the dimensions.
    UIElement::Recalculate();
    UpdateSize();
}

void UIDynamicItemCollection::Update(const GameTime& gameTime) {
    UIElement::Update(gameTime);
    Main::LocalPlayer().mouseInterface |= IsMouseHovering;
}

UIDynamicItemCollection::Window UIDynamicItemCollection::GetGridParameters() const {
    const Rectangle area = GetDimensions().ToRectangle();
    const Rectangle view = Parent->GetViewCullingArea();
    // `Min` gives 0 while the grid starts below the view's top. With the view at 200 and the grid
    // at 100, two whole rows are hidden, and at 10 a line the window starts with item 20.
    const int hiddenRows = (view.Y - Min(view.Y, area.Y)) / kSlotSize;
    const int startIndex = hiddenRows * _itemsPerLine;
    // The first row may be partly cut off, so one more is needed to fill the view: a height of 300
    // gives 7 + 1 rows.
    const int rows = 1 + RowsFor(ToFloat(view.Height), kSlotSize);
    return {Point(area.X + area.Width / 2 - _itemsPerLine * kSlotSize / 2, area.Y + hiddenRows * kSlotSize), startIndex,
            Min(_itemIdsAvailableToShow.Count(), startIndex + rows * _itemsPerLine)};
}

// `index` counts from the start of the whole list. With a window from 20 and 10 a line, item 33 is
// at place 13, which is column 3 of the window's row 1.
Rectangle UIDynamicItemCollection::GetItemSlotHitbox(const Window& window, int index) const {
    const int place = index - window.startIndex;
    return {window.start.X + place % _itemsPerLine * kSlotSize, window.start.Y + place / _itemsPerLine * kSlotSize,
            kSlotSize, kSlotSize};
}

void UIDynamicItemCollection::HandleSlot(const Item& sample) {
    constexpr int kContext = ItemSlot::Context::CreativeInfinite;
    // The slot code gets this scratch item, so that nothing it changes reaches the shared sample.
    _item.SetDefaults(sample.type);
    Main::LocalPlayer().mouseInterface = true;
    ItemSlot::OverrideHover(_item, kContext);
    if (Main::mouseLeft() && Main::mouseLeftRelease()) {
        ItemSlot::LeftClick(_item, kContext);
    }
    ItemSlot::MouseHover(_item, kContext);
}

void UIDynamicItemCollection::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kCostOfRequest = 4;
    Main::inventoryScale() = kSlotScale;
    const Vector2 mouse = Main::MouseScreen();
    const bool takesMouse = IsMouseHovering && !PlayerInput::IgnoreMouseInterface();
    const Window window = GetGridParameters();
    // Each visible slot whose texture is not loaded costs 1. Once the budget is spent, the
    // remaining slots are left out of this frame.
    int budget = _itemsPerLine;
    for (int i = window.startIndex; i < window.endIndex && budget > 0; i++) {
        Item& sample = ContentSamples::ItemsByType[_itemIdsAvailableToShow[i]];
        const Rectangle slot = GetItemSlotHitbox(window, i);
        budget -= ToInt(!TextureAssets::Item[sample.type].IsLoaded());
        if (takesMouse && slot.Contains(Point(ToInt(mouse.X), ToInt(mouse.Y)))) {
            HandleSlot(sample);
        }
        ItemSlot::Draw(spriteBatch, sample, ItemSlot::Context::CreativeInfinite, slot.TopLeft());
    }

    int handled = 0;
    // Only what the visible slots left over is spent here. A budget of 10 allows three requests,
    // going to 6, 2 and -2; ids already loaded cost nothing and just leave the list.
    while (budget > 0 && handled < _itemIdsToLoadTexturesFor.Count()) {
        const int itemId = _itemIdsToLoadTexturesFor[handled++];
        if (!TextureAssets::Item[itemId].IsLoaded()) {
            Main::LoadItem(itemId);
            budget -= kCostOfRequest;
        }
    }
    _itemIdsToLoadTexturesFor.RemoveRange(0, handled);
}

List<SnapPoint*> UIDynamicItemCollection::GetSnapPoints() {
    List<SnapPoint*> points;
    const Window window = GetGridParameters();
    const Rectangle view = Parent->GetViewCullingArea();
    for (int i = window.startIndex; i < window.endIndex; i++) {
        const Rectangle slot = GetItemSlotHitbox(window, i);
        const Vector2 centre = slot.TopLeft() + slot.Size() / 2;
        // The window's extra row can lie outside the view, so a slot counts only when its centre
        // is visible.
        if (!view.Contains(Point(ToInt(centre.X), ToInt(centre.Y)))) {
            continue;
        }
        // The points are reused from call to call and grow only on demand. Callers get plain
        // pointers that stay valid while the list grows, but the next call overwrites what they
        // point to.
        if (points.Count() == _dummySnapPoints.Count()) {
            _dummySnapPoints.Add(std::make_unique<SnapPoint>());
        }
        SnapPoint& point = *_dummySnapPoints[points.Count()];
        point = {"CreativeInfinitesSlot", points.Count(), Vector2::Zero, centre - GetDimensions().Position()};
        point.Calculate(*this);
        points.Add(&point);
    }
    for (const auto& child : Elements) {
        points.AddRange(child->GetSnapPoints());
    }
    return points;
}

} // namespace sod
