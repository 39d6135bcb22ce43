namespace Qinglan;

partial class Character
{
    /// <summary>Switches the touch area of a player's weapon on or off. The game's own weapons have none; only scripts may add one.</summary>
    public virtual void SetWeaponAvailable(bool available)
    {
        if (!IsPlayer || Node.All<Weapon>() is not [var weapon, ..]) return;
        if (weapon.Node.GetOrNull<HitBox>() is { } blade) blade.Enabled = available;
        weapon.m_bStartSkill = available;
    }
}
