/*
 * Runs the title menu: an update step keeps the sky's clock, stars and backgrounds going, and a
 * draw step paints a drifting backdrop, then the page that menuMode calls for, then a hovered
 * button's name and the fade on top. Changing menuMode is what moves the user from page to page.
 * The clock, stars and clouds advance for the primary user alone, so that further local users do
 * not speed them up. Choosing a character leads to a waiting callback, a multiplayer session or
 * the list of worlds.
 */
#include "game/state/Menu.h"

#include "app/loop/MenuScreens.h"
#include "app/startup/Startup.h"
#include "base/core/SharedValue.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/PlayerSets.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/saves/SaveLists.h"
#include "game/saves/SavesForPlay.h"
#include "game/sky/Cloud.h"
#include "game/sky/Star.h"
#include "game/state/Backgrounds.h"
#include "game/state/CritterCages.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameEvents.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/time/WorldClock.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/light/Lighting.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/InGameNotificationsTracker.h"
#include "interface/menus/GUILogo.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/overlays/FrameRate.h"
#include "interface/overlays/MouseText.h"
#include "interface/overlays/TextInput.h"

namespace sod::Main {
namespace {

constexpr double kMenuDayRate = 33.88235294117647;
constexpr double kMenuNightRate = 30.857142857142858;

bool TimeRunsBackwards() {
    return ReadShared(WorldGen::drunkWorldGen) && !ReadShared(WorldGen::remixWorldGen);
}

void UpdateDrunkGeneration() {
    constexpr int kLargestNumber = 999'999'999;
    // Outweighs the 4 pixels that DrawTitleBackdrop adds, so with one draw to each update the view
    // slides 16 pixels to the left.
    if (ReadShared(WorldGen::remixWorldGen)) {
        screenPosition().X -= 20;
    }
    if (!ReadShared(WorldGen::drunkWorldGenText)) {
        return;
    }
    numClouds = rand().Next(100, 200);
    statusText = std::to_string(rand().Next(kLargestNumber));
    // Each round is a coin toss, so the text is one to four random numbers run together.
    for (int extra = 0; extra < 3; extra++) {
        if (rand().Next(2) == 0) {
            statusText += std::to_string(rand().Next(kLargestNumber));
        }
    }
}

void DropTitleStar() {
    if (!instance->IsActive || !hasFocus || (dayTime && !ReadShared(WorldGen::remixWorldGen))) {
        return;
    }
    if (rand().Next(12) != 0 && !TimeRunsBackwards()) {
        return;
    }
    // If the pick is hidden or already falling, no other star is tried in this update.
    if (Star& chosen = star[rand().Next(numStars)]; !chosen.hidden && !chosen.falling) {
        chosen.Fall();
    }
}

/// The forest changes at midnight and the rest at noon, when neither is on view.
void ChangeTitleBackgrounds() {
    if (WorldGen::gen || menuMode() == MenuModes::Title) {
        WriteShared(lockMenuBGChange, WorldGen::gen);
    }
    // With both changes marked as done, the end of the lock brings no late change: a flag must
    // first be cleared by the opposite half of the day.
    if (ReadShared(lockMenuBGChange)) {
        menuBGChangedDay = true;
        menuBGChangedNight = true;
        return;
    }
    (dayTime ? menuBGChangedDay : menuBGChangedNight) = false;
    // The flag tested at night is cleared by day and the other way round, and exchange stands last
    // so that it is set only after midnight. That gives one change a night. The corruption
    // background is read before the roll and put back after it.
    if (!dayTime && time >= nightLength / 2 && !std::exchange(menuBGChangedDay, true)) {
        const int corruption = WorldGen::corruptBG;
        RandomizeTitleBackgrounds();
        WorldGen::setBG(1, corruption);
    } else if (dayTime && time >= dayLength / 2 && !std::exchange(menuBGChangedNight, true)) {
        moonType = rand().Next(maxMoons);
        // The forest is kept across the roll in the same way. One roll is enough, as its forest is
        // thrown away.
        const int forest = WorldGen::treeBG1;
        WorldGen::RandomizeBackgrounds(rand());
        WorldGen::setBG(0, forest);
    }
}

void UpdateTitleClock() {
    // Backwards, a day passes at 1006 a step and a night at 6. Falling below 0 leads to the end of
    // a night in both cases, so day does not return this way. The tests below want a time past the
    // length, not equal to it, and so leave the moon alone.
    if (TimeRunsBackwards()) {
        time -= dayTime ? 1006 : 6;
        if (time < 0) {
            time = nightLength;
            dayTime = false;
        }
    } else {
        time += dayTime ? kMenuDayRate : kMenuNightRate;
    }
    if (dayTime && time > dayLength) {
        time = 0;
        dayTime = false;
    } else if (!dayTime && time > nightLength) {
        bloodMoon = false;
        time = 0;
        dayTime = !starGame;
        // Phases run from 0 to 6 here: 5 becomes 6, while 6 becomes 7 and is set to 0 at once.
        if (++moonPhase >= 7) {
            moonPhase = 0;
        }
    }
}

void DrawTitleBackdrop() {
    render() = false;
    sceneMetrics().Reset();
    drawingPlayerChat = false;
    if (IsPrimaryUser()) {
        chatMonitor.Clear();
    }
    screenLastPosition() = screenPosition();
    MenuXMovement = 4;
    if (alreadyGrabbingSunOrMoon && !starGame) {
        playOldTile = true;
    }
    Vector2& view = screenPosition();
    view.X = Abs(view.X + MenuXMovement) > 2.1474835e9f ? 0 : view.X + MenuXMovement;
    view.Y = ToFloat(worldSurface * kTileSize - screenHeight());
    if (IsPrimaryUser()) {
        Star::UpdateStars();
        Cloud::UpdateClouds();
    }
    DrawFPS();
    background() = 0;
    Deref(GUIInstance::Active).GUILogo->Draw();
}

/// Beside the pointer, as in a world.
void NamePictureButton() {
    // Taking the name also clears it, so a button has to set it in every frame in which it wants
    // the label.
    if (const std::string name = std::exchange(hoverItemName, {}); !name.empty()) {
        HoverItem = Item();
        MouseText(name);
        DrawPendingMouseText();
    }
}

void DrawFadeIn() {
    if (fadeCounter <= 0) {
        return;
    }
    fadeCounter--;
    // Alpha equals the colour, and both shrink with the counter. A counter of 61 becomes 60 and
    // gives about 127 of 255, or about 204 with quickSplash.
    const int shade = ToByte(ToFloat(fadeCounter) / (quickSplash ? 75 : 120) * 255);
    spriteBatch->Draw(TextureAssets::Fade.Value(), Rectangle(-200, -200, screenWidth() + 400, screenHeight() + 400),
                      Color(shade, shade, shade, shade));
}

} // namespace

void RandomizeTitleBackgrounds() {
    constexpr int kRarelyShownForest = 173;
    int rollsLeft = 3;
    // Stops at the first roll with another forest. After two rolls of the rare one the third
    // stands, whatever it is.
    do {
        WorldGen::RandomizeBackgrounds(rand());
    } while (--rollsLeft > 0 && treeBGSet1[0] == kRarelyShownForest);
}

void UpdateMenu() {
    if (ReadShared(WorldGen::drunkWorldGen)) {
        UpdateDrunkGeneration();
    }
    GraveyardVisualIntensity() = 0;
    playerInventory() = false;
    // The others play on while a guest chooses a character.
    if (!IsPrimaryUser()) {
        return;
    }
    gamePaused = false;
    thunderDelay = 0;
    lightning = 0;
    lightningSpeed = 0;
    InGameNotificationsTracker::Clear();
    exitScale = 0.8f;
    if (netMode == kSinglePlayer) {
        DropTitleStar();
        if (gameMenu()) {
            ChangeTitleBackgrounds();
        }
        if (!alreadyGrabbingSunOrMoon) {
            UpdateTitleClock();
        }
    } else if (NetClientOnly()) {
        UpdateTime();
    }
}

void DrawMenu() {
    RaiseEngineLoadOnce();
    if (AnimateCritterPages > 0 && !WorldGen::gen) {
        AnimateCritterPages--;
        const ScopedValue cagesOnView(critterCage, true);
        AnimateTiles_CritterCages();
    }
    DrawTitleBackdrop();
    // A blank menu lasts one frame: the backdrop is drawn without a page, and the next draw can
    // show the title.
    if (menuMode() == MenuModes::Blank) {
        menuMode() = MenuModes::Title;
    } else {
        DrawMenuScreen();
    }
    // Comes after the page, which may set the name in this frame, and before the fade, which has
    // to cover everything.
    NamePictureButton();
    DrawFadeIn();
    spriteBatch->End();
}

void SelectPlayer(const std::shared_ptr<PlayerFileData>& data) {
    Lighting::ResetLighting();
    if (pendingCharacterSelect) {
        // Emptied before the call, so the callback serves one choice and may itself install
        // another.
        std::exchange(pendingCharacterSelect, nullptr)(data);
        return;
    }
    GUIInstance& gui = Deref(GUIInstance::Active);
    ServerSideCharacter = false;
    if (menuMultiplayer) {
        data->SetAsActive();
        SoundEngine::PlaySound(SoundID::MenuOpen);
        // The request is used up here, so the next choice of a character goes to the lobby unless
        // joining is asked for again.
        if (std::exchange(autoJoin, false)) {
            Deref(MPSessionManager::Instance).BeginJoining(Netplay::ServerIPText, Netplay::ListenPort);
            StartClientGameplay();
            return;
        }
        menuMode() = MenuModes::Lobby;
        if (!QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
            gui.GUIMultiplayerLobby->Startup();
        }
        clrInput();
        Deref(MPSessionManager::Instance).OnPlayerSelected();
        return;
    }
    // Single play uses slot 0; the multiplayer branch leaves the index as it is.
    myPlayer() = 0;
    data->SetAsActive();
    LocalPlayer().position = Vector2::Zero;
    LoadWorlds();
    SoundEngine::PlaySound(SoundID::MenuOpen);
    menuMode() = MenuModes::WorldSelect;
    gui.GUIWorldSelectMenu->CreateIfEmpty();
}

void GoToWorldSelect() {
    // The table in MenuScreens.cpp has no row for this mode, so DrawMenuScreen draws no page for
    // it.
    menuMode() = MenuModes::InterfaceState;
}

void StartClientGameplay() {
    menuMode() = MenuModes::Status;
    // Without opened saves no connection is started.
    if (OpenSavesForPlay(false)) {
        Netplay::StartTcpClient();
    }
}

void OnTileChangeEvent(int x, int y, int count, TileChangeType eventType) {
    WorldGen::PlayLiquidChangeSound(eventType, x, y, count);
}

bool IsValidPlayerStyle(const Player& character) {
    return character.skinVariant != PlayerVariantID::MaleDisplayDoll &&
           character.skinVariant != PlayerVariantID::FemaleDisplayDoll;
}

} // namespace sod::Main
