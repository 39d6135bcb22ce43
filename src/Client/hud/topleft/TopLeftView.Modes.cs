namespace Qinglan;

// The fight mode, which says whom the player can attack.
partial class TopLeftView
{
    static readonly string[] modeNames = ["和平", "自由", "善恶", "帮派", "同盟", "阵营"];

    [Child("PVPstate/fightState")] Node fightState = null!;
    [Child("PVPstate/fightState_0")] Label modeName = null!;

    /// <summary>Seconds that must pass between two changes of the mode.</summary>
    public uint MODE_CHANGE_INTERVAL = 10;

    /// <summary>Opens the choice of fight modes, or closes it if it is open. False always closes it.</summary>
    public void FightState(bool b)
    {
        if (b && TeamManager.Instance.BFollowState(true)) return;
        if (b && Global.InKingCityMap()) ViewHelper.DisplayLanguage("InKingCityCanNotChangeFightState");
        else fightState.Active = b && !fightState.Active;
    }

    /// <summary>Asks the server to change the fight mode. The server may refuse.</summary>
    public void changeFightState(int state)
    {
        // A war map asks for its mode at each arrival, though the server has set it already. So a player who follows his team leader only gets a
        // message if the mode would really change.
        if (TeamManager.Instance.BFollowState(bBlind: state != (int)Me.FightMode)) return;
        if (Refusal(state) is { } reason)
        {
            ViewHelper.DisplayMessageLanguage(reason);
            return;
        }
        if (state != (int)Me.FightMode)
        {
            int passed = Me.compareModeChangeTime(Global.ToUnixTimeStamp(Time.Utc));
            if (passed < MODE_CHANGE_INTERVAL) ViewHelper.DisplayLanguage($"{MODE_CHANGE_INTERVAL - passed}秒后才能切换攻击模式");
            else new ChangeFightMode { mode = (uint)state }.Send();
        }
        FightState(false);
    }

    public void changeStateName() => modeName.Text = modeNames.ElementAtOrDefault((int)Me.FightMode) ?? "";

    static string? Refusal(int state)
    {
        const int peace = (int)BATTLE_MODE.BM_PEASE, free = (int)BATTLE_MODE.BM_FREE, camp = (int)BATTLE_MODE.BM_CAMP;
        if (state == camp && !Global.InMapType(MapCate.Glory_Field)) return "map_mode_tip_1";
        if (state != peace && Global.InMapType(MapCate.WudaohuiLounge)) return "map_mode_tip_2";
        return state != free && Global.InMapType(MapCate.WudaohuiFight) ? "map_mode_tip_3" : null;
    }
}
