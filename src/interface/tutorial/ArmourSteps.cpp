// From the first ore to a night outside, and where to learn more.
#include "base/core/Clock.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/GUIInstance.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/tutorial/TutorialSteps.h"

namespace sod {
namespace {

using Key = TutorialText::Key;

TutorialText HowToEquip() {
    return TutorialText("EquipArmour")
        .WithPages()
        .With("[cm:13]", Key::PickupItem)
        .With("[cm:14]", Key::EquipItem)
        .With("[cm:15]", Key::Settings);
}

} // namespace

bool TutorialStep_06_Mining::Update() {
    // Assigned afresh on each update, so spending or dropping the ore before the next talk takes
    // the furnace away again from what the guide offers.
    collectedOres = Main::LocalPlayer().CountItem(ItemID::IronOre, 15) >= 15;
    return givenFurnace;
}

std::string TutorialStep_06_Mining::GetGuideString() const {
    return TutorialText(!givenPickaxe ? "CraftLightsValidHouse" : collectedOres ? "FurnaceSmelt" : "CollectOres");
}

void TutorialStep_06_Mining::OnGuideDialogueOpen() {
    // The first talk ends here, so even a player who already carries 15 ore must speak to the
    // guide again for the furnace.
    if (!givenPickaxe) {
        GiveItem(ItemID::CopperPickaxe, 1);
        GiveItem(ItemID::Rope, 25);
        givenPickaxe = true;
        return;
    }
    ReplaceTool(ItemID::CopperPickaxe);
    if (collectedOres && !givenFurnace) {
        GiveItem(ItemID::Furnace, 1);
        givenFurnace = true;
    }
}

// Nothing here ends the lesson: it only gathers progress, and the talk that finds a whole suit
// sets complete.
bool TutorialStep_07_Armour::Update() {
    const Player& player = Main::LocalPlayer();
    // Kept once true, because the bars leave the inventory when they are made into an anvil.
    collectedBars |= player.CountItem(ItemID::IronBar, 5) >= 5;
    for (const Item& item : player.inventory) {
        // Defence is required so that purely decorative clothes do not count. The flags add up
        // over updates, so the three pieces need not lie in the inventory at the same moment, and
        // putting one on does not lose it.
        const bool isPiece = item.stack > 0 && item.defense > 0;
        armourHead |= isPiece && item.headSlot >= 0;
        armourBody |= isPiece && item.bodySlot >= 0;
        armourLegs |= isPiece && item.legSlot >= 0;
    }
    return complete;
}

std::string TutorialStep_07_Armour::GetGuideString() const {
    if (copperGiven && HasArmour()) {
        return HowToEquip();
    }
    return TutorialText(copperGiven     ? "CraftCopperArmour2"
                        : anvilPlaced   ? "CraftCopperArmour"
                        : collectedBars ? "Anvil"
                                        : "FurnaceSmelt2");
}

void TutorialStep_07_Armour::OnGuideDialogueOpen() {
    ReplaceTool(ItemID::CopperPickaxe);
    // The 99 bars are given once, and only after an anvil stands. The branches exclude each other,
    // so the talk that gives the bars cannot also finish the lesson.
    if (anvilPlaced && !copperGiven) {
        GiveItem(ItemID::CopperBar, 99);
        copperGiven = true;
    } else if (copperGiven && HasArmour()) {
        // Stops the clock at seven in the evening, so that night waits until the player is dressed
        // for the next lesson.
        SetTime(19, 0, true);
        complete = true;
    }
}

void TutorialStep_07_Armour::OnItemPlaced(int, int tileType) {
    anvilPlaced |= tileType == TileID::Anvils || tileType == TileID::MythrilAnvil;
}

bool TutorialStep_08_KillZombies::Update() {
    // The first three armour slots are head, body and legs. Unlike the lesson before, this reads
    // what is worn now, so taking a piece off clears its flag.
    const auto& worn = Main::LocalPlayer().armor;
    armourHead = !worn[0].IsAir();
    armourBody = !worn[1].IsAir();
    armourLegs = !worn[2].IsAir();
    if (killing && !complete) {
        // A zombie is sent after 180 updates in a row without one near.
        SendCreature(NPCID::Zombie, 3 * 60, ticksWithoutZombie);
    }
    // Thirty seconds on the clock from killStart end the lesson, whether or not a zombie has died.
    complete |= killing && Clock::Now() - killStart >= TimeSpan::FromSeconds(30);
    return complete;
}

// Once the fight has begun the text stays on the zombies, even if the player undresses.
std::string TutorialStep_08_KillZombies::GetGuideString() const {
    return WearsArmour() || killing ? TutorialText("KillZombies") : HowToEquip();
}

void TutorialStep_08_KillZombies::OnGuideDialogueOpen() {
    if (killing) {
        return;
    }
    if (!WearsArmour()) {
        SetTime(19, 0, true);
        return;
    }
    GiveItem(ItemID::IronBow, 1);
    GiveItem(ItemID::WoodenArrow, 99);
    // Hour 24 is midnight, and the clock now runs on. The killing flag set below keeps later talks
    // from handing out another bow or restarting the thirty seconds.
    SetTime(24, 0, false);
    killing = true;
    killStart = Clock::Now();
}

bool TutorialStep_09_Bestiary::Update() {
    // Remembered, so a single update with the page open is enough.
    openedBestiary |= GUIInstance::Active->GUIBestiary->Enabled;
    return openedBestiary;
}

std::string TutorialStep_09_Bestiary::GetGuideString() const {
    return TutorialText("OpenBestiary").With("[cm:5]", Key::InventoryToggle).With("[cm:15]", Key::Settings);
}

std::string TutorialStep_10_Settings::GetGuideString() const {
    return TutorialText("OpenSettings").With("[cm:15]", Key::Settings);
}

std::string TutorialStep_11_Complete::GetGuideString() const {
    return TutorialText("Complete").With("[cm:15]", Key::Settings);
}

void TutorialStep_11_Complete::OnGuideDialogueOpen() {
    complete = true;
    PlatformAwardNotifierUtility::NoteTriggerForPlayer(Main::LocalPlayer(), eTrigger::AllTutorialTasksCompleted);
}

} // namespace sod
