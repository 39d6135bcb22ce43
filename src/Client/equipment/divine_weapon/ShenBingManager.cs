using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's divine weapon as the server last told it, and the avatars of other players. An avatar in use is seen in
/// place of the worn weapon. The logout resets nothing: every login brings the whole state.</summary>
sealed class ShenBingManager
{
    /// <summary>The number of elements: metal, wood, water, fire and earth, in this order. Sharpening numbers them differently.</summary>
    public const int Elements = 5;

    public static ShenBingManager Instance => One<ShenBingManager>.Instance;

    /// <summary>True once the player has composed the weapon.</summary>
    public bool bOpen;
    /// <summary>The weapon's degree of strengthening, its level, and its breakthroughs.</summary>
    public uint uLevel1, uLevel2, uLevel4;
    /// <summary>How far each element is refined.</summary>
    public uint[] uLevel3 = new uint[Elements];
    /// <summary>A bit for each avatar that is unlocked.</summary>
    public ulong uExterior;
    /// <summary>The avatar in use; 0 for none.</summary>
    public uint uArtifatExterior;
    /// <summary>The avatars that other roles use, by role ID.</summary>
    public readonly Dictionary<uint, uint> dOtherArtifactAvater = [];

    /// <summary>The role's level from which the divine weapon can be had.</summary>
    public int openValue => FastOpenManager.Instance.FastOpenHash.GetValueOrDefault(FunctionName.Shenbing)?.Value ?? 0;

    /// <summary>For scripts: the highest level of each element.</summary>
    public int[] BldPwrMaxLvls =>
    [
        .. Enumerable.Range(1, Elements).Select(type =>
            Tables.readShenbingXuelian.getData().Values.Where(row => row.type == type).Max(row => (int?)row.level) ?? 0),
    ];

    static ConfigDataManager Tables => ConfigDataManager.GetInstance();

    /// <param name="opened">Called with the window once it is open.</param>
    public void openWindow(Action<ShenBingView>? opened = null)
    {
        UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowAsy(ShenBingView.Window, complete: opened));
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    public void AskShengbing(int type, int Param1) => new GCAskShenbing { u8Type = (byte)type, u32Param1 = (byte)Param1 }.Send();

    public ShenbingHuanhuaVo? GetShenBingHuanHuaVo(int key) => Tables.readShenbingHuanhua.GetShenbingHuanhuaVo(key);

    public void SetState(NotifyShenbing state)
    {
        bool grew = (state.bOpen, state.uLevel2, state.uLevel4) != (bOpen, uLevel2, uLevel4) || !state.uLevel3.SequenceEqual(uLevel3);
        // The result of strengthening has sounds of its own.
        if (grew && ShenBingView._instance.Exists) AudioManager.Instance.PlayResult(succeeded: true);
        bOpen = state.bOpen;
        uLevel1 = state.uLevel1;
        uLevel2 = state.uLevel2;
        uLevel3 = state.uLevel3;
        uLevel4 = state.uLevel4;
        uExterior = state.uExterior;
        uArtifatExterior = state.uArtifatExterior;
        Gate.Send(MSG_GUILD_DISPLAY_TABLE, Table.Table1);
        Gate.Send(MSG_UPDATE_DONATEINFO);
        Gate.Send(MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE);
        UpdateHuanhuaModel(state.Weapon);
        PowerManager.Instance.OpenWindow();
        ShenBingView._instance?.UpdateShenbingView();
    }

    /// <param name="weapon">The weapon that the role wears.</param>
    public void SetAvatar(uint role, uint avatar, uint weapon)
    {
        if (role != CharacterPlayer.character_property.role_id)
        {
            dOtherArtifactAvater[role] = avatar;
            ArmOther(role, avatar, weapon);
            return;
        }
        uArtifatExterior = avatar;
        if (ShenBingView._instance is not { } view) return;
        UpdateHuanhuaModel(weapon);
        view.ShowAvatarChange();
    }

    /// <param name="swordId">The worn weapon, which is seen unless an avatar is in use; 0 for none.</param>
    public void UpdateHuanhuaModel(uint swordId)
    {
        var me = CharacterPlayer.character_property;
        me.setWeapon((int)GSNotifyRoleAppear.ShownWeapon(uArtifatExterior, swordId));
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.equipItem(me);
    }

    /// <summary>For scripts: shows the known avatar of another role again.</summary>
    public void SetOtherWeapon(uint id)
    {
        uint avatar = dOtherArtifactAvater.GetValueOrDefault(id);
        if (GSNotifyRoleAppear.ArtifactWeapon(avatar) is not null && PlayerManager.Instance.getPlayerOther((int)id)?.SGcharacter_other_property is { } record)
            ArmOther(id, avatar, (uint)record.weapon);
    }

    static void ArmOther(uint role, uint avatar, uint weapon)
    {
        if (PlayerManager.Instance.getPlayerOther((int)role) is not { SGcharacter_other_property: { } record } player) return;
        if (GSNotifyRoleAppear.ArtifactWeapon(avatar) is { } shown)
            (record.tmpArtifactWeapon, record.weapon, record._uArtifatExterior) = (record.weapon, weapon == 0 ? 0 : (int)shown, avatar);
        else (record.weapon, record._uArtifatExterior) = (record.weapon == 0 ? 0 : (int)weapon, 0);
        player.equipItem(record);
    }
}
