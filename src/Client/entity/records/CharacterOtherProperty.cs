namespace Qinglan;

/// <summary>The data of another player in sight, or of an NPC who looks like a player.</summary>
sealed class CharacterOtherProperty : CharacterBaseProperty
{
    public int server_id;
    public string? nick_name;
    public CHARACTER_CAREER career;
    public int sex, weapon, armor, title_id;
    public uint medalID;
    /// <summary>For scripts: the kind and the number of the pet with which the player came into sight; 0 for none.</summary>
    public uint petmodelid;
    public ulong petID;
    // These objects are created when they are first needed, as few players in sight have a pet or a clone.
    public PetDataVo pdv { get => field ??= new(); set; }
    public FenShenDataVo fsv { get => field ??= new(); set; }
    public uint guildID;
    public string? guildName, officeName;
    public BATTLE_MODE fightMode;
    public int faceId;
    /// <summary>The name of another player that is a part of this player's title, such as the name of his teacher.</summary>
    public string masterName = "";

    public bool isShowFashion { get; set; }
    public uint fashionClothId { get; set; }
    public uint fashionHairId { get; set; }
    public ulong fashionClothColor { get; set; }
    public ulong fashionHairColor { get; set; }
    public uint hairId { get; set; }
    public uint fashionWeaponId { get; set; }
    public byte ConvoyQuality { get; set; }
    public int ambitLevel { get; set; }
    public uint faction { get; set; }
    public byte chenghaoId { get; set; }
    public bool ism_u8IsLeader { get; set; }
    /// <summary>A copy of the player's weapon, which this client sets but never reads.</summary>
    public int tmpArtifactWeapon { get; set; }
    public int isArtifact { get; set; }
    public uint _uArtifatExterior { get; set; }
    public uint otherIsMarryState { get; set; }
    public uint uZhuanShengLv { get; set; }
    public uint curUsedTalkID { get; set; }
    public uint curUsedTitleID { get; set; }
    public uint curUsedTitleKuangID { get; set; }

    public void setSeverID(int id) => server_id = id;
    public int getSeverID() => server_id;
    public void setNickName(string name) => nick_name = name;
    public string? getNickName() => nick_name;
    public void setTitleID(int id) => title_id = id;
    public void setCareer(CHARACTER_CAREER value) => career = value;
    public void setSex(int value) => sex = value;
    public void setArmor(int id) => armor = id;
    public bool isDuiZhang() => ism_u8IsLeader;

    public override bool isInServerState(ServerState state) => stateInServer >> (int)state == 1;
    public override int getHPMax() => Math.Max(fightProperty.GetBaseValue(eFighintPropertyCate.eFPC_MaxHP), 0);
    public override int getDefence() => 0;
    public override CHARACTER_CAREER getCareer() => career;
    public override int getSex() => sex;
    public override bool IsDuiZhang() => isDuiZhang();
    public override string? GetName() => nick_name;
    public override int GetInstanceID() => server_id;
    public override long GetInstance64ID() => ObjectId.Player(server_id);

    public override int getWeapon() => weapon;
    public override void setWeapon(int w) => weapon = w;
    public override byte GetChenghao() => chenghaoId;
    public override void SetChenghao(byte id) => chenghaoId = id;
    public override int getArmor() => armor;
    public override uint getFashionClothId() => fashionClothId;
    public override uint getHairId() => hairId;
    public override uint getFashionHairId() => fashionHairId;
    public override int getFaceId() => faceId;
}
