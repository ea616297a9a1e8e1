/*
 * Runs the popup that shows the selected item's modifiers, the player's savings and the price of a
 * new prefix, and that charges for the roll. While it is open, a picking interceptor asks IsOver
 * which positions belong to it. Draw first measures the text and resizes the shared layout, then
 * paints the panels, and handles the buttons last. The item is fetched afresh from GUIReforge for
 * each measurement and each draw, so the popup follows the selection and keeps no item of its own.
 */
#include "interface/pages/GUIReforgePopup.h"

#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemRarity.h"
#include "game/items/PopupText.h"
#include "game/items/Prefixes.h"
#include "game/state/Drawing.h"
#include "game/state/Pulses.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/ReforgePopup_Layout.h"
#include "interface/overlays/TooltipLines.h"
#include "interface/overlays/TooltipStyle.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/ItemPicture.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;

constexpr Color kNeutral{190, 190, 190, 255};
constexpr Color kBetter{120, 190, 120, 255};
constexpr Color kWorse{190, 120, 120, 255};

ReforgePopup_Layout& Layout() {
    return *ReforgePopup_Layout::Instance;
}

int LineHeight() {
    return ToInt(Layout().Text.Scale * Layout().Text.GetFont().LineSpacing);
}

Color NameColour(const Item& item) {
    if (item.expert || item.rare == ItemRarityColor::Expert) {
        return TooltipStyle::Dimmed(Color(Main::DiscoR, Main::DiscoG, Main::DiscoB));
    }
    const Color colour = ItemRarity::GetNameColor(item.rare);
    // White stays at full strength; the other rarity colours are dimmed.
    return colour == Color::White ? colour : TooltipStyle::Dimmed(colour);
}

/// Rolls another prefix and keeps everything else about the item.
void Reforge(Item& item) {
    // netDefaults rebuilds the item from its ID, so the favourite mark is saved here and put back
    // after the roll.
    const bool favorited = item.favorited;
    item.netDefaults(item.netID);
    item.Prefix(kRerollPrefix);
    item.favorited = favorited;
    // Centres the item on the player before NewText receives it, since an item lying in a slot has
    // no meaningful place in the world.
    item.position = Main::LocalPlayer().Center() - item.Size() / 2;
    PopupText::NewText(PopupTextContext::ItemReforge, item, item.stack, true);
    SoundEngine::PlaySound(SoundID::Item37);
}

} // namespace

void GUIReforgePopup::OpenPopup() {
    if (PopupDisplayed) {
        return;
    }
    // Runs while PopupDisplayed is still false, so a ClosePopup reached from here would do
    // nothing.
    Gui().CloseDialoguesAndPopups();
    OpenedFrame = XNAEmberRunner::_frame;
    PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
        [this](Vector2 position) { return IsOver(position); });
    PickingInterceptor->Active = true;
    PopupDisplayed = true;
}

void GUIReforgePopup::ClosePopup() {
    // Clears the flag and tests its old value in one step, so repeated calls unregister the
    // interceptor only once. RefreshItems and IsOver can therefore call this without knowing
    // whether the popup is open.
    if (std::exchange(PopupDisplayed, false)) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(PickingInterceptor);
    }
}

void GUIReforgePopup::UpdatePrefixes(const Item& item) {
    _lines.Clear();
    if (item.prefix != 0) {
        // Of the whole tooltip only the lines about the prefix are kept. An item without a prefix
        // leaves the list empty, and DrawPrefixes then shows a fixed text.
        for (const TooltipLine& line : Main::MouseText_DrawItemTooltip_GetLinesInfo(item, item.knockBack)) {
            if (line.kind == TooltipLine::Kind::GoodPrefix || line.kind == TooltipLine::Kind::BadPrefix) {
                _lines.Add(line);
            }
        }
    }
    // Three lines of height 24 need 72, unless the layout's minimum is greater.
    _textHeight = Max(_lines.Count() * LineHeight(), Layout().MinTextHeight);
}

