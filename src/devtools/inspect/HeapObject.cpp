#include "devtools/inspect/HeapObject.h"

#include "base/SingletonList.h"
#include "base/text/Ids.h"
#include "base/text/TypeName.h"
#include "core/pools/ObjectPoolingManager.h"
#include "host/art/Mesh.h"
#include "host/controls/Button.h"
#include "host/controls/ScrollView.h"
#include "host/controls/Toggle.h"
#include "host/motion/AnimationClip.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/system/EngineLog.h"
#include "host/text/Font.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "tables/NamedTables.h"
#include "tables/TableMgr.h"
#include "ui/windows/UIManager.h"

#include <map>
#include <optional>

namespace zolt {

namespace {

using References = std::vector<HeapReference>;
using Found = std::optional<HeapObject>; // empty for null
using Exists = std::function<bool()>;

std::string ShortName(const std::type_info& type)
{
    std::string name = ReadableName(type.name());
    for (const std::string_view space : {"zolt::", "host::", "std::", "(anonymous namespace)::"})
        for (size_t at; (at = name.find(space)) != name.npos;)
            name.erase(at, space.size());
    return name;
}

/// An object without a name or text of its own.
HeapObject Plain(const void* address, const std::type_info& type, Exists exists)
{
    const std::string name = ShortName(type);
    return {{address, type}, name, name, name, std::move(exists)};
}

HeapObject Named(HeapObject object, std::string name)
{
    object.text = Format("{0} ({1})", name, object.type);
    object.name = std::move(name);
    return object;
}

bool ForTheRun() { return true; }

Exists WhileAlive(const Living& object)
{
    return [life = object.Life()] { return life.IsAlive(); };
}

void Add(References& references, std::string path, Found object)
{
    if (object) references.push_back({std::move(path), std::move(*object)});
}

// The name and the references of each kind of object.

Found Reach(const host::Component* component);

References PartsOf(const host::Asset& asset);

Found Reach(const std::shared_ptr<const host::Asset>& asset)
{
    if (!asset) return std::nullopt;
    const host::Asset& kept = *asset;
    HeapObject object = Plain(&kept, typeid(kept), [weak = std::weak_ptr(asset)] { return !weak.expired(); });
    object.members = [&kept] { return PartsOf(kept); };
    return Named(std::move(object), kept.path.empty() ? kept.name : kept.path);
}

References PartsOf(const host::Asset& asset)
{
    References parts;
    if (const auto* sprite = dynamic_cast<const host::Sprite*>(&asset))
        Add(parts, "texture", Reach(sprite->texture));
    if (const auto* material = dynamic_cast<const host::Material*>(&asset))
        for (const auto& [name, value] : material->Values())
            if (const auto* texture = std::get_if<std::shared_ptr<host::Texture>>(&value))
                Add(parts, name, Reach(*texture));
    return parts;
}

Found Reach(const host::Node* node)
{
    if (!node) return std::nullopt;
    return Named(Plain(node, typeid(*node), WhileAlive(*node)), node->Name());
}

template<class T>
Found Reach(const Ref<T>& reference)
{
    return Reach(reference.Get());
}

Found Reach(const GeUnit* unit)
{
    HeapObject object = Plain(unit, typeid(*unit), WhileAlive(*unit));
    object.text = Format("GeUnit {0} {1}", unit->GetID(), ID2String(unit->GetTypeID()));
    return object;
}

Found Reach(const GeEffect* effect)
{
    HeapObject object = Plain(effect, typeid(*effect), WhileAlive(*effect));
    object.text = Format("GeEffect {0} {1}", effect->GetID(), effect->GetEffectName());
    return object;
}

Found Reach(const PanelInfo& panel)
{
    const UIBase* window = panel.PanelObject.Get();
    if (!window) return std::nullopt;
    HeapObject object = Plain(window, typeid(*window), WhileAlive(*window));
    object.members = [window] {
        References members;
        Add(members, "gameObject", Reach(window->gameObject));
        return members;
    };
    return object;
}

Found Reach(const std::pair<std::string, std::unique_ptr<ObjectPool>>& entry)
{
    const ObjectPool& pool = *entry.second;
    HeapObject object = Plain(&pool, typeid(pool), [original = Ref(pool.Original())] { return !!original; });
    object.text = Format("ObjectPool {0}, {1} copies", entry.first, pool.CurrPoolObjectCount());
    return object;
}

References RowsOf(const TableManagerBase& table)
{
    References rows;
    const std::string type = table.Name() + "Table";
    const auto untilReloaded = [&table, loads = table.LoadCount()] { return table.LoadCount() == loads; };
    for (const auto& [key, row] : table.AllRows()) {
        if (!row) continue;
        const HeapObject object{{row, typeid(void)}, type, type, Format("{0} {1}", type, key), untilReloaded};
        Add(rows, Format("Iter{0}.{1}", rows.size(), type), object);
    }
    return rows;
}

Found Reach(const TableManagerBase* table)
{
    HeapObject object = Plain(table, typeid(TableManagerBase), ForTheRun);
    object.type = object.name = table->ClassName();
    object.text = Format("{0}, {1} rows", object.type, table->AllRows().Count());
    object.members = [table] { return RowsOf(*table); };
    return object;
}

template<class List>
References ElementsOf(const List& list)
{
    References elements;
    int index = 0;
    for (const auto& element : list) {
        if (const Found found = Reach(element))
            Add(elements, Format("Iter{0}.{1}", index, found->type), found);
        ++index;
    }
    return elements;
}

template<class List>
HeapObject ReachList(const List& list, Exists owner)
{
    return {{&list, typeid(List)},
            "List",
            "List",
            "List",
            std::move(owner),
            [&list] { return ElementsOf(list); }};
}

// The fields of components

using FieldReader = Found (*)(const void* value, const Living& owner);
using FieldReaders = std::map<std::type_index, FieldReader>;

/// The readers for fields of these types, and for lists of them.
template<class... Values>
FieldReaders ReadersOf()
{
    return {{typeid(Values),
             [](const void* value, const Living&) { return Reach(*static_cast<const Values*>(value)); }}...,
            {typeid(std::vector<Values>), [](const void* list, const Living& owner) -> Found {
                 return ReachList(*static_cast<const std::vector<Values>*>(list), WhileAlive(owner));
             }}...};
}

/// The reader of a field; null for other types. The components to which these refer are found through their
/// scene.
FieldReader ReaderOf(const host::Field& field)
{
    using namespace host;
    using std::shared_ptr;
    static const FieldReaders readers =
        ReadersOf<Ref<Node>, Ref<RectTransform>, Ref<Graphic>, Ref<Image>, Ref<Text>, Ref<TextGraphic>,
                  Ref<Button>, Ref<Toggle>, Ref<ScrollView>, shared_ptr<Material>, shared_ptr<Mesh>,
                  shared_ptr<Texture>, shared_ptr<Sprite>, shared_ptr<SpriteAtlas>, shared_ptr<Font>,
                  shared_ptr<Template>, shared_ptr<AnimationClip>>();
    const auto found = readers.find(*field.type);
    return found == readers.end() ? nullptr : found->second;
}

Found Reach(const host::Component* component)
{
    if (!component) return std::nullopt;
    HeapObject object = Plain(component, typeid(*component), WhileAlive(*component));
    object.members = [component] {
        References members;
        Add(members, "gameObject", Reach(&component->Owner()));
        for (const host::Field& field : component->Type().Fields())
            if (const FieldReader read = ReaderOf(field))
                Add(members, std::string(field.name),
                    read(field.at(const_cast<host::Component&>(*component)), *component));
        return members;
    };
    return Named(std::move(object), component->Owner().Name());
}

// The roots

template<class T>
const T* As(const ListedSingleton& singleton)
{
    return *singleton.type == typeid(T) ? static_cast<const T*>(singleton.instance) : nullptr;
}

References HeldBy(const ListedSingleton& singleton)
{
    References held;
    if (const auto* units = As<GeUnitMgr>(singleton))
        Add(held, "m_units", ReachList(units->AllUnits(), ForTheRun));
    if (const auto* effects = As<GeEffectMgr>(singleton))
        Add(held, "m_effects", ReachList(effects->GetAllEffect(), ForTheRun));
    if (const auto* pools = As<ObjectPoolingManager>(singleton))
        Add(held, "m_pools", ReachList(pools->AllPools(), ForTheRun));
    if (As<TableMgr>(singleton)) Add(held, "tables", ReachList(AllTables(), ForTheRun));
    if (const auto* ui = As<UIManager>(singleton); ui && ui->kRaceUI()) {
        const UISystem& system = *ui->kRaceUI();
        HeapObject windows = Plain(&system, typeid(system), WhileAlive(system));
        windows.members = [&system] { return ElementsOf(system.Panels()); };
        Add(held, "m_kRaceUISystem", windows);
    }
    return held;
}

void AddSingletons(References& roots)
{
    for (const ListedSingleton& singleton : ListSingletons()) {
        HeapObject object = Plain(singleton.instance, *singleton.type, ForTheRun);
        object.members = [singleton] { return HeldBy(singleton); };
        host::EngineLog::Write(host::LogType::Log, object.type);
        Add(roots, object.type + ".s_instance", object);
    }
}

void AddComponents(References& roots)
{
    std::vector<host::Component*> components;
    for (const auto& scene : host::Scenes::All())
        for (const auto& root : scene->Roots())
            std::ranges::copy(root->GetAllInChildren<host::Component>(true), std::back_inserter(components));
    std::ranges::stable_partition(components, &host::Component::IsActiveAndEnabled);
    for (const host::Component* component : components)
        Add(roots, "Vantor:" + component->Owner().Name(), Reach(component));
}

} // namespace

std::vector<HeapReference> HeapRoots()
{
    References roots;
    AddSingletons(roots);
    AddComponents(roots);
    return roots;
}

} // namespace zolt
