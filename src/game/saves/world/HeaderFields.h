#pragma once

#include "base/core/DateTime.h"
#include "framework/services/Release.h"
#include "game/saves/world/WorldFormat.h"

namespace sod::WorldFile {

/// Moves values to a file of the current version, or from a file of any: `fields(a, b)` writes or reads both, each in
/// the form of its type.
class HeaderFields {
public:
    explicit HeaderFields(BinaryWriter& writer) : _writer(&writer) {}
    HeaderFields(BinaryReader& reader, int version) : _reader(&reader), _version(version) {}

    bool Loading() const { return _reader != nullptr; }
    /// Whether the file has what came with that version.
    bool Has(int version) const { return _version >= version; }
    BinaryReader& Reader() const { return Deref(_reader); }
    BinaryWriter& Writer() const { return Deref(_writer); }

    void operator()(auto&... values) { (Move(values), ...); }

    /// Values that came with a version; for an older file they are zeroed, and the result is false.
    bool Since(int version, auto&... values) {
        if (Has(version)) {
            (Move(values), ...);
        } else {
            ((values = {}), ...);
        }
        return Has(version);
    }

    // Integers that are stored narrower than they are held.
    void Byte(int& value) { Move(value, &BinaryReader::ReadByte, &BinaryWriter::WriteByte); }
    void Short(int& value) { Move(value, &BinaryReader::ReadInt16, &BinaryWriter::WriteInt16); }

private:
    void Move(auto& value, auto read, auto write) {
        if (Loading()) {
            value = (_reader->*read)();
        } else {
            (_writer->*write)(value);
        }
    }

    void Move(bool& value) { Move(value, &BinaryReader::ReadBoolean, &BinaryWriter::WriteBoolean); }
    void Move(int& value) { Move(value, &BinaryReader::ReadInt32, &BinaryWriter::WriteInt32); }
    void Move(float& value) { Move(value, &BinaryReader::ReadSingle, &BinaryWriter::WriteSingle); }
    void Move(double& value) { Move(value, &BinaryReader::ReadDouble, &BinaryWriter::WriteDouble); }
    void Move(std::string& value) { Move(value, &BinaryReader::ReadString, &BinaryWriter::WriteString); }

    void Move(DateTime& value) {
        if (Loading()) {
            value = DateTime::FromBinary(_reader->ReadInt64());
        } else {
            _writer->WriteInt64(value.ToBinary());
        }
    }

    template <class Element>
    void Move(List<Element>& values) {
        if (Loading()) {
            values.Resize(ReadCount(*_reader, 1, "length of a list"));
        } else {
            _writer->WriteInt32(values.Count());
        }
        for (Element& value : values) {
            Move(value);
        }
    }

    BinaryReader* _reader = nullptr;
    BinaryWriter* _writer = nullptr;
    int _version = Main::curRelease;
};

} // namespace sod::WorldFile
