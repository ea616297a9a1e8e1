// What gallops: all of them move and are drawn alike.
#include "game/mounts/MountTable.h"

#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"

namespace sod {
namespace {

// The base that every horse here starts from. playerYOffsets needs one entry for each of the 16
// frames, because Mount::PlayerOffset looks it up by frame number.
MountData Horse(int buff) {
    return {.buff = buff,
            .spawnDust = DustID::GrassBlades,
            .heightBoost = 34,
            .runSpeed = 3,
            .dashSpeed = 9,
            .acceleration = 0.25f,
            .jumpHeight = 6,
            .jumpSpeed = 7.01f,
            .fallDamage = 0.5f,
            .xOffset = 5,
            .yOffset = 1,
            .bodyFrame = 3,
            .playerHeadOffset = 34,
            .playerYOffsets = {28, 28, 28, 30, 30, 28, 28, 30, 30, 28, 28, 28, 30, 30, 28, 32},
            .totalFrames = 16,
            .standing = {0, 1, 12},
            .running = {1, 7, 15},
            .flying = {1, 6, 6},
            .inAir = {15, 1, 12},
            .swimming = {15, 1, 12},
            .dashing = {9, 6, 40}};
}

/// A horse that is swifter and hardly minds a fall.
MountData Charger(int buff, int dust) {
    // Starting from a full Horse keeps the frames, offsets and height in step with the others; a
    // change to those in Horse reaches the chargers too.
    MountData charger = Horse(buff);
    charger.spawnDust = dust;
    charger.runSpeed = 4;
    charger.dashSpeed = 12;
    charger.acceleration = 0.3f;
    charger.jumpHeight = 10;
    charger.jumpSpeed = 8.01f;
    charger.fallDamage = 0.2f;
    return charger;
}

} // namespace

void FillHorses(Array<MountData, MountID::Count>& mounts) {
    mounts[MountID::PaintedHorse] = Horse(BuffID::PaintedHorseMount);
    mounts[MountID::MajesticHorse] = Horse(BuffID::MajesticHorseMount);
    mounts[MountID::DarkHorse] = Horse(BuffID::DarkHorseMount);
    mounts[MountID::Unicorn] = Charger(BuffID::UnicornMount, DustID::BlueMagic);

    MountData& goat = mounts[MountID::WallOfFleshGoat];
    // The whole entry is replaced here, so the goat's own changes have to follow; made earlier,
    // they would be lost.
    goat = Charger(BuffID::WallOfFleshGoatMount, DustID::Blood);
    goat.yOffset = -1;
    for (int& lift : goat.playerYOffsets) {
        // Every frame's offset rises alike, 28 to 30 and 32 to 34, so the rider keeps the same
        // bobbing but sits 2 higher.
        lift += 2;
    }
}

} // namespace sod
