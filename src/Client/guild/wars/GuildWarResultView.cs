namespace Qinglan;

/// <summary>The window with the result of a war of guilds, and its awards.</summary>
sealed class GuildWarResultView : UIBase
{
    public const string Window = "ui_guild_result_new";
    /// <summary>The X position of the strip of currencies when it holds only two.</summary>
    const int ShortStrip = 102;
    const int Defeat = 0, Victory = 1;
    const float EffectSeconds = 13;

    /// <summary>The panels for defeat, victory and a draw. The index is the type of the award.</summary>
    static readonly string[] panels = ["Function/defeat", "Function/victory", "Function/pingju"];
    static readonly string[] slots = ["panel_gold", "panel_exp", "panel_banggong"];

    public override void Wake() => F("Function/bg").Events.Click = _ => UIManager.Instance.closeWindow(Window);

    public void SetVictoryOrDefeat(int success) => DisplayUI(ConfigDataManager.GetInstance().GetGuildWarConfig().GetGuildWarAwardVOByID(success));

    public void DisplayUI(GuildWarAwardVo? vo)
    {
        foreach (var (type, panel) in panels.Select(F).Index())
        {
            panel.Active = vo?.Type == type;
            if (panel.Active) ShowWinAndDefeatAward(panel, vo!);
        }
    }

    /// <summary>For scripts: plays the effect for victory or defeat across the whole screen.</summary>
    public static void DisplayEffect(GuildWarAwardVo vo)
    {
        if (vo.Type is Defeat or Victory) CameraManager.Instance.ShowResult(vo.Type == Victory, EffectSeconds);
    }

    static void ShowWinAndDefeatAward(Node panel, GuildWarAwardVo vo)
    {
        var (strip, amounts) = (panel.Find("panel_awardone"), vo._guildZiYuanVo);
        if (amounts.Count == 2) strip.LocalPosition = strip.LocalPosition with { X = ShortStrip };
        foreach (var (index, slot) in slots.Select(strip.Find).Index())
        {
            slot.Active = index < 2 ? index < amounts.Count : amounts.Count == slots.Length;
            if (!slot.Active) continue;
            slot.SetLabel("num", amounts[index].num);
            slot.SetPicture("icon", Global.GetGameZiYuanTexturePathByEassetType(amounts[index].e_Type));
        }
        foreach (var (index, (item, count)) in ConfigDataManager.GetInstance().getRewardTemplate().getStorageReward(vo.AwardItemID).Pairs.Index())
        {
            var cell = panel.Get<ItemCell>($"panel_awardtwo/{index + 1}");
            cell.Active = count > 0;
            if (count > 0) cell.Show(item, count);
        }
    }
}
