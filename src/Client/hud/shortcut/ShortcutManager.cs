namespace Qinglan;

/// <summary>Uses skills, transforms the player, and switches the automatic fight on and off.</summary>
sealed partial class ShortcutManager
{
    public static ShortcutManager Instance => One<ShortcutManager>.Instance;

    readonly GCAskBianShen _askBianShen = new();
    bool _angerUnClock;

    /// <summary>For scripts: whether the skill bar has been created since the login.</summary>
    public bool bDisplayedSkill;

    /// <summary>Whether the player's anger is full, so that he can be transformed.</summary>
    public bool AngerUnClock
    {
        get => _angerUnClock;
        set
        {
            _angerUnClock = value;
            Gate.instance.sendNotification(MsgConstant.MSG_BIAN_SHEN_UPDATE_FUNCTION);
        }
    }

    /// <summary>Switches the automatic fight on or off.</summary>
    /// <param name="changesScene">Whether the game itself asks for this, and not the player by an action.</param>
    /// <param name="strikes">Whether the player takes part in the fight by hand.</param>
    public void ChangeFightAutoState(bool auto, bool changesScene, bool strikes = false)
    {
        if (!auto && !changesScene)
        {
            // Rest comes first, as it needs the plans of the automatic fight, which Drop clears.
            AutoPlay.Rest(strikes);
            AutoPlay.Drop();
        }
        BtnAutoFightMsg.ChangeFightState(auto ? BtnAutoFightMsg.AutoFightState.Auto : BtnAutoFightMsg.AutoFightState.Hand, changesScene);
    }

    public bool CheckAngerBianShenFunctionOpen() => FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.BianShen, false);

    /// <returns>False if the player can't be transformed now.</returns>
    public bool SendAskBianShen()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || me.IsHelpless || me.HasBuff(BUFF_TYPE.BT_FOLLOWER_MOUNT)
            || !Global.InDamageSyncMap() || !CheckAngerBianShenFunctionOpen()) return false;
        _askBianShen.Send();
        return true;
    }

    public void SendUseSkill(int id)
    {
        if (id != 0) CharacterPlayer.sPlayerMe?.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_SKILL, id);
    }

    /// <summary>Puts a medicine of the bag on its button.</summary>
    public void SetShortUseMedicineByItemId(uint id)
    {
        var items = ItemManager.GetInstance();
        if (items.GetTemplateByTempId(id) is not { id: not 0 } item) return;
        if (CharacterPlayer.character_property.getLevel() < item.usedLevel) ViewHelper.DisplayMessageLanguage("msg_use_not_enough_level");
        else if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Medicine, false))
            ViewHelper.DisplayMessageLanguage("msg_shortcut_medicine_not_enough_level");
        else if (items.GetItemNumById(id) is > 0 and var count)
        {
            Gate.instance.sendNotification(MsgConstant.MSG_DISPLAY_BTN_MEDICINE, new MedicineItemData { id = id, num = (int)count });
            ViewHelper.DisplayMessageLanguage("msg_shortcut_medicine_success");
        }
    }
}
