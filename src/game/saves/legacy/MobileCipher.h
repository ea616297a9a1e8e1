#pragma once

namespace sod {

/// Deciphers the whole blocks of an earlier mobile edition's file in place: Blowfish, block by block, over words that
/// were stored low byte first. What is left over at the end was never enciphered.
void DecipherMobileData(std::span<std::uint8_t> data, std::string_view key);

} // namespace sod
