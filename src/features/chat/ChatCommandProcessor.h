#pragma once

namespace sod {

class ChatCommandProcessor {};

} // namespace sod
