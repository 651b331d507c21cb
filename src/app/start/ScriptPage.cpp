/*
 * Checks in each frame whether the start is complete, then disables itself and runs the script.
 */
#include "app/start/ScriptPage.h"

#include "app/start/GameManage.h"
#include "host/scene/Node.h"
#include "script/LuaManage.h"

namespace zolt {

void ScriptPage::Describe(host::ComponentType& type) { type.Add<&ScriptPage::script>("script"); }

void ScriptPage::OnFrame()
{
    if (!GameManage::Instance().GameInitIsOver) return;
    // Disabled before the script is called, so a script that throws isn't run again in the next
    // frame.
    SetEnabled(false);
    using Page = ScriptFn<void(host::Node&)>;
    LuaManage::Instance().mkLuaEnv().Get<ScriptFn<Page(std::string_view)>>("require")(script)(Owner());
}

} // namespace zolt
