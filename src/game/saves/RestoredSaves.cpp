#include "game/saves/RestoredSaves.h"

#include <mutex>

namespace sod::RestoredSaves {
namespace {

// Saves are listed on the main thread and on workers.
std::mutex access;
List<std::string> paths;

} // namespace

void Note(const std::string& path) {
    const std::scoped_lock lock(access);
    if (!paths.Contains(path)) {
        paths.Add(path);
    }
}

bool Take(const std::string& path) {
    const std::scoped_lock lock(access);
    return paths.Remove(path);
}

} // namespace sod::RestoredSaves
