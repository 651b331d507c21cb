#include "devtools/showcase/Preview.h"

#include "base/Error.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"

namespace zolt {

void ShowTemplate(std::string_view path)
{
    const auto shown = host::Assets::Load<host::Template>(path);
    if (!shown) throw MissingObject("template " + std::string(path));
    host::Scenes::Load("Preview");
    shown->Root().Clone(host::Scenes::Active().FindRoot("Canvas")).SetActive(true);
}

} // namespace zolt
