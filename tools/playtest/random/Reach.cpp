/*
 * Polls the game at each call of Look for what is open, going on or alive, and gathers the ids in
 * one set per kind. Print compares each set with the full list of its kind, which WholeOf builds
 * from the game's content or from the tables here, and tells what is missing. Only the kind's name
 * links the two sides, so a string passed to Note has to be a key in WholeOf as well. The ids must
 * agree too: for windows and events, both sides use the position in the table.
 */
#include "playtest/random/Reach.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"

#include "content/ids/GameStateIDs.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/CreditsRollEvent.h"
#include "game/events/LanternNight.h"
#include "game/events/Sandstorm.h"
#include "game/events/SiegeEvent.h"
#include "game/items/ContentSamples.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/samples/NPCSamples.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIJourneyModeSettings.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"
#include "playtest/Names.h"

namespace sod::playtest {
namespace {

// The highest shop number that counts towards the total. A higher one would still be noted, but
// Print would leave it out.
constexpr int kShops = 25;

/// Something that is or is not the case in a frame.
struct Sight {
    std::string_view name;
    bool (*isThere)();
};

GUIInstance& Gui() {
    return Deref(GUIInstance::Active);
}

// An entry's position is its id, in LookAtInterface as in Listed. Several can hold at once. The
// settings screen is split: with the pause menu enabled it counts as that window, and otherwise as
// one of the settings pages.
constexpr Sight kWindows[] = {
    {"conversation", [] { return Main::LocalPlayer().talkNPC >= 0; }},
    {"sign", [] { return Main::LocalPlayer().sign >= 0; }},
    {"sign-editor", [] { return Main::editSign(); }},
    {"chest-name", [] { return Main::editChest(); }},
    {"hair", [] { return Main::hairWindow(); }},
    {"clothes", [] { return Main::clothesWindow(); }},
    {"chat", [] { return Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown; }},
    {"map", [] { return Main::mapFullscreen(); }},
    {"emotes", [] { return Gui().GUIEmotesWindow->DisplayingEmotes(); }},
    {"wires", [] { return Gui().GUIWiresUI->DisplayOptions; }},
    {"rubble", [] { return Gui().GUIRubbleMaker->DisplayOptions; }},
    {"research", [] { return Gui().GUIResearch->Displaying; }},
    {"reforging", [] { return Gui().GUIReforgePopup->PopupDisplayed; }},
    {"guide-choice", [] { return Gui().GUICraftGuidePopup->PopupDisplayed; }},
    {"split-stack", [] { return Gui().GUIInventorySplitStack->IsOpen(); }},
    {"split-chest-stack", [] { return Gui().GUIChestSplitStack->IsOpen(); }},
    {"pause-menu", [] { return Gui().GUISettings->Visible() && Gui().GUISettingsPauseMenu->Enabled; }},
    {"achievements", [] { return Gui().GUISettings->Visible() && Main::inFancyUI(); }},
    {"bestiary", [] { return Gui().GUIBestiary->Enabled; }},
    {"journey-settings", [] { return Gui().GUIJourneyModeSettings->Enabled; }},
    {"layout-editor", [] { return Gui().GUIInterfaceEdit->Enabled; }},
    {"key-bindings", [] { return Gui().GUIKeyboardMappings->Enabled; }},
    {"pad-bindings", [] { return Gui().GUIControllerMappings->Enabled; }},
};

// Lasting states such as hard mode stand beside passing events. The first four read the same
// variable, so a frame shows one of them at most.
constexpr Sight kEvents[] = {
    {"goblins", [] { return Main::invasionType == InvasionID::GoblinArmy; }},
    {"snowmen", [] { return Main::invasionType == InvasionID::SnowLegion; }},
    {"pirates", [] { return Main::invasionType == InvasionID::PirateInvasion; }},
    {"martians", [] { return Main::invasionType == InvasionID::MartianMadness; }},
    {"siege", [] { return SiegeEvent::Ongoing; }},
    {"pillars", [] { return NPC::LunarApocalypseIsUp; }},
    {"pumpkin-moon", [] { return Main::pumpkinMoon; }},
    {"frost-moon", [] { return Main::snowMoon; }},
    {"blood-moon", [] { return Main::bloodMoon; }},
    {"eclipse", [] { return Main::eclipse; }},
    {"slime-rain", [] { return Main::slimeRain; }},
    {"rain", [] { return Main::raining; }},
    {"party", [] { return BirthdayParty::PartyIsUp(); }},
    {"lanterns", [] { return LanternNight::LanternsUp(); }},
    {"sandstorm", [] { return Sandstorm::Happening; }},
    {"credits", [] { return CreditsRollEvent::IsEventOngoing(); }},
    {"hard-mode", [] { return Main::hardMode; }},
    {"journey-mode", [] { return Main::GameMode() == GameModeID::Creative; }},
};

/// What there is of a kind, each with its name.
using Whole = std::map<int, std::string>;

Whole Listed(std::span<const Sight> sights) {
    Whole whole;
    for (const Sight& sight : sights) {
        // The size is read before the entry goes in, so the ids run 0, 1, 2 and match the
        // positions that Look notes.
        whole[ToInt(whole.size())] = sight.name;
    }
    return whole;
}

/// Takes the names of an enumeration's values.
struct EnumNames {
    // Splits a list such as "Map, Chest" in step with the values. The first name has length 3, and
    // dropping 3 + 2 characters leaves "Chest". That has no comma, so both minima fall back to its
    // size, as remove_prefix must not go beyond the end.
    void Names(std::string_view names, std::initializer_list<PageCategory> values) {
        for (const PageCategory value : values) {
            const std::size_t length = std::min(names.find(','), names.size());
            whole[static_cast<int>(value)] = names.substr(0, length);
            names.remove_prefix(std::min(length + 2, names.size()));
        }
    }

