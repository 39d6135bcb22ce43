namespace Qinglan;

/// <summary>Plays the frames of a sheet once on its quad, and then removes its node.</summary>
sealed class SpriteMesh : Component
{
    /// <summary>The number of columns, of rows, and of all frames.</summary>
    public int u_num = 1, v_num = 1, sprite_num = 1;
    /// <summary>Frames in a second.</summary>
    public float speed = 1;

    float counter;

    /// <summary>The upper left corner of a frame, counted from the sheet's lower left.</summary>
    public static Vector2 OffsetOf(int index, int columns, int rows) => new(index % columns / (float)columns, 1 - index / columns / (float)rows);

    public override void Update()
    {
        int index = (int)(counter += Time.Delta * speed);
        if (index >= sprite_num) Node.DestroyLater();
        else if (Node.GetOrNull<Quad>() is { } sheet)
        {
            sheet.Share = new(1f / u_num, 1f / v_num);
            sheet.Offset = OffsetOf(index, u_num, v_num) - new Vector2(0, sheet.Share.Y);
        }
    }
}

/// <summary>Shows numbered pictures on its quad in turn, without end.</summary>
sealed class WaterBase3 : Component
{
    public int sprite_num = 80;
    /// <summary>Pictures in a second.</summary>
    public float speed = 6;
    /// <summary>The path of each picture without its number, which has two digits and counts from 1.</summary>
    public string prefix = "UI/Texture/texiao/water/WATER_";

    Texture?[] texture_list = [];
    float counter;

    public override void Start() => texture_list = [.. Enumerable.Range(1, sprite_num).Select(i => Pack.BuiltIn.Load<Texture>($"{prefix}{i:00}"))];

    public override void Update()
    {
        if (texture_list.Length == 0) return;
        counter = (counter + Time.Delta * speed) % texture_list.Length;
        Node.GetOrNull<Quad>()?.Texture = texture_list[(int)counter];
    }
}

/// <summary>Scrolls the texture of its quad or mesh, also while the game is paused.</summary>
class UVAnim : Component
{
    public Vector2 dir, Direction;
    public float speed;

    public override void Update()
    {
        dir += Direction * (Time.RealDelta * speed);
        dir -= Vector2.Round(dir, MidpointRounding.ToNegativeInfinity);
        Node.GetOrNull<Quad>()?.Offset = dir;
        Node.GetOrNull<MeshPart>()?.Material.Offset = dir;
    }
}

/// <summary>Scrolls a texture like its base class, but switches itself off if its node has neither a quad nor a mesh.</summary>
sealed class UVAnim1 : UVAnim
{
    public override void Start() => Enabled = Node.GetOrNull<Visual>() is Quad or MeshPart;
}
