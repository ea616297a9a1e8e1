/*
 * Loads the player's options from a binary file into the game's settings variables and key
 * bindings, and can put a table of key bindings back to built-in defaults. Loading is a single
 * forward pass: the opener checks the version number, then the reader takes the fields in file
 * order and stores values as it goes. The fields carry no names, so a read that is added, dropped
 * or moved shifts everything after it.
 */
#include "unwired/app/settings/LegacySettings.h"

#include "content/localization/LanguageManager.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "game/state/DeviceSettings.h"
#include "game/state/DisplayMode.h"
#include "game/state/LightMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/UserSettings.h"
#include "game/world/light/Lighting.h"

namespace sod::Main {
namespace {

// The order of the list is the order of the names in the file.
void ReadKeyNames(BinaryReader& reader, std::initializer_list<std::string*> keys) {
    for (std::string* key : keys) {
        *key = reader.ReadString();
    }
}

void ReadLegacySettings(BinaryReader& reader, int version) {
    clientUUID = reader.ReadString();
    const bool fullscreen = reader.ReadBoolean();
    mouseColor().R = reader.ReadByte();
    mouseColor().G = reader.ReadByte();
    mouseColor().B = reader.ReadByte();
    soundVolume() = reader.ReadSingle();
    if (version >= 90) {
        ambientVolume() = reader.ReadSingle();
    }
    musicVolume() = reader.ReadSingle();
    ReadKeyNames(reader, {&cUp, &cDown, &cLeft, &cRight, &cJump, &cThrowItem, &cInv, &cHeal, &cMana, &cBuff, &cHook});
    caveParallax() = reader.ReadSingle();
    // Unused bytes must still be consumed, or the width below would start at the wrong byte.
    reader.Skip(version >= 91 ? 2 : 1);
    // The width gets its own statement because C++ does not fix the order in which arguments are
    // evaluated; two reads inside the call could swap width and height.
    const int width = reader.ReadInt32();
    SetDisplayMode(width, reader.ReadInt32(), fullscreen);
    autoSave() = reader.ReadBoolean();
    // Keeps the cast within 0 to 2: a stored 7 becomes 2, and -1 becomes 0.
    autoPause() = static_cast<AutoPauseMode>(Clamp(reader.ReadInt32(), 0, 2));
    showItemText() = reader.ReadBoolean();
    cTorch = reader.ReadString();
    Lighting::SetMode(static_cast<LightMode>(Min<int>(reader.ReadByte(), 3)));
    qaStyle() = reader.ReadByte();
    BackgroundEnabled() = reader.ReadBoolean();
    const int language = reader.ReadByte();
    // A stored 0 asks for a language to be picked, yet is still passed on to `SetLanguage`.
    _needsLanguageSelect = language == 0;
    LanguageManager::Instance().SetLanguage(language);
    mapEnabled() = reader.ReadBoolean();
    ReadKeyNames(reader, {&cMapStyle, &cMapFull, &cMapZoomIn, &cMapZoomOut, &cMapAlphaUp, &cMapAlphaDown});
    reader.Skip(version >= 89 ? 4 : 0);
    if (version >= 100) {
        cSmart = reader.ReadString();
        cSmartCursorModeIsToggleAndNotHold() = reader.ReadBoolean();
    }
    if (version >= 107) {
        invasionProgressMode() = reader.ReadByte();
    }
    if (version >= 111) {
        reader.Skip(1);
        placementPreview() = reader.ReadBoolean();
    }
    // Comes last, so a file that breaks off earlier never gets here.
    SetFullScreen(fullscreen);
}

} // namespace

void OpenLegacySettings() {
    constexpr int kOldestVersion = 68;
    const std::string path = SavePath() + "/config.dat";
    if (!FileManager::Exists(path)) {
        return;
    }
    // Reading past the end lands in the handler below; settings assigned before that keep their
    // new values.
    try {
        BinaryReader reader(FileManager::ReadAllBytes(path));
        if (const int version = reader.ReadInt32(); version >= kOldestVersion) {
            ReadLegacySettings(reader, version);
        }
    } catch (const std::exception& failure) {
        Log::Warning("{} cannot be read to its end: {}", path, failure.what());
    }
}

void ResetKeyBindings() {
    // Pointers let the loop write to the bindings themselves. The map keys are not in this table
    // and keep their values.
    const std::pair<std::string*, const char*> defaults[] = {
        {&cUp, "W"},
        {&cDown, "S"},
        {&cLeft, "A"},
        {&cRight, "D"},
        {&cJump, "Space"},
        {&cThrowItem, "T"},
        {&cInv, "Escape"},
        {&cHeal, "H"},
        {&cMana, "J"},
        {&cBuff, "B"},
        {&cHook, "E"},
        {&cTorch, "LeftShift"},
        {&cSmart, "LeftControl"},
        {&cMount, "R"},
    };
    for (const auto& [binding, key] : defaults) {
        *binding = key;
    }
}

} // namespace sod::Main
