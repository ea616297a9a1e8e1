/*
 * Finds the recipes that accept one material and shows them as a grid of results, then shows what
 * a chosen recipe needs. OpenPopup copies the material and has FindRecipes fill a list of indices
 * into Main::recipe; Draw then runs while the popup is shown. The value of focusGuideRecipe picks
 * the view: -1 draws the list, and any other value draws the ingredients of that entry. ShownItem,
 * ContentShift and UpdateText follow it too, so the panel's text and height change with the view.
 * Opening registers a picking interceptor, which ClosePopup must unregister.
 */
#include "interface/pages/GUICraftGuidePopup.h"

#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/map/MapHelper.h"
#include "game/state/Drawing.h"
#include "game/texts/MapLegend.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/CraftGuidePopup_Layout.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/overlays/TooltipLines.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/ItemPicture.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;

// Pairs each flag of a recipe with the key of its text. The order matters, because RequirementsOf
// shows just the first two names it gathers.
constexpr std::pair<bool Recipe::*, const char*> kSurroundings[] = {
    {&Recipe::needWater, InterfaceText::Water},
    {&Recipe::needHoney, InterfaceText::Honey},
    {&Recipe::needLava, InterfaceText::Lava},
    {&Recipe::needSnowBiome, InterfaceText::Snow},
    {&Recipe::needGraveyardBiome, InterfaceText::GraveyardMist},
};

CraftGuidePopup_Layout& Layout() {
    return *CraftGuidePopup_Layout::Instance;
}

// Takes the item by value, since the tooltip context and knockback are changed for the tooltip
// alone. A melee item has its knockback doubled by kbGlove, and kbBuff adds half of the base, so
// with both it reaches 2.5 times. The unscaled value is passed on separately.
std::string DescriptionOf(Item item) {
    const Player& player = Main::LocalPlayer();
    const float ownKnockBack = item.knockBack;
    item.tooltipContext = ItemSlot::Context::CraftingMaterial;
    item.knockBack *= (item.melee && player.kbGlove ? 2.0f : 1.0f) + (player.kbBuff ? 0.5f : 0.0f);
    // A stealth of 1 leaves the knockback as it is, and a stealth of 0 raises it to 1.5 times.
    if (item.ranged && player.shroomiteStealth) {
        item.knockBack *= (1 - player.stealth) * 0.5f + 1;
    }

    std::string text;
    // Each kept line ends in a newline, so the requirements that UpdateText appends start on a
    // line of their own.
    for (const TooltipLine& line : Main::MouseText_DrawItemTooltip_GetLinesInfo(item, ownKnockBack)) {
        if (line.kind != TooltipLine::Kind::YoyoLogo && line.kind != TooltipLine::Kind::Materials) {
            text += line.text + "\n";
        }
    }
    return text;
}

/// Names at most two of the stations and surroundings.
std::string RequirementsOf(const Recipe& recipe) {
    List<std::string> names;
    for (const int tile : recipe.requiredTile) {
        // The entry -1 ends the list of stations, and whatever follows it is not read.
        if (tile == -1) {
            break;
        }
        names.Add(Lang::GetMapObjectName(MapHelper::TileToLookup(tile, Recipe::GetRequiredTileStyle(tile))));
    }
    // Surroundings come after the stations, so a recipe with two stations never shows its need for
    // water.
    for (const auto& [needed, key] : kSurroundings) {
        if (recipe.*needed) {
            names.Add(GetTextValue(key));
        }
    }
    return names.empty()
               ? ""
               : GetTextValue(InterfaceText::Needs) + " " + names[0] + (names.Count() > 1 ? ", " + names[1] : "");
}

} // namespace

void GUICraftGuidePopup::OpenPopup(const Item& material) {
    // With the popup already open, a new material just replaces the old one. Registering again
    // would overwrite the handle that ClosePopup needs to remove the first interceptor.
    if (!PopupDisplayed) {
        Gui().CloseDialoguesAndPopups();
        OpenedFrame = XNAEmberRunner::_frame;
        PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
        PickingInterceptor->Active = true;
    }
    materialScrollOffset = 0;
    cursorOver = -1;
    FindRecipes(material);
    PopupDisplayed = true;
}

