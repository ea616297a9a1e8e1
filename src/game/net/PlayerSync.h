// How the players of a game learn of each other. For the server.
#pragma once

namespace sod {
class Item;
class Player;
} // namespace sod

namespace sod::NetMessage {

/// The item that one of the numbered slots of a player holds.
Item& ItemInSlot(Player& player, int slot);
/// Tells `toWho`, or with -1 everyone but `fromWho`, all about a player; or everyone that the player has left.
void SyncOnePlayer(int plr, int toWho, int fromWho);
/// Introduces a player who has just joined and those who are there already.
void SyncConnectedPlayer(int plr);
void SyncDisconnectedPlayer(int plr);
/// Ends a server that was started to be played on once its own player has left.
void EnsureLocalPlayerIsPresent();
void SendNPCHousesAndTravelShop(int plr);

} // namespace sod::NetMessage
