using static Qinglan.ChenghaoManager;

namespace Qinglan;

/// <summary>A title as the window lists it.</summary>
/// <param name="Naming">The name of the master, pupil or spouse whom the title names.</param>
sealed record TitleEntry(ChenghaoVo Title, string Text, string Naming = "")
{
    public TitleEntry(ChenghaoVo title) : this(title, title.name) { }
}

/// <summary>How the window words the titles that name another role.</summary>
static class TitleTexts
{
    const int Relationships = 9;

    static JiangHuManager Masters => JiangHuManager.Instance;
    static bool WearsMastersTitle => CharacterPlayer.character_property.currentChenghao == SHIFU_ID;
    static bool IsMan => CharacterPlayer.character_property.sex == Constant.SEX_MALE;
    static bool IsMarried => MarryManager.Instance.currMarryInfo.marryState == 1;

    public static string OfWorn(ChenghaoVo title) => title.id switch
    {
        SHIFU_ID => AsMaster(title, Masters.chenghaoMasterName).Text,
        TUDI_ID => AsPupil(title, Masters.chenghaoMasterName).Text,
        WIFE_ID or HUSBAND_ID when IsMarried => AsSpouse(title).Text,
        _ => title.name,
    };

    public static string OfRecent(ChenghaoVo title) => title.id switch
    {
        SHIFU_ID or TUDI_ID when Masters.teacherVoList is [var master, ..] => AsPupil(title, master.MasterName).Text,
        SHIFU_ID or TUDI_ID when Masters.PupilVoList is [.., var newest] =>
            AsMaster(title, WearsMastersTitle ? Masters.chenghaoMasterName : newest.MasterName).Text,
        SHIFU_ID or TUDI_ID => title.name,
        _ => OfWorn(title),
    };

    /// <summary>The titles of a group, as the window lists them. A master's title appears once for each pupil, a pupil sees only his own title, and
    /// of the two for spouses one is offered.</summary>
    public static List<TitleEntry> EntriesOf(int groupId)
    {
        var titles = Instance.GetChenghaoGroupByGroupId(groupId) ?? [];
        if (groupId != Relationships || titles is not [var master, var pupil, var ofMan, var ofWoman, .. var others])
            return [.. titles.Select(title => new TitleEntry(title))];
        IEnumerable<TitleEntry> mentoring = Masters.teacherVoList is [var teacher, ..] ? [AsPupil(pupil, teacher.MasterName)]
            : Masters.PupilVoList.Select(one => AsMaster(master, one.MasterName)).DefaultIfEmpty(new(master));
        var marriage = IsMarried ? AsSpouse(IsMan ? ofMan : ofWoman) : new(ofMan, "[F54FFB]夫妻称号[-]");
        return [.. mentoring, marriage, .. others.Select(title => new TitleEntry(title))];
    }

    static TitleEntry AsMaster(ChenghaoVo title, string pupil) => Naming(title, "chenghao_master_tip", pupil);
    static TitleEntry AsPupil(ChenghaoVo title, string master) => Naming(title, "chenghao_pupil_tip", master);

    static TitleEntry AsSpouse(ChenghaoVo title) =>
        Naming(title, IsMan ? "chenghao_husband_tip" : "chenghao_wife_tip", MarryManager.Instance.currMarryInfo.Name);

    static TitleEntry Naming(ChenghaoVo title, string key, string name) => new(title, ViewHelper.FormatLanguage(key, name), name);
}
