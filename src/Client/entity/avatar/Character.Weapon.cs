namespace Qinglan;

partial class Character
{
    /// <summary>Switches the blade of the weapon on or off, which strikes what it touches. Only players have such weapons.</summary>
    public virtual void SetWeaponAvailable(bool available)
    {
        if (!IsPlayer || Node.All<Weapon>() is not [var weapon, ..]) return;
        if (weapon.Node.GetOrNull<HitBox>() is { } blade) blade.Enabled = available;
        weapon.m_bStartSkill = available;
    }
}
