/*
 * Fills one row with the texts and picture that the caller passes, and remembers whether it is
 * locked.
 */
namespace Qinglan;

/// <summary>A row of a list of skills, for scripts.</summary>
sealed class SkillItem : Component
{
    public bool Islock { get; set; }

    public void Display(string icon, string name, string level, string description, bool locked)
    {
        Islock = locked;
        Node.Get<Label>("goldicon").Enabled = locked;
        // A locked row shows the lock picture, whatever icon was passed.
        Node.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(locked ? "skill_lock" : icon);
        Node.Get<Label>("name").Text = name;
        Node.Get<Label>("level").Text = level;
        Node.Get<Label>("description").Text = description;
    }
}
