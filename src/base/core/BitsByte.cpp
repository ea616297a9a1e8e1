/*
 * Packs flags seven to a byte, with the top bit announcing another byte, and reads such a chain
 * back until that bit is clear.
 */
#include "base/core/BitsByte.h"

#include "base/core/BinaryReader.h"

namespace sod {
namespace {

constexpr int kFlagsPerByte = 7;
constexpr int kMoreFollows = 7;

} // namespace

List<BitsByte> BitsByte::ComposeBitsBytesChain(bool optimizeLength, std::span<const bool> flags) {
    const int flagCount = ToInt(flags.size());
    // Rounds up: 8 flags need (8 + 6) / 7 = 2 bytes.
    List<BitsByte> chain((flagCount + kFlagsPerByte - 1) / kFlagsPerByte);
    for (int i = 0; i < flagCount; i++) {
        chain[i / kFlagsPerByte][i % kFlagsPerByte] = flags[i];
    }
    // Trimming precedes the continuation bits, because whichever byte ends up last must not
    // announce another.
    while (optimizeLength && chain.Count() > 1 && chain.Last().value == 0) {
        chain.Pop();
    }
    for (int i = 0; i < chain.Count() - 1; i++) {
        chain[i][kMoreFollows] = true;
    }
    return chain;
}

List<BitsByte> BitsByte::DecomposeBitsBytesChain(BinaryReader& reader) {
    List<BitsByte> chain;
    do {
        chain.Add(reader.ReadByte());
    } while (chain.Last()[kMoreFollows]);
    return chain;
}

} // namespace sod
