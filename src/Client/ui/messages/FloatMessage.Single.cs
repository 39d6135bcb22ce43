namespace Qinglan;

// Messages with a node of their own. Their templates move and remove them.
partial class FloatMessage
{
    const float AboveMiddle = 100, InFront = -2500;

    /// <summary>The template for messages of which only one is shown in several seconds.</summary>
    public Template? template;

    /// <summary>The banner that is shown, and those that wait until it has gone.</summary>
    readonly List<Node> banners = [];

    /// <summary>When <c>PlayFloatMessageInSecond</c> has shown its last message, in seconds of the local clock.</summary>
    public uint lastTime;

    public void NewPlayFloatMessage(string msg, Node? parent, Vector3 from = default, Vector3 to = default)
    {
        if (IsEmpty(msg)) return;
        Global.isDisMes = true;
        UIManager.canOpenWindow = true;
        PlayMessageStayTime(msg, parent, from, to, 0);
    }

    /// <summary>Shows a message that rises only after this many seconds.</summary>
    public void PlayMessageStayTime(string msg, Node? parent, Vector3 from, Vector3 to, float second)
    {
        if (msg.Length == 0) return;
        Log.Info(msg);
        Load(Templates + "float_message", template =>
        {
            obj = Show(template, "Label", msg, parent, new(0, AboveMiddle, 0));
            if (second <= 0 || Tween.On(obj, TweenKind.Move) is not { } rise) return;
            rise.Delay = second;
            rise.Restart();
        });
    }

    /// <summary>Shows a banner across the screen.</summary>
    /// <param name="isError">Whether the banner tells that something went wrong.</param>
    /// <param name="isTopTop">Stays on the layer of its parent instead of lying above everything.</param>
    public void PlayNewFloatMessage(string msg, bool isError, Node? parent, bool isTopTop) =>
        ShowBanner("new_flow_msg", msg, isError, parent, isTopTop);

    public void MarvekNewFloatMessage(string msg, bool isError, Node? parent, bool isTopTop) =>
        ShowBanner("new_flow_msg_register", msg, false, parent, isTopTop);

    public void PlayFloatMessageInSecond(string msg, Node? parent, int second) =>
        PlayFloatMessageInSecond(msg, parent, default, default, second);

    /// <summary>Shows at most one message in this many seconds, and drops the others.</summary>
    public void PlayFloatMessageInSecond(string msg, Node? parent, Vector3 from, Vector3 to, int second)
    {
        uint now = (uint)Global.ToUnixTimeStamp(Time.Utc);
        if (now - lastTime < second) return;
        lastTime = now;
        template ??= BundleMemManager.Instance.getTemplateByName(Templates + "float_message");
        if (template is null) return;
        obj = Show(template, "Label", msg, parent, new(19, 57, -250));
        if ((from != default || to != default) && Tween.On(obj, TweenKind.Move) is { } rise)
            Tween.Move(obj, rise.Seconds, from, to, rise.Ease, rise.Delay);
    }

    void ShowBanner(string name, string msg, bool isError, Node? parent, bool isTopTop)
    {
        Log.Info(msg);
        Load(Templates + name, template =>
        {
            if (banners.Skip(1).Any(waiting => waiting.Exists && waiting.Get<Label>("float_message").Text == msg)) return;
            obj = Show(template, "float_message", msg, parent, new(0, 0, InFront));
            if (isError) obj.GetOrNull<Image>("bg")?.Sprite = "error_msg_bg";
            if (!isTopTop) ToolFunc.SetLayerRecursively(obj, Layers.Of("TopTopUI"));
            obj.Active = false;
            banners.Add(obj);
            ShowFirstBanner();
        });
    }

    internal void EndBanner(Node banner)
    {
        if (banners.Remove(banner)) ShowFirstBanner();
    }

    /// <summary>Shows the next banner. Banners are shown one after the other, as all have the same place.</summary>
    void ShowFirstBanner()
    {
        banners.RemoveAll(static banner => !banner.Exists);
        if (banners.Count > 0) banners[0].Active = true;
    }

    static Node Show(Template template, string label, string msg, Node? parent, Vector3 at)
    {
        var copy = template.Create(parent.Exists ? parent : UIManager.Instance.AnyRoot, at);
        copy.Get<Label>(label).Text = msg;
        return copy;
    }
}
