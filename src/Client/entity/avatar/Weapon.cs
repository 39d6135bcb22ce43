namespace Qinglan;

/// <summary>A component that only scripts may add to a weapon, to give it a sound or a touch area of its own.</summary>
sealed class Weapon : Component
{
    public Character? holder;
    /// <summary>Whether a swing is under way in which the weapon's touch area is switched on.</summary>
    public bool m_bStartSkill;

    public void setHolder(Character character) => holder = character;

    public void playWeaponSound()
    {
        if (AudioManager.Instance.AudioActive) Node.GetOrNull<Sound>()?.Play();
    }
}
