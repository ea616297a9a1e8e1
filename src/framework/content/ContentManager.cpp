/*
 * Turns content paths into textures, fonts, effects and sounds. LoadTexture2D keeps one texture
 * per normalised key and holds the mutex while CreateTexture picks the source: an atlas entry, a
 * font page, an image that loads on demand, or one read at once. LoadSpriteFont parses the font's
 * bytes and fetches its pages through LoadTexture2D, so fonts share that cache. Effects and sounds
 * are not cached here. UnloadSourceTextures takes the same mutex, since the list it walks grows
 * during LoadTexture2D.
 */
#include "framework/content/ContentManager.h"

#include "engine/Resources.h"
#include "framework/audio/ScoreClip.h"
#include "framework/audio/SoundEffect.h"
#include "framework/content/SourceAssets.h"
#include "framework/content/ThreadContentRequest.h"
#include "framework/graphics/ShaderEffects.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/QelPlatformEditorData.h"

namespace sod {
namespace {

constexpr int kFontPageSize = 1024;
constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";

std::string WithForwardSlashes(std::string_view path) {
    std::string result(path);
    std::ranges::replace(result, '\\', '/');
    return result;
}

// Folds ASCII letters only, so the result depends on no locale and the bytes of UTF-8 characters
// pass unchanged. "Content\Images\Sun" and "content/images/sun" both give "content/images/sun".
std::string KeyOf(std::string_view path) {
    std::string key = WithForwardSlashes(path);
    for (char& letter : key) {
        if (letter >= 'A' && letter <= 'Z') {
            letter += 'a' - 'A';
        }
    }
    return key;
}

// A part may occur anywhere in the text and its case counts, so parts tested against a key from
// KeyOf must be in lower case with forward slashes.
bool ContainsAny(std::string_view text, std::initializer_list<std::string_view> parts) {
    return std::ranges::any_of(parts, [text](std::string_view part) { return text.find(part) != text.npos; });
}

bool IsFontPage(std::string_view path) {
    return ContainsAny(path, {"Fonts/"});
}

bool ValidatesSetup() {
    const QelPlatformEditorData* editor = QelPlatformEditorData::InForce();
    return editor && editor->ValidateSetup;
}

/// Loads an image now, with the alpha and palette layers that lie beside it.
std::shared_ptr<Texture2D> CreateTextureAssets(const std::string& path) {
    engine::TexturePtr color = ContentManager::LoadEmberResource(path);
    if (!color) {
        Log::Warning("Missing texture {}", path);
        // Each missing path gets a Texture2D of its own around the shared pixel, because
        // LoadTexture2D writes the path into its Name.
        return std::make_shared<Texture2D>(ContentManager::Empty());
    }
    // Either extra layer may be absent, and is then handed on as null.
    return std::make_shared<Texture2D>(std::move(color), ContentManager::LoadEmberResource(path + "_A"),
                                       ContentManager::LoadEmberResource(path + "_P"));
}

Rectangle ReadRectangle(BinaryReader& reader) {
    // The braces matter: they fix the order of the four reads from left to right, which
    // parentheses would leave open.
    return Rectangle{reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()};
}

Glyph ReadGlyph(BinaryReader& reader) {
    Glyph glyph;
    glyph.BoundsInTexture = ReadRectangle(reader);
    glyph.Cropping = ReadRectangle(reader);
    glyph.Character = reader.ReadUInt16();
    glyph.LeftSideBearing = reader.ReadSingle();
    glyph.Width = reader.ReadSingle();
    glyph.RightSideBearing = reader.ReadSingle();
    glyph.TexureIndex = reader.ReadByte();
    // Not stored in the font but derived: bearings of 1 and 2 around a width of 9 give 12.
    glyph.WidthIncludingBearings = glyph.LeftSideBearing + glyph.Width + glyph.RightSideBearing;
    return glyph;
}

std::shared_ptr<SpriteFont> ReadFont(BinaryReader& reader, ContentManager& content, const std::string& path) {
    const int pageCount = reader.ReadByte();
    const int glyphCount = reader.ReadInt32();
    std::vector<Glyph> glyphs;
    for (int i = 0; i < glyphCount; i++) {
        glyphs.push_back(ReadGlyph(reader));
    }
    const int lineSpacing = reader.ReadInt32();
    const float spacing = reader.ReadSingle();
    std::optional<char16_t> defaultCharacter;
    if (reader.ReadBoolean()) {
        defaultCharacter = reader.ReadUInt16();
    }
    std::vector<std::shared_ptr<Texture2D>> pages;
    // Page names count from 1, so a font with two pages loads its path with "_1" and "_2" added. A
    // missing page does not throw; it becomes an empty texture.
    for (int page = 1; page <= pageCount; page++) {
        pages.push_back(content.LoadTexture2D(fmt::format("{}_{}", path, page)));
    }
    return std::make_shared<SpriteFont>(std::move(pages), std::move(glyphs), lineSpacing, spacing, defaultCharacter);
}

} // namespace

ContentManager::ContentManager(GameServiceContainer* serviceProvider, std::string rootDirectory)
    : ServiceProvider(serviceProvider), RootDirectory(std::move(rootDirectory)) {
    Instance = this;
}

ContentManager::~ContentManager() {
    // The atlases outlast a game that is started anew in the same process.
    for (const auto& [path, texture] : _loadedTextures) {
        // An entry that has since been attached to another texture is left alone.
        if (texture->PackedEntry && texture->PackedEntry->AttachedTexture == texture.get()) {
            texture->PackedEntry->AttachedTexture = nullptr;
        }
    }
    // An older manager may be destroyed after a newer one was made, and must not unregister it.
    if (Instance == this) {
        Instance = nullptr;
    }
}

std::string ContentManager::ResourcePath(std::string_view assetName) {
    return "Content/" + WithForwardSlashes(assetName);
}

engine::TexturePtr ContentManager::LoadEmberResource(const std::string& path) {
    const std::optional<std::string> file = engine::Resources::Find(path + ".png");
    engine::TexturePtr texture = file ? engine::Texture::FromFile(*file) : nullptr;
    if (!texture) {
        return nullptr;
    }
    const std::string key = KeyOf(path);
    // The match also catches the "_A" and "_P" layers of these images, so they wrap like their
    // colour layer.
    if (ContainsAny(key, {"images/misc/perlin", "images/misc/noise", "images/hwdnoise"})) {
        texture->wrap = engine::TextureWrap::Repeat;
    }
    return texture;
}

const engine::TexturePtr& ContentManager::Empty() {
    static const engine::TexturePtr emptyTexture = engine::Texture::Create(1, 1);
    return emptyTexture;
}

std::shared_ptr<Texture2D> ContentManager::LoadTexture2D(const std::string& path) {
    const std::string key = KeyOf(path);
    // Held through the creation too, so that two threads asking for one path cannot build it
    // twice. The mutex is not recursive: nothing under CreateTexture may call LoadTexture2D.
    const std::lock_guard lock(_mutex);
    if (const auto loaded = _loadedTextures.find(key); loaded != _loadedTextures.end()) {
        return loaded->second;
    }
    std::shared_ptr<Texture2D> texture = CreateTexture(path, key);
    texture->Name = path;
    // A font has many pages, and most players read the letters of few.
    if (!QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && !IsFontPage(path)) {
        texture->EmberTexture();
    }
    // The empty texture of a missing image is kept as well, so the search and its warning happen
    // once per path.
    return _loadedTextures[key] = texture;
}

std::shared_ptr<Texture2D> ContentManager::CreateTexture(const std::string& path, const std::string& key) {
    // Shaders sample these whole, which an atlas page would not allow.
    const bool standsAlone = ContainsAny(key, {"images/misc/perlin", "images/misc/noise", "images/misc/ripples"});
    TextureAtlasDB* atlas = nullptr;
    TextureAtlasEntry* entry = nullptr;
    if (!standsAlone && TextureAtlasDB::LoadTexture(path, atlas, entry)) {
        return std::make_shared<Texture2D>(*atlas, *entry);
    }
    if (IsFontPage(path)) {
        // The size is stated here instead of being read, so no image is opened for a font page at
        // this point.
        return std::make_shared<Texture2D>(path, kFontPageSize, kFontPageSize);
    }
    if (IsSourceAsset(path) && !ValidatesSetup()) {
        // Loaded here only for its width and height. If there is no image, the call below logs
        // that and gives the empty texture.
        if (const engine::TexturePtr header = LoadEmberResource(path)) {
            return _sourceTexturesLoaded.emplace_back(
                std::make_shared<Texture2D>(path, header->width(), header->height()));
        }
    }
    return CreateTextureAssets(path);
}

std::shared_ptr<Effect> ContentManager::LoadEffect(const std::string& path) {
    // Any path other than the three below, compared exactly, gets this one.
    Effect* effect = SpriteEffect::Effect();
    if (path == "Content/TileShader") {
        effect = TileShader::Effect();
    } else if (path == "Content/PixelShader") {
        effect = PixelShader::Effect();
    } else if (path == "Content/ScreenShader") {
        effect = ScreenShader::Effect();
    }
    // The effects last for the run, so the pointer owns nothing.
    return {std::shared_ptr<void>(), effect};
}

std::shared_ptr<SpriteFont> ContentManager::LoadSpriteFont(const std::string& path) {
    const std::optional<std::vector<std::uint8_t>> bytes = engine::Resources::LoadBytes(path);
    if (!bytes) {
        throw FileNotFoundException(fmt::format("The font {} is missing", path));
    }
    try {
        BinaryReader reader(*bytes);
        // No lock is held here, since ReadFont takes the mutex for each page.
        return ReadFont(reader, *this, path);
    } catch (const Exception& failure) {
        throw InvalidDataException(fmt::format("The font {} is damaged: {}", path, failure.what()));
    }
}

std::shared_ptr<SoundEffect> ContentManager::LoadSoundEffect(const std::string& path) {
    engine::AudioClipPtr clip;
    // Writing to the local clip by reference works only because the call does not return before
    // the lambda has run.
    ThreadContentRequest::ConstructOnMainThread([&] {
        clip = LoadScoreClip(path);
        if (!clip) {
            clip = engine::AudioClip::Load(path);
        }
    });
    if (!clip) {
        Log::Error("Missing sound {}", path);
    }
    return std::make_shared<SoundEffect>(clip ? clip->name : std::string(), clip);
}

void ContentManager::UnloadSourceTextures() {
    const std::lock_guard lock(_mutex);
    for (const std::shared_ptr<Texture2D>& texture : _sourceTexturesLoaded) {
        // The texture objects stay in the cache, so pointers already handed out remain valid.
        texture->ResetLoaded();
    }
}

std::string TitleContainer::OpenStream(std::string_view path) {
    std::string name = WithForwardSlashes(path);
    // A dot counts only after the last slash: "Data/names.json" becomes "Data/names", while
    // "v1.2/names" stays whole.
    if (const std::size_t mark = name.find_last_of("./"); mark != name.npos && name[mark] == '.') {
        name.erase(mark);
    }
    std::optional<std::string> text = engine::Resources::LoadText(name);
    if (!text) {
        throw FileNotFoundException(fmt::format("The resource {} is missing", name));
    }
    return text->starts_with(kByteOrderMark) ? text->substr(kByteOrderMark.size()) : std::move(*text);
}

} // namespace sod
