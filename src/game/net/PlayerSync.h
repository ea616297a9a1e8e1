// How the players of a game learn of each other. For the server.
#pragma once

#include "game/state/NetMessage.h"

namespace sod {
class Item;
class Player;
} // namespace sod

namespace sod::NetMessage {

/// The item that one of the numbered slots of a player holds.
Item& ItemInSlot(Player& player, int slot);
/// Tells `toWho`, or with -1 everyone but `fromWho`, all about a player; or everyone that the player has left.
void SyncOnePlayer(int plr, int toWho, int fromWho);
/// Whatever is sent meanwhile goes to that audience in one piece. All that there is to say of a player takes hundreds
/// of messages, and with many players a tick is too short to send each of them to everybody.
void IntroducePlayer(int plr, Audience audience, const std::function<void()>& tellAll);
/// Introduces a player who has just joined and those who are there already.
void SyncConnectedPlayer(int plr);
void SyncDisconnectedPlayer(int plr);
/// Ends a server that was started to be played on once its own player has left.
void EnsureLocalPlayerIsPresent();
void SendNPCHousesAndTravelShop(int plr);

} // namespace sod::NetMessage
