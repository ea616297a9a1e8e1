#include "game/saves/legacy/ItemRemapUtility.h"

#include "content/ids/ItemID.h"

namespace sod::ItemRemapUtility {
namespace {

constexpr int kLastPlainItem = 3929;
constexpr int kFirstConsoleItem = 10000;
constexpr int kLastConsoleItem = 10026;

struct Range {
    int first;
    int last;
    int newFirst;
};

constexpr Array kEngineItems{Range{4001, 4013, 10000}, Range{4021, 4031, 10013}, Range{4045, 4047, 10024}};

} // namespace

bool IsForbidden(int itemID) {
    return itemID < 0 || (itemID > kLastPlainItem && itemID < kFirstConsoleItem) || itemID > kLastConsoleItem;
}

int RemapNegativeItemID(int itemID) {
    if (itemID >= 0) {
        return itemID;
    }
    if (itemID < -48) {
        return ItemID::None;
    }
    // Six numbers in the middle run the other way.
    return itemID <= -25 ? itemID + 3528 : itemID <= -19 ? 3745 - itemID : itemID + 3522;
}

int RemapENGINEItemID(int itemID) {
    for (const Range& range : kEngineItems) {
        if (itemID >= range.first && itemID <= range.last) {
            return range.newFirst + itemID - range.first;
        }
    }
    return itemID;
}

int RemapENGINEMannequin(int frameX, int row) {
    // The slot is held in the hundreds.
    const int slot = frameX / 100;
    if ((row == 0 && slot >= 250 && slot <= 256) || (row == 1 && slot >= 250 && slot <= 255)) {
        return frameX + 50 * 100;
    }
    return row == 2 && slot >= 200 && slot <= 205 ? frameX + 100 * 100 : frameX;
}

int RemapItemID(int itemID, bool remapEngineItems) {
    int remapped = RemapNegativeItemID(itemID);
    if (remapEngineItems) {
        remapped = RemapENGINEItemID(remapped);
    }
    if (IsForbidden(remapped)) {
        Log::Warning("Forbidden item ID {} remapped to None", remapped);
        return ItemID::None;
    }
    return remapped;
}

} // namespace sod::ItemRemapUtility
