/*
 * Saving and the load-time fix-ups only call Pending(). Hair colour is the one result that comes
 * from player state, read from the hairColor field.
 */
#include "player/Player.h"

namespace sod {

void Player::SavePlayer(PlayerFileData&, bool, bool) {
    Pending();
}

// The shared_ptr is empty, as no PlayerFileData is allocated here; callers must test it before
// use.
std::shared_ptr<PlayerFileData> Player::LoadPlayer(const std::string&, bool) {
    Pending();
    return {};
}

std::shared_ptr<PlayerFileData> Player::GetFileData(const std::string&, bool) {
    Pending();
    return {};
}

std::shared_ptr<PlayerFileData> Player::LoadTutorialPlayer() {
    Pending();
    return {};
}

void Player::ClearPlayerTempInfo() {
    Pending();
}

void Player::SetPlayerDataToOutOfClassFields() {
    Pending();
}

void Player::FixLoadedData() {
    Pending();
}

void Player::FixLoadedData_EliminiateDuplicateAccessories(Array<Item, 20>&) {
    Pending();
}

Color Player::GetHairColor(bool) const {
    Pending();
    return hairColor;
}

} // namespace sod
