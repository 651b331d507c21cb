// The device, its input, its files and the web for scripts.
#include "host/draw/RenderQuality.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "host/system/Gamepad.h"
#include "host/system/Input.h"
#include "host/system/WebRequest.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

void BindInput(LuaMachine& lua)
{
    {
        using enum Key;
        Class<Key>(lua, "Key")
            .Members<Backspace, Tab, Return, Escape, Delete, KeypadEnter, LeftShift, RightShift, LeftControl,
                     RightControl, Up, Down, Left, Right, Home, End>()
            .Members<F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12>();
    }
    using enum PointerButton;
    Class<PointerButton>(lua, "PointerButton").Members<Primary, Secondary, Middle>();
    Class<Pointer>(lua, "Pointer")
        .Members<&Pointer::id, &Pointer::button, &Pointer::position, &Pointer::isHeld, &Pointer::isPressed,
                 &Pointer::isReleased>();
    Class<Input>(lua, "Input")
        .Members<&Input::IsHeld, &Input::IsPressed, &Input::IsReleased, &Input::Pointers,
                 &Input::PointerChanges, &Input::FindPointer, &Input::scroll, &Input::typed, &Input::isTyping,
                 &Input::kMouse, &Input::kSecondaryMouse, &Input::kMiddleMouse>();
    Class<Gamepad>(lua, "Gamepad").Members<&Gamepad::isOn, &Gamepad::IsConnected, &Gamepad::LeftStick>();
}

void BindDevice(LuaMachine& lua)
{
    Class<Platform>(lua, "Platform")
        .Members<Platform::Desktop, Platform::Editor, Platform::Android, Platform::IPhone>();
    using enum BatteryStatus;
    Class<BatteryStatus>(lua, "BatteryStatus").Members<Unknown, Charging, Discharging, NotCharging, Full>();
    Class<Network>(lua, "Network").Members<Network::None, Network::Carrier, Network::Local>();
    Class<Language>(lua, "Language").Members<Language::Chinese, Language::English>();
    Class<Device>(lua, "Device")
        .Members<&thisDevice, &Device::UsedMegabytes, &Device::kNeverSleep, &Device::kSystemSleepTimeout>()
        .Members<&Device::platform, &Device::systemName, &Device::model, &Device::name, &Device::language,
                 &Device::uniqueId, &Device::memoryMegabytes, &Device::screenWidth, &Device::screenHeight,
                 &Device::dotsPerInch, &Device::sleepTimeout, &Device::hasInstancing,
                 &Device::hasHalfFloatTextures, &Device::hasTextureCopy, &Device::bonesPerVertex,
                 &Device::batteryLevel, &Device::batteryStatus, &Device::network, &Device::IsPhone>();
    Class<RenderQuality>(lua, "RenderQuality")
        .Members<&RenderQuality::smoothSamples, &RenderQuality::shadowDistance, &RenderQuality::pointLights,
                 &kRenderQualities, &renderQuality>();
}

template<auto Folder>
const std::string& FolderName()
{
    return *Folder;
}

void WriteFile(const std::string& path, const ScriptBytes& bytes) { Files::Write(path, bytes.bytes); }

void BindFiles(LuaMachine& lua)
{
    Class<Files>(lua, "Files")
        .Property<&FolderName<&Files::persistent>>("persistent")
        .Property<&FolderName<&Files::data>>("data")
        .Property<&FolderName<&Files::streaming>>("streaming")
        .Members<&Files::Inside, &Files::Exists, &Files::Read>()
        .Member<&WriteFile>("Write");
}

void BindLogOfEngine(LuaMachine& lua)
{
    using enum LogType;
    Class<LogType>(lua, "LogType").Members<Error, Assert, Warning, Log, Exception>();
    Class<LogEntry>(lua, "LogEntry").Members<&LogEntry::type, &LogEntry::text, &LogEntry::stackTrace>();
    const Living* const noContext = nullptr;
    Class<EngineLog>(lua, "EngineLog")
        .Member<&EngineLog::Write>("Write", noContext)
        .Members<&EngineLog::SetFilter, &EngineLog::Filter, &EngineLog::onMessage, &EngineLog::Entries,
                 &EngineLog::Clear>();
}

std::shared_ptr<WebRequest> PostForm(const std::string& url, const std::vector<FormPart>& parts)
{
    return WebRequest::PostForm(url, parts);
}

void BindWeb(LuaMachine& lua)
{
    Class<FormPart>(lua, "FormPart")
        .Constructors<FormPart(), FormPart(std::string, std::string),
                      FormPart(std::string, std::string, std::string)>()
        .Members<&FormPart::name, &FormPart::bytes, &FormPart::fileName>();
    Class<WebHeader>(lua, "WebHeader")
        .Constructors<WebHeader(), WebHeader(std::string, std::string)>()
        .Members<&WebHeader::name, &WebHeader::value>();
    Class<WebQuery>(lua, "WebQuery")
        .Constructors<WebQuery(), WebQuery(std::string), WebQuery(std::string, std::string)>()
        .Members<&WebQuery::url, &WebQuery::method, &WebQuery::headers, &WebQuery::body,
                 &WebQuery::maxRedirects, &WebQuery::maxAnswerBytes, &WebQuery::timeOutMilliseconds>();
    Class<WebRequest, Awaiter>(lua, "WebRequest")
        .Members<&WebRequest::Make, &WebRequest::Get, &PostForm, &WebRequest::query, &WebRequest::Send,
                 &WebRequest::Dispose, &PercentEncode>()
        .Property<&WebRequest::IsDone>("isDone")
        .Property<&WebRequest::Status>("responseCode")
        .Property<&WebRequest::Answer>("text")
        .Property<&WebRequest::Url>("url")
        .Property<&WebRequest::Failure>("error");
}

} // namespace

void BindSystem(LuaMachine& lua)
{
    BindInput(lua);
    BindDevice(lua);
    BindFiles(lua);
    BindLogOfEngine(lua);
    BindWeb(lua);
}

} // namespace zolt
