#pragma once

#include "base/flow/Routine.h"
#include "host/store/Asset.h"
#include "host/store/TextAsset.h"

#include <functional>
#include <initializer_list>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace zolt::host {

/// An asset that is being loaded. Routines wait for it with Wait::Until.
class AssetRequest : public Awaiter
{
public:
    bool IsDone() const override { return m_isDone; }

    /// Null until the request is done, and also then when the store has no such asset.
    template<class Kind = Asset>
    std::shared_ptr<Kind> Get() const
    {
        return std::dynamic_pointer_cast<Kind>(m_asset);
    }

private:
    friend class Assets;

    std::string m_path;
    const std::type_info* m_kind = nullptr;
    int m_frame = 0; // of the request
    bool m_isDone = false;
    std::shared_ptr<Asset> m_asset;
};

/// The file of an asset that is being loaded.
struct AssetFile
{
    std::string path; // in the resource store, with its ending
    std::string bytes;
};

/// The resource store. An asset is named by its path below the folder "Resources" of the shipped content,
/// without ending. A loaded asset stays in the store until it is unloaded, and each Load returns the same
/// object. Main thread only.
class Assets
{
public:
    /// Null when there is no such asset of this kind, or when reading it fails, which is logged. The kind
    /// Asset stands for all kinds.
    template<class Kind = Asset>
    static std::shared_ptr<Kind> Load(std::string_view path)
    {
        return std::dynamic_pointer_cast<Kind>(Load(path, typeid(Kind)));
    }
    static std::shared_ptr<Asset> Load(std::string_view path, const std::type_info& kind);

    /// Loads the asset in a later frame, never inside the call.
    template<class Kind = Asset>
    static std::shared_ptr<AssetRequest> LoadAsync(std::string_view path)
    {
        return LoadAsync(path, typeid(Kind));
    }
    static std::shared_ptr<AssetRequest> LoadAsync(std::string_view path, const std::type_info& kind);

    // The files themselves, by their paths with ending, for assets that are made from several files.

    static std::optional<AssetFile> Open(std::string_view path);

    /// Makes an asset from a file that isn't in the store, such as one in a package. Null when no reader of
    /// this kind accepts the file's ending.
    static std::shared_ptr<Asset> Read(AssetFile file, const std::type_info& kind);

    /// Removes an asset from the store. The next Load reads it again.
    static void Unload(const std::shared_ptr<Asset>& asset);
    /// Removes every asset that only the store still holds.
    static void UnloadUnused();
    static void UnloadAll();

    /// Registers a kind of asset: the endings of its files, in the order in which they are tried, and the
    /// function that makes the asset from a file, or throws. TextAsset is registered already. `findPart` is
    /// called for a path without a file; it may return a part of another asset.
    template<class Kind>
    static void Register(std::initializer_list<std::string_view> endings,
                         std::function<std::shared_ptr<Kind>(AssetFile)> read,
                         std::function<std::shared_ptr<Asset>(const std::string& path)> findPart = {})
    {
        Register(typeid(Kind), endings, std::move(read), std::move(findPart));
    }

    /// Finishes requests, in the order of the calls. Called once a frame by the host.
    static void Update();
    /// The real seconds that one Update may spend on requests. It finishes at least one.
    static inline double secondsPerFrame = std::numeric_limits<double>::infinity();

private:
    using Reader = std::function<std::shared_ptr<Asset>(AssetFile)>;

    static void Register(const std::type_info& kind, std::initializer_list<std::string_view> endings,
                         Reader read, std::function<std::shared_ptr<Asset>(const std::string&)> findPart);
};

/// Gives a test its own files, which replace those of the store's folder. The store is empty at the start and
/// at the end.
class TestAssets
{
public:
    TestAssets();
    ~TestAssets();
    TestAssets(const TestAssets&) = delete;

    std::map<std::string, std::string> files; // content by path with ending; wins over the folder's
    std::set<std::string> held;               // paths whose requests aren't finished
    std::vector<std::string> asked;           // every path that was loaded or requested, in order
    std::vector<std::string> read;            // every file that was read as an asset, in order
};

} // namespace zolt::host
