#pragma once

#include <nlohmann/json_fwd.hpp>

namespace sod {

/// A read-only view of a JSON object.
class GameConfiguration {
public:
    explicit GameConfiguration(const nlohmann::ordered_json& configurationRoot);

    /// An int, a double or a `WorldGenRange`. Throws, naming the entry, when it is missing or of another kind.
    template <class T>
    T Get(std::string_view entry) const;
    /// Overwrites `value` only when the entry is there.
    template <class T>
    void Read(std::string_view entry, T& value) const {
        if (Has(entry)) {
            value = Get<T>(entry);
        }
    }
    bool Has(std::string_view entry) const;
    /// The object stored under a name, or an empty one.
    GameConfiguration Section(std::string_view name) const;

private:
    std::shared_ptr<const nlohmann::ordered_json> _root;
};

} // namespace sod
