namespace Qinglan;

enum HUD_CHARACTER_TYPE { HCT_PLAYER, HCT_MONSTER, HCT_PET, HCT_FENSHEN = 6, HCT_XianTong }

/// <summary>The board over the head of a character, to be written.</summary>
sealed partial class HUD : Component
{
    public void GenerateHeadUI(HUD_CHARACTER_TYPE type, int id) { }
    public void GenerateChenghao() { }
    public void RemoveHeadUI() { }
    public void setNameColor() { }
    public void ShowTeamSprite(bool show, string player, int index) { }
    public void SetNameShow(bool shown) { }
}
