/*
 * Gathers the game's outgoing messages as methods of NetMessage: general data, tiles, water,
 * player damage, sounds and greetings. Each method calls Pending() and builds no packet itself,
 * and the unnamed arguments are not read or range-checked. The senders are independent, with none
 * forwarding to another.
 */
#include "game/net/NetMessage.h"

#include "base/core/Pending.h"

namespace sod {

void NetMessage::SendData(int, int, int, const NetworkText&, int, FloatArgument, FloatArgument, FloatArgument, int, int,
                          int) {
    Pending();
}

bool NetMessage::TrySendData(int, int, int, const NetworkText&, int, FloatArgument, FloatArgument, FloatArgument, int,
                             int, int) {
    Pending();
    // True reports the send as done, so a caller that repeats until success stops after one
    // attempt.
    return true;
}

// The three overloads are told apart by how many integers come before the TileChangeType: five
// here, then four, then three.
void NetMessage::SendTileSquare(int, int, int, int, int, TileChangeType) {
    Pending();
}

void NetMessage::SendTileSquare(int, int, int, int, TileChangeType) {
    Pending();
}

void NetMessage::SendTileSquare(int, int, int, TileChangeType) {
    Pending();
}

void NetMessage::SendSection(int, int, int) {
    Pending();
}

void NetMessage::sendWater(int, int) {
    Pending();
}

void NetMessage::SendObjectPlacement(int, int, int, int, int, int, int, int) {
    Pending();
}

void NetMessage::SendTemporaryAnimation(int, int, int, int, int) {
    Pending();
}

void NetMessage::SendPlayerHurt(int, const PlayerDeathReason&, int, int, bool, bool, int, int, int) {
    Pending();
}

void NetMessage::SendPlayerDeath(int, const PlayerDeathReason&, int, int, bool, int, int) {
    Pending();
}

void NetMessage::SendCoinLossRevengeMarker(const RevengeMarker&, int, int) {
    Pending();
}

void NetMessage::PlayNetSound(const NetSoundInfo&, int, int) {
    Pending();
}

void NetMessage::SendTravelShop(int) {
    Pending();
}

void NetMessage::SendAnglerQuest(int) {
    Pending();
}

void NetMessage::BootPlayer(int, const NetworkText&) {
    Pending();
}

bool NetMessage::DoesPlayerSlotCountAsAHost(int) {
    Pending();
    // False for every slot number, so no player is treated as the host.
    return false;
}

void NetMessage::greetPlayer(int) {
    Pending();
}

} // namespace sod
