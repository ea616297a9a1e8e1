#pragma once

#include "content/assets/Asset.h"
#include "game/creative/ItemEntryFilters.h"
#include "interface/elements/UIElement.h"

namespace sod {

class UIImageFramed;

/// A row of tabs for the kinds of item, of which one at most is chosen.
class UICreativeItemsInfiniteFilteringOptions : public UIElement {
public:
    /// The filterer must outlive the row.
    UICreativeItemsInfiniteFilteringOptions(ItemFilterer& filterer, const std::string& snapPointName);

    /// After the choice has changed.
    std::function<void()> OnClickingOption;

private:
    void ChooseFilter(int index);
    void UpdateVisuals(UIImageFramed& tab, UIImageFramed& icon, int index) const;

    ItemFilterer& _filterer;
};

/// A column of buttons on a panel.
class PowerStripUIElement : public UIElement {
public:
    PowerStripUIElement(const std::string& gamepadGroupName, const List<std::shared_ptr<UIElement>>& buttons);
};

} // namespace sod
