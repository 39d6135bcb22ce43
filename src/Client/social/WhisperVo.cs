namespace Qinglan;

/// <summary>Somebody with whom the player talks, or may.</summary>
sealed class WhisperVo
{
    public int RoleId, Level;
    public string Name = "";
    public CHARACTER_CAREER Career;
    public eUseSex Sex;
    public uint TitleId, TitleKuangId;
    public bool IsOnline, isShowNotify;
}
