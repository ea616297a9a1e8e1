// The readers of outside input, each wrapped so that it can be fed any bytes. docs/soak.md says how they are run.
#pragma once

#include "support/BootedGame.h"

namespace sod {
class Player;
}

namespace sod::fuzz {

using Bytes = std::vector<std::uint8_t>;
using Input = std::span<const std::uint8_t>;

struct Target {
    std::string_view name;
    /// Sound inputs, from the game's own writers.
    List<Bytes> (*makeSeeds)();
    /// Whether the game accepted the input. Refusing is no fault; throwing is, and so is accepting what cannot then be
    /// saved and loaded again.
    bool (*read)(BootedGame& game, Input input);
};

extern const Target kWorld, kMap, kCharacter, kWrapper, kSettings, kProfile, kTags, kToHost, kToClient, kToLan, kActors,
    kTransfer, kOldConsoleCharacter, kOldMobileCharacter, kOldWorld, kOldConsoleWorld, kOldSwitchWorld, kOldMobileWorld;
inline constexpr std::array kTargets{&kWorld,
                                     &kMap,
                                     &kCharacter,
                                     &kWrapper,
                                     &kSettings,
                                     &kProfile,
                                     &kTags,
                                     &kToHost,
                                     &kToClient,
                                     &kToLan,
                                     &kActors,
                                     &kTransfer,
                                     &kOldConsoleCharacter,
                                     &kOldMobileCharacter,
                                     &kOldWorld,
                                     &kOldConsoleWorld,
                                     &kOldSwitchWorld,
                                     &kOldMobileWorld};

/// The game at its title screen, working inside its own empty save folder. One to a process.
class Stage {
public:
    Stage();
    ~Stage();

    /// Keeps the log quiet, unless the target throws.
    bool Read(const Target& target, Input input);

private:
    BootedGame _game;
    std::filesystem::path _formerFolder = std::filesystem::current_path();
};

/// One small change of the kind that byte flipping is slow to find: an extreme number, or in JSON (after the first
/// byte) a value that is removed, repeated, moved, of the wrong kind or nested without end.
Bytes Damage(Input input, UnifiedRandom& random);

/// A long JSON object as several short ones, which together hold its entries, or of a list the first element. Short
/// inputs are quick to read, and no less likely to have a change where it counts.
List<std::string> InPieces(const std::string& text);

/// Whether an input goes the player's whole way: the file is listed, loaded, made ready for play, saved and loaded
/// again. That takes many times longer than reading it, so the rest are only read.
bool GoesTheWholeWay(Input input, int chances = 64);

/// A new character in the room of the last one, since to find so much room takes longer than to read a file.
std::shared_ptr<Player> NewCharacter();

/// An empty world of 400 by 600 cells, stone from row 150 down.
void StartStoneWorld();

/// Without the flushing of a real save, which would take most of the time.
void PutFile(const std::string& path, Input content);

inline std::string_view AsText(Input input) {
    return {reinterpret_cast<const char*>(input.data()), input.size()};
}

inline Bytes AsBytes(std::string_view text) {
    return {text.begin(), text.end()};
}

inline void Require(bool promise, const char* complaint) {
    if (!promise) {
        throw std::logic_error(complaint);
    }
}

} // namespace sod::fuzz
