// Instruments, whose note is chosen by how far from the player the cursor is.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shot.h"
#include "game/player/actions/SpecialTools.h"
#include "game/state/AudioState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/View.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// One step of a scale. The sound belongs to ranges strictly greater than `above`, up to the
// threshold of the entry before it.
struct Note {
    float above;
    int sound;
};

// Thresholds must fall from entry to entry, because SoundFor takes the first one that is exceeded.
// They lie a sixth apart, and the lowest sixth is left to the fallback, GuitarG.
constexpr Note kChords[] = {{0.8333334f, SoundID::GuitarEm},
                            {0.6666667f, SoundID::GuitarD},
                            {0.5f, SoundID::GuitarC},
                            {0.33333334f, SoundID::GuitarBm},
                            {0.16666667f, SoundID::GuitarAm}};

// Steps of a tenth, again in falling order. A range of 0.1 or less matches none of them and gives
// the kick drum.
constexpr Note kDrums[] = {
    {0.90000004f, SoundID::DrumCymbal2}, {0.8f, SoundID::DrumCymbal1},  {0.7f, SoundID::DrumHiHat},
    {0.6f, SoundID::DrumClosedHiHat},    {0.5f, SoundID::DrumFloorTom}, {0.4f, SoundID::DrumVelkoSnare},
    {0.3f, SoundID::DrumTomHigh},        {0.2f, SoundID::DrumTomMid},   {0.1f, SoundID::DrumTomLow}};

// With kDrums, a range of 0.55 fails at 0.9, 0.8, 0.7 and 0.6 and passes 0.5, which gives
// DrumFloorTom. Exactly 0.5 is not above 0.5, so it falls through to DrumVelkoSnare.
int SoundFor(float range, std::span<const Note> notes, int lowest) {
    const auto note = std::ranges::find_if(notes, [range](Note candidate) { return range > candidate.above; });
    return note != notes.end() ? note->sound : lowest;
}

// The number sent is a pitch from -1 to 1 for bell, harp and axe, but the plain range from 0 to 1
// for guitars and drums.
void Share(const Player& player, float note) {
    NetMessage::SendData(MessageID::InstrumentSound, -1, -1, {}, player.whoAmI, note);
}

// Reads musicDist, so the range must have been stored before the call. The pitch is set ahead of
// the sound and sent unchanged.
void PlayPitched(const Player& player, const LegacySoundStyle& sound) {
    Main::musicPitch = PitchOfRange(player.musicDist);
    SoundEngine::PlaySound(sound, player.position);
    Share(player, Main::musicPitch);
}

bool IsAtDrumSet(const Player& player) {
    const Point cell = player.Center().ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    return tile.active() && tile.type() == TileID::DrumSet;
}

} // namespace

// Half the height of the visible world counts as full range. With a height of 1080 and a zoom of
// 1, a distance of 270 gives 270 / 540 = 0.5; at a zoom of 2 it gives 1. The inner Max keeps the
// divisor from reaching zero.
float MusicalRange(float distance) {
    return Min(1.0f, distance / Max(1.0f, Main::screenHeight() / Main::GameViewMatrix.Zoom().Y * 0.5f));
}

// Stretches 0..1 to -1..1 and snaps to steps of 1 / musicNotes. If musicNotes were 12, a range of
// 0.7 would become 0.4, then 4.8, rounded to 5, and so 5 / 12.
float PitchOfRange(float range) {
    return Round(Clamp(range * 2 - 1, -1, 1) * Player::musicNotes()) / Player::musicNotes();
}

void Player::PlayGuitarChord(float range) {
    SoundEngine::PlaySound(SoundFor(range, kChords, SoundID::GuitarG), Center());
}

void Player::PlayDrums(float range) {
    SoundEngine::PlaySound(SoundFor(range, kDrums, SoundID::DrumKick), Center());
}

void ItemCheck_PlayInstruments(Player& player, Item& sItem) {
    player.musicDist = MusicalRange(player.Distance(UnmirroredPointer()));
    const int type = sItem.type;
    // These two follow the action timer instead of the click: arming it here spaces the notes by
    // the item's use time. They come before the interface check below, so a cursor over the
    // interface does not stop them.
    if ((type == ItemID::Bell || type == ItemID::Harp) && IsActionDue(player)) {
        ApplyItemTime(player, sItem);
        PlayPitched(player, type == ItemID::Bell ? SoundID::Item35 : SoundID::Item26);
    }
    if (player.itemAnimation <= 0 || player.mouseInterface) {
        return;
    }

    // Needs the release flag as well, so that holding the button down does not count as a new
    // press on every tick.
    const bool pressed = Main::mouseLeft() && Main::mouseLeftRelease();
    if (type == ItemID::TheAxe && pressed) {
        PlayPitched(player, SoundID::Item47);
    } else if ((pressed && IsAnyOf(type, {ItemID::CarbonGuitar, ItemID::IvyGuitar, ItemID::SparkleGuitar})) ||
               (type == ItemID::SparkleGuitar && ItemAnimationJustStarted(player))) {
        player.PlayGuitarChord(player.musicDist);
        Share(player, player.musicDist);
    } else if (type == ItemID::DrumStick && IsAtDrumSet(player) &&
               (pressed || (Main::mouseRight() && Main::mouseRightRelease()))) {
        player.PlayDrums(player.musicDist);
        Share(player, player.musicDist);
    }
}

} // namespace sod
