namespace Qinglan;

/// <summary>A figure that is shown in the place of a player. It is where he is, and stands and runs as he does.</summary>
abstract class Carrier(CharacterType type) : Character
{
    const string FAIRY_IDLE = "idle", FAIRY_RUN = "run";

    readonly PetProperty record = new();

    /// <summary>The player who is shown as this figure.</summary>
    public Character? owner;
    /// <summary>The clip that was chosen last.</summary>
    public ClipState? state;

    public override PetProperty GetProperty() => record;

    public override void Wake() => init();

    public override void init()
    {
        character_type = type;
        record.SetPropertyOwner(this);
        base.init();
    }

    public override void Update()
    {
        if (!owner.Exists) return;
        mirroPos = owner.mirroPos;
        Position = Global.Convert3DCamera(mirroPos, 0);
        // The player's pace may change with each step.
        if (state is { Name: FAIRY_RUN }) state.Speed = owner.getCurAppearSpeed();
    }

    /// <summary>Plays a clip in step with the rider's own clip. False if the figure has no such clip.</summary>
    public bool changeState(string name)
    {
        if (getAnimation(name) is not { } clip) return false;
        state = clip;
        if (!owner.Exists && type == CharacterType.CT_FAIRY) return true;
        SG_animation!.Play(name);
        if (!owner.Exists || name == FAIRY_IDLE) return true;
        clip.Speed = owner.getCurAppearSpeed();
        if (owner.CurrentAppear is { } shown && owner.getAnimation(shown.GetAnimationName()) is { } his) clip.Time = his.Time;
        return true;
    }

    public void resetState() => changeState(FAIRY_IDLE);

    /// <summary>Lets the figure stand or run like its rider. While the rider does anything else, the figure keeps its clip.</summary>
    public void changeBattleState()
    {
        if (owner?.m_eAppearState is not (Appear.BATTLE_STATE.BS_IDLE or Appear.BATTLE_STATE.BS_MOVE or Appear.BATTLE_STATE.BS_PURSUE)) return;
        bool stands = owner.m_eAppearState == Appear.BATTLE_STATE.BS_IDLE;
        changeState(stands ? FAIRY_IDLE : FAIRY_RUN);
        if (type == CharacterType.CT_FAIRY) SetState(stands ? Appear.BATTLE_STATE.BS_IDLE : Appear.BATTLE_STATE.BS_MOVE);
    }
}

/// <summary>The cart as which a player is shown during an escort.</summary>
sealed class CharacterFairyNew() : Carrier(CharacterType.CT_FAIRY)
{
    public PetProperty fairy_property => GetProperty();
}

/// <summary>The shape into which a player has been turned.</summary>
sealed class CharacterDistortionNew() : Carrier(CharacterType.CT_DISTORTION)
{
    public PetProperty distortion_property => GetProperty();
}
