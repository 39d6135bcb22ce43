namespace Qinglan;

[Unbuilt]
sealed class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>Of the target that is shown.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;
    /// <summary>What the player who is being looked at wears.</summary>
    [Unbuilt] public readonly Dictionary<eEquipPart, EquipmentStruct> EquipData = [];

    [Unbuilt] public void SendAskOtherPlayerInfo(int role) => FastOpenManager.Open(UiNameConst.ui_otherPlayerInfo);

    // Called at the logout.
    [Unbuilt] public void Clear() { }
}
