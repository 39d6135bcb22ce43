namespace Qinglan;

enum hookRange { HR_NONE, HR_SMALL, HR_MIDDLE, HR_LARGE, HR_END }

/// <summary>
/// What the player's character does by itself: it drinks potions and buys new ones, and during an automatic fight it also sells and picks up. The
/// player chooses this in a window, and each role has its own entry in the user's file. The other files of this class read and write these choices,
/// and act on them.
/// </summary>
sealed partial class OnHookSettingManager
{
    public OnHookSettingManager() => ChooseWeakestPotions();

    public static OnHookSettingManager Instance => One<OnHookSettingManager>.Instance;

    // Potions, and the percentage below which they are drunk.
    public uint EatHpMedicineID, EatMpMedicineID, EatFenShenHpMedicineID, EatFenShenMpMedicineID;
    public uint PercentHp, PercentMp, PercentFenShenHp, PercentFenShenMp;
    public bool IsOpenHp = true, IsOpenMp = true, IsOpenFenShenHp = true, IsOpenFenShenMp = true;
    /// <summary>The potion for anger. Its threshold is a fraction from 0 to 1, not a percentage.</summary>
    public uint _eatAngryId;
    public float _AngryPercent;
    public bool _openEatAngry;

    public bool IsAutoBuyMedicine = true, IsAutoSale = true;
    /// <summary>Equipment below this quality is sold.</summary>
    public eItemQuality SelectQuality = eItemQuality.eYellow;

    /// <summary>Whether the player transforms in an automatic fight as soon as his anger suffices.</summary>
    public bool BianShenOption;
    /// <summary>Whether invitations into teams are accepted without a question, whether players of other guilds may invite the player at all, and
    /// whether requests to join his own team are accepted.</summary>
    public bool InviteOption, otherGuildTeamInviteOption, ApplyOption;
    /// <summary>Whether the player returns after a defeat to the place of his fight.</summary>
    public bool DeathOption;
    /// <summary>Whether the player walks to where he touches the ground.</summary>
    public bool PathOption = true;

    // What is picked up. Equipment must fit one of the two rules.
    public bool GoldOpen = true, MedicineOpen = true, StoneOpen = true, OtherItemOpen = true;
    public EquipPickData SelectOne = new(), SelectTwo = new();

    /// <summary>Whether the player fights only around the place where he began; <see cref="eHookRange"/> says how far from it.</summary>
    public bool isFixedRangeHook;
    public hookRange eHookRange { get; set => field = value is > hookRange.HR_NONE and < hookRange.HR_END ? value : hookRange.HR_NONE; }

    /// <summary>For scripts: set by a change of map within the loaded scene, and cleared when the player leaves the world.</summary>
    public bool isSameMap;
    /// <summary>MoveToFlag: the player was killed in an automatic fight, or on his way back to one. AIPathFind: he is on his way back to
    /// it.</summary>
    public bool MoveToFlag, AIPathFind;

    /// <summary>Whether the player walks back to a fight on this map. Passages that lie on his way must not take him along.</summary>
    public bool IsWalkingBack => AIPathFind && Global.autoMap == CharacterPlayer.character_property.getServerMapID()
        && AutoPlay.Goal == Global.autoFightVec;

    public void ChangeFixedRangeHookState(bool on, int range)
    {
        isFixedRangeHook = on;
        eHookRange = (hookRange)range;
    }

    /// <summary>Sets whether the player returns to his fight after a defeat. If he is fighting now, his present place is noted for that.</summary>
    public void ChooseReturn(bool on)
    {
        DeathOption = on;
        if (on && Global.AutoFight) Global.AutoFight = true;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. The potions are reset, as the
    /// next role may have chosen none yet; all other choices stay until its own are read.</summary>
    public void ClearData()
    {
        ChooseWeakestPotions();
        MoveToFlag = AIPathFind = isSameMap = false;
        SearchPoint = default;
        LastSendTime = 0;
        offered.Clear();
        orders.Clear();
        toldOfFullBag = double.NegativeInfinity;
    }

    /// <summary>Returning after a defeat, and walking by touches, are chosen anew after each log-in.</summary>
    public void ForgetChoicesOfHour()
    {
        DeathOption = false;
        PathOption = true;
    }

    void ChooseWeakestPotions()
    {
        EatHpMedicineID = Medicines.HealthPotion;
        EatMpMedicineID = Medicines.ManaPotion;
        EatFenShenHpMedicineID = 2100021;
        EatFenShenMpMedicineID = 2100024;
    }

    /// <summary>For scripts: leads the player back to the place of his fight after a defeat, also on another map.</summary>
    public void MoveToOnHook()
    {
        if ((AIPathFind || DeathOption && MoveToFlag) && Global.autoMap != 0 && Global.autoFightVec != default)
            AutoPlay.ReturnTo(new(Global.autoMap, Global.autoFightVec, TaskManager.Instance.followTask, AutoPlay.Ground));
    }
}
