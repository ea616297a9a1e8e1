#pragma once

// The one text beside the cursor. Requests are only stored; the last of a frame is drawn on top of the interface.

namespace sod {

class MouseTextCache {
public:
    /// Later requests of this frame are ignored.
    bool noOverride = false;
    bool isValid = false;
    std::string cursorText;
    int rare = 0;
    /// A character's difficulty, which has a colour of its own.
    std::uint8_t diff = 0;
    /// Anything but -1 brings the text closer to the cursor.
    int X = -1;
    int Y = -1;
    /// What the text is kept within, in place of the screen.
    int hackedScreenWidth = -1;
    int hackedScreenHeight = -1;
    std::string buffTooltip;
};

namespace Main {

/// While `HoverItem` is set, its tooltip is drawn in place of the text.
void MouseText(const std::string& cursorText, int rare = 0, std::uint8_t diff = 0, int hackedMouseX = -1,
               int hackedMouseY = -1, int hackedScreenWidth = -1, int hackedScreenHeight = -1);
void MouseText(const MouseTextCache& request);
void MouseTextNoOverride(const std::string& cursorText, int rare = 0, std::uint8_t diff = 0, int hackedMouseX = -1,
                         int hackedMouseY = -1, int hackedScreenWidth = -1, int hackedScreenHeight = -1);

// A name with a buff's description under it.
void MouseTextHackZoom(const std::string& text, const std::string& buffTooltip = {});
void MouseTextHackZoom(const std::string& text, int itemRarity, std::uint8_t diff = 0,
                       const std::string& buffTooltip = {});

/// Asks for `hoverItemName`, unless an item is being carried.
void ShowHoverItemName();

/// Draws the request, if there is one, and forgets it.
void DrawPendingMouseText(bool worldMouse = false);
void DiscardPendingMouseText();

} // namespace Main
} // namespace sod
