namespace Realm;

/// <param name="Raises">The attributes that the food raises: attribute, value, attribute, value.</param>
[Table("Item")]
sealed record FoodRow(int[] Raises = null!);

/// <summary>What the role has eaten last, and until when it works.</summary>
[Saved("meal")]
sealed class Meal
{
    public uint Food { get; set; }
    public uint Until { get; set; }
}

/// <summary>Food and drink raise attributes for an hour. A new meal takes the place of the last.</summary>
static class Meals
{
    const uint Seconds = 3600, CheckSeconds = 5;
    /// <summary>The buff that shows the player that his meal works, and for how long. The buff itself changes nothing.</summary>
    const int Buff = 1024;

    [Uses(eItemType.eMediciLua)]
    public static Result Eat(Player player, ItemUse use)
    {
        if (player.Server.Row<FoodRow>(use.Item.Id) is not { Raises.Length: > 0 }) return Result.NotOpen;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        var meal = player.Role.State<Meal>();
        string? replaced = player.Server.UnixTime < meal.Until && meal.Food != use.Item.Id ? Item.Of(player.Server, meal.Food)?.Name : null;
        (meal.Food, meal.Until) = (use.Item.Id, player.Server.UnixTime + Seconds);
        player.UpdateAttributes();
        Show(player);
        player.Send(ScriptMessages.Notice($"享用了{use.Item.Name}，效果持续一小时{(replaced is null ? "" : $"，取代了{replaced}的效果")}"));
        return Result.Answered;
    }

    /// <summary>Shows the meal's buff again after a log-out or a death, which end the buff but not the meal.</summary>
    [OnEnter]
    public static void Show(Player player)
    {
        var (meal, server) = (player.Role.State<Meal>(), player.Server);
        if (server.UnixTime < meal.Until && BuffRow.Read(server.Tables, Buff) is { } buff) player.Buffs.Add(buff.Until(meal.Until, server), 0, player);
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        if (role.State<Meal>() is var meal && server.UnixTime < meal.Until) sum.AddPairs(server.Row<FoodRow>(meal.Food)?.Raises ?? []);
    }

    [OnEnter]
    public static void WatchEnd(Player player) => player.Every(CheckSeconds, () =>
    {
        var meal = player.Role.State<Meal>();
        if (meal.Food == 0 || player.Server.UnixTime < meal.Until) return;
        meal.Food = 0;
        player.UpdateAttributes();
    });
}
