/*
 * Maps flower packet item IDs to the plant styles they can produce. The style lists are file-local
 * objects with static storage, and the public table stores only pointers to them, so nobody owns
 * or frees the entries. An item that is not a flower packet yields nullptr, which callers must
 * check before dereferencing.
 */
#include "content/ids/ItemSets.h"

#include "content/ids/FlowerPacketInfo.h"

namespace sod::ItemID::Sets {
namespace {

const FlowerPacketInfo kBlue{.stylesOnPurity = {9, 16, 20}};
const FlowerPacketInfo kMagenta{.stylesOnPurity = {6, 30, 31, 32}};
const FlowerPacketInfo kPink{.stylesOnPurity = {7, 17, 33, 34, 35}};
const FlowerPacketInfo kRed{.stylesOnPurity = {19, 21, 22, 23, 39, 40, 41}};
const FlowerPacketInfo kYellow{.stylesOnPurity = {10, 11, 13, 18, 24, 25, 26}};
const FlowerPacketInfo kViolet{.stylesOnPurity = {12, 42, 43, 44}};
const FlowerPacketInfo kWhite{.stylesOnPurity = {14, 15, 27, 28, 29, 36, 37, 38}};
// The union of the seven colour lists above, 38 styles in all: 6 to 44 without 8. The colour lists
// do not overlap, so a new style belongs in one colour and here.
const FlowerPacketInfo kWild{.stylesOnPurity = {6,  7,  9,  10, 11, 12, 13, 14, 15, 16, 17, 18, 19,
                                                20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32,
                                                33, 34, 35, 36, 37, 38, 39, 40, 41, 42, 43, 44}};
// Styles 0 to 5 appear in no other packet, the wild one included.
const FlowerPacketInfo kTallGrass{.stylesOnPurity = {0, 1, 2, 3, 4, 5}};

} // namespace

// clang-format off
constexpr Array<const FlowerPacketInfo*, Count> flowerPacketInfo =
    Factory.CreateCustomSet<const FlowerPacketInfo*>(nullptr, {
    {FlowerPacketBlue, &kBlue}, {FlowerPacketMagenta, &kMagenta}, {FlowerPacketPink, &kPink},
    {FlowerPacketRed, &kRed}, {FlowerPacketYellow, &kYellow}, {FlowerPacketViolet, &kViolet},
    {FlowerPacketWhite, &kWhite}, {FlowerPacketWild, &kWild}, {FlowerPacketTallGrass, &kTallGrass},
});
// clang-format on

} // namespace sod::ItemID::Sets
