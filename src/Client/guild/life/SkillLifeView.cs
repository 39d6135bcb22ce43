/*
 * Draws the page of life skills and carries out its actions: selecting a skill, raising its level
 * and making items. Buttons only send messages through Gate, and the mediator's table turns each
 * message into a call on the view. The view keeps no copy of the levels or the selection; both
 * live in SkillLifeManger, which the drawing methods read again on each call. So a method has to
 * write its change there first and redraw afterwards.
 */
using static Qinglan.MsgConstant;
using static Qinglan.SkillLifeType;

namespace Qinglan;

/// <summary>The page of the life skills in the window of skills.</summary>
sealed class SkillLifeView : UIBase
{
    public const string CellPrefix = "LifeType_";

    /// <summary>The NPCs where the player has to use certain skills. All other skills are used in this window.</summary>
    static readonly Dictionary<SkillLifeType, uint> masters = new()
    {
        [SKILL_LIFE_DIAOYU] = LifeSkillRules.Angler,
        [SKILL_LIFE_WAKUANG] = LifeSkillRules.Miner,
        [SKILL_LIFE_CAIJI] = LifeSkillRules.Herbalist,
    };

    [Child("left/skilllist/Grid")] Node list = null!;

    static SkillLifeManger Skills => SkillLifeManger.Instance;
    static long Gold => Cost.BalanceOf(eGoldType.gold);
    static int Contribution => GuildManager.Instance.InfoOwnContribution;
    /// <summary>
    /// Without a character asset the vigour counts as 0, so MakeItems refuses any skill that costs
    /// vigour.
    /// </summary>
    static int Vigour => CharacterPlayer.character_asset?.Energy ?? 0;

    public override ViewMediator Register() => new SkillLifeMediator(this);

    public override void Wake()
    {
        RegistUIButton("right/ownVigour/openShop", () => ShopManager.Instance.OfferItem(Pills.Vigour));
        // The cells have to exist before a skill is selected, because the selection highlights a
        // cell and writes the levels into the cells.
        DisplayLifeSkillList();
        // If the player has opened the page from the tips of an item, the tips select the skill that makes the item.
        if (!Global.isTips) SelectLifeSkillType(SKILL_LIFE_PENGREN);
        // Clears the flag so that it counts for one opening only. If it stayed set, the next Wake
        // would skip the default selection too.
        Global.isTips = false;
    }

    public void SelectLifeSkillType(SkillLifeType type)
    {
        // A type without products changes nothing: the page keeps the former selection.
        if (SkillLifeManger.ProductsOf(type) is not { } products) return;
        // Has to come before the updates below, which read the level and the costs of the selected
        // skill from the manager.
        Skills._curSelectSkillLifeType = type;
        Node.SetLabel("middle/dec", products.tips);
        Node.SetLabel("middle/title/title_skill", $"[b]{products.name}[-]");
        Node.SetPicture("middle/icon", products.Icon);
        // The same table steers MakeItems, so the label tells whether the button leads to a master
        // or makes the item here.
        Node.SetLabel("right/btnMake/Label", masters.ContainsKey(type) ? "前  往" : "制  作");
        foreach (var cell in list.Children)
            cell.Get<Image>().Sprite = cell.Name == CellName(type) ? "BTN_renwuyijieyeqianrenwuming_xuanzhong" : "BTN_renwuyijieyeqiananniu";
        UpdateOwnContributtionAndGold();
        UpdateHaveHuoLi();
    }

    /// <summary>Draws everything that depends on the levels of the skills.</summary>
    public void UpdateOwnContributtionAndGold()
    {
        // A skill can have a level but no cell, because DisplayLifeSkillList skips types without
        // products. FindOrNull passes over those.
        foreach (var (type, level) in Skills._curLevelDic) list.FindOrNull(CellName(type))?.SetLabel("Label_level", $"{level}级");
        Node.SetLabel("middle/title/level", $"  {Skills.Level}级");
        ShowCost("gold", Gold, Skills.NextLevel.Needgold);
        ShowCost("devote", Contribution, Skills.NextLevel.Needbanggong);
        UnlockItemsByLevel();
    }

    public void UpdateHaveHuoLi() => Node.SetLabel("right/ownVigour/num", Vigour);

    /// <summary>Raises the level of the selected skill at once. The server later sends the true level.</summary>
    public void UpLevelLifeSkill()
    {
        // Holds the price of the coming level; an id of 0 means that there is none. The checks run
        // from left to right and the first that fails gives the message, so a skill at its top
        // level never reports missing gold.
        var next = Skills.NextLevel;
        string? refusal = next.id == 0 ? "已经满级" : Gold < next.Needgold ? "金币不足" : Contribution < next.Needbanggong ? "帮贡不足" : null;
        ViewHelper.DisplayMessage(refusal ?? "技能升级");
        AudioManager.Instance.PlayResult(succeeded: refusal is null);
        if (refusal is not null) return;
        // Only the level changes here. The redraw then reads the price of the level after it,
        // while gold and contribution still show the current balances.
        Skills._curLevelDic[Skills._curSelectSkillLifeType] = Skills.Level + 1;
        UpdateOwnContributtionAndGold();
        Skills.SendSkillUpLv();
    }