void GUICraftGuidePopup::ClosePopup() {
    // The exchange lets a second call do nothing, so the interceptor is unregistered once for each
    // opening.
    if (std::exchange(PopupDisplayed, false)) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(PickingInterceptor);
    }
}

void GUICraftGuidePopup::FindRecipes(const Item& material) {
    _material = material;
    availableGuideRecipe.Clear();
    // The focus is a position in the list just cleared, so it has to go back to -1 with it;
    // ShownRecipe checks no upper bound.
    focusGuideRecipe = -1;
    // UpdateText recognises an item by its address, and _material keeps the same address when its
    // content changes. Without this reset the text of the previous material would stay.
    _textSource = {};
    if (!IsNonEmpty(material) || material.Name().empty()) {
        return;
    }

    // The first recipe without a result ends the used part of the table. A recipe is added once
    // even if several of its ingredients accept the material.
    for (int index = 0; index < Main::recipe.Count() && Main::recipe[index].createItem.type != ItemID::None; index++) {
        const Recipe& recipe = Main::recipe[index];
        if (std::ranges::any_of(recipe.requiredItem,
                                [&](const Item& required) { return recipe.Accepts(material, required); })) {
            availableGuideRecipe.Add(index);
        }
    }
}

// Goes through two lists: with availableGuideRecipe holding 12 and 40, a focus of 1 gives
// Main::recipe[40].
const Recipe* GUICraftGuidePopup::ShownRecipe() const {
    return focusGuideRecipe >= 0 ? &Main::recipe[availableGuideRecipe[focusGuideRecipe]] : nullptr;
}

const Item& GUICraftGuidePopup::ShownItem() const {
    return ShownRecipe() != nullptr ? ShownRecipe()->createItem : _material;
}

int GUICraftGuidePopup::SelectedNumMaterials() const {
    return ShownRecipe() != nullptr ? RecipeCells::CountIngredients(*ShownRecipe()) : 0;
}

// The list view moves the lower parts by CraftItemOffset. A chosen recipe moves them just when its
// ingredients need more than one line, and a connected pad adds the difference between the two
// paddings.
float GUICraftGuidePopup::ContentShift() const {
    const CraftGuidePopup_Layout& layout = Layout();
    const int itemOffset = focusGuideRecipe < 0 ? layout.CraftItemOffset
                           : SelectedNumMaterials() > layout.MaterialsGrid.ItemLineCount
                               ? layout.ExtraMaterialLineOffset
                               : 0;
    return ToFloat(itemOffset + (PadConnected() ? layout.BackingTextPaddingController - layout.BackingTextPadding : 0));
}

// Rebuilds the text and its measured height when the item, the layout values or the room on screen
// differ from the last call. GetRegion calls this several times a frame, so an unchanged source
// returns early.
void GUICraftGuidePopup::UpdateText() {
    constexpr int kMargin = 8;
    const String_Layout& text = Layout().Text;
    const int room =
        LayoutCalculator::ScreenSize().Y - ToInt(ContentShift()) - Layout().BackingTextPadding - 2 * kMargin;
    const TextSource source{&ShownItem(), text.Scale, ToFloat(text.WrapWidth), Layout().MinTextHeight, room};
    if (std::exchange(_textSource, source) == source) {
        return;
    }

    displayString = DescriptionOf(ShownItem());
    if (ShownRecipe() != nullptr) {
        displayString += RequirementsOf(*ShownRecipe());
    }
    // Trims the trailing line breaks, which would add to the measured height. If nothing else is
    // left, npos + 1 wraps to 0 and the whole string is erased.
    displayString.erase(displayString.find_last_not_of("\r\n") + 1);

    // Stays 1 when the layout does not wrap, and the plain scale is then used.
    int lines = 1;
    if (text.MultiLineUseAlignment && text.WrapWidth > 0) {
        displayString = GUIString::ApplyMultiLineAlignment(text, displayString, lines);
    }
    const float scale = lines > 1 && text.MultilineScale > 0 ? text.MultilineScale : text.Scale;
    // Measured at full scale, then fitted to the room: a height of 400 in a room of 300 gives a
    // fit of 0.75 and a text height of 300. The fit is capped at 1, so short text is not enlarged.
    const float height = text.GetFont().MeasureString(displayString, scale).Y;
    // On a phone, a long text is written smaller.
    _textFit = Min(ToFloat(room) / Max(height, 1.0f), 1.0f);
    _textHeight = Max(ToInt(height * _textFit), Layout().MinTextHeight);
}

