#include "engine/audio/Score.h"

#include <cstring>

namespace sod {
namespace {

constexpr std::string_view kSignature = "SodScore";
constexpr std::size_t kNotesOffset = kSignature.size() + sizeof(Score::Header);

} // namespace

std::string Score::ToBytes() const {
    std::string bytes(kSignature);
    bytes.append(reinterpret_cast<const char*>(&header), sizeof header);
    bytes.append(reinterpret_cast<const char*>(notes.data()), notes.size() * sizeof(Note));
    return bytes;
}

std::optional<Score> Score::FromBytes(std::string_view bytes) {
    if (!bytes.starts_with(kSignature) || bytes.size() < kNotesOffset ||
        (bytes.size() - kNotesOffset) % sizeof(Note) != 0) {
        return std::nullopt;
    }

    Score score;
    std::memcpy(&score.header, bytes.data() + kSignature.size(), sizeof score.header);
    score.notes.resize((bytes.size() - kNotesOffset) / sizeof(Note));
    std::ranges::copy(bytes.substr(kNotesOffset), reinterpret_cast<char*>(score.notes.data()));
    return score.header.length > 0 ? std::optional(std::move(score)) : std::nullopt;
}

} // namespace sod
