/*
 * Holds the label that NoticeView fills, and shows or hides its own node.
 */
namespace Qinglan;

/// <summary>The page of text in the notice window.</summary>
sealed class Announcement : Component
{
    public static Announcement? instance;

    [Child("scroll/Label")] public Label text = null!;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public override void OnDestroy()
    {
        // If another page has woken since, the field belongs to that page and must stay.
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void ShowAnnouncement(bool visible) => Global.SetActiveSafe(Node, visible);
}
