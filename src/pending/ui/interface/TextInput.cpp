/*
 * Text input for signs and chests, as two separate entry points without arguments.
 */
#include "ui/interface/TextInput.h"

namespace sod {

void Main::InputTextSign() {
    Pending();
}

void Main::InputTextChest() {
    Pending();
}

} // namespace sod
