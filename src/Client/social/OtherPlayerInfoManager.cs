namespace Qinglan;

sealed class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>Of the target that is shown.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;

    public void SendAskOtherPlayerInfo(int role) => FastOpenManager.Open(UiNameConst.ui_otherPlayerInfo);
}
