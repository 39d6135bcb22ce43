using static Rules.LifeTreeRules;

namespace Realm;

/// <summary>The awards for the winners and for the losers of the battle. Each award is an item, a count and whether it is bound.</summary>
[Table("richang")]
sealed record BattleAwardRow(int[][] VictoryAward = null!, int[][] FailAward = null!);

/// <summary>The queue for a battle around the life trees, in which three players fight on each side.</summary>
sealed class LifeTreeQueue : MatchQueue
{
    const uint MapId = 300600010;

    public LifeTreeQueue(Server server) : base(server, "lifetree", camps: 2, campSize: 3) => ConfirmSeconds = 0;

    [Answers(eC2GType.C2G_GCLifeTreeMatchTeamReq)]
    public static Result Ask(Player player, ref FrameReader r)
    {
        if ((player.Hindrance ?? Activities.Refusal(player, LifeTreeRules.Activity)) is { } refusal) return refusal;
        if (player.Team is not null) return TeamRequests.AlreadyInTeam;
        player.Server.Service<LifeTreeQueue>().Join(player);
        Tell(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCLifeTreeCancelMatchReq)]
    public static Result Cancel(Player player, ref FrameReader r)
    {
        player.Server.Service<LifeTreeQueue>().Leave(player);
        Tell(player);
        return Result.Answered;
    }

    [OnEnter]
    public static void Tell(Player player) =>
        player.Send(new FrameWriter(eG2CType.G2C_GSLifeTreeMatchingStatus).Bool(player.Server.Service<LifeTreeQueue>().Has(player)));

    protected override void OnDropped(Player player, Player by)
    {
        Tell(player);
        TellWhyDropped(player);
    }

    protected override void Start(IReadOnlyList<IReadOnlyList<Player>> sides)
    {
        var battle = new LifeTreeBattle(Server, Server.Maps[MapId]!) { TimeLimit = 300, ReviveSeconds = 15, PointsPerKill = 0 };
        foreach (var (side, camp) in sides.Zip(battle.Camps))
            foreach (var player in side)
            {
                Tell(player);
                battle.Enter(player, camp);
                player.Finish(Deed.Activity, LifeTreeRules.Activity);
            }
    }
}

/// <summary>A battle of two camps, each with a tree. The camp that fells the other's tree wins. If the time runs out before, the camp with the
/// healthier tree wins.</summary>
sealed class LifeTreeBattle(Server server, Map map) : Match(server, map, new(1, ColumnA + 2, Row - 2), new(2, ColumnB - 2, Row - 2))
{
    /// <summary>A tree loses a point by every fourth blow, whoever deals it, so that players of all levels count alike.</summary>
    const int BlowsForPoint = 4, LastCurrency = 10;
    /// <summary>The percentage of the residents' blows that miss. Residents never pause, and without this a player would make little
    /// difference.</summary>
    const int PercentMissed = 50;
    const uint FirstTree = 7201;

    readonly Dictionary<Camp, Monster> trees = [];
    readonly Dictionary<IFighter, int> blows = [];

    public Monster TreeOf(Camp camp) => trees[camp];

    public override Blow Weigh(IFighter target, Blow blow)
    {
        if (target is not Monster) return blow;
        if (!IsFighting || blow.Cures || blow.Damage == 0) return blow with { Damage = 0 };
        int taken = blows[target] = blows.GetValueOrDefault(target) + 1;
        return taken % BlowsForPoint == 0 ? blow with { Damage = 1 } : Blow.Of(0, DAMAGE_TYPE.DT_WITH_STAND);
    }

    public override Blow Strengthen(IFighter by, Blow blow) =>
        by.Leader is Player { Resident: not null } && !blow.Cures && Dice.Shared.Next(100) < PercentMissed ? Blow.Of(0, DAMAGE_TYPE.DT_WITH_STAND) : blow;

    /// <summary>Tells everybody the tree's health, as all players have it on their screen but only those near the tree see the blow.</summary>
    public override void NoteWound(Monster monster, int damage, IFighter by)
    {
        if (monster.Hp > damage) TellAll(() => FightMessages.Health(monster, monster.Hp - damage));
        AddScore(EnemyOf(monster), damage);
    }

    protected override void OnStarted()
    {
        foreach (var (camp, column) in Camps.Zip([ColumnA, ColumnB]))
        {
            var spot = Spots.At(Server, FirstTree + camp.Faction - 1, column, Row);
            trees[camp] = Spawn(spot with { Faction = camp.Faction, Hp = Health, Dodge = 0 });
            trees[camp].Sleep(double.PositiveInfinity);
        }
    }

    protected override void OnEntered(Player player)
    {
        base.OnEntered(player);
        foreach (var (camp, tree) in trees) player.Send(new FrameWriter(eG2CType.GS_NotifyLifeTreeFaction).U32((uint)tree.Key).U8((byte)camp.Faction));
        player.Send(ScriptMessages.Of(ScriptType.CountDown, Map.Id, (uint)SecondsLeft));
    }

    protected override void OnKill(Kill kill)
    {
        base.OnKill(kill);
        if (kill.Victim is Monster tree) Win(EnemyOf(tree));
    }

    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        // The end of the battle has removed both trees from the map, so the winner's tree is put back.
        if (Winner is not null) Add(trees[Winner]);
        var row = Server.Row<BattleAwardRow>(LifeTreeRules.Activity)!;
        foreach (var player in Participants)
        {
            bool won = ContestantOf(player)?.Camp == Winner;
            player.Send(new FrameWriter(eG2CType.GS_NotifyLifeTreeEnd).Bool(won));
            player.Grant([.. (won ? row.VictoryAward : row.FailAward).Select(AwardOf)]);
            player.Finish(Deed.Match, (int)Map.Id);
        }
    }

    static Goods AwardOf(int[] award) =>
        award[0] <= LastCurrency ? Money.Of((eGoldType)award[0], award[1]) : new((uint)award[0], award[1]) { Bound = award[2] != 0 };

    Camp EnemyOf(Monster tree) => Camps.First(camp => camp.Faction != tree.Spot.Faction);
}
