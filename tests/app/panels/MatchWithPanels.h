#pragma once

#include "devtools/tour/Sight.h"
#include "host/system/Input.h"
#include "host/text/Text.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

namespace zolt {

/// A match whose windows are read as they are shown, and touched through the hit test.
class MatchWithPanels : public RunningMatch
{
public:
    static host::Node& Part(std::string_view window, std::string_view path)
    {
        return need(need(UIManager::Instance().GetRaceUI(window), "window").FindChild(path),
                    "part of a window");
    }

    static bool IsSeen(const host::Node& node)
    {
        return node.IsActiveInHierarchy() && node.WorldScale().x > 0;
    }

    /// As `sight::Texts`, but also those that are still fading in or have slid off the screen.
    static std::string Texts(const host::Node& node)
    {
        std::string texts;
        for (const host::Text* text : node.GetAllInChildren<host::Text>())
            if (IsSeen(text->Owner()) && text->IsEnabled()) texts += text->GetText() + "|";
        for (size_t at; (at = texts.find("\u00A0")) != std::string::npos;)
            texts.replace(at, 2, " ");
        return texts;
    }

    void Tap(const host::Node& node)
    {
        RunFrames(1);
        TapAt(sight::MiddleOf(node));
    }
};

} // namespace zolt
