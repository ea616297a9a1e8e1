// Plays the game from a script; see docs/playtest.md.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fmt/ranges.h>
#include <iostream>
#include <poll.h>
#include <unistd.h>

#include "content/localization/Language.h"
#include "engine/Files.h"
#include "engine/Folders.h"
#include "framework/services/NetMode.h"
#include "playtest/SlowLine.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

constexpr int kExitBadUsage = 2;
constexpr std::string_view kTypedScript = "-";

struct Options {
    std::string script;
    std::string outputFolder;
    std::string seed;
    bool keepSaves = false;
};

std::optional<Options> ParseOptions(std::span<const std::string> words) {
    Options options;
    for (std::size_t i = 0; i < words.size(); i++) {
        if (words[i] == "--out" && i + 1 < words.size()) {
            options.outputFolder = words[++i];
        } else if (words[i] == "--seed" && i + 1 < words.size()) {
            options.seed = words[++i];
        } else if (words[i] == "--keep-saves") {
            options.keepSaves = true;
        } else if ((words[i] == kTypedScript || !words[i].starts_with('-')) && options.script.empty()) {
            options.script = words[i];
        } else {
            return std::nullopt;
        }
    }
    if (options.outputFolder.empty()) {
        const std::filesystem::path program = engine::Folders::Program();
        options.outputFolder = program.parent_path() / "scenarios" / std::filesystem::path(options.script).stem();
    }
    return options.script.empty() ? std::nullopt : std::optional(options);
}

/// Adds the place in the script to a failure.
void AtLine(const Command& command, const std::function<void()>& action) {
    try {
        action();
    } catch (const std::exception& failure) {
        throw ScriptFailure(fmt::format("line {} ({}): {}", command.line, command.verb, failure.what()));
    }
}

/// Until a language is loaded every text is missing, and that is no fault of the tables.
void RequireEveryText() {
    const List<std::string> missing = Language::MissingKeys();
    if (LanguageManager::Instance().ActiveCulture() != nullptr && !missing.empty()) {
        throw ScriptFailure(fmt::format("no text for {}", fmt::join(missing, ", ")));
    }
}

/// Others would wait in vain for a player who stands still between two verbs.
void PlayOnUntilTyped(Session& session) {
    pollfd input{STDIN_FILENO, POLLIN, 0};
    while (Main::netMode != Main::kSinglePlayer && poll(&input, 1, 0) == 0) {
        session.Step();
    }
}

/// For finding one's way while writing a script: a verb that fails is reported, and the game goes on.
void PlayTypedVerbs(Session& session) {
    // Nothing that was typed may hide in a buffer.
    std::setvbuf(stdin, nullptr, _IONBF, 0);
    for (std::string line; PlayOnUntilTyped(session), std::getline(std::cin, line);) {
        try {
            for (const Command& command : ParseScript(line)) {
                CheckCommand(command);
                RunCommand(session, command);
            }
        } catch (const ScriptFailure& failure) {
            fmt::print("FAILED {}: {}\n", line, failure.what());
        }
    }
}

void Play(Session& session, const std::string& script) {
    if (script == kTypedScript) {
        PlayTypedVerbs(session);
        session.Finish();
        return;
    }
    const List<Command> commands = ParseScript(engine::Files::ReadText(script));
    for (const Command& command : commands) {
        AtLine(command, [&] { CheckCommand(command); });
    }
    for (const Command& command : commands) {
        AtLine(command, [&] { RunCommand(session, command); });
    }
    session.Finish();
    RequireEveryText();
}

/// What the player saw last. A game that logged an error no longer draws.
void ShowFailure(Session& session) {
    try {
        session.Screenshot("failure");
    } catch (const std::exception&) {
        fmt::print("there is no picture of the failure\n");
    }
}

[[noreturn]] void Run(const Options& options) {
    std::optional<Session> session;
    std::optional<std::string> complaint;
    try {
        session.emplace(options.outputFolder, options.keepSaves);
        if (!options.seed.empty()) {
            RunCommand(*session, {0, "seed", {options.seed}});
        }
        Play(*session, options.script);
    } catch (const std::exception& failure) {
        complaint = failure.what();
        if (session && session->IsStarted()) {
            ShowFailure(*session);
        }
    }
    fmt::print("{} {}{}\n", complaint ? "FAILED" : "PASSED", options.script, complaint ? ": " + *complaint : "");
    // After a failure workers may still be running, so nothing they use is destroyed.
    std::fflush(nullptr);
    std::quick_exit(complaint ? EXIT_FAILURE : EXIT_SUCCESS);
}

/// What a killed game has already said still arrives over a line that runs in a process of its own, as over a real one.
[[noreturn]] void BeSlowLine(std::span<const std::string> arguments) {
    const Command line{0, "slow-line", {arguments.begin(), arguments.end()}};
    CheckCommand(line);
    OpenSlowLine(line.Int(0), line.Int(1), {std::chrono::milliseconds(line.Int(2)), line.IntOr(3, 0)});
    while (true) {
        pause();
    }
}

} // namespace
} // namespace sod::playtest

int main(int argc, char** argv) {
    using namespace sod::playtest;
    // Keeps what is printed in order with the game's log.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    const std::vector<std::string> words(argv + 1, argv + argc);
    if (words.size() == 1 && words[0] == "--verbs") {
        PrintVerbs();
        return EXIT_SUCCESS;
    }
    if (!words.empty() && words[0] == "--slow-line") {
        BeSlowLine(std::span(words).subspan(1));
    }
    if (const std::optional<Options> options = ParseOptions(words)) {
        Run(*options);
    }
    fmt::print(stderr, "usage: sodhaven-playtest SCRIPT [--out DIR] [--keep-saves] [--seed NUMBER]\n       "
                       "sodhaven-playtest --verbs\n       "
                       "sodhaven-playtest --slow-line PORT TARGET MILLISECONDS [STALLS]\n");
    return kExitBadUsage;
}
