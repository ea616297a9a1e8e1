// The top-level layout records. docs/interface.md tells how to add one.
#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

struct LayoutType;
struct LayoutValue;

/// A record of the layout resource. A concrete type adds `LAYOUT_FIELDS` and the activation hook `Awake`, which
/// publishes it; the three bases below supply the usual hooks. Records are shared by all users, on the main thread.
class LayoutDefinition {
public:
    /// Every loaded record, in file order.
    static inline List<std::shared_ptr<LayoutDefinition>> UIDefinitions;

    /// Reads "Content/UILayout" and activates its records. A later call starts afresh from the resource.
    static void LoadReleaseLayout();
    /// Appends the records of `data` to `UIDefinitions`. Throws at an unknown type or a record that is cut short.
    static bool LoadReleaseLayout(std::span<const std::uint8_t> data);
    /// Runs every record's hook, in file order.
    static void ActivateAll();
    /// Restyles the records and writes them as a whole resource.
    static void SerialiseAtPath(BinaryWriter& writer, std::span<const std::shared_ptr<LayoutDefinition>> root);

    static void LoadFields(BinaryReader& reader, LayoutValue thisObject);
    static void SaveFields(BinaryWriter& writer, LayoutValue thisObject);
    static bool RefreshFields(LayoutValue thisObject, std::string_view specificStyle = {});

    /// A type has this many records, and a record's name tells which of them it is. The baker insists on one of each.
    static constexpr int VariantCount = 1;
    static int VariantOf(std::string_view) { return 0; }
    /// What a variant is usually called, given the type's name without "_Layout".
    static std::string VariantName(std::string_view stem, int) { return std::string(stem); }

    void Load(BinaryReader& reader);
    void Save(BinaryWriter& writer);
    /// Stamps the styles into the record's buttons, or only the named style. True when any was applied.
    bool RefreshStyles(std::string_view specificStyle = {});
    LayoutValue Fields();

    std::string name;
    /// Null unless the record was made by its `LayoutType`.
    const LayoutType* layoutType = nullptr;

protected:
    /// The current user's pages stand in page groups, and the group being drawn is on the left.
    static bool UseConsoleStyle();
    static bool UsePageLeftStyle();
};

/// A type with one record: `Logo_Layout::Instance->Scale`.
template <class T>
class SingleLayoutDefinition : public LayoutDefinition {
public:
    static inline T* Instance = nullptr;

    void Awake() { Instance = static_cast<T*>(this); }
};

/// A type with a second record, named `T::FourPageName`, for when pages stand in page groups.
template <class T>
class FourPageLayoutDefinition : public LayoutDefinition {
public:
    static inline T* InstanceNormal = nullptr;
    static inline T* Instance4Page = nullptr;

    static T& Instance() { return Deref(UseConsoleStyle() ? Instance4Page : InstanceNormal); }

    static constexpr int VariantCount = 2;
    static int VariantOf(std::string_view recordName) { return recordName == T::FourPageName ? 1 : 0; }
    static std::string VariantName(std::string_view stem, int variant) {
        return std::string(variant == 1 ? T::FourPageName : stem);
    }

    void Awake() { (VariantOf(name) == 1 ? Instance4Page : InstanceNormal) = static_cast<T*>(this); }
};

/// A page with further records for standing in a left and in a right page group: `Chest_Layout::Instance().Title`.
template <class T>
class PageControllerLayoutDefinition : public LayoutDefinition {
    enum Variant { kNormal, kLeft, kRight };

public:
    static inline T* InstanceNormal = nullptr;
    static inline T* InstanceConsoleLeft = nullptr;
    static inline T* InstanceConsoleRight = nullptr;

    /// Depends on the page group that last loaded its anchor, so ask again for each use.
    static T& Instance() {
        if (!UseConsoleStyle()) {
            return Deref(InstanceNormal);
        }
        return Deref(UsePageLeftStyle() ? InstanceConsoleLeft : InstanceConsoleRight);
    }

    static constexpr int VariantCount = 3;
    static int VariantOf(std::string_view recordName) {
        const auto has = [recordName](std::string_view word) {
            return recordName.find(word) != std::string_view::npos;
        };
        if (!has("4Page") && !has("Console")) {
            return kNormal;
        }
        return has("Left") ? kLeft : kRight;
    }
    static std::string VariantName(std::string_view stem, int variant) {
        return std::string(stem) + (variant == kNormal ? "" : variant == kLeft ? "4PageLeft" : "4PageRight");
    }

    void Awake() {
        const int variant = VariantOf(name);
        _rightPageController = variant == kRight;
        T*& slot = variant == kNormal ? InstanceNormal : variant == kLeft ? InstanceConsoleLeft : InstanceConsoleRight;
        slot = static_cast<T*>(this);
    }

    bool RightPageController() const { return _rightPageController; }

private:
    bool _rightPageController = false;
};

} // namespace sod
