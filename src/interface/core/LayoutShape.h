// Describes layout records at run time, from their `LAYOUT_FIELDS` lists.
#pragma once

#include "engine/Curve.h"

namespace sod {

enum class LayoutKind { Integer, Enumeration, Boolean, Real, Vector, Colour, Text, Curve, List, Record };

struct LayoutShape;

struct LayoutField {
    std::string_view name;
    /// The checksum of the name that the resource stores before the value.
    int id = 0;
    std::ptrdiff_t offset = 0;
    const LayoutShape* shape = nullptr;
};

struct LayoutEnumName {
    std::string_view name;
    int value = 0;
};

/// What there is to know about one C++ type. Each type has exactly one, so addresses compare types.
struct LayoutShape {
    const LayoutField* FindField(std::string_view name) const;
    std::optional<int> ValueOf(std::string_view name) const;
    /// Empty for a value that has none.
    std::string_view NameOf(int value) const;

    LayoutKind kind = LayoutKind::Record;
    List<LayoutField> fields;
    List<LayoutEnumName> names;

    // Lists only. `reset` leaves that many elements, each with its defaults.
    const LayoutShape* element = nullptr;
    int (*count)(void* list) = nullptr;
    void (*reset)(void* list, int count) = nullptr;
    void* (*at)(void* list, int index) = nullptr;
};

template <class T>
const LayoutShape& ShapeOf();

/// A reference to a record or to one of its values, whatever the type.
struct LayoutValue {
    template <class T>
    static LayoutValue Of(T& value) {
        return {&ShapeOf<T>(), &value};
    }

    /// Null unless the value is exactly a `T`.
    template <class T>
    T* As() const {
        return shape == &ShapeOf<T>() ? static_cast<T*>(address) : nullptr;
    }
    template <class T>
    T& Get() const {
        return Deref(As<T>());
    }

    LayoutValue operator[](const LayoutField& field) const {
        return {field.shape, static_cast<std::byte*>(address) + field.offset};
    }

    int Count() const { return shape->count(address); }
    void Reset(int count) const { shape->reset(address, count); }
    LayoutValue Element(int index) const { return {shape->element, shape->at(address, index)}; }

    /// Of an integer or an enumeration.
    int Number() const;
    void SetNumber(int number) const;

    const LayoutShape* shape = nullptr;
    void* address = nullptr;
};

int LayoutFieldId(std::string_view name);

namespace LayoutShapes {

/// The visitor that turns the lists of `LAYOUT_FIELDS` and `LAYOUT_ENUM` into a shape.
struct Builder {
    template <class... Members>
    void Fields(std::string_view names, Members&... members) {
        AddFields(names, {LayoutValue::Of(members)...});
    }
    template <class Enum>
    void Names(std::string_view names, std::initializer_list<Enum> values) {
        for (const Enum value : values) {
            shape.names.Add({TakeName(names), static_cast<int>(value)});
        }
    }

    void AddFields(std::string_view names, std::initializer_list<LayoutValue> members);
    static std::string_view TakeName(std::string_view& names);

    LayoutShape& shape;
    const void* record = nullptr;
};

template <class T>
T& Held(T& element) {
    return element;
}

/// Lists hold by pointer the records whose addresses must last.
template <class T>
T& Held(std::shared_ptr<T>& element) {
    if (!element) {
        element = std::make_shared<T>();
    }
    return *element;
}

template <class T>
void ResetList(List<T>& list, int count) {
    list = List<T>(count);
}

template <class T, int N>
void ResetList(Array<T, N>& list, int count) {
    if (count != N) {
        throw InvalidDataException(fmt::format("This layout list must have {} entries, not {}.", N, count));
    }
    list.Fill(T{});
}

template <class T>
LayoutShape OfList() {
    using Element = std::remove_reference_t<decltype(Held(std::declval<T&>()[0]))>;
    return {.kind = LayoutKind::List,
            .element = &ShapeOf<Element>(),
            .count = [](void* list) { return static_cast<int>(static_cast<T*>(list)->size()); },
            .reset = [](void* list, int count) { ResetList(*static_cast<T*>(list), count); },
            .at = [](void* list, int index) -> void* { return &Held((*static_cast<T*>(list))[index]); }};
}

template <class T>
LayoutShape Describe() {
    LayoutShape shape;
    Builder builder{shape};
    if constexpr (std::is_same_v<T, int>) {
        shape.kind = LayoutKind::Integer;
    } else if constexpr (std::is_same_v<T, bool>) {
        shape.kind = LayoutKind::Boolean;
    } else if constexpr (std::is_same_v<T, float>) {
        shape.kind = LayoutKind::Real;
    } else if constexpr (std::is_same_v<T, Vector2>) {
        shape.kind = LayoutKind::Vector;
    } else if constexpr (std::is_same_v<T, Color>) {
        shape.kind = LayoutKind::Colour;
    } else if constexpr (std::is_same_v<T, std::string>) {
        shape.kind = LayoutKind::Text;
    } else if constexpr (std::is_same_v<T, engine::Curve>) {
        shape.kind = LayoutKind::Curve;
    } else if constexpr (std::is_enum_v<T>) {
        static_assert(sizeof(T) == sizeof(int), "Layout enumerations are stored as 32-bit integers.");
        shape.kind = LayoutKind::Enumeration;
        // Without a `LAYOUT_ENUM` list its values can only be written as numbers.
        if constexpr (requires { VisitNames(T{}, builder); }) {
            VisitNames(T{}, builder);
        }
    } else if constexpr (requires(T& record) { record.Visit(builder); }) {
        const auto sample = std::make_unique<T>();
        builder.record = sample.get();
        sample->Visit(builder);
    } else {
        static_assert(requires(T& list) { list[0]; }, "Unhandled value type: a layout record needs LAYOUT_FIELDS.");
        shape = OfList<T>();
    }
    return shape;
}

} // namespace LayoutShapes

template <class T>
const LayoutShape& ShapeOf() {
    static const LayoutShape shape = LayoutShapes::Describe<T>();
    return shape;
}

} // namespace sod
