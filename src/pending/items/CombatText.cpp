/*
 * Combat text functions that call Pending() and alter no text entry themselves.
 */
#include "items/CombatText.h"

#include "common/core/Pending.h"

namespace sod {

// Returns Main::maxCombatText for every input, as does the string overload, so compare with that
// bound before using the result as an index.
int CombatText::NewText(Rectangle, Color, int, bool, bool) {
    Pending();
    return Main::maxCombatText;
}

int CombatText::NewText(Rectangle, Color, const std::string&, bool, bool) {
    Pending();
    return Main::maxCombatText;
}

void CombatText::UpdateCombatText() {
    Pending();
}

void CombatText::clearAll() {
    Pending();
}

void CombatText::Update() {
    Pending();
}

} // namespace sod
