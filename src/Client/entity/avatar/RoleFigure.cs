namespace Qinglan;

/// <summary>The figure of a role with a head and hair of its own, before it is dressed.</summary>
static class RoleFigure
{
    const string Parts = "Models/Prefab/Role/zhujue/";

    public static Node Make(CHARACTER_CAREER career, int sex)
    {
        var body = Made(ViewHelper.GetModelByCareer(career, sex));
        body.GetOrAdd<ClipPlayer>();
        string who = sex == Constant.SEX_MALE ? "man" : "woman";
        int number = career switch
        {
            CHARACTER_CAREER.CC_MOMEI => 2,
            CHARACTER_CAREER.CC_JIANXIAN => 3,
            _ => 1,
        };
        var head = Made($"{Parts}head/{who}_face0{number}");
        Made($"{Parts}hair/{who}_hair0{number}").Attach(Global.GetBindPoint(head, Global.HairRoot) ?? head);
        head.Attach(Global.GetBindPoint(body, Global.HeadRoot) ?? body);
        return body;
    }

    /// <summary>Creates a part of the figure. If not even a substitute is found, the part is an empty node.</summary>
    static Node Made(string path) => BundleMemManager.Instance.getTemplateByName(path)?.Create() ?? new Node(path);
}
