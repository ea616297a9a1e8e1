/*
 * Runs the lessons one after another. Begin resets them and starts at the first; Update then asks
 * the active lesson whether it is done and moves on when it is. Placed items and talks with the
 * guide go to the active lesson alone, and so do questions about what he says. Because the lessons
 * depend on him, each update also brings the guide back if he is dead or has strayed. The calls
 * that index Steps check IsComplete first, since activeStep moves past the last lesson at the end.
 */
#include "game/state/TutorialLevel.h"

#include "content/ids/NPCID.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/tutorial/TutorialSteps.h"

namespace sod {
namespace {

/// The slimes can drive him a long way off, and into the pits that his pupil has dug.
bool IsOutOfReach(const NPC& guide) {
    constexpr float kPost = 10 * kTileSize;
    // Measured from the middle of the view, so half its size on each axis is the edge. A guide who
    // is visible is never moved, nor one without a home, marked by -1.
    const Vector2 fromView = guide.Center() - (Main::ViewPosition() + Main::ViewSize() / 2);
    const bool isInView = Abs(fromView.X) < Main::ViewSize().X / 2 && Abs(fromView.Y) < Main::ViewSize().Y / 2;
    return !isInView && guide.homeTileX != -1 &&
           guide.Distance(Point(guide.homeTileX, guide.homeTileY).ToWorldCoordinates()) > kPost;
}

} // namespace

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
    // Several lessons can pass in a single update if each is already done. A lesson's Begin runs
    // before its first Update, except for the first lesson, which only gets Reset.
    while (!IsComplete() && Steps[activeStep]->Update()) {
        activeStep++;
        if (!IsComplete()) {
            Steps[activeStep]->Begin();
        }
    }
    BringGuideBack();
}

// The absence must last 120 updates in a row, about two seconds at sixty a second, and a single
// update with him in reach starts the count anew. Then a living guide is sent home, and a missing
// one is created at the world's spawn point.
void TutorialLevel::BringGuideBack() {
    constexpr int kAbsence = 2 * 60;
    const int guide = NPC::FindFirstNPC(NPCID::Guide);
    if (Main::gameMenu() || IsComplete() || (guide != -1 && !IsOutOfReach(Main::npc[guide]))) {
        _ticksWithoutGuide = 0;
    } else if (++_ticksWithoutGuide < kAbsence) {
        return;
    } else if (guide != -1) {
        Town::TeleportHome(Main::npc[guide]);
    } else {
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
