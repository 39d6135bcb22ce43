namespace Qinglan;

/// <summary>The player's state in the tournament. The server runs the tournament, and its messages open and close the windows.</summary>
sealed class WudaohuiManager
{
    /// <summary>The modes of the tournament: fights between teams of three, and a race for damage between two players.</summary>
    public enum instanceType { wudaohui, fingerGanghood }

    /// <summary>What the lounge's window tells of the next bout.</summary>
    public enum Status { CountsDown, Eliminated, Bye, Over }

    enum ViewState { StatusLine, TeamLounge, RaceLounge, RaceResult = 4, AskToLeave, KnockOutLounge }

    public static WudaohuiManager instance => One<WudaohuiManager>.Instance;

    public instanceType currType;
    public uint winCnt, fightCount, point, loungeCD;
    /// <summary>The caption of the points in the lounge's window.</summary>
    public string loungeViewTitle = "";
    /// <summary>Only scripts read this value. It becomes true when a member of the player's team is absent, and stays true.</summary>
    public bool isPartnerNotNear;
    public uint enemyRemain, friendRemain, enemyDmg, friendDmg;
    public bool isVic;
    /// <summary>True if the next bout decides the first place.</summary>
    public bool isFinal;
    public List<WudaohuiResultVo> friendData = [], enemyData = [];
    public List<WudaohuiRankVo> wudaohuiRankData = [];
    /// <summary>The player's place in the ranking that was received last, from 0; -1 if he is not in it.</summary>
    public int myRank = -1;
    /// <summary>The number of the ranking in which the player was found last; -1 if he has not been found in any.</summary>
    public int myGroup = -1;
    /// <summary>A status that arrived while the lounge's window was closed. The window shows it when it opens.</summary>
    public Status? readyToShowStat;
    public string showStr = "";
    public Color strClr = Color.White;
    /// <summary>The result of the last race for damage. Its points are below 0 after a defeat.</summary>
    public uint powerFeelPoint, fingerganghoodAwdItmId;
    public int fingerganghoodPoint;
    /// <summary>True if the player loses nothing by leaving.</summary>
    public bool canSafeQuit;

    public string ModeName => LanguageManager.GetText(currType == instanceType.wudaohui ? "wudaohui_name_wudaohui" : "wudaohui_name_zhijianjianghu");

    static UIManager Windows => UIManager.Instance;

    public void NotifyWudaohuiViewState(uint stat, uint par1, uint par2, uint par3, string str)
    {
        switch ((ViewState)stat)
        {
            case ViewState.StatusLine:
                string[] pieces = str.Split(',');
                showStr = pieces[0];
                if (pieces.Length == 1) return;
                strClr = pieces[1] is ['#', .. { Length: 6 } hex] && hex.All(char.IsAsciiHexDigit) ? Color.Hex(hex + "ff") : Color.White;
                break;
            case ViewState.TeamLounge or ViewState.RaceLounge or ViewState.KnockOutLounge:
                currType = (ViewState)stat == ViewState.RaceLounge ? instanceType.fingerGanghood : instanceType.wudaohui;
                winCnt = par1;
                fightCount = par2;
                point = par3;
                // In the knock-out rounds the third value is the place that the player has secured. At place 2 the final comes next.
                isFinal = (ViewState)stat == ViewState.KnockOutLounge && par3 == 2;
                loungeViewTitle = LanguageManager.GetText((ViewState)stat == ViewState.KnockOutLounge ? "wudaohui_bisaimingci" : "wudaohui_jifen");
                OpenAfterCombat(WudaohuiLoungeView.Window);
                break;
            case ViewState.RaceResult:
                powerFeelPoint = par1;
                fingerganghoodPoint = (int)(par2 - point);
                fingerganghoodAwdItmId = par3;
                OpenAfterCombat(FingerganghoodEndView.Window);
                break;
            case ViewState.AskToLeave:
                ShowSureDialog();
                break;
        }
        WudaohuiLoungeView.view?.UpdateView();
    }

    /// <param name="endTime">Seconds until the next bout; 0 stops the count-down.</param>
    public void NotifyWudaohuiMatchStat(Status stat, uint onlineNum, uint endTime)
    {
        var lounge = WudaohuiLoungeView.view;
        canSafeQuit = stat is Status.Eliminated or Status.Over;
        if (endTime != 0) loungeCD = endTime;
        else lounge?.StopCountDown();
        if (onlineNum < TeamManager.Instance.TeamMemList.Count) isPartnerNotNear = true;
        if (lounge is null) readyToShowStat = stat;
        lounge?.ToShowStat(stat);
        lounge?.UpdateView();
    }

    public static string FormatCDTime(uint sumSec) =>
        (sumSec >= 60 ? $"{sumSec / 60}{LanguageManager.GetText("time_fen")}" : "") + $"{sumSec % 60}{LanguageManager.GetText("time_miao")}";

    public void ShowSureDialog()
    {
        if (canSafeQuit) SendLeave();
        else Windows.ShowMessageBox(LanguageManager.GetText("wudaohui_exit_tip"), SendLeave, null, 0, "", "确定", "取消");

        static void SendLeave() => LuaAction.sendAction(ContestActions.LeaveLounge, 0, 0);
    }

    /// <summary>Leads the player from the result of a bout back to the lounge.</summary>
    public static void SendLuaActionStepMap()
    {
        if (CharacterPlayer.character_property.getServerMapID() == TournamentRules.BoutMap) LuaAction.sendAction(ContestActions.LeaveBout, 0, 0);
    }

    /// <summary>Closes the tournament's panels that belong to another kind of map, as a change of map does not close them.</summary>
    public static void CloseWindowsOfOtherMaps()
    {
        if (!Global.InMapType(MapCate.WudaohuiLounge)) CloseIfOpen(WudaohuiLoungeView.Window);
        if (Global.InMapType(MapCate.WudaohuiFight)) return;
        CloseIfOpen(WudaohuiCombatView.Window);
        CloseIfOpen(WudaohuiEndView.Window);
    }

    static void CloseIfOpen(string window)
    {
        if (Windows.isWindowOpen(window)) Windows.closeWindow(window, changeScene: true);
    }

    static void OpenAfterCombat(string window)
    {
        CloseIfOpen(WudaohuiCombatView.Window);
        Windows.openWindowUI(window, null);
    }
}

/// <param name="Rank">The player's place in the ranking, from 0.</param>
/// <param name="Group">The number of the ranking that holds this place.</param>
sealed record WudaohuiRankVo(uint Id, string Name, uint Rank, uint Lvl, WudaohuiManager.instanceType Type, uint Group);

sealed record WudaohuiResultVo(string Name, uint KillNum);
