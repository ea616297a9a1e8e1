// What a creature is called, here and on other machines.
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "content/localization/NetworkText.h"
#include "game/npc/NPC.h"

namespace sod {

std::string NPC::TypeName() const {
    return Lang::GetNPCNameValue(netID);
}

std::string NPC::FullName() const {
    return HasGivenName() ? Language::GetTextValue("Game.NPCTitle", GivenName, TypeName()) : TypeName();
}

std::string NPC::GivenOrTypeName() const {
    return HasGivenName() ? GivenName : TypeName();
}

NetworkText NPC::GetTypeNetName() const {
    return Lang::GetNPCName(netID).ToNetworkText();
}

NetworkText NPC::GetGivenNetName() const {
    return NetworkText::FromLiteral(GivenName);
}

NetworkText NPC::GetFullNetName() const {
    return HasGivenName() ? NetworkText::FromKey("Game.NPCTitle", GetGivenNetName(), GetTypeNetName())
                          : GetTypeNetName();
}

NetworkText NPC::GetGivenOrTypeNetName() const {
    return HasGivenName() ? GetGivenNetName() : GetTypeNetName();
}

} // namespace sod
