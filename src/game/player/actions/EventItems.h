// Items that start events, call bosses or set critters free.
#pragma once

namespace sod {

class Item;
class Player;

/// What a player can ask the server to do to the world. The same message asks for a boss by its positive type.
enum class WorldRequest {
    Goblins = -1,
    SnowLegion = -2,
    Pirates = -3,
    PumpkinMoon = -4,
    FrostMoon = -5,
    Eclipse = -6,
    ImpendingDoom = -8,
    BloodMoon = -10,
    CombatBook = -11,
    Cat = -12,
    Dog = -13,
    Bunny = -14,
    CombatBookVolumeTwo = -17,
    PeddlersSatchel = -18
};

/// False in single player, where the caller does it instead.
bool AskServerTo(const Player& player, WorldRequest request);
void SummonBoss(const Player& player, int onWhichPlayer, int boss);

void ItemCheck_UseEventItems(Player& player, Item& sItem);
void ItemCheck_UseBossSpawners(Player& player, int onWhichPlayer, Item& sItem);
void ItemCheck_ReleaseCritter(Player& player, Item& sItem);

} // namespace sod