    public void MakeItems()
    {
        // The order matters: a skill with nothing unlocked is refused before any walk, and a skill
        // with a master leads to him without a check of the vigour.
        if (Skills.Unlocked == 0) ViewHelper.DisplayMessageLanguage("Shenghuojineng_Limit");
        else if (masters.TryGetValue(Skills._curSelectSkillLifeType, out uint master)) WalkTo(master);
        else if (Vigour < Skills.VigourCost) ViewHelper.DisplayMessage("活力不足!!!");
        else Skills.SendUseSkillGetItem();
    }

    /// <summary>
    /// A type with the value 3 gives "LifeType_3". BtnLifeSkillMsg.NodeClick takes this name apart
    /// again, so both have to keep the same form.
    /// </summary>
    static string CellName(SkillLifeType type) => $"{CellPrefix}{(int)type}";

    static void WalkTo(uint master)
    {
        // Both checks come before the window closes, so a refused walk leaves the page open.
        if (NPCManager.Instance.getNPCByID(master) is not { } npc || !TaskManager.MaySetOutTo(npc)) return;
        UIManager.Instance.closeWindow(UiNameConst.ui_skill);
        TaskManager.Instance.StopCurrentTask();
        TaskManager.Instance.FindPathByNPC(npc);
    }

    void DisplayLifeSkillList()
    {
        foreach (var type in Skills._curLevelDic.Keys)
        {
            if (SkillLifeManger.ProductsOf(type) is not { } skill) continue;
            var cell = ViewHelper.AddItemTemplateObject(F("left/skilllist/tmp"), list, 0);
            cell.Name = CellName(type);
            cell.SetLabel("Label_skill", $"[b]{skill.name}[-]");
            cell.SetPicture("Texture", skill.Icon);
        }
        list.Get<Grid>().Arrange();
    }

    void UnlockItemsByLevel()
    {
        if (Skills.Products is not { } products) return;
        Node.SetLabel("right/costVigour/num", Skills.VigourCost);
        // Items and required levels are matched by position, so both lists need the same order.
        // The first Unlocked positions are open: with 2 unlocked, positions 0 and 1 are free, and
        // from 2 on the mask and the level appear.
        ViewHelper.FormatTemplate(F("right/item/lockitems/tmp"), F("right/item/lockitems/Grid"), products.GetitemIDs, (item, position, cell) =>
        {
            cell.Get<ItemCell>("icon").Show(item);
            cell.SetLabel("name", ItemTemplate.Of(item).name);
            cell.SetLabel("level", $"[b]{products.Needlv[position]}级[-]");
            cell.Find("level").Active = cell.Find("itemmask").Active = position >= Skills.Unlocked;
        });
    }

    /// <summary>
    /// The currency is part of the node names: "gold" leads to goldConsume and goldHold. An amount
    /// that equals the need is enough and is not drawn in red.
    /// </summary>
    void ShowCost(string currency, long held, int need)
    {
        Node.SetLabel($"middle/{currency}Consume/num", need);
        Node.SetLabel($"middle/{currency}Hold/num", ColorConst.Format(held < need ? ColorConst.Color_Red : ColorConst.Color_Qianlan, held));
    }
}

sealed class SkillLifeMediator(SkillLifeView view) : ViewMediator<SkillLifeView>(view, MediatorName.SKILL_LIFE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SELECT_SHENGHUO_SKILL] = With<SkillLifeType>(View.SelectLifeSkillType),
        [MSG_SELECT_SHENGHUO_SKILL_UP_LEVEL] = _ => View.UpLevelLifeSkill(),
        [MSG_UPDATE_CONTRI_GOLD] = _ => View.UpdateOwnContributtionAndGold(),
        [MSG_UPDATE_SHENGHUO_HUOLI] = _ => View.UpdateHaveHuoLi(),
        [MSG_MAKE_ITEMS] = _ => View.MakeItems(),
    };
}

sealed class BtnLifeSkillMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["studySkill"] = () => Gate.Send(MSG_SELECT_SHENGHUO_SKILL_UP_LEVEL),
        ["btnMake"] = () => Gate.Send(MSG_MAKE_ITEMS),
    };

    /// <summary>
    /// Splitting "LifeType_3" at the prefix gives an empty string and "3", which is sent as the
    /// type. A name without the prefix gives a single part and falls back to the click of the base
    /// class.
    /// </summary>
    protected override Action? NodeClick => Node.Name.Split(SkillLifeView.CellPrefix) is ["", var type]
        ? () => Gate.Send(MSG_SELECT_SHENGHUO_SKILL, (SkillLifeType)Cells.Int(type)) : base.NodeClick;
}
