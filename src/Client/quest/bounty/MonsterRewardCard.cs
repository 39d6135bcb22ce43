/*
 * Fills the card of one bounty. CreateCmdInfo sets what stays the same for a bounty and ends with
 * UpdateCounts, which can also be called alone when only counts, costs or buttons have changed.
 * SetInMiddle separately decides whether the card can be used.
 */
namespace Qinglan;

/// <summary>The card of one bounty.</summary>
sealed class MonsterRewardCard : HelperView
{
    /// <summary>Where the row of buttons stands when one, two or three of them show.</summary>
    static readonly Vector3[] buttonRows = [new(-264, -250, 0), new(-196, -250, 0), new(-130, -250, 0)];

    [Child("btn")] Node buttons = null!;

    public void CreateCmdInfo(MonsterRewardVo order)
    {
        F<Label>("name").Text = order.Map.name;
        F<Label>("info").Text = order.Des;
        F<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(
            RaidManager.Instance.getRaidVo(order.MapId)?.gateIcon, "UI/Texture/smallmap/");
        // Awards is a flat list read in pairs, an id followed by its count: 101, 5, 102, 1 becomes
        // (101, 5) and (102, 1).
        F<AwardRow>("item/itemlist").Show(order.Awards.Chunk(2).Select(pair => (pair[0], pair[^1])));
        UpdateCounts(order);
    }

    public void UpdateCounts(MonsterRewardVo order)
    {
        // The condition's wording is the same either way; CheckCondition picks the pattern around
        // it, for passed or not passed.
        F<Label>("condition/content").Text = ViewHelper.FormatLanguage(
            order.CheckCondition ? "monster_reward_condition_pass" : "monster_reward_condition_no_pass", ConditionOf(order));
        F<Label>("consume/name").Text = order.UseItem.name;
        // What the player holds stands before what one run needs, so 3/1 means three held and one
        // needed.
        F<Label>("consume/content").Text = $"{ItemManager.GetInstance().GetItemNumById(order.ItemId)}/{order.Item(MonsterRewardNumType.Item)}";
        F<Cost>("consume/cost").Show(order.ResourceType, order.Item(MonsterRewardNumType.Resource));
        F<Label>("times/content").Text = $"{order.CurrentClearNum}/{order.MaxClearNum}";
        (F("btn/btnquick").Active, F("btn/btnclear").Active) = (order.IsCanQuick, order.IsCanOneClear);
        // Must follow the line that shows or hides the buttons, as it counts the active ones: two
        // give index 1 and so x = -196. At least one button has to be active, or the index would
        // be -1.
        buttons.LocalPosition = buttonRows[buttons.Children.Count(button => button.Active) - 1];
        // Buttons of a bounty whose condition is not met stay visible but take no clicks.
        foreach (var button in buttons.Children) button.Get<HitBox>().Enabled = order.CheckCondition;
        F<Image>("btn/btngo").Sprite = SourceManager.GetCommonButton1SpriteNameByStatus(order.CheckCondition);
    }

    /// <summary>Only the card in the middle can be dragged, and has buttons.</summary>
    public void SetInMiddle(bool middle) => (F("mask").Active, F("touch").Active, buttons.Active) = (!middle, middle, middle);

    /// <summary>
    /// For Level and Vip, TypeValue is the level to reach, while for Raid it is a map id that is
    /// turned into the map's name. Other types read as having no limit.
    /// </summary>
    static string ConditionOf(MonsterRewardVo order) => order.Type switch
    {
        MonsterRewardType.Level => $"人物达到{order.TypeValue}级",
        MonsterRewardType.Vip => $"VIP达到{order.TypeValue}级",
        MonsterRewardType.Raid => "通过关卡" + MapManager.getMapnameByMapId(order.TypeValue),
        _ => "无限制",
    };
}
