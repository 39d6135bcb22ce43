namespace Qinglan;

/// <summary>The pages that can move growth from one piece to another.</summary>
enum ePage { None, AsceningStar, Strengthen, Refine, RuiHuaZhuanYi }

/// <summary>Holds what refining can give, for now.</summary>
[Unbuilt]
sealed class RefineEquipManager
{
    public static RefineEquipManager Instance => One<RefineEquipManager>.Instance;

    public Dictionary<int, RefineTemplate> AddAttributeData { get; } = [];
    public Dictionary<int, RefineSkillTemplate> SkillRefineData { get; } = [];

    /// <summary>The page that gets the answer to such a move.</summary>
    public ePage CurPage { get; set; }

    /// <summary>The text in the colour of the quality that the amount has; null for a property that refining never gives.</summary>
    /// <param name="isTips">The plainest quality is light, for a dark ground.</param>
    public string? GetColorByAttributeValue(int key, int attValue, string attString, bool isTips)
    {
        if (!AddAttributeData.TryGetValue(key, out var row)) return null;
        string color = attValue < row.Lv_2[0] ? (isTips ? ColorConst.Color_Bai : ColorConst.Color_hese1)
            : attValue < row.Lv_3[0] ? "20BA27FF"
            : attValue <= row.Lv_3[1] ? "3E97FCFF"
            : attValue < row.Lv_5[0] ? "FF8A01FF"
            : "B516E5FF";
        return ColorConst.Format(color, attString);
    }
}
