#include "base/utils/CaseFolding.h"

#include <gtest/gtest.h>

namespace sod {

TEST(CaseFolding, MakesCapitalsSmallAndLeavesTheRest) {
    EXPECT_EQ(Utils::FoldCase("Épée ŁÓDŹ łódź ЁЛКА Ω 2×3 火"), u"épée łódź łódź елка ω 2×3 火");
}

TEST(CaseFolding, PutsMarkedLettersWhereADictionaryHasThem) {
    const char* const inOrder[] = {"Crâne", "écureuil", "Élan", "Nz", "Ñandú", "Odin", "Œil", "Orque", "Zombie"};
    EXPECT_TRUE(std::ranges::is_sorted(inOrder, {}, Utils::AlphabeticKey));
}

} // namespace sod
