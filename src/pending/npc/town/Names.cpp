/*
 * Name lookups for NPCs, each calling Pending() and returning an empty string or a default
 * NetworkText. No type or given name is read.
 */
#include "content/localization/NetworkText.h"
#include "npc/NPC.h"

namespace sod {

std::string NPC::TypeName() const {
    Pending();
    return {};
}

std::string NPC::FullName() const {
    Pending();
    return {};
}

std::string NPC::GivenOrTypeName() const {
    Pending();
    return {};
}

NetworkText NPC::GetTypeNetName() const {
    Pending();
    return {};
}

NetworkText NPC::GetGivenNetName() const {
    Pending();
    return {};
}

NetworkText NPC::GetFullNetName() const {
    Pending();
    return {};
}

NetworkText NPC::GetGivenOrTypeNetName() const {
    Pending();
    return {};
}

// Returns an empty optional rather than an empty string, so test it before taking the value.
std::optional<std::string> NPC::GetFirstNPCNameOrNull(int) {
    Pending();
    return {};
}

std::string NPC::GetFullnameByID(int) {
    Pending();
    return {};
}

std::string NPC::getNewNPCName(int) {
    Pending();
    return {};
}

// The new name is not stored.
void NPC::setNPCName(const std::string&, int, bool) {
    Pending();
}

} // namespace sod
