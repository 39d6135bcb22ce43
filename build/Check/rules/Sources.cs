/*
 * Collects the IDs of all items that the listed gift columns or the realm's code give, then adds
 * what recipes make of them until nothing new appears. Only against this finished set does it
 * check currencies, medicines, the items that the code takes and those in the cost columns. An
 * entry such as "Convoy Item#" is a table followed by its columns: RowsOf reads the first word,
 * ItemsIn the others. IDs are compared as text, as they stand in the cells.
 */
using System.Text.RegularExpressions;

namespace Check;

/// <summary>Checks that the player can get each item and currency that something costs: it is given or sold somewhere, or made of things that he can
/// get. Items that the realm's code names itself are found there.</summary>
sealed partial class Sources : Rule
{
    /// <summary>Tables and their columns with items that the player can get; # stands for a number.</summary>
    static readonly string[] gifts =
    [
        "Achievement Award", "CityBattleShop itemID", "CitysDayAward DayReward", "CitywarAward reward", "Collection itemID", "Convoy AwardID#",
        "DropOut dropGoods#TypeID", "EventOffer Awards", "GateCard Prize", "GongHuiActive Reward", "GongHuiShop itemID", "gonghuiActivity Reward",
        "HeroDraw ExpItem RewardItem", "HonorRank_reward Item", "HonorShop itemID", "Item Choices", "Loot ItemID", "Maze Award", "Prize Item",
        "QuestionAward ItemID#", "Room Chest", "ShenJiangShiLian Drops Boxreward ServiceFristAward", "ShiTu_JiFen Reward#", "Shop itemID",
        "StorageReward Getitem_#", "Taobao Prizes", "Task reward_Item", "Tower towerReward", "TowerRank_reward RewardItem", "Xuanshang Award",
        "Zhangjie jiangli", "activity_pet reward prizes", "duihuanshangdian ItemID", "duobaoduihuan ItemID", "leijiqiandao_award award_item",
        "level_award award_item", "month_award award_item", "online_reward award_item", "petequipment remains", "power_award award_item",
        "richanghuoyue Award", "sevenday Award", "shenghuojinengGet GetitemID", "homefarm Item",
    ];

    /// <summary>
    /// Written like the gifts. The materials of recipes need no entry here, as Check adds them to
    /// these costs.
    /// </summary>
    static readonly string[] costs =
    [
        "Artifact_addpower need_item lucky_stone", "Artifact_bloodpower need_item", "Artifact_bloodpowerEX need_item", "Convoy Item#",
        "Equipment EquipmentUpItem LuckStone", "HeroDraw NeedItem", "LuckStone LuckStoneUsed", "MoonStone BaseItemUsed_# LuckyItem",
        "PetData chongsheng_need", "PetEquipmentBaoHuJuan DeputyEquipmentItem", "PetEquipmentQiangHua ItemUsed",
        "Sharpen Item", "Skilldata shengji_item", "Strengthening BaseItemUsed LuckyItemUsed BlessItemUsed", "Wing evoCostItem",
        "Xuanshang zhuiji_item", "Zhenfa ActiveCost Zhenfa_Book", "duobaoduihuan Spend", "fashioncolor costitem#",
        "fenshen_LearningSkill LevelItem", "fenshen_jingjie need_item lucky_stone", "fenshen_yuanqi need_item", "fenshen_yuanqiEX need_item",
        "furniture NeedItem", "home Item#", "homeplatform Item#", "mount_Unlock itemID#", "petequipment EquipmentUpItem",
        "petmix NeedItem LuckStoneItem", "shengxingsystem BaseItemUsed LuckyItemUsed BlessItemUsed",
    ];

    /// <summary>
    /// Both halves must name the same table, since products and materials are read from the same
    /// row. In homefarm, "Item" is the material and "Item#" stands for the numbered columns with
    /// its products.
    /// </summary>
    static readonly (string Products, string Materials)[] recipes =
    [
        ("Formula productID", "Formula materialID"), ("Gem GemUp", "Gem ID"), ("homefarm Item#", "homefarm Item"),
        ("homerecipe Item", "homerecipe Item# SpecialMaterial"),
        ("smith normalSmith_production advancedSmith_production", "smith material# specialmaterial#"),
    ];

