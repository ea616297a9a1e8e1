#pragma once

#include "content/localization/TextArgument.h"

#include <initializer_list>
#include <vector>

namespace sod {

/// The values for named placeholders, in the order given: `{{"BiomeName", name}, {"Day", true}}`.
class TextSubstitutions {
public:
    struct Property {
        std::string name;
        TextArgument value;
    };

    TextSubstitutions() = default;
    TextSubstitutions(std::initializer_list<Property> properties) : _properties(properties) {}

    /// Null when there is no such property, or it has no value.
    const TextArgument* Find(std::string_view name) const {
        for (const Property& property : _properties) {
            if (property.name == name) {
                return property.value.HasValue() ? &property.value : nullptr;
            }
        }
        return nullptr;
    }

    auto begin() const { return _properties.begin(); }
    auto end() const { return _properties.end(); }

private:
    std::vector<Property> _properties;
};

} // namespace sod
