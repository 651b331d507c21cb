#include "town/scenery/TownArtSwitcher.h"

#include "core/nodes/GameObjectEx.h"
#include "script/LuaManage.h"

namespace zolt {

void TownArtSwitcher::Describe(host::ComponentType& type)
{
    type.Add<&TownArtSwitcher::m_artList>("m_ArtList")
        .Add<&TownArtSwitcher::m_defaultArtList>("m_DefaultArtList");
}

void TownArtSwitcher::OnStart()
{
    if (const auto open = LuaManage::Instance().mkLuaEnv().Get<ScriptTable>("TownArtConfig")) {
        for (size_t i = 0; i < m_artList.size(); ++i)
            GameObjectEx::ExSetActive(m_artList[i].Get(), open.Has(i));
        return;
    }
    for (const Ref<host::Node>& art : m_defaultArtList)
        GameObjectEx::ExSetActive(art.Get(), true);
}

} // namespace zolt
