/*
 * Turns CSV text held in memory into records. The constructor takes the first line with content as
 * Headers, and ReadLine carries on from the shared _fileOffset: GetRawLine cuts a line and moves
 * the offset, then DecodeLine splits it into fields. Lines are cut before quotes are looked at, so
 * a quoted field cannot span two lines.
 */
#include "unwired/framework/services/CSVReader.h"

#include "base/core/Log.h"
#include "base/core/Utf16.h"
#include "base/utils/Strings.h"
#include "engine/Files.h"
#include "engine/Resources.h"

namespace sod {
namespace {

constexpr char kQuote = '"';
constexpr std::string_view kEscapedQuote = "\"\"";
constexpr size_t kNotFound = std::string::npos;

/// Where the quoted field that opens at `opening` closes. With only escaped pairs to be found, the last quote serves.
size_t FindClosingQuote(const std::string& line, size_t opening) {
    // Doubled quotes are stepped over as pairs until a quote stands alone: in "a""b",c the pair at
    // index 2 is skipped and 5 is returned.
    size_t closing = kNotFound;
    for (size_t quote = line.find(kQuote, opening + 1); quote != kNotFound; quote = line.find(kQuote, quote + 2)) {
        if (line[quote + 1] != kQuote) {
            return quote;
        }
        closing = quote + 1;
    }
    return closing;
}

void Unescape(std::string& field) {
    while (field.find(kEscapedQuote) != kNotFound) {
        field = Utils::ReplaceAll(field, kEscapedQuote, "\"");
    }
}

} // namespace

CSVReader::CSVReader(std::string fileData, std::string filename)
    : _fileData(std::move(fileData)), _filename(std::move(filename)) {
    // Headers is still empty during this call, so the header line gets no count check in
    // DecodeLine.
    Headers = ReadLine();
}

CSVReader CSVReader::Load(const std::string& file) {
    return {engine::Resources::LoadText(file).value_or(""), file};
}

CSVReader CSVReader::LoadFromFile(const std::string& file) {
    return LoadFromText(engine::Files::ReadText(file));
}

CSVReader CSVReader::LoadFromText(std::string fileData) {
    return {std::move(fileData), ""};
}

std::optional<CSVReader::Fields> CSVReader::ReadLine() {
    while (_fileOffset < _fileData.size()) {
        Fields fields = DecodeLine(GetRawLine());
        std::ranges::for_each(fields, Unescape);
        if (std::ranges::any_of(fields, [](const std::string& field) { return !field.empty(); })) {
            return fields;
        }
    }
    return std::nullopt;
}

std::string CSVReader::GetRawLine() {
    const std::string_view rest = std::string_view(_fileData).substr(_fileOffset);
    const std::string_view line = rest.substr(0, rest.find_first_of("\r\n"));
    // After a last line without a terminator the offset lands one past the size, so ReadLine must
    // compare with < and not !=.
    _fileOffset += line.size() + (rest.substr(line.size()).starts_with("\r\n") ? 2 : 1);
    return ToValidUtf8(line);
}

CSVReader::Fields CSVReader::DecodeLine(const std::string& line) const {
    Fields fields;
    for (size_t at = 0; at < line.size();) {
        const bool quoted = line[at] == kQuote;
        const size_t end = quoted ? FindClosingQuote(line, at) : std::min(line.find(',', at), line.size());
        if (end == kNotFound) {
            Log::Error("Bad CSV line {} {}", _filename, line);
            break;
        }
        const size_t start = quoted ? at + 1 : at;
        fields.Add(line.substr(start, end - start));
        at = quoted ? end + 1 : end;
        // A comma that ends the line still announces a field: "a," gives "a" and an empty one,
        // which the loop would otherwise drop.
        if (line[at] == ',' && ++at == line.size()) {
            fields.Emplace();
        }
    }
    if (Headers && fields.Count() != Headers->Count()) {
        // A record of the wrong length is still returned, so a caller must check the count before
        // indexing.
        Log::Error("CSV line tokens doesnt match the number in header {} {}", _filename, line);
    }
    return fields;
}

} // namespace sod
