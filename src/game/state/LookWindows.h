#pragma once

namespace sod {

namespace Main {

void CancelClothesWindow(bool quiet = false);
void CancelHairWindow();
void OpenClothesWindow();

} // namespace Main

} // namespace sod
