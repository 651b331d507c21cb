#include "host/outside/Outside.h"

#include "host/outside/DesktopCrash.h"
#include "host/outside/DesktopJava.h"
#include "host/outside/DesktopVoice.h"

namespace zolt::host {

Outside::Outside()
    : java(std::make_unique<DesktopJava>()), voice(std::make_unique<DesktopVoice>()),
      crash(std::make_unique<DesktopCrash>())
{
}

} // namespace zolt::host
