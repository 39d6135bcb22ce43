/*
 * Draws the player's own figure, worn pieces, fight values and personal facts, without regard to
 * the clone flag. The pieces are drawn when the page is enabled, while ShowPeopleInfo rewrites the
 * numbers on each change of health that is reported while the page is shown.
 */
using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>The role at a glance: the page of information in the role window.</summary>
sealed class RoleView : ModelView
{
    /// <summary>Defence, hit and dodge are shown in hundreds.</summary>
    const int Hundred = 100;

    [Child("top_ui/userinfo")] Node figure = null!;
    [Child("top_ui/userinfo/fazhen")] FigureStand stand = null!;
    [Child("top_ui/roleVip/FightLabel")] Label power = null!;
    [Child("top_ui/rightinfo")] Node facts = null!;
    [Child("top_ui/rightPanel/baseScrollView/Grid")] Node values = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void OnEnable()
    {
        base.OnEnable();
        stand.ShowPlayer();
        ShowEquip();
        // Both lambdas must name the same method, or the handler would stay subscribed after the
        // page is hidden.
        WhileShown(() => Dispatcher.PlayerHpChange += ShowPeopleInfo, () => Dispatcher.PlayerHpChange -= ShowPeopleInfo);
        FollowGrowth(ShowPeopleInfo);
    }

    public void ShowEquip()
    {
        // Slots are emptied first, because the next loop visits only worn pieces and would leave a
        // removed one on display.
        foreach (var slot in WornSlot.AllBelow(figure).Values) slot.Show(null);
        foreach (var piece in RoleManager.Instance.EquipData.Values) SetEquipIconAndBg(piece);
        figure.Get<Label>("name").Text = Me.nick_name;
    }

    public void SetEquipIconAndBg(EquipmentStruct piece)
    {
        // A slot is found by its node's name, the number of the equipment part. A piece without
        // such a node is skipped.
        if (figure.GetOrNull<WornSlot>($"{(int)piece.equipPart}") is not { } slot) return;
        slot.Show(piece);
        if (piece.intensifyLevel > 0) slot.Plus = ViewHelper.FormatLanguage("item_plus_msg", piece.intensifyLevel);
    }

    public void ChangeFightPower() => power.Text = $"{Me.getFightPower()}";

    public void ShowPeopleInfo()
    {
        ChangeFightPower();
        // One row serves both kinds of attack and shows the higher: 320 and 450 give 450.
        ShowValue("paNum", Math.Max(Value(eFPC_PAttackUL), Value(eFPC_MAttackUL)));
        // Integer division drops the remainder, so 1250 shows as 12 and 99 as 0.
        ShowValue("pdNum", Value(eFPC_PDefense) / Hundred);
        ShowValue("hitNum", Value(eFPC_Precise) / Hundred);
        ShowValue("dodgeNum", Value(eFPC_Dodge) / Hundred);
        ShowValue("ATKSpeed", Value(eFPC_AttackSpeed));
        ShowValue("walkSpeed", Value(eFPC_MoveSpeed));

        ShowFact("career", ViewHelper.GetStringByCareer(Me.career));
        ShowFact("level", $"{Me.level}");
        ShowFact("guild", Me.guild_name.Length > 0 ? Me.guild_name : LanguageManager.GetText("暂无公会"));
        // The fallback covers both no current medal and one with an empty name.
        ShowFact("roletitle", MedalManager.Instance.CurVo is { Name.Length: > 0 } medal ? medal.Title : "暂无称号");
        RoleManager.ShowExperience(facts.Get<Slider>("exp/Slider"), facts.Get<Label>("exp/value"), Me.getExperience(), Me.level);
        ShowBar("life", Me.hp, Me.hp_max);
    }

    static int Value(eFighintPropertyCate kind) => Me.fightProperty.GetValue(kind);

    /// <summary>
    /// Each row keeps its number in a child named "Label (3)", so renaming that node in the layout
    /// breaks the lookup.
    /// </summary>
    void ShowValue(string row, int value) => values.Get<Label>($"{row}/Label (3)").Text = $"{value}";
    void ShowFact(string row, string text) => facts.Get<Label>($"{row}/titlename").Text = text;

    void ShowBar(string row, long value, long most) =>
        ViewHelper.ShowProgress(facts.Get<Slider>($"{row}/Slider"), facts.Get<Label>($"{row}/value"), value, most);
}
