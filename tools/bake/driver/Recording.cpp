/*
 * Finds a track's score in the tray, has the synthesiser play it block by block until it reports
 * the end, and packs the samples into a WAV file.
 */
#include "bake/driver/Recording.h"

#include "bake/sounds/Mastering.h"
#include "engine/audio/Synthesiser.h"

namespace sod::bake {

std::string RecordTrack(const Tray& tray, const std::string& track) {
    const auto file = tray.files().find("Music/Music_" + track + ".score");
    std::optional<Score> score = file == tray.files().end() ? std::nullopt : Score::FromBytes(file->second);
    if (!score || score->header.kind != Score::Kind::Notes) {
        throw BakeError("there is no track '" + track + "'");
    }
    const auto performer = engine::Synthesiser::Perform(std::make_shared<const Score>(std::move(*score)), 0);
    if (performer == nullptr) {
        throw BakeError("there is no sound font to play with");
    }

    sounds::Samples samples;
    std::vector<std::int16_t> block(8192);
    // The result is tested only after the block is added, so the one that comes with the final
    // false is kept whole.
    for (bool isHeard = true; isHeard;) {
        isHeard = performer->Render(block);
        // Dividing by 32768 turns -32768 into -1 and 16384 into 0.5.
        std::ranges::transform(block, std::back_inserter(samples),
                               [](std::int16_t sample) { return sample / 32768.0; });
    }
    return sounds::ToWav(samples, Score::kSampleRate, 2);
}

} // namespace sod::bake
