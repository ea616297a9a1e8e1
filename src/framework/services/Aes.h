#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

/// AES-128 in CBC mode with PKCS #7 padding, as the game's files use it: the key is also the first vector.
namespace sod::Aes {

using Key = std::array<std::uint8_t, 16>;

std::vector<std::uint8_t> Encrypt(std::span<const std::uint8_t> plain, const Key& key);

/// Throws `InvalidDataException` for a wrong length or padding, which is how a wrong key nearly always shows.
std::vector<std::uint8_t> Decrypt(std::span<const std::uint8_t> cipher, const Key& key);

/// Deciphers the whole blocks and leaves the padding in, unchecked.
std::vector<std::uint8_t> DecryptBlocks(std::span<const std::uint8_t> cipher, const Key& key);

} // namespace sod::Aes
