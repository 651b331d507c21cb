#include "host/store/Assets.h"

#include "base/Log.h"
#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "host/store/Files.h"

#include <chrono>
#include <filesystem>
#include <list>
#include <optional>
#include <unordered_map>

namespace zolt::host {

namespace {

/// One kind of asset: how it is read, and the loaded assets.
struct Shelf
{
    const std::type_info* kind;
    std::vector<std::string> endings;
    std::function<std::shared_ptr<Asset>(AssetFile)> read;
    std::unordered_map<std::string, std::shared_ptr<Asset>> assets; // null while the asset is being read
    std::function<std::shared_ptr<Asset>(const std::string&)> findPart = {};
};

struct Pending : Singleton<Pending>
{
    std::vector<std::shared_ptr<AssetRequest>> requests;
};
TestAssets* s_test = nullptr;

std::shared_ptr<Asset> ReadText(AssetFile file)
{
    const auto text = std::make_shared<TextAsset>();
    text->bytes = std::move(file.bytes);
    return text;
}

std::list<Shelf>& Shelves()
{
    static std::list<Shelf> shelves{
        {&typeid(TextAsset), {".txt", ".json", ".xml", ".lua", ".bytes"}, ReadText, {}}};
    return shelves;
}

/// The one spelling of a path, or nothing for one that leads out of the store.
std::optional<std::string> NameOf(std::string_view path)
{
    const std::string name = std::filesystem::path(path).lexically_normal().string();
    if (!name.starts_with('/') && name != ".." && !name.starts_with("../")) return name;
    Log::Error("not a path in the resource store: {0}", path);
    return std::nullopt;
}

std::string FileOf(const std::string& path) { return Files::data + "/Resources/" + path; }

std::optional<AssetFile> ReadFile(const std::string& path)
{
    if (s_test) {
        const auto supplied = s_test->files.find(path);
        if (supplied != s_test->files.end()) return AssetFile{path, supplied->second};
    }
    const std::string file = FileOf(path);
    if (Files::Exists(file)) return AssetFile{path, Files::Read(file)};
    return std::nullopt;
}

std::shared_ptr<Asset> Make(const Shelf& shelf, const std::string& name, AssetFile file)
{
    const std::shared_ptr<Asset> asset = shelf.read(std::move(file));
    if (!asset) return nullptr;
    if (asset->path.empty()) asset->path = name; // a font file may be a second name of another font
    if (asset->name.empty()) asset->name = name.substr(name.rfind('/') + 1);
    return asset;
}

std::shared_ptr<Asset> Read(const Shelf& shelf, const std::string& name)
{
    for (const std::string& ending : shelf.endings) {
        std::optional<AssetFile> file = ReadFile(name + ending);
        if (!file) continue;
        if (s_test) s_test->read.push_back(file->path);
        return Make(shelf, name, std::move(*file));
    }
    return nullptr;
}

std::shared_ptr<Asset> Take(Shelf& shelf, const std::string& name)
{
    const auto [place, isNew] = shelf.assets.try_emplace(name);
    if (!isNew) return place->second;
    std::shared_ptr<Asset> asset;
    guarded(name.c_str(), [&] { asset = Read(shelf, name); });
    if (asset)
        shelf.assets[name] = asset;
    else
        shelf.assets.erase(name);
    return asset;
}

std::shared_ptr<Asset> Find(std::string_view path, const std::type_info& kind)
{
    const std::optional<std::string> name = NameOf(path);
    if (!name) return nullptr;
    for (Shelf& shelf : Shelves()) {
        if (*shelf.kind != kind && kind != typeid(Asset)) continue;
        if (std::shared_ptr<Asset> asset = Take(shelf, *name)) return asset;
        if (std::shared_ptr<Asset> part = shelf.findPart ? shelf.findPart(*name) : nullptr) return part;
    }
    return nullptr;
}

void NoteAsked(std::string_view path)
{
    if (s_test) s_test->asked.emplace_back(path);
}

} // namespace

std::shared_ptr<Asset> Assets::Load(std::string_view path, const std::type_info& kind)
{
    NoteAsked(path);
    return Find(path, kind);
}

std::shared_ptr<AssetRequest> Assets::LoadAsync(std::string_view path, const std::type_info& kind)
{
    NoteAsked(path);
    const auto request = std::make_shared<AssetRequest>();
    request->m_path = path;
    request->m_kind = &kind;
    request->m_frame = Clock::frameCount;
    Pending::Instance().requests.push_back(request);
    return request;
}

void Assets::Update()
{
    Pending& pending = Pending::Instance();
    const auto start = std::chrono::steady_clock::now();
    bool hasTime = true;
    for (const auto& request : std::exchange(pending.requests, {})) {
        const bool isHeld = s_test && s_test->held.contains(request->m_path);
        if (!hasTime || isHeld || request->m_frame == Clock::frameCount) {
            pending.requests.push_back(request);
            continue;
        }
        request->m_asset = Find(request->m_path, *request->m_kind);
        request->m_isDone = true;
        const std::chrono::duration<double> spent = std::chrono::steady_clock::now() - start;
        hasTime = spent.count() < secondsPerFrame;
    }
}

std::optional<AssetFile> Assets::Open(std::string_view path)
{
    const std::optional<std::string> name = NameOf(path);
    return name ? ReadFile(*name) : std::nullopt;
}

std::shared_ptr<Asset> Assets::Read(AssetFile file, const std::type_info& kind)
{
    for (const Shelf& shelf : Shelves()) {
        if (*shelf.kind != kind && kind != typeid(Asset)) continue;
        for (const std::string& ending : shelf.endings) {
            if (!file.path.ends_with(ending)) continue;
            const std::string name = file.path.substr(0, file.path.size() - ending.size());
            return Make(shelf, name, std::move(file));
        }
    }
    return nullptr;
}

void Assets::Unload(const std::shared_ptr<Asset>& asset)
{
    if (!asset) return;
    for (Shelf& shelf : Shelves())
        std::erase_if(shelf.assets, [&](const auto& entry) { return entry.second == asset; });
}

void Assets::UnloadUnused()
{
    size_t dropped = 0;
    do { // a removed asset may have held others
        dropped = 0;
        for (Shelf& shelf : Shelves())
            dropped +=
                std::erase_if(shelf.assets, [](const auto& entry) { return entry.second.use_count() == 1; });
    } while (dropped > 0);
}

void Assets::UnloadAll()
{
    for (Shelf& shelf : Shelves())
        shelf.assets.clear();
}

void Assets::Register(const std::type_info& kind, std::initializer_list<std::string_view> endings,
                      Reader read, std::function<std::shared_ptr<Asset>(const std::string&)> findPart)
{
    auto& shelves = Shelves();
    std::erase_if(shelves, [&](const Shelf& shelf) { return *shelf.kind == kind; });
    shelves.push_back({&kind, {endings.begin(), endings.end()}, std::move(read), {}, std::move(findPart)});
}

TestAssets::TestAssets()
{
    Assets::UnloadAll();
    s_test = this;
}

TestAssets::~TestAssets()
{
    s_test = nullptr;
    Pending::Instance().requests.clear();
    Assets::UnloadAll();
}

} // namespace zolt::host
