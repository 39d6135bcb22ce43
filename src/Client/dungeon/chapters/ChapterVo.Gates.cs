namespace Qinglan;

partial class ChapterVo
{
    public List<MapVo> GatesOf(bool isHard) => mapVos.FindAll(gate => gate.isHard == isHard);

    /// <summary>The furthest gate of a mode that can be entered.</summary>
    public MapVo? getMaxPassVo(bool isHard) => GatesOf(isHard).Where(gate => gate.canEnter).MaxBy(gate => gate.mapID);

    /// <summary>Such as "7/12".</summary>
    public static string StarsOf(List<MapVo> gates) => $"{gates.Sum(gate => gate.FormatStarNum)}/{gates.Count * GateRules.MostStars}";
}
