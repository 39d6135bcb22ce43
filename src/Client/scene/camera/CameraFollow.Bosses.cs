namespace Qinglan;

// Moves the camera to a boss who appears, and then back to the player.
partial class CameraFollow
{
    const float BossDistance = 5;

    /// <summary>The way from a boss's feet to his chest, at which the camera looks.</summary>
    static readonly Vector3 toChest = new(0, 0, 0.7f);

    public Func<float, float> m_kCamCurveForBossBegin = Ease.InOut, m_kCamCurveForBossEnd = Ease.InOut;
    public Vector3 m_kFightOffset = fixedOffset, m_kCamBeginPos, m_kCamEndPos;
    /// <summary>How many seconds the camera needs to the boss and back, and how many of them have passed.</summary>
    public float m_fCamZoomToBossTime = 0.1f, m_fCamZoomOutBossTime = 0.3f, m_fCamZoomToRealTime, m_fCamZoomOutRealTime;
    public bool m_bBossBornBegin, m_bBossBornEnd;

    static Vector3 PlayerPosition => CharacterPlayer.sPlayerMe?.Node.WorldPosition ?? default;

    /// <param name="bornPos">Where the boss stands among the figures.</param>
    public void BossBorn(Vector3 bornPos)
    {
        Global.m_bCameraCruise = m_bBossBornBegin = true;
        MainLogic.sMainLogic?.suspendGame();
        (m_kBindTran, m_kCamBeginPos, m_kCamEndPos) = (null, PlayerPosition, IsOverMap ? bornPos + toChest : bornPos);
    }

    public void BeginCamZoomOut()
    {
        // A change of map may already have ended the show of the boss.
        if (!m_bBossBornBegin) return;
        MainLogic.sMainLogic?.suspendGame();
        (m_bBossBornBegin, m_bBossBornEnd, m_fCamZoomToRealTime, m_fCamZoomOutRealTime) = (false, true, 0, 0);
        (m_kCamBeginPos, m_kCamEndPos) = (m_kCamEndPos, PlayerPosition);
    }

    public void CamForBossBornDataReset()
    {
        Global.m_bCameraCruise = m_bBossBornBegin = m_bBossBornEnd = false;
        MainLogic.sMainLogic?.resumeGame();
        (m_fCamZoomToRealTime, m_fCamZoomOutRealTime, m_kCamBeginPos, m_kCamEndPos) = (0, 0, default, default);
        m_kBindTran = CharacterPlayer.sPlayerMe?.Node;
    }

    public void SampleCamBossBegin()
    {
        if (m_fCamZoomToRealTime < m_fCamZoomToBossTime)
        {
            var passed = Fly(m_kCamCurveForBossBegin(m_fCamZoomToRealTime / m_fCamZoomToBossTime));
            rotation = Towards(m_kCamEndPos - position);
            Show(passed, BossDistance);
        }
        else MainLogic.sMainLogic?.resumeGame();
        m_fCamZoomToRealTime += Time.Delta;
    }

    public void SampleCamBossEnd()
    {
        if (m_fCamZoomOutRealTime >= m_fCamZoomOutBossTime)
        {
            CamForBossBornDataReset();
            return;
        }
        Show(Fly(m_kCamCurveForBossEnd(m_fCamZoomOutRealTime / m_fCamZoomOutBossTime)), DISTANCE);
        m_fCamZoomOutRealTime += Time.Delta;
    }

    /// <summary>Moves the camera by one frame, from where it last followed the target to where the target is.</summary>
    public void WhatSFuck()
    {
        if (!m_kBindTran.Exists) return;
        var target = m_kBindTran.WorldPosition;
        if (m_fCamZoomToRealTime < m_fCamZoomToBossTime)
        {
            position = Vector3.Lerp(_prePos, target, m_kCamCurveForBossBegin(m_fCamZoomToRealTime / m_fCamZoomToBossTime));
            rotation = Towards(target - position);
            Show(position, DISTANCE);
        }
        else (m_state, _prePos) = (NONE, target);
        m_fCamZoomToRealTime += Time.Delta;
    }

    /// <summary>The point on the ground that the camera has reached on its way.</summary>
    Vector3 Fly(float progress)
    {
        var passed = Vector3.Lerp(m_kCamBeginPos, m_kCamEndPos, progress);
        position = passed + m_kFightOffset;
        return passed;
    }
}
