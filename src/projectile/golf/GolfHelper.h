#pragma once

namespace sod {

class Player;

namespace GolfHelper {

bool IsPlayerHoldingClub(const Player& player);

} // namespace GolfHelper

} // namespace sod
