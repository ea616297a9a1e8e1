/*
 * Holds the process's one traffic counter, a static whose initialisation the language makes safe
 * across threads.
 */
#include "interface/elements/NetDiagnostics.h"

#include "framework/services/NetMode.h"

namespace sod::Main {

INetDiagnosticsUI& ActiveNetDiagnosticsUI() {
    static const std::unique_ptr<INetDiagnosticsUI> _activeNetDiagnosticsUI =
        dedServ ? std::make_unique<EmptyDiagnosticsUI>() : MakeNetDiagnosticsUI();
    return *_activeNetDiagnosticsUI;
}

} // namespace sod::Main
