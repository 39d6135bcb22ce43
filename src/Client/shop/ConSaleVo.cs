namespace Qinglan;

/// <summary>An offer of the market.</summary>
[Unbuilt]
sealed class ConSaleVo : ListedEquipment;
