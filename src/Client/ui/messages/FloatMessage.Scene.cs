namespace Qinglan;

// For scripts: messages in the world, and the ways in which things fly off.
partial class FloatMessage
{
    const float SceneScale = 0.2f, SceneSeconds = 2;

    /// <summary>The templates of messages in the world. Only Lua scripts may set them.</summary>
    public Template? oldTemplate, blastTemplate;

    public void PlayFloatMessage3D(string msg, float scaleTime, Vector3 orig, Vector3 delta)
    {
        if (ShowInScene(oldTemplate, msg, scaleTime, orig) is { } copy) Play(copy, copy, default, delta);
    }

    public void PlayFloatMessage3D(string msg, float scaleTime, Node parent, Vector3 delta) =>
        ShowInScene(oldTemplate, msg, scaleTime, parent.WorldPosition);

    public void PlayFloatMessage3DBlast(string msg, float scaleTime, Node parent, Vector3 delta) =>
        ShowInScene(blastTemplate, msg, scaleTime, parent.WorldPosition);

    /// <summary>Moves a node and fades it. At the end, <paramref name="sendObj"/> gets the message "OnFinished".</summary>
    public void Play(Node playObj, Node sendObj, Vector3 from, Vector3 to)
    {
        Tween.Fade(playObj, 1.5f, 1.5f, 0.1f);
        Tween.Move(playObj, 1.5f, from, to, Ease.InOut).Finished = () => sendObj.Send("OnFinished");
    }

    /// <summary>Makes a node dash off and then stand still.</summary>
    public void PlayBlood(Node playObj, Node sendObj, Vector3 from, Vector3 to)
    {
        const float push = 0.08f;
        float ahead = 0;
        Tween.Fade(playObj, 1.5f, 1.5f, 1);
        Tween.Move(playObj, 0.8f, from, to, part => MathF.Min(part + (ahead += push), 1)).Finished = () => sendObj.Send("OnFinished");
    }

    public string GetNeedStringToLua(int id, string name) => ViewHelper.FormatLanguage($"FenShenFindTaskItem_{id}", name);

    Node? ShowInScene(Template? template, string msg, float scale, Vector3 at)
    {
        if (template is null) return null;
        var holder = new Node("message") { WorldPosition = at };
        holder.Add<BillBoard>();
        obj = template.Create(holder);
        obj.LocalScale = new(SceneScale * scale, SceneScale * scale, 1);
        obj.Get<Label>().Text = msg;
        holder.DestroyLater(SceneSeconds);
        return obj;
    }
}
