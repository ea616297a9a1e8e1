#pragma once

namespace sod::WorldGen {

/// Places by the bottom-right cell, or the top-right one for what hangs. Styles run down the sheet.
void Place2x2(int x, int y, int type, int style);
bool CanPlaceSink(int x, int y, int type, int style);
/// Boulders and their kin break into projectiles.
void Check2x2(int i, int j, int type);

/// Places by the bottom-left cell. Styles run across the sheet.
bool Place2x2Horizontal(int x, int y, int type, int Style = 0);

/// Places a cooking pot or a pumpkin by its bottom-right cell.
void Place2x2Style(int x, int y, int type, int style = 0);
void Check2x2Style(int i, int j, int type);

/// Places a music box or a jack-o'-lantern, switched off, by its bottom-left cell.
void PlaceMB(int x, int y, int type, int style);
void CheckMB(int i, int j, int type);

} // namespace sod::WorldGen
