namespace Qinglan;

/// <summary>The table of titles, and what the server says of them. Those that the player owns stand in his own record.</summary>
sealed partial class ChenghaoManager
{
    /// <summary>The titles that name another role: a master's pupil, a pupil's master, a spouse.</summary>
    public const int SHIFU_ID = NamingTitles.OfMaster, TUDI_ID = NamingTitles.OfApprentice,
        WIFE_ID = NamingTitles.OfHusband, HUSBAND_ID = NamingTitles.OfWife;

    readonly Dictionary<int, ChenghaoVo> idDic = [];
    readonly Dictionary<int, List<ChenghaoVo>> groupDic = [];
    /// <summary>The first title of each group.</summary>
    readonly List<ChenghaoVo> groups = [];

    public static ChenghaoManager Instance => One<ChenghaoManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<ChenghaoVo> FruitionList { get; } = [];
    /// <summary>How many one role can hold: of the couple's titles one, of a master's and his apprentice's one, and that of one office.</summary>
    public int totalChenghao => idDic.Keys.Except([HUSBAND_ID, NamingTitles.OfApprentice])
        .Except(GuanZhiXiTongManager.Instance.GuanZhiInfoHash.Values.Select(static office => office.chengHao).Skip(1)).Count();

    static CharacterProperty Me => CharacterPlayer.character_property;

    public ChenghaoVo? GetChenghaoVoById(int id) => idDic.GetValueOrDefault(id);
    public List<ChenghaoVo>? GetChenghaoGroupByGroupId(int groupId) => groupDic.GetValueOrDefault(groupId);
    public List<ChenghaoVo> GetChenghaoGroups() => groups;

    /// <summary>Files a title by its ID and its group. A second one with the same ID throws.</summary>
    public void AddChenghao(ChenghaoVo vo)
    {
        idDic.Add(vo.id, vo);
        if (groupDic.TryAdd(vo.groupId, [])) groups.Add(vo);
        groupDic[vo.groupId].Add(vo);
    }

    /// <summary>Called when all titles are there.</summary>
    public void PackChenghao() => groups.Sort((a, b) => a.groupId.CompareTo(b.groupId));

    public void openWindow()
    {
        if (!UIManager.Instance.isWindowOpen(UiNameConst.ui_chenghao)) FastOpenManager.Open(UiNameConst.ui_chenghao, closeOthers: true);
    }

    public void OnChengHaoNewCome(byte id, uint time, float showTime)
    {
        if (GetChenghaoVoById(id) is not { } title) return;
        Me.AddChenghao(id, time);
        Tell(title, showTime);
        chenghaoView.UpdateView();
    }

    /// <summary>New features are announced in the same place.</summary>
    static void Tell(ChenghaoVo title, float showTime)
    {
        if (MainView.mainView is { } main && UIManager.Instance.isWindowOpen(NewFunctionView.Window)) main.After(1, () => Tell(title, showTime));
        else ViewHelper.DisplayNewChenghao(title, showTime);
    }

    /// <param name="name">Whom the title names; each role keeps its own.</param>
    public void OnRoleChangeChenghao(uint roleId, byte id, string name)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)roleId) is not { } role) return;
        if (role.GetProperty() is CharacterOtherProperty other) other.masterName = name;
        else JiangHuManager.Instance.chenghaoMasterName = name;
        role.UpdateChenghao(id);
        if (role is CharacterPlayer) chenghaoView.UpdateView();
    }

    public void OnChenghaoOverTime(byte id)
    {
        Me.RemoveChenghao(id);
        if (id == Me.currentChenghao) ShowOwnTitle(0);
        chenghaoView.UpdateView();
    }

    /// <summary>At the login the record may be there before the figure.</summary>
    public static void ShowOwnTitle(byte id)
    {
        Me.currentChenghao = id;
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.UpdateChenghao(id);
    }

    /// <summary>Choosing the worn title takes it off.</summary>
    public void RequestChangeChenghao(byte id) => new GCSetChenghaoReq(id == Me.currentChenghao ? (byte)0 : id).Send();

    /// <summary>The worn title with another name is a change; with the same name it is taken off.</summary>
    public void RequestShiTuChengHao(string name, byte id)
    {
        bool worn = id == Me.currentChenghao && name == JiangHuManager.Instance.chenghaoMasterName;
        (worn ? new GCSetMasterTitle(0, "") : new GCSetMasterTitle(id, name)).Send();
    }
}
