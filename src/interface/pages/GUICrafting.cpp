/*
 * Shows the recipes that can be made now as a filtered grid, and turns clicks and holds into items
 * in the player's hand. Draw refreshes FilteredItems, and its grid callbacks set the focused and
 * hovered recipe; DrawCraftButton reads these, so it relies on Draw having run. CraftButtonOver
 * decides whether and how often to craft, and CraftIntoHand does it. FilteredItems and
 * Main::focusRecipe hold positions in Main::availableRecipe, which shift when that list is
 * rebuilt. What must outlast a craft, multiCraftRecipe and _keptCells, therefore holds indices of
 * Main::recipe.
 */
#include "interface/pages/GUICrafting.h"

#include "content/assets/FontAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemCreationContext.h"
#include "game/items/Prefixes.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/navigation/pages/GUIControllerCrafting.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using namespace Page;

constexpr float kHoldSeconds = 0.35f;
// After a click, a held button makes nothing until this many ticks have been counted off in
// CraftButtonOver.
constexpr int kRepeatsSkippedAfterClick = 20;
// The wait after the first repeat; later repeats wait for Main::stackDelay.
constexpr int kFirstRepeatFrames = 15;

// Turns a position into a recipe: with 5, 9 and 31 available, position 2 gives Main::recipe[31].
// The position is not checked, so callers must rule out kUsedUp and positions past the end.
const Recipe& RecipeAt(int position) {
    return Main::recipe[Main::availableRecipe()[position]];
}

const Recipe& FocusedRecipe() {
    return RecipeAt(Main::focusRecipe());
}

Rectangle ListRegion() {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    return GUIItemGrid::CalculateRegion(layout.CraftGrid(), UniformScale(layout.CraftItemScale));
}

void DrawIngredient(const Item& item, Vector2 position, float scale) {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    if (!layout.DisableMaterialBackings) {
        LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, layout.MaterialBacking.Texture(),
                                    layout.MaterialBackingColor);
    }
    if (!IsNonEmpty(item)) {
        return;
    }

    const float itemScale = layout.OverrideMaterialItemScale ? layout.OverridenMaterialItemScale : scale;
    const float textScale = layout.OverrideMaterialTextScale ? layout.OverridenMaterialTextScale : scale;
    // The icon is centred on its plate and rounded down to whole pixels: a plate 52 wide at scale
    // 0.5 and x 100 puts the centre at 113.
    ItemSlot::DrawItemIcon(item, ItemSlot::Context::CraftingMaterial, *Main::spriteBatch,
                           (position + layout.MaterialBacking.Size() * scale / 2).Floor(), itemScale,
                           ItemSlot::kLargestIcon, Color::White);

    // A deferred batch sorts by texture, which could put the amount under the tooltip.
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    ChatManager::DrawStringWithShadow(*Main::spriteBatch, FontAssets::ItemStack.Value(), std::to_string(item.stack),
                                      position + layout.MaterialItemTextOffset, Color::White, 0, Vector2::Zero,
                                      Vector2(textScale, textScale), -1, textScale);
}

void DrawIngredients(const ItemGrid_Layout& grid, const Recipe& recipe, const GUIItemGrid::CursorOver& over) {
    GUIItemGrid::Draw(
        grid, UniformScale(Crafting_Layout::Instance().MaterialItemScale), over,
        [&recipe](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            DrawIngredient(recipe.requiredItem[index], position, scale);
        },
        RecipeCells::CountIngredients(recipe));
}

} // namespace

// Rebuilds the list of positions when forced, or when the recipes, the category or the search term
// have changed since the last call.
void GUICrafting::UpdateFilter(bool force) {
    if (!force && LastId == Main::lastRecipeUpdateId() && LastCategory == Filter.ActiveCategory &&
        LastSearch == Filter.SearchTerm) {
        return;
    }

    // The kept cells belong to the old filter and could hold recipes that the new one leaves out,
    // so they are dropped. The wish for more of the last crafted recipe ends as well.
    if (LastCategory != Filter.ActiveCategory || LastSearch != Filter.SearchTerm) {
        ReleaseCells();
        _wantsMore = false;
    }
    LastId = Main::lastRecipeUpdateId();
    LastCategory = Filter.ActiveCategory;
    LastSearch = Filter.SearchTerm;
    FilteredItems.Clear();
    // Assumes that the recipe being repeated has run out until the loop finds it. The loop looks
    // through the available recipes before filtering, and moves the focus along if the recipe now
    // has another position.
    _ranOut = _wantsMore;
    for (int position = 0; position < Main::numAvailableRecipes(); position++) {
        if (Filter.Matches(RecipeAt(position).createItem.type)) {
            FilteredItems.Add(position);
        }
        if (_wantsMore && Main::availableRecipe()[position] == multiCraftRecipe) {
            _ranOut = false;
            Main::focusRecipe() = position;
        }
    }
    KeepCells();
}

