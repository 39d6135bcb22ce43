using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>What a kind of pet can be, in its common and its mutated form. The opener sets <see cref="PetManager.curPetID"/>.</summary>
sealed class PetFindView : UIBase
{
    public const string Window = "ui_petFindInfo";

    readonly TabPages<Table> tabs = new();

    public override void Start()
    {
        tabs.Add(Table.Table1, F("handbook/tab/tab1"));
        tabs.Add(Table.Table2, F("handbook/tab/tab2"));
        tabs.Selected += tab => ShowInfo(PetManager.Instance.GetAllPetID(tab));
        tabs.Select(Table.Table1);
    }

    void ShowInfo(int id)
    {
        var (kind, sheet) = (PetManager.KindOf(id), F("handbook/right/attributes"));
        F<PetStage>("handbook/left").Show(kind);
        Write(sheet, "growUp/label", kind.Base_Gup);
        SetZiZhiEffectActive(sheet, 5);
        int best = PetSlot.Shown.Max(aptitude => HighestOf(kind, aptitude));
        foreach (int aptitude in PetSlot.Shown)
        {
            var (lowest, highest) = (kind.aptitudeDatasNormal.GetValueOrDefault((eFighintAptitude)aptitude), HighestOf(kind, aptitude));
            ShowAptitude(sheet, aptitude, PetManager.IsDivine(kind) ? $"{lowest}" : $"{lowest}-{highest}", highest, best);
        }
        PetSkillCells.Show(F("handbook/right/skills"), [.. kind.Skills.Select(SkillTalentManager.Instance.GetSkillVo)]);
    }
}
