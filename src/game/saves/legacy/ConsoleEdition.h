#pragma once

namespace sod {

/// Two earlier editions that shared their file formats, but numbered some of their releases differently.
enum class ConsoleEdition { Console, Switch };

} // namespace sod
