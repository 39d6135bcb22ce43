/*
 * Shows the previous, current and next bounty as cards, lets the player page through them, and
 * sends requests to chase the middle one. The bounties themselves are kept by
 * MonsterRewardManager; the view reads them from there and keeps no copy. Button clicks go to that
 * manager or out as messages, and the mediator turns messages into calls on the view. A card's
 * role is held in its node name, by which later updates and page turns find it, so the names must
 * stay in step with the places.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Three bounties side by side. Turning a page moves all cards one place along.</summary>
sealed class MonsterRewardView : UIBase
{
    public const string currentName = "currentcmd", prevName = "prevcmd", nextName = "nextcmd";
    const int currentDepth = 7, SideDepth = 6;
    const float SideScale = 0.8f, TurnSeconds = 0.3f;

    [Child("cmdlist")] Node cards = null!;
    [Child("cmdlist/current")] Node _current = null!;
    [Child("cmdlist/prev")] Node _prev = null!;
    [Child("cmdlist/next")] Node _next = null!;
    [Child("cmdlist/tempcmd")] Node _tempcmd = null!;
    [Child("btn/next")] Node _btnNext = null!;
    [Child("btn/prev")] Node _btnPrev = null!;

    static MonsterRewardManager Bounties => MonsterRewardManager.Instance;

    public override ViewMediator Register() => new MonsterRewardMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(UpdateCards);
        FollowGrowth(UpdateCards);
        FollowDay(UpdateCards);
    }

    public void Show()
    {
        Create(Bounties.CurrentMonsterRewardVo, currentName, _current);
        Create(Bounties.PrevMonsterRewardVo, prevName, _prev);
        Create(Bounties.NextMonsterRewardVo, nextName, _next);
        ShowPageButtons();
    }

    /// <summary>Updates the counts on the card of this name, which shows the present bounty.</summary>
    public void UpdateCard(string name)
    {
        if (Bounties.CurrentMonsterRewardVo is { } order) cards.FindOrNull(name)?.Get<MonsterRewardCard>().UpdateCounts(order);
    }

    /// <summary>
    /// Changes only cards that already exist. A side without a bounty, or a bounty without a card,
    /// is passed over, so this never creates or removes a card.
    /// </summary>
    void UpdateCards()
    {
        Update(Bounties.CurrentMonsterRewardVo, currentName);
        Update(Bounties.PrevMonsterRewardVo, prevName);
        Update(Bounties.NextMonsterRewardVo, nextName);

        void Update(MonsterRewardVo? order, string name)
        {
            if (order is not null) cards.FindOrNull(name)?.Get<MonsterRewardCard>().UpdateCounts(order);
        }
    }

    /// <summary>
    /// The manager must have moved on to the new page before this runs. The old next card is
    /// already the one coming in, so NextMonsterRewardVo has to be the bounty after it; otherwise
    /// the same bounty would show twice.
    /// </summary>
    public void NextPage() => Turn(nextName, _next, prevName, _prev, Bounties.NextMonsterRewardVo);
    public void PrevPage() => Turn(prevName, _prev, nextName, _next, Bounties.PrevMonsterRewardVo);

    /// <param name="following">The bounty of the new card. This card grows out of the middle and takes the place that the incoming card
    /// leaves.</param>
    void Turn(string fromName, Node from, string toName, Node to, MonsterRewardVo? following)
    {
        // Both cards are looked up before any is renamed, as the names change hands below. On a
        // turn forward, nextcmd becomes currentcmd and currentcmd becomes prevcmd. There must be a
        // card on the side that comes in, while the opposite side may be empty.
        var (incoming, outgoing) = (cards.Find(fromName), cards.Find(currentName));
        // The card that drops out gives up its name first, so that a later search for that name
        // finds its successor. Its depth of 5 puts it under the side cards at 6 while it shrinks
        // to nothing, and it is destroyed only when its movement ends.
        if (cards.FindOrNull(toName) is { } leaving)
        {
            (leaving.Name, leaving.Get<Panel>().Depth) = ("leaving", SideDepth - 1);
            Move(leaving, _current, 0).Finished = leaving.Destroy;
        }
        SetRole(outgoing, toName);
        Move(outgoing, to, SideScale);
        SetRole(incoming, currentName);
        // The lock is released when the incoming card has arrived, after 0.3 seconds.
        Move(incoming, _current, 1).Finished = () => Bounties.IsLock = false;
        // With no bounty beyond the incoming one, no card is made and that side stays empty.
        if (Create(following, fromName, _current) is { } card)
        {
            // Create has set the side scale of 0.8, so it is put back to zero here, because Move
            // starts from the scale the card has at that moment.
            card.LocalScale = default;
            Move(card, from, SideScale);
        }
        ShowPageButtons();
    }

    /// <summary>
    /// Returns null and leaves the place empty if there is no bounty.
    /// </summary>
    Node? Create(MonsterRewardVo? order, string name, Node place)
    {
        if (order is null) return null;
        var card = _tempcmd.Clone(cards);
        (card.Active, card.LocalPosition, card.LocalScale) = (true, place.LocalPosition, new(name == currentName ? 1 : SideScale));
        card.Get<MonsterRewardCard>().CreateCmdInfo(order);
        SetRole(card, name);
        return card;
    }

    static void SetRole(Node card, string name)
    {
        bool middle = name == currentName;
        (card.Name, card.Get<Panel>().Depth) = (name, middle ? currentDepth : SideDepth);
        card.Get<MonsterRewardCard>().SetInMiddle(middle);
    }

    static Tween Move(Node card, Node place, float scale)
    {
        // Both tweens start from the card's present state and last equally long. The one for the
        // position is returned, so a caller's Finished runs once, at the end of the movement.
        Tween.Scale(card, TurnSeconds, card.LocalScale, new(scale), Ease.Out);
        return Tween.Move(card, TurnSeconds, card.LocalPosition, place.LocalPosition, Ease.Out);
    }

    void ShowPageButtons() => (_btnNext.Active, _btnPrev.Active) = (Bounties.IsShowBtnNext, Bounties.IsShowBtnPrev);
}

sealed class MonsterRewardMediator(MonsterRewardView view) : ViewMediator<MonsterRewardView>(view, MediatorName.MONSTER_REWARD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_MONSTER_REWARD_UI] = _ => MonsterRewardManager.Instance.CloseWindow(),
        [MSG_MONSTER_REWARD_SHOW] = _ => View.Show(),
        [MSG_MONSTER_REWARD_ASK_ZHUIJI] = With<ZhuiJiType>(MonsterRewardManager.Instance.GCAskZhuiJi),
        [MSG_MONSTER_REWARD_NEXT] = _ => View.NextPage(),
        [MSG_MONSTER_REWARD_PREV] = _ => View.PrevPage(),
        [MSG_MONSTER_REWARD_UPDATE_CURRENT] = _ => View.UpdateCard(MonsterRewardView.currentName),
        [MSG_MONSTER_REWARD_UPDATE_NEXT] = _ => View.UpdateCard(MonsterRewardView.nextName),
        [MSG_MONSTER_REWARD_UPDATE_PREV] = _ => View.UpdateCard(MonsterRewardView.prevName),
    };
}

sealed class BtnMonsterRewardMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_CLOSE_MONSTER_REWARD_UI),
        ["next"] = MonsterRewardManager.Instance.NextPage,
        ["prev"] = MonsterRewardManager.Instance.PrevPage,
        ["btngo"] = () => Chase(ZhuiJiType.Normal),
        ["btnquick"] = () => Chase(ZhuiJiType.Quick),
        ["btnclear"] = () => Chase(ZhuiJiType.OneClear),
    };

    static void Chase(ZhuiJiType kind)
    {
        if (MonsterRewardManager.Instance.CurrentMonsterRewardVo is not { } order) return;
        // The limit is checked for all kinds of chase. Only a chase of everything left needs a
        // confirmation first; the other kinds are sent at once.
        if (order.CurrentClearNum == order.MaxClearNum) ViewHelper.DisplayMessageLanguage("monster_reward_no_zhuiji");
        else if (kind == ZhuiJiType.OneClear) AskForAll(order);
        else Gate.Send(MSG_MONSTER_REWARD_ASK_ZHUIJI, kind);
    }

    /// <summary>Asks whether the player pays for all chases that are left today, as the card only shows the price of the next one.</summary>
    static void AskForAll(MonsterRewardVo order)
    {
        // The sums run over all chases left, and the last price repeats. With prices 1, 2, 4, one
        // chase done and five allowed, four are left and cost 2 + 4 + 4 + 4 = 14.
        string question = ViewHelper.FormatLanguage("monster_reward_ask_all", order.ChasesLeft,
            order.UseItem.name, order.SumOf(MonsterRewardNumType.Item),
            Cost.NameOf(order.ResourceType), order.SumOf(MonsterRewardNumType.Resource));
        UIManager.Instance.ShowMessageBox(
            question, static () => Gate.Send(MSG_MONSTER_REWARD_ASK_ZHUIJI, ZhuiJiType.OneClear), null, 0, "", "确定", "取消",
            about: new(() => (order.ChasesLeft, order.CurrentClearNum), () => Chase(ZhuiJiType.OneClear)));
    }
}
