namespace Realm;

// How the monster moves.
sealed partial class Monster
{
    const double ShortestRest = 2, LongestRest = 8;

    readonly Route route = new(instance);
    (int X, int Z) goal = (spot.X, spot.Z);

    /// <summary>Moves the monster around its place while it has no enemy. If a fight has led it away, it returns there first.</summary>
    void Wander()
    {
        if ((X, Z) != goal && Step(goal.X, goal.Z)) return;
        var ground = instance.Terrain;
        goal = ground.Find(spot.X, spot.Z, spot.Roams, (x, z) => !ground.IsRefuge(x, z) && ground.IsVacant(x, z, this)) ?? (spot.X, spot.Z);
        // Another monster may have chosen the same cell in the meantime. Then this one soon moves on.
        due += !ground.IsVacant(X, Z, this) ? Dice.Shared.NextDouble() : double.Lerp(ShortestRest, LongestRest, Dice.Shared.NextDouble());
    }

    /// <summary>Takes one step towards a cell. False if there is no way on.</summary>
    bool Step(int toX, int toZ)
    {
        int code = Buffs.Roots ? 0 : route.Next(X, Z, toX, toZ);
        due += Steps.Time(Math.Max(code, 1), spot.Speed * Buffs.Pace);
        if (code == 0) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        instance.Tell(this, () => new FrameWriter(eG2CType.GSMonsterMove).U32(id).I16((short)fromX).I16((short)fromZ).U8((byte)code));
        return true;
    }
}
