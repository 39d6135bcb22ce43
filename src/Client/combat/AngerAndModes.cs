namespace Qinglan;

/// <summary>The player's anger. At its maximum the player can transform.</summary>
[ServerMessage(eG2CType.GSNotifyAngryValue)]
sealed class NotifyAngryValue : ServerMessage
{
    byte anger;

    protected override void Read(ref FrameReader r) => anger = r.U8();

    protected override void Apply()
    {
        var me = CharacterPlayer.character_property;
        me.SetAngerValue(anger);
        ShortcutManager.Instance.AngerUnClock = anger >= me.GetMaxAngerValue();
    }
}

/// <summary>A player has changed his mode of fighting, which decides whom he may attack.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyChangeMode)]
sealed class NotifyModeChange : ServerMessage
{
    static readonly string[] announcements =
    [
        "[00ff00]当前PK模式为：和平[-]", "[ff0000]当前PK模式为：自由[-]", "[0000ff]当前PK模式为：善恶[-]",
        "[0000ff]当前PK模式为：帮派[-]", "[0000ff]当前PK模式为：同盟[-]", "[0000ff]当前PK模式为：阵营[-]",
    ];

    byte mode;
    int role;

    protected override void Read(ref FrameReader r) => (mode, role) = (r.U8(), r.I32());

    protected override void Apply()
    {
        var me = CharacterPlayer.character_property;
        if (PlayerManager.Instance.getPlayerOther(role)?.GetProperty() is CharacterOtherProperty other) other.fightMode = (BATTLE_MODE)mode;
        else if (role == me.getRoleID())
        {
            me.FightMode = (BATTLE_MODE)mode;
            me.resetModeChangeTime();
            if (mode >= announcements.Length) return;
            TopLeftView.instance?.changeStateName();
            FloatMessage.GetInstance().PlayNewFloatMessage(
                LanguageManager.GetText(announcements[mode]), isError: true, UIManager.Instance.getRootTrans(), isTopTop: false);
        }
    }
}

/// <summary>Asks the server to clear the player's guilt for his kills, at a price.</summary>
sealed class ClearPkValueReq() : ClientRequest(eC2GType.GC_GCClearPkValueReq);

sealed class GCOutJailReq() : ClientRequest(eC2GType.G2C_GCOutJailReq);

/// <summary>For layouts of scripts: marks the widget of the transformation.</summary>
sealed class AngerChangeBodyItem : Component;

/// <summary>For layouts of scripts: one of the degrees of difficulty that a window offers. Scripts hear of the choice.</summary>
sealed class UiFight : Component
{
    public Global.eFightLevel fightLevel;

    public override void Wake() => Node.Events.Select += (_, selected) =>
    {
        if (selected) OnSelect();
    };

    public void OnSelect() => EDispatcher.GetInstance().OnSelectFightLevel(fightLevel);
}
