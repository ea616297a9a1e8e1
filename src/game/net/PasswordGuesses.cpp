#include "game/net/PasswordGuesses.h"

#include "base/utils/Allowance.h"

namespace sod::PasswordGuesses {
namespace {

/// Those who share an address may all mistype it at first. After that it is one in half a minute, and so the ten
/// thousand passwords of four digits take days.
constexpr Utils::Allowance kFresh(20, 1.0 / 30);

std::map<std::string, Utils::Allowance> left;

} // namespace

bool MustWait(const std::string& network) {
    const auto guesser = left.find(network);
    return guesser != left.end() && guesser->second.Left() < 1;
}

void NoteWrong(const std::string& network) {
    std::erase_if(left, [](const auto& entry) { return entry.second.IsUntouched(); });
    left.try_emplace(network, kFresh).first->second.Take();
}

} // namespace sod::PasswordGuesses
