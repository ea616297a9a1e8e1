#pragma once

#include "base/core/List.h"

#include <string>

namespace sod {

/// Builds comma-separated UTF-8 text in memory, and writes it to its file, if it has one, when closed or destroyed.
class CSVWriter {
public:
    using Fields = List<std::string>;

    explicit CSVWriter(const Fields& headers);
    /// Deletes an existing file at once.
    CSVWriter(std::string file, const Fields& headers, bool byteOrderMark = false);
    CSVWriter(const CSVWriter&) = delete;
    CSVWriter& operator=(const CSVWriter&) = delete;
    ~CSVWriter();

    void WriteLine(const Fields& values);
    /// Only the first call does anything.
    void Close();

    /// Quotes a value that holds a comma or a quote. Line ends are not protected.
    static std::string EncodeValue(const std::string& value);

    /// The finished text, once closed.
    std::string SaveData;

private:
    std::string _outputFile;
    std::string _text;
    bool _open = true;
};

} // namespace sod
