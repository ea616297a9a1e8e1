/*
 * Holds the tools that the lessons share. The step helpers change the world around the player: its
 * clock, its spawn rate, the items carried and the creatures nearby. TutorialText looks up a
 * lesson's words for the current input and then swaps control placeholders for keys through
 * chained calls. Those calls change nothing unless a keyboard and mouse are in use, so lessons can
 * chain them without asking.
 */
#include "interface/tutorial/TutorialStep.h"

#include "base/utils/Strings.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/state/InterfaceState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/pages/GUIPageOptions.h"

namespace sod {
namespace {

constexpr float kSecondsToDay = 86400;
constexpr float kHoursToDay = 24;

bool HasKey(const ControllerActionButton* action) {
    return action->FirstEntry().InputKey != KeyCode::None;
}

} // namespace

// Eight o'clock becomes 8 + 19.5 = 27.5, less 24 is 3.5 hours after dawn, or 12600 ticks at 3600
// an hour. One day at most is taken off, so hour 24 works for midnight but much larger hours would
// not.
void TutorialStep::SetTime(int hour, int minute, bool freeze) {
    // The day begins at half past four, and half a day lies between its hours and the clock's.
    constexpr float kHoursBeforeDawn = 12 + 7.5f;
    float hours = minute / 60.0f + hour + kHoursBeforeDawn;
    if (hours > kHoursToDay) {
        hours -= kHoursToDay;
    }
    const double ticks = ToDouble(hours * kSecondsToDay / kHoursToDay);
    Main::dayTime = ticks <= Main::dayLength;
    // Night has its own count from 0, so the length of the day is taken off.
    Main::time = Main::dayTime ? ticks : ticks - Main::dayLength;

    // The power is used only when its state differs from the one wanted, so repeating a call with
    // the same freeze leaves it alone.
    if (auto& power = CreativePowerManager::Instance().GetPower<CreativePowers::FreezeTime>();
        power.Enabled != freeze) {
        power.RequestUse();
    }
}

void TutorialStep::SetSpawnRate(float rate) {
    auto& power = CreativePowerManager::Instance().GetPower<CreativePowers::SpawnRateSliderPerPlayerPower>();
    power.SetValueKeyboard(rate);
    power.AttemptPushingChange();
}

// Whatever is held is put away first, or the gift would overwrite it. The stack is set after
// SetDefaults, which would otherwise replace it with its own value.
void TutorialStep::GiveItem(int itemType, int stack) {
    GUIPageOptions& options = *GUIInstance::Active->GUIPageOptions;
    // The gift passes through the player's hand, which may be full.
    if (!Main::mouseItem().IsAir()) {
        options.DepositHeldItem();
    }
    Main::mouseItem() = ContentSamples::ItemsByType[itemType];
    Main::mouseItem().SetDefaults(itemType);
    Main::mouseItem().stack = stack;
    options.DepositHeldItem();
}

// Any axe will do for an axe, and any pickaxe for a pickaxe, so a player who has moved on to a
// better one gets nothing. Items without axe power are treated as pickaxes; do not pass other
// kinds.
void TutorialStep::ReplaceTool(int itemType) {
    const Item& tool = ContentSamples::ItemsByType[itemType];
    const bool hasOne = std::ranges::any_of(Main::LocalPlayer().inventory, [&](const Item& item) {
        return item.stack > 0 && (tool.axe > 0 ? item.axe > 0 : item.pick > 0);
    });
    if (!hasOne) {
        GiveItem(itemType, 1);
    }
}

// The caller keeps ticksAlone between calls and calls once per update. One creature within 48
// tiles sets it back to 0.
void TutorialStep::SendCreature(int npcType, int patience, int& ticksAlone) {
    constexpr int kDistance = 24;
    constexpr int kHighestHill = 30;
    const Player& player = Main::LocalPlayer();
    ++ticksAlone;
    for (const NPC& npc : ActiveNPCs()) {
        // npcType may be a net id, which names a variant, while type holds the basic kind. Other
        // variants of that kind therefore count as company too.
        if (npc.type == NPCID::FromNetId(npcType) && npc.Distance(player.Center()) < 2 * kDistance * kTileSize) {
            ticksAlone = 0;
        }
    }
    if (ticksAlone >= patience) {
        const Point feet = player.Bottom().ToTileCoordinates();
        // From the side on which the meadow lies.
        const int column = feet.X + (feet.X < Main::spawnTileX() ? kDistance : -kDistance);
        // Searches downwards from 30 tiles above the feet for the first solid tile, so the
        // creature lands on a hill instead of inside it. With feet at row 300 it looks from 270,
        // and over a deep pit it gives up at 330 and uses that row.
        int row = feet.Y - kHighestHill;
        while (row < feet.Y + kHighestHill && !WorldGen::SolidTile(column, row)) {
            ++row;
        }
        NPC::NewNPC(EntitySource_SpawnNPC(), column * kTileSize, row * kTileSize, npcType);
        ticksAlone = 0;
    }
}

// Touch falls back to the common text when it has none of its own. For touch and gamepad the
// placeholders are left in the text.
TutorialText::TutorialText(std::string_view name) {
    const ForcedInputMode mode = XNAEmberRunner::PrimaryInputMode();
    _showsKeys = mode == ForcedInputMode::KeyboardMouse;
    const std::string forTouch = fmt::format("TutorialTouch.{}", name);
    _text = Language::GetTextValue(
        mode == ForcedInputMode::Touch && Language::Exists(forTouch) ? forTouch : fmt::format("Tutorial.{}", name));
}

// The tags of several keys are joined without a gap and take the place of one placeholder, as for
// the four movement keys.
TutorialText& TutorialText::With(std::string_view placeholder, std::initializer_list<Key> keys) {
    std::string tags;
    for (const Key key : keys) {
        tags += GUIKeyboardMappings::GetControlTag(static_cast<int>(key));
    }
    return WithWords(placeholder, tags);
}

TutorialText& TutorialText::WithWords(std::string_view placeholder, std::string_view words) {
    if (_showsKeys) {
        _text = Utils::ReplaceAll(_text, placeholder, words);
    }
    return *this;
}

// If either stepping key is bound, each placeholder gets its own key. Otherwise the whole pair,
// slash included, becomes the one tag for the number keys. The pair must be matched as a whole, or
// the slash would be left behind.
TutorialText& TutorialText::WithHotbar() {
    const GUIKeyboardMappings& keys = *GUIInstance::Active->GUIKeyboardMappings;
    if (HasKey(keys.HotbarNext) || HasKey(keys.HotbarPrevious)) {
        return With("[cm:9]", Key::CyclePreviousHotbarItem).With("[cm:10]", Key::CycleNextHotbarItem);
    }
    return With("[cm:9]/[cm:10]", Key::NavigateHotbar);
}

// Chooses as WithHotbar does: two tags when a page key is bound, else one tag for the pair.
TutorialText& TutorialText::WithPages() {
    const GUIKeyboardMappings& keys = *GUIInstance::Active->GUIKeyboardMappings;
    if (HasKey(keys.LeftPageCycle) || HasKey(keys.RightPageCycle)) {
        return With("[cm:7]", Key::CycleLeftPage).With("[cm:8]", Key::CycleRightPage);
    }
    return With("[cm:7]/[cm:8]", Key::CycleLeftPage);
}

} // namespace sod
