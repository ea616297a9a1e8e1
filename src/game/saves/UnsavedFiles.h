#pragma once

/// The saves that could not be written as the player left. Whoever has read so may have made room for them since.
namespace sod::UnsavedFiles {

/// Whether this thread's failures are kept for another try.
inline thread_local bool keepsFailures = false;

/// Writes a file by the given means. If that throws, so does this, and the content is kept.
void Write(const std::string& path, std::span<const std::uint8_t> bytes, bool cloud,
           const std::function<void()>& write);
/// Whether there are any.
bool Any();
/// What the notice of a failure says, which goes on to `WriteAgain`.
std::string Explain(const std::string& failure);
/// Tries once more and then forgets them. Gives what went wrong, or nothing.
std::string WriteAgain();
/// Whether something was given up for good, and has not been written since either.
bool AnyLost();

} // namespace sod::UnsavedFiles
