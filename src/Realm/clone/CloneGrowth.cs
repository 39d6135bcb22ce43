namespace Realm;

/// <summary>The rebirths, experience and levels of clones.</summary>
static class CloneGrowth
{
    public const int Abbot = 10000013;

    /// <summary>The player gets the first birth of his clone, and all later ones, from the abbot.</summary>
    [Performs(CloneActions.Rebirth)]
    public static Result Rebirth(Player player, uint first, uint second)
    {
        var (server, state) = (player.Server, player.Role.State<CloneState>());
        if (!player.IsNearNpc(Abbot)) return CloneRefusal.TooFarFromAbbot;
        if (server.Row<RebirthRow>(state.Rebirths + 1) is null) return CloneRefusal.LastRebirth;
        var (roleLevel, cloneLevel) = LevelsForRebirth(server, state);
        if (player.Level < roleLevel || state.Level < cloneLevel)
        {
            player.Send(ScriptMessages.Notice($"下一次转生需要角色{roleLevel}级" + (cloneLevel > 0 ? $"、分身{cloneLevel}级" : "")));
            return Result.Answered;
        }
        state.Rests |= state.Rebirths == 0;
        state.Rebirths++;
        Renew(player);
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Notice(state.Rebirths switch
        {
            Clone.Egg => "元神凝成灵胎，带它出战便能成长",
            Clone.Egg + 1 => "分身破壳成形，可以并肩作战了",
            _ => $"分身完成第{state.Rebirths}次转生，等级上限提高",
        }));
        Gain(player, player.Retinue.Clone!, 0);
        player.Finish(Deed.Improvement, FunctionName.roleFenShen);
        return Result.Answered;
    }

    /// <summary>Tells the master all about his reborn clone, and shows it anew to everybody who sees it.</summary>
    public static void Renew(Player player)
    {
        CloneRequests.Describe(player);
        if (player.Retinue.Clone is { IsOut: true } clone) clone.Arrive();
    }

    [OnKill]
    public static void GainForKill(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        foreach (var (player, share) in victor.SharesIn(monster))
            if (player.Retinue.Clone is { IsOut: true } clone) Gain(player, clone, (int)FightGains.Experience(share, monster.Level, player.Level));
    }

    /// <summary>Gives a clone experience. At its highest level the clone saves it, for cultivation or for the levels after its next
    /// rebirth.</summary>
    public static void Gain(Player player, Clone clone, int experience)
    {
        var (server, state) = (player.Server, clone.State);
        int before = state.Level, highest = HighestLevel(server, player.Role);
        state.Exp += experience;
        while (state.Level < highest && Needed() is > 0 and var need && state.Exp >= need)
        {
            state.Exp -= need;
            state.Level++;
        }
        if (state.Level != before)
        {
            player.Send(CloneMessages.Level(clone));
            clone.TellOthers(() => CloneMessages.Level(clone));
            clone.UpdateAttributes(player);
            TellOfRebirth(player);
        }
        player.Send(CloneMessages.Experience(state, experience));

        long Needed() => (long)(LevelRow.Of(server.Tables, player.Role.Career, state.Level)?.UpgradeExp ?? 0);
    }

    /// <summary>Reminds the player at each new level that his clone can be reborn, until he goes to the abbot.</summary>
    [OnLevelUp]
    public static void RemindOfRebirth(Player player, int before) => TellOfRebirth(player);

    [FurnishesResidents]
    public static void GiveResidentAClone(Server server, Role role, Random dice)
    {
        var state = GrowUp(server, role);
        int[] looks = [.. server.Rows<CloneLookRow>().Select(row => row.Id)];
        if (state.Rebirths > Clone.Egg && looks.Length > 0) state.Looks.Add(state.Look = looks[dice.Next(looks.Length)]);
    }

    /// <summary>Gives the role the rebirths that its level allows, and its clone the highest level that goes with them.</summary>
    public static CloneState GrowUp(Server server, Role role)
    {
        var state = role.State<CloneState>();
        while (server.Row<RebirthRow>(state.Rebirths + 1) is not null && role.Level >= LevelForRebirth(server.Tables, state.Rebirths))
            state.Rebirths++;
        state.Level = HighestLevel(server, role);
        return state;
    }

    static void TellOfRebirth(Player player)
    {
        var (server, state) = (player.Server, player.Role.State<CloneState>());
        var (roleLevel, cloneLevel) = LevelsForRebirth(server, state);
        if (state.Rebirths > 0 && server.Row<RebirthRow>(state.Rebirths + 1) is not null && player.Level >= roleLevel && state.Level >= cloneLevel)
            player.Send(ScriptMessages.Notice("分身可以再次转生了，请找青岚城的寺主了尘"));
    }

    /// <summary>The levels of the role and of its clone that the next rebirth requires.</summary>
    static (int Role, int Clone) LevelsForRebirth(Server server, CloneState state) =>
        (LevelForRebirth(server.Tables, state.Rebirths), server.Row<RebirthRow>(state.Rebirths)?.CloneLevel ?? 0);

    static int LevelForRebirth(Tables tables, int rebirthsSoFar) =>
        tables.Row<RebirthRow>(rebirthsSoFar)?.RoleLevelLimit ?? tables.LevelOfFunction(FunctionName.roleFenShen);

    /// <summary>The highest level that the clone can reach. It never outgrows its master.</summary>
    static int HighestLevel(Server server, Role role) =>
        Math.Min(server.Row<RebirthRow>(role.State<CloneState>().Rebirths)?.CloneLevel ?? 1, (int)role.Level);
}
