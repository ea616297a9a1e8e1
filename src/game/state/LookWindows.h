#pragma once

// Opening, paying for and leaving the windows in which a character's looks are changed.

namespace sod {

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

} // namespace Main

} // namespace sod
