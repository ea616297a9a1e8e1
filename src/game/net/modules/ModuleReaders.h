#pragma once

namespace sod {

/// What the modules do with the packets that arrive; `sender` is the client's slot on a host.
namespace ModuleReaders {

void ReadLiquid(BinaryReader& reader, int sender);
void ReadText(BinaryReader& reader, int sender);
void ReadPing(BinaryReader& reader, int sender);
void ReadAmbience(BinaryReader& reader, int sender);
void ReadBestiary(BinaryReader& reader, int sender);
void ReadCreativeUnlocks(BinaryReader& reader, int sender);
void ReadCreativePower(BinaryReader& reader, int sender);
void ReadPowerPermission(BinaryReader& reader, int sender);
void ReadPylon(BinaryReader& reader, int sender);
void ReadParticles(BinaryReader& reader, int sender);

} // namespace ModuleReaders
} // namespace sod
