namespace Qinglan;

/// <summary>
/// One figure inside a window: a hero, a pet, a mount or a person. It is drawn with the window, so it hides with its page and
/// lies below tips and dialogs; what shall cover it within the window needs a <c>panel=</c>. Dragging turns it.
/// <code>fazhen node 260x400 use=stand +FigureStand</code>
/// </summary>
sealed class FigureStand : Component
{
    const string Idle = "idle";
    /// <summary>The height of a hero's body, in units of his model. All heroes share one scale, so that a hat or a long weapon does not shrink
    /// them.</summary>
    const float HeroHeight = 0.94f;
    /// <summary>The scale of wings. At their full span they would cover what stands beside the figure.</summary>
    const float WingScale = 0.7f;
    /// <summary>Degrees by which figures lean towards the player, so that he seems to look down on them a little.</summary>
    const float Lean = 6;

    /// <summary>The angle of a new figure, in degrees. At 180 it faces the player.</summary>
    public float Angle = 160;
    /// <summary>How high above the ground the next figure floats, as wings do.</summary>
    public float Lift;

    [Child("touch")] Image touch = null!;
    [Child("foot")] Node foot = null!;
    HeroLook? look;
    /// <summary>Counts the requests for figures, so that a model that is loaded only after a later request is dropped.</summary>
    int wishes;

    /// <summary>The figure on the stand; null while the stand is empty or the model is still loading.</summary>
    public Node? Figure { get; private set; }

    /// <summary>The room for the figure: its width, and its height above the feet.</summary>
    Vector2 Room => new(touch.Size.X, touch.Size.Y / 2 - foot.LocalPosition.Y - Lift);

    public override void Wake() => touch.Node.Events.Drag = (_, delta) => Turn(delta);

    public void ShowPlayer() => ShowHero(HeroLook.OfPlayer());

    /// <summary>Shows a hero. If a hero stands there already, the new figure keeps the angle to which he was turned.</summary>
    public void ShowHero(HeroLook hero)
    {
        if (hero == look) return;
        float angle = look is not null && Figure.Exists ? Figure.LocalAngles.Y : Angle;
        Clear();
        look = hero;
        var body = RoleFigure.Make(hero.Career, hero.Sex);
        Dress(body, hero);
        Put(body, Room.Y / HeroHeight, angle, hero.ClipFolder);
    }

    /// <summary>Loads a model and shows it as large as the stand allows.</summary>
    /// <param name="clipFolder">The folder of the model's clip "idle". Without a folder the model stands still.</param>
    public void ShowModel(string path, string? clipFolder = null) => Load(path, clipFolder, null);

    /// <summary>Shows a mount with the hero in its saddle.</summary>
    public void ShowRider(HeroLook hero, MountPictureVo mount)
    {
        string kind = Path.GetFileName(mount.model);
        Load(mount.model, CharacterAvatar.MountClips + kind, model =>
        {
            var body = RoleFigure.Make(hero.Career, hero.Sex);
            Dress(body, hero);
            body.Attach(Global.GetBindPoint(model, CharacterAvatar.Seat) ?? model);
            (body.LocalScale, body.LocalAngles) = (new(1 / mount.size), default);
            PlayIdle(body, $"{CharacterAvatar.RiderClips}{kind}/{(hero.Sex == Constant.SEX_MALE ? "man" : "woman")}");
        });
    }

    /// <param name="complete">Adds parts to the model before it is measured.</param>
    public void Load(string path, string? clipFolder, Action<Node>? complete)
    {
        Clear();
        int wish = wishes;
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            if (template is null || !Node.Exists || wish != wishes) return;
            var model = template.Create();
            complete?.Invoke(model);
            Put(model, ScaleToFit(model), Angle, clipFolder);
        });
    }

    public void Clear()
    {
        wishes++;
        Figure?.Destroy();
        Figure = null;
        look = null;
    }

    /// <summary>Puts on a figure what the hero wears and holds.</summary>
    public static void Dress(Node body, HeroLook hero)
    {
        HeroFigure.Dress(body, new(hero.Career, hero.Sex, hero.Hair, hero.Face));
        var dresser = body.Add<CharacterPlayerUI>();
        dresser.Enabled = false;
        dresser.setWeaponTexture(hero.Weapon);
        dresser.setArmorTexture(hero.Coat, hero.Fashion, hero.FashionColor, true, hero.Sex);
        if (hero.FashionHair != 0) dresser.setHairTexture((uint)hero.Hair, hero.FashionHair, hero.HairColor, true, hero.Sex);
        if (hero.HairColor != 0) dresser.setHairColor();
        Global.GetBindPoint(body, "v_wing")?.LocalScale = new(WingScale);
        if (hero.Wing != 0) dresser.character_avatar!.installWing(hero.Wing, true);
    }

    void Put(Node figure, float scale, float angle, string? clipFolder)
    {
        Figure = figure;
        foot.LocalAngles = new(-Lean, 0, 0);
        figure.Attach(foot, new(0, Lift, 0));
        figure.LocalScale = new(scale);
        figure.LocalAngles = new(0, angle, 0);
        figure.SetLayer(foot.Layer);
        foreach (var area in figure.All<HitArea>(inactive: true)) area.Enabled = false;
        if (!string.IsNullOrEmpty(clipFolder)) PlayIdle(figure, clipFolder);
    }

    static void PlayIdle(Node figure, string clipFolder)
    {
        var clips = figure.All<ClipPlayer>(inactive: true).FirstOrDefault() ?? figure.Add<ClipPlayer>();
        AnimationManager.Instance.LoadAnimationAys(clips, $"{clipFolder}/{Idle}", Idle, null, true);
        clips.Play(Idle);
    }

    /// <summary>The scale at which the model fits on the stand, however it is turned.</summary>
    float ScaleToFit(Node model)
    {
        model.LocalScale = Vector3.One;
        var reach = new Vector3(0.01f);
        foreach (var part in model.All<MeshPart>())
        {
            if (!part.Mesh.Exists) continue;
            var (low, high) = part.Mesh.Box(part.Node);
            reach = Vector3.Max(reach, Vector3.Max(Vector3.Abs(low), Vector3.Abs(high)));
        }
        float byHeight = Room.Y / reach.Y;
        // People only need to fit by their height. Their models hold a staff sideways, but in the animation it is upright.
        bool person = model.Search("v_task") is not null && model.Search("left_hand") is not null;
        return person ? byHeight : MathF.Min(byHeight, Room.X / 2 / MathF.Max(reach.X, reach.Z));
    }

    void Turn(Vector2 delta)
    {
        if (Figure.Exists) rolRotation.RotateByDrag(Figure, delta);
    }
}
