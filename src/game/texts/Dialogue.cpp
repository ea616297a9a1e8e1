/*
 * Supplies the values that dialogue texts and loading tips can name, and the filters that find
 * texts by key. Names of NPCs, world flags, player counters and key bindings are gathered into one
 * shared object, which callers pass to a filter and then to the formatting of the text it found.
 * Separately, a table links tips to the input actions they mention, so that a tip can be held back
 * while one of those actions has no binding in the current input mode.
 */
#include "game/texts/Dialogue.h"

#include "base/core/SharedValue.h"
#include "content/ids/NPCID.h"
#include "content/localization/KeyNames.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/input/ActionHints.h"

namespace sod::Lang {
namespace {

using enum ActionHints::Action;

// The one object behind every reference that CreateDialogSubstitutionObject returns. Each call
// overwrites it, so a caller that needs the values of an earlier call must copy them.
SubstitutionsObject SubstitutionsObjectValue;

/// An action that a text names. Some have no counterpart on the keyboard.
struct Trigger {
    // Always present, unlike the keyboard action, so Describe can give a controller tag for any
    // trigger.
    ActionHints::Action controller;
    // Left empty for actions that have no key. IsBound then reports false in keyboard mode and
    // Describe gives an empty string. It may also differ from the controller's action, as with
    // EquipmentEquip, which is paired with Fire.
    std::optional<ActionHints::Action> keyboard = std::nullopt;
};

constexpr Trigger OnBoth(ActionHints::Action action) {
    return {action, action};
}

/// A tip is listed once for each action that it names.
constexpr std::pair<std::string_view, Trigger> kTipTriggers[] = {
    {"LoadingTips_Keyboard.0", OnBoth(Fire)},
    {"LoadingTips_GamePad.1", OnBoth(Fire)},
    {"LoadingTips_Keyboard.1", OnBoth(SmartCursor)},
    {"LoadingTips_GamePad.2", OnBoth(SmartCursor)},
    {"LoadingTips_Keyboard.4", OnBoth(Interact)},
    {"LoadingTips_GamePad.5", OnBoth(Interact)},
    {"LoadingTips_Keyboard.6", OnBoth(AutoSelect)},
    {"LoadingTips_GamePad.7", OnBoth(AutoSelect)},
    {"LoadingTips_GamePad.6", {EquipmentEquip, Fire}},
    {"LoadingTips_GamePad.13", OnBoth(TargetLockOn)},
    {"AlternateLoadingTips.3", OnBoth(ZoomIn)},
    {"AlternateLoadingTips.3", OnBoth(ZoomOut)},
    {"LoadingTips_GamePad.3", {TrashItem}},
    {"LoadingTips_GamePad.4", {ShopSell}},
    {"LoadingTips_GamePad.8", {FavouriteItem}},
    {"LoadingTips_GamePad.9", {WorldFocusToggle}},
};

// Judges only the device in use, so an action bound on the controller alone counts as unbound in
// keyboard mode. Any other input mode gives false, which holds back the tips that name an action.
bool IsBound(Trigger trigger) {
    switch (XNAEmberRunner::PrimaryInputMode()) {
    case ForcedInputMode::Controller:
        return ActionHints::HasControllerMapping(trigger.controller);
    case ForcedInputMode::KeyboardMouse:
        // The optional is tested first because it must hold a value before it is dereferenced.
        return trigger.keyboard && ActionHints::FirstKey(*trigger.keyboard) != KeyCode::None;
    default:
        return false;
    }
}

// Gives the words or tag that stand for the action inside a sentence. It does not ask IsBound, so
// an action that has a keyboard counterpart but no key assigned still goes through
// GetKeyNameInSentence.
std::string Describe(Trigger trigger, bool usesController) {
    if (usesController) {
        return ActionHints::ControllerTag(trigger.controller);
    }
    if (!trigger.keyboard) {
        return {};
    }
    return Language::GetKeyNameInSentence(ActionHints::FirstKey(*trigger.keyboard));
}

} // namespace

// Gathers everything afresh on each call, so the values fit the moment of the call and are not
// kept up to date afterwards. The speaker matters only for Homeless, which is false when no NPC is
// given; the remaining values are the same for whoever talks.
const SubstitutionsObject& CreateDialogSubstitutionObject(const NPC* npc) {
    const bool usesController = GUI::IsControllerActive();
    // Behind the menus, where the loading screen's tips ask, a worker may be replacing the creatures.
    const auto nameOf = [](int type) { return Main::gameMenu() ? std::nullopt : NPC::GetFirstNPCNameOrNull(type); };
    const Player& player = Main::LocalPlayer();
    // Replaces the whole object, so nothing from an earlier speaker survives. The names on the
    // left are what the localized texts refer to: renaming one breaks the texts that use it, even
    // where it differs from the id beside it, as TravelingMerchant and Bartender do.
    SubstitutionsObjectValue = {
        {"Nurse", nameOf(NPCID::Nurse)},
        {"Merchant", nameOf(NPCID::Merchant)},
        {"ArmsDealer", nameOf(NPCID::ArmsDealer)},
        {"Dryad", nameOf(NPCID::Dryad)},
        {"Demolitionist", nameOf(NPCID::Demolitionist)},
        {"Clothier", nameOf(NPCID::Clothier)},
        {"Guide", nameOf(NPCID::Guide)},
        {"Wizard", nameOf(NPCID::Wizard)},
        {"GoblinTinkerer", nameOf(NPCID::GoblinTinkerer)},
        {"Mechanic", nameOf(NPCID::Mechanic)},
        {"Truffle", nameOf(NPCID::Truffle)},
        {"Steampunker", nameOf(NPCID::Steampunker)},
        {"DyeTrader", nameOf(NPCID::DyeTrader)},
        {"PartyGirl", nameOf(NPCID::PartyGirl)},
        {"Cyborg", nameOf(NPCID::Cyborg)},
        {"Painter", nameOf(NPCID::Painter)},
        {"WitchDoctor", nameOf(NPCID::WitchDoctor)},
        {"Pirate", nameOf(NPCID::Pirate)},
        {"Stylist", nameOf(NPCID::Stylist)},
        {"TravelingMerchant", nameOf(NPCID::TravellingMerchant)},
        {"Angler", nameOf(NPCID::Angler)},
        {"Bartender", nameOf(NPCID::SiegeBartender)},
        {"WorldName", Main::worldName},
        {"Day", Main::dayTime},
        {"BloodMoon", Main::bloodMoon},
        {"Eclipse", Main::eclipse},
        {"MoonLordDefeated", NPC::downedMoonlord},
        {"GolemDefeated", NPC::downedGolemBoss},
        {"DukeFishronDefeated", NPC::downedFishron},
        {"FrostLegionDefeated", NPC::downedFrost},
        {"MartiansDefeated", NPC::downedMartians},
        {"DurezozuDefeated", NPC::downedHalloweenKing},
        {"IceQueenDefeated", NPC::downedChristmasIceQueen},
        {"HardMode", Main::hardMode},
        {"Homeless", npc != nullptr && npc->homeless},
        {"InventoryKey", Main::cInv},
        {"PlayerName", player.name},
        {"GolfGuy", nameOf(NPCID::Golfer)},
        {"TaxCollector", nameOf(NPCID::TaxCollector)},
        {"Rain", Main::raining},
        {"Graveyard", player.ZoneGraveyard()},
        {"AnglerCompletedQuestsCount", player.anglerQuestsFinished},
        {"TotalDeathsCount", player.numberOfDeathsPVE},
        {"WorldEvilStone", Language::GetTextValue(ReadShared(WorldGen::crimson) ? "Misc.Crimstone" : "Misc.Ebonstone")},
        {"InputTriggerUI_BuildFromInventory", Describe({WorldFocusToggle}, usesController)},
        {"InputTriggerUI_SellItem", Describe({ShopSell}, usesController)},
        {"InputTriggerUI_Trash", Describe({TrashItem}, usesController)},
        {"InputTriggerUI_FavoriteItem", Describe({FavouriteItem}, usesController)},
        {"InputTriggerUI_ZoomIn", Describe(OnBoth(ZoomIn), usesController)},
        {"InputTriggerUI_ZoomOut", Describe(OnBoth(ZoomOut), usesController)},
        {"InputTrigger_QuickEquip", Describe({EquipmentEquip, Fire}, usesController)},
        {"InputTrigger_LockOn", Describe(OnBoth(TargetLockOn), usesController)},
        {"InputTrigger_SmartCursor", Describe(OnBoth(SmartCursor), usesController)},
        {"InputTrigger_UseOrAttack", Describe(OnBoth(Fire), usesController)},
        {"InputTrigger_InteractWithTile", Describe(OnBoth(Interact), usesController)},
        {"InputTrigger_SmartSelect", Describe(OnBoth(AutoSelect), usesController)},
    };
    return SubstitutionsObjectValue;
}

// The filter keeps its own copy of the substitutions, so it stays valid and unchanged if the
// shared object is rebuilt before the search runs. The prefix is compared first, which spares the
// costlier format check for keys of other families.
LanguageSearchFilter CreateDialogFilter(std::string startsWith, const SubstitutionsObject& substitutions) {
    return [startsWith = std::move(startsWith), substitutions](const std::string& key, LocalizedText text) {
        return key.starts_with(startsWith) && text.CanFormatWith(substitutions);
    };
}

// Matches by prefix alone. A text found this way may need values that are not available, so the
// caller has to deal with formatting itself.
LanguageSearchFilter CreateDialogFilter(std::string startsWith) {
    return [startsWith = std::move(startsWith)](const std::string& key, LocalizedText) {
        return key.starts_with(startsWith);
    };
}

// Number 5, for example, looks up LegacyDialog.5. The second parameter has no effect, and as no
// speaker is passed, Homeless is false for these texts.
std::string dialog(int l, bool /*english*/) {
    return Language::GetTextValueWith(fmt::format("LegacyDialog.{}", l), CreateDialogSubstitutionObject());
}

// True when every action the tip names is bound. A key that is not in the table names no action
// and passes.
bool CanSubstituteBindings(std::string_view bindingKey) {
    // Goes through the whole table because a key can occur more than once. AlternateLoadingTips.3
    // has a row for ZoomIn and one for ZoomOut, so with only ZoomIn bound the second row fails and
    // the tip is refused; stopping at the first match would let it through.
    return std::ranges::all_of(kTipTriggers,
                               [&](const auto& tip) { return tip.first != bindingKey || IsBound(tip.second); });
}

} // namespace sod::Lang
