/*
 * Draws the sheet of one kind of pet and switches between two of its forms. Start joins the tabs
 * to ShowInfo, which gets the id that goes with the chosen tab from PetManager and then fills the
 * figure, growth, aptitudes and skills from that kind's data.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Shows the attributes and skills that a kind of pet can have, in its common and its mutated form. Set <see cref="PetManager.curPetID"/>
/// before you open it.</summary>
sealed class PetFindView : UIBase
{
    public const string Window = "ui_petFindInfo";

    readonly TabPages<Table> tabs = new();

    [Child("handbook/right/attributes/growUp/label")] Label _handBookGrowUpLab = null!;
    [Child("handbook/right/skills")] Node _handBook_attribute_skills = null!;

    public override void Start()
    {
        tabs.Add(Table.Table1, F("handbook/tab/tab1"));
        tabs.Add(Table.Table2, F("handbook/tab/tab2"));
        // Joined before the first Select, so that this selection draws the sheet too.
        tabs.Selected += tab => ShowInfo(PetManager.Instance.GetAllPetID(tab));
        tabs.Select(Table.Table1);
    }

    void ShowInfo(int id)
    {
        var (kind, sheet) = (PetManager.KindOf(id), F("handbook/right/attributes"));
        ShowCPetModel(kind);
        _handBookGrowUpLab.Text = $"{kind.Base_Gup}";
        SetZiZhiEffectActive(sheet, 5);
        // The largest upper limit among the shown aptitudes, passed to each row as a common
        // measure beside its own limit.
        int best = PetSlot.Shown.Max(aptitude => HighestOf(kind, aptitude));
        foreach (int aptitude in PetSlot.Shown)
        {
            var (lowest, highest) = (kind.aptitudeDatasNormal.GetValueOrDefault((eFighintAptitude)aptitude), HighestOf(kind, aptitude));
            // A divine kind shows just its lower value, as "1200"; another shows a range, as
            // "1200-1500".
            ShowAptitude(sheet, aptitude, PetManager.IsDivine(kind) ? $"{lowest}" : $"{lowest}-{highest}", highest, best);
        }
        PetSkillCells.Show(_handBook_attribute_skills, [.. kind.Skills.Select(SkillTalentManager.Instance.GetSkillVo)], OnShowSkillTipInHandBook);
    }

    void ShowCPetModel(PetDataItem kind) => F<PetStage>("handbook/left").Show(kind);

    static void OnShowSkillTipInHandBook(SkillVo skill, int slot) => PetSkillCells.Describe(skill);
}
