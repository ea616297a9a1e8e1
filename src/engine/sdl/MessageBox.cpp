/*
 * Puts a text into SDL's blocking message box, with no parent window.
 */
#include "engine/sdl/MessageBox.h"

#include <SDL.h>

namespace sod::engine {

void ShowMessageBox(const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Sodhaven", text.c_str(), nullptr);
}

} // namespace sod::engine
