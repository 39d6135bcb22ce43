namespace Qinglan;

/// <summary>Shows for a moment what a figure says, in a bubble above its name.</summary>
[Order(200)]
sealed class TalkHubble : Component
{
    const string Bubble = "UI/Template/Chat/ui_chatbubble";
    const float Seconds = 3, PetSeconds = 6, UsualHeight = 0.92f;
    /// <summary>Longer texts are broken into lines.</summary>
    const int LineLength = 13;

    static readonly Vector2 margin = new(24, 14);

    Overhead? bubble;
    LableToFace? faces;
    Image? paper;
    float height;

    public Node? headPanel => bubble.Exists ? bubble.Node : null;

    /// <param name="isPet">Pets, and people at their work, take their time.</param>
    public void initChatHubble(string content, EChatChanel type, bool isPet)
    {
        if (!bubble.Exists && (bubble = Make()) is null) return;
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
        if (!bubble.Exists) return;
        bubble.Follow(Node.WorldPosition + new Vector3(0, height, 0));
        // A bubble is laid out only once it is in sight.
        faces!.PlaceFaces();
        // Nobody could read it under the buttons, nor them.
        var place = bubble.Node.LocalPosition + paper!.Node.LocalPosition;
        paper.Alpha = CoversNames.Cover(new(place.X, place.Y), paper.Size) ? 0 : 1;
    }

    public override void OnDisable() => headPanel?.Destroy();

    Overhead? Make() => Overhead.Make(Bubble, "hubble_" + Node.GetOrNull<Character>()?.GetProperty()?.GetInstanceID());
}
