#pragma once

#include "framework/threading/ThreadManager.h"
#include "framework/threading/WaitAMoment.h"

#include <gtest/gtest.h>

namespace sod {

/// Whoever dies or leaves is saved by a worker. It must end before the world and the users that it works on, as it does
/// in the game.
inline void AwaitSaves() {
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::minutes(2);
    while (ThreadManager::IsAnyUserThreadRunning()) {
        if (std::chrono::steady_clock::now() > deadline) {
            ADD_FAILURE() << "a worker outlives its test";
            return;
        }
        try {
            MainThreadExecution::WaitAMoment();
        } catch (const std::exception& failure) {
            ADD_FAILURE() << "a worker's step failed after the test: " << failure.what();
        }
    }
}

} // namespace sod
