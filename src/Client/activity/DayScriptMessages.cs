namespace Qinglan;

/// <summary>What the server's scripts tell of the player's day.</summary>
sealed class DayScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(21, TimesLeft), new(70, m => SignInManager.Instance.IsOrNotShowJiHuoButton = m.param2), new(72, Retrieve),
        new(3701, _ => EventManager.Instance.OpenWindow()), new(3702, _ => PandoraManager.Instance.OpenWindow()),
    ];

    /// <summary>"activity,times;activity,times"</summary>
    static void TimesLeft(NotifyClientLuaMsg m)
    {
        foreach (int[] entry in m.Pieces(';').Select(piece => Cells.Ints(piece))) ActivitysManager.Instance.AddActiveRemainTime(entry[0], entry[1]);
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }

    /// <summary>Experience of activities that the player has missed.</summary>
    static void Retrieve(NotifyClientLuaMsg m)
    {
        if (m.param3 != 1) UIManager.Instance.ViewOf<SignInView>("ui_welfare")?.UpdateRetrieveState(m.param2, m.text);
        else if (MainView.mainView.Exists) SignInManager.Instance.RetrieveFlag1 = 1;
    }
}

partial class SignInManager
{
    public uint IsOrNotShowJiHuoButton;
    /// <summary>1: there is experience to be got back.</summary>
    public byte RetrieveFlag1;
}

/// <summary>What the server's scripts need of the window of welfare.</summary>
[Unbuilt]
abstract class SignInView : UIBase
{
    public abstract void UpdateRetrieveState(uint number, string text);
}
