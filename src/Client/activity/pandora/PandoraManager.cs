namespace Qinglan;

/// <summary>The maps of the magic box, in each of which one monster waits.</summary>
sealed class PandoraManager
{
    public static PandoraManager Instance => One<PandoraManager>.Instance;

    public static DataReadItem Item => ConfigDataManager.GetInstance().getItemTemplate();

    /// <summary>The maps, in the order of their table.</summary>
    public List<PandoraVo> PandoraList { get; } = [];
    public Dictionary<int, PandoraVo> DicPandora { get; } = [];
    public Dictionary<int, PandoraNumVo> DicPandoraNum { get; } = [];
    public PandoraVo? CurrentPandora { get; set; }

    /// <summary>The text of the button that begins a challenge, with the price. The price follows the number of today's victories; lost fights don't
    /// count.</summary>
    public static string ChallengeText
    {
        get
        {
            var activity = ActivitysManager.Table.getActivitysData(ActivityRules.Pandora);
            int victory = activity.MaxNum - ActivityCounts.LeftForRow(activity) + 1;
            return Instance.DicPandoraNum.GetValueOrDefault(victory) switch
            {
                null => "挑战",
                { TiaoZhanResNum: 0 } => "免费挑战",
                var row => $"{row.TiaoZhanResNum}{ColorConst.GetClearColorString(ItemTemplate.Of(CurrencyItems.First + (int)row.TiaoZhanRes).name)}挑战",
            };
        }
    }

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

    /// <summary>For scripts: removes all maps. They come back only when the tables are read again.</summary>
    public void clearPandoraData()
    {
        PandoraList.Clear();
        DicPandora.Clear();
        DicPandoraNum.Clear();
    }

    public void CloseWindow() => UIManager.Instance.closeAllUI(false, false);
}
