#pragma once

#include "base/core/List.h"

#include <optional>
#include <string>

namespace sod {

/// Reads comma-separated records, one to a line, the first being the headers. Malformed lines are logged, not thrown.
class CSVReader {
public:
    using Fields = List<std::string>;

    /// From a packaged resource; a missing one has no records.
    static CSVReader Load(const std::string& file);
    static CSVReader LoadFromFile(const std::string& file);
    static CSVReader LoadFromText(std::string fileData);

    /// The next record that has a non-empty field, or nothing at the end.
    std::optional<Fields> ReadLine();

    std::optional<Fields> Headers;

private:
    CSVReader(std::string fileData, std::string filename);

    std::string GetRawLine();
    Fields DecodeLine(const std::string& line) const;

    std::string _fileData;
    size_t _fileOffset = 0;
    std::string _filename;
};

} // namespace sod
