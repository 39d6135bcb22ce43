namespace Qinglan;

/// <summary>Fights of several players. What stands here puts those who rise again on their feet.</summary>
sealed partial class BattleMultiPlay
{
    public static BattleMultiPlay GetInstance() => One<BattleMultiPlay>.Instance;

    /// <param name="point">On the map.</param>
    public void OnPlayerRelive(uint id, Vector3 point, Vector3 dir)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)id) is not { } player || player.GetProperty() is not { } record) return;
        record.setHP(record.getHPMax());
        if (point != default)
        {
            player.mirroPos = point;
            player.setPosition(Global.Convert3DCamera(point, 0));
        }
        if (player is CharacterPlayer) SyncManager.GetInstance().ChangeScene(false);
        player.setFaceDir(dir);
        player.OnRevive();
        if (player is CharacterPlayer) UIManager.Instance.closeWindow(UiNameConst.ui_revival);
    }
}
