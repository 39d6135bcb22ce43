namespace Realm;

static class SkillRequests
{
    /// <summary>Cells that an enemy may have gone since the client aimed.</summary>
    const int Slack = 2;

    /// <summary>A client may have aimed at somebody who has fallen meanwhile, or a moment too early. That is no fault of the
    /// player, so he hears nothing; his blow just does not come.</summary>
    [Answers(eC2GType.C2G_GCUseSkill)]
    public static Result Use(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        int x = r.I16(), z = r.I16();
        ulong aimedAt = r.U64();
        if (player.Server.Skills[id] is not { } skill || !player.Role.Knows(skill)) return Result.Failed;
        if (player.Server.Crowds.Of(player.Role.Place.Map) is not { } crowd) return Result.Answered;

        var target = skill.Shape == SkillShape.Target ? Aim(player, crowd, aimedAt, x, z) : null;
        if (skill.Shape == SkillShape.Target && target is null) return Result.Answered;
        if (target is not null && skill.Moves == 0) (x, z) = (target.X, target.Z);
        bool aims = skill.Moves > 0 || skill.Shape is SkillShape.Target or SkillShape.AroundAim or SkillShape.Line;
        if (aims && SkillReach.Distance(player.X, player.Z, x, z) > Math.Max(skill.Reach, skill.Moves) + Slack) return Result.Answered;
        if (!player.Spend(skill)) return Result.Answered;

        crowd.Tell(player, () => BeingMessages.Cast(player, id, x, z));
        if (skill.Moves > 0) player.Leap(x, z);
        new Cast(player.Server, crowd, player, skill, x, z, target).Begin();
        return Result.Answered;
    }

    /// <summary>Whom the client names, or who stands where it aims.</summary>
    static IFighter? Aim(Player player, Crowd crowd, ulong key, int x, int z)
    {
        var enemies = crowd.Beings.OfType<IFighter>().Where(other => other.Alive && Cast.AreEnemies(player, other)).ToList();
        return enemies.Find(other => other.Key == key)
            ?? enemies.Where(other => SkillReach.Distance(other.X, other.Z, x, z) <= 1).MinBy(other => SkillReach.Distance(other.X, other.Z, x, z));
    }
}

sealed partial class Player
{
    /// <summary>A skill takes him to a cell near by.</summary>
    public void Leap(int x, int z)
    {
        if (Server.Maps[Role.Place.Map]?.Grid.Walkable(x, z) == true) Role.Place = Role.Place with { X = x, Z = z };
    }
}
