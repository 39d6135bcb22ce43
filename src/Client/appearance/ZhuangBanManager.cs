namespace Qinglan;

/// <summary>Holds the decorations, and the items that give them, for now.</summary>
[Unbuilt]
sealed class ZhuangBanManager
{
    readonly Dictionary<int, List<int>> sameParam1ItemID = [];
    readonly Dictionary<int, ZhuangBanVo> decorations = [];
    readonly Dictionary<int, List<ZhuangBanVo>> groups = [];
    readonly List<ZhuangBanVo> groupHeads = [];

    public static ZhuangBanManager Instance => One<ZhuangBanManager>.Instance;

    /// <summary>All rows of the table, those with errors too.</summary>
    public Dictionary<int, ZhuangBanVo> ZhuangBanTableHash { get; } = [];

    /// <summary>Files a decoration by its ID and its group. A second one with the same ID throws.</summary>
    public void AddZhuangBanVo(ZhuangBanVo vo)
    {
        decorations.Add(vo.id, vo);
        if (!groups.TryGetValue(vo.Group_id, out var group))
        {
            groups.Add(vo.Group_id, group = []);
            groupHeads.Add(vo);
        }
        group.Add(vo);
    }

    /// <summary>Lists an item under the decoration that it activates.</summary>
    public void SetItemIDsInItemByParam1(ItemTemplate item)
    {
        if (!sameParam1ItemID.TryGetValue(item.param1, out var items)) sameParam1ItemID.Add(item.param1, items = []);
        items.Add((int)item.id);
    }

    public string SetCurrentTitleIcon(uint id, CHARACTER_CAREER career, eUseSex sex) =>
        decorations.GetValueOrDefault((int)id)?.IconName ?? ViewHelper.GetStringByCareerAndSex(career, sex);

    public void SetCurrentTitleKuangIcon(Image frame, uint id) => frame.Sprite = decorations.GetValueOrDefault((int)id)?.IconName ?? "IMG_zhedang_2";

    /// <summary>The sprite of a speaker's bubble in the chat.</summary>
    public string SetCurrentTalkIcon(bool isCityLord, uint id) =>
        isCityLord ? "IMG_liaotianzhujiemian_lianotianxinxidikuang_chengzhu" : decorations.GetValueOrDefault((int)id)?.IconName ?? "bubble";

    // Called at the logout.
    [Unbuilt] public void InitData() { }

    [Unbuilt] public uint curBagID;
    [Unbuilt] public int curZhuangBanID, curGroupID;
    [Unbuilt] public bool isCanUseZhuangBan;
    [Unbuilt] public void RequestActiveZhuangBan() => FastOpenManager.TellNotOpen();
}
