/*
 * Carries out a player's actions through input events, either with keys and mouse or with fingers.
 * The lookup functions at the top ask the game's own layouts where a slot, recipe or button is and
 * turn that into screen pixels, which the two kinds of `Hands` then click, tap or drag. Running,
 * jumping and aiming only feed events and leave it to the caller to step the session. The other
 * actions step it themselves, because each stage must be seen by the interface before the next one
 * follows.
 */
#include "playtest/Hands.h"

#include "engine/Screen.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/layouts/Ammo_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/Hotbar_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/ItemFilter_Layout.h"
#include "interface/layouts/TrashCan_Layout.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUITransactionButton.h"
#include "playtest/Gestures.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

Vector2 InterfaceOnScreen(Vector2 position) {
    // `FromOwnView` answers from the bottom of the screen, while the feeding functions count from
    // the top, so Y is turned over.
    const Vector2 fromBottom = CursorManager::FromOwnView(XNAEmberRunner::AdjustUIForRealScreen(position));
    return {fromBottom.X, ToFloat(engine::Screen::height) - fromBottom.Y};
}

/// A page's controls are laid out from the corner of its group.
void AnchorAt(PageCategory page) {
    // The layouts read afterwards depend on the anchor loaded here, so this must come before any
    // lookup of a grid or button on the page.
    Deref(Deref(GUIInstance::Active->_active).GetCategoryGrouping(page, true)).LoadPageAnchor();
}

Vector2 GridCellOnScreen(const ItemGrid_Layout& grid, float scale, int cell) {
    // The grid's own drawing code runs only to learn where the cell goes, so picking is off
    // meanwhile. Otherwise the pointer could act on the cells.
    const ScopedValue unpickable(GUIItemGrid::disablePickingCallbacks, true);
    Vector2 corner;
    // The callback keeps the corner of the wanted cell. The number of cells must be greater than
    // its index, hence `cell + 1`: cell 15 needs 16 of them.
    GUIItemGrid::Draw(
        grid, [scale](int) { return scale; }, nullptr,
        [&](const ItemGrid_Layout&, int index, Vector2 position, float) { corner = index == cell ? position : corner; },
        Max(cell + 1, GUIHotbar::kSlots));
    return InterfaceOnScreen(corner + GUIItemGrid::CellSize() * scale / 2);
}

Vector2 RecipeOnScreen(int cell) {
    AnchorAt(PageCategory::Crafting);
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    return GridCellOnScreen(layout.CraftGrid(), layout.CraftItemScale, cell);
}

Vector2 SlotOnScreen(int slot) {
    // The inventory's slots are spread over several grids that each count from 0. Slot 56 is cell
    // 2 of the ammo grid, and the slots behind the hotbar have its length taken off.
    constexpr int kFirstAmmoSlot = 54;
    AnchorAt(PageCategory::Inventory);
    if (slot >= kFirstAmmoSlot) {
        const Ammo_Layout& layout = Ammo_Layout::Instance();
        return GridCellOnScreen(layout.AmmoGrid, layout.ItemScale, slot - kFirstAmmoSlot);
    }
    const Inventory_Layout& layout = Inventory_Layout::Instance();
    const bool lying = GUIInstance::Active->GUIPageIcons->UseHorizontalInventory;
    if (slot < GUIHotbar::kSlots) {
        return GridCellOnScreen(lying ? layout.HorizontalHotbarGrid : layout.HotbarGrid, layout.ItemScale, slot);
    }
    return GridCellOnScreen(lying ? layout.HorizontalItemGrid : layout.ItemGrid, layout.ItemScale,
                            slot - GUIHotbar::kSlots);
}

Vector2 ButtonOnScreen(PageCategory page, const TransactionButton_Layout& button) {
    AnchorAt(page);
    const Point centre = GUITransactionButton::GetPickRegion(button).Center();
    return InterfaceOnScreen(Vector2(centre.X, centre.Y));
}

Vector2 TouchControlOnScreen(TouchAction action) {
    // The first slot with the action wins. If the profile has none, the script fails here instead
    // of touching a wrong place.
    for (int i = 0; i < TouchSlot::Count(); i++) {
        if (const TouchSlot slot = TouchSlot::Place(i); slot.action == action) {
            return InterfaceOnScreen(LayoutCalculator::GetAnchoredPosition(*slot.mapping));
        }
    }
    throw ScriptFailure("the touch profile lacks a control");
}

