// The creatures as widgets: their pictures, the slots that hold them, and a page of slots.
#pragma once

#include "game/bestiary/BestiaryDatabase.h"
#include "interface/elements/UIImages.h"

namespace sod {

/// An entry's picture, or a lock until the creature has been met.
class UIBestiaryEntryIcon : public UIElement {
public:
    UIBestiaryEntryIcon(std::shared_ptr<BestiaryEntry> entry, bool isPortrait);

    void Update(const GameTime& gameTime) override;
    std::string GetHoverText() const { return _entry->Icon->GetHoverText(_entry->GetInfo()); }

    bool ForceHover = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    EntryIconDrawSettings Settings() const;

    std::shared_ptr<BestiaryEntry> _entry;
    bool _isPortrait;
};

class UIBestiaryEntryButton : public UIElement {
public:
    static constexpr int kSize = 72;

    explicit UIBestiaryEntryButton(std::shared_ptr<BestiaryEntry> entry);

    void MouseOver(const UIMouseEvent& evt) override;
    void MouseOut(const UIMouseEvent& evt) override;

    const std::shared_ptr<BestiaryEntry> Entry;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    void ShowFrame(bool hovered);

    std::shared_ptr<UIImage> _bordersGlow, _bordersOverlay, _borders;
    std::shared_ptr<UIBestiaryEntryIcon> _icon;
};

/// One page of a list of entries, which belongs to the grid's owner.
class UIBestiaryEntryGrid : public UIElement {
public:
    using Entries = List<std::shared_ptr<BestiaryEntry>>;
    using ClickHandler = std::function<void(UIBestiaryEntryButton&)>;

    UIBestiaryEntryGrid(const Entries& workingSet, ClickHandler clickOnEntry);

    void FillBestiarySpaceWithEntries();
    void OffsetLibraryByPages(int howManyPages);
    /// Makes a click on the element turn pages.
    void MakeButtonGoByOffset(UIElement& element, int howManyPages);
    std::string GetRangeText() const;
    void Recalculate() override;

    /// May be empty.
    std::function<void()> OnGridContentsChanged;

private:
    int Columns() const { return ToInt(GetDimensions().Width) / UIBestiaryEntryButton::kSize; }
    int Rows() const { return ToInt(GetDimensions().Height) / UIBestiaryEntryButton::kSize; }
    /// The last page is a full one.
    void FixBestiaryRange(int offset);

    const Entries& _workingSetEntries;
    ClickHandler _clickOnEntryEvent;
    int _atEntryIndex = 0;
};

} // namespace sod
