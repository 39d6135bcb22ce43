namespace Realm;

/// <param name="Raises">The attributes that the drum raises by a tenth.</param>
[Table("zhangu")]
sealed record DrumRow(string Name, [Column("need")] int Gold, eFighintPropertyCate[] Raises);

/// <summary>The drums of the guild war. A member can have one beaten, which strengthens all fighters of his guild who are on the field.</summary>
sealed class GuildDrums
{
    const int Percent = 10, Seconds = 300;

    readonly HashSet<(uint Role, DrumRow Drum)> heard = [];

    [Performs(GuildActions.BeatFirstDrum)]
    public static Result BeatFirst(Player player, uint first, uint second) => Beat(player, 1);

    [Performs(GuildActions.BeatSecondDrum)]
    public static Result BeatSecond(Player player, uint first, uint second) => Beat(player, 2);

    [Answers(eC2GType.C2G_GCAskGuildDrummer)]
    public static Result BeatAny(Player player, ref FrameReader r) => Beat(player, r.U8());

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        if (server.Roles.PlayerOf(role.Id)?.Instance is not GuildWarField) return;
        foreach (var (_, drum) in server.Service<GuildDrums>().heard.Where(entry => entry.Role == role.Id))
            foreach (var attribute in drum.Raises) sum.AddPercent(attribute, Percent);
    }

    /// <summary>A drum strengthens a player only while he is on the field. So his attributes are summed up anew once he has arrived there or
    /// elsewhere.</summary>
    public static void NoteArrivalOrDeparture(Player player)
    {
        var (server, role) = (player.Server, player.Role.Id);
        if (server.Service<GuildDrums>().heard.Any(entry => entry.Role == role))
            server.Timers.After(0, () => server.Roles.PlayerOf(role)?.UpdateAttributes());
    }

    static Result Beat(Player player, int id)
    {
        var (server, heard) = (player.Server, player.Server.Service<GuildDrums>().heard);
        if (server.Row<DrumRow>(id) is not { } drum) return Result.Invalid;
        if (player.Guild is not { } guild) return GuildRefusal.NoGuild;
        if (player.Instance is not GuildWarField { Ending: null } field) return GuildRefusal.OnlyInWar;
        if (heard.Contains((player.Role.Id, drum))) return GuildRefusal.DrumSounds;
        if (player.Pay(Money.Gold(drum.Gold)) is { Refused: true } refusal) return refusal;
        Player[] hearers = [.. field.Members.Where(one => one.Role.Looks.Guild == guild.Id && heard.Add((one.Role.Id, drum)))];
        foreach (var hearer in hearers) hearer.UpdateAttributes();
        server.Guilds.Tell(guild, $"{player.Role.Name}擂响了{drum.Name}！");
        player.Send(ScriptMessages.Notice($"{drum.Name}已擂响"));
        server.Timers.After(field.SecondsToBegin + Seconds, () =>
        {
            foreach (var hearer in hearers)
            {
                heard.Remove((hearer.Role.Id, drum));
                server.Roles.PlayerOf(hearer.Role.Id)?.UpdateAttributes();
            }
        });
        return Result.Answered;
    }
}
