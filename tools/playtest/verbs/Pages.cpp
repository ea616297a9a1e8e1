// Short cuts to pages and layouts that take many steps to reach.
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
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

/// Finds a page by the name that its enumeration gives it.
struct PageNamed {
    void Names(std::string_view names, std::initializer_list<PageCategory> values) {
        for (const PageCategory value : values) {
            const std::size_t length = std::min(names.find(','), names.size());
            if (names.substr(0, length) == wanted) {
                found = value;
            }
            names.remove_prefix(std::min(length + 2, names.size()));
        }
    }

    std::string_view wanted;
    PageCategory found = PageCategory::Count;
};

void OpenPages(Session& session, const Command& command) {
    const auto page = [&command](int index) {
        if (!command.Has(index)) {
            return PageCategory::None;
        }
        PageNamed search{command.Word(index)};
        VisitNames(PageCategory::None, search);
        if (search.found == PageCategory::Count) {
            throw ScriptFailure(fmt::format("there is no page \"{}\"", command.Word(index)));
        }
        return search.found;
    };
    const PageCategory left = page(0);
    const PageCategory right = page(1);
    Main::playerInventory() = true;
    GUIInstance::Active->GUIPageIcons->OpenUI(left, right);
    session.Step(2);
}

constexpr Verb kVerbs[] = {
    {"profile", "NAME", UseProfile},
    {"ask-guide", "", AskGuide},
    {"open-pages", "LEFT [RIGHT]", OpenPages},
};

} // namespace

std::span<const Verb> PageVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
