#pragma once

#include "base/core/GameEvent.h"

namespace sod {

/// A file of named settings, as JSON or BSON. Safe on any thread.
class Preferences {
public:
    explicit Preferences(std::string path, bool useBson = false);
    ~Preferences();

    /// Forgets every value and reads the file; false if there is none. One that cannot be read is logged and copied to
    /// the same name with ".bad", since the next save replaces it.
    bool Load();
    /// A failure is reported on the console.
    bool Save(bool canCreateFile = true);

    /// A flag, number, enumeration or text. Stored values are converted; one that cannot be gives the default.
    template <class T>
    T Get(const std::string& name, T defaultValue) const {
        if constexpr (std::is_same_v<T, std::string>) {
            return GetText(name).value_or(std::move(defaultValue));
        } else if constexpr (std::is_enum_v<T>) {
            return static_cast<T>(Get(name, static_cast<int>(defaultValue)));
        } else if constexpr (std::is_same_v<T, bool>) {
            return GetNumber(name).value_or(defaultValue) != 0;
        } else {
            const std::optional<double> number = GetNumber(name);
            using Limits = std::numeric_limits<T>;
            if (!number || *number < static_cast<double>(Limits::lowest()) ||
                *number > static_cast<double>(Limits::max())) {
                return defaultValue;
            }
            return static_cast<T>(std::is_integral_v<T> ? std::nearbyint(*number) : *number);
        }
    }
    std::string Get(const std::string& name, const char* defaultValue) const {
        return Get<std::string>(name, defaultValue);
    }

    template <class T>
    void Put(const std::string& name, const T& value) {
        if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>) {
            PutValue(name, value);
        } else if constexpr (std::is_enum_v<T> || std::is_integral_v<T>) {
            PutValue(name, static_cast<std::int64_t>(value));
        } else {
            PutValue(name, std::string(value));
        }
    }

    bool Contains(const std::string& name) const;
    List<std::string> GetAllKeys() const;
    void Clear();
    void Clear(const std::string& name);

    /// Raised after a successful load and before a save, so that others can keep keys in the same file.
    GameEvent<Preferences&> OnLoad;
    GameEvent<Preferences&> OnSave;
    /// Save at every `Put`.
    bool AutoSave = false;
    const bool UseBson;

private:
    struct Data;

    std::optional<double> GetNumber(const std::string& name) const;
    std::optional<std::string> GetText(const std::string& name) const;
    void PutValue(const std::string& name, const std::variant<bool, std::int64_t, float, double, std::string>& value);

    const std::string _path;
    const std::unique_ptr<Data> _data;
    mutable std::recursive_mutex _lock;
    bool _saving = false;
};

namespace Main {

/// The current user's settings.
Preferences& Configuration();

/// Applies every setting, after reading the file if that is allowed.
void LoadSettings(bool allowLoad);
/// Tries every settings file; true only if all were written.
bool SaveSettings();
void ResetSettings();

} // namespace Main
} // namespace sod
