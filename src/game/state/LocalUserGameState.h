// The half of the game's state that differs between the users who share a device, and Main's accessors to it.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/core/OnDemand.h"
#include "base/math/Color.h"
#include "base/math/Point.h"
#include "base/math/Vector2.h"
#include "content/ids/Limits.h"
#include "game/state/LightMode.h"

namespace sod {

class AchievementManager;
class BigProgressBarSystem;
class Camera;
class Chest;
class CreativePowerManager;
class DroneCameraTracker;
class FavoritesFile;
class FileMetadata;
class Filter;
class GolfState;
class ILightingEngine;
class IPlayerResourcesDisplaySet;
class Item;
class ItemShopSellbackHelper;
class LegacyLighting;
class LightingEngine;
class LockOnHelperStaticData;
class MinimapFrame;
class MouseState;
class MouseTextCache;
class Player;
class PlayerFileData;
class PopupText;
class Preferences;
class Rain;
class SceneMetrics;
class ScreenPostProcessor;
class Stopwatch;
class Texture2D;
class TileObjectPreviewData;
class TriggersPack;
struct UserSettings;
class WaterfallManager;
class WindGrid;
class WorldMap;
class WorldSections;

inline constexpr int kRecipeSlots = 3000;
/// The kinds of tile that are drawn in a pass of their own, and how many of each one frame can hold.
inline constexpr int kSpecialTileKinds = 13;
inline constexpr int kSpecialTilesPerKind = 9000;

using ShopChests = Array<Chest, Main::MaxShopIDs>;
using RainDrops = Array<Rain, Main::maxRain + 1>;
using PopupTexts = Array<PopupText, Main::maxItemText>;
using SpecialTilePositions = Array<Array<Point, kSpecialTilesPerKind>, kSpecialTileKinds>;
using TileCoordFlags = std::map<int, bool>;

namespace Main {

inline constexpr float mapMinimapDefaultScale = 1.05f;

} // namespace Main

/// One per local user. Each thread has one current record, which Main's per-user accessors read and write.
class LocalUserGameState {
public:
    /// The calling thread's current record; null until a user is made current on it.
    static constinit inline thread_local LocalUserGameState* Instance = nullptr;

    /// The calling thread's current record. Throws when the thread has none.
    static LocalUserGameState& Current() {
        if (Instance == nullptr) [[unlikely]] {
            ThrowNoCurrentUser();
        }
        return *Instance;
    }

#define SOD_USER_VALUE(Type, name, ...) Type name{__VA_ARGS__};
#define SOD_USER_ARRAY(Type, length, name) Array<Type, length> name{};
#define SOD_USER_OBJECT(Type, name) OnDemand<Type> name;
#include "game/state/UserStateFields.inc"
#undef SOD_USER_VALUE
#undef SOD_USER_ARRAY
#undef SOD_USER_OBJECT

    // What follows is offered by the classes it belongs to, not by Main.

    // Save files.
    std::shared_ptr<PlayerFileData> ActivePlayerFileData;
    std::shared_ptr<FavoritesFile> _localFavoriteData;
    /// The favourites have been loaded.
    bool StateInitialised = false;
    /// Held while the map file is written.
    std::recursive_mutex MapHelperIOLock;

    // Journey mode.
    OnDemand<sod::CreativePowerManager> CreativePowerManager;

    // Input.
    OnDemand<TriggersPack> Triggers;
    OnDemand<MouseState> MouseInfo;
    OnDemand<MouseState> MouseInfoOld;
    OnDemand<sod::LockOnHelperStaticData> LockOnHelperStaticData;
    int MouseX = 0;
    int MouseY = 0;
    int PreUIX = 0;
    int PreUIY = 0;
    int PreLockOnX = 0;
    int PreLockOnY = 0;
    int ScrollWheelValue = 0;
    int ScrollWheelValueOld = 0;
    int ScrollWheelDelta = 0;
    bool LockGamepadTileUseButton = false;
    bool SwapBumpersTriggers = false;

