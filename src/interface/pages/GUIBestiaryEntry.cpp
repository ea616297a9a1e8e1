// The page of the chosen entry, and the loot that opens over it.
#include "base/utils/Strings.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/items/Coins.h"
#include "game/items/ContentSamples.h"
#include "game/state/Drawing.h"
#include "interface/core/ControlAnchor.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/BestiaryDrawing.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace BestiaryPage;

namespace {

// The star row is this long whatever the count: GetStarCount decides only how many of the five are
// drawn full.
constexpr int kStars = 5;
// Upper limit on background layers painted behind a portrait. Layers past the fourth in the list
// are not drawn.
constexpr int kMostLayers = 4;
// Size the portrait is composed for. DrawPortrait divides the real panel height by the 112 here,
// so a panel 224 high draws the picture at scale 2.
constexpr Vector2 kPortraitBox{193, 112};
const GUIItemGrid::GetItemScaleHandler kFullSize = [](int) { return 1.0f; };

// Draws a text box without a picture. The scale is a local that starts at 1 on each call, so these
// boxes keep no size from one frame to the next, unlike the buttons whose scale is a member.
void DrawFigure(const TransactionButton_Layout& button, std::string_view value, bool disabled) {
    float scale = 1;
    GUITransactionButton::Draw(button, nullptr, value, disabled, scale, false, false, false, true);
}

// Filters out the drops that ask not to be shown. The label's count, the grid and the indices in
// DropItemOver and SelectedDropItem all refer to this shortened list, so an index must not be
// applied to the entry's unfiltered drops. The list holds plain pointers and owns nothing.
List<const ItemDropBestiaryInfoElement*> DropsOf(const BestiaryEntry& entry) {
    auto drops = AllOf<ItemDropBestiaryInfoElement>(entry);
    drops.RemoveAll([](const ItemDropBestiaryInfoElement* drop) { return !drop->ShouldShowItem(); });
    return drops;
}

} // namespace

// SelectedEntry must be set, as it is used unchecked. An entry that is not known gets the locked
// name and a portrait panel with a lock, then the method returns. A known entry without a name
// plate also falls back to the locked name.
void GUIBestiary::DrawSelectedEntry() {
    const Bestiary_Layout& layout = Layout();
    const BestiaryUICollectionInfo info = SelectedEntry->GetInfo();
    Menus::RestartBatch();
    const auto* name = SelectedEntry->FindInfo<NamePlateInfoElement>();
    GUIPanel::Draw(layout.EntryNameBacking);
    GUIString::Draw(layout.EntryName,
                    info.IsKnown() && name ? name->GetName() : Language::GetTextValue("Mobile.BestiaryLocked"));
    GUIPanel::Draw(layout.EntryScrollDivider);
    DrawPortrait(info);
    if (!info.IsKnown()) {
        return;
    }

    if (const auto* portrait = SelectedEntry->FindInfo<NPCPortraitInfoElement>()) {
        // With a count of 3, indices 0 to 2 load the full star and 3 and 4 the empty one. The cell
        // size comes from the full star for both.
        const int filled = portrait->GetStarCount();
        const auto drawStar = [filled](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            Main::spriteBatch->Draw(TextureManager::Load(index < filled ? kFullStar : kEmptyStar), position,
                                    Color::White, 0, Vector2::Zero, scale);
        };
        GUIItemGrid::Draw(
            layout.EntryStars, [](int) { return Layout().EntryStarScale; }, {}, drawStar,
            Utils::Size(*TextureManager::Load(kFullStar)), kStars);
    }
    DrawStats(info);
    DrawSpawnTags();
    if (const auto* text = SelectedEntry->FindInfo<FlavorTextBestiaryInfoElement>()) {
        GUIString::Draw(layout.EntryDescription, Language::GetTextValue(text->Key));
    }
}

void GUIBestiary::DrawPortrait(const BestiaryUICollectionInfo& info) {
    const Bestiary_Layout& layout = Layout();
    const Rectangle region = GUIPanel::Region(layout.EntryImage);
    GUIPanel::Draw(layout.EntryImage);
    if (!info.IsKnown()) {
        DrawLock(region, 1);
    } else {
        const List<PictureLayer> layers = BackgroundLayersOf(*SelectedEntry);
        // Layers are painted in list order over the same rectangle, so a later one covers an
        // earlier one. Min keeps the loop within a shorter list.
        for (int i = 0; i < Min(layers.Count(), kMostLayers); i++) {
            Main::spriteBatch->Draw(TextureManager::Load(layers[i].texture), region, layers[i].color);
        }
        // The clone is kept between frames because it moves on its own, and making it anew on each
        // draw would hold it at its start. The exchange stands left of the "or" so that it runs
        // each time and records the owner. The old pointer is only compared, not followed.
        if (std::exchange(_portraitOwner, SelectedEntry.get()) != SelectedEntry.get() || !_portrait) {
            _portrait.emplace(SelectedEntry->Icon->CreateClone());
        }
        DrawPicture(*_portrait, region, ToFloat(region.Height) / kPortraitBox.Y, {.IsPortrait = true}, kPortraitBox);
    }
    Menus::RestartBatch();
    GUIPanel::Draw(layout.EntryImageOverlay);
}

