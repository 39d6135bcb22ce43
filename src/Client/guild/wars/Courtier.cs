namespace Qinglan;

/// <summary>A figure of a city's court, as described in the table of cities. If the body has its own head, the name of the head is empty.</summary>
sealed record Courtier(string Body, string Head, string Hair, string Animation)
{
    const string Sword = "Models/Prefab/Weapon/jian_80";

    public bool Armed { get; init; }
    /// <summary>The direction in degrees; at 180 the figure looks at the player.</summary>
    public float Angle { get; init; } = 180;

    public static Courtier Lord(CitysDayAward city, bool man) => man
        ? new(city.manBody, city.manHead, city.manHair, city.Anim_man1)
        : new(city.womanBody, city.womanHead, city.womanHair, city.Anim_woman1);

    public static Courtier Elder(CitysDayAward city, bool man) => man
        ? new(city.manBody_ZL, city.manHead_ZL, city.manHair_ZL, city.Anim_man1_ZL)
        : new(city.womanBody_ZL, city.womanHead_ZL, city.womanHair_ZL, city.Anim_woman1_ZL);

    public static Courtier Bowing(CitysDayAward city, bool fromLeft)
    {
        bool man = city.ownersex == Constant.SEX_MALE;
        return Lord(city, man) with { Animation = $"Models/Animation/Role/biaoqing/{(man ? "man" : "woman")}/mobai", Angle = fromLeft ? 120 : 240 };
    }

    /// <param name="foot">The node on which the figure stands. The figure takes over its scale.</param>
    public void AddModel(Node foot)
    {
        if (Make(Body, foot) is not { } body) return;
        body.LocalAngles = new(0, Angle, 0);
        if (Make(Head, Global.GetBindPoint(body, Global.HeadRoot) ?? body) is { } head) Make(Hair, Global.GetBindPoint(head, Global.HairRoot));
        if (Armed) Make(Sword, Global.GetBindPoint(body, Global.bind_v_r_weapon));
        body.SetLayer(foot.Layer);
        foreach (var area in body.All<HitArea>(inactive: true)) area.Enabled = false;
        if (Animation.Length == 0) return;
        var (clips, name) = (body.All<ClipPlayer>(inactive: true).FirstOrDefault() ?? body.Add<ClipPlayer>(), Path.GetFileName(Animation));
        AnimationManager.Instance.LoadAnimationAys(clips, Animation, name, null, true);
        clips.Play(name);
    }

    static Node? Make(string path, Node? parent) =>
        path.Length == 0 || parent is null ? null : BundleMemManager.Instance.getTemplateByName(path)?.Create(parent);
}
