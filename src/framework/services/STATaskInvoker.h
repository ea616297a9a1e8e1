#pragma once

#include "framework/services/AsyncActionDispatcher.h"

#include <future>

namespace sod {

/// Runs work on one dedicated thread, in call order, for system services that must always see the same thread.
class STATaskInvoker {
public:
    STATaskInvoker() { _staTasks.Start(); }

    /// `InvokeAndWait` on the shared invoker, which is created on first use.
    template <class Function>
    static auto Invoke(Function function) {
        return Instance().InvokeAndWait(std::move(function));
    }

    /// Blocks until the function has run, and hands back its result or its failure.
    template <class Function>
    auto InvokeAndWait(Function function) {
        const auto task = std::make_shared<std::packaged_task<decltype(function())()>>(std::move(function));
        auto result = task->get_future();
        _staTasks.Queue([task] { (*task)(); });
        return result.get();
    }

private:
    static STATaskInvoker& Instance() {
        static STATaskInvoker instance;
        return instance;
    }

    AsyncActionDispatcher _staTasks{"STA Invoker Thread"};
};

} // namespace sod
