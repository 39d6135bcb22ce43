namespace Qinglan;

/// <summary>Knows which features are open. Holds only the rules for now.</summary>
sealed partial class FastOpenManager
{
    public static FastOpenManager Instance => One<FastOpenManager>.Instance;

    public Dictionary<int, FastOpenVo> FastOpenHash { get; } = [];
    /// <summary>The same rules in the order of the table.</summary>
    public List<FastOpenVo> FastOpenList { get; } = [];

    /// <summary>Everything is open until the rules are applied.</summary>
    public bool CheckFunctionIsOpen(int id, bool showMessage) => true;

    /// <summary>Opens the window of a feature, if the feature is open.</summary>
    public void OpenWindow(int id) { }

    /// <summary>A festival is on.</summary>
    public bool IsLogin_JieRiHuoDong;
}
