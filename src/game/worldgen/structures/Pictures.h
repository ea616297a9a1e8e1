// Choosing the paintings of generated rooms, and keeping them apart.
#pragma once

namespace sod {

struct PaintingEntry {
    int tileType = 0;
    int style = 0;
};

namespace WorldGen {

/// For the dungeon's brick walls.
PaintingEntry RandPictureTile();
/// For the dungeon's slab and tile walls.
PaintingEntry RandBonePicture();
PaintingEntry RandHellPicture();
PaintingEntry RandHousePicture();
PaintingEntry RandHousePictureDesert();

/// Whether any tile is too close for a picture at the cell.
bool nearPicture(int x, int y);
/// Whether another large picture is too close.
bool nearPicture2(int x, int y);

} // namespace WorldGen

} // namespace sod
