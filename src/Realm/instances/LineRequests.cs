/*
 * Tells a player which line he is on, lists the lines of his map with their head counts, and moves
 * him between them. Private instances have no lines to choose from, so both requests fail there.
 */
namespace Realm;

/// <summary>The lines of a map: public copies whose players do not see each other.</summary>
static class LineRequests
{
    [OnEnter]
    public static void TellLine(Player player) => player.Send(Current(player));

    [Answers(eC2GType.C2G_AskChannelList)]
    public static Result List(Player player, ref FrameReader r)
    {
        if (player.Instance is not { } here || here is PrivateInstance) return Result.Failed;
        var (server, map) = (player.Server, here.Map.Id);
        int lines = server.Instances.LinesOf(map);
        player.Send(new FrameWriter(eG2CType.GSNotifyChannelList).U32((uint)lines)
            .All(Enumerable.Range(1, lines), (w, line) => w.U8((byte)line).U16((ushort)People(line))));
        return Result.Answered;

        // A line that is not open has no members yet, so the residents who will settle in at its
        // start are counted instead.
        int People(int line) => server.Instances.Of(map, line)?.Members.Count ?? server.Residents.WaitingFor(map, line).Count;
    }

    /// <summary>The client has removed the other players before it asks, so after a refusal it is shown them again.</summary>
    [Answers(eC2GType.C2G_AskChannelChangel)]
    public static Result Change(Player player, ref FrameReader r)
    {
        int line = r.U8();
        var here = player.Instance;
        bool exists = here is not (null or PrivateInstance) && line >= 1 && line <= player.Server.Instances.LinesOf(here.Map.Id);
        // He keeps his place and changes only the instance, which is opened for him.
        if (exists && line != here!.Line && player is { Alive: true, Fights: false })
            return player.Travel(player.Role.Place, player.Server.Instances.Open(here.Map.Id, line));
        // UpdateSight shows only beings that are newly added to Seen, so players left in it would
        // stay invisible to him.
        player.Seen.RemoveWhere(being => being is Player);
        if (exists && player.Fights) player.Send(ScriptMessages.Notice("战斗中不能切换线路"));
        return Result.Failed;
    }

    public static FrameWriter Current(Player player) => new FrameWriter(eG2CType.GSNotifyChannelCur).U8((byte)(player.Instance?.Line ?? 1));
}
