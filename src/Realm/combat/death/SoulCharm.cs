namespace Realm;

[Saved("soulcharm")]
sealed class GuardedSoul
{
    public uint Until { get; set; }
}

/// <summary>The charm that lets its bearer rise where he has fallen, at once and for nothing. It works one time within an hour.</summary>
static class SoulCharm
{
    const uint Charm = 5100102;
    const int Buff = 1019;

    [Uses(Charm)]
    public static Result Burn(Player player, ItemUse use)
    {
        if (Guards(player)) return Result.AtMaximum;
        if (BuffRow.Read(player.Server.Tables, Buff) is not { } buff) return Result.Invalid;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        player.Role.State<GuardedSoul>().Until = player.Server.UnixTime + (uint)buff.Seconds;
        Show(player);
        player.Send(ScriptMessages.Notice("还魂符已护住心神，一小时内第一次倒下时立即复活"));
        return Result.Answered;
    }

    public static bool Guards(Player player) => player.Server.UnixTime < player.Role.State<GuardedSoul>().Until;

    /// <summary>Uses up the active charm. False if the player has none.</summary>
    public static bool Spend(Player player)
    {
        if (!Guards(player)) return false;
        player.Role.State<GuardedSoul>().Until = 0;
        player.Send(ScriptMessages.Notice("soul_charm_burnt"));
        return true;
    }

    /// <summary>Puts the charm's buff on the player again, since the charm outlasts a log-out, and also a death after which he may not rise on the
    /// spot.</summary>
    [OnEnter]
    public static void Show(Player player)
    {
        if (Guards(player) && BuffRow.Read(player.Server.Tables, Buff) is { } buff)
            player.Buffs.Add(buff.Until(player.Role.State<GuardedSoul>().Until, player.Server), 0, player);
    }
}
