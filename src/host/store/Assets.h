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

/// An asset on its way. Routines wait for it with Wait::Until.
class AssetRequest : public Awaiter
{
public:
    bool IsDone() const override { return m_isDone; }

    /// Null until the request is done, and when the store has nothing that fits.
    template<class Kind = Asset>
    std::shared_ptr<Kind> Get() const
    {
        return std::dynamic_pointer_cast<Kind>(m_asset);
    }

private:
    friend class Assets;

    std::string m_path;
    const std::type_info* m_kind = nullptr;
    int m_frame = 0; // in which it was asked for
    bool m_isDone = false;
    std::shared_ptr<Asset> m_asset;
};

/// The file behind an asset that is being loaded.
struct AssetFile
{
    std::string path; // in the resource store, with its ending
    std::string bytes;
};

/// The resource store. Its assets are named by their path below the folder "Resources" of the
/// shipped content, without ending. A loaded asset stays until it is unloaded, and asking again
/// gives the same one. Main thread only.
class Assets
{
public:
    /// Null when there is no such asset, or only one of another kind. Asking for a plain Asset
    /// gives any kind.
    template<class Kind = Asset>
    static std::shared_ptr<Kind> Load(std::string_view path)
    {
        return std::dynamic_pointer_cast<Kind>(Load(path, typeid(Kind)));
    }
    static std::shared_ptr<Asset> Load(std::string_view path, const std::type_info& kind);

    /// Done in a later frame, never inside the call.
    template<class Kind = Asset>
    static std::shared_ptr<AssetRequest> LoadAsync(std::string_view path)
    {
        return LoadAsync(path, typeid(Kind));
    }
    static std::shared_ptr<AssetRequest> LoadAsync(std::string_view path, const std::type_info& kind);

    // The files themselves, by their paths with ending, for readers of assets that are made of several.

    static bool Exists(std::string_view path);
    static std::optional<AssetFile> Open(std::string_view path);

    /// Makes an asset of a file that lies elsewhere, such as in a package. Null when no reader of that
    /// kind knows the file's ending.
    static std::shared_ptr<Asset> Read(AssetFile file, const std::type_info& kind);

    /// Takes one asset out of the store; the next one who asks for it gets a new one.
    static void Unload(const std::shared_ptr<Asset>& asset);
    /// Takes out every asset that only the store still holds.
    static void UnloadUnused();
    static void UnloadAll();

    /// Makes a kind of asset known: the endings of its files, in the order in which they are tried,
    /// and how it is made from one. A reader that fails throws. The store knows TextAsset.
    /// `findPart` is asked for a path without a file: it may name a part of another asset.
    template<class Kind>
    static void Register(std::initializer_list<std::string_view> endings,
                         std::function<std::shared_ptr<Kind>(AssetFile)> read,
                         std::function<std::shared_ptr<Asset>(const std::string& path)> findPart = {})
    {
        Register(typeid(Kind), endings, std::move(read), std::move(findPart));
    }

    /// Finishes requests, in the order in which they came. Once a frame, by the host.
    static void Update();
    /// What one Update may spend on requests; it finishes at least one.
    static inline double secondsPerFrame = std::numeric_limits<double>::infinity();

private:
    using Reader = std::function<std::shared_ptr<Asset>(AssetFile)>;

    static void Register(const std::type_info& kind, std::initializer_list<std::string_view> endings,
                         Reader read, std::function<std::shared_ptr<Asset>(const std::string&)> findPart);
};

/// Stands in front of the store's folder for the life of a test, with an empty store before and
/// after.
class TestAssets
{
public:
    TestAssets();
    ~TestAssets();
    TestAssets(const TestAssets&) = delete;

    std::map<std::string, std::string> files; // content by path with ending; wins over the folder's
    std::set<std::string> held;               // paths whose requests stay open
    std::vector<std::string> asked;           // every path asked for, in order
    std::vector<std::string> read;            // every file that was read, in order
};

} // namespace zolt::host
