namespace Qinglan;

/// <summary>Shows for a moment what a figure says, in a bubble above its name.</summary>
[Order(200)]
sealed class TalkHubble : Component
{
    const string Bubble = "UI/Template/Chat/ui_chatbubble";
    const float Seconds = 3, PetSeconds = 6, UsualHeight = 0.92f;
    /// <summary>Longer texts are broken into lines.</summary>
    const int LineLength = 13;

    /// <summary>Units between two bubbles, with room for the tail of the upper one; and by how many one moves in a second.</summary>
    const float Gap = 10, MoveSpeed = 160;

    static readonly Vector2 margin = new(24, 14);
    /// <summary>Whose bubbles are up. The latest comes first and keeps his place; the others rise above him.</summary>
    static readonly List<TalkHubble> speakers = [];

    Character? speaker;
    Overhead? bubble;
    LableToFace? faces;
    Image? paper;
    float height;
    float? lift;
    /// <summary>Null while it cannot be read.</summary>
    (Vector2 Middle, Vector2 Size)? area;

    public Node? headPanel => bubble.Exists ? bubble.Node : null;

    public override void Wake() => speaker = Node.GetOrNull<Character>();

    /// <param name="isPet">Pets, and people at their work, take their time.</param>
    public void initChatHubble(string content, EChatChanel type, bool isPet)
    {
        if (!bubble.Exists)
        {
            if ((bubble = Make()) is null) return;
            (lift, area) = (null, null);
        }
        speakers.Remove(this);
        speakers.Insert(0, this);
        var label = bubble.Node.Get<Label>("chat/Label");
        label.Text = content;
        faces = label.Node.Get<LableToFace>();
        faces.TextToFace();
        int length = TalkManager.Plain(label.Text).Length;
        // Lines of about equal length, with room for a mark that must not begin a line.
        int lines = Math.Max((length + LineLength - 1) / LineLength, 1);
        label.Size = new(((length + lines - 1) / lines + 1.5f) * label.FontSize, float.NaN);
        paper = bubble.Node.Get<Image>("chat");
        paper.Size = label.PrintedSize + margin;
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
        var (middle, size) = KeepClear();
        // Nobody could read it under the buttons, though its edge may lie there. Whoever is not seen is not heard.
        bool legible = bubble.Node.Active && speaker is not { IsSeen: false } && !CoversNames.Cover(middle, size - margin);
        (paper!.Alpha, area) = (legible ? 1 : 0, legible ? (middle, size) : null);
    }

    public override void OnDisable()
    {
        speakers.Remove(this);
        headPanel?.Destroy();
    }

    /// <summary>Of the bubbles of those who have spoken later and stand close by.</summary>
    (Vector2 Middle, Vector2 Size) KeepClear()
    {
        var at = bubble!.Node.LocalPosition + paper!.Node.LocalPosition;
        var (size, middle) = (paper.Size, new Vector2(at.X, at.Y) + (new Vector2(0.5f) - paper.Pivot) * paper.Size);
        float goal = 0;
        for (int i = 0; i < speakers.Count && speakers[i] != this; i++)
        {
            if (speakers[i].area is not var (other, its)) continue;
            var room = (its + size) / 2 + new Vector2(0, Gap);
            float above = other.Y + room.Y - middle.Y;
            if (above <= goal || !Vector2.LessThanAll(Vector2.Abs(other - middle - new Vector2(0, goal)), room)) continue;
            (goal, i) = (above, -1);
        }
        float step = MoveSpeed * Time.Delta, now = lift ?? goal;
        lift = now += Math.Clamp(goal - now, -step, step);
        if (now > 0) bubble.Node.LocalPosition += new Vector3(0, now, 0);
        return (middle + new Vector2(0, now), size);
    }

    Overhead? Make() => Overhead.Make(Bubble, "hubble_" + speaker?.GetProperty()?.GetInstanceID());
}
