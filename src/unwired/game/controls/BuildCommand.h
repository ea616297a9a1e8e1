/*
 * Turns a command's bindings into one piece of hint text.
 */
#pragma once

namespace sod::PlayerInput {

std::string BuildCommand(std::string_view commandText, bool last, std::span<const List<std::string>> bindings);

} // namespace sod::PlayerInput
