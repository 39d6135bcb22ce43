namespace Qinglan;

/// <summary>Tells the server's level, and how much experience from monsters the player gets for being behind or ahead of it.</summary>
sealed class RuleView : Component
{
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
        expPerLabel?.Text = $"当前的经验加成为：[FFFF00]{Math.Min(CalExpAdd(), ServerLevelRules.MostPercent)}%[-] (只影响打怪经验)";
    }

    /// <summary>The experience that the player gets from monsters, in percent. The server's level is compared with the rebirths of his
    /// clone.</summary>
    public static int CalExpAdd()
    {
        var me = CharacterPlayer.character_property;
        if (Global.openServerDays < ViewHelper.FindPublicById(ServerLevelRules.FirstDaySetting)?.type2Data) return ServerLevelRules.UsualPercent;
        var bands = ConfigDataManager.GetInstance().readLimitExp.getData().Values.Select(row => (row.L_level, row.H_level, row.GetExp));
        return ServerLevelRules.Percent(me.level, me.GetFenShenZhuanShengLv() - Global.ServerLevel, bands);
    }

    public void CheckOrHide()
    {
        if (!PressOutside.Began || !Input.LastHit.Exists) return;
        if (!PressOutside.IsWithin(bg) && !PressOutside.IsWithin(ruleButton)) ruleTips.Active = false;
    }
}
