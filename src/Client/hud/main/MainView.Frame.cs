namespace Qinglan;

// What goes on while the window is shown.
partial class MainView
{
    public override void Update()
    {
        CountIdleTime();
        if (_playerInfo.Active && CharacterPlayer.sPlayerMe?.FightPropert?.m_kLockedEnemy is null) _playerInfo.Active = false;
    }
}
