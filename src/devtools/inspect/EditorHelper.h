#pragma once

#include "base/Singleton.h"
#include "host/scene/Node.h"
#include "host/store/Asset.h"

#include <functional>
#include <memory>
#include <string>

namespace zolt {

/// The interface to an editor's services. An editor that runs the client sets these functions. Without an
/// editor they are null, Load returns null, and the other functions do nothing.
class EditorHelper : public Singleton<EditorHelper>
{
public:
    /// Takes a path in the project, with its extension, and the wanted type.
    std::function<std::shared_ptr<host::Asset>(const std::string& path, const std::type_info& kind)>
        loadAssetAtPath;
    std::function<void()> unloadUnusedAssets;
    std::function<void(bool)> m_EditorPause;

    /// Loads a resource by its path without extension, as the editor has it. Null for one of another type.
    template<class Kind = host::Asset>
    std::shared_ptr<Kind> Load(std::string_view path) const
    {
        return std::dynamic_pointer_cast<Kind>(Load(path, typeid(Kind)));
    }
    std::shared_ptr<host::Asset> Load(std::string_view path, const std::type_info& kind) const;
    void UnloadUnusedAssetsImmediate() const;
    void EditorPause(bool pause) const;

    /// Adds the agent for automatic UI tests to a node, if one is registered.
    static void AddPocoManager(host::Node& node);
};

} // namespace zolt
