namespace Realm;

// The player among others.
sealed partial class Player : IBeing
{
    /// <summary>Whom the client knows to be there.</summary>
    public HashSet<IBeing> Seen { get; } = [];

    public ulong Key => BeingMessages.Player + Role.Id;
    public int X => Role.Place.X;
    public int Z => Role.Place.Z;

    public FrameWriter Appearance() => PlayerMessages.Appear(Role, X, Z, Hp, Retinue, this);

    /// <summary>Tells those who see him what he wears now: a weapon, a coat, a fashion or a hair style.</summary>
    public void ShowWorn(eEquipPart part) => Instance?.Tell(this, () => PlayerMessages.Wears(this, part));

    /// <summary>Others see the step, and his passengers take it with him.</summary>
    public void TellStep(int fromX, int fromZ, byte code)
    {
        Instance?.Tell(this, () => PlayerMessages.Step(Role.Id, fromX, fromZ, code));
        Ride?.CarryPassengers();
    }
}
