// Opening what holds loot. Each drops its contents at the player; using the opened item up is the caller's business.
// Treasure bags and crates are `Player::OpenBossBag` and `Player::OpenFishingCrate`.
#pragma once

namespace sod {

class Player;

void OpenPresent(Player& player, int itemType);
void OpenLegacyPresent(Player& player, int itemType);
void OpenGoodieBag(Player& player, int itemType);
void OpenLockBox(Player& player, int itemType);
void OpenShadowLockbox(Player& player, int itemType);
void OpenHerbBag(Player& player, int itemType);
void OpenCanofWorms(Player& player, int itemType);
void OpenOyster(Player& player, int itemType);

/// On a client, tells the server about a world item that was made here and may be picked up at once.
void AnnounceSpawnedItem(int slot);

} // namespace sod
