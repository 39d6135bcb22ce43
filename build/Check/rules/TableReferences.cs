namespace Check;

/// <summary>What a cell names must be a row of another table. 0 is nobody.</summary>
sealed class TableReferences : Rule
{
    /// <param name="Of">A cell may hold groups of so many numbers…</param>
    /// <param name="At">…of which one is the reference.</param>
    /// <param name="Per">The row's ID is the number divided by this.</param>
    /// <param name="Where">A cell that the row must have for this to hold, such as "type=1".</param>
    sealed record Reference(string Table, string Column, string To, int Of = 1, int At = 0, int Per = 1, string Where = "");

    /// <summary>Awards give currencies by their small numbers; their items begin here.</summary>
    const int currencies = 100, money = 1000000;

    static readonly Reference[] references =
    [
        new("monsterspawn", "MonsterDataID", "Monsterdata"),
        new("monsterInstance", "templateID", "Monsterdata"),
        new("Monsterdata", "AI", "AI"),
        new("Monsterdata", "Dropitem1", "DropOut"),
        new("AI", "value", "Skilldata", Where: "type=1"),
        .. from n in Enumerable.Range(0, 3) select new Reference("monsterspawn", $"SkillID{n}", "Skilldata"),
        new("Skilldata", "ID", "Skillexpression", Per: 100),
        new("Skilldata", "nextSkill", "Skilldata"),
        new("Skilldata", "BuffID", "SkillBuff"),
        new("Skilldata", "Expend", "SkillBuff", Of: 4, At: 3),
        new("Skillexpression", "JiguanID", "Jiguan"),

        new("WorldMap", "ID", "Map"),
        new("MapTips", "ID", "Map"),
        .. from n in Enumerable.Range(1, 6) select new Reference("Map", $"transferPoint{n}", "Map"),
        .. from n in Enumerable.Range(1, 5) select new Reference("Map", $"transferPos{n}", "NPC"),
        .. from table in GameTables.Names from column in new[] { "MapID", "mapID", "mapid", "map_ID" } select new Reference(table, column, "Map"),

        new("npc_function", "npcid", "NPC"),
        new("npc_function", "taskId", "Task"),
        new("NPC", "relateTaskId", "Task"),
        new("Task", "start_NPC", "NPC"),
        new("Task", "finish_NPC", "NPC"),
        new("Task", "nextID", "Task"),
        new("Task", "animation", "CutScene"),
        new("Task", "relatedActiveId", "richang"),
        new("Task", "reward_Item", "Item", Of: 3, At: 1),
        new("Plot", "TaskID", "Task"),
        new("Plot", "NPC", "NPC"),

        new("Equipment", "ID", "Item"),
        new("Equipment", "EquipmentUp", "Equipment"),
        new("Equipment", "EquipmentUpItem", "Item", Of: 2),
        new("Gem", "ID", "Item"),
        new("Gem", "GemUp", "Gem"),
        new("Item", "Param1", "EquipmentSuit", Where: "ItemType=1"),
        new("born_equip", "born_equip", "Equipment"),
        new("Loot", "ItemID", "Item"),
        .. from n in Enumerable.Range(1, 10) select new Reference("DropOut", $"dropGoods{n}TypeID", "Item"),
        .. from n in Enumerable.Range(1, 4) select new Reference("StorageReward", $"Getitem_{n}", "Item"),
        .. Items(1, "Shop.itemID GongHuiShop.itemID CityBattleShop.itemID duihuanshangdian.ItemID duobaoduihuan.ItemID VIP.VIP_libao Convoy.Item1 daibi.ItemID Xuanshang.zhuiji_item ShiTu_JiFen.Reward1 ShiTu_JiFen.Reward2 GongHuiFight.award_item shenghuojinengGet.GetitemID"),
        .. Items(1, "homerecipe.Item homerecipe.Item1 homerecipe.Item2 home.Item1 home.Item2 homeplatform.Item1 homeplatform.Item2 homefarm.Item homefarm.Item1 Hero.HeroItemId Hero.FragmentID HeroShengXing.FragmentID HeroDraw.HeroDisplay"),
        .. Items(2, "seven_day_award.award_item new_role_award.award_item level_award.award_item power_award.award_item online_reward.award_item richanghuoyue.Award TotalRecharge.award_item TotalCost.award_item SingleRecharge.award_item"),
        .. Items(2, "leijichongzhi.getitem_1 leijichongzhi.getitem_2 leijichongzhi.getitem_3 firstchirge_display.item_1 firstchirge_display.item_2 firstchirge_display.item_3 firstchirge_display.item_4 firstchirge_display.item_5 duobaoduihuan.Spend"),
        .. Items(2, "CitywarAward.reward HonorRank_reward.Item smith.normalSmith_production smith.advancedSmith_production furniture.NeedItem HeroDraw.NeedItem"),
        .. Items(3, "month_award.award_item leijiqiandao_award.award_item sevenday.Award richang.Award recharge_award.award1 recharge_award.award2 recharge_award.award3 on_sale_gift.item CitysDayAward.DayReward TowerRank_reward.RewardItem"),
        .. Items(3, "Tower.towerReward Zhangjie.jiangli HeroDraw.RewardItem ShenJiangShiLian.Boxreward ShenJiangShiLian.ServiceFristAward smith.specialmaterial1 smith.material1 smith.material2 smith.material3 smith.material4"),

        new("GuildTask", "ID", "Task"),
        new("gonghuiActivity", "Activity_UI", "richang"),
        new("huodongzhouli", "week", "richang"),
        new("TeamPlatform", "dailyID", "richang"),
        new("HonorRank_reward", "StorageReward", "StorageReward"),
        new("Xuanshang", "ID", "Monsterdata"),
        new("ShenJiangShiLian", "Monster", "Monsterdata"),
        new("Convoy", "StarNpc", "NPC"),
        new("Convoy", "FinishNpc", "NPC"),
        new("Hero", "HeroID1", "Hero"),
        new("Hero", "SkillID1", "Skilldata"),
    ];

    /// <summary>Columns with groups of so many numbers that begin with an item.</summary>
    static IEnumerable<Reference> Items(int of, string columns) =>
        columns.Split(' ').Select(column => column.Split('.')).Select(column => new Reference(column[0], column[1], "Item", of));

    public override void Check(Report report)
    {
        foreach (var reference in references) Check(reference, report);
    }

    static void Check(Reference reference, Report report)
    {
        var known = GameTables.Table(reference.To).Ids;
        foreach (var (id, cells) in GameTables.Table(reference.Table).Rows)
        {
            if (reference.Where.Split('=') is [var column, var value] && cells.Attribute(column)?.Value != value) continue;
            string[] numbers = (cells.Attribute(reference.Column)?.Value ?? "0").Split(',', '|', ';');
            for (int i = reference.At; i < numbers.Length; i += reference.Of)
            {
                if (!int.TryParse(numbers[i], out int number) || number == 0) continue;
                int row = reference.To == "Item" && number < currencies ? money + number : number / reference.Per;
                if (!known.Contains($"{row}"))
                    report.Add($"{reference.Table}.xml: row {id}, {reference.Column}: {reference.To} has no row {row}");
            }
        }
    }
}
