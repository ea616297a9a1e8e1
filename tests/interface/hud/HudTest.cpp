/*
 * Checks the HUD's small rules: which hotbar slot is asked for, when a carried item drops, how
 * times are worded, and where the stars and the chat are placed. Each case starts a BootedGame or
 * a GuiStage before it touches the globals, sets state in Main, the player or the HUD objects, and
 * reads back a result or a written field. The chat cases that care about position draw a frame and
 * collect the texts through DrawnText::Observer. Scoped values put shared state back when a case
 * ends, so that it does not leak into the next.
 */
#include <gtest/gtest.h>

#include "framework/graphics/DrawnText.h"
#include "framework/platform/DeviceKind.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "interface/hud/GUIBuffs.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/hud/GUIZoom.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIcons.h"
#include "support/BootedGame.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

// The upright bar has two columns and steps from the bottom row to the top: 8, 9, 6, 7 and so on
// to 0, 1, then back to 8. With the keyboard enabled the order is plain counting, so 9 wraps to 0.
TEST(Hud, TheUprightHotbarStepsRowByRowUnlessLocked) {
    BootedGame game;
    Hud::Gui().GUIPageIcons->UseHorizontalInventory = false;
    Player& player = Main::LocalPlayer();
    GUIHotbar& hotbar = *Hud::Gui().GUIHotbar;
    player.selectedItem = 8;
    for (const int expected : {9, 6, 7, 4, 5, 2, 3, 0, 1, 8}) {
        hotbar.NextItem();
        EXPECT_EQ(player.changeItem, Hud::KeyboardEnabled() ? (player.selectedItem + 1) % 10 : expected);
        // The hotbar just asks for a slot through changeItem. The exchange grants that request as
        // the player would, so that PreviousItem starts from the new slot and has to ask for the
        // old one.
        const int before = std::exchange(player.selectedItem, player.changeItem);
        hotbar.PreviousItem();
        // Reading the request also resets it to -1, which stands for no request.
        EXPECT_EQ(std::exchange(player.changeItem, -1), before);
    }
    player.hbLocked = true;
    player.changeItem = -1;
    hotbar.SetItem(3);
    EXPECT_EQ(player.changeItem, -1);
}

// A drag begun with false in frame 100 ignores the button that is still down in frames 100 and 101
// and drops in 102. A drag begun with true lasts while the button is down and drops when it is let
// go.
TEST(Hud, ThePressThatPicksAnItemUpDoesNotDropIt) {
    BootedGame game;
    GUIMouseItem carry;
    Main::mouseLeft() = Main::mouseLeftRelease() = true;
    XNAEmberRunner::_frame = 100;
    carry.BeginDrag(false);
    for (const bool dropped : {false, false, true}) {
        EXPECT_EQ(carry.IsItemDropped(), dropped);
        XNAEmberRunner::_frame++;
    }
    carry.BeginDrag(true);
    EXPECT_FALSE(carry.IsItemDropped());
    Main::mouseLeft() = false;
    EXPECT_TRUE(carry.IsItemDropped());
}

TEST(Hud, TheStarsMakeWayForTheReturnToTouchButton) {
    BootedGame game;
    XNAEmberRunner::SetMobileKeyboardLocked(true);
    const ScopeGuard unlock([] { XNAEmberRunner::SetMobileKeyboardLocked(false); });
    Hud::Gui().GUIKeyboardMappings->SetKeyboardEnabled(true);
    GUIMana& mana = *Hud::Gui().GUIMana;
    mana.starCount = 1;
    // Measured before the touch flag is set, since that flag is what brings up the button that
    // pushes the stars down by 46.
    const Rectangle usual = mana.GetManaRegion();
    const ScopedValue touched(DeviceKind::screenWasTouched, true);
    ASSERT_TRUE(Hud::Gui().GUIReturnToTouch->IsOffered());
    EXPECT_EQ(mana.GetManaRegion().Y, usual.Y + 46);
}

TEST(Hud, AButtonIsSaidToDoOneThing) {
    GuiStage stage;
    GUIControlsBanner& banner = *Hud::Gui().GUIControlsBanner;
    banner.AllActions.Clear();
    banner.AddAction(ActionSource::World, Hud::Gui().GUIControllerMappings->PickupPlaceItem, "Pick up");
    ControllerActionButton* select = Hud::Gui().GUIControllerNavigationController->UIAction[0];
    // The banner is asked about another action than the one added and still says yes. Adding that
    // action therefore renames the entry instead of making a second one.
    EXPECT_TRUE(banner.Tells(select));
    banner.AddAction(ActionSource::World, select, "Select");
    ASSERT_EQ(banner.AllActions.Count(), 1);
    EXPECT_EQ(banner.AllActions[0].Name, "Select");
}

