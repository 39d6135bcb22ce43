using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>A grid of cells of the part pet_skill, named from 0. A tap on a skill opens its tips.</summary>
static class PetSkillCells
{
    /// <summary>The kinds of tips for a skill, by the button that they have.</summary>
    public const string OnlyInformation = "0", WithActivate = "1", WithDelete = "2";
    const string ActiveEffect = "Effect/Prefab/UI/ui_liuguang/ui_lingqu";

    public static Texture? IconOf(SkillVo? skill) => SourceManager.Instance.getTextByIconName(skill?.Icon, "UI/Texture/icon/jineng/");

    /// <param name="tapped">Called with the skill and its slot. The default is <see cref="OnShowSkillTip"/>.</param>
    /// <param name="glows">True shows an effect on the active skill.</param>
    public static void Show(Node grid, IReadOnlyList<SkillVo?>? skills, Action<SkillVo, int>? tapped = null, bool glows = false)
    {
        var open = tapped ?? OnShowSkillTip;
        foreach (var cell in grid.Children)
        {
            int slot = cell.Number();
            var skill = skills?.ElementAtOrDefault(slot) is { XmlID: > 0 } known ? known : null;
            bool active = skill is { IsActive: true, Type: not eSkillType.eSkillType_Passivity };
            Paint(cell, "Texture", IconOf(skill));
            Reveal(cell, "flag", active);
            cell.GetOrNull<Label>("name")?.Text = skill?.Name ?? "";
            Glow(cell.Find("effect"), ActiveEffect, active && glows);
            OnTap(cell, skill is null ? null : () => open(skill, slot));
        }
    }

    public static void OnShowAptitudeSkillTip(SkillVo skill, int slot) => Select(skill, slot, WithActivate);
    public static void OnShowSkillTipNotActive(SkillVo skill, int slot) => Select(skill, slot, WithDelete);

    /// <summary>Shows the tips of a skill without selecting its slot, as in the handbook of pets and on the page of fusion.</summary>
    public static void Describe(SkillVo skill) => TipsManager.Instance.ShowSkillTips(skill, OnlyInformation);

    static void OnShowSkillTip(SkillVo skill, int slot) => Select(skill, slot, OnlyInformation);

    static void Select(SkillVo skill, int slot, string tips)
    {
        PetManager.Instance.SelectPetSkillIndex = slot;
        TipsManager.Instance.ShowSkillTips(skill, tips);
    }
}
