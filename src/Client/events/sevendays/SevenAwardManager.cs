using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The gifts for each of the first seven days of a role.</summary>
sealed class SevenAwardManager
{
    public const string Window = "ui_sevenAward";
    public const int SEVENDAY = 7;

    public static SevenAwardManager Instance => One<SevenAwardManager>.Instance;

    public Dictionary<int, SevenAwardVo> SevenDayHash { get; } = [];

    /// <summary>How many of the seven days have come, and a flag for each, which is 0 until the day's gift is claimed. Both are empty until the
    /// server has reported them, and again after the last gift.</summary>
    public int dayNum;
    public byte[] dayAwardState = [];

    public SevenAwardVo? FindSevenAwardVoByDayInHash(int day) => SevenDayHash.GetValueOrDefault(day);

    public AwardState GetSevenAwardState(SevenAwardVo? vo) =>
        vo is null || !SevenDayHash.ContainsKey(vo.day) || dayNum < vo.day ? AwardState.eGiftState_None
        : dayAwardState.ElementAtOrDefault(vo.day - 1) != 0 ? AwardState.eGiftState_HaveReceived
        : AwardState.eGiftState_CanReceive;

    public bool IsAllAwardHaveReceive() => !dayAwardState.Contains((byte)0);

    public void updateServerData(int u8DayNum, byte[] DayAwardState)
    {
        dayNum = u8DayNum;
        dayAwardState = DayAwardState;
        foreach (var (index, flag) in DayAwardState.Index())
            if (flag == 1 && FindSevenAwardVoByDayInHash(index + 1) is { } row) RefreshAwardState(row);
    }

    public void RefreshAwardState(SevenAwardVo vo)
    {
        Gate.Send(MSG_SEVEN_REFRESH_AWARD, vo);
        Gate.Send(MSG_SEVENAWARD_NOTIFY);
    }

    public void AskAwardByDay(int day) => new C2G_GCRequestGetNew7DayAward((byte)day).Send();

    public void openWindow()
    {
        UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowAsy<SevenAwardView>(Window));
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    /// <summary>Removes the button from the main screen once all gifts are claimed.</summary>
    public void FinishIfClaimed()
    {
        if (!IsAllAwardHaveReceive()) return;
        FastOpenManager.Instance.IsLogin_SevenDayAward = false;
        dayNum = 0;
        dayAwardState = [];
        Gate.Send(MSG_SHOW_SEVENAWARD, false);
        Gate.Send(MAG_FUNCTION_REFRESH);
    }

    /// <summary>Dresses a body that wears fashion with the player's own head and hair.</summary>
    public static void ShowFashionModelType(Node body)
    {
        var me = CharacterPlayer.character_property;
        HeroFigure.Dress(body, new(me.career, me.sex, (int)me.hairId, me.faceId));
    }
}

sealed class C2G_GCRequestGetNew7DayAward(byte _byteDay) : ClientRequest(eC2GType.C2G_GCRequestGetNew7DayAward)
{
    protected override void Write(FrameWriter w) => w.U8(_byteDay);
}

[ServerMessage(eG2CType.G2C_GSNotifyNew7DayAwardDate)]
sealed class GSUpdataSevenAward : ServerMessage
{
    readonly byte[] DayAwardState = new byte[SevenAwardManager.SEVENDAY];
    byte u8DayNum;

    protected override void Read(ref FrameReader r)
    {
        u8DayNum = r.U8();
        for (int day = 0; day < DayAwardState.Length; day++) DayAwardState[day] = r.U8();
    }

    protected override void Apply()
    {
        SevenAwardManager.Instance.updateServerData(u8DayNum, DayAwardState);
        Gate.Send(MSG_SEVENAWARD_NOTIFY);
        if (FastOpenManager.Instance.IsLogin_SevenDayAward) return;
        FastOpenManager.Instance.IsLogin_SevenDayAward = true;
        Gate.Send(MAG_FUNCTION_REFRESH);
    }
}
