namespace Qinglan;

/// <summary>Uses skills, transforms the player, and switches fighting by itself on and off.</summary>
sealed partial class ShortcutManager
{
    const int Transformation = 900601;

    public static ShortcutManager Instance => One<ShortcutManager>.Instance;

    readonly GCAskBianShen _askBianShen = new();
    bool _angerUnClock;

    public bool bDisplayedSkill;

    /// <summary>The player can be transformed.</summary>
    public bool AngerUnClock
    {
        get => _angerUnClock;
        set
        {
            _angerUnClock = value;
            Gate.instance.sendNotification(MsgConstant.MSG_BIAN_SHEN_UPDATE_FUNCTION);
        }
    }

    public bool CheckAngerBianShenFunctionOpen() => FastOpenManager.Instance.CheckFunctionIsOpen(Transformation, false);

    public void SendAskBianShen()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || me.HasBuff(BUFF_TYPE.BT_DIZZY) || me.HasBuff(BUFF_TYPE.BT_FOLLOWER_MOUNT)
            || !Global.InDamageSyncMap() || !CheckAngerBianShenFunctionOpen()) return;
        _askBianShen.Send();
    }

    public void SendUseSkill(int id)
    {
        if (id != 0) CharacterPlayer.sPlayerMe?.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_SKILL, id);
    }
}
