/*
 * Runs Pending() once per call, with no section function calling another.
 */
#include "world/framing/SectionFraming.h"

namespace sod::WorldGen {

void SectionTileFrameWithCheck(int, int, int, int) {
    Pending();
}

void SectionTileFrame(int, int, int, int) {
    Pending();
}

void RefreshSections(int, int, int, int) {
    Pending();
}

void RefreshSection(int, int) {
    Pending();
}

// Neither int& is assigned, so the caller's starting values survive the call.
void RefreshStrip(int, int, int, int, int&, int&) {
    Pending();
}

// The last four arguments are references, and the caller's values in them stay as they were.
void GetSectionBounds(int, int, int, int, int&, int&, int&, int&) {
    Pending();
}

} // namespace sod::WorldGen
