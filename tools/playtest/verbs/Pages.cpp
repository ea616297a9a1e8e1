// Short cuts to pages and layouts that take many steps to reach.
#include "game/npc/NPCPool.h"
#include "game/player/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/pages/GUIPageIcons.h"
#include "playtest/Profiles.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
void TakeProfile(Session& session, std::string_view name) {
    const InterfaceProfile_Layout* preset = InterfaceStyles_Layout::Instance->GetDefaultProfile(name);
    if (preset == nullptr) {
        throw ScriptFailure(fmt::format("there is no profile \"{}\"", name));
    }

    GUIInstance::Active->GUIPageIcons->Close(true);
    InterfaceProfile_Layout& profile = Deref(InterfaceStyles_Layout::Active());
    profile.Copy(*preset, false);
    profile.Clean(false);
    profile.InvalidateMinResolution();
    InterfaceStyles_Layout::LoadUIResolution();
    session.Step(2);
}

namespace {

void UseProfile(Session& session, const Command& command) {
    TakeProfile(session, command.Word(0));
}

void AskGuide(Session& session, const Command&) {
    const int guide = NPC::FindFirstNPC(NPCID::Guide);
    if (guide == -1) {
        throw ScriptFailure("there is no guide");
    }

    Main::LocalPlayer().SetTalkNPC(guide);
    Main::InGuideCraftMenu() = true;
    Main::playerInventory() = true;
    GUIInstance::Active->GUIPageIcons->OpenUI(PageCategory::Inventory, PageCategory::CraftingGuide);
    session.Step(2);
}

constexpr Verb kVerbs[] = {
    {"profile", "NAME", UseProfile},
    {"ask-guide", "", AskGuide},
};

} // namespace

std::span<const Verb> PageVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
