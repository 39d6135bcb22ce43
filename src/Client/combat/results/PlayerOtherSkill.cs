namespace Qinglan;

/// <summary>A skill that the server has reported and that still has to be shown.</summary>
sealed class PlayerOtherSkill
{
    public int skill_id;
    public Vector3 pos;
    /// <summary>The cell at which the skill aims.</summary>
    public Global.MoveGrid mg;
}
