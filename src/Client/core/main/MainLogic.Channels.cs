using System.Net.NetworkInformation;

namespace Qinglan;

// The channel through which the game was sold, and the network that it runs on.
partial class MainLogic
{
    /// <summary>Whether the player is on Wi-Fi, as the channel has last reported it.</summary>
    public bool isWifiConnected;

    /// <summary>The number by which the web services know the channel.</summary>
    public int PlatFormId() => m_ePlatform switch
    {
        EPlatformID.ePlatformID_MARVEK => (int)m_ePlatform,
        EPlatformID.ePlatformID_QUICK => Channel.Current.Type is var type and not 0 ? type : (int)m_ePlatform,
        _ => 0,
    };

    public bool issdk() => m_ePlatform != EPlatformID.ePlatformID_Nil;

    public bool isanysdk() => m_ePlatform is EPlatformID.ePlatformID_DangLe or EPlatformID.ePlatformID_LianXiang
        or EPlatformID.ePlatformID_OPPO or EPlatformID.ePlatformID_HuaWei or EPlatformID.ePlatformID_KuPai
        or EPlatformID.ePlatformID_SiSanNiuNiu or EPlatformID.ePlatformID_WDJ or EPlatformID.ePlatformID_MuZhiWan
        or EPlatformID.ePlatformID_JinLi;

    // For the code of channels, which calls these methods by their names. The game itself calls none of them.
    [Callable] public void Xiaomi_Login() => Run(LoadNextLevel_Routine(0.1f));
    [Callable] public void UC_Init_Success() => Run(LoadNextLevel_Routine(0.1f));
    [Callable] public void Xiaomi_CheckWifi(bool connected) => isWifiConnected = connected;

    /// <summary>True while a download waits for the player, who must agree to it or try again.</summary>
    public bool bWaitNetworkSure;

    /// <summary>Asks the player whether to download an update of this size, given in kilobytes. Returns -1 if there is no network.</summary>
    public int NetworkState(int size)
    {
        if (!NetworkInterface.GetIsNetworkAvailable())
        {
            CheckVersion.instance?.showNetWorkState("没有可用网络,请打开wifi或4G", 2);
            return -1;
        }
        bWaitNetworkSure = true;
        double megabytes = Math.Truncate(size / 1024d * 100) / 100;
        CheckVersion.instance?.showNetWorkState($"发现更新资源,是否使用现有网络下载,更新资源大小:{megabytes}M", 1);
        return 1;
    }
}
