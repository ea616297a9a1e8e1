/*
 * Shop operations decline: buying, affording and selling answer false, the sale amount is 0, and
 * no coins move in these bodies. Prices use int64_t, so totals above the 32-bit limit of
 * 2,147,483,647 still fit.
 */
#include "player/Player.h"

namespace sod {

bool Player::BuyItem(int64_t, int) {
    Pending();
    return false;
}

bool Player::CanAffordItem(int64_t, int) {
    Pending();
    return false;
}

bool Player::SellItem(const Item&, int) {
    Pending();
    return false;
}

int64_t Player::SellItemAmount(const Item&, int) const {
    Pending();
    return 0;
}

// Neither price reference is assigned; initialise both before calling.
void Player::GetItemExpectedPrice(const Item&, int64_t&, int64_t&) const {
    Pending();
}

bool Player::DoCoins(int) {
    Pending();
    return false;
}

void Player::CollectTaxes() {
    Pending();
}

void Player::RefreshItems(bool) {
    Pending();
}

} // namespace sod
