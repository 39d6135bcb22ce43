namespace Qinglan;

partial class ShenJiangShiLianXMLData
{
    /// <summary>The states, each a <see cref="HeroAward"/>, of the player's own chest and of the award that everybody gets once any player has
    /// cleared the stage.</summary>
    public int baoXiangState, FirstServerState;
    /// <summary>The player who was the first to clear this stage.</summary>
    public int FirstRoleId, Firstcareer, FirstSex;
    public string FirstName = "";
}
