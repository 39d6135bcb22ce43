using System.Text.Json.Serialization;

namespace Qinglan;

/// <summary>What one role has chosen; each list of the user file holds one entry for a role.</summary>
interface IRoleChoice
{
    int Role { get; }
}

/// <summary>A potion that a role drinks automatically when its health, mana or anger falls below a percentage.</summary>
sealed class AutoUseData : IRoleChoice
{
    public int RoleId;
    public uint MedicineId, Percent;
    public bool IsOpen = true;
    int IRoleChoice.Role => RoleId;
}

sealed class AutoBuyData : IRoleChoice
{
    public int RoleId;
    public bool IsOpen = true;
    int IRoleChoice.Role => RoleId;
}

sealed class AutoSaleData : IRoleChoice
{
    public int RoleId;
    public bool IsOpen = true;
    public eItemQuality ItemQuality = eItemQuality.eYellow;
    int IRoleChoice.Role => RoleId;
}

sealed class OtherSettingData : IRoleChoice
{
    public int RoleId;
    public bool BianShen, InviteOpen, ApplyOpen;
    public bool DeathOpen = true;
    public bool PathOpen;
    public bool otherGuildTeamInvite = true;
    int IRoleChoice.Role => RoleId;
}

/// <summary>What a role picks up from the ground automatically.</summary>
sealed class PickSettingData : IRoleChoice
{
    public int RoleId;
    public bool GoldOpen = true, MedicineOpen = true, StoneOpen = true, OtherItemOpen = true;
    public EquipPickData Select_One = new() { IsSelect = true }, Select_Two = new();
    int IRoleChoice.Role => RoleId;
}

sealed class EquipPickData
{
    public bool IsSelect;
    public int Level = 40;
    public eItemQuality ItemQuality = eItemQuality.eWhite;
}

sealed class EatMedicineData : IRoleChoice
{
    public int RoleId;
    public uint MedicineID;
    /// <summary>True if the player has chosen the potion himself. Older files lack this value, and may hold a potion that was put on the button
    /// automatically.</summary>
    public bool ByHand;
    int IRoleChoice.Role => RoleId;
}

sealed class FixedRangeHookData : IRoleChoice
{
    public int roleId;
    public bool isFixedRangeHook;
    public uint hookRange;
    int IRoleChoice.Role => roleId;
}

sealed class AccountData
{
    /// <summary>The kind of account: 1 if it belongs to the game itself, and not to a channel.</summary>
    public int type;
    public string? userName;
    [JsonConverter(typeof(ProtectedText))] public string? userPassword;
    public bool isTryPlayer;
    public int updateState;
    public string? zs_name, yzh_name;
    public bool isBindPhone;
}
