/*
 * Turns the role table into RoleDataItem rows, which getRoleData looks up by ID: career 2 at level
 * 35 is key 20035.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each level of a career gives. The ID is career * 10000 + level.</summary>
sealed class DataReadRole() : TableReader<RoleDataItem>(columns)
{
    static readonly Columns<RoleDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "upgradeExp", (row, text) => row.upgrade_exp = Long(text) },
        { "maxHP", (row, text) => row.max_hp = Int(text) },
        { "maxMP", (row, text) => row.max_mp = Int(text) },
        { "eFPC_AttackSpeed", (row, text) => row.eFPC_AttackSpeed = Int(text) },
    };

    public RoleDataItem getRoleData(int key) => RowOrNew(key);
}

sealed class RoleDataItem
{
    public int id, petupgradeExp, max_hp, max_mp, attack, defense, fenshen_AddProperty;
    public long upgrade_exp;
    public float eFPC_AttackSpeed;
}