// Shows the entry's own statistics, or _peacefulStats when it has none. If both are absent, the
// numbers fall back to zero instead of leaving boxes undrawn.
void GUIBestiary::DrawStats(const BestiaryUICollectionInfo& info) {
    const Bestiary_Layout& layout = Layout();
    const auto* ownStats = SelectedEntry->FindInfo<NPCStatsReportInfoElement>();
    const auto* stats = ownStats == nullptr && _peacefulStats ? &*_peacefulStats : ownStats;
    // Two cases are drawn as disabled: a hidden figure, which reads "?", and a known zero, which
    // still reads "0".
    const auto draw = [&](const TransactionButton_Layout& button, const std::string& value, bool isZero) {
        const bool known = info.ShowsStats();
        DrawFigure(button, known ? value : "?", !known || isZero);
    };
    const auto drawNumber = [&](const TransactionButton_Layout& button, int value) {
        draw(button, std::to_string(value), value == 0);
    };
    const float knockback = stats ? stats->KnockbackResist : 0;
    drawNumber(layout.EntryHealth, stats ? stats->LifeMax : 0);
    draw(layout.EntryKnockback, Language::GetTextValue(KnockbackKey(knockback)), knockback == 0);
    drawNumber(layout.EntryAttack, stats ? stats->Damage : 0);
    drawNumber(layout.EntryDefence, stats ? stats->Defense : 0);
    const auto* kills = SelectedEntry->FindInfo<NPCKillCounterInfoElement>();
    // The count needs the entry's own statistics, so a creature shown through _peacefulStats gets
    // no kill box even if it has a counter. A count of zero draws no box either.
    if (const int count = kills && ownStats ? kills->GetKillCount() : 0; count > 0) {
        DrawFigure(layout.EntryKills, std::to_string(count), false);
    }
}

void GUIBestiary::DrawSpawnTags() {
    const Bestiary_Layout& layout = Layout();
    const auto tags = AllOf<FilterProviderInfoElement>(*SelectedEntry);
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        // The cell is set first because the icon's region and the text below come from shared
        // layouts and are given no position of their own. Set later, they would be placed by the
        // previous cell.
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, layout.EntrySpawnBacking.Size));
        GUIPanel::DrawAtPosition(layout.EntrySpawnBacking, position, layout.EntrySpawnBacking.Size);
        const BestiaryIconDisplay icon = tags[index]->GetDisplay();
        Main::spriteBatch->Draw(TextureManager::Load(icon.texture), GUIPanel::Region(layout.EntrySpawnIcon),
                                FrameOf(icon), Color::White);
        GUIString::Draw(layout.EntrySpawnType, Language::GetTextValue(tags[index]->GetDisplayNameKey()));
    };
    GUIItemGrid::Draw(layout.EntrySpawns, kFullSize, {}, draw, layout.EntrySpawnBacking.Size, tags.Count());
}

// Loot.

void GUIBestiary::DrawLootDrops() {
    Bestiary_Layout& layout = Layout();
    TransactionButton_Layout& button = ForInput(layout.Loot, layout.LootController);
    // Handled before the button is drawn. The button is passed in with the panel so that a click
    // on it is left to PanelButtonClicked instead of closing the panel here.
    if (drawLootDrops && ClickedOutside(layout.LootBacking, button)) {
        CloseLootDrops();
    }
    const BestiaryUICollectionInfo info = SelectedEntry->GetInfo();
    // The choice can move to a locked entry while the loot is open. Closing here keeps
    // drawLootDrops from staying on and showing the panel again at the next known entry.
    if (!info.IsKnown()) {
        if (drawLootDrops) {
            CloseLootDrops();
        }
        return;
    }
    const auto drops = DropsOf(*SelectedEntry);
    const auto* stats = SelectedEntry->FindInfo<NPCStatsReportInfoElement>();
    const float value = stats ? stats->MonetaryValue : 0;
    // Money counts as one more drop: three items and a value above zero give 4, three items and no
    // money give 3.
    const std::string label =
        Language::GetTextValueWith("Mobile.BestiaryDrops", {{"Count", drops.Count() + (value > 0 ? 1 : 0)}});
    // The hint is the label up to its first space, so "Loot (4)" would give "Loot". Without a
    // space, find returns npos and substr yields the whole label.
    if (PanelButtonClicked(button, Menus::UIAction(LinkedControlType::Action1), label, label.substr(0, label.find(' ')),
                           lootScale, drawLootDrops)) {
        OpenPanel(drawLootDrops);
    }
    // Read again after the button, since OpenPanel received the flag by reference: a panel it
    // turns on is drawn in the same frame.
    if (!drawLootDrops) {
        return;
    }

    BlockBehind(_lootBlocker, layout.LootBacking);
    Menus::RestartBatch();
    if (Page::PadConnected()) {
        _controllerInput.ActivateDrops(drops.Count());
    }
    GUIPanel::Draw(layout.LootBacking);
    GUIPanel::RegisterPickingRegion(layout.LootBacking);
    DrawCoins(value, info.ShowsStats());
    GUIPanel::Draw(layout.CoinsSeperator);
    // Cleared before the grid reports a new one through DropOver. Otherwise the last drop rested
    // on would keep its gamepad tooltip after the cursor had left it.
    DropItemOver = -1;
    GUIDraggableItemGrid::Draw(
        layout.LootGrid, kFullSize, [this](int index) { DropOver(index); },
        [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
            DropDraw(*drops[index], index, position, info);
        },
        drops.Count(), LootScrollOffset, _lootScroll.momentum, _lootScroll.dragging, _lootScroll.dragOffset,
        layout.LootEntry.overloadedSize);
    // Raised last, after the grid has handled its own input, because a block raised sooner could
    // shut the pointer out of this panel too.
    _lootBlocker.SetActive(true);
}

