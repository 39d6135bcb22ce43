namespace Qinglan;

/// <summary>A slot on the shortcut bar of the player who is being inspected. Its node is named by its number, from 1.</summary>
sealed class OtherSkillSetting : Component
{
    public override void Wake() => Node.FindOrNull("select")?.Active = false;

    public override void Start()
    {
        if (!int.TryParse(Node.Name, out int number) || !OtherPlayerSkillInfoManager.skillSlotIdDic.TryGetValue(number - 1, out int skill)) return;
        Array.Find(Node.All<Image>(), image => image.Node != Node)?.Texture =
            SkillDetails.Icon(SkillTalentManager.Instance.SkillHash[skill].Icon);
    }
}
