// libFuzzer's way into the targets of tests/fuzz/; see docs/soak.md.
#include "fuzz/FuzzTarget.h"

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t maxSize);

using namespace sod;

namespace {

const fuzz::Target* target = nullptr;
std::optional<fuzz::Stage> stage;

/// libFuzzer leaves the options that begin with two dashes to us.
std::string Option(std::span<char*> words, std::string_view prefix) {
    for (const std::string_view word : words) {
        if (word.starts_with(prefix)) {
            return std::string(word.substr(prefix.size()));
        }
    }
    return "";
}

} // namespace

/// Every input makes and drops whole worlds, so memory that is never cold and short call stacks count for a lot.
extern "C" const char* __asan_default_options() {
    return "quarantine_size_mb=8:max_malloc_fill_size=0:malloc_context_size=4:detect_stack_use_after_return=0:"
           "allocator_release_to_os_interval_ms=-1";
}

extern "C" int LLVMFuzzerInitialize(int* argc, char*** argv) {
    const std::span words(*argv, *argc);
    const auto named = std::ranges::find(fuzz::kTargets, Option(words, "--target="), &fuzz::Target::name);
    if (named == fuzz::kTargets.end()) {
        fmt::print(stderr, "usage: sodhaven-fuzz --target=NAME [--seeds=FOLDER] [libFuzzer's arguments]\n"
                           "Paths must be absolute. scripts/soak lists the targets.\n");
        std::exit(2);
    }
    target = *named;

    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    stage.emplace();
    if (const std::string folder = Option(words, "--seeds="); !folder.empty()) {
        int number = 0;
        for (const fuzz::Bytes& seed : target->makeSeeds()) {
            fuzz::PutFile(fmt::format("{}/seed-{}", folder, number++), seed);
        }
    }
    // libFuzzer ends with exit(). The game's threads still run then, so the statics that they use must stay.
    std::atexit([] {
        std::filesystem::remove_all(engine::Folders::UserData());
        std::fflush(nullptr);
        std::_Exit(EXIT_SUCCESS);
    });
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    stage->Read(*target, {data, size});
    return 0;
}

extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t maxSize,
                                               unsigned seed) {
    UnifiedRandom random(ToInt(seed >> 1));
    if (random.Next(2) == 0) {
        if (const fuzz::Bytes damaged = fuzz::Damage({data, size}, random); damaged.size() <= maxSize) {
            std::ranges::copy(damaged, data);
            return damaged.size();
        }
    }
    return LLVMFuzzerMutate(data, size, maxSize);
}
