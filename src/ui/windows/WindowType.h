#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

class UIBase;

/// A class of windows. Its name is also that of its template.
struct WindowType
{
    std::string name;
    // Both are null for a name without a class: it only reserves a depth.
    const void* id = nullptr;
    std::unique_ptr<UIBase> (*make)() = nullptr;

    template<class Window>
    static constexpr char kId = 0;

    template<class Window>
    static WindowType Of()
    {
        return {NameOf(typeid(Window)), &kId<Window>,
                []() -> std::unique_ptr<UIBase> { return std::make_unique<Window>(); }};
    }

private:
    static std::string NameOf(const std::type_info& type);
};

} // namespace zolt
