/*
 * Switches the smart cursor through Main and checks that the touch controls of the active
 * interface and Main's own query both follow, within one frame of the stage.
 */
#include "game/state/InterfaceState.h"
#include "content/ids/ItemID.h"

#include "interface/core/GUIInstance.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "support/GuiStage.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

TEST(InterfaceState, TheSmartCursorIsTheSwitchOfTheUsersControls) {
    SmallWorld world;
    GuiStage stage;
    stage.Frame([] {
        auto& controls = *GUIInstance::Active->VirtualControllerInputState.get();
        controls.UpdateState(ItemID::CopperPickaxe);
        // On first, then off, so a value stuck at either is noticed.
        for (const bool wanted : {true, false}) {
            Main::SetSmartCursorWanted(wanted);
            EXPECT_EQ(controls.SmartDigEnabled(), wanted);
            EXPECT_EQ(Main::SmartCursorIsUsed(), wanted);
        }
    });
}

} // namespace
} // namespace sod
