namespace Qinglan;

partial class ChapterVo
{
    public List<MapVo> GatesOf(bool isHard) => mapVos.FindAll(gate => gate.isHard == isHard);

    /// <summary>The last gate of a mode that the player can enter.</summary>
    public MapVo? getMaxPassVo(bool isHard) => GatesOf(isHard).Where(gate => gate.canEnter).MaxBy(gate => gate.mapID);

    /// <summary>The player's stars in the given gates, and the highest number that he can have there, such as "7/12".</summary>
    public static string StarsOf(List<MapVo> gates) => $"{gates.Sum(gate => gate.FormatStarNum)}/{gates.Count * GateRules.MostStars}";
}
