/*
 * Shows a page of creatures as nested widgets: the grid makes a button for each entry on the page,
 * and each button holds an icon that draws the picture or a lock. Every refill discards the old
 * buttons and builds new ones from the owner's list, so a change to that list appears at the next
 * refill. Layout drives this too, because the size of the grid decides how many slots fit.
 */
#include "interface/elements/UIBestiaryEntries.h"

#include "base/utils/Geometry.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Drawing.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UIText.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/BestiaryDrawing.h"
#include "render/npc/EntryIcons.h"

namespace sod {
namespace {

std::shared_ptr<UIImage> Centred(const char* picture) {
    auto image = std::make_shared<UIImage>(RequestInterfaceTexture(picture));
    image->HAlign = image->VAlign = 0.5f;
    image->IgnoresMouseInteraction = true;
    return image;
}

} // namespace

UIBestiaryEntryIcon::UIBestiaryEntryIcon(std::shared_ptr<BestiaryEntry> entry, bool isPortrait)
    : _entry(std::move(entry)), _isPortrait(isPortrait) {
    // The icon takes no part in mouse handling itself, so its button passes the hover state on
    // through ForceHover.
    IgnoresMouseInteraction = true;
    OverrideSamplerState = Main::DefaultSamplerState();
    UseImmediateMode = true;
    Width = Height = StyleDimension::Fill();
}

EntryIconDrawSettings UIBestiaryEntryIcon::Settings() const {
    return {.IsPortrait = _isPortrait,
            .IsHovered = IsMouseHovering || ForceHover,
            .iconbox = GetDimensions().ToRectangle()};
}

void UIBestiaryEntryIcon::Update(const GameTime& gameTime) {
    _entry->Icon->Update(Settings());
    UIElement::Update(gameTime);
}

void UIBestiaryEntryIcon::DrawSelf(SpriteBatch& spriteBatch) {
    if (_entry->GetInfo().IsKnown()) {
        DrawEntryIcon(*_entry->Icon, spriteBatch, Settings());
    } else {
        BestiaryPage::DrawLock(GetDimensions().ToRectangle(), 1);
    }
}

// Entry is declared before _icon and so is initialised first; the icon must be given the member,
// as the parameter has been moved from.
UIBestiaryEntryButton::UIBestiaryEntryButton(std::shared_ptr<BestiaryEntry> entry)
    : Entry(std::move(entry)), _bordersGlow(Centred("UI/Bestiary/Slot_Selection")),
      _bordersOverlay(Centred("UI/Bestiary/Slot_Overlay")), _borders(Centred("UI/Bestiary/Slot_Front")),
      _icon(std::make_shared<UIBestiaryEntryIcon>(Entry, false)) {
    Width = Height = StyleDimension::FromPixels(kSize);
    _bordersOverlay->Color = Color::White * 0.6f;

    const auto container = std::make_shared<UIElement>();
    // Four pixels smaller than the slot, 68 of 72, and clipped, so a big picture cannot spill over
    // the frame.
    container->Width = container->Height = StyleDimension::FromPixelsAndPercent(-4, 1);
    container->HAlign = container->VAlign = 0.5f;
    container->IgnoresMouseInteraction = true;
    container->OverflowHidden = true;
    container->Append(Centred("UI/Bestiary/Slot_Back"));
    container->Append(_icon);
    Append(container);

    if (const auto* id = Entry->FindInfo<NPCNetIdBestiaryInfoElement>()) {
        const auto number = std::make_shared<UIText>(std::to_string(id->BestiaryDisplayIndex()), 0.9f);
        number->Left = number->Top = StyleDimension::FromPixels(10);
        number->IgnoresMouseInteraction = true;
        Append(number);
    }
    ShowFrame(false);
}

// Takes all the frames off and appends them again, because the order of appending decides which
// lies on top: the glow goes over the front when hovered, and the dimming overlay goes under it
// otherwise.
void UIBestiaryEntryButton::ShowFrame(bool hovered) {
    for (const auto& frame : {_borders, _bordersGlow, _bordersOverlay}) {
        frame->Remove();
    }
    if (hovered) {
        Append(_borders);
        Append(_bordersGlow);
    } else {
        Append(_bordersOverlay);
        Append(_borders);
    }
    _icon->ForceHover = hovered;
}

void UIBestiaryEntryButton::MouseOver(const UIMouseEvent& evt) {
    UIElement::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
    ShowFrame(true);
}

void UIBestiaryEntryButton::MouseOut(const UIMouseEvent& evt) {
    UIElement::MouseOut(evt);
    ShowFrame(false);
}

void UIBestiaryEntryButton::DrawSelf(SpriteBatch&) {
    if (IsMouseHovering) {
        Main::MouseText(_icon->GetHoverText());
    }
}

// The list is held by reference and must outlive the grid. No buttons exist until the first
// refill.
UIBestiaryEntryGrid::UIBestiaryEntryGrid(const Entries& workingSet, ClickHandler clickOnEntry)
    : _workingSetEntries(workingSet), _clickOnEntryEvent(std::move(clickOnEntry)) {
    Width = Height = StyleDimension::Fill();
}

// Keeps the first index where a full page still fits. With 100 entries and 28 slots the limit is
// 72, so a page turn from 56 stops there instead of at 84. An offset of 0 just pulls the index
// back after the list or grid has changed size. The callback runs even if the index stays put, and
// must not refill or recalculate the grid, which would call this again without end.
void UIBestiaryEntryGrid::FixBestiaryRange(int offset) {
    _atEntryIndex = Clamp(_atEntryIndex + offset, 0, Max(0, _workingSetEntries.Count() - Columns() * Rows()));
    if (OnGridContentsChanged) {
        OnGridContentsChanged();
    }
}

void UIBestiaryEntryGrid::OffsetLibraryByPages(int howManyPages) {
    FixBestiaryRange(howManyPages * Columns() * Rows());
    FillBestiarySpaceWithEntries();
}

void UIBestiaryEntryGrid::FillBestiarySpaceWithEntries() {
    RemoveAllChildren();
    FixBestiaryRange(0);
    const int columns = Columns();
    const int rows = Rows();
    // Zero when the grid is too small for a single slot, so the divisions by columns and rows in
    // the loop are not reached.
    const int shown = Min(columns * rows, _workingSetEntries.Count() - _atEntryIndex);
    for (int i = 0; i < shown; i++) {
        const auto button = std::make_shared<UIBestiaryEntryButton>(_workingSetEntries[_atEntryIndex + i]);
        // Captures a plain pointer, since a shared one would make the button keep itself alive.
        button->OnLeftClick.Add(
            [this, clicked = button.get()](const UIMouseEvent&, UIElement&) { _clickOnEntryEvent(*clicked); });
        // In the middle of its share of the grid.
        button->HAlign = button->VAlign = 0.5f;
        // Offsets are from the grid's centre: with 4 columns, the first gets 0.5 / 4 - 0.5 =
        // -0.375, which centres it at an eighth of the width.
        button->Left = StyleDimension::FromPercent((0.5f + ToFloat(i % columns)) / ToFloat(columns) - 0.5f);
        button->Top = StyleDimension::FromPercent((0.5f + ToFloat(i / columns)) / ToFloat(rows) - 0.5f);
        button->SetSnapPoint("Entries", i + 1, {0.2f, 0.7f});
        Append(button);
    }
}

// A negative count turns back. The handler keeps a pointer to the grid, so the grid must still
// exist when the element is clicked.
void UIBestiaryEntryGrid::MakeButtonGoByOffset(UIElement& element, int howManyPages) {
    element.OnLeftClick.Add(
        [this, howManyPages](const UIMouseEvent&, UIElement&) { OffsetLibraryByPages(howManyPages); });
}

std::string UIBestiaryEntryGrid::GetRangeText() const {
    const int count = _workingSetEntries.Count();
    const int last = Min(count, _atEntryIndex + Columns() * Rows());
    // Positions count from 1, as in "73-100 (100)"; the Min turns an empty list into "0-0 (0)".
    return fmt::format("{}-{} ({})", Min(_atEntryIndex + 1, last), last, count);
}

void UIBestiaryEntryGrid::Recalculate() {
    // Must come first, as the refill derives its columns and rows from the dimensions this sets.
    UIElement::Recalculate();
    FillBestiarySpaceWithEntries();
}

} // namespace sod
