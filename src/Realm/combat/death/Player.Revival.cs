namespace Realm;

// How a defeated player comes back.
sealed partial class Player
{
    /// <summary>How often he has risen on the spot since he came to this map.</summary>
    public byte Revivals { get; set; }

    /// <summary>The first time in each map is free. Further ones cost more than anybody owns yet.</summary>
    public Result RiseHere()
    {
        if (Alive || PriceOfRevival > 0) return Result.Failed;
        Revivals++;
        return Rise();
    }

    /// <summary>In crystals, as the table has it for this kind of map.</summary>
    int PriceOfRevival
    {
        get
        {
            var maps = Server.Maps;
            if (!maps.Table("Map").TryGetValue((int)Role.Place.Map, out var map) || !int.TryParse(map.GetValueOrDefault("mapCate"), out int kind)) return 0;
            if (maps.Table("revivalType").GetValueOrDefault(kind)?.GetValueOrDefault("revivalCost") is not { Length: > 0 } costs) return 0;
            string[] prices = costs.Split(',');
            return int.Parse(prices[Math.Min(Revivals, prices.Length - 1)]);
        }
    }
}
