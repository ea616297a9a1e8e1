#include "game/state/GenRandom.h"

#include <thread>

namespace sod {
namespace {

TEST(GenRandom, EachThreadRestartsItsOwnStreamWhenTheSeedChanges) {
    WorldGen::_lastSeed = 4;
    WorldGen::genRand().Next();
    WorldGen::_lastSeed = 5;
    UnifiedRandom expected(5);
    const int first = expected.Next();

    EXPECT_EQ(WorldGen::genRand().Next(), first);
    std::jthread([&] { EXPECT_EQ(WorldGen::genRand().Next(), first); }).join();
    EXPECT_EQ(WorldGen::genRand().Next(), expected.Next());
}

} // namespace
} // namespace sod
