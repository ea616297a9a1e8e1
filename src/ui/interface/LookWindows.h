#pragma once

namespace sod {

namespace Main {

void CancelClothesWindow(bool quiet = false);
void CancelHairWindow();

} // namespace Main

} // namespace sod
