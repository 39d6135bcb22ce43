/*
 * Fixes the number of each channel; SDKManager.AskLoginData sends ePlatformID_MARVEK as 9999 in
 * the login's sdk field.
 */
namespace Qinglan;

/// <summary>Channels through which the game is sold.</summary>
enum EPlatformID
{
    /// <summary>
    /// Without numbers, ePlatformID_Nil is 0 and ePlatformID_Tollan 1.
    /// </summary>
    ePlatformID_Nil, ePlatformID_Tollan, ePlatformID_DangLe = 3, ePlatformID_LianXiang = 16, ePlatformID_OPPO = 20,
    ePlatformID_HuaWei = 54, ePlatformID_XiaoMi = 66, ePlatformID_KuPai = 78, ePlatformID_SiSanNiuNiu = 108,
    ePlatformID_WDJ = 116, ePlatformID_MuZhiWan = 247, ePlatformID_UC = 255, ePlatformID_JinLi = 286,
    ePlatformID_Vivo = 368, ePlatformID_QUICK = 551, ePlatformID_MARVEK = 9999,
}
