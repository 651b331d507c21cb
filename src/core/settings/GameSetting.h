#pragma once

#include "base/Singleton.h"

namespace zolt {

/// The dialects that the heroes may speak.
enum class FangYanType
{
    None,
    HeNan,
    SiChuan,
    DongBei
};

class GameSetting : public Singleton<GameSetting>
{
public:
    /// Ignores unknown dialects.
    void SetFangYanType(int type)
    {
        const bool isKnown = type >= 0 && type <= static_cast<int>(FangYanType::DongBei);
        if (isKnown) m_dialect = static_cast<FangYanType>(type);
    }
    FangYanType GetFangYanType() const { return m_dialect; }

private:
    FangYanType m_dialect = FangYanType::None;
};

} // namespace zolt
