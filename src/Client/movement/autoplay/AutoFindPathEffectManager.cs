namespace Qinglan;

/// <summary>Tells the player that he is led on his way. The hint is loaded once.</summary>
sealed class AutoFindPathEffectManager
{
    /// <summary>That of the hint for automatic fighting; they never show together.</summary>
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

    /// <summary>Who fights by himself is told so, and not of each step towards an enemy.</summary>
    static bool IsWanted => Global._uiEffectStaus == UIEffectStaus.TrueStaus && !Global.AutoFight;

    void Show(UIEffectStaus status)
    {
        Global._uiEffectStaus = status;
        if (Global.AutoFindingPathUI is { Exists: true } hint) hint.Active = IsWanted;
        else if (status == UIEffectStaus.TrueStaus) Load();
    }

    /// <summary>A walk that ends meanwhile needs no hint any more.</summary>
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
