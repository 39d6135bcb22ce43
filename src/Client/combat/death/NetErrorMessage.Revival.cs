namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The result of GCAskRelive, by which the player revives in town for nothing or buys a revival. The server sends it only to refuse: it
    /// tells of a success by <see cref="NotifyRoleRelive"/>, or by moving him.</summary>
    [ResultOf(eC2GType.C2G_AskRelive)]
    public static bool Revived(int code)
    {
        if (code != Success)
        {
            // The player stays on this map, even if he has chosen to revive in town.
            TaskManager.Instance.AwaitsMap = false;
            return false;
        }
        CharacterPlayer.character_property.setHP(CharacterPlayer.character_property.getHPMax());
        CharacterPlayer.sPlayerMe?.OnRevive();
        DeathManager.CloseWindows();
        OnHookSettingManager.Instance.isSameMap = false;
        return true;
    }
}
