#include "devtools/inspect/EditorHelper.h"

#include "host/store/TextAsset.h"
#include "host/system/EngineLog.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(EditorHelperTest, AsksTheEditorForTheFileOfAResource)
{
    host::TestFolder folder;
    for (const char* name : {"Wolf.meta", "Wolf.node", "Wolves.node"})
        host::Files::Write(host::Files::data + "/Resources/Models/" + name, "");
    EditorHelper& editor = EditorHelper::Instance();
    editor.loadAssetAtPath = [](const std::string& path, const std::type_info&) {
        auto asset = std::make_shared<host::Asset>();
        asset->path = path;
        return asset;
    };

    EXPECT_EQ(editor.Load("Models/Wolf")->path, "Assets/Resources/Models/Wolf.node");
    EXPECT_FALSE(editor.Load<host::TextAsset>("Models/Wolf"));
    EXPECT_FALSE(editor.Load("Nowhere/Wolf"));
    EXPECT_FALSE(editor.Load("Models/Wol"));
    ASSERT_EQ(host::EngineLog::Entries().size(), 1);
    EXPECT_EQ(host::EngineLog::Entries().back().text, "can not load Assets/Resources/Models/Wol");
}

} // namespace
} // namespace zolt