// Writes the height into the shared layout before asking for the region, so the text has to be up
// to date first. A shift of 60, a text of 120 and a padding of 20 make a panel 200 high.
Rectangle GUICraftGuidePopup::GetRegion() {
    UpdateText();
    Layout().Backing.Size.Y = ContentShift() + ToFloat(_textHeight + Layout().BackingTextPadding);
    return GUIPanel::Region(Layout().Backing);
}

void GUICraftGuidePopup::LoadRegion() {
    ControlAnchor::SetGridItemRegion(GetRegion());
}

// Called by the interceptor to learn whether the popup covers a position. It also closes the popup
// once another page is selected.
bool GUICraftGuidePopup::IsOver(Vector2 position) {
    if (!PopupDisplayed || !Icons().IsPageSelected(PageCategory::CraftingGuide)) {
        ClosePopup();
        return false;
    }

    const Point point(ToInt(position.X), ToInt(position.Y));
    // The close button is placed relative to the grid item region, so that region is set to the
    // popup's for the test and put back on return.
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), GetRegion());
    return GetRegion().Contains(point) ||
           (!PadConnected() && GUITransactionButton::GetRegion(Layout().Close).Contains(point));
}

void GUICraftGuidePopup::Draw() {
    // Sends out what is already queued, so that the popup is drawn over it.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    // The interceptor would also hold back the popup's own controls, so it is off while they are
    // drawn.
    const ScopedValue ownControls(PickingInterceptor->Active, false);
    // Whenever another controller has had the focus, as on opening, the popup takes it back and
    // returns to the list.
    if (Focus() != &_controller) {
        Focus() = &_controller;
        focusGuideRecipe = -1;
        _controller.Activate();
    }

    CraftGuidePopup_Layout& layout = Layout();
    // The layout is shared and lasts between frames. A shift that was not undone after drawing
    // would add up and push the grid further down each frame.
    const ScopedValue gridPlace(layout.MaterialsGrid.FirstItemLocation.Y,
                                layout.MaterialsGrid.FirstItemLocation.Y + ContentShift());
    const ScopedValue dividerPlace(layout.MenuDivider.Location.Y, layout.MenuDivider.Location.Y + ContentShift());
    LoadRegion();
    GUIPanel::RegisterPickingRegion(layout.Backing);
    GUIPanel::Draw(layout.Backing);
    DrawDescription();

    cursorOver = -1;
    focusGuideRecipe < 0 ? DrawRecipes() : DrawMaterials();
    for (const Panel_Layout* panel : {&layout.GridBacking, &layout.MenuDivider, &layout.MenuDivider2}) {
        GUIPanel::Draw(*panel);
    }

    // The press that opened the popup must not close it.
    if (OpenedFrame != XNAEmberRunner::_frame) {
        DrawCloseButton();
    }
}

