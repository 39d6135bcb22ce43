namespace Qinglan;

enum EBattlefieldStarts { eBattlefieldStarts_error, eBattlefieldStarts_InConfirm, eBattlefieldStarts_InGame, eBattlefieldStarts_GameEnd }

enum EAwardState { eAwardState_None, eAwardState_CanReceive, eAwardState_HaveReceived }

/// <summary>The field of glory, on which three teams of three fight: its queue, its battle and its daily awards.</summary>
sealed class GloryFieldManager
{
    /// <summary>The row of the settings that lists the daily awards.</summary>
    public const int AWARD_ID = GloryRules.DailyAwardsRow;
    public const int Teams = GloryRules.Teams, TeamSize = GloryRules.TeamSize;

    public static GloryFieldManager Instance => One<GloryFieldManager>.Instance;

    /// <summary>How often the player's team has come first.</summary>
    public uint uFistTeamRankCount;
    /// <summary>The ID of the best player of the whole battle.</summary>
    public uint uMvpRoleID;
    /// <summary>The state of the battle, an <see cref="EBattlefieldStarts"/>.</summary>
    public int uGameStarts;
    public int nGameStartTime, myTeamRank = 1, myKillNum;
    public readonly int[] TeamKillScore = new int[Teams];
    public readonly uint[] TeamRank = new uint[Teams], TeamMvp = new uint[Teams];
    /// <summary>True after the end of a battle. The window of the field of glory then opens again after the next change of map.</summary>
    public bool isExitField;
    public List<EAwardState> _awardState = [];
    /// <summary>The players of all teams, ordered by team.</summary>
    public List<GloryVo> GloryMemberInfo = [];

    readonly Dictionary<int, BatFieldComVo> fieldComs = [];

    /// <summary>The kills that the player has not been shown yet.</summary>
    public Queue<BattleMessageVo> KillMessage { get; } = [];

    static UIManager Windows => UIManager.Instance;

    public BatFieldComVo? GetBatFielComData(int key, bool add) => fieldComs.Row(key, add);
    public GloryVo? GetMemberInfo(uint role) => GloryMemberInfo.Find(member => member.uRoleID == role);

    /// <summary>The members of the player's own team, for the team panel.</summary>
    public List<TeamMemVo> OwnSide() =>
    [
        .. from member in GloryMemberInfo
           where member.camp == GloryMemberInfo.Find(one => one.isMyInfo)?.camp
           select new TeamMemVo { roleID = member.uRoleID, name = member.strRoleName, careerID = member.nCareerID, onLineState = true },
    ];

    public void OpenWindowAsy() => Windows.openWindowAsy<GloryFieldView>(GloryFieldView.Window, complete: view => view.ShowInfo());

    public static void CloseWindow()
    {
        Windows.closeWindow(GloryFieldView.Window);
        Windows.closeWindow(GloryWaitView.Window);
    }

    public static void AskJoinMatch() => new ReqJoinMatch().Send();
    public static void AskCancelMatch() => new ReqLeaveMatch().Send();
    public static void AskDailyAward(uint slot) => new ReqBattleDailyReward((byte)slot).Send();

    public static void RecieveMatchMessage(bool inQueue, string playerName)
    {
        MainViewGlory._mainViewGlory?.ShowGloryMatching(inQueue);
        if (!inQueue && playerName != CharacterPlayer.character_property.GetName())
            ViewHelper.DisplayMessageLanguage(playerName + "取消了本次匹配");
    }

    public static void UpdateKillNum() => MainViewGlory._mainViewGlory?.UpdateData();
    public static void UpdateConfirm() => GloryWaitView._waitView?.DisplayHeadList();
    public static void UpdateEnterBtn() => GloryWaitView._waitView?.UpdateButton();

    public static void FloatKillMessage()
    {
        Windows.openWindowUI(GloryKillView.Window, null);
        UIManager.canOpenWindow = true;
    }
}

/// <summary>One of the nine players in a battle.</summary>
sealed class GloryVo
{
    public uint uRoleID, curUsedTitleKuangID, curUsedTitleID;
    public string strRoleName = "";
    public CHARACTER_CAREER nCareerID;
    public eUseSex n8Gender;
    public int nKillCount, nBeKillCount, nDamageCount, nBeDamageCount, nAssistCount;
    public bool bConfirm;
    public float fKDA;
    /// <summary>The number of the player's team, from 1.</summary>
    public int camp;

    public bool isMyInfo => uRoleID == CharacterPlayer.character_property.getRoleID();
    public string Portrait => ZhuangBanManager.Instance.SetCurrentTitleIcon(curUsedTitleID, nCareerID, n8Gender);

    public static GloryVo Read(ref FrameReader r) => new()
    {
        uRoleID = r.U32(), strRoleName = r.Text(Global.NameLength), nCareerID = (CHARACTER_CAREER)r.I32(), n8Gender = (eUseSex)r.U8(),
        curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(), nKillCount = r.I32(), nBeKillCount = r.I32(),
        nDamageCount = r.I32(), nBeDamageCount = r.I32(), nAssistCount = r.I32(), bConfirm = r.U8() == 1, fKDA = r.F32(),
    };
}

/// <summary>A kill in the battle. The killer and the victim have two counts each: their kills in one streak, and their kills in quick
/// succession.</summary>
sealed record BattleMessageVo(uint uKillType, uint uKillID, uint uBeKillType, uint uBeKillID, bool bFistKill,
    uint uKillCount1, uint uKillCount2, uint uBeKillCount1, uint uBeKillCount2);
