#include "game/state/LocalUserGameState.h"
#include "game/map/WorldMap.h"

#include <thread>

namespace sod {
namespace {

TEST(LocalUserGameState, UsersKeepTheirOwnValuesAndObjects) {
    LocalUserGameState first;
    LocalUserGameState second;
    const UserStateScope outer(first);
    Main::mouseX() = 7;
    Main::availableRecipe()[3] = 11;
    Main::Map().MaxWidth = 100;
    {
        const UserStateScope inner(second);
        EXPECT_EQ(Main::mouseX(), 0);
        EXPECT_EQ(Main::availableRecipe()[3], 0);
        EXPECT_EQ(Main::Map().MaxWidth, 0);
        Main::mouseX() = 9;
    }
    EXPECT_EQ(Main::mouseX(), 7);
    EXPECT_EQ(Main::availableRecipe()[3], 11);
    EXPECT_EQ(Main::Map().MaxWidth, 100);
}

TEST(LocalUserGameState, AWorkerKeepsItsUserWhileTheMainThreadSwaps) {
    LocalUserGameState first;
    LocalUserGameState second;
    second.menuMode = 2;
    std::atomic<int> stage = 0;
    std::jthread worker([&] {
        EXPECT_THROW(Main::menuMode(), std::logic_error);
        const UserStateScope scope(second);
        stage = 1;
        stage.notify_all();
        stage.wait(1);
        EXPECT_EQ(Main::menuMode(), 2);
    });
    stage.wait(0);
    const UserStateScope scope(first);
    Main::menuMode() = 1;
    stage = 2;
    stage.notify_all();
    worker.join();
    EXPECT_EQ(Main::menuMode(), 1);
}

TEST(OnDemand, ThreadsThatRaceForTheFirstUseShareOneObject) {
    static std::atomic<int> made;
    made = 0;
    struct Slow {
        Slow() {
            made++;
            std::this_thread::yield();
        }
    };
    OnDemand<Slow> slot;
    EXPECT_FALSE(slot.Exists());
    Array<Slow*, 8> seen;
    {
        std::vector<std::jthread> threads;
        for (Slow*& object : seen) {
            threads.emplace_back([&] { object = &*slot; });
        }
    }
    EXPECT_THAT(seen, testing::Each(&*slot));
    EXPECT_EQ(made, 1);

    slot.Reset();
    *slot;
    EXPECT_EQ(made, 2);
}

} // namespace
} // namespace sod
