/*
 * Receives a mapping category change without storing the category.
 */
#include "interface/input/controller/GUIControllerMappings.h"

namespace sod {

void GUIControllerMappings::SetCategory(MappingCategory) {
    Pending();
}

} // namespace sod
