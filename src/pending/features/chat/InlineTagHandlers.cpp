/*
 * Measures and prints the tags that stand inside chat text, for controller axes and buttons, touch
 * controls, keyboard keys and items. The handlers come in pairs, one function to measure and one
 * to print, with matching position and size parameters. Each calls Pending and returns false.
 */
#include "features/chat/InlineTagHandlers.h"

namespace sod {

// The int and Vector2 references are left as the caller set them, here and in the other handlers,
// so they must hold sensible values before the call.
bool ControlsAxisTagHandler::MeasureInline(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsAxisTagHandler::PrintInline(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsButtonTagHandler::MeasureInline(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsButtonTagHandler::PrintInline(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

// The mapping forms take the same arguments as the plain button forms and give the same result.
bool ControlsButtonTagHandler::MeasureInlineMapping(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsButtonTagHandler::PrintInlineMapping(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&,
                                                  Vector2&) {
    Pending();
    return false;
}

bool ControlsTouchTagHandler::MeasureInline(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsTouchTagHandler::PrintInline(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsTouchAxisHandler::MeasureInline(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsTouchAxisHandler::PrintInline(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

// The keyboard pair also takes a font, which the button pair does not.
bool ControlsKeyboardTagHandler::MeasureInlineMapping(const SpriteFont&, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ControlsKeyboardTagHandler::PrintInlineMapping(SpriteBatch&, const SpriteFont&, Vector2, Color, float,
                                                    std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ItemTagHandler::MeasureInline(std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

bool ItemTagHandler::PrintInline(SpriteBatch&, Vector2, Color, float, std::string_view, int, int&, Vector2&) {
    Pending();
    return false;
}

} // namespace sod
