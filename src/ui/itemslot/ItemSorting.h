#pragma once

namespace sod {

namespace ItemSorting {

void SetupWhiteLists();

void SortChest();

} // namespace ItemSorting

} // namespace sod
