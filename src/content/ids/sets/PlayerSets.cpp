/*
 * Pairs the male and female player variants for switching and ordered selection, and marks which
 * item slots may be relayed. Slots are given as ranges, so CanRelay depends on the order of the
 * slot ids.
 */
#include "content/ids/PlayerSets.h"

// clang-format off
namespace sod::PlayerVariantID::Sets {

constexpr Array<bool, Count> Male = Factory.CreateBoolSet({
    MaleStarter, MaleSticker, MaleGangster, MaleCoat, MaleDress, MaleDisplayDoll,
});

// The mapping is symmetric: MaleCoat gives FemaleCoat and FemaleCoat gives MaleCoat, so applying
// it twice returns the start. New variants need both directions.
constexpr Array<int, Count> AltGenderReference = Factory.CreateIntSet(0, {
    {MaleStarter, FemaleStarter}, {FemaleStarter, MaleStarter}, {MaleSticker, FemaleSticker},
    {FemaleSticker, MaleSticker}, {MaleGangster, FemaleGangster}, {FemaleGangster, MaleGangster},
    {MaleCoat, FemaleCoat}, {FemaleCoat, MaleCoat}, {MaleDress, FemaleDress}, {FemaleDress, MaleDress},
    {MaleDisplayDoll, FemaleDisplayDoll}, {FemaleDisplayDoll, MaleDisplayDoll},
});

// Shares its order with VariantOrderFemale, so the same position holds the same outfit in both
// lists.
constexpr Array<int, 6> VariantOrderMale = IdList({
    MaleStarter, MaleSticker, MaleGangster, MaleCoat, MaleDress, MaleDisplayDoll,
});

constexpr Array<int, 6> VariantOrderFemale = IdList({
    FemaleStarter, FemaleSticker, FemaleGangster, FemaleCoat, FemaleDress, FemaleDisplayDoll,
});

} // namespace sod::PlayerVariantID::Sets
// clang-format on

namespace sod::PlayerItemSlotID {

// The first three banks and the trash stay between their owner and the host.
constexpr Array<bool, Count> CanRelay =
    SetFactory<Count>::CreateRangeSet({{Inventory0, Bank1_0 - 1}, {Bank4_0, Count - 1}});

} // namespace sod::PlayerItemSlotID
