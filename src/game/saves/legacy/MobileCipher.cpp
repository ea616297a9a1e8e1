#include "game/saves/legacy/MobileCipher.h"

#include <nettle/blowfish.h>

namespace sod {
namespace {

void SwapWords(std::span<std::uint8_t> data) {
    for (std::size_t word = 0; word < data.size(); word += 4) {
        std::ranges::reverse(data.subspan(word, 4));
    }
}

} // namespace

void DecipherMobileData(std::span<std::uint8_t> data, std::string_view key) {
    if (key.size() < BLOWFISH_MIN_KEY_SIZE || key.size() > BLOWFISH_MAX_KEY_SIZE) {
        throw InvalidDataException("The key of the old mobile saves has an unusable length.");
    }
    blowfish_ctx context;
    blowfish_set_key(&context, key.size(), reinterpret_cast<const std::uint8_t*>(key.data()));
    const std::span<std::uint8_t> blocks = data.first(data.size() - data.size() % BLOWFISH_BLOCK_SIZE);
    SwapWords(blocks);
    blowfish_decrypt(&context, blocks.size(), blocks.data(), blocks.data());
    SwapWords(blocks);
}

} // namespace sod
