// The coins that creatures carry and drop.
#pragma once

namespace sod {

class NPC;
class Player;

/// Drops an item in the middle of a creature's hitbox.
void DropAtBody(const NPC& npc, int itemType, int stack = 1);

/// Drops the creature's value, varied by chance and the player's luck, and all the coins it has stolen.
void NPCLoot_DropMoney(const NPC& npc, const Player& closestPlayer);

/// Lets go of the coins that a creature has stolen, if it ends without being killed.
void DropStolenCoins(const NPC& npc);

/// How a creature that carries stolen coins glitters.
struct CoinSparkle {
    int dust;
    /// It shows once in so many ticks.
    int rarity;
};

CoinSparkle CoinSparkleFor(int copperCoins);

} // namespace sod
