#pragma once

#include "host/scene/Node.h"
#include "host/store/Assets.h"

#include <memory>
#include <string_view>

namespace zolt::host {

/// A tree of nodes in the resource store. It is never active: clone its root to use it.
///
/// The text form, files "*.node":
///
///     node Login {                  # a comment; names with blanks stand in "quotes"
///         position = 0 1.5 2        # also: degrees, scale, active, static, hidden, tag, layer
///         Image {                   # a component by its type's name, with its fields
///             sprite = "UITex/Login/frame"
///             label = Title/Text    # a reference: a path from the template's root
///         }
///         node Title { Text { text = "Hello", size = 20 } }
///     }
class Template : public Asset
{
public:
    /// Throws a FormatError that names the file, the line and what was expected there.
    static std::shared_ptr<Template> Read(std::string_view text, std::string_view file);

    /// Lets the resource store load templates.
    static void RegisterLoader();

    Node& Root() const { return *m_root; }

private:
    std::unique_ptr<Node> m_root;
};

} // namespace zolt::host
