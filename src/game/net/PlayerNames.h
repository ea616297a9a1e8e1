#pragma once

namespace sod::NetMessage {

/// Whether the names cannot be told apart. Nobody may pass for another by a letter that does not show, by
/// one of another alphabet, or by an accent.
bool LookAlike(const std::string& name, const std::string& other);
/// Whether anybody but the client in that slot plays here by such a name, or the server speaks by it. Those who are
/// only joining keep none from others.
bool IsNameTaken(const std::string& name, int slot);

} // namespace sod::NetMessage