class KeysAndMouse : public Hands {
public:
    explicit KeysAndMouse(Session& session) : Hands(session) {}

    void Run(int direction) override {
        // Both keys are set on every call, so a change of direction also lets go of the opposite
        // key.
        Feed::Key(KeyCode::A, direction < 0);
        Feed::Key(KeyCode::D, direction > 0);
    }

    void Jump(bool held) override { Feed::Key(KeyCode::Space, held); }

    void Use(Vector2 target, bool held) override {
        // While the button is held, even an unchanged target is fed again, because the camera may
        // have moved and shifted it on the screen. With the button up and the same target the
        // mouse is left alone, so `LetGo` does not move it.
        if (std::exchange(_aim, target) != target || held) {
            FeedMouse(WorldOnScreen(target));
        }
        Feed::Key(KeyCode::Mouse0, held);
    }

    void ChooseSlot(int hotbarSlot) override {
        // Slot 0 is on key 1, and the last slot wraps round to key 0.
        const int digit = (hotbarSlot + 1) % GUIHotbar::kSlots;
        PressKey(_session, static_cast<KeyCode>(static_cast<int>(KeyCode::Alpha0) + digit));
    }

    void Interact(Vector2 target) override { ClickAt(_session, WorldOnScreen(target), KeyCode::Mouse1); }
    void ToggleInventory() override { PressKey(_session, KeyCode::Escape); }
    void Heal() override { PressKey(_session, KeyCode::H); }
    void Craft(int cell) override { ClickAt(_session, RecipeOnScreen(cell)); }

    void MoveItem(int slot, int toSlot) override { ThrowItem(slot, SlotOnScreen(toSlot)); }

    void ThrowItem(int slot, Vector2 onScreen) override {
        MoveMouse(_session, SlotOnScreen(slot));
        // `PressKey` would let go too early: the button has to stay down while the pointer
        // travels, or there is no drag.
        Feed::Key(KeyCode::Mouse0, true);
        _session.Step(kReactionFrames);
        MoveMouse(_session, onScreen);
        _session.Step(kReactionFrames);
        Feed::Key(KeyCode::Mouse0, false);
        _session.Step(kReactionFrames + 1);
    }

    void Wear(int slot) override { ClickAt(_session, SlotOnScreen(slot), KeyCode::Mouse1); }

    void LootAll() override {
        ClickAt(_session, ButtonOnScreen(PageCategory::Chest, Chest_Layout::Instance().ChestLootAll));
    }

protected:
    void OpenRecipeSearch() override {
        ClickAt(_session, ButtonOnScreen(PageCategory::Crafting, ItemFilter_Layout::Instance().BeginSearch));
    }
};

// A touch has a beginning, moves and an end, so this class remembers in `_down` which fingers are
// on the screen.
class Fingers : public Hands {
public:
    explicit Fingers(Session& session) : Hands(session) {}

    void Run(int direction) override {
        constexpr float kFullTilt = 60;
        const Vector2 centre = TouchControlOnScreen(TouchAction::Move);
        // The first call puts the thumb down at the centre, and only the next one tilts the stick
        // by 60, so running takes at least two calls. Direction 0 lifts the thumb.
        const Vector2 tilt = XNAEmberRunner::ScaleUIDirectionForRealScreen({kFullTilt * ToFloat(direction), 0.0f});
        // The stick centres itself where the thumb lands.
        Set(LeftThumb, _down[LeftThumb] ? centre + tilt : centre, direction != 0);
    }

    void Jump(bool held) override { Set(RightThumb, TouchControlOnScreen(TouchAction::Jump), held); }

    void Use(Vector2 target, bool held) override {
        _aim = target;
        Set(Forefinger, WorldOnScreen(target), held);
    }

    void ChooseSlot(int hotbarSlot) override {
        AnchorAt(PageCategory::Inventory);
        const Hotbar_Layout& layout = Hotbar_Layout::Instance();
        const bool lying = GUIInstance::Active->GUIPageIcons->UseHorizontalInventory;
        TapAt(_session, GridCellOnScreen(lying ? layout.HorizontalHotbarGrid : layout.HotbarGrid, layout.NormalScale,
                                         hotbarSlot));
    }

