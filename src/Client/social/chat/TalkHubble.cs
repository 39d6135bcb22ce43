namespace Qinglan;

/// <summary>Shows for a moment what a figure says, in a bubble above its name.</summary>
[Order(200)]
sealed class TalkHubble : Component
{
    const string Bubble = "UI/Template/Chat/ui_chatbubble";
    const float Seconds = 3, PetSeconds = 6, UsualHeight = 0.92f;
    /// <summary>Longer texts are broken into lines, and the longest into longer ones: there is little room between a head and the buttons.</summary>
    const int LineLength = 13, MostLines = 4;

    /// <summary>Units between two bubbles, with room for the tail of the upper one; by how many one moves in a second; and the least between
    /// its corner and its tail, which stays over the head.</summary>
    const float Gap = 10, MoveSpeed = 160, Corner = 18;
    /// <summary>Units by which a bubble may sink over the name. Only the player's own may hide a face, as he must see each of his lines, also
    /// from the back of a dragon.</summary>
    const float OverName = 30, OverFace = 160;
    /// <summary>Seconds for which a bubble that had no room must have had some before it is shown again: over a galloping mount it has a little
    /// at each bound. And how fast it comes and goes.</summary>
    const float Rest = 0.7f, FadeSpeed = 6;

    static readonly Vector2 margin = new(24, 14);
    /// <summary>Where a bubble looks for room, seen from its usual place, the nearest first.</summary>
    static readonly Vector2[] places =
        [.. from x in Enumerable.Range(-20, 41)
            from y in Enumerable.Range(-16, 38)
            orderby Math.Abs(x) + (y < 0 ? -4 * y : y)
            select 10 * new Vector2(x, y)];
    /// <summary>Whose bubbles are up: the player, then the others, the latest first. Each makes way for those before him.</summary>
    static readonly List<TalkHubble> speakers = [];
    /// <summary>What the present bubble makes way for.</summary>
    static readonly List<(Vector2 Middle, Vector2 Size)> obstacles = [];

    Character? speaker;
    Overhead? bubble;
    LableToFace? faces;
    Image? paper;
    float height;
    /// <summary>How far from its usual place it is to stand, and does on its way there.</summary>
    Vector2 place;
    Vector2? shift;
    /// <summary>When it last had no room.</summary>
    double crowdedAt;
    /// <summary>Where it is to stand on the screen; null while it cannot be read.</summary>
    (Vector2 Middle, Vector2 Size)? area;

    public Node? headPanel => bubble.Exists ? bubble.Node : null;

    public override void Wake() => speaker = Node.GetOrNull<Character>();

    /// <param name="isPet">Pets, and people at their work, take their time.</param>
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
        // Lines of about equal length, with room for a mark that must not begin a line.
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
        // A bubble is laid out only once it is in sight.
        faces!.PlaceFaces();
        // Nobody could read it under the buttons, though its edge may lie there. Whoever is not seen is not heard.
        area = bubble.Node.Active && speaker is not { IsSeen: false } ? KeepClear() : null;
        float step = FadeSpeed * Time.Delta;
        paper!.Alpha += Math.Clamp((area is null ? 0 : 1) - paper.Alpha, -step, step);
    }

    public override void OnDisable()
    {
        speakers.Remove(this);
        headPanel?.Destroy();
    }

    /// <summary>Moves aside from the buttons, and from the bubbles of those who go before him. Null if there is no room near the head; the
    /// player's own stays then where it is.</summary>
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

    /// <summary>It stays where it is as long as it can.</summary>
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
