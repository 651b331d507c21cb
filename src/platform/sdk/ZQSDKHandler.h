#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "platform/sdk/ZQSDKHelper.h"

namespace zolt {

class ThreadCommunicateQueue;

/// A result that is passed to the main thread.
struct SDKCallBackEvent
{
    int iRequestCode = 0;
    int iResultCode = 0;
    std::string szResultData;
};

/// The interface to the publisher's library: sends requests only while a handler is ready, and calls the
/// callback with every result on the main thread.
class ZQSDKHandler : public IZQSDKVantorCallback, public std::enable_shared_from_this<ZQSDKHandler>
{
public:
    using Callback = Handler<int, int, const std::string&>; // request code, result code, data

    struct Statics : Singleton<Statics>
    {
        int s_iZQChannelID = 0;
        int s_iZQMainChannelID = 0;
        int s_iZQSecondChannelID = 0;
        float VERSION = 1.31f;                 // of ZQSDKHelper
        std::shared_ptr<ZQSDKHandler> current; // the last one created; null after DeInit
    };

    /// Reads the channel ids from the package's meta-data. A failure is logged.
    static void GetZQSDKStaticInfo();

    /// Creates a handler that is ready at once, and makes it the current one.
    static std::shared_ptr<ZQSDKHandler> Create(Callback callback);
    /// Starts receiving results. Throws when another handler receives them already.
    void Init();
    void DeInit();
    bool bIsInit = true;

    // Called on the library's thread
    void onZQSDKResult(int requestCode, int resultCode, const std::string& resultData) override;
    /// Only logs.
    void onZQSDKResult(const std::string& requestCode, int resultCode,
                       const std::string& resultData) override;
    /// Passes a result to the main thread.
    void PostResult(int requestCode, int resultCode, const std::string& resultData);

    static void Login();
    static void CheckRealName();
    static void RealNameAuth();
    static void QueryBindPhone();
    static void SendSMS(const std::string& phoneNumber);
    static void BindPhone(const std::string& phoneNumber, const std::string& code);
    static void OpenUserCenter(const std::string& areaId);
    static void Logout();
    static void Pay(const ZQSDKPayInfo& payInfo);
    static void Share(const ZQSDKShareContent& shareContent);
    static void GetChannelID();
    static void Exit();
    static void Track(const std::string& eventName, const MapOrNull& eventParams);
    static void ShowFAQ(const MapOrNull& faqParams);
    static void Link();
    static std::string ToolExtend(const std::string& type, const std::string& fileName,
                                  const std::string& filePath);
    static void Exec();
    static void QuerySkus(const std::vector<std::string>& param);

private:
    explicit ZQSDKHandler(Callback callback);
    void HandleSDKResult(const SDKCallBackEvent& result);

    ThreadCommunicateQueue& m_queue; // other threads must not ask for a singleton
    Callback m_sdkCallBack;
};

} // namespace zolt
