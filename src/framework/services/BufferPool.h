#pragma once

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"

#include <memory>

namespace sod {

/// A packet buffer on loan from `BufferPool`. It belongs to one thread at a time.
class CachedBuffer : public std::enable_shared_from_this<CachedBuffer> {
public:
    explicit CachedBuffer(int size) : Data(size), Writer(Data), Reader(Data) {}

    int Length() const { return ToInt(Data.size()); }
    bool IsActive() const { return _isActive; }

    /// Marks the buffer as handed out and rewinds the writer and the reader.
    CachedBuffer& Activate();
    /// Gives the buffer back to the pool; a second call does nothing.
    void Recycle();

    /// Never resized: the writer and the reader, each with its own position, work on these bytes.
    std::vector<uint8_t> Data;
    BinaryWriter Writer;
    BinaryReader Reader;

private:
    bool _isActive = true;
};

/// Reuses packet buffers in three sizes. Safe on any thread.
namespace BufferPool {

inline constexpr int SMALL_BUFFER_SIZE = 32;
inline constexpr int MEDIUM_BUFFER_SIZE = 256;
inline constexpr int LARGE_BUFFER_SIZE = 16384;

/// A buffer of the smallest size that fits; above the largest, one of exactly `size` that is never pooled.
std::shared_ptr<CachedBuffer> Request(int size);
/// The same, starting with a copy of `size` bytes of the data.
std::shared_ptr<CachedBuffer> Request(std::span<const uint8_t> data, int offset, int size);
void Recycle(std::shared_ptr<CachedBuffer> buffer);
void PrintBufferSizes();

} // namespace BufferPool

} // namespace sod
