/*
 * Keeps three independent cursor modes, two for touch and one for the mouse, each starting as
 * Item, with functions to load, save and reset them.
 */
#pragma once

namespace sod {

class Preferences;

class VirtualControllerInputState {
public:
    enum class CursorInputMode { Item, Global, Disabled, AlwaysOn };
    void LoadConfiguration(const Preferences& store);
    void SaveConfiguration(Preferences& store);
    void ResetConfiguration();
    CursorInputMode TouchAimAndUse = CursorInputMode::Item;
    CursorInputMode TouchSmartCursor = CursorInputMode::Item;
    CursorInputMode MouseSmartCursor = CursorInputMode::Item;
};

} // namespace sod
