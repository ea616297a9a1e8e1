#pragma once

#include <optional>
#include <string>
#include <variant>

/// A few values kept per installation, outside the game's own files. Safe on any thread.
namespace sod::engine::StoredSettings {

using Value = std::variant<int, float, std::string>;

std::optional<Value> Find(const std::string& key);
void Set(const std::string& key, Value value);
void Remove(const std::string& key);
void Clear();

/// Writes pending changes. Throws if that fails.
void Save();
/// Drops pending changes; the file is read again at the next use.
void Reload();

/// The fallback also stands in for a value of another type.
template <class T>
T Get(const std::string& key, T fallback) {
    const std::optional<Value> value = Find(key);
    return value && std::holds_alternative<T>(*value) ? std::get<T>(*value) : fallback;
}

} // namespace sod::engine::StoredSettings
