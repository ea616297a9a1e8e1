/*
 * Gathers encoded lines in _text, starting with the headers, until Close moves the text to
 * SaveData and, given a file name, to disk. Until then nothing is on disk.
 */
#include "unwired/framework/services/CSVWriter.h"

#include "base/core/Log.h"
#include "base/utils/Strings.h"
#include "engine/Files.h"

#include <filesystem>

namespace sod {

CSVWriter::CSVWriter(const Fields& headers) {
    WriteLine(headers);
}

CSVWriter::CSVWriter(std::string file, const Fields& headers, bool byteOrderMark)
    : _outputFile(std::move(file)), _text(byteOrderMark ? "\uFEFF" : "") {
    if (engine::Files::Exists(_outputFile)) {
        std::filesystem::remove(_outputFile);
    }
    WriteLine(headers);
}

CSVWriter::~CSVWriter() {
    // An exception leaving a destructor would end the program, so a failed write is only logged
    // here.
    try {
        Close();
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
    }
}

void CSVWriter::WriteLine(const Fields& values) {
    for (int i = 0; i < values.Count(); i++) {
        _text += (i > 0 ? "," : "") + EncodeValue(values[i]);
    }
    _text += '\n';
}

void CSVWriter::Close() {
    // The flag drops before the write, so a write that throws is not tried again by the
    // destructor.
    if (!std::exchange(_open, false)) {
        return;
    }
    SaveData = std::move(_text);
    if (!_outputFile.empty()) {
        engine::Files::ReplaceText(_outputFile, SaveData);
    }
}

std::string CSVWriter::EncodeValue(const std::string& value) {
    if (value.find_first_of("\",") == value.npos) {
        return value;
    }
    // For example, 5" pipe, red becomes "5"" pipe, red".
    return '"' + Utils::ReplaceAll(value, "\"", "\"\"") + '"';
}

} // namespace sod