// Keeps recipes in the cells they had, so that repeated clicks do not land on a neighbour that
// moved up. With 5, 9 and 31 kept and 5, 31 and 40 now available, the cells become position 0,
// kUsedUp, position 1 and position 2; recipe 40 is added at the end and is kept from then on.
void GUICrafting::KeepCells() {
    if (_keptCells.empty()) {
        return;
    }
    List<int> others = std::exchange(FilteredItems, {});
    for (const int recipe : _keptCells) {
        const int* same = std::ranges::find(others, recipe, [](int at) { return Main::availableRecipe()[at]; });
        FilteredItems.Add(same != others.end() ? *same : kUsedUp);
        others.Remove(FilteredItems.Last());
    }
    for (const int position : others) {
        FilteredItems.Add(position);
        _keptCells.Add(Main::availableRecipe()[position]);
    }
}

void GUICrafting::ReleaseCells() {
    _keptCells.Clear();
    // Makes the next unforced UpdateFilter rebuild the list, which then has no gaps.
    LastId = -1;
}

/// A lifted finger comes down where it was.
bool GUICrafting::PointerIsElsewhere() const {
    return HasPointer() && !ListRegion().Contains(Main::mouseX(), Main::mouseY());
}

/// The position in the list of what can be made, or `kUsedUp` for an empty cell.
int GUICrafting::RecipeIn(int cell) const {
    return FilteredItems.IndexInRange(cell) ? FilteredItems[cell] : kUsedUp;
}

// Guards the use of FocusedRecipe. After the materials run out, the focused position may belong to
// another recipe, so it counts as no focus.
bool GUICrafting::HasFocusedRecipe() const {
    return !_ranOut && Main::focusRecipe() >= 0 && Main::focusRecipe() < Main::numAvailableRecipes();
}

void GUICrafting::ResetFilters() {
    Filter.SetFilterCategory(GUIItemFilter::CategoryFilter::All);
    LastId = -1;
    // Count is not a category to filter by, so the next UpdateFilter sees a change and also drops
    // the kept cells.
    LastCategory = GUIItemFilter::CategoryFilter::Count;
    LastSearch.clear();
}

// Finds the last crafted recipe again after a craft has changed the list. Cells marked kUsedUp are
// skipped because they are not positions that can be looked up.
void GUICrafting::RefocusExistingRecipeIfStillAvailable() {
    UpdateFilter(true);
    for (const int position : FilteredItems) {
        if (position != kUsedUp && Main::availableRecipe()[position] == multiCraftRecipe) {
            Main::focusRecipe() = position;
        }
    }
}

void GUICrafting::RefreshGridNav() {
    if (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Controller && Focus() == Navigators().Crafting()) {
        UpdateFilter(true);
        BringNavigatorToFocus();
    }
}

void GUICrafting::BringNavigatorToFocus() const {
    // The navigator wants a cell, not a position, and the two differ once there are gaps: with
    // position 0, kUsedUp and position 1 in the cells, a focus of 1 is cell 2.
    const int cell = FilteredItems.IndexOf(Main::focusRecipe());
    if (cell != -1 && !_ranOut && Icons().UseConsoleStyle) {
        Navigators().Crafting4Page->GridNav().Activate(cell);
        MoveFocus(Navigators().Crafting());
    }
}

bool GUICrafting::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigators().Crafting() ||
           Focus() == GUIItemFilter::Of(PageCategory::Crafting).Navigator() ||
           Navigators().Crafting()->IsPageContoller(Focus());
}

bool GUICrafting::Collapsed() const {
    return IsCollapsed(PageCategory::Crafting);
}

int GUICrafting::SelectedNumMaterials() const {
    return HasFocusedRecipe() ? RecipeCells::CountIngredients(FocusedRecipe()) : 0;
}

