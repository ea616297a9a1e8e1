#include "game/state/TutorialLevel.h"

#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/InterfaceState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "interface/tutorial/TutorialSteps.h"

namespace sod {
namespace {

bool IsEnemyNear() {
    constexpr float kReach = 25 * kTileSize;
    for (const NPC& npc : ActiveNPCs()) {
        if (!npc.friendly && npc.damage > 0 && npc.Distance(Main::LocalPlayer().Center()) < kReach) {
            return true;
        }
    }
    return false;
}

/// The slimes can drive him a long way off, and into the pits that his pupil has dug.
bool IsOutOfReach(const NPC& guide) {
    constexpr float kPost = 10 * kTileSize;
    const Vector2 fromView = guide.Center() - (Main::ViewPosition() + Main::ViewSize() / 2);
    const bool isInView = Abs(fromView.X) < Main::ViewSize().X / 2 && Abs(fromView.Y) < Main::ViewSize().Y / 2;
    return !isInView && guide.homeTileX != -1 &&
           guide.Distance(Point(guide.homeTileX, guide.homeTileY).ToWorldCoordinates()) > kPost;
}

/// Clears a notice that has been heeded, or is about to be repeated, off the screen.
void TakeBackNotice(const std::string& text) {
    for (ChatLine& line : Main::chatMonitor.chatLine) {
        line.showTime = line.originalText == text ? 0 : line.showTime;
    }
}

std::string CallOf(const NPC& guide) {
    return Language::GetTextValue("Tutorial.GuideWaits", guide.GivenOrTypeName());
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
    _heard.Clear();
    _lastWords.clear();
}

void TutorialLevel::Update() {
    while (!IsComplete() && Steps[activeStep]->Update()) {
        activeStep++;
        if (!IsComplete()) {
            Steps[activeStep]->Begin();
        }
    }
    if (!TutorialPopupText.empty()) {
        // Whoever takes up another device while reading is told how to walk with that one.
        TutorialPopupText = Steps[0]->GetGuideString();
    }
    TutorialStep::MoveClock();
    BringGuideBack();
    KeepGuideWaiting();
    PointToGuide();
}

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

void TutorialLevel::KeepGuideWaiting() {
    constexpr int kWait = 120;
    if (Main::gameMenu() || IsComplete() || !Main::dayTime) {
        return;
    }
    for (NPC& npc : ActiveNPCs()) {
        if (npc.type != NPCID::Guide) {
            continue;
        }
        npc.localAI[1] = Max(npc.localAI[1], kWait);
        if (ActivityOf(npc) == TownActivity::Standing) {
            npc.ai[1] = Max(npc.ai[1], kWait);
        }
    }
}

void TutorialLevel::NoteWords(const std::string& words, bool isTalking) {
    const int device = static_cast<int>(XNAEmberRunner::PrimaryInputMode());
    const bool isRewording = std::exchange(_lastDevice, device) != device && _heard.Contains(_lastWords);
    if ((isTalking || isRewording) && !_heard.Contains(words)) {
        _heard.Add(words);
    }
    _lastWords = words;
}

void TutorialLevel::PointToGuide() {
    constexpr float kPause = 3 * 60;
    constexpr float kReminder = 45 * 60;
    /// In a fight or with the pack open, his call can wait, though not for ever.
    constexpr float kPaceWhileBusy = 0.1f;
    if (Main::gameMenu() || IsComplete() || !TutorialPopupText.empty()) {
        return;
    }
    const int guide = NPC::FindFirstNPC(NPCID::Guide);
    // What he says as the talk ends belongs to it.
    const bool isTalking = Main::LocalPlayer().talkNPC != -1;
    const bool wasTalking = std::exchange(_wasTalking, isTalking);
    if (wasTalking && !isTalking) {
        TutorialStep::ShowGifts();
    }
    if (isTalking && !wasTalking && guide != -1) {
        TakeBackNotice(CallOf(Main::npc[guide]));
    }
    const std::string words = GetGuideString();
    NoteWords(words, isTalking || wasTalking);
    if (_heard.Contains(words) || guide == -1) {
        _ticksToCall = kPause;
        return;
    }
    _ticksToCall -= Main::playerInventory() || IsEnemyNear() ? kPaceWhileBusy : 1;
    if (_ticksToCall <= 0) {
        _ticksToCall = kReminder;
        const std::string call = CallOf(Main::npc[guide]);
        TakeBackNotice(call);
        Main::NewText(call, 255, 240, 20);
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
