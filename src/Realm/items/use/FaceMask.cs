namespace Realm;

/// <summary>A cloth before the face: others see neither the name of its wearer nor his clothes.</summary>
static class FaceMask
{
    const uint Cloth = 5100103;
    const int Buff = 1020;

    public static bool IsWorn(Player player) => player.Buffs.Has(BUFF_TYPE.BT_HideFace);

    [Uses(Cloth)]
    public static Result PutOn(Player player, ItemUse use)
    {
        if (!player.Alive || BuffRow.Read(player.Server.Tables, Buff) is not { } buff) return Result.Invalid;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        player.Buffs.Add(buff, value: 0, player);
        player.Send(ScriptMessages.Notice("已蒙上面巾，一刻钟内旁人认不出你"));
        return Result.Answered;
    }
}
