#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

/// A world and the characters in it are right only together: an item that has just gone from one file to another would
/// otherwise be in both of them, or in neither.
namespace sod::SavedTogether {

struct File {
    std::string path;
    std::span<const std::uint8_t> bytes;
};

/// Has `write` replace the files, the first of which is the world. Should the game be killed meanwhile, they are all as
/// they were or, from the next start on, all new.
void Replace(const std::vector<File>& files, const std::function<void()>& write);

/// As the game starts: does what a kill has cut short. Main thread.
void FinishInterrupted();

} // namespace sod::SavedTogether
