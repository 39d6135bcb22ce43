namespace Realm;

// The player as others see him, and the others whom he sees.
sealed partial class Player : IBeing
{
    /// <summary>The beings that the player's client knows to be there.</summary>
    public HashSet<IBeing> Seen { get; } = [];

    public ulong Key => BeingMessages.Player + Role.Id;
    public int X => Role.Place.X;
    public int Z => Role.Place.Z;

    public FrameWriter Appearance() => PlayerMessages.Appear(Role, X, Z, Hp, Retinue, this);

    /// <summary>Tells everybody who sees the player what he wears there now: a weapon, a coat, a fashion or a hair style.</summary>
    public void ShowWorn(eEquipPart part) => Instance?.Tell(this, () => PlayerMessages.Wears(this, part));

    /// <summary>Shows the player's step to others, and moves the passengers of his mount along with him.</summary>
    public void TellStep(int fromX, int fromZ, byte code)
    {
        Instance?.Tell(this, () => PlayerMessages.Step(Role.Id, fromX, fromZ, code));
        Ride?.CarryPassengers();
    }
}
