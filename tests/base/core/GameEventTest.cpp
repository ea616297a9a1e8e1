#include "base/core/GameEvent.h"

#include <thread>

namespace sod {
namespace {

struct Listener {
    std::string& log;
    char name;

    void Hear(int) { log += name; }
    void Shout(int) { log += '!'; }
};

TEST(GameEvent, RemovesTheLastHandlerOfTheSameObjectAndMethod) {
    std::string log;
    Listener a{log, 'a'};
    Listener b{log, 'b'};
    GameEvent<int> event;
    event.Raise(0);
    event.Add<&Listener::Hear>(a);
    event.Add<&Listener::Hear>(b);
    event.Add<&Listener::Hear>(a);
    event.Add<&Listener::Shout>(a);
    event.Raise(0);
    EXPECT_EQ(std::exchange(log, ""), "aba!");

    event.Remove<&Listener::Hear>(a);
    event.Remove<&Listener::Shout>(b);
    event.Raise(0);
    EXPECT_EQ(log, "ab!");
}

TEST(GameEvent, AHandlerAddedDuringARaiseWaitsForTheNext) {
    using Event = GameEvent<int&>;
    static Event* current;
    Event event;
    current = &event;
    event.Add([](int&) { current->Add([](int& calls) { calls++; }); });
    int calls = 0;
    event.Raise(calls);
    EXPECT_EQ(calls, 0);
    event.Raise(calls);
    EXPECT_EQ(calls, 1);
}

TEST(GameEvent, LosesNoHandlerWhenThreadsAddAtOnce) {
    GameEvent<int&> event;
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < 4; i++) {
            threads.emplace_back([&] {
                for (int n = 0; n < 200; n++) {
                    event.Add([](int& calls) { calls++; });
                }
            });
        }
    }
    int calls = 0;
    event.Raise(calls);
    EXPECT_EQ(calls, 800);
}

} // namespace
} // namespace sod
