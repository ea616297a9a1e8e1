// The short form of `scripts/soak fuzz`: the same damage in every run, and no libFuzzer.
#include "fuzz/FuzzTarget.h"
#include "game/saves/world/WorldTemporaries.h"

namespace sod::fuzz {
namespace {

class FuzzTest : public testing::TestWithParam<const Target*> {
protected:
    Stage stage;
};

TEST_P(FuzzTest, SeedsAreAcceptedAndDamagedOnesDoNoHarm) {
    constexpr int kRounds = 200;
    const Target& target = *GetParam();
    const List<Bytes> seeds = target.makeSeeds();
    for (int index = 0; index < seeds.Count(); ++index) {
        EXPECT_TRUE(stage.Read(target, seeds[index]))
            << "seed " << index << ", which begins with " << int{seeds[index][0]};
    }
    UnifiedRandom random(1);
    for (int round = 0; round < kRounds; ++round) {
        Bytes damaged = Damage(seeds[round % seeds.Count()], random);
        if (round % 11 == 0) {
            damaged.resize(random.Next(ToInt(damaged.size())));
        }
        ASSERT_NO_THROW(stage.Read(target, damaged)) << "round " << round;
    }
}

INSTANTIATE_TEST_SUITE_P(Readers, FuzzTest, testing::ValuesIn(kTargets),
                         [](const auto& test) { return std::string(test.param->name); });

/// Documents that each hold the next, under the name "a".
std::string NestedBson(int levels) {
    std::string document;
    for (int level = levels; level > 0; --level) {
        const std::int32_t length = 8 * level + 5;
        document.append(reinterpret_cast<const char*>(&length), sizeof length).append({'\3', 'a', '\0'});
    }
    return document + '\5' + std::string(4 + levels, '\0');
}

std::string AsUtf16(std::string_view ascii) {
    std::string wide;
    for (const char letter : ascii) {
        wide += {letter, '\0'};
    }
    return wide;
}

TEST(BadFileTest, EndlessNestingIsRefusedBeforeItOverflowsTheStack) {
    constexpr int kLevels = 300'000;
    const std::string deep = std::string(kLevels, '[') + std::string(kLevels, ']');
    const std::string json = fmt::format(R"({{"Profiles": [{{"Left": {0}}}], "Hardware": [{0}], "TotalWires": {0},
        "LeftControlsPosition": {{}}}})",
                                         deep);
    const std::tuple<const Target&, char, std::string> files[] = {
        {kSettings, 0, json}, {kSettings, 2, NestedBson(kLevels)}, {kSettings, 4, json},         {kProfile, 0, json},
        {kProfile, 1, json},  {kProfile, 2, NestedBson(kLevels)},  {kProfile, 3, AsUtf16(json)},
    };
    Stage stage;
    for (const auto& [target, file, content] : files) {
        EXPECT_FALSE(stage.Read(target, AsBytes(file + content))) << target.name << " " << int{file};
    }
}

TEST(BadFileTest, ACounterOutOfRangeDoesNotBlockTheNextSave) {
    Stage stage;
    EXPECT_TRUE(stage.Read(kProfile, AsBytes('\3' + AsUtf16(R"({"TotalWires": -1, "TotalPicked": 3000000000})"))));
}

TEST(BadFileTest, ASurfaceFarBelowTheWorldIsRefused) {
    Stage stage;
    for (const auto& [target, surface] : {std::pair(&kWorld, 30.0), std::pair(&kOldWorld, 10.0),
                                          std::pair(&kOldConsoleWorld, 10.0), std::pair(&kOldSwitchWorld, 10.0)}) {
        Bytes world = target->makeSeeds()[0];
        const auto found = std::ranges::search(world, std::bit_cast<std::array<std::uint8_t, 8>>(surface));
        ASSERT_FALSE(found.empty()) << target->name;
        std::ranges::copy(std::bit_cast<std::array<std::uint8_t, 8>>(1e300), found.begin());
        EXPECT_FALSE(stage.Read(*target, world)) << target->name;
    }
}

TEST(BadFileTest, WhatAFailedLoadLeftBehindDoesNotSpoilAnOldWorld) {
    Stage stage;
    for (const Bytes& world : kWorld.makeSeeds()) {
        WorldFile::TempPartyCelebratingNPCs = {1'000'000};
        EXPECT_TRUE(stage.Read(kWorld, world));
    }
}

} // namespace
} // namespace sod::fuzz
