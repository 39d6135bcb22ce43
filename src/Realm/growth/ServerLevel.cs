namespace Realm;

[Table("LimitExp")]
sealed record LimitExpRow(int L_level, int H_level, int GetExp);

/// <summary>The highest number of rebirths that any role's clone had when the day began. Hunting pays better for players who are behind it.</summary>
sealed class ServerLevel(Server server)
{
    (DateOnly Day, int Level) known;

    int Level => (known.Day == server.Today ? known : known = (server.Today, MostRebirths())).Level;

    [OnEnter, OnNewDay]
    public static void Tell(Player player)
    {
        player.Send(LoginMessages.ServerInfo((uint)player.Server.DaysOpen));
        player.Send(new FrameWriter(eG2CType.G2C_NotifyDialyTaskCount).U16((ushort)player.Server.Service<ServerLevel>().Level));
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report) => report.ServerLevel = (ushort)player.Server.Service<ServerLevel>().Level;

    /// <summary>What the player gets of the experience that a monster gives.</summary>
    public int Adjust(Player player, int experience)
    {
        if (server.DaysOpen < server.Tables.Setting(ServerLevelRules.FirstDaySetting, without: 0)) return experience;
        var bands = server.Rows<LimitExpRow>().Select(row => (row.L_level, row.H_level, row.GetExp));
        int percent = ServerLevelRules.Percent(player.Level, player.Role.State<CloneState>().Rebirths - Level, bands);
        return (int)((long)experience * Math.Min(percent, ServerLevelRules.MostPercent) / 100);
    }

    int MostRebirths() => server.Accounts.Roles.Select(role => role.State<CloneState>().Rebirths).DefaultIfEmpty().Max();
}
