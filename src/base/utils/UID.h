// The 32-bit ids of names, by which atlases know their images and layout records their fields: the CRC-32 of the
// lower-case name.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace sod::UID {

/// Of each UTF-16 unit only the low byte counts.
std::int32_t Generate(std::string_view name);
/// The checksum of the first `length` bytes, or of all for -1.
std::int32_t Generate(std::span<const std::uint8_t> bytes, int length);

// One id made of several values.
void InitialiseUIDGeneration(std::uint32_t& id);
/// Most significant byte first.
void UIDGenerationAddInt(std::int32_t value, std::uint32_t& id);
/// Least significant byte first.
void UIDGenerationAddFloat(float value, std::uint32_t& id);
void UIDGenerationAddString(std::string_view text, std::uint32_t& id);
void FinaliseUIDGeneration(std::uint32_t& id);

} // namespace sod::UID
