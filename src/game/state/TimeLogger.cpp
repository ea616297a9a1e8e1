#include "game/state/TimeLogger.h"

#include <filesystem>

#include <zlib.h>

#include "base/core/Clock.h"
#include "framework/platform/files/SavePaths.h"
#include "game/chat/ChatHelper.h"

namespace sod::TimeLogger {
namespace {

/// Reports after which a maximum lapses.
constexpr int maxTimeDelay = 100;
constexpr int framesToLog = 600;

constexpr const char* kDrawNames[] = {
    "Drawing Solid Tiles", "Drawing Non-Solid Tiles", "Drawing Wall Tiles", "Drawing Underground Background",
    "Drawing Water Tiles", "Drawing Black Tiles",
};

constexpr const char* kDetailedNames[] = {
    "Finding color tiles",
    "Initial Map Update",
    "Finding Waterfalls",
    "Map Section Update",
    "Map Update",
    "Section Framing",
    "Sky Background",
    "Sun, Moon & Stars",
    "Surface Background",
    "Map",
    "Player Chat",
    "Water Target",
    "Background Target",
    "Black Tile Target",
    "Wall Target",
    "Non Solid Tile Target",
    "Waterfalls",
    "Solid Tile Target",
    "NPCs (Behind Tiles)",
    "NPC",
    "Projectiles",
    "Players",
    "Items",
    "Rain",
    "Gore",
    "Dust",
    "Water Target",
    "Interface",
    "Render Solid Tiles",
    "Render Non Solid Tiles",
    "Render Black Tiles",
    "Render Water/Wires",
    "Render Walls",
    "Render Backgrounds",
    "Drawing Wires",
    "Render layers up to Players",
    "Render Items/Rain/Gore/Dust/Water/Map",
    "Render Interface",
};

struct TimeLogData {
    float time = 0;
    float timeMax = 0;
    int resetMaxTime = 0;
    bool usedLastDraw = false;
    std::string logText;
};

Array<TimeLogData, 10> renderTimes;
Array<TimeLogData, 10> drawTimes;
Array<TimeLogData, 5> lightingTimes;
Array<TimeLogData, 40> detailedDrawTimes;

Stopwatch detailedDrawTimer;
double lastDetailedDrawTime = 0;

/// Open while the detailed log runs; it buffers by itself.
std::unique_ptr<gzFile_s, decltype(&gzclose)> logWriter(nullptr, gzclose);
int currentFrame = 0;
bool startLoggingNextFrame = false;
bool endLoggingThisFrame = false;

template <class... Values>
void AppendLine(fmt::format_string<const Values&...> format, const Values&... values) {
    if (logWriter) {
        gzputs(logWriter.get(), (fmt::format(format, values...) + "\n").c_str());
    }
}

void Announce(const std::string& text) {
    Main::NewText(text, 250, 250, 0);
}

void UpdateTime(std::span<TimeLogData> table, int index, double milliseconds) {
    if (index < 0 || index >= std::ssize(table)) {
        return;
    }
    TimeLogData& category = table[index];
    if (category.resetMaxTime > 0) {
        category.resetMaxTime--;
    } else {
        category.timeMax = 0;
    }
    category.time = ToFloat(milliseconds);
    const bool newMaximum = category.time > category.timeMax;
    if (newMaximum) {
        category.timeMax = category.time;
        category.resetMaxTime = maxTimeDelay;
    }
    category.usedLastDraw = true;
    AppendLine("    {0} : {1:.4f}ms {2}", category.logText, milliseconds, newMaximum ? " - New Maximum" : "");
}

float Total(std::span<const TimeLogData> table) {
    float total = 0;
    for (const TimeLogData& category : table) {
        total += category.time;
    }
    return total;
}

void OpenLog() {
    const std::string folder = Main::SavePath();
    std::error_code leftToOpen;
    std::filesystem::create_directories(folder, leftToOpen);
    logWriter.reset(gzopen((folder + "/SodhavenDrawLog.7z").c_str(), "wb"));
    currentFrame = 1;
    if (!logWriter) {
        Announce("Detailed logging could not be started.");
    }
}

void EndLoggedFrame() {
    AppendLine("End of Frame #{0}\n", currentFrame);
    if (std::exchange(endLoggingThisFrame, false)) {
        AppendLine("Logging ended early");
        currentFrame = framesToLog;
    }
    if (++currentFrame > framesToLog) {
        Announce("Detailed logging ended.");
        logWriter.reset();
    }
}

} // namespace

void Initialize() {
    logWriter.reset();
    startLoggingNextFrame = false;
    endLoggingThisFrame = false;
    detailedDrawTimer.Reset();
    for (int i = 0; i < std::ssize(renderTimes); i++) {
        renderTimes[i] = {.logText = fmt::format("Render #{0}", i)};
    }
    for (int i = 0; i < std::ssize(drawTimes); i++) {
        drawTimes[i] = {.logText = i < std::ssize(kDrawNames) ? kDrawNames[i] : ""};
    }
    for (int i = 0; i < std::ssize(lightingTimes); i++) {
        lightingTimes[i] = {.logText = i == 0 ? "Lighting Initialization" : fmt::format("Lighting Pass #{0}", i)};
    }
    for (int i = 0; i < std::ssize(detailedDrawTimes); i++) {
        const bool named = i < std::ssize(kDetailedNames);
        detailedDrawTimes[i] = {.logText = named ? kDetailedNames[i] : fmt::format("Unnamed detailed draw #{0}", i)};
    }
}

void Start() {
    const bool currentlyLogging = logWriter != nullptr;
    startLoggingNextFrame = !currentlyLogging;
    endLoggingThisFrame = currentlyLogging;
    if (!currentlyLogging) {
        Announce("Detailed logging started");
    }
}

void NewDrawFrame() {
    for (const auto table : std::initializer_list<std::span<TimeLogData>>{renderTimes, drawTimes, lightingTimes}) {
        for (TimeLogData& category : table) {
            category.usedLastDraw = false;
        }
    }
    if (std::exchange(startLoggingNextFrame, false)) {
        OpenLog();
    }
    AppendLine("Start of Frame #{0}", currentFrame);
    detailedDrawTimer.Restart();
    DetailedDrawReset();
}

void EndDrawFrame() {
    if (logWriter) {
        EndLoggedFrame();
    }
    detailedDrawTimer.Stop();
}

void RenderTime(int category, double milliseconds) {
    UpdateTime(renderTimes, category, milliseconds);
}

void DrawTime(int category, double milliseconds) {
    UpdateTime(drawTimes, category, milliseconds);
}

void LightingTime(int category, double milliseconds) {
    UpdateTime(lightingTimes, category, milliseconds);
}

void DetailedDrawReset() {
    lastDetailedDrawTime = detailedDrawTimer.Elapsed().TotalMilliseconds();
}

void DetailedDrawTime(int category) {
    if (category >= 0 && category < std::ssize(detailedDrawTimes)) {
        const double mark = lastDetailedDrawTime;
        DetailedDrawReset();
        UpdateTime(detailedDrawTimes, category, lastDetailedDrawTime - mark);
    }
}

float GetRenderTime(int category) {
    return renderTimes[category].time;
}

float GetRenderMax(int category) {
    return renderTimes[category].timeMax;
}

float GetDrawTime(int category) {
    return drawTimes[category].time;
}

float GetDrawTotal() {
    return Total(drawTimes);
}

float GetLightingTime(int category) {
    return lightingTimes[category].time;
}

float GetLightingTotal() {
    return Total(lightingTimes);
}

float GetDetailedDrawTime(int category) {
    return detailedDrawTimes[category].time;
}

float GetDetailedDrawTotal() {
    float total = 0;
    for (const TimeLogData& category : detailedDrawTimes) {
        total += category.usedLastDraw ? category.time : 0;
    }
    return total;
}

void MenuDrawTime(double milliseconds) {
    AppendLine("Menu Render Time : {0:.4f}", milliseconds);
}

void SplashDrawTime(double milliseconds) {
    AppendLine("Splash Render Time : {0:.4f}", milliseconds);
}

void MapDrawTime(double milliseconds) {
    AppendLine("Full Screen Map Render Time : {0:.4f}", milliseconds);
}

void DrawException(const std::exception& failure) {
    Log::Error(failure.what());
    AppendLine("{}", failure.what());
}

} // namespace sod::TimeLogger
