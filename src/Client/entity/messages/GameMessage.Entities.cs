namespace Qinglan;

partial class GameMessage
{
    /// <summary>Scripts may wait for the server's word on what the player owns.</summary>
    [MessageStep(eG2CType.G2C_AssetChange)]
    public static void AfterAssets(GSNotifyAssetChange _) => MainLogic.sMainLogic?.fromHomeTrigger?.Invoke();

    /// <summary>Scripts hear only of what others have put on.</summary>
    [MessageStep(eG2CType.GSNotifyUpdateRoleProp)]
    public static bool HasPutOn(GSNotifyUpdateRoleProp message) => message.m_u8EquipPart != eEquipPart.eNone && message.Player is not null;
}
