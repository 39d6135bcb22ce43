namespace Qinglan;

/// <summary>Opens the role window. Also holds what new roles can choose from, and the levels of friendship.</summary>
sealed class RoleManager
{
    readonly Dictionary<int, RoleBornEquipData> bornEquips = [];
    readonly Dictionary<int, RoleBuildHeroData> buildHeroes = [];
    readonly Dictionary<int, ZuduiaddData> teamBonuses = [];

    public static RoleManager Instance => One<RoleManager>.Instance;

    /// <summary>The rows of the three tables, in their order.</summary>
    public List<RoleBornEquipData> bornEquipList { get; } = [];
    public List<RoleBuildHeroData> buildHeroList { get; } = [];
    public List<ZuduiaddData> zuduiaddList { get; } = [];

    public string ModelName => BagManager.Instance.ModelName;
    public ModelPos ModelPos => BagManager.Instance.ModelPos;
    public Dictionary<eEquipPart, EquipmentStruct> EquipData => BagManager.Instance.EquipData;

    public RoleBornEquipData? GetRoleBornEquipData(int id, bool create) => bornEquips.Row(id, create, bornEquipList);
    public RoleBuildHeroData? GetBuildHeroData(int id, bool create) => buildHeroes.Row(id, create, buildHeroList);
    public ZuduiaddData? GetZuDuiAddData(int id, bool create) => teamBonuses.Row(id, create, zuduiaddList);

    public void OpenRole() => UIManager.Instance.openWindowAsy<PersonaeView>(PersonaeView.RoleWindow, isCloseAll: true, complete: _ =>
    {
        BagManager.Instance.InitCareerModel();
        ShowCareerModel();
        ShowEquipData();
        ShowPeopleInfo();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.PersonAttributeWindow;
    });

    public void ShowCareerModel() => Gate.Send(MsgConstant.MSG_ROLE_SHOWCAREERMODEL);
    public void HideCareerModel() => Gate.Send(MsgConstant.MSG_ROLE_HIDECAREERMODEL);
    public void ShowEquipData() => Gate.Send(MsgConstant.MSG_ROLE_SHOWEQUIPDATA);
    public void ShowPeopleInfo() => Gate.Send(MsgConstant.MSG_ROLE_SHOWPEOPLEINFO);

    /// <summary>The experience that leads from a level to the next; 0 at the highest.</summary>
    public static long ExperienceNeeded(int level)
    {
        var (levels, key) = (ConfigDataManager.GetInstance().getRoleConfig(), (int)CharacterPlayer.character_property.career * 10000 + level);
        return levels.HasRecord(key + 1) ? levels.getRoleData(key).upgrade_exp : 0;
    }

    /// <summary>Shows the experience of the player or of his clone in a bar. At the highest level the bar is full, but experience is still gathered
    /// and spent, so its number shows.</summary>
    public static void ShowExperience(Slider bar, Label numbers, long experience, int level)
    {
        long needed = ExperienceNeeded(level);
        bar.Value = needed > 0 ? (float)((double)experience / needed) : 1;
        numbers.Text = needed > 0 ? ViewHelper.FormatLanguage("lbl_title_exp", experience, needed) : $"{experience}（满级）";
    }
}
