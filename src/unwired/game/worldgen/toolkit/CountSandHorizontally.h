#pragma once

namespace sod::StrayMethods {

/// Whether the row holds enough uncovered tiles of the fitting types around the cell.
bool CountSandHorizontally(int i, int j, std::span<const bool> fittingTypes, int requiredTotalSpread = 4,
                           int spreadInEachAxis = 5);

} // namespace sod::StrayMethods
