namespace Qinglan;

partial class GameMessage
{
    /// <summary>Called after the player's currencies have arrived, for which scripts may wait.</summary>
    [MessageStep(eG2CType.G2C_AssetChange)]
    public static void AfterAssets(GSNotifyAssetChange _) => MainLogic.sMainLogic?.fromHomeTrigger?.Invoke();

    /// <summary>Scripts are told only of what other players have put on or taken off.</summary>
    [MessageStep(eG2CType.GSNotifyUpdateRoleProp)]
    public static bool HasPutOn(GSNotifyUpdateRoleProp message) => message.m_u8EquipPart != eEquipPart.eNone && message.Player is not null;
}
