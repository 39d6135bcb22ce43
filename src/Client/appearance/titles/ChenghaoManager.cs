namespace Qinglan;

/// <summary>The table of titles, and the server's messages about them. The titles that the player owns are kept in his own record.</summary>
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

    /// <summary>For scripts: all titles, in the order of the table.</summary>
    public List<ChenghaoVo> FruitionList { get; } = [];
    /// <summary>How many titles one role can hold: only one of the couple's two, one of the master's and the apprentice's, and one of those for the
    /// offices.</summary>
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

    /// <summary>Sorts the groups. Called when all titles are loaded.</summary>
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

    /// <summary>Announces a new title. New features are announced in the same place, so the title waits until their window is closed.</summary>
    static void Tell(ChenghaoVo title, float showTime)
    {
        if (MainView.mainView is { } main && UIManager.Instance.isWindowOpen(NewFunctionView.Window)) main.After(1, () => Tell(title, showTime));
        else ViewHelper.DisplayNewChenghao(title, showTime);
    }

    /// <param name="name">The name of the other role that the title names. It is kept for each wearer separately.</param>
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

    /// <summary>Shows the player's own title. At the login his record may exist before his figure.</summary>
    public static void ShowOwnTitle(byte id)
    {
        Me.currentChenghao = id;
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.UpdateChenghao(id);
    }

    /// <summary>Asks to wear a title. Choosing the worn title takes it off.</summary>
    public void RequestChangeChenghao(byte id) => new GCSetChenghaoReq(id == Me.currentChenghao ? (byte)0 : id).Send();

    /// <summary>Asks to wear a title that names another role. Choosing the worn title with the same name takes it off; with another name, the name
    /// changes.</summary>
    public void RequestShiTuChengHao(string name, byte id)
    {
        bool worn = id == Me.currentChenghao && name == JiangHuManager.Instance.chenghaoMasterName;
        (worn ? new GCSetMasterTitle(0, "") : new GCSetMasterTitle(id, name)).Send();
    }
}
