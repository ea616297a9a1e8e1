// What the player sees and hears.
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

constexpr Verb kVerbs[] = {
    {"wait-text", "TEXT [FRAMES]", WaitForText},
    {"expect-text", "TEXT", ExpectText<true>},
    {"expect-no-text", "TEXT", ExpectText<false>},
    {"print-texts", "", PrintTexts},
    {"screenshot", "NAME", Screenshot},
    {"rasterize", "on|off", Rasterize},
    {"expect-sound", "NAME", ExpectSound},
};

} // namespace

std::span<const Verb> ScreenVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
