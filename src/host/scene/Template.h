#pragma once

#include "host/scene/Node.h"
#include "host/store/Assets.h"

#include <memory>
#include <string_view>

namespace zolt::host {

/// A tree of nodes in the resource store. Its own nodes are never active: clone the root to use it.
///
/// The text form, files "*.node", which content/README.md explains:
///
///     node Login : Window {         # an instance of another template, or of a style
///         size = 480 320
///         node Name : Label { at = TopLeft 24 72, text = "名字" | "Name" }
///         node Logo { Image { sprite = Common/star, color = $gold } }
///     }
class Template : public Asset
{
public:
    /// Throws a FormatError with the file, the line and what was expected there.
    static std::shared_ptr<Template> Read(std::string_view text, std::string_view file);

    /// Registers the loader of templates with the resource store.
    static void RegisterLoader();

    Node& Root() const { return *m_root; }

private:
    std::unique_ptr<Node> m_root;
};

} // namespace zolt::host
