namespace Qinglan;

/// <summary>Whoever goes with a player: walks to the places that the server names, else to his master when he is far.</summary>
abstract partial class Companion : Character, ICompanion
{
    /// <summary>Tiles from the master at which it starts, and at which it is happy.</summary>
    const float Far = 0.9f, Near = 0.45f;

    /// <summary>Points on the way of the player, for his companions.</summary>
    public int m_kMasterInstanceID;
    public Character? Master { get; private set; }

    public void SetMaster(Character master) => Master = master;

    protected void Begin(CharacterType type)
    {
        character_type = type;
        ForgetOrders();
        base.init();
    }

    /// <summary>Whoever is not seen is there at once.</summary>
    public void GoTo(Vector3 place)
    {
        if (m_bVisible) Way.Add(place);
        else mirroPos = place;
    }

    public override void Update()
    {
        NoteSteps();
        TurnFigure();
        UpdateAnimationNet();
        if (Time.Frame % 2 != 0 || ShowNextSkill() || CurrentAppear == m_kMoveAppear) return;
        if (!Way.GoesOn && Master.Exists && Vector3.Distance(mirroPos, Master.mirroPos) > Far)
            Way.Add(Master.mirroPos + Vector3.Normalize(mirroPos - Master.mirroPos) * Near);
        if (Way.Next(out var next)) moveTo(next);
    }

    public override void ChangeAppear(Appear? command, bool reload)
    {
        if (!StopsBetweenSteps(command)) base.ChangeAppear(command, reload);
    }
}
