// Pricing an item's tooltip, fitting it on the screen and drawing it.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CoinText.h"
#include "game/items/Coins.h"
#include "game/items/ItemRarity.h"
#include "game/npc/shops/CustomCurrencyManager.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/state/Colors.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/UserSettings.h"
#include "game/texts/Lang.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInstance.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/Settings.h"
#include "interface/overlays/TooltipLines.h"
#include "interface/overlays/TooltipStyle.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIReforge.h"

namespace sod {
namespace {

using Kind = TooltipLine::Kind;

// Carries one tooltip through a single drawing: AnchorAtCursor places it, the Add functions append
// lines and set the price colour, KeepOnScreen shifts the anchor and DrawLines reads the result.
struct Tooltip {
    List<TooltipLine> lines;
    Color nameColor;
    /// Of the last line, which is the price where there is one.
    Color priceColor;
    /// The top corner on the cursor's side.
    Vector2 anchor;
    // When false, the anchor is the right edge of the text block instead of the left, and the
    // lines are aligned to the right.
    bool opensRight = true;
    float opacity = 1;
};

// Takes a copy, since the knockback is changed to suit the local player. Glove and buff are summed
// before multiplying: 2 + 0.5 gives 2.5 times for a melee item, the buff alone 1.5. The untouched
// knockback goes along as `oldKB`, for the comparison with an item without a prefix.
List<TooltipLine> DescribeForWielder(Item item) {
    const Player& player = Main::LocalPlayer();
    const float oldKB = item.knockBack;
    item.knockBack *= (item.melee && player.kbGlove ? 2 : 1) + (player.kbBuff ? 0.5f : 0);
    // A stealth of 1 changes nothing, while 0 gives 1.5 times.
    if (item.ranged && player.shroomiteStealth) {
        item.knockBack *= (1 - player.stealth) * 0.5f + 1;
    }
    return Main::MouseText_DrawItemTooltip_GetLinesInfo(item, oldKB);
}

/// As `Utils::CoinsSplit` counts them.
constexpr const char* kCoinNames[] = {InterfaceText::Copper, InterfaceText::Silver, InterfaceText::Gold,
                                      InterfaceText::Platinum};

// Goes from the highest coin to the lowest and leaves out those with none: counts of {5, 0, 2, 0}
// name 2 gold, then 5 copper.
void AddCoinLine(Tooltip& tooltip, const std::string& label, int64_t price) {
    const Array<int, 4> coins = Utils::CoinsSplit(price);
    std::string text = label + " ";
    for (int kind = 3; kind >= 0; kind--) {
        if (coins[kind] > 0) {
            text += fmt::format("{} {} ", coins[kind], Language::GetTextValue(kCoinNames[kind]));
        }
    }
    tooltip.lines.Add({text});
    tooltip.priceColor = TooltipStyle::Dimmed(CoinColor(price));
}

void AddCustomPrice(Tooltip& tooltip, int currency, int64_t price) {
    List<std::string> lines;
    CustomCurrencyManager::GetPriceText(currency, lines, price);
    // An untagged price survives this: without a colon `find` gives npos, and npos + 1 wraps to 0,
    // so nothing is cut off the front.
    if (!lines.empty()) {
        // The price comes wrapped in a colour tag.
        lines.Last().erase(0, lines.Last().find(':') + 1);
        std::erase(lines.Last(), ']');
    }
    for (const std::string& line : lines) {
        tooltip.lines.Add({line});
    }
    tooltip.priceColor = TooltipStyle::Dimmed({246, 100, 120});
}

// Adds the price for the whole stack, or a note that the item is worth nothing. Coins and Defender
// Medals without a price get no line at all.
void AddPrice(Tooltip& tooltip, const Item& item) {
    int64_t sellingPrice = 0;
    int64_t buyingPrice = 0;
    Main::LocalPlayer().GetItemExpectedPrice(item, sellingPrice, buyingPrice);
    const int64_t price = item.IsACoin() ? 0 : item.isAShopItem || item.buyOnce ? buyingPrice : sellingPrice;

    // Tested first, because a special currency has its own wording and takes the price even when
    // it is 0.
    if (item.shopSpecialCurrency != -1) {
        AddCustomPrice(tooltip, item.shopSpecialCurrency, price);
    } else if (price > 0 && item.buy) {
        AddCoinLine(tooltip, Language::GetTextValue(TipText::BuyPrice), std::max<int64_t>(price * item.stack, 1));
    } else if (price > 0) {
        // What was only just bought is taken back at its full price.
        const int64_t each = std::max<int64_t>(price / 5, 1);
        // The clamp keeps the refund within the hovered stack. With 10 items at a price of 100,
        // `each` is 20; if 3 of them are refunded, the sum is 20 * 10 + (100 - 20) * 3 = 440,
        // which is 7 at 20 and 3 at 100.
        const int refunded = Clamp(Main::shopSellbackHelper().GetAmount(item), 0, item.stack);
        AddCoinLine(tooltip, Language::GetTextValue(TipText::SellPrice),
                    std::max<int64_t>(each * item.stack + (buyingPrice - each) * refunded, 1));
    } else if (!item.IsACoin() && item.type != ItemID::DefenderMedal) {
        tooltip.lines.Add({Language::GetTextValue(TipText::NoValue)});
        tooltip.priceColor = TooltipStyle::Dimmed({120, 120, 120});
    }
}

Vector2 MaterialCellSize() {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    return layout.MaterialBacking.Size() * layout.MaterialItemScale;
}

// Used both to size the panel and to step down the lines, so that the two agree. A line of kind
// Materials holds only a blank text and is measured by its grid instead.
Vector2 Measure(const TooltipLine& line) {
    if (line.kind != Kind::Materials) {
        return TooltipStyle::Font().MeasureString(line.text, TooltipStyle::Scale());
    }

    const auto& grid = Crafting_Layout::Instance().MaterialsGrid;
    const int materials = GUIInstance::Active->GUICrafting->CraftHoverNumMaterials();
    // The row count is rounded up: 7 materials at 5 to a row make (7 + 5 - 1) / 5 = 2 rows, 5
    // cells wide. There is one gap fewer than there are cells in each direction.
    const Vector2 cells(Min(materials, grid.ItemLineCount),
                        Div(materials + grid.ItemLineCount - 1, grid.ItemLineCount));
    return cells * MaterialCellSize() + (cells - Vector2::One) * grid.ExtraElementSpacing;
}

void AnchorAtCursor(Tooltip& tooltip) {
    const SettingsTooltips& layout = Settings::Instance->Tooltips;
    const Point offset(ToInt(layout.DrawOffset.X), ToInt(layout.DrawOffset.Y));
    Point anchor;
    // An X of -1 means that no position was imposed. An imposed one is set back to -1 as it is
    // read, so it holds for one tooltip, which opens to the right and gets only the vertical
    // offset.
    if (Main::overloadedMousePositionX() == -1) {
        // The split is at mid-screen, but not left of 445: a screen 800 wide switches sides at
        // 445, one 1920 wide at 960.
        tooltip.opensRight = Main::mouseX() < Max(Main::screenWidth() / 2, 445);
        anchor = {Main::mouseX() + (tooltip.opensRight ? offset.X : -offset.X), Main::mouseY() + offset.Y};
    } else {
        anchor = {std::exchange(Main::overloadedMousePositionX(), -1),
                  std::exchange(Main::overloadedMousePositionY(), -1) + offset.Y};
    }
    tooltip.anchor = Vector2(Max(anchor.X, ToInt(layout.Distance.X)), Max(anchor.Y, ToInt(layout.Distance.Y)));
}

/// The gamepad's prompts have the foot of the screen to themselves.
float HeightAbovePrompts() {
    BottomCentreHUDAnchorUpdator::Update();
    const int prompts = ControlAnchor::BottomCentre_Root().Y - ControlAnchor::BottomCentre_ChatUI().Y;
    return ToFloat(Main::screenHeight() - prompts);
}

// Needs the final size, so it runs after the last line was added. `room` is the text plus the
// inset on both sides and the margin to the screen's edge.
void KeepOnScreen(Tooltip& tooltip, Vector2 size) {
    const Vector2 margin = Settings::Instance->Tooltips.Distance;
    const Vector2 room = size + margin + TooltipStyle::Inset() * 2;
    Vector2& anchor = tooltip.anchor;
    anchor.X = std::trunc(tooltip.opensRight ? Min(anchor.X, Main::screenWidth() - room.X) : Max(anchor.X, room.X));
    // The top edge wins if the tooltip is too tall. With the foot at 1000 and a margin of 10, a
    // room of 300 allows a Y up to 700, while a room of 1100 gives -100 and so 10.
    anchor.Y = std::trunc(Min(anchor.Y, Max(margin.Y, HeightAbovePrompts() - room.Y)));
}

// The kind goes before the position, and the first line before the last, so a lone name keeps its
// own colour. `priceColor` is returned as it is, having been prepared where it was set.
Color ColorOfLine(const Tooltip& tooltip, int index) {
    switch (tooltip.lines[index].kind) {
    case Kind::Research:
        return TooltipStyle::Dimmed(Colors::JourneyMode);
    case Kind::GoodPrefix:
        return TooltipStyle::Dimmed({120, 190, 120});
    case Kind::BadPrefix:
        return TooltipStyle::Dimmed({190, 120, 120});
    default:
        if (index == 0) {
            return TooltipStyle::Dimmed(tooltip.nameColor);
        }
        return index == tooltip.lines.Count() - 1 ? tooltip.priceColor : TooltipStyle::Dimmed(Color::White);
    }
}

void DrawLines(const Tooltip& tooltip, float width) {
    const float scale = TooltipStyle::Scale();
    Vector2 pen = tooltip.anchor + TooltipStyle::Inset();
    // Each line is shifted by its own width when the tooltip opens to the left, so their right
    // ends meet.
    const auto startOf = [&](float lineWidth) { return tooltip.opensRight ? pen : pen - Vector2(ToInt(lineWidth), 0); };

    for (int index = 0; index < tooltip.lines.Count(); index++) {
        const TooltipLine& line = tooltip.lines[index];
        const Vector2 size = Measure(line);
        if (line.kind == Kind::YoyoLogo) {
            const auto& logo = TextureAssets::OneDropLogo;
            Main::spriteBatch->Draw(logo.Value(), startOf(scale * Utils::Width(logo)),
                                    TooltipStyle::Dimmed(Color::White) * tooltip.opacity, 0, {}, scale);
        } else if (line.kind == Kind::Materials) {
            const Crafting_Layout& layout = Crafting_Layout::Instance();
            // The grid's drawing takes no opacity as an argument, so the fade is passed through
            // this shared scale, for this block only.
            const ScopedValue fade(SpriteBatchItem::ColourScale, tooltip.opacity);
            GUIInstance::Active->GUICrafting->DrawMaterialsGridTooltip(
                startOf(width) + (tooltip.opensRight ? layout.MaterialTooltipOriginOffsetLeft
                                                     : layout.MaterialTooltipOriginOffsetRight));
        } else {
            TooltipStyle::DrawOutlined(line.text, startOf(size.X), ColorOfLine(tooltip, index) * tooltip.opacity,
                                       Color::Black * tooltip.opacity, scale,
                                       line.kind == Kind::SetBonus && !tooltip.opensRight);
        }
        pen.Y += ToInt(size.Y);
    }
}

} // namespace

// Collects all lines, then measures, places and draws them, in that order, as the panel is drawn
// beneath the text and needs its full size.
void Main::MouseText_DrawItemTooltip(std::uint8_t diff) {
    const Item& item = Main::HoverItem;
    Tooltip tooltip;
    // Comes before the return below, so that an imposed position is used up even by a tooltip that
    // is still invisible.
    AnchorAtCursor(tooltip);
    tooltip.opacity = TooltipStyle::Opacity(Main::inventoryTooltipTime());
    if (tooltip.opacity == 0) {
        return;
    }

    tooltip.lines = DescribeForWielder(item);
    tooltip.nameColor = item.expert || item.rare == ItemRarityColor::Expert
                            ? Main::DiscoColor()
                            : TooltipStyle::DifficultyColor(diff).value_or(ItemRarity::GetNameColor(item.rare));
    // Serves the last line when no price follows. It pulses with `mouseTextColor`: 255 gives full
    // white, 204 gives 0.9 of it.
    tooltip.priceColor = Color::White * (1 - 0.5f * (255 - Main::mouseTextColor) / 255);
    if (Main::npcShop() > 0 && item.value >= 0) {
        AddPrice(tooltip, item);
    }
    // Added after any shop price, so the reforging cost is then the last line and the one drawn in
    // `priceColor`.
    if (const int64_t cost = Main::InReforgeMenu() && item.reforge ? GUIInstance::Active->GUIReforge->ReforgeCost() : 0;
        cost > 0) {
        AddCoinLine(tooltip, Language::GetTextValue("Mobile.ReforgePrice"), cost);
    }

    Vector2 size;
    for (const TooltipLine& line : tooltip.lines) {
        const Vector2 lineSize = Measure(line);
        size = {Max(size.X, lineSize.X), size.Y + lineSize.Y};
    }
    KeepOnScreen(tooltip, size);
    const Vector2 corner = tooltip.anchor - Vector2(tooltip.opensRight ? 0 : size.X, 0);
    TooltipStyle::DrawPanel(corner, size, tooltip.opacity);
    DrawLines(tooltip, size.X);
}

} // namespace sod
