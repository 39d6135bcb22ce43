namespace Qinglan;

partial class CharacterAnimCallback
{
    /// <summary>The present cast begins to strike.</summary>
    public void GeneradeCollider()
    {
        if (Node.GetOrNull<Character>() is CharacterPlayer me && me.skill?.getCurrentSkill() is { } cast) MainLogic.sMainLogic?.m_SkillArea?.setSkill(cast);
    }
}