    Whole whole;
};

Whole Pages() {
    EnumNames names;
    VisitNames(PageCategory::None, names);
    using enum PageCategory;
    // These have windows of their own, and no page.
    for (const PageCategory page :
         {Map, HairStylist, Dresser, GrandDesignSettings, JourneyModeSettings, None, PageCategory::Count}) {
        names.whole.erase(static_cast<int>(page));
    }
    return names.whole;
}

Whole ItemsThat(bool (*suit)(const Item&)) {
    Whole whole;
    for (const Item& item : ContentSamples::ItemsByType) {
        if (!item.IsAir() && suit(item)) {
            whole[item.type] = NameOfId(ItemID::Names(), item.type);
        }
    }
    return whole;
}

Whole CreaturesThat(bool (*suit)(const NPC&)) {
    Whole whole;
    for (const auto& [id, npc] : ContentSamples::NpcsByNetId) {
        // LookAtWorld notes an npc's type and not its net id, so samples filed under negative ids
        // could never be matched.
        if (id > 0 && suit(npc)) {
            whole[id] = NameOfId(NPCID::Names(), id);
        }
    }
    return whole;
}

// The second number is the end and not an amount: Numbers(1, 26) names 1 to 25.
Whole Numbers(int first, int count) {
    Whole whole;
    for (int number = first; number < count; number++) {
        whole[number] = std::to_string(number);
    }
    return whole;
}

/// Under the names by which `Look` notes them.
Whole WholeOf(std::string_view kind) {
    // Holds functions and not lists, so each whole is built when Print asks, from what is loaded
    // by then. Containers fold into few ids: 0 for none, 1 for any chest in the world, and a
    // bank's number with its sign turned, so -2 becomes 2. Look itself doesn't note recipes made
    // or fishing in; those need a call of Note.
    static const std::map<std::string_view, std::function<Whole()>> kinds = {
        {"windows", [] { return Listed(kWindows); }},
        {"events", [] { return Listed(kEvents); }},
        {"pages", Pages},
        {"containers", [] { return Numbers(0, -ContainerID::VoidVault + 1); }},
        {"settings pages", [] { return Numbers(0, static_cast<int>(GUISettingsOverlay::Category::TouchCursor) + 1); }},
        {"shops", [] { return Numbers(1, kShops + 1); }},
        {"recipes made", [] { return Numbers(0, Recipe::numRecipes); }},
        {"items used",
         [] { return ItemsThat([](const Item& item) { return item.useStyle != ItemUseStyleID::None; }); }},
        {"creatures", [] { return CreaturesThat([](const NPC&) { return true; }); }},
        {"bosses", [] { return CreaturesThat([](const NPC& npc) { return npc.boss; }); }},
        {"talked to", [] { return CreaturesThat([](const NPC& npc) { return npc.isLikeATownNPC(); }); }},
        {"projectiles", [] { return Numbers(1, ProjectileID::Count); }},
        {"buffs", [] { return Numbers(1, BuffID::Count); }},
        {"mounts", [] { return Numbers(0, MountID::Count); }},
        {"fishing in", [] { return Whole{{0, "water"}, {1, "lava"}, {2, "honey"}}; }},
    };
    // Throws std::out_of_range for a kind without an entry, which would end Print halfway.
    return kinds.at(kind)();
}

} // namespace

Reach& Reach::OfRun() {
    // Made at the first call and kept until the process ends, so what several sessions come to
    // adds up.
    static Reach reach;
    return reach;
}

// Sees only the present moment, so what opens and closes between two calls goes unnoticed. Seeing
// the same thing again changes nothing, since the ids go into sets.
void Reach::Look() {
    LookAtInterface();
    LookAtWorld();
}

void Reach::LookAtInterface() {
    for (int page = 0; page < static_cast<int>(PageCategory::None); page++) {
        if (Gui().GUIPageIcons->IsPageSelected(static_cast<PageCategory>(page))) {
            Note("pages", page);
        }
    }
    for (int window = 0; window < ToInt(std::size(kWindows)); window++) {
        if (kWindows[window].isThere()) {
            Note("windows", window);
        }
    }
    if (Gui().GUISettings->Visible() && !Gui().GUISettingsPauseMenu->Enabled) {
        Note("settings pages", static_cast<int>(Gui().GUISettingsOverlay->Selected));
    }
    if (Main::npcShop() > 0) {
        Note("shops", Main::npcShop());
    }
}

void Reach::LookAtWorld() {
    const Player& player = Main::LocalPlayer();
    for (int event = 0; event < ToInt(std::size(kEvents)); event++) {
        if (kEvents[event].isThere()) {
            Note("events", event);
        }
    }
    // Chests count up from 0, and the banks down from -2.
    Note("containers", player.chest >= 0 ? 1 : player.chest == ContainerID::None ? 0 : -player.chest);
    if (player.itemAnimation > 0) {
        Note("items used", player.HeldItem().type);
    }
    // The index is negative while nobody is spoken to, and slot 0 is a real npc, so this test has
    // to come before the lookup.
    if (player.talkNPC >= 0) {
        Note("talked to", Main::npc[player.talkNPC].type);
    }
    if (player.mount.Active()) {
        Note("mounts", player.mount.Type());
    }
    for (const int buff : player.buffType) {
        if (buff > 0) {
            Note("buffs", buff);
        }
    }
    for (const NPC& npc : ActiveNPCs()) {
        Note("creatures", npc.type);
        if (npc.boss) {
            Note("bosses", npc.type);
        }
    }
    for (const Projectile& projectile : Main::projectile) {
        if (projectile.active) {
            Note("projectiles", projectile.type);
        }
    }
}

// Has a line for each kind noted at least once; one that never came up is absent rather than shown
// as 0. With 3 of 5 ids reached, count ends at 2, and the line says 3 of 5 and names both others.
// Up to 40 are named, but from 41 on none is.
void Reach::Print() const {
    constexpr int kFew = 40;
    for (const auto& [kind, reached] : _reached) {
        const Whole whole = WholeOf(kind);
        std::string missing;
        int count = 0;
        // Goes through the whole and not through what was reached, so an id noted outside the
        // whole can't push the figure over the total.
        for (const auto& [id, name] : whole) {
            if (!reached.contains(id)) {
                count++;
                missing += " " + name;
            }
        }
        fmt::print("reached {}: {} of {}{}\n", kind, whole.size() - count, whole.size(),
                   count == 0     ? ""
                   : count > kFew ? ", not the rest"
                                  : ", not" + missing);
    }
}

} // namespace sod::playtest
