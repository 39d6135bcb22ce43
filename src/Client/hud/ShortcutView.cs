namespace Qinglan;

/// <summary>The bar of skills and medicine, to be written.</summary>
sealed partial class ShortcutView : Component
{
    public static ShortcutView? instance;

    public List<FightSkillItem> GetSkills() => [];
    public void SetCommonAttackGray(bool grey) { }
}
