namespace Qinglan;

/// <summary>The board over a head, with the name and all marks.</summary>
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

    /// <summary>The component whose name the board shows. In a crowd a pool may take the board away and give it to another one.</summary>
    public Component? Owner { get; private set; }

    /// <summary>By how many units the board stands higher to make way for other names.</summary>
    public float Lift { get; set; }

    /// <summary>Prepares the board for a new owner, with nothing but the name.</summary>
    public void Begin(Component owner, string id)
    {
        (Owner, Node.Name, Lift) = (owner, id, 0);
        nameLab.Alpha = guildLab.Alpha = title_text.Alpha = 1;
        foreach (var part in (ReadOnlySpan<Node>)[guildLab.Node, medalTexture, hp, title, teamName, zenyingName.Node, lowBloodSpr])
            part.Active = false;
        // If the last owner was shown as a cart or a beast, the name on the board is still hidden.
        nameLab.Node.Active = true;
        title_effect.DestroyChildren();
        Node.Active = false;
    }

    public void End() => Owner = null;
}
