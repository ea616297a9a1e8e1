#include "content/ids/SetFactory.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr SetFactory<4> kFactory;

TEST(SetFactory, ListedIdsDifferFromTheDefault) {
    EXPECT_EQ(kFactory.CreateBoolSet({1}), (Array{false, true, false, false}));
    EXPECT_EQ(kFactory.CreateBoolSet(true, {2, 2}), (Array{true, true, false, true}));
    EXPECT_EQ(kFactory.CreateRangeSet({{0, 1}, {3, 3}}), (Array{true, true, false, true}));
    EXPECT_EQ(kFactory.CreateIntSet({{2, 3}}), (Array{-1, -1, 3, -1}));
    EXPECT_EQ(kFactory.CreateGroupedSet<int>(7, {{1, {0, 3}}, {2, {1}}}), (Array{1, 2, 7, 1}));
}

TEST(SetFactory, TheLaterEntryWins) {
    EXPECT_EQ(kFactory.CreateIntSet(0, {{1, 5}, {1, 6}})[1], 6);
}

TEST(SetFactory, RefusesAnIdOutsideTheKind) {
    EXPECT_THROW(kFactory.CreateBoolSet({4}), IndexOutOfRangeException);
    EXPECT_THROW(kFactory.CreateFloatSet(1, {{-1, 0.5f}}), IndexOutOfRangeException);
}

} // namespace
} // namespace sod