    void Interact(Vector2 target) override { TapAt(_session, WorldOnScreen(target)); }
    void ToggleInventory() override { TapAt(_session, TouchControlOnScreen(TouchAction::InventoryToggle)); }
    void Heal() override { TapAt(_session, TouchControlOnScreen(TouchAction::Heal)); }

    void Craft(int cell) override {
        // Touch takes two steps, the recipe and then the button, where the mouse makes do with one
        // click.
        TapAt(_session, RecipeOnScreen(cell));
        TapAt(_session, ButtonOnScreen(PageCategory::Crafting, Crafting_Layout::Instance().CraftButton));
    }

    void MoveItem(int slot, int toSlot) override { ThrowItem(slot, SlotOnScreen(toSlot)); }

    void ThrowItem(int slot, Vector2 onScreen) override {
        // These events bypass `Set`, so the forefinger must be up beforehand. It is up again at
        // the end, which keeps `_down` right.
        FeedFinger(Forefinger, SlotOnScreen(slot), TouchPhase::Began);
        _session.Step(kReactionFrames);
        FeedFinger(Forefinger, onScreen, TouchPhase::Moved);
        _session.Step(kReactionFrames);
        FeedFinger(Forefinger, onScreen, TouchPhase::Ended);
        _session.Step(kReactionFrames + 1);
    }

    void Wear(int slot) override {
        TapAt(_session, SlotOnScreen(slot));
        TapAt(_session, SlotOnScreen(slot));
    }

    void LootAll() override {
        TapAt(_session, ButtonOnScreen(PageCategory::Chest, Chest_Layout::Instance().ChestLootAll_Horizontal));
    }

protected:
    void OpenRecipeSearch() override {
        TapAt(_session, ButtonOnScreen(PageCategory::Crafting, ItemFilter_Layout::Instance().BeginSearch_Horizontal));
    }

private:
    // The values are both the finger ids sent to the engine and the indices of `_down`. 0 is also
    // the id that `TapAt` uses.
    enum Finger { Forefinger, LeftThumb, RightThumb, FingerCount };

    void Set(Finger finger, Vector2 position, bool down) {
        // Up to down is `Began`, down to down `Moved` and down to up `Ended`. Up to up sends
        // nothing, so a repeated release has no effect.
        const bool wasDown = std::exchange(_down[finger], down);
        if (down || wasDown) {
            FeedFinger(finger, position, !down ? TouchPhase::Ended : wasDown ? TouchPhase::Moved : TouchPhase::Began);
        }
    }

    Array<bool, FingerCount> _down{};
};

} // namespace

std::unique_ptr<Hands> Hands::ForDeviceInUse(Session& session) {
    if (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch) {
        return std::make_unique<Fingers>(session);
    }
    return std::make_unique<KeysAndMouse>(session);
}

void Hands::SearchRecipes(const std::string& text) {
    OpenRecipeSearch();
    // A held key repeats.
    for (std::size_t left = GUIInstance::Active->GUICrafting->Filter.editSearch.size(); left > 0; left--) {
        // One press for each character empties the field, with a single release after the last: a
        // search for "iron" takes four.
        Feed::Key(KeyCode::Backspace, true);
    }
    Feed::Key(KeyCode::Backspace, false);
    Feed::Text(text);
    // The frames in between let the game take in the text before Return arrives.
    _session.Step(kReactionFrames);
    PressKey(_session, KeyCode::Return);
}

void Hands::TrashItem(int slot) {
    // The trash can is laid out as a grid as well, with the can in cell 0. Its place is worked out
    // before the drag begins.
    AnchorAt(PageCategory::Inventory);
    const TrashCan_Layout& layout = TrashCan_Layout::Instance();
    ThrowItem(slot, GridCellOnScreen(layout.TrashGrid, layout.ItemScale, 0));
}

void Hands::LetGo() {
    Run(0);
    Jump(false);
    // The last target is passed again because a finger needs a place to be lifted from. The game
    // notices the releases only when the caller next steps the session.
    Use(_aim, false);
}

} // namespace sod::playtest
