namespace Qinglan;

/// <summary>The numbers of the player's own character, to be written.</summary>
sealed partial class CharacterProperty : CharacterBaseProperty
{
    public int role_id;
    public int server_map_id = -1;

    public int getRoleID() => role_id;

    public long getExperience() => 0;

    /// <summary>-1 until the server has named it.</summary>
    public int getServerMapID() => server_map_id;

    /// <summary>The part of the role's strength that its skills give.</summary>
    public int GetSkillPower() => 0;
}
