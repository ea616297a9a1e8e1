#pragma once

#include <functional>
#include <memory>
#include <string>

namespace sod {

/// Hands lines to a thread of its own, so that whoever has something to say never waits for a terminal that is stopped,
/// a pipe that nobody reads or a slow disk. Safe on any thread.
class LineWriter {
public:
    /// Gets one text after another, each with the number it was added with, and may take as long as it likes.
    using Write = std::function<void(int stream, const std::string& text)>;

    explicit LineWriter(Write write);
    LineWriter(const LineWriter&) = delete;
    LineWriter& operator=(const LineWriter&) = delete;
    /// What still waits is written all the same, unless the program ends first.
    ~LineWriter();

    /// While more waits than memory should hold, what comes is left out. The next text that fits says so.
    void Add(int stream, std::string text);
    /// Waits until everything is written, though not for ever.
    void Finish();

private:
    struct Queue;
    /// Outlives the writer, because its thread may be stuck in `write`.
    std::shared_ptr<Queue> _queue;
};

} // namespace sod
