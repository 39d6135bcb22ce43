using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnGuildMsg : Buttons
{
    static GuildManager Guild => GuildManager.Instance;

    /// <summary>The index of the row to which the button belongs.</summary>
    int Row => Cells.Int(Node.Parent!.Name);

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = CloseWindow,
        ["tab1"] = () => Show(Table.Table1),
        ["tab2"] = () => Show(Table.Table2),
        ["tab3"] = () => Show(Table.Table3),
        ["tab4"] = () => Show(Table.Table4),
        ["tab5"] = () => Show(Table.Table5),
        ["tab6"] = () => Array.ForEach(Enum.GetValues<GuildLogType>(), ShowLog),
        ["tab7"] = () => Show(Table.Table7),
        ["btnLog"] = () => ShowLog((GuildLogType)Cells.Int(Node.Parent!.Name["tab".Length..])),

        ["other"] = GuildListManager.Instance.OpenWindow,
        ["Quit"] = () => UIManager.Instance.ShowDialog(eDialogSureType.eQuitGuild, LanguageManager.GetText("e_Is_Leave_Guild_Please_Make_True")),
        ["cangku"] = () => UIManager.Instance.openWindow(UiNameConst.ui_CangKu, true),
        ["changePost"] = () => Guild.SendAskChangeGuildPost(Node.Parent!.Get<TextInput>("down/Input").Text),
        ["enterLingdi"] = EnterLand,
        ["shop"] = Guild.OpenWindowGuildShop,
        ["donate"] = Guild.OpenWindowGuildDonate,
        ["zhaomu"] = Recruit,
        ["enter"] = EnterBuilding,
        ["join"] = JoinActivity,

        ["btn"] = () => Gate.Send(MSG_GUILD_DISPLAY_MEMBER_INFO, Row),
        ["Toggle"] = () => Gate.Send(MSG_GUILD_DISPLAY_MEMBER_TOGGLE, Node.Get<Toggle>().On),
        ["closeShowInfo"] = HideMember,
        ["closeOffice"] = HideOffices,
        ["btn_cancel"] = HideOffices,
        ["enable"] = ActOnMember,
        ["btn_change"] = ChangeOffice,
        ["agree"] = () => Guild.UpdateMemberCheckTable(Row, GuildApplyAgree.AGREE),
        ["refuse"] = Refuses(() => Guild.UpdateMemberCheckTable(Row, GuildApplyAgree.NOT_AGREE)),
        ["auto_allow"] = Guild.SendAskGuildSetStatus,
        ["clear"] = Guild.SendAskGuildApplyClear,
    };

    protected override void Perform(Action click)
    {
        UIManager.canOpenWindow = true;
        click();
    }

    static void Show(Table tab) => Gate.Send(MSG_GUILD_DISPLAY_TABLE, tab);
    static void ShowLog(GuildLogType type) => Gate.Send(MSG_GUILD_OPEN_LOG_TABLE, type, GuildManager.Redraw);
    static void HideMember() => Gate.Send(MSG_GUILD_DISPLAY_MEMBER_INFO, -1);
    static void HideOffices() => Gate.Send(MSG_GUILD_DISPLAY_MEMBER_OFFICE, false);

    static void EnterLand()
    {
        if (Global.InMapType(MapCate.Guild))
        {
            Guild.showMessage("eGuild_IsAlreadyInGuildMap");
            return;
        }
        if (!MessageManager.Instance.StartTransferMap(Constant.SCENE_GUILD)) return;
        UIManager.Instance.closeAllUI(false, false);
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
        AutoPlay.LeaveFor(Constant.SCENE_GUILD);
    }

    static void Recruit()
    {
        LoudManager.Instance.OpenLoud(ChatRules.GuildLoudspeaker);
        Gate.Send(MSG_LOUD_HIDDEN_MORE);
        Gate.Send(MSG_GUILD_CLOSE);
    }

    void EnterBuilding()
    {
        switch (Guild.BuildDisplayList[Row].ButtonDesc1)
        {
            case "ui_guildCenter": Guild.openWindowGuildCenter(); break;
            case "ui_guildFlag": Guild.openWindowGuildFlag(); break;
            case "ui_guildShop": Guild.OpenWindowGuildShop(); break;
            case "ui_guildSkill": Guild.openWindowGuildSkill(); break;
        }
    }

    void JoinActivity()
    {
        int row = Cells.Int(Node.Parent!.Parent!.Name), level = Guild.EventShowList[row].LevelLimite;
        if (CharacterPlayer.character_property.getLevel() < level)
        {
            ViewHelper.DisplayMessageLanguage("msg_function_need_level_open", level);
            return;
        }
        switch (row)
        {
            case GuildManager.DemonRow when Guild.bGuildDemonAward: Perform(LuaAction.ACTION_GET_Guild_Demon_Award); break;
            case GuildManager.DemonRow: Guild.JoinDemonActivy(); break;
            case GuildManager.ElfRow when Guild.XGuildDemonAward: Perform(LuaAction.ACTION_GET_Guild_Protect_Elf_Get_Award); break;
            case GuildManager.ElfRow: Guild.JoinProtectElfActive(); break;
            case GuildManager.ExpeditionRow:
                Guild.openAnabasisWindow();
                Perform(LuaAction.ACTION_GET_Guild_Anabasis_State);
                break;
        }

        static void Perform(uint action) => LuaAction.sendAction(action, 0, 0);
    }

    void ActOnMember()
    {
        if (Guild.MbSelectMemeber is not { } member) return;
        switch (Node.Parent!.Name)
        {
            case "btn_office" or "btn_getout" when Guild.InfoOwnType >= member.Office || Guild.InfoOwnType > GuildOffice.Statesman:
                Guild.showMessage("eGuild_OfficeNoEnough");
                return;
            case "btn_timu":
                TeamPlatformManager.Instance.needYell = false;
                TeamManager.Instance.invitePlayer(member.Id, member.Name);
                return;
            case "btn_sendmsg":
                Gate.Send(MSG_GUILD_CLOSE);
                FriendManager.Instance.WriteTo(member.ToContact());
                return;
            case "btn_office": Gate.Send(MSG_GUILD_DISPLAY_MEMBER_OFFICE, true); break;
            case "btn_getout": Guild.SendAskGuildKickOut(member.Id); break;
            case "btn_showinfo": Guild.RseqGuildMember(member.Id); break;
            case "btn_addfriend": FriendManager.Instance.SendAddFriendMsg(member.Name); break;
        }
        HideMember();
    }

    static void ChangeOffice()
    {
        if (Guild.MbSelectMemeber is not { } member) return;
        if (Guild.InfoOwnType >= member.Office) Guild.showMessage("eGuild_OfficeNoEnough");
        else Gate.Send(MSG_GUILD_SEND_ASK_CHANGE_OFFICE, (int)member.Id);
    }
}
