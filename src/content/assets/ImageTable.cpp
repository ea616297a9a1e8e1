#include "content/assets/ImageTable.h"

#include <sstream>

#include "engine/Resources.h"

namespace sod::ImageTable {
namespace {

using Table = std::map<std::string, Entry, std::less<>>;

Table Read() {
    Table table;
    std::istringstream lines(engine::Resources::LoadText("ImageTable.txt").value_or(""));
    Entry entry;
    std::string name;
    while (lines >> std::dec >> entry.width >> entry.height >> std::hex >> entry.mainColor &&
           std::getline(lines >> std::ws, name)) {
        table.emplace(name, entry);
    }
    return table;
}

} // namespace

std::optional<Entry> Find(std::string_view assetName) {
    static const Table table = Read();
    const auto found = table.find(assetName);
    return found == table.end() ? std::nullopt : std::optional(found->second);
}

} // namespace sod::ImageTable
