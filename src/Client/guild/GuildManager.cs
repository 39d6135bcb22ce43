using System.Text;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Keeps the data of the player's guild and his office in it, and sends the requests that concern the guild.</summary>
[NoHook]
sealed partial class GuildManager
{
    public const string Window = "ui_guild";
    /// <summary>The windows that only members of a guild may use. They close when the player leaves his guild.</summary>
    static readonly string[] windowsOfMembers =
    [
        "ui_guild_center", "ui_guild_flag", "ui_guild_donate", "ui_guild_skill", GuildShopView.Window,
        UiNameConst.ui_guild_boss, UiNameConst.ui_guild_evinfo, UiNameConst.ui_guildTask, UiNameConst.ui_CangKu,
    ];

    public static GuildManager Instance => One<GuildManager>.Instance;

    public string InfoGuildName { get; set; } = "";
    public string InfoLeaderName { get; set; } = "";
    public string InfoGuildPost { get; set; } = "";
    public int InfoGuildLevel { get; set; }
    /// <summary>The guild's funds, a currency of their own. Donations of gold and diamonds add to them.</summary>
    public uint InfoGuildGold { get; set; }
    public byte AutoAgreeApply { get; set; }

    public GuildOffice InfoOwnType { get; set; }
    /// <summary>The contribution that the player has earned in the guild and not yet spent.</summary>
    public int InfoOwnContribution { get; set; }
    public int intInfoOwnAllContribution { get; set; }
    public int CurDonateTimes { get; set; }
    public int MaxDonateTimes { get; set; }

    public Dictionary<GuildLogType, GuildLogBook> LogList { get; } = Enum.GetValues<GuildLogType>().ToDictionary(type => type, _ => new GuildLogBook());
    /// <summary>True if the log scrolls to its top when it is drawn the next time.</summary>
    public bool _guildLogFlag;
    /// <summary>The tab to show when the guild's information arrives.</summary>
    public Table _openTable;

    public static bool HasGuild => CharacterPlayer.character_property.getGuildID() != 0;
    public static uint OwnId => (uint)CharacterPlayer.character_property.GetInstanceID();

    public int GuildMaxLevel => XmlGuildBase.Count;
    public int NextGuildLevel => Math.Min(InfoGuildLevel + 1, GuildMaxLevel);
    public bool IsTopLevel => InfoGuildLevel >= GuildMaxLevel;
    public GuildBaseVo? CurrentBase => FindBaseVoByLevel(InfoGuildLevel);
    public bool IsLeaderOrDeputy => InfoOwnType is GuildOffice.Leader or GuildOffice.DeputyLeader;

    public GuildBaseVo? FindBaseVoByLevel(int guildLevel) => XmlGuildBase.Values.FirstOrDefault(row => row.Level == guildLevel);
    public GuildOffcerVo? FindOffcerVoByType(GuildOffice office) => XmlGuildOffice.Values.FirstOrDefault(row => row.OfficeLevel == office);
    public static string? FormatOffcerString(GuildOffice office) => Instance.FindOffcerVoByType(office)?.Name;

    public void showMessage(string key) => ViewHelper.DisplayMessageLanguage(key);
    public void showErrorMessage(int result) => showMessage($"{result}");

    /// <summary>Opens the guild's window at a tab. A player without a guild gets the list of guilds instead.</summary>
    public void openWindow(Table tab)
    {
        _openTable = tab;
        if (!HasGuild)
        {
            GuildListManager.Instance.OpenWindow();
            return;
        }
        UIManager.Instance.openWindowUI(Window, null);
        SendAskMyGuildInfo();
        AskForAwards();
        if (_applayListFlag) Gate.Send(MSG_GUILD_APPLAY_SHOW_NOTIFY);
        else SendAskGuildGetApplyList();
        _applayListFlag = true;
    }

    public void SendAskMyGuildInfo() => new GCAskMyGuildInfo().Send();
    public void SendAskEnterGuildLingdi() => new EnterGuildReq().Send();
    public void SendAskGuildSetStatus() => new GCAskGuildSetStatus(Input.Switched(AutoAgreeApply != 0)).Send();

    public void requestGuidUp()
    {
        if (!IsTopLevel) new GuildLevelReq(InfoGuildLevel + 1).Send();
    }

    public void SendAskChangeGuildPost(string content)
    {
        if (InfoOwnType > GuildOffice.DeputyLeader) showMessage("eGuild_OfficeNoEnough");
        else if (content == InfoGuildPost) showMessage("eGuild_NotChangePost");
        else if (content.Length > Constant.GUILD_POST_MAX_LENGTH || Encoding.UTF8.GetByteCount(content) >= GCAskGuildChangePost.FieldBytes)
            showMessage("eGuild_PostToLength");
        else if (LeachDirtyManager.Instance.CheckFilter(content)) showMessage("eGuild_PostGetOutOfLine");
        else new GCAskGuildChangePost(content).Send();
    }

