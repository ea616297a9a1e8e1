#include "game/state/Drawing.h"

namespace sod {

void Main::FlushBatches() {
    for (SpriteBatch* batch : std::array<SpriteBatch*, 3>{spriteBatch.get(), tileBatch.get(), spriteBatch2.get()}) {
        if (batch) {
            batch->Flush();
        }
    }
}

} // namespace sod
