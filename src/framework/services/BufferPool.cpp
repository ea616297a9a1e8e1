/*
 * Keeps returned packet buffers in three queues by size and lends them out again before it
 * allocates new ones. Request takes from the front of a queue and Recycle adds at the back, so the
 * buffer idle longest goes first. One lock guards the queues, but not the buffers' own state.
 */
#include "framework/services/BufferPool.h"

#include "base/core/Array.h"
#include "framework/services/Console.h"

#include <deque>
#include <fmt/format.h>
#include <mutex>

namespace sod {
namespace {

struct BufferQueue {
    const char* name;
    int bufferSize;
    std::deque<std::shared_ptr<CachedBuffer>> idle{};
};

std::mutex bufferLock;
Array<BufferQueue, 3> queues{{
    {"SmallBufferQueue", BufferPool::SMALL_BUFFER_SIZE},
    {"MediumBufferQueue", BufferPool::MEDIUM_BUFFER_SIZE},
    {"LargeBufferQueue", BufferPool::LARGE_BUFFER_SIZE},
}};

// The first fit wins, so the queues must stay in ascending size: 100 bytes lead to the 256 queue,
// 20000 to none.
BufferQueue* QueueFor(int size) {
    for (BufferQueue& queue : queues) {
        if (size <= queue.bufferSize) {
            return &queue;
        }
    }
    return nullptr;
}

} // namespace

CachedBuffer& CachedBuffer::Activate() {
    _isActive = true;
    Writer.SetLength(0);
    Reader.SetPosition(0);
    return *this;
}

void CachedBuffer::Recycle() {
    // Clears the flag before queueing, so that a repeated call cannot lend one buffer to two
    // users.
    if (std::exchange(_isActive, false)) {
        BufferPool::Recycle(shared_from_this());
    }
}

std::shared_ptr<CachedBuffer> BufferPool::Request(int size) {
    const std::scoped_lock lock(bufferLock);
    BufferQueue* queue = QueueFor(size);
    if (queue == nullptr || queue->idle.empty()) {
        return std::make_shared<CachedBuffer>(queue == nullptr ? size : queue->bufferSize);
    }
    std::shared_ptr<CachedBuffer> buffer = std::move(queue->idle.front());
    queue->idle.pop_front();
    buffer->Activate();
    return buffer;
}

std::shared_ptr<CachedBuffer> BufferPool::Request(std::span<const uint8_t> data, int offset, int size) {
    BinaryReader source(data);
    source.SetPosition(offset);
    const std::span<const uint8_t> bytes = source.ReadSpan(size);
    // This call takes bufferLock, which is not recursive, so it must not be held here. Bytes past
    // `size` may be left from an earlier packet.
    std::shared_ptr<CachedBuffer> buffer = Request(size);
    std::ranges::copy(bytes, buffer->Data.begin());
    return buffer;
}

void BufferPool::Recycle(std::shared_ptr<CachedBuffer> buffer) {
    const std::scoped_lock lock(bufferLock);
    // A pooled buffer is exactly as long as its queue's size, so it returns to the queue it came
    // from.
    if (BufferQueue* queue = QueueFor(buffer->Length())) {
        queue->idle.push_back(std::move(buffer));
    }
}

void BufferPool::PrintBufferSizes() {
    const std::scoped_lock lock(bufferLock);
    for (const BufferQueue& queue : queues) {
        Console::WriteLine(fmt::format("{}.Count: {}", queue.name, queue.idle.size()));
    }
    Console::WriteLine();
}

} // namespace sod
