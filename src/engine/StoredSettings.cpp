#include "engine/StoredSettings.h"

#include <map>
#include <mutex>

#include <nlohmann/json.hpp>

#include "base/core/Nesting.h"
#include "engine/Files.h"
#include "engine/Folders.h"

namespace sod::engine::StoredSettings {
namespace {

using Values = std::map<std::string, Value>;

std::mutex storeLock;
std::optional<Values> loadedValues;
bool changed = false;

std::string FilePath() {
    return Folders::PersistentData() + "/settings.json";
}

Values ReadFile() {
    Values values;
    const std::string path = FilePath();
    if (!Files::Exists(path)) {
        return values;
    }
    try {
        const std::string text = Files::ReadText(path);
        RequireShallowJson(text);
        for (const auto& [key, value] : nlohmann::json::parse(text).get<nlohmann::json::object_t>()) {
            if (value.is_number_integer()) {
                values[key] = value.get<int>();
            } else if (value.is_number_float()) {
                values[key] = value.get<float>();
            } else if (value.is_string()) {
                values[key] = value.get<std::string>();
            }
        }
    } catch (const std::exception& failure) {
        Log::Warning(fmt::format("Ignoring {}: {}", path, failure.what()));
    }
    return values;
}

Values& Loaded() {
    if (!loadedValues) {
        loadedValues = ReadFile();
    }
    return *loadedValues;
}

} // namespace

std::optional<Value> Find(const std::string& key) {
    const std::lock_guard lock(storeLock);
    const auto entry = Loaded().find(key);
    return entry == Loaded().end() ? std::nullopt : std::optional(entry->second);
}

void Set(const std::string& key, Value value) {
    const std::lock_guard lock(storeLock);
    Loaded()[key] = std::move(value);
    changed = true;
}

void Remove(const std::string& key) {
    const std::lock_guard lock(storeLock);
    changed |= Loaded().erase(key) > 0;
}

void Clear() {
    const std::lock_guard lock(storeLock);
    loadedValues.emplace();
    changed = true;
}

void Save() {
    const std::lock_guard lock(storeLock);
    if (!changed) {
        return;
    }
    nlohmann::json document = nlohmann::json::object();
    for (const auto& [key, value] : Loaded()) {
        std::visit([&](const auto& held) { document[key] = held; }, value);
    }
    Files::ReplaceText(FilePath(), document.dump(2, ' ', false, nlohmann::json::error_handler_t::replace));
    changed = false;
}

void Reload() {
    const std::lock_guard lock(storeLock);
    loadedValues.reset();
    changed = false;
}

} // namespace sod::engine::StoredSettings
