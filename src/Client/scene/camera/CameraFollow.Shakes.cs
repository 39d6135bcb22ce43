/*
 * Displaces the camera by m_kShakeOffset, which getOrginPosition adds to the followed place and
 * Update turns into zoom. ShakeBegin picks the type and duration; UpdateShake then calls
 * ShakeCamera in each frame until EndShake clears the offset. ScreenEffect joins slow motion,
 * flashing overlay pictures and a last-hit shake. It sets no time limit for the slow motion, so
 * StopEffect must follow, directly or through EndShows, to bring Time.Scale back to 1.
 */
namespace Qinglan;

enum ECameraShakeType { CST_UP_DOWN, CST_LEFT_RIGHT, CST_FRONT_BACK, CST_SPHERE, CST_FIGHT_SHAKE, CST_LAST_HIT_SHAKE }

// Shakes of the camera, and the slow motion at the last blow of a fight.
partial class CameraFollow
{
    const float SlowMotion = 0.2f, FlashStep = 0.02f, FightPush = 0.05f, LastHitPush = 0.008f;

    public Vector3 m_kShakeOffset;
    public ECameraShakeType m_eShakeType;
    public float m_fShakeMagnititudeUpDown = 0.1f, m_fShakeMagnititudeLeftRight = 0.1f, m_fShakeMagnititudeFrontBack = 0.1f,
        m_fShakeMagnititudeRandomRidus = 0.1f;

    /// <summary>Random numbers for the shakes alone, so that the number of frames does not change the dice of a fight.</summary>
    readonly Random jitter = new(1);
    /// <summary>
    /// While this is true, lookAt does not turn the camera, so the offset moves the view instead of
    /// being aimed away.
    /// </summary>
    bool m_bBeginShake;
    float m_fShakeTime, m_fParamShakeTime, m_fUpdateScreenEffectTime;
    int m_nScreenTexIndex;
    Vector3 m_kLastHitLookPoint, m_kLastHitInitPoint;

    static ScreenOverlayTex? Overlay => Camera.Main?.Node.GetOrNull<ScreenOverlayTex>();

    /// <summary>Starts a shake. If another shake is running, its elapsed time counts for the new one, too.</summary>
    public void ShakeBegin(ECameraShakeType type, float time)
    {
        if (Enum.IsDefined(type)) (m_fParamShakeTime, m_bBeginShake, m_eShakeType) = (time, true, type);
    }

    public void ShakeCamera(float factor)
    {
        switch (m_eShakeType)
        {
            case ECameraShakeType.CST_UP_DOWN: ShakeUpDown(); break;
            case ECameraShakeType.CST_LEFT_RIGHT: ShakeLeftRight(); break;
            case ECameraShakeType.CST_FRONT_BACK: ShakeFrontBack(); break;
            case ECameraShakeType.CST_SPHERE: ShakeRandomRadius(); break;
            case ECameraShakeType.CST_FIGHT_SHAKE: ShakeFightMode(); break;
            case ECameraShakeType.CST_LAST_HIT_SHAKE: ShakeLastHit(factor); break;
        }
    }

    public void ShakeUpDown() => ShakeAlong(Vector3.UnitY, m_fShakeMagnititudeUpDown);
    public void ShakeLeftRight() => ShakeAlong(Vector3.UnitX, m_fShakeMagnititudeLeftRight);
    public void ShakeFrontBack() => ShakeAlong(Vector3.UnitZ, m_fShakeMagnititudeFrontBack);
    public void ShakeRandomRadius() => m_kShakeOffset = new Vector3(Sway(), Sway(), Sway()) * m_fShakeMagnititudeRandomRidus;
    /// <summary>
    /// Adds to the offset in each frame instead of replacing it, so the push grows until EndShake.
    /// </summary>
    public void ShakeFightMode() => m_kShakeOffset -= (CharacterPlayer.sPlayerMe?.getFaceDir() ?? default) * FightPush;
    public void ShakeLastHit(float factor) => m_kShakeOffset += Node.Forward * LastHitPush;

    public Vector3 SampleCamLook(float factor) => Vector3.Lerp(m_kLastHitInitPoint, m_kLastHitLookPoint, factor);

    public void ScreenEffect(Vector3 kLookPoint)
    {
        Time.Scale = SlowMotion;
        // A value above 0 marks the effect as running, even without an overlay; EndShows relies on
        // it to restore the speed of time.
        m_nScreenTexIndex = 1;
        m_fUpdateScreenEffectTime = 0;
        if (Overlay is not { } overlay) return;
        overlay.index = 1;
        (m_kLastHitLookPoint, m_kLastHitInitPoint) = (Vector3.Normalize(kLookPoint - Node.WorldPosition), overlay.Node.Forward);
        ShakeBegin(ECameraShakeType.CST_LAST_HIT_SHAKE, 1);
    }

    public void UpdateScreenEffect()
    {
        if (m_nScreenTexIndex <= 0 || Overlay is not { } overlay) return;
        // After picture 1 the remainder gives 2, 3, 1 and so on, so the index never becomes 0,
        // which would hide the sheet.
        if (m_fUpdateScreenEffectTime > FlashStep)
            (overlay.index, overlay.intensity, m_fUpdateScreenEffectTime) = (m_nScreenTexIndex++ % 3 + 1, 1, 0);
        m_fUpdateScreenEffectTime += Time.Delta;
    }

    public void StopEffect()
    {
        m_nScreenTexIndex = 0;
        m_fUpdateScreenEffectTime = 0;
        Time.Scale = 1;
        (m_kLastHitLookPoint, m_kLastHitInitPoint) = (default, default);
        Overlay?.index = 0;
        // A shake of another type that began meanwhile runs on to its own end.
        if (m_eShakeType == ECameraShakeType.CST_LAST_HIT_SHAKE) EndShake();
    }

    void UpdateShake()
    {
        if (!m_bBeginShake) return;
        // A shake of time 0 still gets one frame, because 0 is not greater than 0; its factor is
        // then 0 instead of a division by zero.
        if (m_fShakeTime > m_fParamShakeTime)
        {
            EndShake();
            return;
        }
        ShakeCamera(m_fParamShakeTime > 0 ? m_fShakeTime / m_fParamShakeTime : 0);
        m_fShakeTime += Time.Delta;
    }

    void EndShake() => (m_bBeginShake, m_fShakeTime, m_kShakeOffset, m_eShakeType) = (false, 0, default, ECameraShakeType.CST_UP_DOWN);
    /// <summary>
    /// Turns the axis with the camera, so that up and sideways are meant as seen on the screen.
    /// </summary>
    void ShakeAlong(Vector3 ownAxis, float most) => m_kShakeOffset = Vector3.Transform(ownAxis, Node.WorldRotation) * (Sway() * most);
    float Sway() => jitter.NextSingle() * 2 - 1;
}
