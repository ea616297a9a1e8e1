#pragma once

#include "bake/kit/ArtBook.h"

#include <memory>
#include <source_location>

namespace sod::bake {

class Tray;

/// A group of content that is baked, cached and shown together. Its code is the folder tools/bake/FOLDER that
/// defines it; its text is assets/art/FOLDER.
struct Family {
    std::string name;
    void (*bake)(Tray&) = nullptr;
    /// Other files and folders that decide the result, from the repository's root: shared baker code
    /// ("tools/bake/terrain"), assets ("assets/sounds") or game code that the family calls ("src/game/items/defaults").
    /// `*.art` files among them join the family's art book.
    std::vector<std::string> inputs;
};

/// Defining one at namespace scope adds a family to the baker.
struct FamilyRegistration {
    explicit FamilyRegistration(Family family, std::source_location definedAt = std::source_location::current());
};

/// Every family by name, each with the inputs that all families have added to its own.
const std::map<std::string, Family>& Families();

struct BakedImage {
    std::shared_ptr<const Canvas> pixels;
    /// What the map shows for it.
    Rgba mainColor;
};

/// What a family reads from and puts its results on. Images are named as below "Content/Images/", without extension.
class Tray {
public:
    /// Reads the family's art files from the repository at `root`.
    Tray(const Family& family, std::string root);

    const ArtBook& art() const { return art_; }
    /// The bytes of a file among the family's inputs.
    std::string Read(const std::string& path) const;
    /// The files in or below a folder among the family's inputs, sorted.
    std::vector<std::string> List(const std::string& folder) const;

    /// Adds an image drawn in art pixels, each of which becomes 2x2 texels.
    void Add(const std::string& name, const Canvas& art) { AddTexels(name, art.Scaled(2)); }
    /// Adds an image as it is. Equal images are stored once.
    void AddTexels(const std::string& name, Canvas texels);
    /// Adds every sprite whose name begins with "Images/"; braces in the name make several images of it.
    void AddNamedSprites();
    /// Gives an image that was added a further name.
    void Alias(const std::string& name, const std::string& original);
    /// Replaces the mean colour as the one that the map shows.
    void SetMainColor(const std::string& name, Rgba color);
    bool Has(const std::string& name) const { return images_.contains(name); }
    /// Adds any other file, at `path` below the content folder.
    void AddFile(const std::string& path, std::string bytes);

    const std::map<std::string, BakedImage>& images() const { return images_; }
    const std::map<std::string, std::string>& files() const { return files_; }

private:
    void RequireInput(const std::string& path) const;
    void Store(const std::string& name, BakedImage image);

    const Family& family_;
    std::string root_;
    ArtBook art_;
    std::map<std::string, BakedImage> images_;
    std::multimap<std::size_t, BakedImage> imagesByHash_;
    std::map<std::string, std::string> files_;
};

/// "Item_" and 12 give "Item_12".
inline std::string Numbered(std::string_view prefix, int number) {
    return std::string(prefix) + std::to_string(number);
}

} // namespace sod::bake
