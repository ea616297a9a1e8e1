/*
 * Handles category changes, drawing, backup and closing through Pending(); Backup saves nothing
 * for RestoreBackup to bring back.
 */
#include "input/keyboard/GUIKeyboardMappings.h"

namespace sod {

void GUIKeyboardMappings::SetCategory(MappingCategory) {
    Pending();
}

void GUIKeyboardMappings::Draw() {
    Pending();
}

void GUIKeyboardMappings::Backup() {
    Pending();
}

void GUIKeyboardMappings::RestoreBackup() {
    Pending();
}

void GUIKeyboardMappings::Close() {
    Pending();
}

} // namespace sod