    /// <summary>Donates to the guild, if the player can pay for it and has a donation left today.</summary>
    public void SendAskGuildDeprecate(DonateLevel level)
    {
        if (CurrentBase?.Donates.GetValueOrDefault(level) is not { } cost || CharacterPlayer.character_asset is not { } purse) return;
        if (CurDonateTimes >= GuildRules.DonationsOfDay) showMessage("eGuild_DonateNumNotEnough");
        else if (cost.Id == (int)eGoldType.zuanshi && Cost.BalanceOf(eGoldType.zuanshi) < cost.Value) showMessage("eGuild_DiamondNotEnough");
        else if (cost.Id == (int)eGoldType.gold && purse.gold < cost.Value) showMessage("eGuild_MoneyNotEnough");
        else LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Contribute, (uint)level - 1, 0);
    }

    // ---- joining and leaving

    public void InviteFriend(string name) => new GCAskGuildInvit(name).Send();

    public void NotifyInviteGuild(uint guildId, string friendName, string guildName) => UIManager.Instance.ShowDialog(eDialogSureType.eInviteGuild,
        ViewHelper.FormatLanguage("eGuild_Invite_Guild_Is_Or_Not", friendName, guildName), guildId, eDialogTime.eDialogTime_Show_Double_Cancle);

    public void SendAskGuildQuit()
    {
        if (InfoOwnType == GuildOffice.Leader) showMessage("eGuild_LeaderNotCanQuit");
        else new GCAskGuildQuit().Send();
    }

    /// <param name="id">The ID of the player's new guild; 0 if he has left his guild.</param>
    public void SetOwnGuild(uint id, string name, GuildOffice office)
    {
        bool isNew = id != CharacterPlayer.character_property.getGuildID();
        CharacterPlayer.character_property.setGuildID(id);
        CharacterPlayer.character_property.setGuildName(name);
        InfoOwnType = office;
        if (id == 0) LeaveGuild();
        else if (isNew && UIManager.Instance.isWindowOpen(UiNameConst.ui_guildlist))
        {
            UIManager.Instance.closeWindow(UiNameConst.ui_guildcreate);
            UIManager.Instance.closeWindow(UiNameConst.ui_guildlist);
            openWindow(Table.Table1);
        }
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }

    public void LeaveGuild()
    {
        CharacterPlayer.character_property.ExitGuild();
        RedPapperManager.Instance.InitRedPapperDataByType(eRed_Papper_Type.eType_Guild);
        ForgetGuild();
        Gate.Send(MSG_GUILD_APPLAY_SHOW_NOTIFY);
        Gate.Send(MSG_GUILD_CLOSE);
        if (UIManager.Instance.isWindowOpen(GuildShopView.Window)) GuildShopView.BringBagBack();
        foreach (string window in windowsOfMembers.Where(UIManager.Instance.isWindowOpen)) UIManager.Instance.closeWindow(window);
    }

    /// <summary>Called when the player leaves his guild or the world, and when his role enters the world again after a lost connection, so that
    /// nothing of this guild is shown for the next one.</summary>
    public void ForgetGuild()
    {
        InfoOwnType = GuildOffice.None;
        CurDonateTimes = 0;
        MbList.Clear();
        ClearMemberCheck();
        ClearGuildLog();
        ForgetAwards();
        MessageManager.Instance.message.p441?.WhenExitGuild();
        MessageManager.Instance.message.p442?.WhenExitGuild();
    }

    // ---- the log

    public void SendAskGuildLogList(GuildLogType type) => new GCAskGuildLogList(type).Send();
    public bool IsAlreadyAskedByType(GuildLogType type) => LogList.GetValueOrDefault(type)?.alreadyAsked ?? true;
    public void SetGuildAskFlag(GuildLogType type) => LogList.GetValueOrDefault(type)?.alreadyAsked = true;
    public void AddGuildLog(GuildLogType type, GuildLogVo vo) => LogList.GetValueOrDefault(type)?.List.Insert(0, vo);

    public void ClearGuildLog()
    {
        foreach (var log in LogList.Values) log.Clear();
    }
}

sealed class GuildAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eQuitGuild, () => GuildManager.Instance.SendAskGuildQuit()),
        new(eDialogSureType.eGuildLvUP, () => GuildManager.Instance.requestGuidUp()),
        new(eDialogSureType.eInviteGuild, () => new GCAskJionGuild(DialogManager.Instance.SureParam as uint? ?? 0).Send()),
        new(eDialogSureType.eGuildBossUseItem, () => GuildBossManager.Instance.SendAskCommonBoss(special: true)),
        new(eDialogSureType.eGuildTaskConsume, () => GuildTaskManager.Instance.DialogSure()),
        new(eDialogSureType.eGuildAnabasisi,
            () => LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Anabasis_Open, DialogManager.Instance.SureParam as uint? ?? 0, 0)),
    ];
}
