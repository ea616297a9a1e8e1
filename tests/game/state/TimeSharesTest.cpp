#include "game/state/TimeShares.h"

#include "framework/services/NetMode.h"
#include "game/state/FrameState.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using std::chrono::milliseconds;

class TimeSharesTest : public testing::Test {
protected:
    TimeSharesTest() {
        for (const auto& [slot, network] : {std::pair(1, "a"), {2, "a"}, {3, "b"}}) {
            Netplay::Clients[slot].Network = network;
        }
    }

    ~TimeSharesTest() override {
        for (const int slot : {1, 2, 3}) {
            Netplay::Clients[slot].Network.clear();
        }
    }

    /// In milliseconds, by slot from 1.
    void RunTick(std::initializer_list<int> times) {
        int slot = 1;
        for (const int time : times) {
            shares.Note(slot++, milliseconds(time));
        }
        Main::GameUpdateCount++;
    }

    const ScopedValue<int> hosting{Main::netMode, Main::kHostOnly};
    TimeShares shares;
};

TEST_F(TimeSharesTest, OnlyWhoeverMakesATickTooLongRests) {
    RunTick({4, 0, 4});
    EXPECT_FALSE(shares.MustRest(1));
    RunTick({40, 1, 3});
    EXPECT_TRUE(shares.MustRest(1));
    EXPECT_FALSE(shares.MustRest(2)) << "a neighbour";
    EXPECT_FALSE(shares.MustRest(3));
    EXPECT_GT(shares.RestOf(1), milliseconds(100));
    EXPECT_LT(shares.RestOf(1), milliseconds(400));
}

TEST_F(TimeSharesTest, WhoeverGoesOnRestsLongerAndHasTheNextFromTheirNetworkRest) {
    RunTick({100});
    const auto first = shares.RestOf(1);
    RunTick({0, 100});
    EXPECT_GT(shares.RestOf(2), 2 * first) << "after the other, and longer";
    RunTick({0, 0, 100});
    EXPECT_LE(shares.RestOf(3), first + milliseconds(50));

    shares.Leave(2);
    shares.Join(1);
    EXPECT_GT(shares.RestOf(1), 2 * first);
    shares.Leave(3);
    shares.Join(3);
    EXPECT_TRUE(shares.MustRest(3));
}

} // namespace
} // namespace sod
