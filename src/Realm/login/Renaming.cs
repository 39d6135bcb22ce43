namespace Realm;

/// <summary>A new name for a rename card. Others see it once the role has logged in again, as its client then does.</summary>
static class Renaming
{
    const byte Renamed = 1, Refused = 2;

    [Answers(eC2GType.c2s_470)]
    public static Result Rename(Player player, ref FrameReader r)
    {
        string name = r.Text(Role.NameLength);
        var verdict = Names.CheckForRole(player.Server, name);
        if (verdict == Result.NameRefused) return verdict;
        bool isFree = verdict == Result.Done;
        if (isFree)
        {
            if (player.Pay(new Goods(RenamingRules.Card)) is { Refused: true } refusal) return refusal;
            player.Role.Name = name;
        }
        player.Send(new FrameWriter(eG2CType.s2c_468).U8(isFree ? Renamed : Refused));
        return Result.Answered;
    }
}
