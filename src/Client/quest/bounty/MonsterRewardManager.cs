using static Qinglan.MsgConstant;

namespace Qinglan;

enum ZhuiJiType : sbyte { Normal, Quick, OneClear }

/// <summary>What the window of bounties does when it is redrawn next.</summary>
enum MonsterRewardStatus { Open, Update, Next, Prev }

/// <summary>The bounties on monsters, and which of them stands in the middle of their window.</summary>
sealed class MonsterRewardManager
{
    public int CurrentIndex;
    public MonsterRewardStatus CurrentStatus;
    /// <summary>Whether a page is being turned.</summary>
    public bool IsLock;

    public static MonsterRewardManager Instance => One<MonsterRewardManager>.Instance;

    public Dictionary<int, MonsterRewardVo> DicMonsterReward { get; } = [];
    public List<MonsterRewardVo> MonsterRewardList { get; } = [];

    public MonsterRewardVo? CurrentMonsterRewardVo => MonsterRewardList.ElementAtOrDefault(CurrentIndex);
    public MonsterRewardVo? PrevMonsterRewardVo => MonsterRewardList.ElementAtOrDefault(CurrentIndex - 1);
    public MonsterRewardVo? NextMonsterRewardVo => MonsterRewardList.ElementAtOrDefault(CurrentIndex + 1);
    public bool IsShowBtnNext => NextMonsterRewardVo is not null;
    public bool IsShowBtnPrev => PrevMonsterRewardVo is not null;

    /// <summary>Opens the window at the last bounty that the player may take. The cards are drawn once the server has sent the counts.</summary>
    public void OpenWindow()
    {
        MonsterRewardList.Sort((a, b) => (a.Order, a.Id).CompareTo((b.Order, b.Id)));
        CurrentStatus = MonsterRewardStatus.Open;
        IsLock = false;
        if (MonsterRewardList.FindLastIndex(order => order.CheckCondition) is >= 0 and var last) CurrentIndex = last;
        UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowUI("ui_monster_reward", null));
        new EmptyMsgStruct(eC2GType.C2G_AskCurZhuiJiCount).Send();
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeAllUI(false, false);
        IsLock = false;
    }

    public void GCAskZhuiJi(ZhuiJiType kind)
    {
        if (CurrentMonsterRewardVo is not { } order || kind == ZhuiJiType.Normal && !MessageManager.HasRoomFor((int)order.MapId)) return;
        int need = kind == ZhuiJiType.OneClear ? order.SumOf(MonsterRewardNumType.Item) : order.Item(MonsterRewardNumType.Item);
        if (FeebManager.Instance.CheckIsHave(order.ItemId, need)) new GCAskZhuiJi(kind, (uint)order.Id).Send();
    }

    public void NextPage() => Turn(IsShowBtnNext, 1, MonsterRewardStatus.Next);
    public void PrevPage() => Turn(IsShowBtnPrev, -1, MonsterRewardStatus.Prev);

    public void MonsterRewardShow()
    {
        int[] notices = CurrentStatus switch
        {
            MonsterRewardStatus.Open => [MSG_MONSTER_REWARD_SHOW],
            MonsterRewardStatus.Next => [MSG_MONSTER_REWARD_UPDATE_NEXT, MSG_MONSTER_REWARD_NEXT],
            MonsterRewardStatus.Prev => [MSG_MONSTER_REWARD_UPDATE_PREV, MSG_MONSTER_REWARD_PREV],
            _ => [MSG_MONSTER_REWARD_UPDATE_CURRENT],
        };
        foreach (int notice in notices) Gate.Send(notice);
        CurrentStatus = MonsterRewardStatus.Update;
    }

    /// <summary>Turns a page, unless the cards are still to be drawn.</summary>
    void Turn(bool possible, int step, MonsterRewardStatus status)
    {
        if (IsLock || !possible || CurrentStatus == MonsterRewardStatus.Open) return;
        IsLock = true;
        CurrentIndex = CurrentIndex + step;
        CurrentStatus = status;
        MonsterRewardShow();
    }
}
