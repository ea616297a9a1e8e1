/*
 * Turns the facts of a bestiary entry into a scrolling column of small panels. FillInfoForEntry
 * empties the list, AddInfoToList sorts a copy of the facts and asks ProvideUIElement for their
 * widgets, and a null answer leaves no trace. How much a widget gives away depends on what is
 * known at that moment, so a discovery shows on the page once FillInfoForEntry runs again. The
 * helpers place their parts by pixel offsets that fit the page's fixed width, so the two have to
 * change together.
 */
#include "interface/elements/UIBestiaryInfo.h"

#include "content/assets/AssetRepository.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/items/Coins.h"
#include "game/state/Colors.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "interface/elements/UIBestiaryOptionGrids.h"
#include "interface/elements/UIItemSlot.h"
#include "interface/elements/UISlicedImage.h"
#include "interface/elements/UIText.h"
#include "interface/elements/UITextPanel.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/BestiaryDrawing.h"

namespace sod {
namespace {

constexpr Color kBorder{89, 116, 213};
constexpr Color kBacking{43, 56, 101};
constexpr int kStars = 5;

/// As wide as its container.
std::shared_ptr<UIElement> Row(float height) {
    auto row = std::make_shared<UIElement>();
    row->Width = StyleDimension::Fill();
    row->Height = StyleDimension::FromPixels(height);
    return row;
}

// A width holds pixels and a share of the container: {-11, 1} is the full width less 11, so 195 in
// a container 206 wide. Padding is zeroed so that offsets count from the panel's edge; callers
// that want some set it afterwards.
std::shared_ptr<UIPanel> DarkPanel(float left, StyleDimension width, float height) {
    auto panel =
        std::make_shared<UIPanel>(RequestInterfaceTexture("UI/Bestiary/Stat_Panel"), Asset<Texture2D>(), 12, 7);
    panel->BackgroundColor = kBacking;
    panel->Left = StyleDimension::FromPixels(left);
    panel->Width = width;
    panel->Height = StyleDimension::FromPixels(height);
    panel->SetPadding(0);
    return panel;
}

// The handler runs at each Update of the element and keeps its own copy of the text, so the
// caller's string may go away.
void ShowOnHover(UIElement& element, std::string text) {
    element.OnUpdate.Add([text = std::move(text)](UIElement& hovered) {
        if (hovered.IsMouseHovering) {
            Main::MouseText(text);
        }
    });
}

// With align 1 the label hangs on the right edge and a negative left moves it inwards: -10 ends it
// 10 pixels before that edge.
std::shared_ptr<UIText> Label(const std::string& text, float scale, float left, float align) {
    auto label = std::make_shared<UIText>(text, scale);
    label->Left = StyleDimension::FromPixels(left);
    label->HAlign = align;
    label->VAlign = 0.5f;
    label->IgnoresMouseInteraction = true;
    return label;
}

void AddIcon(UIElement& panel, const std::shared_ptr<UIElement>& icon, float left) {
    icon->Left = StyleDimension::FromPixels(left);
    icon->HAlign = 0;
    icon->VAlign = 0.5f;
    icon->IgnoresMouseInteraction = true;
    panel.Append(icon);
}

std::shared_ptr<UIElement> ItemIcon(int type, float scale = 1) {
    Item item;
    item.SetDefaults(type);
    item.scale *= scale;
    return std::make_shared<UIItemIcon>(std::move(item), false);
}

std::shared_ptr<UIHorizontalSeparator> Separator() {
    auto separator = std::make_shared<UIHorizontalSeparator>();
    separator->Width = StyleDimension::Fill();
    separator->Color = kBorder * 0.9f;
    return separator;
}

std::shared_ptr<UIElement> NamePlate(const NamePlateInfoElement& name, const BestiaryUICollectionInfo& info) {
    auto row = Row(24);
    const auto text = Label(info.IsKnown() ? name.GetName() : "???", 1, 0, 0.5f);
    text->Top = StyleDimension::FromPixels(2);
    row->Append(text);
    return row;
}

std::shared_ptr<UIElement> CreateStarsContainer(int filled) {
    constexpr float kStep = 10;
    constexpr float kStarSize = 14;
    auto stars = std::make_shared<UIElement>();
    stars->Left = StyleDimension::FromPixels(10);
    stars->Top = StyleDimension::FromPixels(6);
    stars->Width = StyleDimension::FromPixels(kStars * kStep + 6);
    stars->Height = StyleDimension::FromPixels(16);
    for (int i = 0; i < kStars; i++) {
        const auto star = std::make_shared<UIImage>(
            RequestInterfaceTexture(i < filled ? "UI/Bestiary/Icon_Rank_Light" : "UI/Bestiary/Icon_Rank_Dim"));
        star->ScaleToFit = true;
        star->Width = star->Height = StyleDimension::FromPixels(kStarSize);
        star->HAlign = star->VAlign = 0.5f;
        // Offsets from the centre run from -20 to 20, where 20 is half of (kStars - 1) * kStep and
        // has to follow either of them. Stars are 14 wide, so neighbours overlap by 4.
        star->Left = StyleDimension::FromPixels(kStep * ToFloat(i) - 20);
        stars->Append(star);
    }
    return stars;
}

// info.OwnerEntry must not be null. The stars are appended after the picture because later
// children are drawn over earlier ones.
std::shared_ptr<UIElement> Portrait(const NPCPortraitInfoElement& portrait, const BestiaryUICollectionInfo& info) {
    auto row = Row(112);
    const auto picture = std::make_shared<UIBestiaryNPCEntryPortrait>(*info.OwnerEntry);
    picture->Left = StyleDimension::FromPixels(4);
    row->Append(picture);
    if (info.IsKnown()) {
        row->Append(CreateStarsContainer(portrait.GetStarCount()));
    }
    return row;
}

std::shared_ptr<UIElement> FlavorText(const FlavorTextBestiaryInfoElement& flavor) {
    auto panel = DarkPanel(3, {-11, 1}, 109);
    panel->PaddingLeft = panel->PaddingRight = 4;
    const auto text = std::make_shared<UIText>(Language::GetTextValue(flavor.Key), 0.8f);
    text->Width = text->Height = StyleDimension::Fill();
    text->SetIsWrapped(true);
    // Plain pointers, because the panel owns the text and the text owns this handler: a shared
    // pointer to either would close a cycle and keep both alive for good.
    text->OnInternalTextChange.Add([panel = panel.get(), text = text.get()] {
        panel->Height = StyleDimension::FromPixels(text->MinHeight.Pixels);
    });
    panel->Append(text);
    return panel;
}

std::shared_ptr<UIElement> Stats(NPCStatsReportInfoElement& stats, const BestiaryUICollectionInfo& info) {
    constexpr float kColumn = 99;
    constexpr float kCoinColumn = 49.5f;
    // The figures below copy the values, so the refresh has to come before them.
    stats.Refresh();
    const struct {
        const char* name;
        float column;
        float top;
        std::string value;
        float scale = 1;
    } figures[] = {{"HP", 0, 0, std::to_string(stats.LifeMax)},
                   {"Knockback", 1, 0, Language::GetTextValue(BestiaryPage::KnockbackKey(stats.KnockbackResist)), 0.8f},
                   {"Attack", 0, 35, std::to_string(stats.Damage)},
                   {"Defense", 1, 35, std::to_string(stats.Defense)}};
    const std::int64_t value = static_cast<std::int64_t>(stats.MonetaryValue);
    // The second row of figures ends at 35 + 32 = 67, which fits in 70. The coins start at 78 and
    // end at 106, which fits in 108.
    auto block = Row(value > 0 ? 108 : 70);
    for (const auto& figure : figures) {
        const std::string name = figure.name;
        const auto panel = DarkPanel(3 + figure.column * kColumn, StyleDimension::FromPixels(96), 32);
        panel->Top = StyleDimension::FromPixels(figure.top);
        AddIcon(*panel, std::make_shared<UIImage>(RequestInterfaceTexture("UI/Bestiary/Stat_" + name)), 4);
        panel->Append(Label(info.ShowsStats() ? figure.value : "???", figure.scale, -10, 1));
        ShowOnHover(*panel, Language::GetTextValue("BestiaryInfo." + (name == "HP" ? "Life" : name)));
        block->Append(panel);
    }
    if (value <= 0) {
        return block;
    }

    const auto separator = Separator();
    separator->Top = StyleDimension::FromPixels(70);
    block->Append(separator);
    constexpr std::int64_t kUnits[] = {1'000'000, 10'000, 100, 1};
    constexpr int kCoins[] = {ItemID::PlatinumCoin, ItemID::GoldCoin, ItemID::SilverCoin, ItemID::CopperCoin};
    const Array<int, 4> counts = Utils::CoinsSplit(value);
    for (int i = 0; i < 4; i++) {
        // A known value skips the coins too big for it but keeps lower zeros: 12345 gives no
        // platinum, then 1 gold, 23 silver and 45 copper, while 10000 gives 1, 0 and 0. While the
        // value is hidden all four coins appear, so their number does not give away its size.
        if (info.ShowsStats() && value < kUnits[i]) {
            continue;
        }
        const auto panel = DarkPanel(3 + kCoinColumn * ToFloat(i), StyleDimension::FromPixels(46), 28);
        panel->Top = StyleDimension::FromPixels(78);
        AddIcon(*panel, ItemIcon(kCoins[i]), -4);
        // CoinsSplit counts from copper upwards and the loop runs from platinum down, so the index
        // is mirrored: platinum, at i = 0, is counts[3].
        panel->Append(Label(info.ShowsStats() ? std::to_string(counts[3 - i]) : "?", 0.85f, -7, 1));
        block->Append(panel);
    }
    return block;
}

std::shared_ptr<UIElement> Kills(int count) {
    auto row = Row(30);
    // Aligned to the right, the panel has 11 spare pixels before it and Left takes back 8, so it
    // starts at 3, in line with the panels placed from the left.
    const auto panel = DarkPanel(-8, {-11, 1}, 30);
    panel->HAlign = 1;
    panel->PaddingRight = 5;
    AddIcon(*panel, ItemIcon(ItemID::Tombstone, 0.8f), -1);
    panel->Append(Label(std::to_string(count), 0.85f, -3, 1));
    ShowOnHover(*panel, Language::GetTextValue("BestiaryInfo.Slain"));
    row->Append(panel);
    return row;
}

std::shared_ptr<UIElement> Tag(const FilterProviderInfoElement& tag) {
    auto panel = DarkPanel(5, {-14, 1}, 34);
    panel->PaddingRight = 5;
    AddIcon(*panel, MakeBestiaryIcon(tag.GetDisplay()), 5);
    const std::string name = Language::GetTextValue(tag.GetDisplayNameKey());
    const auto text = Label(name, 0.8f, 38, 0);
    text->Width = StyleDimension::FromPixelsAndPercent(-38, 1);
    text->TextOriginX = 0;
    text->DynamicallyScaleDownToWidth = true;
    panel->Append(text);
    ShowOnHover(*panel, name);
    return panel;
}

std::shared_ptr<UIElement> Progress(float shareOfBestiary, const BestiaryUICollectionInfo& info) {
    constexpr float kGap = 4;
    auto panel = DarkPanel(3, {-11, 1}, 109);
    panel->PaddingLeft = panel->PaddingRight = 4;
    const auto line = [&panel](float share, const char* format) {
        const std::string percent = Utils::PrettifyPercentDisplay(share, "P2");
        const auto text = std::make_shared<UIText>(fmt::format(fmt::runtime(format), percent), 0.8f);
        text->Width = text->Height = StyleDimension::Fill();
        text->SetIsWrapped(true);
        panel->Append(text);
        return text.get();
    };
    // The numeric unlock state counts quarters: state 3 gives 0.75 and state 4 a complete entry.
    UIText* entry = line(ToFloat(static_cast<int>(info.UnlockState)) * 0.25f, "{0} Entry Collected");
    UIText* bestiary = line(shareOfBestiary, "{0} Bestiary Collected");
    // Stacks the two texts by their wrapped heights: with 20 and 40, the second moves to 24 and
    // the panel becomes 64 tall. Plain pointers avoid an ownership cycle here too.
    entry->OnInternalTextChange.Add([panel = panel.get(), entry, bestiary] {
        const float top = entry->MinHeight.Pixels + kGap;
        bestiary->Top = StyleDimension::FromPixels(top);
        panel->Height = StyleDimension::FromPixels(top + bestiary->MinHeight.Pixels);
    });
    return panel;
}

// The order of the names is the order on the page, as AddInfoToList compares the values.
enum class BestiaryInfoCategory { Nameplate, Portrait, FlavorText, Stats, ItemsFromCatchingNPC, ItemsFromDrops, Misc };

// The first match wins, and other facts fall to Misc. The kill counter shares Stats with the
// figures, so no separator comes between them.
BestiaryInfoCategory GetBestiaryInfoCategory(const IBestiaryInfoElement& fact) {
    const auto is = [&fact]<class T>(std::type_identity<T>) { return dynamic_cast<const T*>(&fact) != nullptr; };
    using enum BestiaryInfoCategory;
    return is(std::type_identity<NamePlateInfoElement>())            ? Nameplate
           : is(std::type_identity<NPCPortraitInfoElement>())        ? Portrait
           : is(std::type_identity<FlavorTextBestiaryInfoElement>()) ? FlavorText
           : is(std::type_identity<NPCStatsReportInfoElement>()) || is(std::type_identity<NPCKillCounterInfoElement>())
               ? Stats
           : is(std::type_identity<ItemFromCatchingNPCBestiaryInfoElement>()) ? ItemsFromCatchingNPC
           : is(std::type_identity<ItemDropBestiaryInfoElement>())            ? ItemsFromDrops
                                                                              : Misc;
}

// A larger number means nearer the top, because the sort negates it. Facts that are not tags count
// as 0.
float GetIndividualElementPriority(const IBestiaryInfoElement& fact) {
    const auto* tag = dynamic_cast<const FilterProviderInfoElement*>(&fact);
    return tag != nullptr ? tag->traits.OrderPriority : 0;
}

} // namespace

// Stacked from back to front: background layers, the creature, then the front image. An unknown
// creature gets no background, so where it lives is not revealed.
UIBestiaryNPCEntryPortrait::UIBestiaryNPCEntryPortrait(const BestiaryEntry& entry) {
    Width = StyleDimension::FromPixels(193);
    Height = StyleDimension::FromPixels(112);
    const auto container = std::make_shared<UIElement>();
    container->Width = container->Height = {-4, 1};
    container->HAlign = container->VAlign = 0.5f;
    container->IgnoresMouseInteraction = true;
    container->OverflowHidden = true;
    if (entry.GetInfo().IsKnown()) {
        for (const auto& layer : BestiaryPage::BackgroundLayersOf(entry)) {
            const auto image = std::make_shared<UIImage>(
                Main::Assets->Request<Texture2D>(layer.texture, AssetRequestMode::ImmediateLoad));
            image->ScaleToFit = true;
            image->Width = image->Height = StyleDimension::Fill();
            image->Color = layer.color;
            container->Append(image);
        }
    }
    // It moves on its own.
    const auto owner = std::make_shared<BestiaryEntry>();
    // The clone lets this portrait animate without advancing the icon that the entry itself holds.
    // The info provider is shared, so both agree on what is known.
    owner->Icon = std::make_shared<UnlockableNPCEntryIcon>(entry.Icon->CreateClone());
    owner->UIInfoProvider = entry.UIInfoProvider;
    container->Append(std::make_shared<UIBestiaryEntryIcon>(owner, true));
    Append(container);

    const auto front = std::make_shared<UIImage>(RequestInterfaceTexture("UI/Bestiary/Portrait_Front"));
    front->HAlign = front->VAlign = 0.5f;
    front->IgnoresMouseInteraction = true;
    Append(front);
}

// The line exists before the drop is known: without ShowsDrops it gets a lock and returns early,
// leaving out icon, amount and rate.
UIBestiaryInfoItemLine::UIBestiaryInfoItemLine(const DropRateInfo& drop, const BestiaryUICollectionInfo& info)
    : _hideMouseOver(!info.ShowsDrops()) {
    _infoDisplayItem.SetDefaults(drop.itemId);
    _infoDisplayItem.BestiaryNotes = BestiaryPage::NotesOn(drop);
    SetPadding(0);
    PaddingLeft = PaddingRight = 10;
    Width = {-14, 1};
    Height = StyleDimension::FromPixels(32);
    Left = StyleDimension::FromPixels(5);
    BorderColor = kBorder;
    if (_hideMouseOver) {
        const auto lock = std::make_shared<UIImage>(RequestInterfaceTexture("UI/Bestiary/Icon_Locked"));
        lock->ImageScale = 0.55f;
        lock->MaxHeight = lock->Height;
        lock->HAlign = lock->VAlign = 0.5f;
        lock->IgnoresMouseInteraction = true;
        Append(lock);
        return;
    }
    AddIcon(*this, std::make_shared<UIItemIcon>(_infoDisplayItem, false), 4);
    const auto [stackRange, dropRate] = BestiaryPage::GetDropInfo(drop, info);
    const auto rate = std::make_shared<UITextPanel>(stackRange.empty() ? dropRate : stackRange + " " + dropRate);
    rate->DrawPanel = false;
    rate->IgnoresMouseInteraction = true;
    rate->HAlign = 1;
    rate->Top = StyleDimension::FromPixels(-4);
    Append(rate);
}

void UIBestiaryInfoItemLine::MouseOver(const UIMouseEvent& evt) {
    UIPanel::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
    BorderColor = Colors::FancyUIFatButtonMouseOver;
}

void UIBestiaryInfoItemLine::MouseOut(const UIMouseEvent& evt) {
    UIPanel::MouseOut(evt);
    BorderColor = kBorder;
}

// Hands the hover item over again at each draw, for as long as the mouse stays. A locked line
// hands over nothing, or its tooltip would reveal the drop.
void UIBestiaryInfoItemLine::DrawSelf(SpriteBatch& spriteBatch) {
    UIPanel::DrawSelf(spriteBatch);
    if (IsMouseHovering && !_hideMouseOver) {
        Main::HoverItem = _infoDisplayItem;
        Main::MouseText("");
        Main::mouseText = true;
    }
}

// Facts pass a series of gates. Name, portrait, kills and progress come before the first, as they
// can show for an unknown creature; figures and tags need IsKnown, flavour text and drop lines
// also ShowsStats. Moving a fact across a gate reveals it earlier or later.
std::shared_ptr<UIElement> ProvideUIElement(IBestiaryInfoElement& fact, const BestiaryUICollectionInfo& info) {
    if (const auto* name = dynamic_cast<NamePlateInfoElement*>(&fact)) {
        return NamePlate(*name, info);
    }
    if (const auto* portrait = dynamic_cast<NPCPortraitInfoElement*>(&fact)) {
        return Portrait(*portrait, info);
    }
    if (const auto* kills = dynamic_cast<NPCKillCounterInfoElement*>(&fact)) {
        const int count = kills->GetKillCount();
        return count > 0 ? Kills(count) : nullptr;
    }
    if (const auto* progress = dynamic_cast<UnlockProgressDisplayBestiaryInfoElement*>(&fact)) {
        return Progress(progress->ShareOfBestiary, info);
    }
    if (!info.IsKnown()) {
        return nullptr;
    }
    // Not const like the others, because Stats refreshes the fact before reading it.
    if (auto* stats = dynamic_cast<NPCStatsReportInfoElement*>(&fact)) {
        return Stats(*stats, info);
    }
    if (const auto* tag = dynamic_cast<FilterProviderInfoElement*>(&fact)) {
        return tag->traits.HideInPortraitInfo ? nullptr : Tag(*tag);
    }
    if (!info.ShowsStats()) {
        return nullptr;
    }
    if (const auto* flavor = dynamic_cast<FlavorTextBestiaryInfoElement*>(&fact)) {
        return FlavorText(*flavor);
    }
    const auto* caught = dynamic_cast<ItemFromCatchingNPCBestiaryInfoElement*>(&fact);
    if (caught != nullptr && info.ShowsDrops()) {
        return Label("catch item #" + std::to_string(caught->ItemType), 1, 0, 0.5f);
    }
    const auto* drop = dynamic_cast<ItemDropBestiaryInfoElement*>(&fact);
    // ShowsStats is enough to get here, so the line may still be a locked one; its constructor
    // checks ShowsDrops.
    return drop != nullptr && drop->ShouldShowItem()
               ? std::make_shared<UIBestiaryInfoItemLine>(drop->DroprateInfo, info)
               : nullptr;
}

// The list leaves 20 of the 230 pixels for the scrollbar and has 2 of padding on each side, so 206
// remain for the widgets.
UIBestiaryEntryInfoPage::UIBestiaryEntryInfoPage()
    : _list(std::make_shared<UIList>()), _scrollbar(std::make_shared<UIScrollbar>()) {
    Width = StyleDimension::FromPixels(230);
    Height = StyleDimension::Fill();
    SetPadding(0);
    BorderColor = kBorder;
    BackgroundColor = Color(73, 94, 171);

    _list->Width = {-20, 1};
    _list->Height = StyleDimension::Fill();
    _list->PaddingLeft = _list->PaddingRight = 2;
    _list->PaddingTop = _list->PaddingBottom = 4;
    _list->ListPadding = 4;
    // In the order in which they were added.
    _list->ManualSortMethod = [](UIList::Items&) {};
    Append(_list);

    _scrollbar->SetView(100, 1000);
    _scrollbar->Height = {-20, 1};
    _scrollbar->HAlign = 1;
    _scrollbar->VAlign = 0.5f;
    _scrollbar->Left = StyleDimension::FromPixels(-6);
    _list->SetScrollbar(_scrollbar);
    Append(_scrollbar);

    // Over what scrolls.
    const auto border = std::make_shared<UIPanel>();
    border->Width = border->Height = StyleDimension::Fill();
    // The frame covers the page and is the last child, so it would be hit first; ignoring the
    // mouse lets hovering and clicks through to the list.
    border->IgnoresMouseInteraction = true;
    border->BorderColor = kBorder;
    border->BackgroundColor = Color::Transparent;
    Append(border);
}

// Clearing comes before the null check. The recalculation waits for the last widget, so the layout
// takes in the whole new content.
void UIBestiaryEntryInfoPage::FillInfoForEntry(const BestiaryEntry* entry) {
    _list->Clear();
    if (entry != nullptr) {
        AddInfoToList(*entry);
        Recalculate();
    }
}

void UIBestiaryEntryInfoPage::AddInfoToList(const BestiaryEntry& entry) {
    const BestiaryUICollectionInfo info = entry.GetInfo();
    List<InfoElement> facts = entry.Info;
    // Category first, then falling priority: tags with 5 and 2 get the keys -5 and -2, so 5 leads.
    // Being stable, the sort leaves equal facts in the entry's order.
    std::ranges::stable_sort(facts, {}, [](const InfoElement& fact) {
        return std::pair(GetBestiaryInfoCategory(*fact), -GetIndividualElementPriority(*fact));
    });
    std::optional<BestiaryInfoCategory> last;
    for (const InfoElement& fact : facts) {
        if (const auto widget = ProvideUIElement(*fact, info)) {
            const BestiaryInfoCategory category = GetBestiaryInfoCategory(*fact);
            // Stores the new category and compares the old one. Before the first widget last is
            // empty, so value_or gives the category itself and no separator is added. Facts
            // without a widget do not get here, so a category that shows nothing brings no
            // separator.
            if (std::exchange(last, category).value_or(category) != category) {
                _list->Add(Separator());
            }
            _list->Add(widget);
        }
    }
}

// A positive wheel value moves towards the top: 120 at position 200 gives 80.
void UIBestiaryEntryInfoPage::UpdateScrollbar(int scrollWheelValue) {
    _scrollbar->SetViewPosition(_scrollbar->ViewPosition() - ToFloat(scrollWheelValue));
}

} // namespace sod
