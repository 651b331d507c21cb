#include "core/frame/GameThreadMgr.h"

namespace zolt {

void GameThreadMgr::Init()
{
    if (m_worker) return;
    TaskMsg::RegistMsgHandler(m_queues.WorkerThreadQueue, m_queues.MainThreadJobsQueue);
    m_worker = std::make_unique<SlowJobProcessThread>(m_queues.WorkerThreadQueue);
}

void GameThreadMgr::DeInit()
{
    if (!m_worker) return;
    m_worker.reset();
    TaskMsg::UnregistMsgHandler(m_queues.WorkerThreadQueue, m_queues.MainThreadJobsQueue);
}

void GameThreadMgr::Update(float) { m_queues.MainThreadJobsQueue.Update(); }

} // namespace zolt
