namespace Qinglan;

// What is shown, as the player has chosen.
sealed partial class SettingManager
{
    /// <summary>How many other players each map can show.</summary>
    public Dictionary<int, SettingVo> DisplayHash { get; } = [];

    public bool IsCameraRotate { get; set; }
    public bool _Player_Name_Show { get; set; }
    public bool _Player_Wing_Show { get; set; }
    public bool _Npc_Name_Show { get; set; }
    public bool _Monster_Name_Show { get; set; }
    public bool _Damage_Num_Show { get; set; }
    public bool _Skill_Effect_Show { get; set; }
    public bool _Other_Effect_Show { get; set; }
    public bool _Floodlight_Show { get; set; }
    public bool _Timer_Shadow_Show { get; set; }
    public bool _High_Frame_Show { get; set; }
    public int _People_Num { get; set; }
    public int _Quality { get; set; }
    public bool _MapEffect { get; set; }

    public void ReadAutoEatHpMedicineCache(List<EatMedicineData>? list) { }
    public void ReadAutoEatMpMedicineCache(List<EatMedicineData>? list) { }
    public void ReadAutoEatAngerMedicineCache(List<EatMedicineData>? list) { }

    /// <summary>The groups of name boards that these settings show or hide.</summary>
    public Node? PlayerNames, MonsterNames, NPCNames, TransportNames;
}
