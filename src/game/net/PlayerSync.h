// How the players of a game learn of each other. For the server.
#pragma once

namespace sod::NetMessage {

/// Tells `toWho`, or with -1 everyone but `fromWho`, all about a player; or everyone that the player has left.
void SyncOnePlayer(int plr, int toWho, int fromWho);
/// Introduces a player who has just joined and those who are there already.
void SyncConnectedPlayer(int plr);
void SyncDisconnectedPlayer(int plr);
/// Ends a server that was started to be played on once its own player has left.
void EnsureLocalPlayerIsPresent();
void SendNPCHousesAndTravelShop(int plr);

} // namespace sod::NetMessage
