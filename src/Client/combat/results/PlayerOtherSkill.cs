namespace Qinglan;

/// <summary>A skill that the server has told and that is still to be shown.</summary>
sealed class PlayerOtherSkill
{
    public int skill_id;
    public Vector3 pos;
    /// <summary>The cell at which it aims.</summary>
    public Global.MoveGrid mg;
}
