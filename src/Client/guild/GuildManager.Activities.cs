using static Qinglan.MsgConstant;

namespace Qinglan;

// The guild's activities: the demon, the expeditions and the elf.
sealed partial class GuildManager
{
    public const int DemonRow = 0, ExpeditionRow = 1, ElfRow = 2;
    public const uint AwardWaits = 1, AwardClaimed = 2;

    static readonly string[] eventButtonTexts = ["立即参与", "领取奖励", "已领取"];
    /// <summary>The place of the demon's altar in the guild's map.</summary>
    static readonly Vector3 demonPoint = PathGrid.Center(12, 20);

    /// <summary>The activities, demon (1) or elf, whose award the player can claim.</summary>
    readonly HashSet<int> unclaimed = [];

    /// <summary>The activity whose state the server has reported last: 1 for the demon, any other number for the elf.</summary>
    public int GuildDemon { get; set; }
    /// <summary>The state of that activity: 0 before the player's victory of today, 1 the award can be claimed, 2 the award is claimed.</summary>
    public uint ShowGuildDemon { get; set; }

    /// <summary>True if the player has beaten the demon today, or can still claim an earlier award for it.</summary>
    public bool bGuildDemonAward
    {
        get;
        set
        {
            field = value;
            ShowEventButton();
        }
    }

    /// <summary>True if the player has saved the elf today, or can still claim an earlier award for it.</summary>
    public bool XGuildDemonAward
    {
        get;
        set
        {
            field = value;
            ShowEventButton();
        }
    }

    /// <summary>True if the player can claim an award for the demon, the elf or an expedition.</summary>
    public bool HasAwardToClaim => unclaimed.Count > 0 || expeditions.Values.Any(one => one.state == AnabasisiState.GET);

    public List<GuildEventVo> EventShowList => field ??= [.. XmlGuildEvent.OrderBy(row => row.Key).Select(row => row.Value)];

    public void SetActivityState(int activity, uint state)
    {
        GuildDemon = activity;
        ShowGuildDemon = state;
        if (state == AwardWaits) unclaimed.Add(activity);
        else unclaimed.Remove(activity);
        if (activity == 1) bGuildDemonAward = state != 0;
        else XGuildDemonAward = state != 0;
    }

    public void AskForAwards()
    {
        LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Demon_Award_State, 0, 0);
        LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Anabasis_State, 0, 0);
    }

    void ForgetAwards()
    {
        unclaimed.Clear();
        foreach (var expedition in expeditions.Values) expedition.state = AnabasisiState.DEFAULT;
    }

    public void JoinDemonActivy()
    {
        if (!HasGuild) return;
        if (Global.InMapType(MapCate.Guild)) TurnToDemon(CharacterPlayer.sPlayerMe!);
        else if (TaskManager.Instance.SetOutFor(Constant.SCENE_GUILD))
        {
            var walk = TreasureMapManager.Instance;
            walk.FolllowPath.Add(demonPoint);
            walk.AIPathFind = true;
            walk.pathFindType = PathFindType.PathFindType_Guild_Demon;
        }
        else return;
        Gate.Send(MSG_GUILD_CLOSE);
    }

    /// <summary>Ends the player's fight with the guild's beast and sends him against the demon. If the demon has not appeared yet, he walks to its
    /// altar, where it then appears.</summary>
    static void TurnToDemon(CharacterPlayer me)
    {
        // A player who follows his leader fights only beside him, and would just stand at the altar.
        if (TeamManager.Instance.BFollowState(true)) return;
        me.LeaveFight();
        TaskManager.AfterSkill(me, () =>
        {
            var demon = MonsterManager.Instance.GetNearestTempIDMonster(GuildRules.Demon);
            me.FightPropert?.SetLockedEnemy(demon);
            if (demon is null) AutoPlay.Lead(demonPoint);
            else ShortcutManager.Instance.ChangeFightAutoState(true, false);
        });
    }

    /// <summary>Called when the demon comes into sight. A player who stands at its altar, or is on his way there, turns to it. Otherwise his automatic
    /// fight would begin with the guild's beast, if that has followed him.</summary>
    public static void MeetDemon(CharacterMonster demon)
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return;
        if (AStarAlgorithm.GetInstance().vecDisGrid(AutoPlay.Goal ?? me.mirroPos, demonPoint) <= GuildRules.AltarReach)
            me.FightPropert?.SetLockedEnemy(demon);
    }

    public void JoinProtectElfActive()
    {
        if (ShowGuildDemon == 0 && HasGuild) SetOut(LuaAction.ACTION_GET_Guild_Protect_Elf_Enter, 0);
    }

    /// <summary>Sends the player to a fight of the guild. He can only start from the guild's map or from a city.</summary>
    public void SetOut(uint action, uint which)
    {
        if (!MessageManager.Instance.CheckChangeScene()) return;
        if (Global.InMapType(MapCate.Guild, MapCate.City)) LuaAction.sendAction(action, which, 0);
        else showMessage("eGuild_Map_Is_Error");
    }

    public void openAnabasisWindow() => Open(UiNameConst.ui_guild_evinfo);
    public void closeAnabasisWindow() => UIManager.Instance.closeWindow(UiNameConst.ui_guild_evinfo);

    void ShowEventButton()
    {
        if (ShowGuildDemon < eventButtonTexts.Length)
            Gate.Send(MSG_GUILD_DISPLAY_EVENT_TABLE, GuildDemon == 1 ? DemonRow : ElfRow, eventButtonTexts[ShowGuildDemon]);
    }
}
