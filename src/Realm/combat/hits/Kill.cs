namespace Realm;

/// <param name="By">Who gave the last blow.</param>
sealed record Kill(Server Server, MapInstance Instance, IFighter Victim, IFighter By)
{
    /// <summary>The player who has earned it, by his own hand or through a companion.</summary>
    public Player? Victor => By.Leader is Player { Earns: true } player ? player : null;
}
