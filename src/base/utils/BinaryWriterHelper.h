#pragma once

#include "base/core/BinaryWriter.h"

namespace sod {

/// Writes a block whose length is known only afterwards: an int32 length, a uint16 id, then the payload.
/// The length counts the id and the payload.
class BinaryWriterHelper {
public:
    void ReservePointToFillLengthLaterByFilling6Bytes(BinaryWriter& writer) {
        _placeInWriter = writer.Position();
        writer.WriteUInt32(0);
        writer.WriteUInt16(0);
    }

    void FillReservedPoint(BinaryWriter& writer, int dataId) const {
        const int64_t end = writer.Position();
        writer.SetPosition(_placeInWriter);
        writer.WriteInt32(ToInt(end - _placeInWriter - kLengthSize));
        writer.WriteUInt16(dataId);
        writer.SetPosition(end);
    }

    /// Goes back to the reserved point, filling nothing, when the block's length would be 0.
    void FillOnlyIfThereIsLengthOrRevertToSavedPosition(BinaryWriter& writer, int dataId, bool& wroteSomething) const {
        wroteSomething = writer.Position() != _placeInWriter + kLengthSize;
        if (wroteSomething) {
            FillReservedPoint(writer, dataId);
        } else {
            writer.SetPosition(_placeInWriter);
        }
    }

private:
    static constexpr int kLengthSize = 4;

    int64_t _placeInWriter = 0;
};

} // namespace sod
