// All that is known about a creature, as a column of widgets.
#pragma once

#include "game/entities/Item.h"
#include "interface/elements/UIBestiaryEntries.h"
#include "interface/elements/UIList.h"
#include "interface/elements/UIPanel.h"

namespace sod {

/// The creature in front of where it lives.
class UIBestiaryNPCEntryPortrait : public UIElement {
public:
    explicit UIBestiaryNPCEntryPortrait(const BestiaryEntry& entry);
};

/// An item that the creature may drop, and how often; a lock while that is not known.
class UIBestiaryInfoItemLine : public UIPanel {
public:
    UIBestiaryInfoItemLine(const DropRateInfo& drop, const BestiaryUICollectionInfo& info);

    void MouseOver(const UIMouseEvent& evt) override;
    void MouseOut(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Item _infoDisplayItem;
    bool _hideMouseOver;
};

/// The widget for a fact, or null while it is not known and for facts that do not show.
std::shared_ptr<UIElement> ProvideUIElement(IBestiaryInfoElement& fact, const BestiaryUICollectionInfo& info);

class UIBestiaryEntryInfoPage : public UIPanel {
public:
    UIBestiaryEntryInfoPage();

    /// Null empties the page.
    void FillInfoForEntry(const BestiaryEntry* entry);
    void UpdateScrollbar(int scrollWheelValue);

private:
    void AddInfoToList(const BestiaryEntry& entry);

    std::shared_ptr<UIList> _list;
    std::shared_ptr<UIScrollbar> _scrollbar;
};

} // namespace sod
