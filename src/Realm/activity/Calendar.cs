using System.Globalization;

namespace Realm;

/// <summary>The events of the day. While one runs, its boss stands in its map, or its map gives twice the experience.</summary>
sealed class Calendar(Server server)
{
    /// <summary>By event id. The boss is null until a player has entered its map.</summary>
    readonly Dictionary<int, Monster?> running = [];

    Dictionary<int, Dictionary<string, string>> Events => server.Tables["Huodong"];

    /// <summary>Begins and ends what is due by the world's clock.</summary>
    public void Update()
    {
        foreach (var (id, row) in Events)
        {
            bool due = Schedule.Covers(row["huodong_time"], server.Clock);
            if (due && running.TryAdd(id, null)) server.Announce(Beginning(row));
            if (due) running[id] ??= Summon(id, row);
            else if (running.Remove(id, out var boss))
            {
                if (boss is not null) server.Instances.Of(MapOf(row))?.Remove(boss);
                server.Announce($"「{row["huodong_name"]}」已经结束。");
            }
        }
    }

    [OnEnter]
    public static void TellWhatRuns(Player player)
    {
        var calendar = player.Server.Calendar;
        foreach (int id in calendar.running.Keys) player.Send(ChatMessages.System(calendar.Beginning(calendar.Events[id])));
    }

    [OnKill]
    public static void Reward(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        var calendar = kill.Server.Calendar;
        foreach (var (id, boss) in calendar.running)
        {
            var row = calendar.Events[id];
            if (boss == monster) kill.Server.Announce($"{victor.Role.Name}击败了{row["huodong_name"]}！");
            else if (row.ContainsKey("double") && MapOf(row) == kill.Instance.Map.Id) victor.GainExperience(monster.Spot.Exp);
        }
    }

    Monster? Summon(int id, Dictionary<string, string> row)
    {
        if (server.Tables["WorldBoss"].GetValueOrDefault(id) is not { } place || server.Instances.Of(MapOf(row)) is not { } instance) return null;
        var boss = new Monster(server, instance, Spots.Of(server, instance, place) with { Back = double.PositiveInfinity });
        instance.Add(boss);
        return boss;
    }

    string Beginning(Dictionary<string, string> row) =>
        $"「{row["huodong_name"]}」正在{server.Tables["Map"][(int)MapOf(row)]["mapName"]}进行，奖励：{row["huodong_jiangli"]}。";

    static uint MapOf(Dictionary<string, string> row) => uint.Parse(row["map"], CultureInfo.InvariantCulture);
}
