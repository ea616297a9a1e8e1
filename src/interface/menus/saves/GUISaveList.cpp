/*
 * Draws a scrolling list of save cards and tells taps on them from drags. `DrawCards` empties the
 * selected card's region, fills it again if that card is drawn, and keeps the clip regions;
 * `DrawCardButton` then uses both to place and cut off the buttons. `TrackTap` only classifies a
 * touch, while `SelectTapped` records the choice and the time from which the next double tap is
 * measured. The selection, scroll offset and momentum are public, since navigation code outside
 * the class changes them too.
 */
#include "interface/menus/saves/GUISaveList.h"

#include "base/core/Clock.h"
#include "content/ids/SoundKinds.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "game/entities/FileData.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/saves/GUIMenuNameEdit.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace Menus;

// Works from the layout alone, so the region is right even before the card has been drawn at the
// new offset. An index of -1 counts as the first card.
void GUISaveList::Geometry::Reveal(int index, float& scrollOffset) const {
    using LayoutCalculator::GetAnchoredPosition;
    const Vector2 first = GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    const Vector2 end = GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                            grid.DragRegionEndItemLocation);
    const float top = TopOf(Max(index, 0));
    const float bottom = top + grid.ExtraElementSpacing.Y + selectedCard.Size.Y;
    // Moves no further than needed. With cards of 100, spacing 10, a selected card of 160 and a
    // view of 400, card 4 has its top at 440 and its bottom at 610, so an offset of 0 becomes 210
    // and an offset of 500 becomes 440. Anything between 210 and 440 stays.
    scrollOffset = scrollOffset > top ? top : Max(scrollOffset, bottom - (end.Y - first.Y));
    ControlAnchor::_selectedItemBacking() =
        TruncatedRectangle(first + Vector2(0.0f, top - scrollOffset), selectedCard.Size);
}

// The textures are static, one set for all lists, and have to be loaded before a card draws its
// marks.
void GUISaveList::LoadContent(ContentManager& content) {
    _buttonCloudActiveTexture = content.Load<Texture2D>("Images/UI/ButtonCloudActive");
    _buttonCloudInactiveTexture = content.Load<Texture2D>("Images/UI/ButtonCloudInactive");
    _buttonFavoriteActiveTexture = content.Load<Texture2D>("Images/UI/ButtonFavoriteActive");
    _buttonFavoriteInactiveTexture = content.Load<Texture2D>("Images/UI/ButtonFavoriteInactive");
    _buttonPlayTexture = content.Load<Texture2D>("Images/UI/ButtonPlay");
    _buttonDeleteTexture = content.Load<Texture2D>("Images/UI/ButtonDelete");
}

bool GUISaveList::CloseNameEditIf() {
    GUIMenuNameEdit& editor = *Gui().GUIMenuNameEdit;
    // Read before closing, because `SetEnabled` clears it. The keyboard is left alone when no edit
    // was open.
    const bool open = editor.Enabled();
    if (open) {
        editor.SetEnabled(false);
    }
    return open;
}

void GUISaveList::DrawCards() {
    const Geometry cards = Cards();
    // Drawing, hit region and grid spacing all take the card's size from here, so that the larger
    // selected card stays consistent among them.
    const auto panelOf = [&](int index) -> const Panel_Layout& {
        return index == SelectedItem ? cards.selectedCard : cards.card;
    };
    const auto noteOver = [this](int index) {
        // A lifted finger leaves its position behind.
        if (PadActive() || Gui().GUIKeyboardMappings->KeyboardEnabled() || Main::mouseLeft() ||
            !Main::mouseLeftRelease()) {
            _cardOver = index;
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        const Rectangle region = TruncatedRectangle(position, panelOf(index).Size);
        // Has to precede `DrawCard`, whose widgets are placed relative to the grid item.
        ControlAnchor::SetGridItemRegion(region);
        GUIPanel::DrawAtPosition(panelOf(index), region.TopLeft(), region.Size(), index == _cardOver);
        if (index == SelectedItem) {
            ControlAnchor::_selectedItemBacking() = region;
        }
        DrawCard(index, region);
    };

    _cardOver = -1;
    // If the selected card is out of view, `draw` never runs for it and the region stays empty,
    // which is how `DrawCardButton` knows to draw nothing.
    ControlAnchor::_selectedItemBacking() = {};
    // The stick that scrolls lists would carry the selection, and the cursor on it, out of view.
    const ScopedValue noStickScroll(Navigation().UIScrollAxis->Enabled, false);
    GUIDraggableItemGrid::Draw(
        cards.grid, [](int) { return 1.0f; }, noteOver, draw, Count(), ScrollOffset, ScrollMomentum, ScrollDragging,
        DragOffset, [&](int index) { return panelOf(index).Size; });
    // Copied out of the grid's statics, which another grid's drawing could overwrite before this
    // list's buttons are drawn.
    fullClipRegion = GUIDraggableItemGrid::fullRegion;
    dragClipRegion = GUIDraggableItemGrid::dragRegion;
    RestartBatch();
}

void GUISaveList::DrawMark(const Button_Layout& layout, const std::shared_ptr<Texture2D>& texture) {
    GUIButton::Draw(layout, texture.get());
}

void GUISaveList::DrawFavouriteMark(const Button_Layout& layout, bool favourite) {
    DrawMark(layout, favourite ? _buttonFavoriteActiveTexture : _buttonFavoriteInactiveTexture);
}

void GUISaveList::DrawSaveMarks(const FileData& save, const Button_Layout& favourite, const Button_Layout& cloud) {
    DrawFavouriteMark(favourite, save.IsFavorite);
    if (SocialAPI::Cloud) {
        DrawMark(cloud, save.IsCloudSave ? _buttonCloudActiveTexture : _buttonCloudInactiveTexture);
    }
}

// Returns the result of the button, or false when the selected card has no region in this frame.
// Clipping is lifted on return, so later drawing is not cut off.
bool GUISaveList::DrawCardButton(TransactionButton_Layout& layout, std::string_view labelKey, float& scale,
                                 bool disabled) {
    if (ControlAnchor::_selectedItemBacking() == Rectangle()) {
        return false;
    }
    SpriteBatchItem::EnableClipping(dragClipRegion, fullClipRegion, *Main::spriteBatch, !Cards().grid.DragHorizontal);
    const ScopeGuard unclip([] { SpriteBatchItem::DisabledClipping(); });
    return DrawActionButton(nullptr, layout, Language::GetTextValue(labelKey), scale, disabled);
}

void GUISaveList::DrawCloudButton(TransactionButton_Layout& layout, const Texture_Layout& icon, FileData* save,
                                  float& scale) {
    // The cloud's action is the same button as "new", told apart by a shoulder.
    ControllerActionButton* newFile = Navigation().NewFile;
    // Done before the early return below, so the shoulder is also set when no save is selected.
    // Without a cloud, `Count` stands in for a button.
    if (newFile->HasMapping() && newFile->RequiredState()) {
        newFile->RequiredState()->Button =
            SocialAPI::Cloud ? Controller::Buttons::ShoulderRight : Controller::Buttons::Count;
    }
    if (!SocialAPI::Cloud || save == nullptr) {
        return;
    }

    layout.IconTexture.Copy(icon);
    // The label names the store that the save would move to, not the one it is in.
    const char* key = save->IsCloudSave ? "Mobile.ConvertToLocalSave" : "Mobile.ConvertToCloudSave";
    if (DrawActionButton(Navigation().CloudFile, layout, Language::GetTextValue(key), scale)) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        if (save->IsCloudSave) {
            save->MoveToLocal();
        } else {
            save->MoveToCloud();
        }
    }
}

