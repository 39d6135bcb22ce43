namespace Qinglan;

/// <summary>Makes and removes players and the cameras that follow them, to be written.</summary>
sealed partial class PlayerManager
{
    public static PlayerManager Instance => One<PlayerManager>.Instance;

    public static Camera[] uiCamera = [];

    /// <summary>Other players that are drawn.</summary>
    public int m_nCurrentVisiblePlayerOther;
    public bool bAllPlayerVisible => true;

    /// <summary>A wedding is about to begin, and perhaps the player's own.</summary>
    public bool isMarry, isMyMarry;
    public Character? marryMen, beMarryMen;

    public void CreateJoystick() { }
    public void destroyPlayerOther() { }

    /// <summary>The player himself, or another one in sight.</summary>
    public Character? getPlayerOtherAndMe(int role) =>
        role == CharacterPlayer.character_property.getRoleID() && CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public Character? getPlayerOtherPet(ulong id) => null;
    public Character? getPlayerOtherFenShen(int id) => null;

    /// <summary>Makes those who appeared while a map was loading.</summary>
    public void CreateOthersByLoginData() { }
}
