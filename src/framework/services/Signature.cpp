/*
 * Signs a challenge followed by a text with an Ed25519 key made from a Guid, and finds out who
 * signed. `Sign` returns the public key and the signature proper as one string of hex digits.
 * `SignerOf` takes that apart, verifies it over the same joined bytes and returns the public key,
 * again in hex, as the signer's name.
 */
#include "framework/services/Signature.h"

#include <array>
#include <nettle/base16.h>
#include <nettle/eddsa.h>

namespace sod::Signature {
namespace {

/// Whoever checks a signature needs the signer's public key, which is the first part.
using Seal = std::array<std::uint8_t, ED25519_KEY_SIZE + ED25519_SIGNATURE_SIZE>;

std::vector<std::uint8_t> Join(const Guid& challenge, std::string_view text) {
    std::vector<std::uint8_t> bytes(challenge.ToByteArray().begin(), challenge.ToByteArray().end());
    bytes.insert(bytes.end(), text.begin(), text.end());
    return bytes;
}

std::string ToHex(std::span<const std::uint8_t> bytes) {
    std::string digits(BASE16_ENCODE_LENGTH(bytes.size()), '0');
    base16_encode_update(digits.data(), bytes.size(), bytes.data());
    return digits;
}

std::optional<Seal> FromHex(std::string_view digits) {
    Seal seal;
    std::size_t length = seal.size();
    base16_decode_ctx context;
    base16_decode_init(&context);
    // The number of digits is checked first because the decoder writes into an array of fixed
    // size: 32 + 64 = 96 bytes, so 192 digits. Nettle skips white space, so 192 characters can
    // still give fewer bytes, which the last comparison catches.
    const bool isWhole = digits.size() == BASE16_ENCODE_LENGTH(seal.size()) &&
                         base16_decode_update(&context, &length, seal.data(), digits.size(), digits.data()) == 1 &&
                         length == seal.size();
    return isWhole ? std::optional(seal) : std::nullopt;
}

} // namespace

std::string Sign(std::string_view text, const Guid& challenge, const Guid& secret) {
    const std::vector<std::uint8_t> bytes = Join(challenge, text);
    // It is hashed before it is used, so it need not fill the key.
    std::array<std::uint8_t, ED25519_KEY_SIZE> key{};
    std::ranges::copy(secret.ToByteArray(), key.begin());
    Seal seal;
    ed25519_sha512_public_key(seal.data(), key.data());
    ed25519_sha512_sign(seal.data(), key.data(), bytes.size(), bytes.data(), seal.data() + ED25519_KEY_SIZE);
    return ToHex(seal);
}

std::string NameOf(const Guid& secret) {
    // Signs an empty text just to get the public key by the usual route, so the name equals what
    // `SignerOf` returns for whatever this secret signs.
    return SignerOf("", {}, Sign("", {}, secret));
}

std::string SignerOf(std::string_view text, const Guid& challenge, std::string_view signature) {
    const std::vector<std::uint8_t> bytes = Join(challenge, text);
    const std::optional<Seal> seal = FromHex(signature);
    const bool isGenuine =
        seal && ed25519_sha512_verify(seal->data(), bytes.size(), bytes.data(), seal->data() + ED25519_KEY_SIZE) == 1;
    return isGenuine ? ToHex(std::span(*seal).first(ED25519_KEY_SIZE)) : "";
}

} // namespace sod::Signature
