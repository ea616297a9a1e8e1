// State of the in-game interface that all local users share.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/math/Vector2.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

class Item;

} // namespace sod

namespace sod::Main {

// The pointer.
inline bool blockMouse = false; ///< This tick's click is taken.
inline bool mouseText = false;  ///< Some hover text shows this frame.
inline bool HasInteractibleObjectThatIsNotATile = false;
inline bool bannerMouseOver = false;
inline bool unityMouseOver = false;
inline bool cancelWormHole = false;
inline bool KeyboardIsActive = false;
inline std::uint8_t instrumentMouseFixHack = 0;
inline int lastMouseDrawItem = 0;
inline bool InvisibleCursorForGamepad = true;
inline bool GamepadDisableCursorItemIconInner = true;

/// The cursor has a border.
bool ThickMouse();
/// The item icon beside the cursor is hidden because a gamepad is in use.
bool GamepadDisableCursorItemIcon();

/// Whether the smart cursor is on for the current user's way of input. "Wanted" and "is used" are the same switch.
bool SmartCursorIsUsed();
bool SmartCursorWanted();
void SetSmartCursorWanted(bool wanted);

/// Something in reach is picked out for smart interaction.
bool HasSmartInteractTarget();

/// Puts a town dweller's flag on the pointer, to be placed in a room.
void SetMouseNPC(int index, int type);
/// Puts the housing query on the pointer.
void SetMouseNPC_ToHousingQuery();

// Tooltips.
inline std::string hoverItemName;
inline std::string buffString;
inline int toolTipDistance = 6;
inline List<std::string> _requiredObjecsForCraftingText;
extern Item HoverItem;
extern Item tooltipPrefixComparisonItem;
extern Item clearItem;

// Inventory and crafting.
inline Array<float, 12> hotbarScale{1.0f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f};
inline float craftingAlpha = 1;
inline float armorAlpha = 1;
inline float exitScale = 0.8f;
inline float reforgeScale = 0.8f;
inline float iS = 1;
inline int invBottom = 210;
inline int EquipPageSelected = 0;
inline bool craftingHide = false;
inline bool recBigList = false;
inline int recStart = 0;
inline int _currentRecipeBeingCrafted = -1;
inline Array<float, kRecipeSlots> availableRecipeY{};

// The minimap.
inline float MapScale = 1;
inline int _minimapTopRightAnchorOffsetTowardsLeft = 52;
inline int _minimapTopRightAnchorOffsetTowardsBottom = 90;

// Typing.
inline bool drawingPlayerChat = false;
inline bool chatRelease = false;
inline std::string chatText;
inline bool inputTextEnter = false;
inline bool inputTextEscape = false;
inline int keyCount = 0;
inline Array<std::string, 10> keyString{};
inline Array<int, 10> keyInt{};
inline int textBlinkerCount = 0;
inline int textBlinkerState = 0;
inline int _openedFrame = -1;
inline int _maxCharaceters = -1;
/// Characters that the font cannot draw, to be taken out of typed text.
inline List<char32_t> removeChars;

// The last hints that the guide and the bartender gave.
inline int helpText = 0;
inline int BartenderHelpTextIndex = 0;

/// The smoothed place of the long mechanical worm's health bar.
inline Vector2 destroyerHB{};

// Hotkeys that must be released before they act again.
inline bool frameRelease = false;
inline bool toggleFullscreen = false;

/// Scratch for texts that are put together anew every frame.
inline std::string UIStringBuilder;

// Diagnostics.
inline bool drawDiag = false;
inline bool showItemOwner = false;
inline bool shouldDrawNetDiagnosticsUI = false;
inline std::string debugWords;

} // namespace sod::Main
