/*
 * Builds a new EmptyDiagnosticsUI per call and passes its ownership to the caller.
 */
#include "ui/elements/NetDiagnostics.h"

#include "common/core/Pending.h"

namespace sod {

std::unique_ptr<INetDiagnosticsUI> MakeNetDiagnosticsUI() {
    Pending();
    return std::make_unique<EmptyDiagnosticsUI>();
}

} // namespace sod
