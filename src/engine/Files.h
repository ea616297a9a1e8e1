#pragma once

#include "base/core/DateTime.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Whole-file access. Failures throw `IOException` naming the file and the cause.
namespace sod::engine::Files {

/// True for a file, false for a folder or nothing.
bool Exists(const std::string& path);

std::vector<std::uint8_t> Read(const std::string& path);
/// When the file was made, in local time; the earliest date if that cannot be told.
DateTime CreationTime(const std::string& path);
/// Adds text to the end of a file, creating it if need be.
void AppendText(const std::string& path, std::string_view text);
std::string ReadText(const std::string& path);

/// Where the path leads, if it is a symbolic link or a chain of them. There need not be anything.
std::string FollowLinks(const std::string& path);

/// Creates missing folders and replaces the file atomically: a crash leaves the old content or the new, never a mix.
/// What such a crash had half written is removed the next time. A link stays one, and what it leads to is replaced.
void Replace(const std::string& path, std::span<const std::uint8_t> bytes);
void ReplaceText(const std::string& path, std::string_view text);

/// While this lives, a file that this thread replaces holds its new content only once `step` has called `place`, which
/// takes no time and tells whether that has worked. So something else can be done at the same moment.
class [[nodiscard]] PlacedWithin {
public:
    using Place = std::function<bool()>;
    using Step = std::function<void(const Place& place)>;

    explicit PlacedWithin(Step step);
    ~PlacedWithin();
    PlacedWithin(const PlacedWithin&) = delete;
    PlacedWithin& operator=(const PlacedWithin&) = delete;
};

/// Throws if the file cannot be replaced, or made. Leaves it as it was.
void CheckReplaceable(const std::string& path);

} // namespace sod::engine::Files
