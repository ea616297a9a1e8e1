/*
 * The command line of the baker. The arguments become an Entry, from which FindFolders works out
 * the folders and Run picks one mode. Without a mode option it bakes through the cache, installs
 * the result and checks the layout images; --verify uses the cache too but does not install. The
 * sheet, export and record modes bake a single family straight into a Tray, without the cache.
 * Failures travel as exceptions up to main, which prints them and sets the exit code.
 */
#include "bake/driver/Install.h"
#include "bake/driver/Recording.h"
#include "bake/driver/Reports.h"
#include "bake/kit/Disk.h"
#include "bake/layout/Layout.h"

#include <cstdlib>
#include <filesystem>
#include <sstream>

#include <fmt/format.h>

namespace sod::bake {
namespace {

constexpr std::string_view kUsage = R"(Usage: sodhaven-bake [--out FOLDER] [--cache FOLDER]     bake the content
       sodhaven-bake --verify [--only PATTERN]            list the images that are missing
       sodhaven-bake --sheet FAMILY --out FILE.png [--only PATTERN] [--crop WxH] [--zoom N] [--width N]
       sodhaven-bake --export FAMILY --out FOLDER [--only PATTERN]   write its images as PNG files
       sodhaven-bake --record TRACK --out FILE.wav        play a track into a sound file
)";

/// The command line as an entry's options, with the names stripped of their dashes.
Entry ParseArguments(std::span<char*> arguments) {
    Entry line;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        if (name == "--verify") {
            // Has no value of its own; Run only asks whether the option is there.
            line.options["verify"] = "";
        } else if (Matches("--out|--cache|--sheet|--export|--record|--only|--crop|--zoom|--width", name) &&
                   i + 1 < arguments.size()) {
            // Takes the next argument as the value, whatever it looks like, and skips it in the
            // loop. "--out x" gives the option "out" with the value "x". An option at the very end
            // has no value and ends in the usage text.
            line.options[std::string(name.substr(2))] = arguments[++i];
        } else {
            line.Fail(kUsage);
        }
    }
    return line;
}

// Prefers XDG_CACHE_HOME, then .cache in the home folder, and falls back to the build folder when
// neither variable is set.
std::string DefaultCache(const std::string& buildFolder) {
    if (const char* caches = std::getenv("XDG_CACHE_HOME")) {
        return std::string(caches) + "/sodhaven-bake";
    }
    const char* home = std::getenv("HOME");
    return home != nullptr ? std::string(home) + "/.cache/sodhaven-bake" : buildFolder + "/bake-cache";
}

/// The build leaves a note beside the program's folder: the repository's root, then the baker's object files.
Folders FindFolders(const Entry& arguments) {
    // Resolves the running program's path and goes up twice, so /b/bin/program gives /b. This
    // relies on Linux's /proc.
    const std::string build = std::filesystem::canonical("/proc/self/exe").parent_path().parent_path().string();
    Folders folders{.content = arguments.Text("out", build + "/Content"),
                    .cache = arguments.Text("cache", DefaultCache(build))};
    std::istringstream note(ReadFile(build + "/bake-inputs.txt"));
    // The order matters: the first line is the root, and each line after it is one object file.
    std::getline(note, folders.root);
    for (std::string object; std::getline(note, object);) {
        folders.objects.push_back(object);
    }
    return folders;
}

// Looks the name up before calling at(), so that a mistyped name is answered with the list of
// known families.
const Family& FamilyNamed(const std::string& name) {
    if (!Families().contains(name)) {
        std::string message = "there is no family '" + name + "'; there are:";
        for (const auto& [known, family] : Families()) {
            message += " " + known;
        }
        throw BakeError(message);
    }
    return Families().at(name);
}

SheetOptions SheetOptionsOf(const Entry& arguments) {
    SheetOptions options;
    options.only = arguments.Text("only", options.only);
    // A zoom of 0 becomes 1, and 40 becomes 16. Options that are not given keep the defaults of
    // SheetOptions.
    options.zoom = std::clamp(arguments.Number("zoom", options.zoom), 1, 16);
    options.width = arguments.Number("width", options.width);
    if (const std::string crop = arguments.Text("crop"); !crop.empty()) {
        const std::size_t cross = crop.find('x');
        // "320x200" is cut at the x into 320 and 200. Without an x, find gives npos, and npos + 1
        // wraps to 0, so both halves are the whole text and "64" means 64 by 64.
        options.crop = {arguments.ToNumber(crop.substr(0, cross)), arguments.ToNumber(crop.substr(cross + 1))};
    }
    return options;
}

// Here --out is a file for a sheet but a folder for an export. If both modes are given, the sheet
// wins, for the family's name as well as for the output.
void ShowFamily(const Entry& arguments, const Folders& folders) {
    if (!arguments.Has("out")) {
        arguments.Fail(kUsage);
    }
    const Family& family = FamilyNamed(arguments.Text("sheet", arguments.Text("export")));
    Tray tray(family, folders.root);
    family.bake(tray);
    if (arguments.Has("sheet")) {
        WriteFile(arguments.Text("out"), EncodePng(ContactSheet(tray, SheetOptionsOf(arguments))));
        return;
    }
    for (const std::string& name : SelectImages(tray, arguments.Text("only", "*"))) {
        WriteFile(arguments.Text("out") + "/" + name + ".png", EncodePng(*tray.images().at(name).pixels));
    }
}

// Bakes the whole music family, even though only one track is recorded from it.
void Record(const Entry& arguments, const Folders& folders) {
    if (!arguments.Has("out")) {
        arguments.Fail(kUsage);
    }
    Tray tray(FamilyNamed("music"), folders.root);
    FamilyNamed("music").bake(tray);
    WriteFile(arguments.Text("out"), RecordTrack(tray, arguments.Text("record")));
}

// When several modes are given, the first one tested here wins. False is returned only when Verify
// gives something other than 0; other failures throw.
bool Run(const Entry& arguments) {
    const Folders folders = FindFolders(arguments);
    if (arguments.Has("verify")) {
        return Verify(BakeFamilies(folders), folders, arguments.Text("only", "*")) == 0;
    }
    if (arguments.Has("sheet") || arguments.Has("export")) {
        ShowFamily(arguments, folders);
    } else if (arguments.Has("record")) {
        Record(arguments, folders);
    } else {
        Install(BakeFamilies(folders), folders);
        // Looks at the content folder, so it has to follow Install.
        CheckLayoutImages(folders.content);
    }
    return true;
}

} // namespace
} // namespace sod::bake

int main(int argc, char** argv) {
    try {
        // Starts at argv + 1 to leave out the program's own name.
        return sod::bake::Run(sod::bake::ParseArguments({argv + 1, argv + argc})) ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const std::exception& error) {
        fmt::print(stderr, "sodhaven-bake: error: {}\n", error.what());
        return EXIT_FAILURE;
    }
}
