// What the local player can do with the open container, and the classic panel that offers it.
#pragma once

#include "game/entities/Item.h"
#include "game/items/chests/ContainerTransferContext.h"

namespace sod {
class Player;
class SpriteBatch;
} // namespace sod

namespace sod::ChestUI {

// Transfers. On a client, the changed slots of a world chest are sent to the server.
/// The open container's slots (the piggy bank's when none is open), and whether changes to them must be sent.
void GetContainerUsageInfo(bool& sync, std::span<Item>& chestinv);
/// A favourite item that opens a bank cannot go into that bank.
bool IsBlockedFromTransferIntoChest(const Item& item, std::span<const Item> container);
// With `justCheck` these two say whether any of the item would fit. Otherwise they move it, and return false.
bool TryPlacingInChest(Item& I, bool justCheck, int itemSlotContext = 0);
bool TryPlacingInPlayer(int slot, bool justCheck);
bool CanBeDepositied(int p);
void Deposit(int p);
/// Leaves the hotbar, the ammunition and favourites.
void DepositAll(const ContainerTransferContext& context);
void LootItem(int j);
void LootAll();
/// Merges coins into a container that already holds some, and returns the copper value that left `pInv`.
int64_t MoveCoins(std::span<Item> pInv, std::span<Item> cInv, const ContainerTransferContext& context);
/// Moves the kinds of item that the container already holds, from the inventory or from the void bag.
void QuickStack(const ContainerTransferContext& context, bool voidStack = false);
/// Tops up the inventory's stacks from the container.
void Restock();

/// Starts editing the open chest's name, or submits the edit in progress.
void RenameChest();
void RenameChestSubmit(Player& player);
void RenameChestCancel();
/// Switches whether the void vault takes the pickups that do not fit.
void ToggleVacuum();

namespace ButtonID {
inline constexpr int LootAll = 0;
inline constexpr int DepositAll = 1;
inline constexpr int QuickStack = 2;
inline constexpr int Restock = 3;
inline constexpr int Sort = 4;
inline constexpr int RenameChest = 5;
inline constexpr int RenameChestCancel = 6;
inline constexpr int ToggleVacuum = 7;
inline constexpr int Count = 8;
} // namespace ButtonID

inline constexpr float buttonScaleMinimum = 0.75f;
inline constexpr float buttonScaleMaximum = 1;
inline Array<float, ButtonID::Count> ButtonScale{};
inline Array<bool, ButtonID::Count> ButtonHovered{};

void UpdateHover(int ID, bool hovering);
/// Draws the container's name, buttons and slots, and acts on the mouse.
void Draw(SpriteBatch& spriteBatch);

} // namespace sod::ChestUI
