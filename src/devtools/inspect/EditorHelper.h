#pragma once

#include "base/Singleton.h"
#include "host/scene/Node.h"
#include "host/store/Asset.h"

#include <functional>
#include <memory>
#include <string>

namespace zolt {

/// The way to an editor's services. An editor that runs the client fills them in; without one they are null,
/// nothing is loaded and the other calls do nothing.
class EditorHelper : public Singleton<EditorHelper>
{
public:
    /// Takes a path in the project, with its ending, and the kind that is wanted.
    std::function<std::shared_ptr<host::Asset>(const std::string& path, const std::type_info& kind)>
        loadAssetAtPath;
    std::function<void()> unloadUnusedAssets;
    std::function<void(bool)> m_EditorPause;

    /// A resource by its path without ending, as the editor has it; null for one of another kind.
    template<class Kind = host::Asset>
    std::shared_ptr<Kind> Load(std::string_view path) const
    {
        return std::dynamic_pointer_cast<Kind>(Load(path, typeid(Kind)));
    }
    std::shared_ptr<host::Asset> Load(std::string_view path, const std::type_info& kind) const;
    void UnloadUnusedAssetsImmediate() const;
    void EditorPause(bool pause) const;

    /// Puts the agent for automatic tests of the UI on a node, when somebody has registered one.
    static void AddPocoManager(host::Node& node);
};

} // namespace zolt
