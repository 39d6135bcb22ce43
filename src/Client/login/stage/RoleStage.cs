namespace Qinglan;

/// <summary>The landscape of the login scene. Its terrace is the stage on which heroes are created and chosen. The ground is
/// a painted map; the figures stand before a second camera that sees them from the painter's angle.</summary>
sealed class RoleStage : Component
{
    const string Ground = "assets/resources/maps/90.trove", Petals = "Effect/Prefab/Scene/petals";
    const float Tilt = 30, Distance = 20, MoveSeconds = 1.1f, UsualShape = 16 / 9f;
    const float FrontScale = 2.45f, RowScale = 1.25f;

    /// <summary>Points on the ground map: the view before the login, the view of the stage, and the place of the chosen hero.</summary>
    static readonly View lake = new(4.5f, 5.25f, 2.05f), terrace = new(4.5f, 2.05f, 1.45f);
    static readonly Vector2 front = new(4.5f, 1.12f);

    readonly record struct View(float X, float Y, float Size);

    static RoleStage? instance;

    [Child("groundCamera")] public Camera groundCamera = null!;
    [Child("figureCamera")] public Camera figureCamera = null!;
    [Child("ground")] public TileLayer ground = null!;
    [Child("heroes")] public Node heroesNode = null!;

    readonly List<StageHero> heroes = [];
    View from = lake, to = lake, now = lake;
    double moveStart;
    Node? petals;
    int side = 1;

    public static RoleStage? Instance => instance.Exists ? instance : null;

    public StageHero? Chosen { get; private set; }

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
        App.Resized += Look;
        LayGround();
        if (Pack.BuiltIn.Has<Template>(Petals)) petals = BundleMemManager.Instance.getTemplateByName(Petals)?.Create(Node);
        petals?.SetLayer(heroesNode.Layer);
        petals?.LocalScale = new(2);
        Look();
    }

    public override void OnDestroy()
    {
        App.Resized -= Look;
        if (ReferenceEquals(instance, this)) instance = null;
    }

    /// <summary>Shows these heroes on the stage in place of the present ones.</summary>
    public void Show(IEnumerable<RoleLook> looks)
    {
        Clear();
        heroes.AddRange(looks.Select(look => StageHero.Enter(look, heroesNode)).OfType<StageHero>());
        for (int i = 0; i < heroes.Count; i++)
        {
            heroes[i].Home = PlaceInRow(i, heroes.Count);
            heroes[i].StandAtHome();
        }
        MoveTo(terrace);
    }

    public void Clear()
    {
        foreach (var hero in heroes) hero.Node.Destroy();
        heroes.Clear();
        Chosen = null;
    }

    /// <summary>Brings a hero to the front, and sends the former one back to its place.</summary>
    public void Choose(int index)
    {
        if (index < 0 || index >= heroes.Count || heroes[index] == Chosen) return;
        Chosen?.GoHome();
        Chosen = heroes[index];
        Chosen.Perform(OnStage(front), FrontScale);
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Open);
    }

    public void Choose(RoleLook look) => Choose(heroes.FindIndex(hero => hero.Look.IsLike(look)));

    /// <summary>Finds the hero under a point of the screen, and returns its index. Null if there is none, or if it is the chosen one.</summary>
    public int? HeroAt(Vector2 screen) =>
        figureCamera.HitAt(screen)?.GetOrNull<StageHero>() is { } hero && hero != Chosen ? heroes.IndexOf(hero) : null;

    public override void Update()
    {
        if (now == to) return;
        float part = Ease.InOut(Math.Clamp((float)(Time.Now - moveStart) / MoveSeconds, 0, 1));
        now = part >= 1 ? to : new(float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part), float.Lerp(from.Size, to.Size, part));
        Look();
    }

    void MoveTo(View view) => (from, to, moveStart) = (now, view, Time.Now);

    void Look()
    {
        groundCamera.Node.LocalPosition = new(now.X, Distance, now.Y);
        var (sin, cos) = MathF.SinCos(Tilt * MathF.PI / 180);
        figureCamera.Node.LocalPosition = OnStage(new(now.X, now.Y)) - new Vector3(0, -sin, cos) * Distance;
        petals?.LocalPosition = OnStage(new(now.X, now.Y));
        groundCamera.Size = figureCamera.Size = SizeFor(App.ScreenSize.X / App.ScreenSize.Y);
    }

    /// <summary>The size of the camera's view. Narrow screens show the same width as usual ones, and wide screens show nothing beyond the edge of the
    /// ground.</summary>
    float SizeFor(float shape) => MathF.Min(now.Size * MathF.Max(UsualShape / shape, 1), side / (2 * shape));

    void LayGround()
    {
        if (Pack.Open(Ground) is not { } tiles) return;
        side = (int)MathF.Sqrt(tiles.Names.Count);
        ground.Resize(side, side);
        for (int i = 0; i < side * side; i++) ground[i % side, i / side] = tiles.Load<Texture>($"TILE_{i + 1:00}");
    }

    /// <summary>Converts a point of the ground map to a place for a figure. The map is painted at an angle, so one step up the map is two steps into
    /// the depth for the figures.</summary>
    static Vector3 OnStage(Vector2 map) => new(map.X, 0, map.Y * 2);

    /// <summary>Places the heroes in a shallow arc behind the front. The arc has an even number of places, so that its middle stays free and nobody
    /// hides behind the chosen hero.</summary>
    static (Vector3, float, float) PlaceInRow(int index, int count)
    {
        const float gap = 0.42f, depth = 0.45f;
        int places = count + count % 2;
        float width = places > 2 ? 1.14f : 0.95f;
        float side = index * 2f / (places - 1) - 1;
        float x = MathF.Sign(side) * (gap + MathF.Abs(side) * (width - gap));
        return (OnStage(new(front.X + x, 2.4f - depth * side * side)), RowScale, 180 + side * 25);
    }
}
