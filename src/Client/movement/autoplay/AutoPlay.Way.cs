using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The way on which the game leads him over this map. Whatever makes him stand only holds him up; what ends the way says so.
static partial class AutoPlay
{
    /// <summary>Held up on one cell once more, he stays there: the server knows a wall that the client does not.</summary>
    const int MostTries = 5;

    sealed class Way(Vector3 goal)
    {
        public Vector3 Goal => goal;
        /// <summary>Where he was held up last, and how often in a row.</summary>
        public int Cell, Times;
    }

    static Way? Led
    {
        get => One<Memory>.Instance.Way;
        set
        {
            One<Memory>.Instance.WaitAtGoal?.Stop();
            One<Memory>.Instance.Way = value;
        }
    }

    /// <summary>Null if he is on no way.</summary>
    public static Vector3? Goal => Led?.Goal;
    public static bool WasHeldUp => Led is { Times: > 0 };

    /// <summary>Sends him out, or if he is held, as soon as he is free. A walk that does not lead to the point ends here, so the order counts:
    /// <para>before it, the goal of the last walk is given up by <see cref="PursueState.ResetData"/>;</para>
    /// <para>on a way along a list of points, <see cref="TaskManager.IsTaskFollow"/> or <see cref="TreasureMapManager.AIPathFind"/> is set before it, too,
    /// and the point leaves the list after it;</para>
    /// <para>on any other, <see cref="NPCManager.IsNpcFollow"/> for a talk or AIPathFind for a deed is set after it.</para></summary>
    public static void Lead(Vector3 point)
    {
        Led = null;
        LeaveOtherWays(point);
        Led = new(point);
        Me?.GetAI().SendStateMessage(CS_PURSUE, point);
    }

    /// <summary>He has set out for a point: what does not lead there ends.</summary>
    public static void LeaveOtherWays(Vector3 point)
    {
        if (Goal == point) return;
        if (Led is not null) NPCManager.Instance.IsNpcFollow = false;
        Led = null;
        TreasureMapManager.Instance.InGetTreasure(point);
        TaskManager.Instance.InTaskFollowPath(point);
    }

    public static void Arrive() => Led = null;

    /// <summary>He has arrived, but the talk for which he came must wait. Whatever ends a way or begins one ends that, too.</summary>
    public static void WaitAtGoal(Routine waiting) => One<Memory>.Instance.WaitAtGoal = waiting;

    /// <summary>If he is walking, he may still arrive, but he does not set out again.</summary>
    public static void EndWay()
    {
        Led = null;
        if (!CharacterAI.IsInState(Me, CS_PURSUE)) NPCManager.Instance.IsNpcFollow = false;
    }

    static void GoOn(CharacterPlayer me, Way way)
    {
        int cell = AStarAlgorithm.GetInstance().ConvertWorld2Indext(me.mirroPos);
        (way.Cell, way.Times) = (cell, cell == way.Cell ? way.Times + 1 : 1);
        if (Global.AutoFight || way.Times > MostTries) EndWay();
        else me.GetAI().SendStateMessage(CS_PURSUE, way.Goal);
    }
}
