namespace Realm;

// How the monster gets about.
sealed partial class Monster
{
    (int X, int Z) goal = (spot.X, spot.Z);

    void Wander()
    {
        if ((X, Z) != goal && Step(goal.X, goal.Z)) return;
        goal = (spot.X + Random.Shared.Next(-spot.Roams, spot.Roams + 1), spot.Z + Random.Shared.Next(-spot.Roams, spot.Roams + 1));
        due += 2 + Random.Shared.NextDouble() * 6;
    }

    /// <summary>False if there is no way on.</summary>
    bool Step(int toX, int toZ)
    {
        int code = Steps.Find(crowd.Map.Grid, X, Z, toX, toZ);
        due += Steps.Time(Math.Max(code, 1), spot.Speed * Buffs.Pace);
        if (code == 0 || Buffs.Roots) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        crowd.Tell(this, () => new FrameWriter(eG2CType.GSMonsterMove).U32(id).I16((short)fromX).I16((short)fromZ).U8((byte)code));
        return true;
    }
}
