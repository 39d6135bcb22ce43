namespace Qinglan;

sealed partial class Global
{
    public static string quality_Level_2 = "UI_FCEA40", quality_Level_3 = "UI_3E97FC", quality_Level_4 = "UI_FF8A01",
        quality_Level_5 = "UI_B516E5";
}
