#pragma once

#include <cstdint>
#include <span>
#include <string_view>

// Copying, printing and even parsing a document recurses, so one that is nested without end would overflow the stack.
// Whatever reads a user's file calls one of these first. Both throw `FormatException` for a document deeper than any
// that the game writes, and leave every other fault to the parser.
namespace sod {

void RequireShallowJson(std::string_view text);
void RequireShallowJson(std::span<const std::uint8_t> text);
void RequireShallowBson(std::span<const std::uint8_t> document);

} // namespace sod
