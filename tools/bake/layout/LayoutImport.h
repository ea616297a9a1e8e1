// Turns the JSON of assets/layout/ into layout records. docs/interface.md describes the notation.
#pragma once

#include "pch.h"

#include "interface/core/LayoutDefinition.h"

namespace sod::bake {

struct LayoutSource {
    std::string path;
    std::string text;
};

struct ImportedLayouts {
    /// One for each variant of each type; those that no file describes have their defaults.
    List<std::shared_ptr<LayoutDefinition>> records;
    /// Each image that a file names, and one place where it does.
    std::map<std::string, std::string> images;
};

/// Throws `BakeError`, naming the file and the field, at anything unknown, missing or doubled.
ImportedLayouts ImportLayouts(const std::vector<LayoutSource>& sources);

} // namespace sod::bake
