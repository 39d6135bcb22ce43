namespace Qinglan;

/// <summary>Shows a line that a figure says in a bubble above its name, for a few seconds.</summary>
[Order(200)]
sealed class TalkHubble : Component
{
    const string Bubble = "UI/Template/Chat/ui_chatbubble";
    const float Seconds = 3, PetSeconds = 6, UsualHeight = 0.92f;
    /// <summary>The number of characters in a line of a bubble, and the most lines. Texts with even more characters get longer lines, as there is
    /// little room between a figure's head and the buttons.</summary>
    const int LineLength = 13, MostLines = 4;

    /// <summary>In units: the gap between two bubbles, which leaves room for the tail of the upper one; the distance that a bubble moves in a second;
    /// and the least distance between a bubble's corner and its tail, which always stays above the figure's head.</summary>
    const float Gap = 10, MoveSpeed = 160, Corner = 18;
    /// <summary>The number of units by which a bubble may move down over the figure's name, and over its face. Only the player's own bubble may cover
    /// a face, as he must be able to read all of his lines.</summary>
    const float OverName = 30, OverFace = 160;
    /// <summary>Seconds for which a bubble stays hidden after it last had no room, so that it does not flicker, for example above a galloping mount.
    /// And the speed at which bubbles fade in and out.</summary>
    const float Rest = 0.7f, FadeSpeed = 6;

    static readonly Vector2 margin = new(24, 14);
    /// <summary>The offsets from its usual place at which a bubble looks for room, the nearest first.</summary>
    static readonly Vector2[] places =
        [.. from x in Enumerable.Range(-20, 41)
            from y in Enumerable.Range(-16, 38)
            orderby Math.Abs(x) + (y < 0 ? -4 * y : y)
            select 10 * new Vector2(x, y)];
    /// <summary>The figures whose bubbles are shown: first the player, then the others, beginning with the latest speaker. A bubble makes way for the
    /// bubbles of all figures before its own.</summary>
    static readonly List<TalkHubble> speakers = [];
    /// <summary>The areas that the bubble must avoid while its place is computed.</summary>
    static readonly List<(Vector2 Middle, Vector2 Size)> obstacles = [];

    Character? speaker;
    Overhead? bubble;
    LableToFace? faces;
    Image? paper;
    float height;
    /// <summary>The offset from its usual place to which the bubble moves. The next field is its offset at the moment.</summary>
    Vector2 place;
    Vector2? shift;
    /// <summary>The time at which the bubble last had no room.</summary>
    double crowdedAt;
    /// <summary>The area of the screen to which the bubble moves; null while nobody can read the bubble.</summary>
    (Vector2 Middle, Vector2 Size)? area;

    public Node? headPanel => bubble.Exists ? bubble.Node : null;

    public override void Wake() => speaker = Node.GetOrNull<Character>();

    /// <param name="isPet">True for pets and NPCs, whose bubbles stay longer than those of players.</param>
    public void initChatHubble(string content, EChatChanel type, bool isPet)
    {
        if (!bubble.Exists)
        {
            if ((bubble = Make()) is null) return;
            paper = bubble.Node.Get<Image>("chat");
            (paper.Alpha, area) = (0, null);
        }
        (place, shift, crowdedAt) = (default, null, double.MinValue);
        speakers.Remove(this);
        speakers.Insert(speakers is [{ speaker: CharacterPlayer }, ..] ? 1 : 0, this);
        var label = bubble.Node.Get<Label>("chat/Label");
        label.Text = content;
        faces = label.Node.Get<LableToFace>();
        faces.TextToFace();
        int length = TalkManager.Plain(label.Text).Length;
        // All lines get about the same length, with room for a punctuation mark that must not begin a line.
        int lines = Math.Clamp((length + LineLength - 1) / LineLength, 1, MostLines);
        label.Size = new(((length + lines - 1) / lines + 1.5f) * label.FontSize, float.NaN);
        paper!.Size = label.PrintedSize + margin;
        height = BoardPool.HeightOver(Node, UsualHeight);
        waiforDestroy(isPet ? PetSeconds : Seconds);
    }

    public void waiforDestroy(float seconds) => headPanel?.GetOrAdd<UIHeadBoard>().DelayDestroy(this, seconds);

    public override void LateUpdate()
    {
        if (!bubble.Exists)
        {
            speakers.Remove(this);
            return;
        }
        bubble.Follow(Node.WorldPosition + new Vector3(0, height, 0));
        // The label gets its final layout only when the bubble comes into sight, so the faces are placed in each frame.
        faces!.PlaceFaces();
        // A bubble behind the buttons could not be read, though its edge may reach there. The bubble of a hidden figure is hidden too.
        area = bubble.Node.Active && speaker is not { IsSeen: false } ? KeepClear() : null;
        float step = FadeSpeed * Time.Delta;
        paper!.Alpha += Math.Clamp((area is null ? 0 : 1) - paper.Alpha, -step, step);
    }

    public override void OnDisable()
    {
        speakers.Remove(this);
        headPanel?.Destroy();
    }

    /// <summary>Moves the bubble away from the buttons, and from the bubbles with a higher priority, and returns its area. If there is no room near
    /// the figure's head, the result is null; the player's own bubble then stays where it is.</summary>
    (Vector2 Middle, Vector2 Size)? KeepClear()
    {
        var at = bubble!.Node.LocalPosition + paper!.Node.LocalPosition;
        var (size, middle) = (paper.Size, new Vector2(at.X, at.Y) + (new Vector2(0.5f) - paper.Pivot) * paper.Size);
        bool isOwn = speaker is CharacterPlayer;
        obstacles.Clear();
        CoversNames.AddPlaces(obstacles);
        foreach (var other in speakers)
        {
            if (other == this) break;
            if (other.area is var (its, own)) obstacles.Add((its, own + margin + new Vector2(0, 2 * Gap)));
        }

        if (FindRoom(middle, size, isOwn ? OverFace : OverName) is { } free) place = free;
        else if (!isOwn) crowdedAt = Time.Now;

        var way = place - (shift ?? place);
        float step = MoveSpeed * Time.Delta;
        var now = way.Length() <= step ? place : place - way + Vector2.Normalize(way) * step;
        shift = now;
        bubble.Node.LocalPosition += new Vector3(now, 0);
        var tail = bubble.Node.Find("chat/Sprite");
        tail.LocalPosition = tail.LocalPosition with { X = -now.X };
        return Time.Now - crowdedAt < Rest ? null : (middle + place, size);
    }

    /// <summary>Finds an offset at which the bubble has room; null if there is none. The bubble keeps its current offset as long as there is
    /// room.</summary>
    Vector2? FindRoom(Vector2 middle, Vector2 size, float lowest)
    {
        var edge = (App.ScreenSize / UIManager.Instance.PixelsPerUnit - size) / 2;
        float side = MathF.Max(size.X / 2 - Corner, 0);
        if (IsFree(place)) return place;
        foreach (var other in places)
            if (IsFree(other)) return other;
        return null;

        bool IsFree(Vector2 aside)
        {
            var there = middle + aside;
            if (MathF.Abs(aside.X) > side || -aside.Y > lowest || Vector2.GreaterThanAny(Vector2.Abs(there), edge)) return false;
            foreach (var (its, own) in obstacles)
                if (Vector2.LessThanAll(Vector2.Abs(its - there), (own + size - margin) / 2)) return false;
            return true;
        }
    }

    Overhead? Make() => Overhead.Make(Bubble, "hubble_" + speaker?.GetProperty()?.GetInstanceID());
}
