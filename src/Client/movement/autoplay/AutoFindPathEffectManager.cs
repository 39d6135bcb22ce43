namespace Qinglan;

/// <summary>Shows the hint that the game is leading the player along a way. The hint is loaded once.</summary>
sealed class AutoFindPathEffectManager
{
    /// <summary>The hint for automatic fighting stands at the same place, as the two never show together.</summary>
    static readonly Vector3 place = new(0, -204, 0);

    bool loading;

    public static AutoFindPathEffectManager autoInstanced => One<AutoFindPathEffectManager>.Instance;

    public void StartPlayUIEffect() => Show(UIEffectStaus.TrueStaus);
    public void StopPlayUIEffect() => Show(UIEffectStaus.FalseStaus);
    public bool GetUIEffectStaue() => Global._uiEffectStaus != UIEffectStaus.FalseStaus;

    public void CheckUIEffect()
    {
        if (GetUIEffectStaue()) StopPlayUIEffect();
    }

    /// <summary>False during automatic fighting: that has a hint of its own, and this one would show at each step towards an enemy.</summary>
    static bool IsWanted => Global._uiEffectStaus == UIEffectStaus.TrueStaus && !Global.AutoFight;

    void Show(UIEffectStaus status)
    {
        Global._uiEffectStaus = status;
        if (Global.AutoFindingPathUI is { Exists: true } hint) hint.Active = IsWanted;
        else if (status == UIEffectStaus.TrueStaus) Load();
    }

    /// <summary>Loads the hint. If the walk has ended by then, the hint stays hidden.</summary>
    void Load()
    {
        string path = ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(IntConst.AUTO_FINDING_PATH_UI_ID).type3Data;
        if (loading || path.Length == 0 || UIManager.Instance.Camera2D is not { } parent) return;
        loading = true;
        Pack.BuiltIn.Request<Template>(path).Then(template =>
        {
            loading = false;
            if (template is null || !parent.Exists) return;
            Global.AutoFindingPathUI = template.Create(parent, place);
            Global.AutoFindingPathUI.Active = IsWanted;
        });
    }
}
