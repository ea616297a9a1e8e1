#include "game/state/TutorialLevel.h"

#include "game/npc/ActiveNPCs.h"
#include "game/npc/NPC.h"
#include "game/records/EntitySource.h"
#include "game/state/InterfaceState.h"
#include "game/state/WorldInfo.h"
#include "game/world/tiles/TileSize.h"
#include "interface/tutorial/TutorialSteps.h"

namespace sod {

TutorialLevel::TutorialLevel()
    : Steps{std::make_unique<TutorialStep_01_WelcomeDialogue>(), std::make_unique<TutorialStep_02_CopperPickaxe>(),
            std::make_unique<TutorialStep_03_CraftWorkbench>(),  std::make_unique<TutorialStep_04_CraftDoorAndChair>(),
            std::make_unique<TutorialStep_05_Torches>(),         std::make_unique<TutorialStep_06_Mining>(),
            std::make_unique<TutorialStep_07_Armour>(),          std::make_unique<TutorialStep_08_KillZombies>(),
            std::make_unique<TutorialStep_09_Bestiary>(),        std::make_unique<TutorialStep_10_Settings>(),
            std::make_unique<TutorialStep_11_Complete>()} {}

TutorialLevel::~TutorialLevel() = default;

void TutorialLevel::Begin() {
    Enabled = true;
    for (const auto& step : Steps) {
        step->Reset();
    }
    activeStep = 0;
}

void TutorialLevel::Update() {
    while (!IsComplete() && Steps[activeStep]->Update()) {
        activeStep++;
        if (!IsComplete()) {
            Steps[activeStep]->Begin();
        }
    }
    BringGuideBack();
}

void TutorialLevel::BringGuideBack() {
    constexpr int kAbsence = 5 * 60;
    if (Main::gameMenu() || IsComplete() || NPC::AnyNPCs(NPCID::Guide)) {
        _ticksWithoutGuide = 0;
    } else if (++_ticksWithoutGuide >= kAbsence) {
        NPC::NewNPC(EntitySource_SpawnNPC(), Main::spawnTileX() * kTileSize, Main::spawnTileY() * kTileSize,
                    NPCID::Guide);
    }
}

void TutorialLevel::OnItemPlaced(int itemType, int tileType) {
    if (!IsComplete()) {
        Steps[activeStep]->OnItemPlaced(itemType, tileType);
    }
}

void TutorialLevel::OnGuideDialogueOpen() {
    if (!IsComplete()) {
        Steps[activeStep]->OnGuideDialogueOpen();
    }
}

GuideOverLoadState TutorialLevel::GetGuideState() const {
    return IsComplete() ? GuideOverLoadState::None : Steps[activeStep]->GetGuideState();
}

std::string TutorialLevel::GetGuideString() const {
    return IsComplete() ? std::string() : Steps[activeStep]->GetGuideString();
}

} // namespace sod
