namespace Qinglan;

// What the matchmaker needs to know. Nobody is married while there are no weddings.

partial class MarryManager
{
    public sealed class Spouse
    {
        /// <summary>0 for the unmarried.</summary>
        public byte marryState;
        public string Name = "";
    }

    public Spouse MarryInfos { get; } = new();
    /// <summary>A wedding can be robbed now; the couple may still enter its instance today.</summary>
    public bool isStartRoboMarry, fuben;

    public void AskDivorce(uint role) => FastOpenManager.TellNotOpen();
}
