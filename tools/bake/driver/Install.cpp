/*
 * Fills the content folder from the baked batches and the repository's assets. Install first maps
 * each image name to its batch and record, and checks the whole set before it writes anything. The
 * atlas pages, loose images and other batch files are then linked, while the indexes, the image
 * table and the copied assets are written. All of them pass through one ContentFolder, which
 * remembers the names it was given. That set serves to reject a name with two sources, and at the
 * end to remove what an earlier run installed and this one did not.
 */
#include "bake/driver/Install.h"

#include "bake/kit/Disk.h"

#include <filesystem>
#include <set>
#include <sstream>

#include <fmt/format.h>
#include <zlib.h>

namespace sod::bake {
namespace {

namespace fs = std::filesystem;

/// The art is small enough that the low-resolution atlases are the same files.
constexpr const char* kAtlasFolders[] = {"PackedImages/", "PackedImagesLow/"};
// Lists the installed files, one name a line, relative to the content folder.
constexpr const char* kManifest = ".installed";

/// Source folders that are copied as they are, and where to below the content folder.
constexpr std::pair<std::string_view, std::string_view> kCopiedFolders[] = {
    {"assets/text", "Localisation/"},
    {"assets/shaders", ""},
    {"assets/data", ""},
};

// Tracks every file of one installation. Write and Link both claim the name first, and
// RemoveLeftovers must come after the last of them, as it deletes earlier files that have not been
// claimed.
class ContentFolder {
public:
    explicit ContentFolder(std::string path) : path_(std::move(path)) {}

    void Write(const std::string& name, std::string_view bytes) { WriteFile(Claim(name), bytes); }

    /// A hard link where the file system allows, else a copy. Installed files are only ever replaced, never edited.
    void Link(const std::string& name, const std::string& source) {
        // Claimed even if the file turns out to be in place already; otherwise RemoveLeftovers
        // would delete it.
        const fs::path target = Claim(name);
        std::error_code error;
        // True when the target is already a link to the source. Going on would also leave the
        // temporary link behind, because a POSIX rename between two links to the same file does
        // nothing. A missing target gives false.
        if (fs::equivalent(source, target, error)) {
            return;
        }
        fs::create_directories(target.parent_path());
        const fs::path temporary = target.string() + ".link";
        // A run that was broken off may have left this name, and create_hard_link fails on a name
        // that exists.
        fs::remove(temporary);
        fs::create_hard_link(source, temporary, error);
        if (error) {
            WriteFile(target.string(), ReadFile(source));
        } else {
            // The rename replaces an older target in one step, so the name never stands for a
            // half-made file.
            fs::rename(temporary, target);
        }
    }

    // If the earlier list holds a and b, and this run claimed b and c, then a is deleted and the
    // new list holds b and c. Files that are in neither list are left alone, and without a
    // manifest nothing is deleted.
    void RemoveLeftovers() const {
        const std::string manifest = path_ + "/" + kManifest;
        std::istringstream earlier(fs::exists(manifest) ? ReadFile(manifest) : "");
        for (std::string name; std::getline(earlier, name);) {
            if (!names_.contains(name)) {
                fs::remove(path_ + "/" + name);
            }
        }
        std::string listing;
        for (const std::string& name : names_) {
            listing += name + "\n";
        }
        // Written after the removals, so that if one of them throws, the old list is still there
        // for the next run.
        WriteFile(manifest, listing);
    }

private:
    std::string Claim(const std::string& name) {
        if (!names_.insert(name).second) {
            throw BakeError("the content file '" + name + "' has two sources");
        }
        return path_ + "/" + name;
    }

    std::string path_;
    std::set<std::string> names_;
};

/// The id under which the game looks an image up: the CRC-32 of its lower-case file name.
std::uint32_t ImageId(const std::string& name) {
    std::string file = name + ".png";
    std::ranges::transform(file, file.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(file.data()), file.size()));
}

// The values must fit into 16 signed bits, as the cast does not check them.
void AppendShorts(std::string& bytes, std::initializer_list<int> values) {
    for (const int value : values) {
        Append(bytes, static_cast<std::int16_t>(value));
    }
}

// Two names can share an id by chance, or because they differ only in case. The index stores ids
// without names, so the two could not be told apart there.
void CheckIdsDiffer(const std::map<std::string, ChosenImage>& images) {
    std::map<std::uint32_t, std::string_view> names;
    for (const auto& [name, image] : images) {
        if (const auto [known, added] = names.emplace(ImageId(name), name); !added) {
            throw BakeError(fmt::format("the images '{}' and '{}' have the same id", known->second, name));
        }
    }
}

// Collects all the missing names before throwing, so that one run reports them together.
void CheckNoneIsMissing(const std::map<std::string, ChosenImage>& images, const Folders& folders) {
    std::string missing;
    for (const std::string& name : WantedImages(folders)) {
        missing += images.contains(name) ? "" : " " + name;
    }
    if (!missing.empty()) {
        throw BakeError("the game asks for images that no family draws:" + missing);
    }
}

/// Installs the pages that hold a chosen image, and a version 2 index of them.
void InstallAtlas(std::string_view atlas, const std::map<std::string, ChosenImage>& images, ContentFolder& content) {
    constexpr int kIndexVersion = 2;
    constexpr int kUnscaled = 1;
    constexpr int kNoTileFrames = -1;
    std::map<const PageRecord*, int> pageNumbers;
    std::string pageSizes;
    std::string entries;
    std::int32_t entryCount = 0;
    for (const auto& [name, image] : images) {
        const ImageRecord& record = *image.record;
        if (record.atlas != atlas) {
            continue;
        }
        const Batch& batch = image.source->batch;
        const PageRecord& page = batch.pages.at(static_cast<std::size_t>(record.placement.page));
        // Pages are numbered from 0 in the order in which the images, sorted by name, first use
        // them. The key is the record's address, so pages of different batches stay apart even if
        // their files have the same name. A page that no image uses is not installed.
        const auto [number, firstUse] = pageNumbers.emplace(&page, static_cast<int>(pageNumbers.size()));
        if (firstUse) {
            // Added at the moment the page gets its number, so the sizes stand in the order of the
            // numbers.
            AppendShorts(pageSizes, {page.size.x, page.size.y});
            for (const char* folder : kAtlasFolders) {
                // File names count from 1 while the entries count from 0: page 0 of an atlas is
                // the file that ends in "1.png".
                content.Link(fmt::format("{}{}{}.png", folder, atlas, number->second + 1),
                             batch.folder + "/" + page.file);
            }
        }
        Append(entries, ImageId(name));
        Append(entries, std::int32_t{number->second});
        AppendShorts(entries, {record.size.x, record.size.y, record.placement.corner.x, record.placement.corner.y,
                               kUnscaled, kNoTileFrames, kNoTileFrames});
        ++entryCount;
    }
    std::string index;
    // The header needs the number of pages, so the index is put together after the loop: header,
    // page sizes, entry count, entries. An atlas without images still gets an index, with both
    // counts at 0.
    AppendShorts(index, {0, kIndexVersion, static_cast<int>(pageNumbers.size())});
    index += pageSizes;
    Append(index, entryCount);
    index += entries;
    for (const char* folder : kAtlasFolders) {
        content.Write(fmt::format("{}{}.bytes", folder, atlas), index);
    }
}

// An image Item_5 of 16 by 32 with the main colour 255, 0, 10 becomes the line "16 32 ff000a
// Images/Item_5".
std::string ImageTable(const std::map<std::string, ChosenImage>& images) {
    std::string table;
    for (const auto& [name, image] : images) {
        const Spot size = image.record->size;
        const Rgba color = image.record->mainColor;
        table += fmt::format("{} {} {:02x}{:02x}{:02x} Images/{}\n", size.x, size.y, color.r, color.g, color.b, name);
    }
    return table;
}

} // namespace

