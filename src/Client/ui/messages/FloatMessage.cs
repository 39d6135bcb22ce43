namespace Qinglan;

/// <summary>Short texts that appear above the windows and disappear by themselves. Nearly all of them wait in one queue, from which a column shows
/// one after the other. The other files of this class show banners and messages in the world, and say how things move.</summary>
sealed partial class FloatMessage
{
    const string Templates = "UI/Prefab/Effect/FloatMsg/";

    /// <summary>The column of messages. It is destroyed with its parent, and created again for the next message.</summary>
    public Node? dismesObj;

    /// <summary>The latest message that has a node of its own.</summary>
    public Node? obj;

    public static FloatMessage GetInstance() => One<FloatMessage>.Instance;

    /// <summary>Adds a text to the queue, unless the same text is waiting there already.</summary>
    /// <param name="from">Has no effect, like <paramref name="to"/>: the column has its own place.</param>
    public void PlayFloatMessage(string msg, Node? parent, Vector3 from = default, Vector3 to = default)
    {
        var waiting = DisMesManager.Instance.Message;
        if (IsEmpty(msg) || waiting.Contains(msg)) return;
        Log.Info(msg);
        Global.isDisMes = true;
        waiting.Enqueue(msg);
        UIManager.canOpenWindow = true;
        if (!dismesObj.Exists) Load("UI/Prefab/Power/ui_dismes", MakeColumn);

        void MakeColumn(Template template)
        {
            if (dismesObj.Exists) return;
            dismesObj = template.Create(parent.Exists ? parent : UIManager.Instance.AnyRoot);
            dismesObj.GetOrAdd<DisplayMessageView>();
        }
    }

    /// <summary>Whether a text is empty. If no other text waits either, the column stops.</summary>
    static bool IsEmpty(string msg)
    {
        if (msg.Length > 0) return false;
        if (DisMesManager.Instance.Message.Count == 0) Global.isDisMes = false;
        return true;
    }

    static void Load(string path, Action<Template> use) => Pack.BuiltIn.Request<Template>(path).Then(template =>
    {
        if (template is not null) use(template);
    });
}
