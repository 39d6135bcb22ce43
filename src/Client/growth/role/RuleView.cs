namespace Qinglan;

/// <summary>Tells the server's level, and how much experience from monsters the player gets for being behind or ahead of it.</summary>
sealed class RuleView : Component
{
    const int DaysBeforeBonusRow = 7200001;
    /// <summary>Up to this level everybody gets the same.</summary>
    const int NewcomerLevel = 20;
    /// <summary>In percent.</summary>
    const int Usual = 100, MorePerLevelBehind = 5, MostShown = 300;

    [Child("ruleButton")] Node ruleButton = null!;
    [Child("RuleTips")] Node ruleTips = null!;
    [Child("RuleTips/bg")] Node bg = null!;
    [Child("RuleTips/Tips/level")] Label? serverLevel = null;
    [Child("RuleTips/Tips/level_addOne")] Label? nextLevel = null;
    [Child("RuleTips/Tips/expPerLabel")] Label? expPerLabel = null;

    public override void Start()
    {
        ruleTips.Active = false;
        ruleButton.Events.Click = _ =>
        {
            ruleButtonCall();
            OnServerLevelClick();
        };
    }

    public override void Update() => CheckOrHide();

    public void ruleButtonCall() => ruleTips.Active = true;

    public void OnServerLevelClick()
    {
        serverLevel?.Text = $"{Global.ServerLevel}";
        nextLevel?.Text = $"{Global.ServerLevel + 1}";
        expPerLabel?.Text = $"当前的经验加成为：[FFFF00]{Math.Min(CalExpAdd(), MostShown)}%[-] (只影响打怪经验)";
    }

    /// <summary>In percent. The server's level is measured against the rebirths of the clone.</summary>
    public static int CalExpAdd()
    {
        var me = CharacterPlayer.character_property;
        int ahead = me.GetFenShenZhuanShengLv() - Global.ServerLevel;
        if (Global.openServerDays < ViewHelper.FindPublicById(DaysBeforeBonusRow)?.type2Data) return 0;
        if (me.level <= NewcomerLevel) return Usual;
        if (ahead <= 0) return Usual - ahead * MorePerLevelBehind;
        var rows = ConfigDataManager.GetInstance().readLimitExp.getData();
        return Enumerable.Range(1, rows.Count).Select(key => rows.GetValueOrDefault(key))
            .FirstOrDefault(row => row?.L_level <= ahead && ahead <= row.H_level)?.GetExp ?? Usual;
    }

    public void CheckOrHide()
    {
        if (!PressOutside.Began || !Input.LastHit.Exists) return;
        if (!PressOutside.IsWithin(bg) && !PressOutside.IsWithin(ruleButton)) ruleTips.Active = false;
    }
}
