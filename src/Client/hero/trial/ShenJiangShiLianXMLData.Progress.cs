namespace Qinglan;

partial class ShenJiangShiLianXMLData
{
    /// <summary>The <see cref="HeroAward"/> of the player's own chest, and of the award for which anybody must have cleared the stage.</summary>
    public int baoXiangState, FirstServerState;
    /// <summary>Who has cleared it first.</summary>
    public int FirstRoleId, Firstcareer, FirstSex;
    public string FirstName = "";
}