void GUIBestiary::DrawCoins(float value, bool known) const {
    const Bestiary_Layout& layout = Layout();
    DrawFigure(layout.EntryCoinDropBacking, "", false);
    // The cast drops any fraction. The parts run from copper up, matching the buttons below: 10250
    // gives 50 copper, 2 silver, 1 gold and 0 platinum, and the platinum box is drawn as disabled.
    const Array<int, 4> coins = Utils::CoinsSplit(static_cast<std::int64_t>(value));
    const TransactionButton_Layout* const buttons[] = {&layout.EntryCoinCopper, &layout.EntryCoinSilver,
                                                       &layout.EntryCoinGold, &layout.EntryCoinPlatinum};
    for (int i = 3; i >= 0; i--) {
        DrawFigure(*buttons[i], known ? std::to_string(coins[i]) : "?", !known || coins[i] == 0);
    }
}

void GUIBestiary::DropOver(int index) {
    DropItemOver = index;
    if (Page::FreshPress()) {
        // Spends the press, so that controls running later do not take the same one as fresh.
        Main::mouseLeftRelease() = false;
        SelectedDropItem = index;
        // A choice made without the gamepad is passed to the controller page too, which keeps both
        // on the same drop.
        if (!Page::PadActive()) {
            _controllerInput.SelectDropEntry(index);
        }
    }
}

void GUIBestiary::DropDraw(const ItemDropBestiaryInfoElement& drop, int index, Vector2 position,
                           const BestiaryUICollectionInfo& info) {
    Bestiary_Layout& layout = Layout();
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, layout.LootEntry.overloadedSize));
    const DropInfo text = GetDropInfo(drop.DroprateInfo, info);
    // Null while the entry does not show its drops yet. That one pointer decides the picture, its
    // scale and whether a tooltip may appear, so a hidden item is not given away.
    const Item* sample = info.ShowsDrops() ? &ContentSamples::ItemsByType[drop.DroprateInfo.itemId] : nullptr;
    float& pictureScale = layout.LootEntry.ForcedItemScale;
    // LootEntry serves every cell, so the scale for a locked picture may last only for this call.
    // The scoped value puts the old one back before the next drop is drawn.
    const ScopedValue lockScale(pictureScale, sample != nullptr ? pictureScale : layout.ItemLockedScale);
    float scale = 1;
    GUITransactionButton::Draw(layout.LootEntry, sample, text.dropRate, false, scale, false, Page::PadConnected());
    if (sample != nullptr) {
        ShowDropTooltip(drop, index, GUITransactionButton::GetRegion(layout.LootEntry));
    }
    GUIString::Draw(layout.LootEntryCount, text.stackRange);
}

/// A finger or a mouse chooses the drop first; a gamepad need only rest on it.
void GUIBestiary::ShowDropTooltip(const ItemDropBestiaryInfoElement& drop, int index, Rectangle button) {
    // Both indices are -1 when there is no drop, which matches no cell. The right index is not
    // enough: the pointer must also lie within the cell, so a chosen drop loses its tooltip once
    // the pointer moves off.
    if (index != (Page::PadConnected() ? DropItemOver : SelectedDropItem) || !button.Contains(Menus::Pointer())) {
        return;
    }
    // Starts from an empty item because the member is reused, so nothing from the previous drop
    // carries over. The notes come after SetDefaults, which fills in the item's fields.
    dropItemInfo = Item();
    dropItemInfo.SetDefaults(drop.DroprateInfo.itemId);
    dropItemInfo.BestiaryNotes = NotesOn(drop.DroprateInfo);
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::BestiaryDrop, index);
    // Places the text 10 to the right of the cell, level with the mouse, so it does not cover the
    // drop.
    Main::overloadedMousePositionX() = button.Right() + 10;
    Main::overloadedMousePositionY() = Main::mouseY();
    Main::HoverItem = dropItemInfo;
    Main::MouseText("");
    Main::mouseText = true;
}

} // namespace sod
