namespace Qinglan;

/// <summary>A board with a name and its parts.</summary>
sealed class HeadBoard : Overhead
{
    [Child("name")] public Label nameLab = null!;
    [Child("guild")] public Label guildLab = null!;
    [Child("medal")] public Node medalTexture = null!;
    [Child("hp")] public Node hp = null!;
    [Child("hp/fill")] public Image health = null!;
    [Child("title")] public Node title = null!;
    [Child("title/title_text")] public Label title_text = null!;
    [Child("title/title_effect")] public Node title_effect = null!;
    [Child("Single/TeamName")] public Node teamName = null!;
    [Child("Single/ZenYingName")] public Image zenyingName = null!;
    [Child("Single/LowBloodSprite")] public Node lowBloodSpr = null!;

    /// <summary>Whom it names. In a crowd a pool may take it away and give it to another.</summary>
    public Component? Owner { get; private set; }

    /// <summary>Units by which it stands higher, to make way for other names.</summary>
    public float Lift { get; set; }

    /// <summary>As it is for somebody of whom nothing is known.</summary>
    public void Begin(Component owner, string id)
    {
        (Owner, Node.Name, Lift) = (owner, id, 0);
        nameLab.Alpha = guildLab.Alpha = title_text.Alpha = 1;
        foreach (var part in (ReadOnlySpan<Node>)[guildLab.Node, medalTexture, hp, title, teamName, zenyingName.Node, lowBloodSpr])
            part.Active = false;
        // Whoever is shown as a cart or a beast gives his board back without its name.
        nameLab.Node.Active = true;
        title_effect.DestroyChildren();
        Node.Active = false;
    }

    public void End() => Owner = null;
}
