#include "base/core/Array.h"
#include "base/core/OrderedMap.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(CheckedContainers, CheckEveryIndex) {
    Array<int, 3> array{1, 2};
    List<bool> flags(2);
    Array2D<int> grid(2, 3);
    Array2D<int, 2, 3> fixedGrid;
    EXPECT_EQ(array[2], 0);
    EXPECT_THROW(array[3], IndexOutOfRangeException);
    EXPECT_THROW(array[-1], IndexOutOfRangeException);
    EXPECT_THROW(flags[2], IndexOutOfRangeException);
    EXPECT_THROW(grid(0, 3), IndexOutOfRangeException) << "must not spill into the next column";
    EXPECT_THROW(fixedGrid(0, 3), IndexOutOfRangeException);
    EXPECT_THROW(List<int>(-1), ArgumentOutOfRangeException);
    EXPECT_THROW(Array2D<int>(100'000, 100'000), ArgumentOutOfRangeException);
    EXPECT_THROW(flags.RemoveRange(1, 2), ArgumentOutOfRangeException);
}

TEST(List, EditsKeepOrder) {
    List<int> list{21, 10, 22, 11, 5};
    list.Sort([](int a, int b) { return a / 10 - b / 10; });
    EXPECT_EQ(list, (List<int>{5, 10, 11, 21, 22}));
    EXPECT_EQ(list.RemoveAll([](int value) { return value % 2 == 0; }), 2);
    list.Insert(3, 9);
    EXPECT_TRUE(list.Remove(11));
    EXPECT_FALSE(list.Remove(11));
    EXPECT_EQ(list, (List<int>{5, 21, 9}));
}

TEST(OrderedMap, KeepsInsertionOrderAndCopiesStandAlone) {
    OrderedMap<std::string, int> copy;
    {
        OrderedMap<std::string, int> map{{"z", 1}, {"a", 2}, {"m", 3}};
        EXPECT_THROW(map.Add("a", 0), ArgumentException);
        map.Remove("z");
        map["z"] = 4;
        map.Set("a", 5);
        copy = map;
    }
    EXPECT_EQ(copy.Keys(), (List<std::string>{"a", "m", "z"}));
    EXPECT_EQ(copy.At("a"), 5);
    EXPECT_THROW(copy.At("q"), KeyNotFoundException);
    copy.RemoveAll([](const std::string&, int value) { return value > 3; });
    EXPECT_EQ(copy.Values(), List<int>{3});
}

} // namespace
} // namespace sod