void GUISaveList::DrawSyncNotice(const String_Layout& text, const Button_Layout& spinner) {
    GUIString::Draw(text, Language::GetTextValue("Mobile.SyncCloudFiles"));
    DrawSpinner(spinner);
}

void GUISaveList::DrawObstacle(const String_Layout& text, std::string_view key) {
    if (!key.empty()) {
        GUIString::Draw(text, Language::GetTextValue(key), Color::Salmon);
    }
}

// Called for a card with `hit` telling whether the pointer is on it. The start of the touch is
// shared by the whole list, so a press on one card can end on another; only the distance decides
// whether that is a tap.
GUISaveList::Tap GUISaveList::TrackTap(int index, bool hit, bool mayBegin,
                                       std::initializer_list<const TransactionButton_Layout*> buttons) {
    const Vector2 pointer(Main::mouseX(), Main::mouseY());
    bool tapped = false;
    if (hit && Main::mouseLeft() && !LastTouchMouse && mayBegin) {
        LastTouchMouse = pointer;
    } else if (hit && PointerReleased() && LastTouchMouse) {
        // A touch from (100, 200) to (110, 220) has moved about 22 and is a tap; one to (100, 230)
        // has moved 30 and is not.
        tapped = Vector2::Distance(pointer, *LastTouchMouse) < SINGLE_CLICK_DISTANCE;
        LastTouchMouse.reset();
    } else if (!Main::mouseLeft() && Main::mouseLeftRelease()) {
        // Drops a touch that ended off the cards. Otherwise its start would remain, and the next
        // press could not record its own.
        LastTouchMouse.reset();
    }
    if (!tapped) {
        return Tap::None;
    }
    // A tap on another card is single however soon it follows, and the buttons are not asked,
    // since they belong to the selected card.
    if (index != SelectedItem) {
        return Tap::Single;
    }

    const auto underPointer = [](const TransactionButton_Layout* button) {
        return GUITransactionButton::GetPickRegion(*button).Contains(Pointer());
    };
    if (std::ranges::any_of(buttons, underPointer)) {
        return Tap::None;
    }
    // If `SelectTapped` ran at 1000 ms, a tap at 1400 ms is double, and one at 1500 ms is single
    // again.
    return (Clock::Now() - LastSelectTime).TotalMilliseconds() < DOUBLE_CLICK_TIME ? Tap::Double : Tap::Single;
}

void GUISaveList::SelectTapped(int index) {
    // `exchange` gives the former selection, so a repeated tap on the same card keeps its buttons
    // and only renews the time.
    if (std::exchange(SelectedItem, index) != index) {
        // The buttons follow in the next frame, so that this release cannot land on one of them.
        ControlAnchor::_selectedItemBacking() = {};
    }
    LastSelectTime = Clock::Now();
}

void GUISaveList::ScrollToSelection(bool glide) {
    const float target = Cards().TopOf(Max(SelectedItem, 0));
    // The grid slows down by this in each frame, and is to come to rest at the target.
    const float dampen = Cards().grid.MomentumDampen;
    // A glide jumps the first 40 percent of the way and leaves 60 to momentum. From 0 to 500 with
    // a dampening of 0.9, the offset starts at 200 and the momentum at 33.3; damped before each
    // step, it adds 30, 27, 24.3 and so on, which sum to the missing 300. The dampening must not
    // be 0, as it is a divisor.
    const float rest = (target - ScrollOffset) * 0.6f;
    ScrollMomentum = glide ? rest * (1 - dampen) / dampen : 0.01f;
    ScrollOffset = glide ? target - rest : target;
}

} // namespace sod
