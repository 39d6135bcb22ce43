namespace Qinglan;

/// <summary>What the whole client shares: state that one feature sets and others read, and small helpers. Scripts reach every public member by its
/// name, so some that only they use stand here too. Main thread only, unless a comment says otherwise.</summary>
sealed partial class Global
{
    const float UnloadEvery = 90, IdleBefore = 5;

    public static Global Instance => One<Global>.Instance;

    /// <summary>What the homestead's purchase window sells: 1 for a house, 2 for a higher level of the house, 3 for one of the courtyard.</summary>
    public int uiFor = 1;

    /// <summary>True if the button for the escort must appear as soon as the main window is open.</summary>
    public bool m_NeedShow { get; set; }

    /// <summary>Real time of the last clean-up, and since when the player has been idle.</summary>
    public static float frontCleanTime, startIdleStateTime;

    public static void initGlobalData()
    {
        streamAssetsPath = App.ContentFolder;
        isLoadByResoucesPath = true;
    }

    /// <summary>Unloads unused resources, but only while the player stands idle and would not notice it.</summary>
    public static void CleanAllDelayTime()
    {
        float now = (float)Time.RealNow;
        if (!CharacterPlayer.sPlayerMe.Exists
            || CharacterPlayer.sPlayerMe.GetState() is not (Appear.BATTLE_STATE.BS_IDLE or Appear.BATTLE_STATE.BS_RIDE_IDEL)
            || now - frontCleanTime < UnloadEvery || now - startIdleStateTime <= IdleBefore) return;
        frontCleanTime = startIdleStateTime = now;
        Pack.ReleaseUnused();
    }

    /// <summary>An empty log method, which scripts may replace.</summary>
    public static void PCLog(string text) { }
}
