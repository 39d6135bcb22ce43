namespace Qinglan;

/// <summary>The maps of the magic box, in each of which one monster waits.</summary>
sealed class PandoraManager
{
    public static PandoraManager Instance => One<PandoraManager>.Instance;

    public static DataReadItem Item => ConfigDataManager.GetInstance().getItemTemplate();

    /// <summary>In the order of the table.</summary>
    public List<PandoraVo> PandoraList { get; } = [];
    public Dictionary<int, PandoraVo> DicPandora { get; } = [];
    public Dictionary<int, PandoraNumVo> DicPandoraNum { get; } = [];
    public PandoraVo? CurrentPandora { get; set; }

    public void OpenWindow()
    {
        if (PandoraList.Count == 0)
        {
            ViewHelper.DisplayMessage("没有副本数据");
            return;
        }
        Init();
        FastOpenManager.Open("ui_pandora");
        Show();
    }

    /// <summary>Chooses the first map.</summary>
    public void Init() => CurrentPandora = PandoraList.FirstOrDefault();

    public static void Show() => Gate.Send(MsgConstant.MSG_PANDORA_SHOW);

    /// <summary>The maps are gone until the tables are read again.</summary>
    public void clearPandoraData()
    {
        PandoraList.Clear();
        DicPandora.Clear();
        DicPandoraNum.Clear();
    }

    public void CloseWindow() => UIManager.Instance.closeAllUI(false, false);
}
