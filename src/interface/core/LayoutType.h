#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/core/LayoutShape.h"

namespace sod {

/// A kind of top-level record, as the resource and the JSON files name it.
struct LayoutType {
    template <class T>
    static constexpr LayoutType Of(std::string_view name) {
        LayoutType type{
            .name = name,
            .make = []() -> std::shared_ptr<LayoutDefinition> { return std::make_shared<T>(); },
            .fields = [](LayoutDefinition& record) { return LayoutValue::Of(static_cast<T&>(record)); },
            .variantCount = T::VariantCount,
            .variantOf = T::VariantOf,
            .variantName = T::VariantName,
        };
        if constexpr (requires(T& record) { record.Awake(); }) {
            type.awake = [](LayoutDefinition& record) { static_cast<T&>(record).Awake(); };
        }
        return type;
    }

    /// Listed in interface/layouts/LayoutTypes.cpp.
    static std::span<const LayoutType> All();
    /// Anything after a comma in `qualifiedName` is ignored. Null when there is no such type.
    static const LayoutType* Find(std::string_view qualifiedName);

    /// A record with its defaults.
    std::shared_ptr<LayoutDefinition> Create(std::string recordName) const;

    std::string_view name;
    std::shared_ptr<LayoutDefinition> (*make)() = nullptr;
    LayoutValue (*fields)(LayoutDefinition&) = nullptr;
    void (*awake)(LayoutDefinition&) = nullptr;
    int variantCount = 1;
    int (*variantOf)(std::string_view recordName) = nullptr;
    std::string (*variantName)(std::string_view stem, int variant) = nullptr;
};

} // namespace sod
