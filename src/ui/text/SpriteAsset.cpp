#include "ui/text/SpriteAsset.h"

#include "host/store/Assets.h"
#include "host/store/WordReader.h"

namespace zolt {

namespace {

std::shared_ptr<SpriteAsset> Read(const host::AssetFile& file)
{
    const auto asset = std::make_shared<SpriteAsset>();
    host::NamedValues values;
    values.Add("ID", asset->ID).Add("static", asset->_IsStatic);
    for (host::WordReader words(file.bytes, file.path); !words.IsEnd();) {
        if (words.Word() != "group") {
            values.ReadNext(words);
            continue;
        }
        words.Take();
        SpriteInforGroup& group = asset->listSpriteGroup.emplace_back();
        group.tag = words.TakeWord("the tag of a group");
        host::NamedValues block;
        block.Add("size", group.size).Add("width", group.width).Add("frames", group.listSpriteInfor);
        block.ReadBlock(words);
        if (!group.listSpriteInfor.empty()) asset->texSource = group.listSpriteInfor.front()->texture;
    }
    return asset;
}

} // namespace

void SpriteAsset::RegisterLoader() { host::Assets::Register<SpriteAsset>({".sprites"}, Read); }

const SpriteInforGroup* SpriteAsset::Find(std::string_view tag) const
{
    for (const SpriteInforGroup& group : listSpriteGroup)
        if (group.tag == tag && !group.listSpriteInfor.empty()) return &group;
    return nullptr;
}

} // namespace zolt
