#pragma once

namespace sod::WorldGen {

// Objects that hang from one cell above them. The placers take the cell below that anchor.

void Place1x2Top(int x, int y, int type, int style);
void Check1x2Top(int x, int j, int type);
void PlaceBanner(int x, int y, int type, int style = 0);
void CheckBanner(int x, int y, int type);
void PlaceChand(int x, int y, int type, int style = 0);
/// Checks a chandelier or a pigronata.
void CheckChand(int x, int y, int type);

/// Turns the separate chandelier types of old worlds into styles of the one type.
void FixChands();
void FixChand(int x, int y);

} // namespace sod::WorldGen
