namespace Qinglan;

/// <summary>What the colour of a name tells.</summary>
static class NameColors
{
    const int Murderer = 100;
    const int Above = 3, Below = 10;

    /// <summary>By how many players somebody has killed without need.</summary>
    public static Color OfPlayer(int pkValue) =>
        pkValue < PkRules.RedName ? ColorConst.Color_Green_Color : pkValue <= Murderer ? ColorConst.Color_Red_Color : ColorConst.Color_Black_Color;

    /// <summary>By how dangerous it is.</summary>
    public static Color OfMonster(int level, int playerLevel) =>
        level > playerLevel + Above ? ColorConst.Color_Red_Color
        : level < playerLevel - Below ? ColorConst.Color_Green_Color
        : ColorConst.Clolor_JinHuang_Color;
}
