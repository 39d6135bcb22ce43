namespace Realm;

/// <param name="By">The fighter who gave the last blow.</param>
sealed record Kill(Server Server, MapInstance Instance, IFighter Victim, IFighter By)
{
    /// <summary>The player who has earned the kill, by his own hand or through a companion; null if there is none.</summary>
    public Player? Victor => By.Leader is Player { Earns: true } player ? player : null;
}
