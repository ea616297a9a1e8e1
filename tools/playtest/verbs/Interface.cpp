// Things for the interface to show, and screens that only a mishap leads to.
#include "content/ids/GameStateIDs.h"
#include "content/ids/PlayerIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/events/Invasions.h"
#include "game/state/Drawing.h"
#include "game/state/GameEvents.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "interface/core/GUIInstance.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"
#include "playtest/Names.h"
#include "playtest/Verbs.h"

#include <fstream>

namespace sod::playtest {
namespace {

void AddBuff(Session&, const Command& command) {
    constexpr int kTicksPerSecond = 60;
    // The first word is looked up among the names in BuffID. With no second word the buff lasts 60
    // seconds, which is 60 * 60 = 3600 ticks.
    Main::LocalPlayer().AddBuff(IdNamed(BuffID::Names(), command.Word(0)), command.IntOr(1, 60) * kTicksPerSecond);
}

void SetVitals(Session&, const Command& command) {
    Player& player = Main::LocalPlayer();
    player.statLifeMax = command.Int(0);
    // Both bars are left partly empty, so that the full and the spent part can be seen. The
    // maximum has to be set first, and the product is taken before the whole-number division: 400
    // life gives 800 / 3 = 266.
    player.statLife = player.statLifeMax * 2 / 3;
    player.statManaMax = command.Int(1);
    player.statMana = player.statManaMax / 2;
}

void WoundCreatures(Session&, const Command& command) {
    for (NPC& npc : ActiveNPCs()) {
        // The percentage is rounded down, so the floor of 1 keeps weak creatures alive: 1 percent
        // of 45 life would be 0.
        npc.life = Max(1, npc.lifeMax * command.Int(0) / 100);
    }
}

void ReportEvent(Session&, const Command& command) {
    // The script names the icon first and the percentage second, while the call wants the
    // progress, its maximum of 100 and then the icon. A missing wave is passed as 0.
    Main::ReportInvasionProgress(command.Int(1), 100, command.Int(0), command.IntOr(2, 0));
}

void ShowMishap(Session&, const Command& command) {
    // The enumerators have to stand in the order of kMishaps, because the position of the chosen
    // word is what the switch compares.
    enum Mishap { LowDisk, LowMemory, FailedGeneration, Mismatch, NoBackup, SlowDisk };
    constexpr std::string_view kMishaps[] = {"low-disk", "low-memory", "failed-generation",
                                             "mismatch", "no-backup",  "slow-disk"};
    GUIInstance& gui = Deref(GUIInstance::Active);
    switch (command.Choice(0, kMishaps)) {
    case LowDisk:
        gui.GUILowDiskSpacePopup->WarningDisplayed = true;
        break;
    case LowMemory:
        gui.GUILowMemoryPopup->CurrentWarning = GUILowMemoryPopup::MemoryAction::GenerateLarge;
        gui.GUILowMemoryPopup->WarningDisplayed = true;
        break;
    case FailedGeneration:
        // The message and the flag that shows it are kept in different places, so both have to be
        // set.
        Main::statusText = Language::GetTextValue("WorldGeneration.Failed", "Out of memory.");
        GUIWorldSelectMenu::ShowsStatusText = true;
        break;
    case Mismatch:
        // Unlike the two popups above, this one is not switched on directly. It is handed a
        // Creative character and a Normal world, and its own check finds the mismatch.
        gui.GUIPlayerAndGameModeMismatch->CheckMismatch(PlayerDifficultyID::Creative, GameModeID::Normal);
        break;
    case NoBackup:
        Main::menuMode() = MenuModes::NoBackup;
        break;
    case SlowDisk:
        // The status screen with whatever it said last; a real load is over before the driver draws a frame.
        Main::menuMode() = MenuModes::Status;
        break;
    }
}

void SpoilWorldFile(Session& session, const Command&) {
    // The game tries such a file twice, and reports each failure.
    session.forgivenErrors += 2;
    // Past the header, so that the world is still listed.
    std::fstream file(Deref(Main::ActiveWorldFileData).Path, std::ios::in | std::ios::out | std::ios::binary);
    const std::string noise(4096, '\xff');
    // The last 4096 bytes are overwritten in place, and the file keeps its length. Opening for
    // both reading and writing neither creates nor empties a file, so a missing one leaves the
    // stream failed. A file shorter than the noise fails at the seek. Either way the write does
    // nothing and the condition catches it.
    if (!file.seekp(-std::ssize(noise), std::ios::end).write(noise.data(), std::ssize(noise))) {
        throw ScriptFailure("the world has no file");
    }
}

void TourSettings(Session& session, const Command&) {
    using Category = GUISettingsOverlay::Category;
    GUIInstance& gui = Deref(GUIInstance::Active);
    GUISettingsOverlay& pages = *gui.GUISettingsOverlay;
    gui.GUISettings->SetVisible(true);
    // The loop casts each number from 0 to TouchCursor into a category, so the values must be
    // consecutive. A category placed after TouchCursor in the enum would not be visited.
    for (int page = 0; page <= static_cast<int>(Category::TouchCursor); page++) {
        pages.SetCategory(static_cast<Category>(page));
        // The offset of the page before would otherwise carry over into this one.
        pages.ScrollOffset = 0;
        for (int screenful = 0; const auto& row : pages._categorySettings) {
            // The first row gets a picture in any case. After that, a row that is fully visible is
            // already in the latest picture and is passed over. If rows 0 to 7 fit on the screen,
            // the second picture is taken for row 8, which then stands at the top.
            if (screenful > 0 && pages.IsFullyVisible(row->_id)) {
                continue;
            }
            // Brought in from below, the row ends up at the top.
            pages.UpdateScroll(pages._categorySettings.Last()->_id);
            pages.UpdateScroll(row->_id);
            session.Step(2);
            // The second picture of page 3 is named settings-03-1. The counter starts again at 0
            // on each page.
            session.Screenshot(fmt::format("settings-{:02}-{}", page, screenful++));
        }
    }
    gui.GUISettings->SetVisible(false);
}

void OpenTransfer(Session&, const Command&) {
    Deref(GUIInstance::Active).GUISettings->SetVisible(true);
    GUISaveSynchronisation::Open();
}

// Runs as a handler of OnPostDraw, outside the game's own drawing, and therefore begins and ends a
// batch of its own. It also updates the menu, just before drawing it.
void DrawJourneyMenu(const GameTime&) {
    SpriteBatch& batch = *Main::spriteBatch;
    batch.Begin(SpriteSortMode::Deferred, nullptr, nullptr, nullptr, nullptr, nullptr, Main::UIScaleMatrix, false);
    // The pages of the inventory would lie under it.
    const ScopedValue inventoryOpen(Main::playerInventory(), true);
    // Both calls see the inventory as open. The flag gets its former value back when the function
    // returns, so the rest of the game does not notice.
    Main::CreativeMenu().Update();
    Main::CreativeMenu().Draw(batch);
    batch.End();
    Main::FlushBatches();
}

void OpenJourneyMenu(Session&, const Command&) {
    Main::CreativeMenu().ToggleMenu();
    // The handler stays registered after the verb has returned, which is what keeps the menu on
    // the screen during the steps that follow.
    Main::OnPostDraw.Add(DrawJourneyMenu);
}

// Each entry holds the word used in scripts, the arguments it takes and the function to run. The
// functions read their arguments by position, so the order in the text has to agree with the
// indices they use. Brackets mark an argument that has a default.
constexpr Verb kVerbs[] = {
    {"buff", "BUFF [SECONDS]", AddBuff},
    {"vitals", "LIFE MANA", SetVitals},
    {"wound", "PERCENT", WoundCreatures},
    {"event-progress", "ICON PERCENT [WAVE]", ReportEvent},
    {"mishap", "low-disk|low-memory|failed-generation|mismatch|no-backup|slow-disk", ShowMishap},
    {"spoil-world", "", SpoilWorldFile},
    {"tour-settings", "", TourSettings},
    {"open-transfer", "", OpenTransfer},
    {"open-journey-menu", "", OpenJourneyMenu},
};

} // namespace

std::span<const Verb> InterfaceVerbs() {
    // The table is static, so the span stays valid for as long as the program runs.
    return kVerbs;
}

} // namespace sod::playtest