void GUICraftGuidePopup::DrawDescription() {
    const CraftGuidePopup_Layout& layout = Layout();
    const float margin = ToFloat(layout.TextBackingOffset);
    GUIPanel::DrawAtPosition(layout.TextBacking,
                             LayoutCalculator::GetAnchoredPosition(layout.Text) - Vector2(margin, margin),
                             {layout.TextBacking.Size.X, _textHeight + 2 * margin});

    GUIPanel::Draw(layout.Item);
    ItemPicture::Draw(ShownItem(), Layout().Item);
    GUIPanel::Draw(layout.ItemNameDivider);
    GUIString::Draw(layout.ItemName, ShownItem().Name());
    // Shrinks a copy, because UpdateText measures with the scale in the shared layout and would
    // otherwise apply the fit twice.
    String_Layout text = layout.Text;
    text.Scale *= _textFit;
    text.MultilineScale *= _textFit;
    GUIString::Draw(text, displayString, text.Color, true);
}

void GUICraftGuidePopup::DrawRecipes() {
    const auto over = [this](int cell) {
        cursorOver = cell;
        if (!availableGuideRecipe.IndexInRange(cell)) {
            return;
        }

        const Recipe& recipe = Main::recipe[availableGuideRecipe[cell]];
        Gui().GUICrafting->CraftHover = &recipe;
        RecipeCells::HoverResult(recipe, ItemSlot::GUIFakeTooltipContext::CraftGuide, cell);
        // A recipe is chosen on release, but not in the frame of opening, whose release may belong
        // to the press that opened the popup.
        if (JustReleased() && OpenedFrame != XNAEmberRunner::_frame) {
            focusGuideRecipe = cell;
            Tick();
        }
    };
    const auto draw = [this](int cell, Vector2 position, float scale) {
        if (!availableGuideRecipe.IndexInRange(cell)) {
            RecipeCells::DrawEmpty(CraftGuide_Layout::Instance(), position, scale);
            return;
        }
        ItemSlot::CursorHighlight = cell == cursorOver;
        if (cell == focusGuideRecipe) {
            ItemSlot::SetSelectHighlight(true, CraftGuide_Layout::Instance().CraftItemHighlightScale);
        }
        RecipeCells::DrawItem(Main::recipe[availableGuideRecipe[cell]].createItem, position, scale);
    };

    // Clears the hover before the grid is drawn, so that an empty cell under the pointer leaves
    // none behind. With the pointer outside the grid, the value is left alone.
    if (GUIItemGrid::CalculateRegion(Layout().CraftItems, UniformScale(Layout().CraftItemScale))
            .Contains(Main::mouseX(), Main::mouseY())) {
        Gui().GUICrafting->CraftHover = nullptr;
    }
    DrawGrid(Layout().CraftItems, Layout().CraftItemScale, numAvailableGuideRecipes(),
             CraftGuide_Layout::Instance().DrawEmptySlots, over, draw);
}

// Needs a chosen recipe, since ShownRecipe is dereferenced unchecked; Draw comes here just when
// the focus is not negative.
void GUICraftGuidePopup::DrawMaterials() {
    const Recipe& recipe = *ShownRecipe();
    const auto over = [&](int index) {
        cursorOver = index;
        if (!PadActive() && !Icons().DisplayTouchOptions()) {
            _controller.GridNav().Activate(index);
        }
        RecipeCells::HoverIngredient(recipe, index);
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
        ItemSlot::CursorHighlight = index == cursorOver;
        RecipeCells::DrawItem(recipe.requiredItem[index], position, scale);
    };
    GUIItemGrid::Draw(Layout().MaterialsGrid, UniformScale(Layout().MaterialItemScale), over, draw,
                      SelectedNumMaterials());
}

void GUICraftGuidePopup::DrawCloseButton() {
    // Read before the focus is reset, because one button serves both views: from a recipe it goes
    // back to the list, and from the list it closes the popup.
    const bool listShown = focusGuideRecipe < 0;
    float scale = 0;
    if (GUITransactionButton::DrawWithBanner(ActionSource::NPCDialogue, BackAction(),
                                             listShown ? Layout().Close : Layout().Back, nullptr,
                                             GetTextValue(listShown ? InterfaceText::Close : MenuText::Back), false,
                                             scale, false, true, false, false, true) != InputState::Clicked) {
        return;
    }

    focusGuideRecipe = -1;
    if (listShown) {
        ClosePopup();
    }
}

} // namespace sod
