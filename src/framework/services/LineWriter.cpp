/*
 * Passes texts from any number of callers to one detached thread through a queue that both sides
 * own. `Add` appends under the lock, `WriteAll` takes out one text at a time and hands it to the
 * callback, and `Finish` waits on the same condition variable until nothing is queued or being
 * written. Closing only sets a flag, so the loop drains what is left before it returns.
 */
#include "framework/services/LineWriter.h"

#include <condition_variable>
#include <deque>
#include <fmt/format.h>
#include <mutex>
#include <thread>

namespace sod {
namespace {

constexpr std::size_t kMostWaiting = 1 << 20;
constexpr std::chrono::seconds kPatience(1);

} // namespace

struct LineWriter::Queue {
    struct Text {
        int stream;
        std::string words;
    };

    /// Everything that comes, until the writer is gone.
    void WriteAll(const Write& write) {
        std::unique_lock guard(lock);
        while (true) {
            changed.wait(guard, [this] { return !texts.empty() || isClosed; });
            if (texts.empty()) {
                return;
            }
            // Taken out whole, so that the callback can run without the lock and `Add` is not held
            // up while it blocks.
            const Text next = std::move(texts.front());
            texts.pop_front();
            isWriting = true;
            guard.unlock();
            write(next.stream, next.words);
            guard.lock();
            isWriting = false;
            // Subtracted only after the write, so a text stuck in the callback still counts
            // towards the limit.
            bytes -= next.words.size();
            changed.notify_all();
        }
    }

    std::mutex lock;
    std::condition_variable changed;
    std::deque<Text> texts;
    std::size_t bytes = 0;
    int omitted = 0;
    bool isWriting = false;
    bool isClosed = false;
};

LineWriter::LineWriter(Write write) : _queue(std::make_shared<Queue>()) {
    std::thread([queue = _queue, write = std::move(write)] { queue->WriteAll(write); }).detach();
}

LineWriter::~LineWriter() {
    const std::scoped_lock lock(_queue->lock);
    _queue->isClosed = true;
    _queue->changed.notify_all();
}

void LineWriter::Add(int stream, std::string text) {
    const std::scoped_lock lock(_queue->lock);
    // With 1,048,570 bytes waiting, a text of 6 bytes still fits and one of 7 is left out.
    if (_queue->bytes + text.size() > kMostWaiting) {
        _queue->omitted++;
        return;
    }
    if (const int omitted = std::exchange(_queue->omitted, 0); omitted > 0) {
        text.insert(0, fmt::format("({} lines are missing here: nobody was reading)\n", omitted));
    }
    _queue->bytes += text.size();
    _queue->texts.push_back({stream, std::move(text)});
    _queue->changed.notify_all();
}

void LineWriter::Finish() {
    std::unique_lock lock(_queue->lock);
    _queue->changed.wait_for(lock, kPatience, [this] { return _queue->texts.empty() && !_queue->isWriting; });
}

} // namespace sod
