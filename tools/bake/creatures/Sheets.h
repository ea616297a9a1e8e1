#pragma once

#include "bake/creatures/CreatureFacts.h"
#include "bake/creatures/Puppet.h"
#include "bake/kit/Family.h"

namespace sod::bake::creatures {

inline const std::vector<std::string> kCreatureInputs = {"assets/art/characters", "src/game/npc/defaults",
                                                         "src/render/npc/DrawOffsets.cpp", "src/content/ids"};

/// How far something reaches from the origin.
struct Extent {
    int side = 1;
    int above = 1;
    int below = 0;
};

/// The farthest that any of a puppet's frames reaches.
Extent ExtentOf(const std::vector<Canvas>& frames);

/// A type's puppet at the size of its hitbox.
struct Creature {
    std::string name;
    CreatureFacts facts;
    Puppet puppet;

    Canvas Still(std::string_view piece = {}) const { return puppet.Still(facts.frames, piece); }
};

/// Every type, by number.
std::vector<Creature> AllCreatures(const ArtBook& art);
/// Fails at `user` when there is none.
const Creature& CreatureNamed(const std::vector<Creature>& creatures, std::string_view name, const Entry& user);

/// Darkens what hurts players, and puts a barbed, flickering edge of embers around it, so that it is told from a
/// player's own shot by its outline and by its colour. Larger things speak for themselves.
void MarkAsHostile(std::vector<Canvas>& frames);

/// The puppet's frames, one below the other, cut so that the game draws them on the hitbox.
Canvas SheetOf(const Puppet& puppet, const CreatureFacts& facts);
/// The same for a creature in other clothes, or for one piece of it, cut like its usual sheet.
Canvas SheetOf(const Puppet& dressed, const Creature& usual, std::string_view piece = {});

/// A look that changes some of another's ramps and options. The first word is whose look it is.
Entry LookOf(const Entry& costume, const Entry& usual);

/// Adds the wanted ones among the sprites named "Images/…", which are drawn pixel by pixel. They take the place of what
/// the puppets would give.
void AddDrawnSprites(Tray& tray, bool (*isWanted)(std::string_view image));

/// Adds the images of `[collages]`, put together from sprites, and of `[shines]`, which keep some of a sprite's
/// colours.
void AddCollages(Tray& tray);

/// Adds the images of a catalogue whose lines are an image's name and a look.
void AddPictures(Tray& tray, std::string_view catalogue);

// TownTrappings.cpp
void AddTownTrappings(Tray& tray, const std::vector<Creature>& creatures);

} // namespace sod::bake::creatures
