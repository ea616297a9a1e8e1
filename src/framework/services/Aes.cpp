/*
 * Enciphers and deciphers byte buffers with nettle. Encrypt pads a copy and enciphers it in place.
 * Decrypt lets DecryptBlocks do the deciphering, then checks and strips the padding.
 */
#include "framework/services/Aes.h"

#include <nettle/aes.h>
#include <nettle/cbc.h>
#include <nettle/nettle-meta.h>

namespace sod::Aes {

std::vector<std::uint8_t> Encrypt(std::span<const std::uint8_t> plain, const Key& key) {
    // From 1 to 16, never 0, so that Decrypt can always read the length from the last byte: 20
    // bytes gain 12, and 16 bytes gain a whole block.
    const std::size_t padding = AES_BLOCK_SIZE - plain.size() % AES_BLOCK_SIZE;
    std::vector<std::uint8_t> bytes(plain.begin(), plain.end());
    bytes.resize(plain.size() + padding, ToByte(padding));

    aes128_ctx context;
    aes128_set_encrypt_key(&context, key.data());
    // A copy, because the cipher call overwrites the vector as it goes.
    Key vector = key;
    cbc_encrypt(&context, nettle_aes128.encrypt, AES_BLOCK_SIZE, vector.data(), bytes.size(), bytes.data(),
                bytes.data());
    return bytes;
}

std::vector<std::uint8_t> DecryptBlocks(std::span<const std::uint8_t> cipher, const Key& key) {
    aes128_ctx context;
    aes128_set_decrypt_key(&context, key.data());
    Key vector = key;
    // An incomplete last block is dropped: 35 bytes give 32.
    std::vector<std::uint8_t> bytes(cipher.size() - cipher.size() % AES_BLOCK_SIZE);
    cbc_decrypt(&context, nettle_aes128.decrypt, AES_BLOCK_SIZE, vector.data(), bytes.size(), bytes.data(),
                cipher.data());
    return bytes;
}

std::vector<std::uint8_t> Decrypt(std::span<const std::uint8_t> cipher, const Key& key) {
    // Empty input must be refused here, since the last byte is read below.
    if (cipher.empty() || cipher.size() % AES_BLOCK_SIZE != 0) {
        throw InvalidDataException("The enciphered data is not a whole number of blocks.");
    }
    std::vector<std::uint8_t> bytes = DecryptBlocks(cipher, key);
    const std::uint8_t padding = bytes.back();
    // The range is checked before the count, which would otherwise step back past the start of the
    // buffer.
    if (padding == 0 || padding > AES_BLOCK_SIZE ||
        std::count(bytes.end() - padding, bytes.end(), padding) != padding) {
        throw InvalidDataException("The enciphered data is damaged, or was written with another key.");
    }
    bytes.resize(bytes.size() - padding);
    return bytes;
}

} // namespace sod::Aes
