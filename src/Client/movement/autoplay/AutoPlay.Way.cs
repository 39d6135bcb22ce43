using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The way on which the game leads the player over the present map. Whatever stops him only interrupts the way; to end it, call EndWay.
static partial class AutoPlay
{
    /// <summary>How often in a row the player sets out again from the cell on which he was stopped. After that he stays there: the server knows a
    /// wall that the client does not.</summary>
    const int MostTries = 5;

    sealed class Way(Vector3 goal)
    {
        public Vector3 Goal => goal;
        /// <summary>The cell on which the player was stopped last, and how often in a row.</summary>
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

    /// <summary>The point to which the game leads the player; null if it leads him nowhere.</summary>
    public static Vector3? Goal => Led?.Goal;
    public static bool WasHeldUp => Led is { Times: > 0 };

    /// <summary>Leads the player to a point of this map, as soon as he can walk. Any other walk ends with this call, so the order of the calls around it
    /// counts:
    /// <para>before it, <see cref="PursueState.ResetData"/> gives up the goal of the last walk;</para>
    /// <para>for a way along a list of points, <see cref="TaskManager.IsTaskFollow"/> or <see cref="TreasureMapManager.AIPathFind"/> is set before it, too,
    /// and the point is removed from the list after it;</para>
    /// <para>for any other way, <see cref="NPCManager.IsNpcFollow"/> (to talk) or AIPathFind (to dig, gather and the like) is set after it.</para></summary>
    public static void Lead(Vector3 point)
    {
        Led = null;
        LeaveOtherWays(point);
        Led = new(point);
        Me?.GetAI().SendStateMessage(CS_PURSUE, point);
    }

    /// <summary>Called when the player has set out for a point: ends all other ways that do not lead there.</summary>
    public static void LeaveOtherWays(Vector3 point)
    {
        if (Goal == point) return;
        if (Led is not null) NPCManager.Instance.IsNpcFollow = false;
        Led = null;
        TreasureMapManager.Instance.InGetTreasure(point);
        TaskManager.Instance.InTaskFollowPath(point);
    }

    public static void Arrive() => Led = null;

    /// <summary>Keeps the routine that waits to begin the talk for which the player has come. It stops when a way ends or another begins.</summary>
    public static void WaitAtGoal(Routine waiting) => One<Memory>.Instance.WaitAtGoal = waiting;

    /// <summary>Ends the way. A player who is walking may still arrive, but does not set out again once he is stopped.</summary>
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
