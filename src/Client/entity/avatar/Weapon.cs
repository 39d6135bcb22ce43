namespace Qinglan;

/// <summary>Belongs to the model of a weapon that has a sound of its own, or an area with which it strikes.</summary>
sealed class Weapon : Component
{
    public Character? holder;
    /// <summary>Whether the weapon strikes what it touches.</summary>
    public bool m_bStartSkill;

    public void setHolder(Character character) => holder = character;

    public void playWeaponSound()
    {
        if (AudioManager.Instance.AudioActive) Node.GetOrNull<Sound>()?.Play();
    }
}
