// The autosaves, and the way out of a world.
#include "base/core/Clock.h"
#include "content/ids/MenuID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/files/CacheFileManager.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "framework/threading/MainThreadExecution.h"
#include "framework/threading/ThreadManager.h"
#include "framework/threading/WaitAMoment.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/UnderWay.h"
#include "game/saves/Agreement.h"
#include "game/saves/Company.h"
#include "game/saves/Preferences.h"
#include "game/saves/UnsavedFiles.h"
#include "game/saves/characters/CapturedPlayer.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldTemporaries.h"
#include "game/saves/world/WorldWorkers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod {
namespace WorldGen {
namespace {

/// Held for a whole save of those who share the screen, with all that goes with it. None outlasts the world.
std::mutex companyLock;

/// One save that fails must not cost the others. Gives what to tell the player then.
std::string TrySave(const char* what, const std::function<void()>& save) {
    try {
        save();
        return "";
    } catch (const std::exception& failure) {
        Log::Error("Could not save {}: {}", what, failure.what());
        return Language::GetTextValue("Error.SaveFailed", failure.what());
    }
}

/// The main thread collects them from the pages, the layouts and the controls of their user.
void SavePendingSettings(LocalUser& user) {
    if (Main::SettingsSavePending()) {
        SavingSettings = true;
        TrySave("the settings", [&user] { WorldWorkers::OnMainThreadAs(user, [] { Main::SaveSettings(); }); });
        SavingSettings = false;
    }
}

std::string SaveCharacter(bool leaving) {
    SavingPlayer = true;
    const ScopeGuard done([] { SavingPlayer = false; });
    return TrySave("the character", [leaving] { SaveCharacterInPlay(leaving); });
}

/// While there is still time to make room on the disk.
void WarnInWorld(LocalUser& user, const std::string& failure) {
    if (!failure.empty() && !Main::dedServ) {
        WorldWorkers::OnMainThreadAs(user, [&failure] { Main::NewTextMultiline(failure, true, Color::Red); });
    }
}

/// Guests need not know where the host keeps its files.
void WarnGuests() {
    WorldFile::BetweenUpdates([] {
        ChatHelper::BroadcastChatMessage(NetworkText::FromKey("Error.WorldNotSaved"), Color::Red, Main::myPlayer());
    });
}

void Disconnect() {
    Netplay::Disconnect = true;
    Netplay::SignalDisconnect();
}

void EndNetworkGame() {
    if (Main::NetHost()) {
        Agreement::EndLastSave();
        Agreement::Tell(Agreement::IsClosing);
    }
    Disconnect();
    if (Netplay::IsServerRunning) {
        Main::forceServerShutdown = true;
    }
    if (!Netplay::LostConnection) {
        Main::netMode = Main::kSinglePlayer;
    }
}

void ShutDownServer() {
    while (Netplay::IsServerRunning) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

void WaitForFileSync() {
    const FileManager& files = Deref(FileManager::Instance);
    if (!files.FileCache) {
        return;
    }
    const std::string syncing = Language::GetTextValue("Mobile.FileSyncInProgress");
    for (int quietPolls = 0; quietPolls < 2; std::this_thread::yield()) {
        if (IsUploadingFiles(files)) {
            Main::statusText = syncing;
            quietPolls = 0;
        } else {
            ++quietPolls;
        }
    }
    if (Main::statusText == syncing) {
        Main::statusText.clear();
    }
}

/// Gives what to tell the players if that fails.
std::string SaveTogether(Company& company, bool leaving) {
    SavingPlayer = true;
    const ScopeGuard done([] { SavingPlayer = false; });
    std::string failure = TrySave("the world", [&] { WorldFile::SaveWorldWith(company, leaving); });
    if (leaving && !failure.empty() && !company.IsWritten()) {
        // This is the last chance, and the characters may be worth more than the world.
        TrySave("the characters", [&company] {
            WorldFile::BetweenUpdates([&company] { company.Capture(); });
            company.Write();
        });
    }
    return failure;
}

void SaveCompanions(LocalUser& user, const Company& company, bool forceSave) {
    TrySave("what goes with the characters", [&] { company.SaveCompanions(forceSave); });
    user.LoadThreadstate();
}

/// The primary user takes the world and everybody in it along.
std::string CloseWorld(LocalUser& user, int netMode) {
    const std::scoped_lock lock(companyLock);
    Company company;
    if (netMode != Main::kSinglePlayer) {
        WorldFile::BetweenUpdates(Agreement::BeginLastSave);
    }
    std::string failure = SaveTogether(company, true);
    if (netMode != Main::kSinglePlayer) {
        // Clients who went before would rely on a save that a kill could still cut short.
        WorldWorkers::OnMainThreadAs(user, EndNetworkGame);
        ShutDownServer();
    }
    SaveCompanions(user, company, true);
    WorldWorkers::OnMainThreadAs(user, [] {
        for (const std::shared_ptr<LocalUser>& saved : UserManagement::LocalUsers) {
            Company::EndLeaving(*saved);
        }
        SoundEngine::PlaySound(SoundID::MenuOpen);
    });
    return failure;
}

/// A guest is saved by the primary user who takes them along, or else saves those who play on too.
std::string SaveGuest(LocalUser& user) {
    const LocalUser& primary = Deref(UserManagement::PrimaryPlayer);
    std::string failure;
    while (Company::IsLeaving(user)) {
        MainThreadExecution::WaitAMoment();
        const std::scoped_lock lock(companyLock);
        if (Company::IsLeaving(user) && !Company::IsLeaving(primary)) {
            Company company;
            failure = SaveTogether(company, false);
            if (failure.empty()) {
                SaveCompanions(user, company, false);
            } else {
                // There may still be room for the character.
                SaveCharacter(true);
            }
            Company::EndLeaving(user);
        }
    }
    return failure;
}

/// The server has yet to say what it has put into chests or laid as wire for somebody who closes the window at once.
void AwaitAnswers() {
    WorldFile::BetweenUpdates(Agreement::SayWhatIsLeft);
    const TimeSpan deadline = Clock::Now() + TimeSpan::FromSeconds(3);
    for (bool isSettled = false; !isSettled && !Netplay::LostConnection && Clock::Now() < deadline;) {
        MainThreadExecution::WaitAMoment();
        WorldFile::BetweenUpdates([&isSettled] { isSettled = !UnderWay::Mine().HoldsItems(); });
    }
    WorldFile::BetweenUpdates([] { TakeBackAll(Main::LocalPlayer()); });
}

/// A joined game's world is saved where it runs.
std::string LeaveJoinedGame(LocalUser& user) {
    AwaitAnswers();
    WorldFile::BetweenUpdates([] {
        if (Agreement::IsHostSilent() || Netplay::LostConnection) {
            Agreement::End();
        } else {
            Agreement::SayWhatIsLeft();
        }
    });
    std::string failure = SaveCharacter(true);
    WorldFile::BetweenUpdates(Agreement::Part);
    if (user.UserIndex == 0) {
        WorldWorkers::OnMainThreadAs(user, EndNetworkGame);
        ShutDownServer();
    }
    return failure;
}

void GoToTitle(const std::string& failure) {
    WorldFile::BetweenUpdates([&failure] {
        if (!failure.empty()) {
            Main::statusText = UnsavedFiles::Explain(failure);
            Main::menuMode() = MenuID::Error;
        } else {
            Main::menuMode() = Netplay::LostConnection ? MenuID::MultiplayerJoining : MenuID::Title;
        }
    });
}

/// The part of leaving that changes what the frames read.
void StepOutOfWorld(bool isPrimary) {
    // The world runs on when a split-screen user leaves, so its next save must not take this moment's time.
    if (isPrimary && !Main::NetClientOnly()) {
        WorldFile::CacheSaveTime();
    }
    if (MPSessionManager::Instance != nullptr) {
        MPSessionManager::Instance->LeaveCurrentSession();
    }
    EndWorld();
    Main::menuMode() = MenuID::Status;
    Main::ActivePlayerFileData()->StopPlayTimer();
    if (!isPrimary) {
        // Whatever it picked up or lost from now on would not be in its file.
        Main::LocalPlayer().active = false;
    }
}

/// Nobody may change a world that is being saved for the last time.
void TakeGuestsAlong() {
    for (const std::shared_ptr<LocalUser>& user : List(UserManagement::LocalUsers)) {
        if (user->UserIndex > 0 && !user->GameState->gameMenu) {
            Main::RunAs(*user, SaveAndQuit);
        }
    }
}

void SaveAndQuitCallBack(LocalUser& user, int netMode) {
    user.LoadThreadstate();
    QelPlatform::Switch::SetCPUBoostMode(true);
    SavePendingSettings(user);
    const bool isPrimary = user.UserIndex == 0;
    const ScopedValue keeping(UnsavedFiles::keepsFailures, isPrimary);
    std::string failure;
    if (netMode == Main::kClientOnly) {
        failure = LeaveJoinedGame(user);
    } else {
        failure = isPrimary ? CloseWorld(user, netMode) : SaveGuest(user);
    }
    WorldWorkers::OnMainThreadAs(user, [isPrimary] {
        Player::ClearPlayerTempInfo();
        if (isPrimary) {
            WorldFile::ForgetCachedSaveTime();
            ClearEvents();
        }
    });
    Company::EndLeaving(user);
    WaitForFileSync();
    QelPlatform::Switch::SetCPUBoostMode(false);
    if (isPrimary) {
        GoToTitle(failure);
    } else {
        WarnInWorld(Deref(UserManagement::PrimaryPlayer), failure);
        MainThreadExecution::ExecuteOnMainThread([&user] { UserManagement::LocalUserQuit(user); });
    }
}

void SaveWhilePlaying(const std::function<void()>& onceSaved) {
    LocalUser& user = Deref(UserManagement::PrimaryPlayer);
    user.LoadThreadstate();
    std::string failure;
    bool isSaved = true;
    if (Main::dedServ) {
        failure = TrySave("the world", [&isSaved] { isSaved = WorldFile::SaveWorld(); });
    } else {
        SavePendingSettings(user);
        const std::scoped_lock lock(companyLock);
        if (Main::gameMenu()) {
            return;
        }
        Company company;
        failure = SaveTogether(company, false);
        WarnInWorld(user, failure);
        SaveCompanions(user, company, false);
    }
    if (!failure.empty()) {
        WarnGuests();
    } else if (isSaved && onceSaved) {
        onceSaved();
    }
}

/// On a worker.
void SaveAsActiveUser(void (*save)(LocalUser&)) {
    if (LocalUser* const user = LocalUser::Active; user != nullptr) {
        ThreadManager::RunForUser(
            [user, save] {
                user->LoadThreadstate();
                save(*user);
            },
            user);
    }
}

} // namespace

void SaveAndQuit() {
    LocalUser& user = Deref(LocalUser::Active);
    SoundEngine::PlaySound(SoundID::MenuClose);
    Main::Quitting() = true;
    Company::BeginLeaving(user);
    if (user.UserIndex == 0) {
        TakeGuestsAlong();
    }
    StepOutOfWorld(user.UserIndex == 0);
    TrySave("the settings", [] { Main::SaveSettings(); });
    ThreadManager::RunForUserCritical([&user, netMode = Main::netMode] { SaveAndQuitCallBack(user, netMode); }, &user);
}

void saveAndPlay(const std::function<void()>& onceSaved) {
    ThreadManager::RunForUser([onceSaved] { SaveWhilePlaying(onceSaved); }, LocalUser::Active);
}

void saveToonWhilePlaying() {
    SaveAsActiveUser([](LocalUser& user) {
        if (!Main::gameMenu()) {
            SavePendingSettings(user);
            WarnInWorld(user, SaveCharacter(false));
        }
    });
}

void saveToonAlone() {
    // The autosave tells the player of a full disk, and less often.
    SaveAsActiveUser([](LocalUser&) { TrySave("the character", SaveCharacterAlone); });
}

void JustQuit() {
    EndWorld();
    Main::menuMode() = MenuID::Status;
    Main::ActivePlayerFileData()->StopPlayTimer();
    ClearEvents();
    if (Main::LogicClient()) {
        Main::GoToWorldSelect();
        Main::LocalPlayer().position = {};
    }
    if (Main::NetClientOnly()) {
        Main::menuMode() = MenuID::Title;
        Disconnect();
        Main::netMode = Main::kSinglePlayer;
    }
}

} // namespace WorldGen

} // namespace sod
