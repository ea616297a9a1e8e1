#include "bake/creatures/Poses.h"

#include <cmath>
#include <numbers>

namespace sod::bake::creatures {
namespace {

/// Poses that are played together over some frames: "walk+open*4". A bare star takes the frames left over.
struct Run {
    std::string poses;
    int length = 1;
    bool stretches = false;
};

Run ReadRun(const Entry& line, const std::string& word) {
    const std::size_t star = word.find('*');
    if (star == std::string::npos) {
        return {word};
    }
    const bool stretches = star + 1 == word.size();
    return {word.substr(0, star), stretches ? 0 : line.ToNumber(word.substr(star + 1)), stretches};
}

double ChannelValue(const Entry& line, std::string_view text, int index, int length) {
    const double round = static_cast<double>(index) / length;
    if (text == "round") {
        return round;
    }
    const double angle = 2 * std::numbers::pi * round;
    if (text == "cos" || text == "sin" || text == "beat") {
        return text == "cos" ? std::cos(angle) : text == "sin" ? std::sin(angle) : std::abs(std::sin(angle));
    }
    // A heavy tread: the feet stay where they come down, the body drops onto them, and the arms follow a frame later.
    if (text == "tread") {
        return std::clamp(1.6 * std::sin(angle), -1.0, 1.0);
    }
    if (text == "thud") {
        return std::pow(std::sin(angle), 4);
    }
    if (text == "late") {
        return std::sin(angle - 2 * std::numbers::pi / length);
    }
    if (const std::size_t dots = text.find(".."); dots != std::string_view::npos) {
        const double share = length > 1 ? static_cast<double>(index) / (length - 1) : 1;
        return std::lerp(line.ToNumber(text.substr(0, dots)), line.ToNumber(text.substr(dots + 2)), share) / 100;
    }
    return line.ToNumber(text) / 100.0;
}

const Entry& Require(const ArtBook& art, const Entry& user, std::string_view catalogue, std::string_view name) {
    const Entry* line = art.Find(catalogue, name);
    if (line == nullptr) {
        user.Fail("no \"" + std::string(name) + "\" in [" + std::string(catalogue) + "]");
    }
    return *line;
}

} // namespace

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> items;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(separator), text.size());
        items.emplace_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return items;
}

std::vector<Pose> PosesOf(const ArtBook& art, const Entry& user, std::string_view layout, std::string_view posture,
                          int count) {
    const Entry& line = Require(art, user, "frames", layout);
    std::vector<Run> runs;
    int spare = count;
    for (const std::string& word : line.words) {
        runs.push_back(ReadRun(line, word));
        spare -= runs.back().length;
    }

    std::vector<Pose> poses;
    for (const Run& run : runs) {
        const int length = run.stretches ? std::max(spare, 1) : run.length;
        for (int index = 0; index < length; ++index) {
            Pose& pose = poses.emplace_back();
            for (const std::string& name : Split(run.poses + "+" + std::string(posture), '+')) {
                const Entry& channels = Require(art, line, "poses", name);
                for (const auto& [channel, value] : channels.options) {
                    pose[channel] += ChannelValue(channels, value, index, length);
                }
            }
        }
    }

    // Frames that no rule shows repeat the first.
    poses.resize(static_cast<std::size_t>(count), Pose(poses.front()));
    return poses;
}

} // namespace sod::bake::creatures
