namespace Qinglan;

/// <summary>The colours of names, which tell how guilty a player or how dangerous a monster is.</summary>
static class NameColors
{
    const int Murderer = 100;
    const int Above = 3, Below = 10;

    /// <summary>The colour for a player, by his guilt for killing others.</summary>
    public static Color OfPlayer(int pkValue) =>
        pkValue < PkRules.RedName ? ColorConst.Color_Green_Color : pkValue <= Murderer ? ColorConst.Color_Red_Color : ColorConst.Color_Black_Color;

    /// <summary>The colour for a monster, by how far its level is above or below the player's.</summary>
    public static Color OfMonster(int level, int playerLevel) =>
        level > playerLevel + Above ? ColorConst.Color_Red_Color
        : level < playerLevel - Below ? ColorConst.Color_Green_Color
        : ColorConst.Clolor_JinHuang_Color;
}
