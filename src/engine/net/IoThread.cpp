#include "engine/net/IoThread.h"

#include "base/core/Log.h"
#include <thread>

namespace sod::engine {
namespace {

class IoThread {
public:
    asio::io_context context{1};

private:
    void Run() {
        while (!context.stopped()) {
            try {
                context.run();
            } catch (const std::exception& failure) {
                Log::Warning("The network thread goes on after: {}", failure.what());
            }
        }
    }

    asio::executor_work_guard<asio::io_context::executor_type> _work = asio::make_work_guard(context);
    std::jthread _thread{[this] { Run(); }};
};

} // namespace

asio::io_context& NetworkContext() {
    // Never destroyed: sockets may outlive every other static.
    static IoThread& thread = *std::make_unique<IoThread>().release();
    return thread.context;
}

} // namespace sod::engine
