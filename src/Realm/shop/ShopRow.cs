namespace Realm;

[Table("Shop")]
sealed record ShopRow(uint ItemId, [Column("ResourceType")] eGoldType Currency, [Column("ResourceNum")] int Price, int MaxNum, int TimeLimit = 0);
