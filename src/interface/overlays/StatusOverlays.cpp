// The frame rate, the death notice, the invasion's progress and the developer's timing table.
#include "content/assets/Asset.h"
#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/state/DeviceSettings.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldTime.h"
#include "game/texts/Lang.h"
#include "game/world/liquid/Liquid.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIEvents.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUIWorldOperationProgress.h"
#include "interface/overlays/BigProgressBarSystem.h"
#include "interface/overlays/FrameRate.h"
#include "interface/overlays/LayerBodies.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

struct InvasionLook {
    int icon;
    // The key of a text, looked up when it is drawn.
    std::string_view title;
    Color panel;
};

/// By `Main::invasionProgressIcon`, from 1.
constexpr InvasionLook kInvasions[] = {
    {ExtrasID::EventIconFrostMoon, InterfaceText::FrostMoon, {64, 109, 164}},
    {ExtrasID::EventIconPumpkinMoon, InterfaceText::PumpkinMoon, {112, 86, 114}},
    {ExtrasID::EventIconOldOnesArmy, "SiegeWarden.InvasionProgressTitle", {88, 0, 160}},
    {ExtrasID::EventIconGoblinArmy, InterfaceText::GoblinArmy, {94, 72, 131}},
    {ExtrasID::EventIconSnowLegion, InterfaceText::FrostLegion, {173, 135, 140}},
    {ExtrasID::EventIconPirateInvasion, InterfaceText::PirateRaid, {148, 122, 72}},
    {ExtrasID::EventIconMartianMadness, InterfaceText::MartianInvasion, {165, 160, 155}},
};

// Runs once for each drawn frame and moves the opacity towards 1 while display time is left, and
// towards 0 after that.
void FadeInvasionPanel() {
    // The values of `Main::invasionProgressMode()`, from 0.
    enum { Never, WhileReported, WhileNear };
    int& ticksLeft = Main::invasionProgressDisplayLeft;
    if (Main::invasionProgressMode() == WhileNear && Main::invasionProgressNearInvasion()) {
        // Topped up in every frame near the invasion, so the panel stays for about 160 ticks after
        // the player has left. A longer time that is already running is not cut short.
        ticksLeft = Max(ticksLeft, 160);
    }
    // A pause stops the countdown, but the fading below goes on.
    if (!Main::gamePaused) {
        ticksLeft = Max(ticksLeft - Main::ticksInFrame, 0);
    }

    // Twenty ticks from nothing to full. Counting ticks and not frames keeps the speed the same at
    // any frame rate.
    const float step = 0.05f * ToFloat(Main::ticksInFrame);
    Main::invasionProgressAlpha = Clamp(Main::invasionProgressAlpha + (ticksLeft > 0 ? step : -step), 0.0f, 1.0f);
    // Comes last to undo what was worked out above, so the panel is gone in the very frame in
    // which it is turned off.
    if (Main::invasionProgressMode() == Never) {
        ticksLeft = 0;
        Main::invasionProgressAlpha = 0;
    }
}

std::string InvasionProgressText() {
    // A maximum of zero means that there is no goal, and must not be divided by. Otherwise 30 of
    // 120 gives 25%.
    const bool hasGoal = Main::invasionProgressMax != 0;
    const std::string percent =
        fmt::format("{}%", hasGoal ? ToInt(Main::invasionProgress * 100.0f / Main::invasionProgressMax) : 0);
    // Without waves there is just the percentage to tell, and without a goal nothing at all. With
    // waves the points stand in for a missing percentage.
    if (Main::invasionProgressWave < 1) {
        return hasGoal ? Language::GetTextValue("Game.WaveCleared", percent) : std::string();
    }
    return Language::GetTextValue("Game.WaveMessage", Main::invasionProgressWave,
                                  hasGoal ? percent
                                          : Language::GetTextValue("Game.InvasionPoints", Main::invasionProgress));
}

void DrawInvasionProgress() {
    // -1 stands for no invasion; the fading then rests too.
    if (Main::invasionProgress == -1) {
        return;
    }
    FadeInvasionPanel();
    if (Main::invasionProgressAlpha == 0) {
        return;
    }

    // Icons count from 1 and the table from 0. Any other number gets the goblin icon on white,
    // without a title.
    const bool known = Main::invasionProgressIcon >= 1 && Main::invasionProgressIcon <= std::ssize(kInvasions);
    const InvasionLook look = known ? kInvasions[Main::invasionProgressIcon - 1]
                                    : InvasionLook{ExtrasID::EventIconGoblinArmy, {}, Color::White};
    // The last value runs from just above 0.5 up to 1, an alpha of 0.2 giving 0.6.
    GUIInstance::Active->GUIEvents->DrawInvasionInfo(
        known ? look.panel * 0.5f : look.panel, known ? Language::GetTextValue(look.title) : std::string(),
        InvasionProgressText(), TextureAssets::Extra[look.icon].Value(), Main::invasionProgressAlpha * 0.5f + 0.5f);
}

void Print(std::string_view text, int x, int y) {
    Main::spriteBatch->DrawString(FontAssets::MouseText.Value(), text, Vector2(x, y), Color::White);
}

// Label, time and slowest time stand in columns at 20, 180 and 240; without a slowest time the
// last stays empty.
void PrintTiming(std::string_view label, int y, float milliseconds, std::optional<float> slowest = {}) {
    Print(label, 20, y);
    Print(fmt::format("{:.2f}ms", milliseconds), 180, y);
    if (slowest) {
        Print(fmt::format("{:.2f}ms", *slowest), 240, y);
    }
}

