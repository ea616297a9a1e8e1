// How a layout record names its stored fields, and an enumeration its values. The one list serves the resource's
// reader and writer, the style refresh and the baker's JSON import.
#pragma once

/// Lists a record's stored fields, in their stored order.
#define LAYOUT_FIELDS(...)                                                                                             \
    template <class Visitor>                                                                                           \
    void Visit(Visitor& visitor) {                                                                                     \
        visitor.Fields(#__VA_ARGS__, __VA_ARGS__);                                                                     \
    }

/// The same for a derived record, whose own fields are stored before those of `Base`.
#define LAYOUT_FIELDS_BEFORE(Base, ...)                                                                                \
    template <class Visitor>                                                                                           \
    void Visit(Visitor& visitor) {                                                                                     \
        visitor.Fields(#__VA_ARGS__, __VA_ARGS__);                                                                     \
        Base::Visit(visitor);                                                                                          \
    }

/// Lists the values of an enumeration that records hold. It goes in the namespace that encloses the enumeration.
#define LAYOUT_ENUM(Type, ...)                                                                                         \
    template <class Visitor>                                                                                           \
    void VisitNames(Type, Visitor& visitor) {                                                                          \
        using enum Type;                                                                                               \
        visitor.Names(#__VA_ARGS__, {__VA_ARGS__});                                                                    \
    }
