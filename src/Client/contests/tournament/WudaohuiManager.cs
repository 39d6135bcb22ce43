namespace Qinglan;

/// <summary>How the player stands in the tournament. The server leads it, and by its messages opens and closes the windows.</summary>
sealed class WudaohuiManager
{
    /// <summary>Teams of three, or a race for damage between two.</summary>
    public enum instanceType { wudaohui, fingerGanghood }

    /// <summary>What the lounge tells of the next bout.</summary>
    public enum Status { CountsDown, Eliminated, Bye, Over }

    enum ViewState { StatusLine, TeamLounge, RaceLounge, RaceResult = 4, AskToLeave, KnockOutLounge }

    public static WudaohuiManager instance => One<WudaohuiManager>.Instance;

    public instanceType currType;
    public uint winCnt, fightCount, point, loungeCD;
    /// <summary>The caption of the points.</summary>
    public string loungeViewTitle = "";
    /// <summary>For scripts: fewer of his team are present than it has.</summary>
    public bool isPartnerNotNear;
    public uint enemyRemain, friendRemain, enemyDmg, friendDmg;
    public bool isVic;
    /// <summary>The next bout decides who is first.</summary>
    public bool isFinal;
    public List<WudaohuiResultVo> friendData = [], enemyData = [];
    public List<WudaohuiRankVo> wudaohuiRankData = [];
    /// <summary>The player's place from 0, and the ranking in which he has it.</summary>
    public int myRank = -1, myGroup = -1;
    /// <summary>A status that has come while the lounge's window was not there.</summary>
    public Status? readyToShowStat;
    public string showStr = "";
    public Color strClr = Color.White;
    /// <summary>What the last race has brought; its points are below 0 after a defeat.</summary>
    public uint powerFeelPoint, fingerganghoodAwdItmId;
    public int fingerganghoodPoint;
    /// <summary>He has nothing to lose by leaving.</summary>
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
                // In the knock-out rounds the third is the place of which he is sure.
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

    /// <summary>From the result back to the lounge.</summary>
    public static void SendLuaActionStepMap()
    {
        if (CharacterPlayer.character_property.getServerMapID() == TournamentRules.BoutMap) LuaAction.sendAction(ContestActions.LeaveBout, 0, 0);
    }

    /// <summary>The tournament's panels outlast a change of map, but each belongs to one kind of map only.</summary>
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

/// <param name="Rank">From 0.</param>
/// <param name="Group">The ranking that holds it.</param>
sealed record WudaohuiRankVo(uint Id, string Name, uint Rank, uint Lvl, WudaohuiManager.instanceType Type, uint Group);

sealed record WudaohuiResultVo(string Name, uint KillNum);
