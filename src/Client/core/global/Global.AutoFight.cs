namespace Qinglan;

// The state of the automatic fight, and the sign that the player is walking automatically.
sealed partial class Global
{
    public static bool _autoFight, hadCatchCollider;
    /// <summary>The place of the automatic fight to which the player returns after a defeat or another interruption.</summary>
    public static Vector3 autoFightVec;
    public static int autoMap;
    public static Node? _autoFindingPathUi;

    public static Node? AutoFindingPathUI { get => _autoFindingPathUi; set => _autoFindingPathUi = value; }

    public static bool AutoFight
    {
        get => _autoFight;
        set
        {
            _autoFight = value;
            BtnAutoFightMsg.instance?.ChangeAutoFightView();
            ArenaCoreView.SetAutoFight(value);
            if (value) BeginFighting();
            else OnHookSettingManager.Instance.StateChangeDate();
        }
    }

    static void BeginFighting()
    {
        if (OnHookSettingManager.Instance.DeathOption && CharacterPlayer.sPlayerMe is { } player)
        {
            autoFightVec = player.getPosition();
            autoMap = CharacterPlayer.character_property.getServerMapID();
        }
        TaskManager.Instance.AutoTask_Last = null;
    }
}
