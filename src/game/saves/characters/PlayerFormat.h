// The character file, as docs/formats/player.md describes it.
#pragma once

#include "framework/services/Aes.h"

#include <string_view>
#include <vector>

namespace sod {

class Item;
class Player;
class PlayerFileData;

/// The values of `Player::loadStatus`.
namespace PlayerLoadStatus {
inline constexpr int Ok = 0;
inline constexpr int LaterVersion = 1;
inline constexpr int Damaged = 2;
} // namespace PlayerLoadStatus

namespace PlayerFormat {

/// Eight characters, each of which becomes one UTF-16 unit of the key.
inline constexpr std::string_view kDefaultKeyText = "k5Tb_rQe";

constexpr Aes::Key KeyFromText(std::string_view text) {
    Aes::Key key{};
    for (std::size_t index = 0; index < text.size() && 2 * index < key.size(); index++) {
        key[2 * index] = static_cast<uint8_t>(text[index]);
    }
    return key;
}

/// The key and first vector of the cipher, from the stored setting "PlayerFileKey".
Aes::Key ENCRYPTION_KEY();

/// A character's file before it is enciphered, and where in it are the stacks that a server may put away.
struct PlainFile {
    std::vector<uint8_t> bytes;
    std::size_t inventory = 0;
    std::size_t voidVault = 0;

    /// Leaves only a rest of the stack that was in that slot, by `PlayerItemSlotID`. It may be in another slot by now.
    void ReduceStack(int slotId, const Item& stack, int rest);
};

PlainFile Write(const PlayerFileData& playerFile);
/// The enciphered file of an entry. The cursor, research, guide and reforge slots are those of the current user.
std::vector<uint8_t> Encode(const PlayerFileData& playerFile);

/// Fills a new player, and the entry's metadata and play time. Of a later version's file it reads only the name, and
/// says so in `loadStatus`. Throws for a damaged file.
void Decode(std::span<const uint8_t> file, const Aes::Key& key, PlayerFileData& playerFile, Player& player);

} // namespace PlayerFormat

} // namespace sod