void GUIReforgePopup::SetupBackingSize(const Item& item) {
    struct Widths {
        float name = Layout().ReforgeItemName.Location.X;
        float text = Layout().Text.Location.X;
        float textBacking = Layout().TextBacking.Size.X;
        float backing = Layout().Backing.Size.X;
    };
    // Read once, on the first call, before this method has widened anything. Each later call
    // starts from these widths, so the widening neither adds up from frame to frame nor stays
    // after a long name.
    static const Widths normal;
    // As wide as the frame of the window.
    constexpr float kMargin = 20;

    ReforgePopup_Layout& layout = Layout();
    const float nameWidth =
        IsNonEmpty(item) ? ToFloat(GUIString::GetRegion(layout.ReforgeItemName, item.HoverName()).Width) + kMargin : 0;
    // If the normal name width is 200 and the name measures 240, the margin makes it 260 and
    // everything below grows by 60. A shorter name, or no item, gives 0 and restores the normal
    // widths.
    const float extra = Max(nameWidth - normal.name, 0.0f);
    layout.ReforgeItemName.Location.X = normal.name + extra;
    layout.Text.Location.X = normal.text + extra;
    layout.TextBacking.Size.X = normal.textBacking + extra;
    layout.Backing.Size = {
        normal.backing + extra,
        ToFloat((PadConnected() ? layout.BackingTextPaddingController : layout.BackingTextPadding) + _textHeight)};
}

Rectangle GUIReforgePopup::GetRegion() {
    const Item& item = Gui().GUIReforge->ReforgeItem();
    // The order matters: this sets _textHeight, from which SetupBackingSize takes the height of
    // the backing that is measured last.
    UpdatePrefixes(item);
    SetupBackingSize(item);
    return GUIPanel::Region(Layout().Backing);
}

void GUIReforgePopup::LoadRegion() {
    ControlAnchor::SetGridItemRegion(GetRegion());
}

bool GUIReforgePopup::IsOver(Vector2 position) {
    // Leaving the reforge page closes the popup here, at the next picking test, so this query can
    // change state.
    if (!PopupDisplayed || !Icons().IsPageSelected(PageCategory::Reforge)) {
        ClosePopup();
        return false;
    }
    const Point point(ToInt(position.X), ToInt(position.Y));
    // The button regions below are worked out against the popup's own region; the previous anchor
    // returns when the method ends.
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), GetRegion());
    // The two buttons are tested separately because they may reach outside the backing. With a
    // gamepad connected the backing alone counts.
    return ControlAnchor::_gridItemRegion().Contains(point) ||
           (!PadConnected() && (GUITransactionButton::GetRegion(Layout().Close).Contains(point) ||
                                GUITransactionButton::GetRegion(Layout().Reforge).Contains(point)));
}

void GUIReforgePopup::Draw() {
    // Ends the batch and flushes what is already queued, so that the popup is painted over it.
    // Deferred mode then keeps the order of the calls below.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    // Holds its own copy of the handle, since a press on Close unregisters the interceptor during
    // DrawButtons and ownControls still has to restore Active afterwards. The interceptor is off
    // meanwhile so that it does not block the popup's own buttons.
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptor;
    const ScopedValue ownControls(interceptor->Active, false);
    // Taken back whenever something else has the focus, but activated only at that moment and not
    // on every frame.
    if (Focus() != &_controller) {
        Focus() = &_controller;
        _controller.Activate();
    }

    const ReforgePopup_Layout& layout = Layout();
    Item& item = Gui().GUIReforge->ReforgeItem();
    // Must come before the panels: it fills _lines and _textHeight, resizes the layout that the
    // reference above refers to and sets the anchor.
    LoadRegion();
    GUIPanel::RegisterPickingRegion(layout.Backing);
    GUIPanel::Draw(layout.Backing);
    DrawItem(item);
    const float margin = ToFloat(layout.TextBackingOffset);
    // The backing starts one margin up and left of the text and is two margins taller: a text
    // height of 72 with a margin of 8 gives 88.
    GUIPanel::DrawAtPosition(layout.TextBacking,
                             LayoutCalculator::GetAnchoredPosition(layout.Text) - Vector2(margin, margin),
                             {layout.TextBacking.Size.X, _textHeight + 2 * margin});
    DrawPrefixes();
    GUIPanel::Draw(layout.MenuDivider);
    const Vector2 savings = LayoutCalculator::GetAnchoredPosition(layout.Savings);
    DrawWithTextOnTop([&] {
        ItemSlot::DrawSavings(*Main::spriteBatch, layout.SavingsBacking, Main::spriteBatch2.get(), savings.X, savings.Y,
                              layout.Savings1IconOffset);
    });
    // The press that opened the popup must not reach its buttons.
    if (OpenedFrame != XNAEmberRunner::_frame) {
        DrawButtons(item);
    }
}

