namespace Realm;

static class SkillRequests
{
    /// <summary>How many cells an enemy may have moved since the client aimed.</summary>
    const int Slack = 2;

    /// <summary>A client may aim at somebody who has fallen in the meantime, or cast a moment too early. That is no fault of the player, so he reads
    /// nothing; the skill is just not cast.</summary>
    [Answers(eC2GType.C2G_GCUseSkill)]
    public static Result Use(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        int x = r.I16(), z = r.I16();
        ulong aimedAt = r.U64();
        if (player.Server.Skills[id] is not { } skill) return Result.Failed;
        var before = player.LinkBefore(skill);
        // If the beginning of a chain was refused, its next skill is refused without a message too.
        if (skill.Passive) return Result.Invalid;
        if (before is null && !player.Role.Knows(skill))
            return skill.Career == player.Role.Career && !skill.Taught ? player.TakeBack(skill, x, z) : Result.Failed;
        if (player.Instance is not { } instance) return Result.Answered;

        bool aims = skill.Shape is SkillShape.Target or SkillShape.AroundAim or SkillShape.Line;
        var target = aims ? Aim(player, instance, aimedAt, x, z) : skill.Shape == SkillShape.Friends ? Friend(player, instance, skill, aimedAt) : null;
        if (target is not null && skill.Moves == 0) (x, z) = (target.X, target.Z);
        else if (!aims && skill.Moves == 0) (x, z) = Near(player, skill, x, z) ? (x, z) : (player.X, player.Z);
        if (skill.Shape == SkillShape.Target && target is null || !Near(player, skill, x, z) || !player.Spend(skill)) return player.TakeBack(skill, x, z);

        // After a dash, the clients of other players show the next skill of the chain by themselves, so they are not told of it.
        if (before is not { Moves: > 0 }) instance.Tell(player, () => BeingMessages.Cast(player, id, x, z));
        if (skill.Taught) player.Send(BeingMessages.Cast(player, id, x, z));
        if (skill.Moves > 0) player.Leap(x, z);
        new Cast(player.Server, instance, player, skill, x, z, target).Begin();
        return Result.Answered;
    }

    /// <summary>The request needs no answer, since the message of the cast has told the clients where the skill carries the player.</summary>
    [Answers(eC2GType.C2G_GCUseSkillMove, Skips = 14)]
    public static Result Move(Player player, ref FrameReader r) => Result.Answered;

    static bool Near(Player player, Skill skill, int x, int z) =>
        SkillReach.Distance(player.X, player.Z, x, z) <= Math.Max(skill.Reach, skill.Moves) + Slack;

    /// <summary>The fighter whom the client wants to help, if he is in reach.</summary>
    static IFighter? Friend(Player player, MapInstance instance, Skill skill, ulong key) => instance.Beings.OfType<IFighter>()
        .FirstOrDefault(one => one.Key == key && one.Alive && Sides.MayHelp(player, one) && Near(player, skill, one.X, one.Z));

    /// <summary>The enemy whom the client names, or else one who stands where it aims.</summary>
    static IFighter? Aim(Player player, MapInstance instance, ulong key, int x, int z)
    {
        var enemies = instance.Beings.OfType<IFighter>().Where(other => other.Alive && Sides.MayStrike(player, other)).ToList();
        return enemies.Find(other => other.Key == key)
            ?? enemies.Where(other => SkillReach.Distance(other.X, other.Z, x, z) <= 1).MinBy(other => SkillReach.Distance(other.X, other.Z, x, z));
    }
}
