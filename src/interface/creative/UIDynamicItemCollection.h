#pragma once

#include "game/entities/Item.h"
#include "interface/elements/UIElement.h"

namespace sod {

/// A grid of any number of items to take copies of. It draws those in view, and loads their pictures a few at a time.
class UIDynamicItemCollection : public UIElement {
public:
    UIDynamicItemCollection();
    void SetContentsToShow(const List<int>& itemIds);
    int GetItemsPerLine() const { return _itemsPerLine; }

    void Recalculate() override;
    void Update(const GameTime& gameTime) override;
    List<SnapPoint*> GetSnapPoints() override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    /// The slots in view, and one row more.
    struct Window {
        Point start;
        int startIndex = 0;
        int endIndex = 0;
    };

    void UpdateSize();
    Window GetGridParameters() const;
    Rectangle GetItemSlotHitbox(const Window& window, int index) const;
    void HandleSlot(const Item& sample);

    List<int> _itemIdsAvailableToShow;
    List<int> _itemIdsToLoadTexturesFor;
    int _itemsPerLine = 1;
    List<std::unique_ptr<SnapPoint>> _dummySnapPoints;
    Item _item;
};

} // namespace sod
