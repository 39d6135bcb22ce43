namespace Qinglan;

partial class ChenghaoManager
{
    /// <summary>The titles of masters and their pupils, which name the other one.</summary>
    public const int SHIFU_ID = 129, TUDI_ID = 130;
}
