namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The server's answer to GCAskRelive, by which the player revives in town for nothing or buys a revival. After a success he stands
    /// again with full health.</summary>
    [ResultOf(eC2GType.C2G_AskRelive)]
    public static bool Revived(int code)
    {
        if (code != Success) return false;
        CharacterPlayer.character_property.setHP(CharacterPlayer.character_property.getHPMax());
        CharacterPlayer.sPlayerMe?.OnRevive();
        DeathManager.CloseWindows();
        OnHookSettingManager.Instance.isSameMap = false;
        return true;
    }
}
