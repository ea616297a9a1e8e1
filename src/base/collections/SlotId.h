#pragma once

#include "base/utils/ReinterpretCast.h"

namespace sod {

/// A handle into a `SlotVector`. It stops matching once its item is removed, even when the slot is reused.
struct SlotId {
    static constexpr std::uint32_t INDEX_MASK = 0xFFFF;
    static constexpr std::uint32_t KEY_MASK = 0x7FFF0000;
    static constexpr std::uint32_t KEY_INC = 0x10000;
    static constexpr std::uint32_t ACTIVE_MASK = 0x80000000;
    static const SlotId Invalid;

    std::uint32_t Value = 0;

    constexpr int Index() const { return static_cast<int>(Value & INDEX_MASK); }
    constexpr std::uint32_t Key() const { return Value & KEY_MASK; }
    constexpr bool IsValid() const { return (Value & INDEX_MASK) != INDEX_MASK; }
    constexpr bool IsActive() const { return (Value & ACTIVE_MASK) != 0 && IsValid(); }

    /// What a freed slot holds: its key and a link to the next free slot.
    constexpr SlotId ToInactive(std::uint32_t freeHead) const { return {freeHead | Key()}; }
    /// The handle of the slot's next occupant.
    constexpr SlotId ToActive(std::uint32_t index) const { return {index | (Key() + KEY_INC) | ACTIVE_MASK}; }

    constexpr float ToFloat() const { return ReinterpretCast::UIntAsFloat(Value); }
    static constexpr SlotId FromFloat(float value) { return {ReinterpretCast::FloatAsUInt(value)}; }

    constexpr bool operator==(const SlotId&) const = default;
};

inline constexpr SlotId SlotId::Invalid{SlotId::INDEX_MASK};

} // namespace sod
