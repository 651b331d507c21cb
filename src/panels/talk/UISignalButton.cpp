#include "panels/talk/UISignalButton.h"

namespace zolt {

void UISignalButton::InitUI()
{
    m_view = BindView<View>(Owner());
    UICDMask& mask = *m_view.cdMask;
    mask.InitUI();
    mask.InitState();
    mask.CdBeginCallback.Add([image = m_view.image] { image->touchable = false; });
    mask.CdOverCallback.Add([image = m_view.image] { image->touchable = true; });
}

} // namespace zolt
