namespace Qinglan;

/// <summary>Keeps the map alive around the player, to be written.</summary>
sealed partial class testtest
{
    public static testtest Instance => One<testtest>.Instance;

    public IEnumerator InitMap()
    {
        yield break;
    }

    /// <summary>Puts the player and his companions where they enter the map.</summary>
    public void setRolePosition() { }
}