int GUICrafting::CraftHoverNumMaterials() const {
    return CraftHover != nullptr ? RecipeCells::CountIngredients(*CraftHover) : 0;
}

void GUICrafting::LoadPageRegion() {
    ControlAnchor::PageContentRegion() = ListRegion();
}

void GUICrafting::Draw() {
    const int frame = XNAEmberRunner::_frame;
    // A page on show is drawn each frame, so a gap of more than one means it was closed: frame 101
    // after 100 carries on, while 105 after 100 starts afresh.
    const bool wasClosed = frame - std::exchange(_lastFrame, frame) > 1;
    _wantsMore = _wantsMore && !wasClosed;
    // Cells stay in place just while the pointer is over the grid. Once it leaves, closing the
    // gaps can no longer put another recipe under it.
    if (wasClosed || (!_keptCells.empty() && PointerIsElsewhere())) {
        ReleaseCells();
    }
    Recipe::GetThroughDelayedFindRecipes();
    UpdateFilter(false);
    // A focus that the filter hides moves to the first recipe shown. It stays put after running
    // out, or the held button would go on to craft something else.
    const auto firstRecipe = std::ranges::find_if(FilteredItems, [](int position) { return position != kUsedUp; });
    if (!_ranOut && firstRecipe != FilteredItems.end() && !FilteredItems.Contains(Main::focusRecipe())) {
        Main::focusRecipe() = *firstRecipe;
    }

    const Crafting_Layout& layout = Crafting_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue(InterfaceText::Crafting), TitleColour());
    }

    // Both are set again by the grid's callbacks, so after this call they describe the current
    // frame.
    CraftHover = nullptr;
    cursorOver = -1;
    DrawGrid(
        layout.CraftGrid(), layout.CraftItemScale, FilteredItems.Count(), layout.DrawEmptySlots,
        [this](int cell) { CraftItemOver(cell); },
        [this](int cell, Vector2 position, float scale) { CraftItemDraw(cell, position, scale); });
    if (craftScrollDragging == GUIDraggableItemGrid::kDragging && Icons().UseConsoleStyle) {
        Navigators().Crafting4Page->GridNav().DisableScrollUntilChange();
    }

    // Tests the unfiltered count, so a filter that matches nothing gives an empty grid without
    // this message.
    if (Main::numAvailableRecipes() == 0) {
        GUIString::Draw(PadConnected() ? layout.NoRecipesController : layout.NoRecipes,
                        Language::GetTextValue("Mobile.NoRecipes"), TitleColour());
    }
}

void GUICrafting::CraftItemOver(int cell) {
    cursorOver = cell;
    const int position = RecipeIn(cell);
    if (position == kUsedUp) {
        return;
    }

    // A pad moves the focus along with its cursor, while a mouse or finger has to press. After
    // running out, even the position that is still focused counts as a new choice and ends the
    // wait for more.
    if ((PadActive() || FreshPress()) && (_ranOut || Main::focusRecipe() != position)) {
        Main::focusRecipe() = position;
        _wantsMore = false;
        _ranOut = false;
        Tick();
    }
    if (FreshPress() && !PadActive() && !Icons().DisplayTouchOptions()) {
        BringNavigatorToFocus();
    }

    Main::craftingHide = true;
    CraftHover = &RecipeAt(position);
    RecipeCells::HoverResult(*CraftHover, ItemSlot::Context::CraftingMaterial, position);
}

