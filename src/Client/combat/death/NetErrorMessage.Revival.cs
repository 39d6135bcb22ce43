namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The server's answer to a request for any revival, free or bought: after a success the player stands again with full health.</summary>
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
