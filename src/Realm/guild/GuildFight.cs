namespace Realm;

/// <summary>A fight through rooms, whose monsters suit the level of the player who has begun it.</summary>
/// <param name="fight">The number of the fight, under which a player's victories of the day are counted.</param>
/// <param name="win">Called at the victory for each player who shares in it.</param>
class GuildFight(Server server, Map map, int level, long fight, Action<Player> win) : RoomInstance(server, map)
{
    protected override bool BeginsFight => true;

    protected override bool HasTurn(Player player) => !GuildActivities.HasWon(player, fight);

    protected override Spot Adjust(Spot spot) => GuildLand.Matched(spot, level);

    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        if (ending != Realm.Ending.Won) return;
        foreach (var player in Participants) win(player);
    }
}

/// <summary>The defence of the elf, who stands amid the waves. Each monster near her drains her strength. When it is used up, the fight is
/// lost.</summary>
sealed class ElfGuard(Server server, Map map, int level, long fight, Action<Player> win) : GuildFight(server, map, level, fight, win)
{
    const int Elf = 10000332, FullStrength = 400, Reach = 3, WarningSteps = 4;

    int strength = FullStrength;

    protected override void OnStarted()
    {
        base.OnStarted();
        var elf = new PlacedNpc(Elf, Rooms[0].Middle.X, Rooms[0].Middle.Z + 2);
        Add(elf);
        Every(1, () =>
        {
            int before = Quarters;
            strength -= Monsters.Count(monster => monster.Alive && Distance(monster, elf) <= Reach);
            if (Quarters != before) TellAll(() => ScriptMessages.Notice(Warning));
            if (strength <= 0) Finish(Realm.Ending.Lost);
            return Ending is null;
        });
    }

    /// <summary>Fallen players are revived even after a defeat, as this fight is lost by the elf's weakness and not by their fall.</summary>
    protected override bool RaisesFallen(Ending ending) => true;

    string Warning => strength > 0 ? $"花灵的灵力只剩{Quarters * 25}%了！" : "花灵灵力耗尽，守护失败";
    int Quarters => (Math.Max(strength, 0) * WarningSteps + FullStrength - 1) / FullStrength;
}
