#include "host/scene/Template.h"

#include "host/scene/TemplateReader.h"

namespace zolt::host {

std::shared_ptr<Template> Template::Read(std::string_view text, std::string_view file)
{
    auto result = std::make_shared<Template>();
    result->m_root = TemplateReader().Read(Document::Read(text, file));
    return result;
}

void Template::RegisterLoader()
{
    Assets::Register<Template>({".node"}, [](AssetFile file) { return Read(file.bytes, file.path); });
}

} // namespace zolt::host
