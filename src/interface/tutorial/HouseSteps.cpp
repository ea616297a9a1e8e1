// From the first words to a house with a light in it.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/RoomCheck.h"
#include "game/state/InterfaceState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/tutorial/TutorialSteps.h"

namespace sod {
namespace {

using Key = TutorialText::Key;

bool IsWood(const Item& item) {
    return IsAnyOf(item.type, {ItemID::Wood, ItemID::Ebonwood, ItemID::RichMahogany, ItemID::Pearlwood,
                               ItemID::Shadewood, ItemID::SpookyWood, ItemID::BorealWood, ItemID::PalmWood});
}

bool IsWorkbench(int itemType) {
    return std::ranges::find(ItemID::Sets::Workbenches, itemType) != ItemID::Sets::Workbenches.end();
}

// Slots with an empty stack are passed over, whatever type they still carry.
bool InventoryHas(auto&& isWanted) {
    return std::ranges::any_of(Main::LocalPlayer().inventory,
                               [&](const Item& item) { return item.stack > 0 && isWanted(item); });
}

// Ends talks, sign editing and open pages, so that the welcome text does not appear over them.
void LeaveAllPages() {
    Player& player = Main::LocalPlayer();
    player.SetTalkNPC(-1);
    Main::npcChatCornerItem() = ItemID::None;
    Main::playerInventory() = false;
    GUIInstance::Active->GUIPageIcons->Close(true);
    Main::editSign() = false;
}

// Turns the pointer's place in the world into tiles and checks the room around that tile, not the
// one the player stands in. RoomNeeds comes second because it judges what StartRoomCheck has just
// gathered.
bool IsPointerInFurnishedRoom() {
    const Vector2 place = Main::MouseWorld2() / kTileSize;
    return WorldGen::StartRoomCheck(ToInt(place.X), ToInt(place.Y)) && WorldGen::RoomNeeds();
}

} // namespace

bool TutorialStep_01_WelcomeDialogue::Update() {
    // In the menu there is no world to set up, so the lesson waits there. Outside it, one update
    // does everything and finishes.
    if (Main::gameMenu()) {
        return displayed;
    }
    SetTime(8, 0, true);
    // With the clock stopped at eight and spawning at 0, nothing disturbs the first lessons.
    // Natural spawns return with the sword in the torch lesson.
    SetSpawnRate(0);
    LeaveAllPages();
    // This lesson has no guide dialogue, so its text goes to the level's popup instead of through
    // GetGuideString.
    TutorialLevel::Instance().TutorialPopupText =
        TutorialText("IntroMessage")
            .With("[cm:0]", {Key::MoveUp, Key::MoveLeft, Key::MoveDown, Key::MoveRight})
            .With("[cm:1]", Key::Aim)
            .With("[cm:3]", Key::Jump)
            .With("[cm:4]", Key::Interact)
            .WithWords("[cb:1]", Language::GetTextValue("Mobile.ControlsFocusUI") + " ");
    displayed = true;
    return true;
}

// Waits until the talk that gave the axe is closed. Otherwise the next lesson would replace the
// text while it is still being read.
bool TutorialStep_02_CopperPickaxe::Update() {
    return givenAxe && Main::LocalPlayer().talkNPC == -1;
}

std::string TutorialStep_02_CopperPickaxe::GetGuideString() const {
    return TutorialText("CopperAxe").With("[cm:2]", Key::Fire).WithHotbar();
}

void TutorialStep_02_CopperPickaxe::OnGuideDialogueOpen() {
    // Marks the axe as given and tells whether it was already, so opening the dialogue again
    // brings no second axe and no second award trigger.
    if (std::exchange(givenAxe, true)) {
        return;
    }
    SetTime(9, 0, true);
    SetSpawnRate(0);
    GiveItem(ItemID::CopperAxe, 1);
    PlatformAwardNotifierUtility::NoteTriggerForPlayer(Main::LocalPlayer(), eTrigger::FirstTutorialTaskCompleted);
}

bool TutorialStep_03_CraftWorkbench::Update() {
    int wood = 0;
    for (const Item& item : Main::LocalPlayer().inventory) {
        // All kinds of wood are added up over all stacks, so 6 Wood and 4 BorealWood make the 10.
        wood += IsWood(item) ? item.stack : 0;
    }
    got10Wood = wood >= 10;
    // This and got10Wood follow the inventory and can turn false again, as when the bench is set
    // down or the wood is used. Only placedWorkbench lasts, and it alone ends the lesson.
    craftedWorkbench = InventoryHas([](const Item& item) { return IsWorkbench(item.type); });
    return placedWorkbench;
}

std::string TutorialStep_03_CraftWorkbench::GetGuideString() const {
    // The bench is asked about first, since making it uses up wood and got10Wood may then be
    // false.
    return TutorialText(craftedWorkbench ? "WorkBenchPlace"
                        : got10Wood      ? "HaveWood"
                                         : "NeedMoreWood")
        .With("[cm:1]", Key::Aim)
        .With("[cm:2]", Key::Fire)
        .With("[cm:5]", Key::InventoryToggle)
        .WithPages()
        .WithHotbar()
        .With("[cm:12]", Key::CraftItem);
}

void TutorialStep_03_CraftWorkbench::OnGuideDialogueOpen() {
    ReplaceTool(ItemID::CopperAxe);
    if (craftedWorkbench || got10Wood) {
        // Time moves with progress: ten o'clock for enough wood, eleven for a finished bench.
        // Without either the clock stays where it was.
        SetTime(craftedWorkbench ? 11 : 10, 0, true);
    }
}

// Goes by the item and not the tile, so each item in the Workbenches set counts.
void TutorialStep_03_CraftWorkbench::OnItemPlaced(int itemType, int) {
    placedWorkbench |= IsWorkbench(itemType);
}

std::string TutorialStep_04_CraftDoorAndChair::GetGuideString() const {
    return TutorialText("CraftChairDoor").With("[cm:2]", Key::Fire);
}

void TutorialStep_04_CraftDoorAndChair::OnGuideDialogueOpen() {
    ReplaceTool(ItemID::CopperAxe);
    SetTime(12, 0, true);
}

void TutorialStep_04_CraftDoorAndChair::OnItemPlaced(int, int tileType) {
    // Pieces may be placed in any order, and one that is later removed still counts. Update in the
    // class waits for all three.
    doorPlaced |= IsAnyOf(tileType, {TileID::ClosedDoor, TileID::OpenDoor});
    tablePlaced |= tileType == TileID::Tables;
    chairPlaced |= tileType == TileID::Chairs;
}

bool TutorialStep_05_Torches::Update() {
    // Remembered, because crafting torches uses up the gel.
    collectedGels |= InventoryHas([](const Item& item) { return item.type == ItemID::Gel; });
    // A second way to finish besides placing a torch: pointing into a room that already has all it
    // needs, for example one lit by another lamp. Once torchesPlaced is set the room is no longer
    // checked.
    if (!torchesPlaced && IsPointerInFurnishedRoom()) {
        Log::Message("Room complete");
        torchesPlaced = true;
    }
    // Slimes are sent only between the gift of the sword and the first gel, after 480 updates in a
    // row without one near.
    if (givenSword && !collectedGels) {
        SendCreature(NPCID::GreenSlime, 8 * 60, ticksWithoutSlime);
    }
    return torchesPlaced;
}

std::string TutorialStep_05_Torches::GetGuideString() const {
    return TutorialText(!givenSword || torchesPlaced ? "CraftLightsKillSlimes"
                        : collectedGels              ? "CraftLightsCraftTorches"
                                                     : "CraftLightsKillSlimes2")
        .With("[cm:2]", Key::Fire)
        .WithHotbar();
}

void TutorialStep_05_Torches::OnGuideDialogueOpen() {
    ReplaceTool(ItemID::CopperAxe);
    if (!givenSword) {
        SetTime(13, 0, true);
        // The usual spawn rate comes back in the same talk that hands over a weapon.
        SetSpawnRate(0.5f);
        GiveItem(ItemID::CopperShortsword, 1);
        givenSword = true;
    } else if (torchesPlaced || collectedGels) {
        // Two o'clock once there is gel, three once there is light. With neither, talking again
        // leaves the time alone.
        SetTime(torchesPlaced ? 15 : 14, 0, true);
    }
}

void TutorialStep_05_Torches::OnItemPlaced(int itemType, int) {
    torchesPlaced |= ItemID::Sets::Torches[itemType];
}

} // namespace sod
