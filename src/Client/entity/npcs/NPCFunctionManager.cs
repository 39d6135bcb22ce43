namespace Qinglan;

/// <summary>Knows what each NPC offers besides tasks, and does it when the player chooses it.</summary>
sealed partial class NPCFunctionManager
{
    /// <summary>The functions of each NPC in the order of the table.</summary>
    readonly Dictionary<int, List<int>> _functionOrderHash = [];
    npcFunction? npcfunction;
    bool listens;

    public static NPCFunctionManager Instance => One<NPCFunctionManager>.Instance;

    public Dictionary<int, npcFunction> FunctionHash { get; } = [];

    public void addFunctionByID(npcFunction funciton)
    {
        if (!_functionOrderHash.TryGetValue(funciton.npcId, out var ids)) _functionOrderHash[funciton.npcId] = ids = [];
        ids.Add(funciton.id);
    }

    public List<npcFunction> getFunction(int npcId) =>
        [.. _functionOrderHash.GetValueOrDefault(npcId, []).Select(id => FunctionHash[id]).Where(function => bIsFunctionShow(function.functionid))];

    /// <summary>Whether an NPC offers this function now. An escort can be handed over only while there is one, and only a guilty player can be
    /// forgiven.</summary>
    public bool bIsFunctionShow(int functionid) => functionid switch
    {
        CONVOY_SUBMIT => Escorts,
        ForgiveKills => CharacterPlayer.character_property.pkValue > 0,
        _ => true,
    };

    public bool CheckIsEqualTaskId(uint id, List<int> tasks) => tasks.Contains((int)id);

    public void showFunction(npcFunction function)
    {
        npcfunction = function;
        if (byType.TryGetValue(function.type, out var show)) show(function);
    }

    /// <summary>Opens a window and closes all others. If there is no window of this name, the player is told, and the result is false.</summary>
    internal static bool OpenAlone(string window)
    {
        bool exists = UIManager.Instance.getSourceVo(window) is not null;
        if (exists) UIManager.Instance.openWindow(window, true);
        else FastOpenManager.TellNotOpen();
        return exists;
    }

    static Action<npcFunction> Alone(Action open) => _ =>
    {
        UIManager.Instance.closeAllUI(false, false);
        open();
    };

    /// <summary>Ends the dialogue, together with its figure and its camera.</summary>
    static void Leave()
    {
        UIManager.Instance.closeAllUI(false, false);
        Instance.CancelEvent();
    }

    // ---- questions that a function asks first

    public void RegisterEvent()
    {
        if (listens) return;
        listens = true;
        EDispatcher.GetInstance().DialogSure += DialogSure;
        EDispatcher.GetInstance().DialogCancel += DialogCancel;
    }

    public void CancelEvent()
    {
        listens = false;
        EDispatcher.GetInstance().DialogSure -= DialogSure;
        EDispatcher.GetInstance().DialogCancel -= DialogCancel;
    }

    public void DialogSure(eDialogSureType type)
    {
        if (type == eDialogSureType.eFunction && npcfunction?.functionid is { } asked and (LeaveJail or ForgiveKills)) Free(asked);
    }

    public void DialogCancel(eDialogSureType type) { }

    void Free(int function)
    {
        if (function == LeaveJail) new GCOutJailReq().Send();
        else new ClearPkValueReq().Send();
        CancelEvent();
    }
}
