namespace Qinglan;

// Bodies of roles, put together from their parts.
partial class testtest
{
    const string Roles = "Models/Prefab/Role/zhujue/";

    /// <summary>The names of the head and the hair of each body. In "man_{0}01" the placeholder stands for "face" or "hair".</summary>
    static readonly Dictionary<string, string> looks = new()
    {
        [Roles + "body/wuxuan/wuxuan_man_1"] = "man_{0}01",
        [Roles + "body/wuxuan/wuxuan_woman_1"] = "woman_{0}01",
        [Roles + "body/momei/momei_man_1"] = "man_{0}02",
        [Roles + "body/momei/momei_woman_1"] = "woman_{0}02",
        [Roles + "body/xianshu/xianshu_man_1"] = "man_{0}03",
        [Roles + "body/xianshu/xianshu_woman_1"] = "woman_{0}03",
    };

    /// <summary>For scripts: creates a body with its head and hair. The result is null for an unknown body.</summary>
    /// <param name="career">Path of the body.</param>
    public static Node? CreateRole(string career)
    {
        string look = looks.GetValueOrDefault(career, "");
        var head = Part("v_head == null headPath:", look.Length > 0 ? Roles + "head/" + look.Replace("{0}", "face") : "");
        var hair = Part("v_hair == null hairPath:", look.Length > 0 ? Roles + "hair/" + look.Replace("{0}", "hair") : "");
        var body = Part("v_body == null career:", career);
        if (head is null || hair is null || body is null)
        {
            head?.Destroy();
            hair?.Destroy();
            body?.Destroy();
            return null;
        }
        hair.Attach(Global.GetBindPoint(head, Global.HairRoot) ?? head);
        head.Attach(body.Find(Constant.HeadParent));
        foreach (var part in body.Children.Concat(head.Children)) part.Layer = Layers.Of("Player");
        body.LocalAngles = new(45, 0, 0);
        return body;
    }

    static Node? Part(string missing, string path)
    {
        if (BundleMemManager.Instance.getTemplateByName(path)?.Create() is { } made) return made;
        Log.Error(missing + path);
        return null;
    }
}