    /// <summary>The names of the parameters to which the realm's code passes the items that it takes, and the items that it gives.</summary>
    static readonly string[] taken = ["cost", "luck"], given = ["reward", "attachments"];

    /// <summary>The lowest ID of an item. Smaller numbers in a cell are counts and flags.</summary>
    const int FirstItem = 1_000_000;
    const string Currency = "7";
    /// <summary>The treasury of a guild. It needs no source, as donations fill it.</summary>
    const string GuildWealth = "1000009";

    public override void Check(Report report)
    {
        var code = GoodsInCode.All().ToLookup(goods => goods.Parameter);
        // A lookup gives an empty sequence for an unknown key. Without this check, a renamed
        // parameter would silently drop its items from the gifts or from the costs.
        foreach (string parameter in taken.Concat(given).Where(name => !code.Contains(name)))
            report.Add($"Sources.cs: the realm's code brings no item to a parameter {parameter}");
        HashSet<string> had = [GuildWealth, .. gifts.SelectMany(gift => RowsOf(gift).SelectMany(row => ItemsIn(row.Cells, gift))),
            .. given.SelectMany(parameter => code[parameter]).Select(goods => $"{goods.Item}")];
        // One pass is not enough if a product is the material of an earlier row. If C needs B, and
        // a later row makes B from A, the first pass adds B, the second C, and the third adds
        // nothing, which ends the loop.
        for (int known = 0; known < had.Count;)
        {
            known = had.Count;
            foreach (var (products, materials) in recipes)
                foreach (var (_, cells) in RowsOf(products))
                    if (ItemsIn(cells, materials).All(had.Contains)) had.UnionWith(ItemsIn(cells, products));
        }
        // Currencies and medicines need a source even if no cost column names them.
        foreach (var (id, _) in RowsOf("Item").Where(row => row.Cells.Attribute("ItemType")?.Value == Currency && !had.Contains(row.Id)))
            report.Add($"Item.xml: currency {id} has no source");
        // The enum values become numbers in text form, to be compared with the cell ItemType. A
        // row without that cell gives null, which the list does not contain.
        var medicines = ItemButtons.Medicines.Select(type => $"{(int)type}").ToList();
        foreach (var (id, _) in RowsOf("Item").Where(row => medicines.Contains(row.Cells.Attribute("ItemType")?.Value!) && !had.Contains(row.Id)))
            report.Add($"Item.xml: medicine {id} has no source");
        foreach (var (item, _, place) in taken.SelectMany(parameter => code[parameter]).Where(goods => !had.Contains($"{goods.Item}")))
            report.Add($"{place}.cs: item {item} is needed, and has no source");
        foreach (string cost in costs.Concat(recipes.Select(recipe => recipe.Materials)))
        {
            var needed = RowsOf(cost).SelectMany(row => ItemsIn(row.Cells, cost)).Distinct().ToList();
            // A misspelt column matches no cell, so its costs would otherwise pass unchecked.
            if (needed.Count == 0) report.Add($"Sources.cs: \"{cost}\" names no item");
            foreach (string item in needed.Where(item => !had.Contains(item)))
                report.Add($"{cost.Split(' ')[0]}.xml: item {item} is needed, and has no source");
        }
    }

    static (string Id, Row Cells)[] RowsOf(string columns) => GameTables.Table(columns.Split(' ')[0]).Rows;

    /// <summary>
    /// With "Convoy Item#", the cell Item2="1000123,5" fits, as its name becomes "Item#". Of its
    /// numbers, 5 is below FirstItem and drops out, and 1000123 stays only if the table Item has
    /// that ID.
    /// </summary>
    static IEnumerable<string> ItemsIn(Row row, string columns) =>
        from cell in row.Attributes()
        where columns.Split(' ').Skip(1).Contains(Number().Replace(cell.Name.LocalName, "#"))
        from number in Number().Matches(cell.Value).Select(match => match.Value)
        where long.Parse(number) >= FirstItem && GameTables.Table("Item").Ids.Contains(number)
        select number;

    /// <summary>
    /// Takes a whole run of digits, so that a column Item12 becomes "Item#" and not "Item##".
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