void GUICrafting::CraftItemDraw(int cell, Vector2 position, float scale) const {
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    // A position in the available list, despite its name, which is why it can be compared with the
    // focus.
    const int recipe = RecipeIn(cell);
    if (recipe == kUsedUp) {
        RecipeCells::DrawEmpty(layout, position, scale);
        return;
    }

    if (cell == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    // With a pad, the focused cell is marked just when the cursor is on it and no menu is open.
    if (recipe == Main::focusRecipe() && !_ranOut &&
        (!PadMode() || (cell == cursorOver && !Navigators().Crafting()->IsInMenu()))) {
        ItemSlot::SetSelectHighlight(HasFocus(), layout.CraftItemHighlightScale);
    }
    RecipeCells::DrawItem(RecipeAt(recipe).createItem, position, scale);
}

// Needs a focused recipe. An empty hand takes any result; otherwise the item must match, fit, and
// come from the recipe crafted last. Holding 95 with a result of 10 and a limit of 99 is refused,
// as 105 would not fit.
bool GUICrafting::HandTakesResult() const {
    const Item& held = Main::mouseItem();
    const Item& result = FocusedRecipe().createItem;
    return held.type == ItemID::None || (held.IsTheSameAs(result) && held.stack + result.stack <= held.maxStack &&
                                         multiCraftRecipe == Main::availableRecipe()[Main::focusRecipe()]);
}

// Stays true after running out, to keep the button on screen. A pad resting on a used-up cell gets
// no button, because the focus is still on another recipe.
bool GUICrafting::OffersCraft() const {
    if (_ranOut) {
        return true;
    }
    const bool isPadOnUsedUp = PadActive() && FilteredItems.IndexInRange(cursorOver) && RecipeIn(cursorOver) == kUsedUp;
    return HasFocusedRecipe() && !FilteredItems.empty() && !isPadOnUsedUp;
}

GUICrafting::InputState GUICrafting::ReadCraftButton() {
    // Were the button gone with the last materials, the next touch would go through to the world.
    const Item& result = _ranOut ? Main::recipe[multiCraftRecipe].createItem : FocusedRecipe().createItem;
    InputState state = InputState::None;
    if (!KeyboardMode()) {
        const bool padFocus = PadActive() && Focus() == Navigators().Crafting() && !Navigators().Crafting()->IsInMenu();
        state = GUITransactionButton::DrawWithBanner(
            ActionSource::InterfaceRight, Mappings().CraftItem, Crafting_Layout::Instance().CraftButton, &result,
            Language::GetTextValue("Mobile.Craft"), _ranOut || (!PadActive() && !HandTakesResult()), CraftButtonScale,
            false, padFocus);
        // Uses the state of the previous frame to tell a button held since a click from one that
        // is merely down.
        state = HeldSinceClick(state, lastState);
    }
    // The button has been drawn and has taken the touch, but there is no recipe left to craft, so
    // its state is dropped.
    if (_ranOut) {
        return InputState::None;
    }
    // Holding the mouse on the focused recipe's cell works like holding the button and replaces
    // the button's state. The addresses can be compared because both point into Main::recipe.
    if (!PadActive() && CraftHover == &FocusedRecipe() && !Icons().DisplayTouchOptions() && Main::mouseLeft()) {
        state = ReadHeldRecipe();
    }
    return state;
}

// Reads the input, crafts on a press, and on release of a pad button puts the result away if
// StashCraftedItems is set. An item with a recorded source is left in the hand.
void GUICrafting::DrawCraftButton() {
    const InputState state =
        OffersCraft() && !(Filter.Expanded && PadConnected()) ? ReadCraftButton() : InputState::None;
    if (IsPress(state)) {
        CraftButtonOver(state);
    } else if (IsPress(lastState) && PadActive() && Gui().GUIVirtualInputController->StashCraftedItems &&
               Main::mouseItemSource().empty() && !Main::mouseItem().IsAir()) {
        Gui().GUIPageOptions->DepositHeldItem();
    }
    // Stored last, since the code above compares the new state with that of the frame before.
    lastState = state;
}

/// A mouse crafts at once; a finger must stay a while, for it may only mean to select or scroll.
InputState GUICrafting::ReadHeldRecipe() {
    if (KeyboardMode() || lastState == InputState::Clicked || lastState == InputState::Down) {
        return InputState::Down;
    }
    // The wait starts when the last state was None and runs down by the ticks of each frame, so
    // 0.35 seconds take about 21 ticks. Until then the answer is Over, which keeps the wait from
    // starting again.
    hoverCraftDelay = lastState == InputState::None ? kHoldSeconds : hoverCraftDelay - ToFloat(Main::ticksInFrame) / 60;
    return hoverCraftDelay < 0 ? InputState::Down : InputState::Over;
}

void GUICrafting::CraftButtonOver(InputState state) {
    if (!HasFocusedRecipe() || (Filter.Expanded && PadConnected())) {
        return;
    }
    // A pad click first puts away a different item in the hand. The focus is checked again below,
    // as the deposit may have changed what can be made.
    if (state == InputState::Clicked && PadActive() && HoldingItem() &&
        !Main::mouseItem().IsTheSameAs(FocusedRecipe().createItem)) {
        Gui().GUIPageOptions->DepositHeldItem();
    }
    if (!HasFocusedRecipe() || !HandTakesResult() || Main::LocalPlayer().IsStackingItems()) {
        return;
    }

    // A click crafts one at once and starts the pause. While the button stays down, nothing
    // happens until Main::stackSplit is at most 1 and the pause has run out.
    if (state == InputState::Clicked) {
        CraftIntoHand(true);
        multiCraftDelay = kRepeatsSkippedAfterClick;
    } else if (state != InputState::Down || Main::stackSplit() > 1) {
        return;
    } else if (multiCraftDelay > 0) {
        multiCraftDelay = Max(multiCraftDelay - Main::ticksInFrame, 0);
    } else {
        Main::stackSplit() = Main::stackSplit() == 0 ? kFirstRepeatFrames : Main::stackDelay();
        // The prefix is rolled just when the hand is empty; a repeat that adds to a stack does not
        // roll.
        CraftIntoHand(!HoldingItem());
        // A frame may stand for several turns: with three, one craft is made above and up to two
        // here. Each may use up materials or shift positions, so the recipe is found again and the
        // hand checked before the next.
        for (int turn = 1; turn < Main::turnsInFrame; turn++) {
            RefocusExistingRecipeIfStillAvailable();
            if (!HasFocusedRecipe() || !HandTakesResult()) {
                break;
            }
            CraftIntoHand(false);
        }
    }

    // The result came out of no slot. DrawCraftButton also requires an empty source before it puts
    // the item away.
    Main::mouseItemSource() = {};
    Gui().GUIMouseItem->BeginDrag(!PadActive());
    RefocusExistingRecipeIfStillAvailable();
}

// Replaces the held item with a fresh result and adds the old amount, so callers must first check
// HasFocusedRecipe and HandTakesResult.
void GUICrafting::CraftIntoHand(bool rollPrefix) {
    const Recipe& recipe = FocusedRecipe();
    const Player& player = Main::LocalPlayer();
    Item& held = Main::mouseItem();
    // Read before the held item is overwritten: 20 in the hand and a result of 5 make 25.
    const int alreadyHeld = held.type != ItemID::None ? held.stack : 0;
    multiCraftRecipe = Main::availableRecipe()[Main::focusRecipe()];
    _wantsMore = true;
    // The first craft fixes the cells as they are now. FilteredItems has no gaps at this point,
    // because KeepCells adds them just when cells are already kept.
    if (_keptCells.empty()) {
        for (const int position : FilteredItems) {
            _keptCells.Add(Main::availableRecipe()[position]);
        }
    }

    held = recipe.createItem;
    held.OnCreated({});
    if (rollPrefix) {
        held.Prefix(kNaturalPrefix);
    }
    held.stack += alreadyHeld;
    held.RebuildTooltip();
    held.position = player.position + Vector2(player.width / 2 - held.width / 2, player.height / 2 - held.height / 2);

    // Comes after the recipe's index and the cells have been recorded, since using up materials
    // can change which recipes are available.
    recipe.Create();
    // Announces what this craft added, not the whole stack in the hand.
    AnnounceHeldItem(recipe.createItem.stack);
    SoundEngine::PlaySound(SoundID::Grab);
}

// Console style shows the ingredients through DrawMaterialsGridTooltip instead, and for the
// hovered recipe rather than the focused one.
void GUICrafting::DrawMaterialsGrid() {
    if (!HasFocusedRecipe() || Icons().UseConsoleStyle) {
        return;
    }

    const Crafting_Layout& layout = Crafting_Layout::Instance();
    DrawIngredients(PadConnected() ? layout.MaterialsGridController : layout.MaterialsGrid, FocusedRecipe(),
                    [this](int index) {
                        if (!PadActive() || Filter.Expanded) {
                            Main::craftingHide = true;
                            RecipeCells::HoverIngredient(FocusedRecipe(), index);
                        }
                    });
}

void GUICrafting::DrawMaterialsGridTooltip(Vector2 position) {
    if (!Icons().UseConsoleStyle || CraftHover == nullptr) {
        return;
    }

    ItemGrid_Layout& grid = Crafting_Layout::Instance().MaterialsGrid;
    // This grid is display only, so picking is off while it is drawn and no hover handler is
    // passed.
    const ScopedValue notPickable(GUIItemGrid::disablePickingCallbacks, true);
    grid.FirstItemLocation = position;
    DrawIngredients(grid, *CraftHover, nullptr);
}

} // namespace sod
