#include "base/utils/CaseFolding.h"

#include <gtest/gtest.h>

namespace sod {

TEST(CaseFolding, MakesCapitalsSmallAndLeavesTheRest) {
    EXPECT_EQ(Utils::FoldCase("Épée ŁÓDŹ łódź ЁЛКА Ω 2×3 火"), u"épée łódź łódź ёлка ω 2×3 火");
}

} // namespace sod