// Times come in sixtieths of a second. 150 is 2.5 s and 9000 is 2.5 min, and both go down to the
// even 2; 5400 is 1.5 min and goes up to 2. 5 is far less than a second but still reads 1 s.
TEST(Hud, BuffTimesRoundHalvesToEven) {
    BootedGame game;
    EXPECT_EQ(GUIBuffs::TimeText(5), "1 s");
    EXPECT_EQ(GUIBuffs::TimeText(150), "2 s");
    EXPECT_EQ(GUIBuffs::TimeText(5400), "2 m");
    EXPECT_EQ(GUIBuffs::TimeText(9000), "2 m");
    EXPECT_EQ(GUIBuffs::TimeText(216000), "1 h");
}

// 630 seconds after the day's start at 4:30 it is 4:40 and a half. The first watch cuts that to
// the hour, the second to the half hour, the third to the minute.
TEST(Hud, BetterWatchesTellTheMinutes) {
    BootedGame game;
    GUIAccessoryInfo info;
    Main::dayTime = true;
    Main::time = 630;
    for (const auto& [watch, text] : {std::pair(1, "4:00 AM"), {2, "4:30 AM"}, {3, "4:40 AM"}}) {
        Main::LocalPlayer().accWatch = watch;
        info.BuildInfoAccs();
        ASSERT_EQ(info.numInfoAccessories, 1);
        EXPECT_EQ(info.InfoText[0], text);
    }
}

TEST(Hud, AWideScreenLimitsTheZoom) {
    GuiStage stage(3440, 1440);
    GUIZoom& zoom = *Hud::Gui().GUIZoom;
    zoom.DefaultWorldZoomScale = 1;
    zoom.LoadDefaultZoom();
    // The wish for a zoom of 1 is lowered on this wide screen, and the camera must get the lowered
    // value, not the wish.
    EXPECT_LT(zoom.DefaultWorldZoomScale, 1);
    EXPECT_EQ(XNAEmberRunner::_instance->WorldCameraSettings->ZoomScale, zoom.DefaultWorldZoomScale);
}

TEST(Hud, AChatThatIsClosingIsStillMeasuredWhole) {
    BootedGame game;
    const ScopedValue guest(Main::netMode, Main::kClientOnly);
    for (int line = 0; line < 12; line++) {
        Main::chatMonitor.NewText("One\nTwo\nThree\nFour", 255, 255, 255);
    }
    GUIMultiplayerChat& chat = *Hud::Gui().GUIMultiplayerChat;
    chat.mode = GUIMultiplayerChat::ChatMode::Shown;
    const float range = chat.ScrollRange();
    // Without this the comparison below could pass with two ranges of zero. Twelve messages of
    // four lines give enough to scroll.
    EXPECT_GT(range, 0);
    chat.mode = GUIMultiplayerChat::ChatMode::DisplayNotification;
    EXPECT_EQ(chat.ScrollRange(), range);
}

TEST(Hud, HoweverLongTheLastMessagesAreTheyStayBelowThePages) {
    GuiStage stage;
    for (const int messages : {1, 2, 3}) {
        Main::chatMonitor.Clear();
        for (int message = 0; message < messages; message++) {
            Main::chatMonitor.NewText("One\nTwo\nThree\nFour\nFive\nSix\nSeven", 255, 255, 255);
        }
        // Both start at the wrong end, so the first text drawn replaces them. If nothing were
        // drawn, highest would still pass its check, but lowest would stay at 0 and fail.
        float highest = Main::screenHeight();
        float lowest = 0;
        const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& drawn) {
            highest = Min(highest, drawn.min.Y);
            lowest = Max(lowest, drawn.max.Y);
        });
        stage.Frame([] { Hud::Gui().GUIMultiplayerChat->DrawNotification(); });
        EXPECT_GT(lowest, 0);
        EXPECT_LT(lowest, Main::screenHeight());
        EXPECT_GT(highest, Main::screenHeight() * 2 / 3) << messages;
    }
}

TEST(Hud, AMarkBeginsEveryLineOfAMessageButTheFirst) {
    GuiStage stage;
    Main::chatMonitor.Clear();
    Main::chatMonitor.NewText("first " + std::string(45, 'x') + "\n", 255, 255, 255);
    Main::chatMonitor.NewText("next", 255, 255, 255);
    // Heights are kept by the first four characters of a text. The sets are sorted and drop
    // repeats, so begin is the topmost place and a text drawn twice at one height counts once.
    std::map<std::string, std::set<float>> tops;
    const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& drawn) {
        tops[std::string(drawn.text.substr(0, 4))].insert(drawn.min.Y);
    });
    stage.Frame([] { Hud::Gui().GUIMultiplayerChat->Draw(); });
    const std::set<float>& marks = tops["... "];
    ASSERT_EQ(marks.size(), 2) << "One before the rest of the long word, one on the empty line";
    // More than 10 below the first line means that the mark stands on a line of its own. The next
    // message must then come below the lower mark.
    EXPECT_GT(*marks.begin(), *tops["firs"].begin() + 10);
    EXPECT_GT(*tops["next"].begin(), *marks.rbegin());
}

} // namespace
} // namespace sod
