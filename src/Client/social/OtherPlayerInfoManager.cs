namespace Qinglan;

[Unbuilt]
sealed class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>Of the target that is shown.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;

    [Unbuilt] public void SendAskOtherPlayerInfo(int role) => FastOpenManager.Open(UiNameConst.ui_otherPlayerInfo);

    // Called at the logout.
    [Unbuilt] public void Clear() { }
}