// The result points into `batches`, which must outlive it and must not be changed meanwhile.
std::map<std::string, ChosenImage> ChooseImages(const std::vector<FamilyBatch>& batches) {
    std::map<std::string, ChosenImage> images;
    for (const FamilyBatch& source : batches) {
        for (const ImageRecord& record : source.batch.images) {
            const auto [known, added] = images.emplace(record.name, ChosenImage{&source, &record});
            if (!added) {
                throw BakeError(fmt::format("the families '{}' and '{}' both draw '{}'",
                                            known->second.source->family->name, source.family->name, record.name));
            }
        }
    }
    return images;
}

// Each include turns its list into string literals made of a prefix and the value as it is written
// there, so a value 5 in the item list gives "Item_5". The names from the art list follow, where
// one line can stand for several.
std::vector<std::string> WantedImages(const Folders& folders) {
    // What came after the game's first ids is wanted without a word in the list.
    std::vector<std::string> names = {
#define SOD_ID(name, value) "Gore_" #value,
#include "content/ids/lists/NewGores.inc"
#undef SOD_ID
#define SOD_ID(name, value) "Item_" #value,
#include "content/ids/lists/NewItems.inc"
#undef SOD_ID
#define SOD_ID(name, value) "NPC_" #value,
#include "content/ids/lists/NewNPCs.inc"
#undef SOD_ID
#define SOD_ID(name, value) "Projectile_" #value,
#include "content/ids/lists/NewProjectiles.inc"
#undef SOD_ID
#define SOD_ID(name, value) "Tiles_" #value,
#include "content/ids/lists/NewTiles.inc"
#undef SOD_ID
#define SOD_ID(name, value) "Wall_" #value,
#include "content/ids/lists/NewWalls.inc"
#undef SOD_ID
    };
    constexpr const char* kList = "assets/art/images.art";
    ArtBook list;
    list.Parse(ReadFile(fmt::format("{}/{}", folders.root, kList)), kList);
    for (const Entry& line : list.Catalogue("images")) {
        std::ranges::copy(ExpandBraces(line, line.name), std::back_inserter(names));
    }
    return names;
}

// The checks on the images come before the first write, so a failed one leaves the content folder
// as it was. A name with two sources is noticed only on the way, and then the old manifest stays
// in place.
void Install(const std::vector<FamilyBatch>& batches, const Folders& folders) {
    ContentFolder content(folders.content);
    const std::map<std::string, ChosenImage> images = ChooseImages(batches);
    CheckIdsDiffer(images);
    CheckNoneIsMissing(images, folders);
    for (const std::string_view atlas : kAtlasNames) {
        InstallAtlas(atlas, images, content);
    }
    for (const auto& [name, image] : images) {
        if (image.record->atlas == kLoose) {
            content.Link("Images/" + name + ".png", image.source->batch.folder + "/loose/" + name + ".png");
        }
    }
    content.Write("ImageTable.txt", ImageTable(images));
    for (const FamilyBatch& source : batches) {
        const std::string files = source.batch.folder + "/files/";
        for (const std::string& file : ListFiles(files, "")) {
            content.Link(file, files + file);
        }
    }
    for (const auto& [source, target] : kCopiedFolders) {
        const std::string folder = fmt::format("{}/{}/", folders.root, source);
        for (const std::string& file : ListFiles(folder, "")) {
            if (!file.ends_with(".md")) {
                // Written as a copy, since a hard link would let later edits in the repository
                // show through in the content folder. An empty target puts the files directly into
                // the content folder.
                content.Write(std::string(target) + file, ReadFile(folder + file));
            }
        }
    }
    content.RemoveLeftovers();
}

} // namespace sod::bake
