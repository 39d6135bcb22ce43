namespace Realm;

// Whom the resident fights, and how.
sealed partial class Resident
{
    /// <summary>Seconds between two hits when the resident hunts for himself, and when his fight matters to a player.</summary>
    const double HuntingInterval = 1.4, FightingInterval = 0.92;
    const double SkillShare = 0.3;
    /// <summary>How near the resident goes to strike, and how far from his leader he fights, in cells.</summary>
    const int Reach = 2, LeaderRange = 12;
    /// <summary>After this many steps towards a target, the resident chooses a new one.</summary>
    const int MostSteps = 60, MostStepsInInstance = 6;

    IFighter? target;
    int stepsLeft;

    public bool Fights => target is not null;
    /// <summary>The target that the resident's companions attack too, once it is hurt. In the battle around the life trees they attack nobody: only
    /// some residents have a pet, and the camp with more of them would win.</summary>
    public IFighter? HurtTarget =>
        player.Instance is not LifeTreeBattle && target is { } one && one.Hp < one.Value(eFighintPropertyCate.eFPC_MaxHP) ? one : null;

    /// <summary>Lets the resident fight an enemy until it is dead or out of reach. Afterwards he goes on with his order, or stays where he is if he
    /// has none.</summary>
    public void Attack(IFighter enemy)
    {
        if (IsOnHisOwn) Stay();
        Aim(enemy);
    }

    public void Defend(IFighter attacker)
    {
        if (target is null || MapInstance.Distance(player, target) > Reach && !IsOnHisOwn) Aim(attacker);
    }

    void Aim(IFighter? enemy) => (target, stepsLeft) = (enemy, player.Instance is PrivateInstance ? MostStepsInInstance : MostSteps);

    /// <summary>Goes on with the resident's fight, or begins a new one. Returns false if he has nobody to fight.</summary>
    bool Fight(MapInstance here)
    {
        if (target is not null && (stepsLeft <= 0 || !MayFight(here, target)))
            (target, goal, restsUntil) = (null, (player.X, player.Z), Now + ShortestRest);
        if (target is null) Aim(ChooseEnemy(here));
        if (target is null) return false;
        if (MapInstance.Distance(player, target) <= Reach) Strike(here, target);
        else stepsLeft = Step(here, target.X, target.Z) ? stepsLeft - 1 : 0;
        return true;
    }

    bool MayFight(MapInstance here, IFighter enemy)
    {
        if (!enemy.Alive || !Sides.MayStrike(player, enemy) || !here.Beings.Contains(enemy)) return false;
        if (Leader is { } leader && leader.Instance == here) return MapInstance.Distance(leader, enemy) <= LeaderRange;
        return !IsOnHisOwn || enemy is not Monster monster || !IsWantedByPlayer(here, monster);
    }

    IFighter? ChooseEnemy(MapInstance here)
    {
        if (Leader is { Alive: true } leader && leader.Instance == here) return leader.Opponent is { } his && MayFight(here, his) ? his : null;
        if (here is not PrivateInstance || order is Going or Staying) return null;
        return here.Beings.OfType<IFighter>().Where(one => one.Master is null && MayFight(here, one))
            .MinBy(one => MapInstance.Distance(player, one));
    }

    /// <summary>Strikes the enemy: mostly with one of the three basic attacks of the resident's career, now and then with a skill that does not move
    /// him.</summary>
    void Strike(MapInstance here, IFighter enemy)
    {
        var basic = Server.Skills[(uint)(100001001 + player.Role.Career * 1000000 + Dice.Shared.Next(3) * 1000)];
        var special = Dice.Shared.NextDouble() >= SkillShare ? null
            : Dice.Any(player.Role.Learned.Skills.Select(id => Server.Skills[id]).Where(skill => skill is { Moves: 0, Power: > 0 }));
        var used = new[] { special, basic }.FirstOrDefault(skill => skill is not null && player.Spend(skill));
        due += Math.Max(IsOnHisOwn ? HuntingInterval : FightingInterval, used?.Holds ?? 0);
        if (used is null) return;
        var (x, z) = (enemy.X, enemy.Z);
        here.Tell(player, () => BeingMessages.Cast(player, used.Id, x, z));
        // When the resident hunts for himself, his skills hit only the target, even if they look wider. So the monsters around it are left to
        // players.
        new Cast(Server, here, player, IsOnHisOwn ? used with { Shape = SkillShape.Target } : used, x, z, enemy).Begin();
    }
}
