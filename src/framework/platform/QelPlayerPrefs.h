/*
 * Passes typed reads and writes on to the engine's stored settings, holding no state of its own.
 * Keys go through unchanged, without a prefix, so other code using the same store shares these
 * names.
 */
#pragma once

#include "engine/StoredSettings.h"

/// Platform values that outlive a run but do not belong in the game's own files. Changes last only after `Save`.
namespace sod::QelPlayerPrefs {

// Tells a missing key from one whose stored value happens to equal the fallback, which the getters
// can't do.
inline bool HasKey(const std::string& key) {
    return engine::StoredSettings::Find(key).has_value();
}

inline int GetInt(const std::string& key, int fallback = 0) {
    return engine::StoredSettings::Get(key, fallback);
}

inline float GetFloat(const std::string& key, float fallback = 0) {
    return engine::StoredSettings::Get(key, fallback);
}

// The fallback is taken by value so that it can be moved on rather than copied.
inline std::string GetString(const std::string& key, std::string fallback = "") {
    return engine::StoredSettings::Get(key, std::move(fallback));
}

inline void SetInt(const std::string& key, int value) {
    engine::StoredSettings::Set(key, value);
}

inline void SetFloat(const std::string& key, float value) {
    engine::StoredSettings::Set(key, value);
}

inline void SetString(const std::string& key, std::string value) {
    engine::StoredSettings::Set(key, std::move(value));
}

inline void DeleteKey(const std::string& key) {
    engine::StoredSettings::Remove(key);
}

inline void DeleteAll() {
    engine::StoredSettings::Clear();
}

inline void Save() {
    engine::StoredSettings::Save();
}

} // namespace sod::QelPlayerPrefs
