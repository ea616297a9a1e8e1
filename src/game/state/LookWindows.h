#pragma once

// Opening, paying for and leaving the windows in which a character's looks are changed.

namespace sod {

class Player;

namespace Main {

void OpenHairWindow();
/// Keeps the new hair if the player can pay for it; otherwise nothing happens.
void BuyHairWindow();
/// Puts the old hair back.
void CancelHairWindow();

/// Closes it again if it is open.
void OpenClothesWindow();
void SaveClothesWindow();
/// Puts the old clothes back.
void CancelClothesWindow(bool quiet = false);

/// Gives players their own looks in place of those that they are trying on, and a second time puts these back.
void SwapTriedLooks(Player& player);

} // namespace Main

} // namespace sod
