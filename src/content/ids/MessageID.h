#pragma once

namespace sod {

/// The id byte of a network message. NeverCalled and Deprecated1 carry no message.
namespace MessageID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Messages.inc"
#undef SOD_ID
inline constexpr int Count = 151;
} // namespace MessageID

} // namespace sod
