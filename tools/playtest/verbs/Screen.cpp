// What the player sees and hears.
#include "base/core/Clock.h"
#include "engine/graphics/FlashWatch.h"
#include "engine/graphics/Graphics.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

void PrintTexts(Session& session, const Command&) {
    for (const ScreenText::Piece& piece : session.Texts().Pieces()) {
        fmt::print("text at {:.0f} {:.0f}: {}\n", piece.center.X, piece.center.Y, piece.text);
    }
}

void WaitForText(Session& session, const Command& command) {
    // Looked up anew each frame, because the language may not be loaded yet.
    session.StepUntil([&] { return session.Texts().Find(command.Text(0)).has_value(); },
                      command.IntOr(1, Session::kDefaultPatience), fmt::format("the text \"{}\"", command.Word(0)));
}

template <bool Shown>
void ExpectText(Session& session, const Command& command) {
    const std::string text = command.Text(0);
    if (session.Texts().Find(text).has_value() != Shown) {
        PrintTexts(session, command);
        throw ScriptFailure(fmt::format("the text \"{}\" is {}on the screen", text, Shown ? "not " : ""));
    }
}

void Screenshot(Session& session, const Command& command) {
    session.Screenshot(command.Word(0));
}

void Rasterize(Session& session, const Command& command) {
    session.SetRasterizing(command.Switch(0));
}

void ExpectSound(Session& session, const Command& command) {
    const List<std::string> heard = std::exchange(session.soundsHeard, {});
    if (std::ranges::none_of(heard,
                             [&](const auto& name) { return name.find(command.Word(0)) != std::string::npos; })) {
        throw ScriptFailure(fmt::format("no sound \"{}\" was played", command.Word(0)));
    }
}

/// The picture in coarse cells, each with the mean of its pixels.
engine::FlashWatch::Picture Shrink(const engine::Image& image) {
    using engine::FlashWatch;
    FlashWatch::Picture picture{};
    for (int y = 0; y < image.height; y++) {
        for (int x = 0; x < image.width; x++) {
            const std::array<std::uint8_t, 4> pixel = image.At(x, y);
            const auto light = [&](int channel) { return std::pow(pixel[channel] / 255.0f, 2.0f); };
            const int row = y * FlashWatch::kRows / image.height;
            picture[row * FlashWatch::kColumns + x * FlashWatch::kColumns / image.width].light +=
                (0.2126f * light(0) + 0.7152f * light(1) + 0.0722f * light(2)) * FlashWatch::kCells /
                ToFloat(image.width * image.height);
        }
    }
    return picture;
}

void ExpectNoFlashes(Session& session, const Command& command) {
    session.SetRasterizing(true);
    engine::FlashWatch watch;
    for (int frame = 0; frame < command.Int(0); frame++) {
        session.Step();
        const engine::FlashWatch::Picture shown = Shrink(engine::Graphics::ReadFrame());
        watch.Add(shown, shown, {}, Clock::Now());
        if (watch.HarmfulShare() > 0) {
            throw ScriptFailure(fmt::format("{:.0f} % of the screen flashes", watch.HarmfulShare() * 100));
        }
    }
}

constexpr Verb kVerbs[] = {
    {"wait-text", "TEXT [FRAMES]", WaitForText},
    {"expect-text", "TEXT", ExpectText<true>},
    {"expect-no-text", "TEXT", ExpectText<false>},
    {"print-texts", "", PrintTexts},
    {"screenshot", "NAME", Screenshot},
    {"rasterize", "on|off", Rasterize},
    {"expect-no-flashes", "FRAMES", ExpectNoFlashes},
    {"expect-sound", "NAME", ExpectSound},
};

} // namespace

std::span<const Verb> ScreenVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
