/*
 * Switches the world to hard mode and sees its conversion through. The caller's thread sets the
 * flags and shifts item ages, then a worker cuts the stripes and places cave walls within the time
 * slices it is granted. When the worker is done, or has failed, the last steps are queued for the
 * main thread, which announces hard mode and shifts the ages back.
 */
#include "game/world/hardmode/StartHardmode.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/localization/LegacyTexts.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/texts/Lang.h"
#include "game/world/WorldEvents.h"
#include "game/world/hardmode/ConversionThread.h"
#include "game/world/hardmode/HardmodeSlices.h"
#include "game/world/hardmode/Stripes.h"

namespace sod::WorldGen {
namespace {

/// Items that lay about before the conversion count as this much younger, so that its debris is replaced first.
constexpr int kItemProtectionTicks = 18000;

// Both passes over the items must use this same test, or an age would be shifted one way only.
bool EligibleForSpawnProtection(const Item& item) {
    return item.active && ItemID::Sets::OverflowProtectionTimeOffset[item.type] == 0;
}

void TryProtectingSpawnedItems() {
    for (int slot = 0; slot < Main::maxItems; slot++) {
        if (Item& item = Main::item[slot]; EligibleForSpawnProtection(item)) {
            // An age of 600 becomes -17400, below that of anything the conversion drops.
            item.timeSinceItemSpawned -= kItemProtectionTicks;
        }
    }
}

void UndoSpawnedItemProtection() {
    for (int slot = 0; slot < Main::maxItems; slot++) {
        // A negative age marks an item that was shifted: -17400 goes back to 600. Debris dropped
        // since then counts from zero up and is left alone.
        if (Item& item = Main::item[slot]; EligibleForSpawnProtection(item) && item.timeSinceItemSpawned < 0) {
            item.timeSinceItemSpawned += kItemProtectionTicks;
        }
    }
}

void FinaliseHardModeOnMainThread() {
    IsGeneratingHardMode = false;
    QelPlatform::Switch::SetCPUBoostMode(false);
    Main::Announce(Language::GetText(MiscText::Hardmode));
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::StartHardmode);
    if (Main::NetHost()) {
        Netplay::ResetSections();
    }
    UndoSpawnedItemProtection();
}

/// Hard mode is on even if the conversion fails, so it is finished all the same, and saves go ahead.
void smCallBack() {
    ConversionThread = std::this_thread::get_id();
    try {
        // Switched off again in `FinaliseHardModeOnMainThread`, which is queued even after a
        // failure.
        QelPlatform::Switch::SetCPUBoostMode(true);
        // The worker must hold a slice before it touches the world.
        WaitForThreadTime();
        Deref(UserManagement::PrimaryPlayer).LoadThreadstate();
        PlaceHardModeStripes();
        HardModeProgress = 80;
        PlaceHardModeCaveWalls();
        HardModeProgress = 100;
    } catch (const std::exception& failure) {
        Log::Error("The conversion to hard mode failed: {}", failure.what());
    }
    // Stands after the catch so that it also runs on failure. Without it the main thread would
    // wait in `ExecuteThreadTime` for a slice that never ends.
    CloseThreadTime();
    ConversionThread = std::thread::id();
    MainThreadExecution::ExecuteOnMainThread(FinaliseHardModeOnMainThread);
}

} // namespace

void StartHardmode() {
    // Clients leave the conversion to the host, and a second call does nothing, so the land is
    // converted once.
    if (Main::NetClientOnly() || Main::hardMode) {
        return;
    }
    // The flags and item ages are set before the worker starts, so that it finds them in place.
    Main::hardMode = true;
    IsGeneratingHardMode = true;
    HardModeProgress = 0;
    TryProtectingSpawnedItems();
    ThreadManager::RunForUserCritical(smCallBack, LocalUser::Active);
}

} // namespace sod::WorldGen
