/*
 * Draws from the data that BossManager holds and keeps only its nodes and reusable rows itself.
 * Wake wires the two tabs, fills in the buff prices and draws the health once, while the ranking
 * waits for ShowSort, which OpenOrRedraw calls. Later the mediator turns the message about the
 * boss into ShowFight, so health and ranking are redrawn separately. BossManager must be up to
 * date before either drawing method runs, as both read it afresh.
 */
namespace Qinglan;

/// <summary>The panel beside the fight against a boss: the boss's health, the players who have dealt the most damage, and the buffs for
/// sale.</summary>
sealed class BossPlayerRankView : UIBase
{
    public const string Window = "ui_BossPlayerRank";
    const int FirstRowY = 80, RowHeight = 25;

    [Child("Btn1")] Image m_btn1 = null!;
    [Child("Btn2")] Image m_btn2 = null!;
    [Child("Person")] Node m_Person = null!;
    [Child("Guild")] Node m_Guild = null!;
    [Child("Person/DragedView")] Node m_par = null!;
    [Child("Person/DragedView/SortBox")] Node m_SortBox = null!;
    [Child("MySort")] Label m_MySort = null!;
    [Child("MyDamage")] Label m_Damage = null!;
    [Child("boss/health")] HealthBar health = null!;

    readonly List<Node> rows = [];

    public static BossPlayerRankView? _instance => UIManager.Instance.ViewOf<BossPlayerRankView>(Window);

    static BossManager Boss => BossManager.Instance;

    public static void OpenOrRedraw()
    {
        if (_instance is null) UIManager.Instance.OpenUIView(Window, true, null);
        // Reads _instance again, since the line above may just have created the view; if there is
        // still none, nothing is drawn.
        _instance?.ShowSort();
    }

    public override ViewMediator Register() => new BossFightMediator(this);

    public override void Wake()
    {
        RegistUIButton(m_btn1.Node, _ => SetPersonVe(true));
        RegistUIButton(m_btn2.Node, _ => SetPersonVe(false));
        F<Cost>("buffs/honour").Show(eGoldType.rongyu, BossManager.PriceOf(UseItemInWorldBossType.Rongyu));
        F<Cost>("buffs/diamonds").Show(eGoldType.zuanshi, BossManager.PriceOf(UseItemInWorldBossType.Zhuanshi));
        ShowFight();
    }

    public void ShowFight()
    {
        Boss.IsUpdateBossDamageUI = false;
        F<Label>("boss/name").Text = Boss.WorldBossData?.desName ?? "";
        F<Label>("buffs/value").Text = $"伤害 +{Boss.BuffValue}%";
        health.Set((int)Boss.BossDamageVo.BossRemainHp, Boss.WorldBossData?.hp ?? 0);
    }

    public void ShowSort()
    {
        var ranks = Boss.RankList ?? [];
        // The player's own row is found by his name; -1 means that he is not in the list, and then
        // his damage is hidden.
        int own = ranks.FindIndex(rank => rank.playerName == CharacterPlayer.character_property.GetName());
        (m_MySort.Text, m_Damage.Active) = (own < 0 ? RankView.NotListed : $"{own + 1}", own >= 0);
        if (own >= 0) m_Damage.Text = $"{ranks[own].uDamage}";
        while (rows.Count < ranks.Count) rows.Add(ViewHelper.AddItemTemplateObject(m_SortBox, m_par, rows.Count));
        // Rows are added but not removed, so a shorter list hides the surplus ones for later use.
        // Row 0 lies at y = 80 and row 2 at 80 - 25 * 2 = 30.
        foreach (var (k, row) in rows.Index())
        {
            (row.Active, row.LocalPosition) = (k < ranks.Count, new(0, FirstRowY - RowHeight * k, 0));
            if (!row.Active) continue;
            (row.Get<Label>("sort").Text, row.Get<Label>("name").Text) = ($"{k + 1}", ranks[k].playerName);
            row.Get<Label>("damage").Text = $"{ranks[k].uDamage}";
        }
    }

    /// <summary>Shows or hides the health of the boss and the buffs below it.</summary>
    public void ShowBars(bool shown) => F("boss").Active = F("buffs").Active = shown;

    /// <summary>Hides the ranking, or shows it again.</summary>
    public void Fold()
    {
        bool shown = Input.Switched(m_btn1.Active);
        // Must come before the next line, since it activates m_Person, which folding then hides.
        // It also hides the guild's page in both cases.
        SetPersonVe(true);
        m_btn1.Active = m_btn2.Active = m_Person.Active = shown;
        F<Label>("boss_damage_btn/Label").Text = shown ? "收起" : "展开";
    }

    void SetPersonVe(bool person)
    {
        (m_btn1.Sprite, m_btn2.Sprite) = person ? ("IMG_shanghai_1", "IMG_shanghai") : ("IMG_shanghai", "IMG_shanghai_1");
        (m_Person.Active, m_Guild.Active) = (person, !person);
    }
}

sealed class BossFightMediator(BossPlayerRankView view) : ViewMediator<BossPlayerRankView>(view, MediatorName.BOSS_FIGHT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_FIGHT_WORLD_BOSS_UPDATE_INFO] = _ => View.ShowFight() };
}
