namespace Qinglan;

/// <summary>The board over the head of a character, to be written.</summary>
static partial class HUD
{
    public static void GenerateHeadUI(Character character) { }
}
