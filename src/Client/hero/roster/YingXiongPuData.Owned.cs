namespace Qinglan;

// The player's heroes, their fragments and his formation.
partial class YingXiongPuData
{
    public const int MaxStar = HeroRules.MaxStar;

    public static YingXiongPuData Instance => ConfigDataManager.GetInstance().YXPuData;

    /// <summary>The heroes that the server has reported, in the order of their first report until the page of fragments sorts them.</summary>
    public List<YXPuServerData> HeroServerDataList { get; } = [];
    /// <summary>The hero of each slot of the formation, or 0.</summary>
    public List<int> ShangZhenList { get; } = [];

    public IEnumerable<YXPuServerData> Owned => HeroServerDataList.Where(hero => hero is { IsOwned: true, Row: not null });

    public static void Ask(HeroAction action, int first, int second = 0) => NetBase.GetInstance().Require826((uint)action, first, second);

    public YXPuServerData? FindHeroServerData(int id) => HeroServerDataList.Find(hero => hero.id == id);
    public bool pdShangZhen(int HeroId) => ShangZhenList.Contains(HeroId);
    public bool pdJiBanSkill(List<int> needShangZhen) => needShangZhen.TrueForAll(pdShangZhen);

    /// <summary>Whether some hero can be composed or can rise a star. The red dots are updated too.</summary>
    public bool CheckSuiPianRedPoint()
    {
        bool can = HeroServerDataList.Exists(hero => hero.CanHeCheng() || hero.CanShengXing());
        YingXiongPuView.instance?.ShowSuiPianRedPoint(can);
        MainView.mainView?.CanShengXingOrHeCheng = can;
        return can;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. The formation stays until the
    /// server sends a new one.</summary>
    public void ClearYXPData()
    {
        HeroServerDataList.Clear();
        ReadHeroDrawData.Instance.ClearYXPDrawData();
    }
}

/// <summary>A hero as the server has reported him. At level 0 the record only counts his fragments.</summary>
sealed class YXPuServerData
{
    public int id, StarLv, Lv, exp, uFragmentNum;

    public bool IsOwned => Lv >= 1;
    public YXPuXMLData? Row => YingXiongPuData.Instance.FindHeroXmlData(id);
    /// <summary>The number of fragments for composing this hero, or for his next star; 0 if he has all stars.</summary>
    public int FragmentsNeeded => IsOwned ? Row?.FragmentNum.ElementAtOrDefault(StarLv) ?? 0 : Row?.HeChengNum ?? 0;

    public bool CanHeCheng() => !IsOwned && Row is not null && uFragmentNum >= FragmentsNeeded;
    public bool CanShengXing() => IsOwned && StarLv < YingXiongPuData.MaxStar && FragmentsNeeded != 0 && uFragmentNum >= FragmentsNeeded;
}

/// <param name="Number">The bond's number at its hero, 1 or 2.</param>
sealed record HeroBond(int Number, int SkillId, List<int> Members)
{
    public SkillDataItem Skill => SkillDetails.Row(SkillId);
    public bool IsActive => YingXiongPuData.Instance.pdJiBanSkill(Members);
}
