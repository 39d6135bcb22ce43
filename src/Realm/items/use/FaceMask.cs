namespace Realm;

/// <summary>Items that disguise their user for a while. A cloth over his face hides his name and his clothes from others. A charm makes him visible
/// only to his team and to monsters, and a pill gives him the shape of a fox.</summary>
static class FaceMask
{
    const uint Cloth = 5100103, HidingCharm = 5100104, ShapePill = 5100105;
    const int Masked = 1020, Hidden = 1033, Changed = 1034;

    public static bool IsWorn(Player player) => player.Buffs.Has(BUFF_TYPE.BT_HideFace);

    [Uses(Cloth)]
    public static Result PutOn(Player player, ItemUse use) => Begin(player, use, Masked, "已蒙上面巾，一刻钟内旁人认不出您");

    [Uses(HidingCharm)]
    public static Result Hide(Player player, ItemUse use) => Begin(player, use, Hidden, "已隐去身形，一分钟内只有队友和怪物看得见您");

    /// <summary>Gives the player the shape of a fox. That is refused while he escorts a cart or is transformed, and he gets off his mount
    /// first.</summary>
    [Uses(ShapePill)]
    public static Result ChangeShape(Player player, ItemUse use)
    {
        if (player.Buffs.Has(BUFF_TYPE.BT_CONVOY) || player.IsTransformed) return Result.NotAllowed;
        player.Dismount();
        return Begin(player, use, Changed, "已化作赤尾狐，十分钟后复原");
    }

    /// <summary>When each disguise ends, by the id of its buff.</summary>
    sealed class Disguises : Dictionary<int, double>;

    [OnLeave]
    public static void Note(Player player)
    {
        var disguises = player.Lasting<Disguises>();
        foreach (int id in (int[])[Masked, Hidden, Changed]) disguises[id] = player.Server.Timers.Now + player.Buffs.SecondsLeft(id);
    }

    /// <summary>Puts the disguises on the player again when he is soon back in the world. He has paid for them, and perhaps only his connection has
    /// failed.</summary>
    [OnEnter]
    public static void Resume(Player player)
    {
        foreach (var (id, until) in player.Lasting<Disguises>())
            if (until - player.Server.Timers.Now is > 0 and var left && BuffRow.Read(player.Server.Tables, id) is { } buff)
                player.Buffs.Add(buff with { Seconds = left }, value: 0, player);
    }

    static Result Begin(Player player, ItemUse use, int buffId, string words)
    {
        if (!player.Alive || BuffRow.Read(player.Server.Tables, buffId) is not { } buff) return Result.Invalid;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        player.Buffs.Add(buff, value: 0, player);
        player.Send(ScriptMessages.Notice(words));
        return Result.Answered;
    }
}