    // The player's reach, jump and building.
    int taxRate = 3600;
    int tileRangeX = 5;
    int tileRangeY = 4;
    int tileTargetX = 0;
    int tileTargetY = 0;
    int jumpHeight = 15;
    float jumpSpeed = 5.01f;
    int BlockInteractionWithProjectiles = 3;
    bool lastPound = true;
    int musicNotes = 6;
    bool SmartBlocksEnabled = false;
    bool SmartAxeAfterPickaxe = true;
    OnDemand<TileObjectPreviewData> objectPreview;

    // Item slots and content.
    bool DisableLeftShiftTrashCan = true;
    bool HighlightNewItems = true;
    bool DisableQuickTrash = false;
    bool ChildSafetyDisabled = true;

    // Tile drawing.
    Array<int, kSpecialTileKinds> _specialsCount{};
    OnDemand<SpecialTilePositions> _specialPositions;
    OnDemand<WindGrid> _windGrid;
    bool _shouldShowInvisibleBlocks = false;
    bool _shouldShowInvisibleBlocks_LastFrame = false;

    // Lighting. The engine in use is one of the two, chosen on first use.
    LightMode _mode = LightMode::Color;
    OnDemand<LightingEngine> _newEngine;
    OnDemand<LegacyLighting> _legacyEngine;
    ILightingEngine* _activeEngineVal = nullptr;

    // Post-processing. The cameras own the processors, and the filter manager the filters.
    bool ScreenPostProcessor_Enabled = false;
    List<ScreenPostProcessor*> ScreenPostProcessor_Instances;
    List<ScreenPostProcessor*> ScreenPostProcessor_UIInstances;
    List<Filter*> ScreenPostProcessor_Filters;
    int ScreenPostProcessor_countUpdate = 0;
    int ScreenPostProcessor_renderCheck = 0;

private:
    [[noreturn]] static void ThrowNoCurrentUser();
};

/// Makes a record current on this thread until the scope ends.
class [[nodiscard]] UserStateScope {
public:
    explicit UserStateScope(LocalUserGameState& state)
        : _previous(std::exchange(LocalUserGameState::Instance, &state)) {}
    ~UserStateScope() { LocalUserGameState::Instance = _previous; }
    UserStateScope(const UserStateScope&) = delete;
    UserStateScope& operator=(const UserStateScope&) = delete;

private:
    LocalUserGameState* _previous;
};

// Each accessor returns a reference into the current record; never keep it across a swap of users. Those of objects
// are templates only so that the object's type need be complete where they are called, not here.
namespace Main {

#define SOD_USER_VALUE(Type, name, ...)                                                                                \
    inline Type& name() {                                                                                              \
        return LocalUserGameState::Current().name;                                                                     \
    }
#define SOD_USER_ARRAY(Type, length, name)                                                                             \
    inline Array<Type, length>& name() {                                                                               \
        return LocalUserGameState::Current().name;                                                                     \
    }
#define SOD_USER_OBJECT(Type, name)                                                                                    \
    template <class Object = Type>                                                                                     \
    Object& name() {                                                                                                   \
        OnDemand<Object>& slot = LocalUserGameState::Current().name;                                                   \
        return *slot;                                                                                                  \
    }
#include "game/state/UserStateFields.inc"
#undef SOD_USER_VALUE
#undef SOD_USER_ARRAY
#undef SOD_USER_OBJECT

/// The file entry of the character being played; a blank one until a character is chosen.
template <class Entry = PlayerFileData>
std::shared_ptr<Entry>& ActivePlayerFileData() {
    std::shared_ptr<Entry>& entry = LocalUserGameState::Current().ActivePlayerFileData;
    if (!entry) {
        entry = std::make_shared<Entry>();
    }
    return entry;
}

/// The user's favourites file, made but not read on first use.
FavoritesFile& LocalFavoriteData();

} // namespace Main
} // namespace sod