void GUIReforgePopup::DrawItem(const Item& item) const {
    GUIPanel::Draw(Layout().ReforgeItem);
    GUIPanel::Draw(Layout().ReforgeItemNameDivider);
    GUIString::Draw(Layout().ReforgeItemName, item.HoverName(), NameColour(item));
    ItemPicture::Draw(item, Layout().ReforgeItem);
}

void GUIReforgePopup::DrawPrefixes() const {
    const String_Layout& layout = Layout().Text;
    Vector2 position = LayoutCalculator::GetAnchoredStringPosition(
        layout.AnchorControl, layout.Anchor, layout.Location, layout.GetFont(), "", layout.Scale, layout.Alignment);
    if (_lines.empty()) {
        GUIString::DrawWithShadow(layout, GetTextValue("Mobile.NoModifiers"), position, kNeutral);
    }
    for (const TooltipLine& line : _lines) {
        GUIString::DrawWithShadow(layout, line.text, position,
                                  TooltipStyle::Dimmed(line.kind == TooltipLine::Kind::BadPrefix ? kWorse : kBetter));
        // The same step that UpdatePrefixes used for the height, so the lines end within the
        // backing.
        position.Y += ToFloat(LineHeight());
    }
}

void GUIReforgePopup::DrawButtons(Item& item) {
    Player& player = Main::LocalPlayer();
    GUIControllerNavigationController& navigation = *Gui().GUIControllerNavigationController;
    // The price shown, the test of what the player can afford and the charge all use this one
    // figure.
    const int64_t price = Gui().GUIReforge->ReforgeCost();
    const bool reforgeable = GUIReforge::IsReforgeable(item);
    const bool closes =
        GUITransactionButton::DrawWithBanner(ActionSource::NPCDialogue, BackAction(), Layout().Close, nullptr,
                                             GetTextValue(InterfaceText::Close), false, _closeScale, false, PadActive(),
                                             false, false, true) == InputState::Clicked;
    if (PadActive()) {
        Offer(ActionSource::NPCDialogue, navigation.UIAction[0], GetTextValue(InterfaceText::Reforge));
    }
    const bool affordable = player.CanAffordItem(price);
    const bool reforges = GUITransactionButton::Draw(Layout().Reforge, nullptr, GetTextValue(InterfaceText::Reforge),
                                                     !reforgeable || !affordable, _reforgeScale, false,
                                                     PadActive()) == InputState::Clicked;
    if (reforgeable) {
        const Vector2 place = LayoutCalculator::GetAnchoredPosition(PadConnected() ? Layout().ReforgeCostController
                                                                                   : Layout().ReforgeCost);
        DrawWithTextOnTop(
            [&] { ItemSlot::DrawCost(*Main::spriteBatch, place.X, place.Y, price, Main::spriteBatch2.get()); });
    }

    // Closing wins if both buttons report a click, and then nothing is bought.
    if (closes) {
        ClosePopup();
    } else if (reforges) {
        Tick();
        // The roll follows only a successful payment. The item is a reference into the player's
        // slots, so the new prefix lands on the real one.
        if (player.BuyItem(price)) {
            Reforge(item);
        }
    }
}

} // namespace sod
