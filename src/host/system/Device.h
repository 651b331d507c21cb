#pragma once

#include <string>

namespace zolt::host {

enum class Platform
{
    Desktop,
    Editor,
    Android,
    IPhone
};

enum class BatteryStatus
{
    Unknown,
    Charging,
    Discharging,
    NotCharging,
    Full
};

enum class Network
{
    None,
    Carrier,
    Local
};

/// The languages that the sample content has.
enum class Language
{
    Chinese,
    English
};

/// What the client knows about the device that it runs on.
struct Device
{
    Platform platform = Platform::Desktop;
    std::string systemName = "Linux";
    std::string model = "Desktop";
    std::string name = "desktop";          // given by its owner
    Language language = Language::Chinese; // the one that its owner has set
    std::string uniqueId = "device";
    int memoryMegabytes = 4096;

    int screenWidth = 1280; // in pixels
    int screenHeight = 720;
    float dotsPerInch = 0;                  // 0 when unknown
    int sleepTimeout = kSystemSleepTimeout; // seconds without a touch until a phone's screen goes dark

    bool hasInstancing = true;
    bool hasHalfFloatTextures = true;
    bool hasTextureCopy = true; // on the graphics processor
    int bonesPerVertex = 4;     // the most that move a vertex of an instanced model

    float batteryLevel = -1; // 0 to 1, or -1 when unknown
    BatteryStatus batteryStatus = BatteryStatus::Unknown;
    Network network = Network::Local;

    static constexpr int kNeverSleep = -1;
    static constexpr int kSystemSleepTimeout = -2;

    bool IsPhone() const { return platform == Platform::Android || platform == Platform::IPhone; }

    /// The machine's system, names, language, memory, id and status. The window adds the screen.
    static Device Detect();
    /// Reads battery and network from the system, which takes a while.
    void DetectStatus();
    /// The memory that this process uses.
    static float UsedMegabytes();
};

/// The device that the client runs on. The window and StatusWatch keep it up to date, and tests set what they
/// need.
inline Device thisDevice;

} // namespace zolt::host
