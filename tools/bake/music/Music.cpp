#include "bake/kit/Family.h"
#include "bake/music/Arranger.h"

namespace sod::bake {
namespace {

constexpr const char* kSources = "assets/music";

Score Noise(const Entry& heading) {
    const std::string& weather = heading.Word(1);
    if (weather != "rain" && weather != "wind") {
        heading.Fail("a noise is either rain or wind");
    }
    return {.header = {.kind = weather == "rain" ? Score::Kind::RainNoise : Score::Kind::WindNoise,
                       .length = heading.Number("seconds", 60) * Score::kSampleRate,
                       .gain = static_cast<float>(heading.Number("level", 100)) / 100}};
}

void BakeMusic(Tray& tray) {
    Songbook book;
    for (const std::string& path : tray.List(kSources)) {
        book.Parse(tray.Read(path), path);
    }

    for (const Block& block : book.blocks()) {
        const Entry& heading = block.heading;
        if (heading.name != "track" && heading.name != "noise") {
            continue;
        }
        const std::string path = "Music/Music_" + heading.Word(0) + ".score";
        if (tray.files().contains(path)) {
            heading.Fail("another track has this number");
        }
        tray.AddFile(path, (heading.name == "track" ? Arrange(block, book) : Noise(heading)).ToBytes());
    }
}

const FamilyRegistration kMusic{
    {.name = "music", .bake = BakeMusic, .inputs = {kSources, "src/engine/audio/Score.cpp"}}};

} // namespace
} // namespace sod::bake