// Turns each axis into a percentage, so -0.5 reads -50.00%, padded to ten characters.
void PrintStick(std::string_view label, int y, Vector2 stick) {
    Print(fmt::format("{}{:<10} ,   {:<10}", label, fmt::format("{:.2f}%", stick.X * 100),
                      fmt::format("{:.2f}%", stick.Y * 100)),
          20, y);
}

} // namespace

void Main::DrawFPS() {
    SpriteBatch& batch = *Main::spriteBatch;
    if (Main::showFrameRate()) {
        const std::string text =
            fmt::format("{}({})({}%)", Main::frameRate, Liquid::numLiquid + LiquidBuffer::numLiquidBuffer,
                        ToInt(Main::gfxQuality() * 100));
        // At the top in the main menu, unless the interface is being edited there, and otherwise
        // just above the bottom edge.
        const int y =
            Main::gameMenu() && !GUIInstance::Active->GUIInterfaceEdit->Enabled ? 4 : Main::screenHeight() - 18;
        batch.DrawString(FontAssets::MouseText.Value(), text, Vector2(4, y), {255, 255, 255, 127}, 0, {}, 0.75f);
    }

    // Ends the batch and begins another even when no frame rate is shown, so one must be open on
    // entry and one is open on return. The flag is read before the end to be handed on to the new
    // batch.
    const bool deferred = batch.BatchDeffered;
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, false, deferred);
}

void Main::DrawInterface_35_YouDied() {
    const Player& player = Main::LocalPlayer();
    if (!player.dead) {
        return;
    }
    const Color color = player.GetDeathAlpha(Color::Transparent);
    // Centred across the screen, with `y` counted from its middle. The width is measured at the
    // scale used for drawing, or smaller text would stand off centre.
    const auto draw = [&](const Asset<SpriteFont>& font, const std::string& text, int y, float scale = 1) {
        const float width = font.Value()->MeasureString(text, scale).X;
        Main::spriteBatch->DrawString(font.Value(), text,
                                      Vector2(Main::screenWidth() / 2 - width / 2, Main::screenHeight() / 2 + y), color,
                                      0, {}, scale);
    };
    draw(FontAssets::DeathText, Language::GetTextValue(InterfaceText::Slain), -60);
    if (player.lostCoins > 0) {
        draw(FontAssets::MouseText, Language::GetTextValue("Game.DroppedCoins", player.lostCoinString), -10);
    }
    // Moves down to make room for the line about the coins.
    const int lastLine = player.lostCoins > 0 ? 34 : 10;
    if (player.difficulty == PlayerDifficultyID::Hardcore) {
        draw(FontAssets::MouseText, Language::GetTextValue("Game.GoneForGood"), lastLine);
    } else {
        // Sixty ticks make a second, and one is added so that the countdown ends at 1 and not at
        // 0: 599 ticks show 10, and 59 show 1.
        draw(FontAssets::DeathText, Language::GetTextValue("Game.RespawnInSuffix", player.respawnTimer / 60 + 1),
             lastLine, 0.7f);
    }
}

void Main::DrawInterface_15_InvasionProgressBars() {
    GUIInstance::Active->GUIWorldOperationProgress->Draw();
    DrawInvasionProgress();
    if (Main::HealthBarDrawSettings != 0) {
        Main::BigBossProgressBar().Draw(*Main::spriteBatch);
    }
}

void Main::DrawInterface_18_DiagnoseVideo() {
    // The place of a label is the number handed to `TimeLogger`, here and for the lighting below,
    // so the order must match the one in which the times are logged.
    static constexpr std::string_view kDrawSteps[] = {
        "Solid Tiles:", "Misc. Tiles:", "Walls Tiles:", "Background Tiles:", "Water Tiles:", "Black Tiles:"};
    static constexpr std::string_view kLightingSteps[] = {
        "Lighting Init:", "Lighting Phase #1:", "Lighting Phase #2:", "Lighting Phase #3", "Lighting Phase #4"};
    if (!Main::drawDiag) {
        return;
    }

    if (PlayerInput::UsingGamepad()) {
        PrintStick("Gamepad Left Thumbstick  : ", 160, PlayerInput::GamepadThumbstickLeft);
        PrintStick("Gamepad Right Thumbstick: ", 176, PlayerInput::GamepadThumbstickRight);
    }
    // Lines are 16 apart. Six steps from 220 end at 300, and the total follows at 316; five
    // lighting steps from 346 end at 410, with their total at 426. Another step would run into the
    // total unless everything below moves down.
    for (int step = 0; step < std::ssize(kDrawSteps); step++) {
        PrintTiming(kDrawSteps[step], 220 + 16 * step, TimeLogger::GetDrawTime(step));
    }
    PrintTiming("Total Render:", 316, TimeLogger::GetDrawTotal());
    for (int step = 0; step < std::ssize(kLightingSteps); step++) {
        PrintTiming(kLightingSteps[step], 346 + 16 * step, TimeLogger::GetLightingTime(step));
    }
    PrintTiming("Total Lighting:", 426, TimeLogger::GetLightingTotal());
    // The one group that also shows the slowest time of each step. It ends at 520, which leaves a
    // line free before the update at 552.
    for (int step = 0; step < 5; step++) {
        PrintTiming(fmt::format("Render #{}:", step), 456 + 16 * step, TimeLogger::GetRenderTime(step),
                    TimeLogger::GetRenderMax(step));
    }
    PrintTiming("Update:", 552, Main::upTimer, Main::upTimerMax);
}

} // namespace sod
