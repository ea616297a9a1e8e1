/*
 * Stands between the game and the lighting engines. Each local user has a record with a mode and
 * the engines, and calls are passed on to the engine in use. Added light goes to every local user
 * who is in a world, while questions about light are answered by the current user's engine alone.
 * LightTiles drives that engine and first updates the global brightness, which many of the getters
 * multiply in. In the menu, several getters answer with full light or the unchanged colour without
 * asking an engine.
 */
#include "game/world/light/Lighting.h"

#include "content/ids/TorchID.h"
#include "framework/graphics/VertexColors.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/map/MapHelper.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/light/LegacyLighting.h"
#include "game/world/light/LightingEngine.h"
#include "game/world/light/TorchLight.h"

namespace sod::Lighting {
namespace {

/// Render workers ask too, so this must not write to the record.
ILightingEngine& EngineOf(LocalUserGameState& user) {
    // SetMode fills this in; until then the mode in the record decides.
    if (user._activeEngineVal != nullptr) {
        return *user._activeEngineVal;
    }
    if (user._mode == LightMode::Color) {
        return *user._newEngine;
    }
    return *user._legacyEngine;
}

ILightingEngine& Engine() {
    return EngineOf(LocalUserGameState::Current());
}

void AddToEveryUser(int x, int y, Vector3 color) {
    // Whoever is still in the menus sees no world, so their queue would only grow.
    for (const std::shared_ptr<LocalUser>& user : UserManagement::LocalUsers) {
        if (!user->GameState->gameMenu) {
            EngineOf(*user->GameState).AddLight(x, y, color);
        }
    }
}

Vector3 TorchLightOf(int torchID) {
    Vector3 color;
    TorchID::TorchColor(torchID, color.X, color.Y, color.Z);
    return color;
}

Color Truncated(Vector3 channels) {
    // Expects channels on a scale of 255 and drops fractions: 254.9 becomes 254, and 300 becomes
    // 255.
    return {Min(ToInt(channels.X), 255), Min(ToInt(channels.Y), 255), Min(ToInt(channels.Z), 255)};
}

void Store(Color& slice, Vector3 light) {
    slice = Truncated(light * 255 * GlobalBrightness);
}

void Store(Vector3& slice, Vector3 light) {
    // Nothing is capped here, so unlike a colour, a vector can stay above 1.
    slice = light * GlobalBrightness;
}

template <class Slice>
void NineSlices(int centerX, int centerY, std::span<Slice> slices) {
    // If index 8 is valid, so are the eight before it.
    CheckIndex(8, ToInt(slices.size()));
    const ILightingEngine& engine = Engine();
    for (int index = 0; index < 9; ++index) {
        // Goes row by row from the upper left: index 5 gives 5 % 3 - 1 = 1 and 5 / 3 - 1 = 0, the
        // tile to the right of the centre.
        Store(slices[index], engine.GetColor(centerX + index % 3 - 1, centerY + index / 3 - 1));
    }
}

template <class Slice>
void FourSlices(int centerX, int centerY, std::span<Slice> slices) {
    CheckIndex(3, ToInt(slices.size()));
    const ILightingEngine& engine = Engine();
    const auto sum = [](Vector3 light) { return light.X + light.Y + light.Z; };
    for (int index = 0; index < 4; ++index) {
        // The order is upper left, upper right, lower left, lower right. Each corner takes the
        // dimmer of its two neighbours, so one dark side is enough to darken it; at a tie the one
        // beside counts. The centre itself is not asked.
        const Vector3 beside = engine.GetColor(centerX + (index % 2 == 0 ? -1 : 1), centerY);
        const Vector3 aboveOrBelow = engine.GetColor(centerX, centerY + (index < 2 ? -1 : 1));
        Store(slices[index], sum(aboveOrBelow) < sum(beside) ? aboveOrBelow : beside);
    }
}

} // namespace

LightMode Mode() {
    return LocalUserGameState::Current()._mode;
}

// The engine has to be chosen before the Clear at the end, which reaches it through Engine(). With
// the counter at 0, a legacy cycle begins anew instead of going on from the middle.
void SetMode(LightMode mode) {
    LocalUserGameState& user = LocalUserGameState::Current();
    user._mode = mode;
    if (mode == LightMode::Color) {
        user._activeEngineVal = &*user._newEngine;
        if (user._legacyEngine.Exists()) {
            user._legacyEngine->Mode = 0;
        }
        OffScreenTiles = 20;
    } else if (mode >= LightMode::White && mode <= LightMode::Trippy) {
        user._activeEngineVal = &*user._legacyEngine;
        // The legacy engine counts its modes from 1, as its 0 means that the colour engine is in
        // use.
        user._legacyEngine->Mode = static_cast<int>(mode) + 1;
    }
    Main::renderCount() = 0;
    Main::renderNow() = false;
    Clear(); // What it saw last may lie in another world.
}

void NextLightMode() {
    const auto next = static_cast<LightMode>(static_cast<int>(Mode()) + 1);
    // Whatever lies past Color or out of range starts again at White.
    SetMode(next >= LightMode::White && next <= LightMode::Color ? next : LightMode::White);
}

// False in Trippy mode only; Retro answers true as well.
bool NotRetro() {
    return Mode() != LightMode::Trippy;
}

bool UsingNewLighting() {
    return Mode() == LightMode::Color;
}

bool UpdateEveryFrame() {
    return true;
}

void Initialize(bool resized) {
    // A change of size leaves the engines, the brightness and the mode as they are.
    if (resized) {
        return;
    }
    LocalUserGameState& user = LocalUserGameState::Current();
    GlobalBrightness = DEFAULT_GLOBAL_BRIGHTNESS;
    user._newEngine->Rebuild();
    if (user._legacyEngine.Exists()) {
        user._legacyEngine->Rebuild();
    }
    // Fills in a first mode; one that was set earlier is kept.
    if (user._activeEngineVal == nullptr) {
        SetMode(LightMode::Color);
    }
}

void UpdateGlobalBrightness() {
    // Depends on the state of the local player at this moment, so LightTiles calls it anew for
    // each area.
    GlobalBrightness = Main::LocalPlayer().blind ? BLIND_GLOBAL_BRIGHTNESS : DEFAULT_GLOBAL_BRIGHTNESS;
}

void LightTiles(int firstX, int lastX, int firstY, int lastY) {
    if (Main::gameMenu()) {
        return;
    }
    Main::render() = true;
    UpdateGlobalBrightness();
    // The last column and row are left out: 10 to 50 gives a width of 40. A reversed range becomes
    // 0, which LegacyLighting turns away without counting a frame.
    Engine().ProcessArea({firstX, firstY, Max(lastX - firstX, 0), Max(lastY - firstY, 0)});
}

void ResetLighting() {
    Main::mapMinX() = 0;
    Main::mapMinY() = 0;
    Main::mapMaxX() = 0;
    Main::mapMaxY() = 0;
    Main::updateMap() = false;
    Main::mapTime() = 0;
    MapHelper::changedCells.Mine().numUpdateTile = 0;
    // The legacy engine goes on with phase 1 at its next call.
    Main::renderCount() = 0;
}

void Clear() {
    Engine().Clear();
}

LightMap* GetLightMap(Rectangle& region) {
    return Engine().GetLightMap(region);
}

Rectangle GetScanRegion() {
    return Engine().GetScanRegion();
}

void AddLight(int i, int j, float r, float g, float b) {
    // The overloads that take a position end up here, so these conditions hold for them too.
    if (!Main::gamePaused && !Main::NetHostOnly()) {
        AddToEveryUser(i, j, {r, g, b});
    }
}

void AddLight(Vector2 position, float r, float g, float b) {
    AddLight(ToInt(position.X / kTileSize), ToInt(position.Y / kTileSize), r, g, b);
}

void AddLight(Vector2 position, Vector3 rgb) {
    AddLight(position, rgb.X, rgb.Y, rgb.Z);
}

void AddLight(Vector2 position, int torchID) {
    AddLight(position, TorchLightOf(torchID));
}

// Does not pass through the overload for plain colours, so it adds light during a pause as well.
void AddLight(int i, int j, int torchID, float lightAmount) {
    // A dedicated server never runs a cycle, so its queue would only grow.
    if (!Main::dedServ) {
        AddToEveryUser(i, j, TorchLightOf(torchID) * lightAmount);
    }
}

Color GetColor(int x, int y) {
    return Main::gameMenu() ? Color::White : Truncated(Engine().GetColor(x, y) * (GlobalBrightness * 255));
}

Color GetColor(Point tile) {
    return Main::gameMenu() ? Color::White : Color(Engine().GetColor(tile.X, tile.Y) * GlobalBrightness);
}

Color GetColor(int x, int y, Color color) {
    // The global brightness plays no part here: the given colour is scaled by the light alone.
    return Main::gameMenu() ? color : Color(Engine().GetColor(x, y) * color.ToVector3());
}

Color GetColor(Point tile, Color color) {
    return GetColor(tile.X, tile.Y, color);
}

Color GetColorClamped(int x, int y, Color color) {
    if (Main::gameMenu()) {
        return color;
    }
    const Vector3 light = Engine().GetColor(x, y);
    // Capped before it is multiplied, so strong light cannot lift a colour above itself: a channel
    // of 100 stays 100 in a light of 1.2, where GetColor would give about 120.
    return Color(Vector3(Min(light.X, 1.0f), Min(light.Y, 1.0f), Min(light.Z, 1.0f)) * color.ToVector3());
}

Vector3 GetColorVector3(int x, int y) {
    return Main::gameMenu() ? Vector3(1.0f) : Engine().GetColor(x, y);
}

Vector3 GetCountedLight(Point tile) {
    return Main::gameMenu() ? Vector3(1.0f) : Engine().GetCountedLight(tile.X, tile.Y);
}

// The mean of the channels: 0.9, 0.6 and 0.3 give 0.6 before the global brightness. The engine is
// asked in the menu too.
float Brightness(int x, int y) {
    const Vector3 light = Engine().GetColor(x, y);
    return (light.X + light.Y + light.Z) * GlobalBrightness / 3;
}

Vector3 GetSubLight(Vector2 position) {
    const ILightingEngine& engine = Engine();
    // Light belongs to the middle of a tile, so half a tile is taken off. A position of 3.5 tiles
    // becomes 3.0 and gets the light of tile 3 alone; 4.0 becomes 3.5 and mixes tiles 3 and 4
    // equally.
    const Vector2 tile = position / kTileSize - Vector2(0.5f, 0.5f);
    const int x = ToInt(tile.X);
    const int y = ToInt(tile.Y);
    const auto alongRow = [&](int row) {
        return Vector3::Lerp(engine.GetColor(x, row), engine.GetColor(x + 1, row), tile.X - ToFloat(x));
    };
    return Vector3::Lerp(alongRow(y), alongRow(y + 1), tile.Y - ToFloat(y));
}

void GetColor9Slice(int centerX, int centerY, std::span<Color> slices) {
    NineSlices(centerX, centerY, slices);
}

void GetColor9Slice(int centerX, int centerY, std::span<Vector3> slices) {
    NineSlices(centerX, centerY, slices);
}

void GetColor4Slice(int centerX, int centerY, std::span<Color> slices) {
    FourSlices(centerX, centerY, slices);
}

void GetColor4Slice(int centerX, int centerY, std::span<Vector3> slices) {
    FourSlices(centerX, centerY, slices);
}

void GetCornerColors(int centerX, int centerY, VertexColors& vertices, float scale) {
    const ILightingEngine& engine = Engine();
    const Vector3 center = engine.GetColor(centerX, centerY);
    // 63.75 is 255 / 4, which turns the sum of four tiles into their average on the scale of a
    // colour. Four tiles in full light give 255 when scale and brightness are 1.
    const float quarter = GlobalBrightness * scale * 63.75f;
    // Tiles that meet at a corner sum the same four tiles for it, so with equal scales their
    // colours match there and no seam shows.
    const auto corner = [&](int x, int y) {
        return Truncated((center + engine.GetColor(x, centerY) + engine.GetColor(centerX, y) + engine.GetColor(x, y)) *
                         quarter);
    };
    vertices.TopLeftColor = corner(centerX - 1, centerY - 1);
    vertices.TopRightColor = corner(centerX + 1, centerY - 1);
    vertices.BottomLeftColor = corner(centerX - 1, centerY + 1);
    vertices.BottomRightColor = corner(centerX + 1, centerY + 1);
}

} // namespace sod::Lighting
