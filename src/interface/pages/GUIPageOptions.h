#pragma once

#include "interface/widgets/GUITransactionButton.h"

namespace sod {

class Item;

/// The buttons beside the inventory and chest pages, and the ways of getting rid of the held item.
class GUIPageOptions {
public:
    /// The item of the mannequin that the player is dressing.
    static int DollInUse();

    /// Words the chest's buttons for the current language and input.
    void RefreshLangStrings();

    /// Whichever of equip, open, use, place, deposit and sell suits the selected item.
    void DrawEquipButton();
    void DrawFavouriteOption();
    void DrawSplitStack();
    void DrawQuickStack();
    void DrawDepositAll();
    void DrawSort();

    void DrawChestRestock();
    void DrawChestLootAll();
    void DrawChestRename();
    void DrawChestSort();
    void DrawChestLoot();
    void DrawChestSplitStack();
    void DrawChestFavourite();
    void DrawChestEquip();

    // For the item that a gamepad carries.
    void DrawRightThrow();
    void DrawRightTrash();
    void DrawRightDeposit();

    /// Drops the held item into the world.
    void ThrowItem(int additionalVelocity = 0);
    /// Puts the held item into the inventory and drops what does not fit.
    void DepositHeldItem();

    /// A drag that began on a split button is still held, so no option acts.
    bool SplitKeyPressed = false;
    bool SplitInvKeyPressed = false;
    bool SplitChestKeyPressed = false;

private:
    enum Label { kRename, kRestock, kQuickStack, kDepositAll, kLootAll, kLabelCount };

    void DrawDepositButton();
    void DrawSellButton();
    void DrawItemTransaction(const Item& item);

    Array<std::string, kLabelCount> options;
    int lastLang = -1;
    bool usingController = false;

    float equipButtonScale = 1;
    GUITransactionButton::InputState lastUseState = GUITransactionButton::InputState::None;
    float depositButtonScale = 1;
    float sellButtonScale = 1;
    float leftFavoriteScale = 0;
    float leftChestQuickStackScale = 0;
    float leftChestDepositAllScale = 0;
    float leftChestSortScale = 0;
    float leftThrowScale = 0;
    float leftTrashScale = 0;
    float rightChestSortScale = 0;
    float chestRestockScale = 0;
    float chestLootAllScale = 0;
    float chestRenameScale = 0;
    /// The chest's name was being written when the present press began, which ended that.
    bool _wasRenamingChest = false;
    float LootButtonScale = 1;
};

} // namespace sod
