namespace Qinglan;

/// <summary>
/// Short texts that appear over the windows and go by themselves. Nearly all go into one queue, from which a column takes
/// them one after the other; the other files of this class show banners, messages in the scene, and how things move.
/// </summary>
sealed partial class FloatMessage
{
    const string Templates = "UI/Prefab/Effect/FloatMsg/";

    /// <summary>Holds the column; it goes with its parent and is then made again.</summary>
    public Node? dismesObj;

    /// <summary>The latest message that has a node of its own.</summary>
    public Node? obj;

    public static FloatMessage GetInstance() => One<FloatMessage>.Instance;

    /// <summary>Queues a text, unless the same one waits there already.</summary>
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

    /// <summary>Without anything to show, the column may rest.</summary>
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
