// The framework's texts, for scripts.

#include "script/binding/Class.h"
#include "ui/UIBinding.h"
#include "ui/helpers/ScriptEvents.h"
#include "ui/text/InlineText.h"
#include "ui/text/TextEffects.h"
#include "ui/text/TextHelpers.h"
#include "ui/text/ZQText.h"

namespace zolt {

namespace {

float preferredWidth(const host::Text& text) { return text.PreferredSize().x; }
float preferredHeight(const host::Text& text) { return text.PreferredSize().y; }

} // namespace

void BindRichTexts(LuaMachine& lua)
{
    Class<ZQText, host::Text>(lua, "ZQText")
        .Property<&ZQText::Active, &ZQText::SetActive>()
        .Properties<&preferredWidth, &preferredHeight>()
        .Members<&ZQText::hrefClick, &ZQText::OnOnPopulateMeshActionCallback, &ZQText::EmojiFillHandler,
                 &ZQText::CustomFillHandler, &ZQText::ShowImages, &ZQText::ClearImages,
                 &ZQText::OnPointerClick, &MakeHarmless>();
    BindEventClass<std::string_view>(lua, "ZQText.HrefClickEvent");
    Class<ZoltText, host::Text>(lua, "ZoltText")
        .Members<&ZoltText::RawSetText, &ZoltText::OnLocalize, &ZoltText::TmpText, &ZoltText::uiLangKey>();
    Class<InlineText, ZoltText>(lua, "InlineText")
        .Properties<&preferredWidth, &preferredHeight>()
        .Members<&InlineText::ActiveText, &InlineText::OnPointerClick>()
        .Member<&InlineText::VerticesChanged>("SetVerticesDirty");
    Class<TextPro, host::Text>(lua, "TextPro")
        .Property<&TextPro::IsVertical, &TextPro::SetVertical>("m_Virtical");

    using T = TypewriterEffect;
    Class<T, host::Component>(lua, "TypewriterEffect")
        .Members<&T::charsPerSecond, &T::SetTypewriterEffect, &T::StartEffect, &T::Finish>();
    using P = UIChatInputPlaceholder;
    Class<P, host::Graphic>(lua, "UIChatInputPlaceholder").Members<&P::OnEnableCallback, &P::Callback>();
}

} // namespace zolt
