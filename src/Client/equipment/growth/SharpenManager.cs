namespace Qinglan;

/// <summary>Sharpens equipment, to be written.</summary>
[Unbuilt]
sealed class SharpenManager
{
    public static SharpenManager Instance => One<SharpenManager>.Instance;

    /// <summary>The effect of each element.</summary>
    public readonly Dictionary<int, string> uniqueAttMap = [];

    /// <summary>For each element the one that wakes it.</summary>
    public Dictionary<int, int> fiveElementsMap => field ??= Relations(type: 1);
    /// <summary>For each part the one on which that element must be worn.</summary>
    public Dictionary<int, int> fiveElementsPartMap => field ??= Relations(type: 2);

    /// <summary>The level from which the tab shows.</summary>
    public int openValue => FastOpenManager.Instance.FastOpenHash.GetValueOrDefault(FunctionName.Sharpen)?.Value ?? 0;

    /// <summary>The page of sharpening has come on show.</summary>
    [Unbuilt] public void RefreshPage() { }

    /// <summary>The weight of one unit of a unique property. All but one count in hundredths of a percent.</summary>
    public float GetUniqueScoreByAtt(int att)
    {
        var row = ConfigDataManager.GetInstance().readSharpenUniqueAtt.getData().Values.FirstOrDefault(row => row.Type == att);
        return (row?.Score ?? 0) * (att == (int)eUniqueAtt.eUA_CriDef ? 1 : 100);
    }

    static Dictionary<int, int> Relations(int type) => ConfigDataManager.GetInstance().readSharpenFiveElements.getData().Values
        .Where(row => row.type == type).DistinctBy(row => row.Element).ToDictionary(row => row.Element, row => row.Activation);

    [Unbuilt] public void PreferUniqueTab() { }
}
