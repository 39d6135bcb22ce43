namespace Qinglan;

/// <summary>The maps of the magic box, in each of which one monster waits.</summary>
sealed class PandoraManager
{
    public static PandoraManager Instance => One<PandoraManager>.Instance;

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
        CurrentPandora = PandoraList[0];
        FastOpenManager.Open("ui_pandora");
        Gate.Send(MsgConstant.MSG_PANDORA_SHOW);
    }

    public void CloseWindow() => UIManager.Instance.closeAllUI(false, false);
}
