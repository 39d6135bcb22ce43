namespace Qinglan;

partial class Character
{
    /// <summary>Only players have weapons that can be switched.</summary>
    public virtual void SetWeaponAvailable(bool available)
    {
        if (!IsPlayer || Node.All<Weapon>() is not [var weapon, ..]) return;
        if (weapon.Node.GetOrNull<HitBox>() is { } blade) blade.Enabled = available;
        weapon.m_bStartSkill = available;
    }
}
