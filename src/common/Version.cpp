/*
 * Gives the product name as a view of a literal, valid for the whole run.
 */
#include "common/Version.h"

namespace sod {

std::string_view ProductName() {
    return "Sodhaven";
}

} // namespace sod
