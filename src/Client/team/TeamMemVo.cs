namespace Qinglan;

/// <summary>A member of the team, to be written.</summary>
[Unbuilt]
sealed partial class TeamMemVo
{
    public uint roleID, score;
    public int hp, maxHP;
    public string name = "";
    public int lev, sex, careerID, curUsedTitleID;
}
