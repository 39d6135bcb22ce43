namespace Qinglan;

/// <summary>
/// Moves a camera: after a target, to a boss and back, around a figure, and in shakes. It calculates the camera's place and angle in space. A camera
/// that looks at a separate stage takes them on. The ground of a map is painted for one angle, so the map's cameras only move to <see cref="Focus"/>
/// and zoom in by <see cref="Zoom"/>.
/// </summary>
[Order(90)]
sealed partial class CameraFollow : Component
{
    public const float DISTANCE = 7, ROTATION_X = 45, ROTATION_Y = 135;
    public const int NONE = 0, LOCK_SIGHT = 1, CG = 2, CLOST_TO_TARGET = 3, LOCK_SIGHT2 = 4, VICTORY = 5, LOCK_SIGHT3 = 6, FUNCK_STATE = 8;
    /// <summary>The strongest zoom, beyond which the painted ground blurs.</summary>
    const float NearestZoom = 0.62f, ZoomRate = 6;
    const float BloomStrength = 0.35f, BlurStrength = 1;

    public static CameraFollow? sCameraFollow;

    static readonly Vector3 fixedOffset = new(3.4f, 3.9f, 3.4f), lift = new(0, 0.5f, 0);

    public Node? m_kBindTran;
    public Camera? m_kCam;
    /// <summary>How far away the camera is at its start: from 0 for near to 1 for far. Later changes of this value move nothing.</summary>
    public float m_fZoomPinchValue = 1;
    public float m_fDistFactor = 0.35f, m_fHighOffset = 0.5f, m_fZoomSpeed = 0.1f;
    public Vector3 m_kAvataOffFar = fixedOffset, m_kChangedDist, m_kLookAtOffset;
    public Func<float, float>? m_kAnimationCurve = Ease.Linear;
    public int m_state;

    Vector3 m_kAvataOffNear, sampledOffset, _prePos;
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    /// <summary>The zoom that the present movement of the camera asks for, before it is smoothed.</summary>
    float wantedZoom = 1;

    public int CurrentState { get => m_state; set => m_state = value; }

    /// <summary>The point of the map at which the camera looks; null if it looks at the player.</summary>
    public Vector3? Focus { get; private set; }
    /// <summary>How much of the usual view is seen: 1 for all of it, less when the camera has zoomed in.</summary>
    public float Zoom { get; private set; } = 1;

    bool IsOverMap => m_kCam is not null && ReferenceEquals(m_kCam, Global.cameraMain);
    Sound? AudioSource => Node.GetOrNull<Sound>();

    public override void Wake()
    {
        sCameraFollow = this;
        m_kCam = Node.GetOrNull<Camera>();
        (position, rotation) = (Node.WorldPosition, Node.WorldRotation);
        One.AtEnd(static () => sCameraFollow = null);
    }

    public override void Start()
    {
        PreCalculateNearPoint(m_fDistFactor);
        m_kLookAtOffset = new(0, m_fHighOffset, 0);
        Sample(m_fZoomPinchValue = Math.Clamp(m_fZoomPinchValue, 0, 1));
        m_kChangedDist = sampledOffset;
    }

    public override void Update()
    {
        switch (m_state)
        {
            case NONE: DoPlay(); break;
            case LOCK_SIGHT: LockSight(); break;
            case CG: DoPlayCGAnim(); break;
            case FUNCK_STATE: WhatSFuck(); break;
        }
        UpdateShake();
        UpdateScreenEffect();
        // A shake towards the ground is shown by zooming in.
        float zoom = Math.Clamp(wantedZoom + m_kShakeOffset.Y / DISTANCE, NearestZoom, 1);
        Zoom = MathF.Abs(zoom - Zoom) < 0.001f ? zoom : float.Lerp(Zoom, zoom, MathF.Min(Time.RealDelta * ZoomRate, 1));
    }

    public override void OnDestroy()
    {
        if (sCameraFollow != this) return;
        EndShows();
        sCameraFollow = null;
    }

    /// <summary>Ends the way to a boss, the slow motion and all other movements when the player is moved to another place, or leaves the world.
    /// Otherwise he would stay frozen, or the game slow.</summary>
    public void EndShows()
    {
        if (m_bBossBornBegin || m_bBossBornEnd) CamForBossBornDataReset();
        if (m_nScreenTexIndex > 0) StopEffect();
        (m_state, m_currentAnim, m_kBindTran, Focus, wantedZoom) = (NONE, null, null, null, 1);
    }

    public void SetBindTran(Node? tran) => m_kBindTran = tran;
    public Node? GetBindTran() => m_kBindTran;
    public void LifeTreeCamereConversion(Node tran, Vector3 offset) => (m_kBindTran, m_kChangedDist) = (tran, offset);

    /// <summary>Returns to the camera's usual distance and angle.</summary>
    public void Initial()
    {
        (m_kLookAtOffset, m_fZoomPinchValue) = (lift, 1);
        Sample(1);
        m_kChangedDist = fixedOffset;
    }

    public void PreCalculateNearPoint(float factor) => m_kAvataOffNear = m_kAvataOffFar * Math.Clamp(factor, 0, 1);

    public void Sample(float factor)
    {
        factor = Math.Clamp(factor, 0, 1);
        float height = m_kAnimationCurve is { } curve ? float.Lerp(m_kAvataOffNear.Y, m_kAvataOffFar.Y, curve(factor)) : sampledOffset.Y;
        sampledOffset = Vector3.Lerp(m_kAvataOffNear, m_kAvataOffFar, factor) with { Y = height };
    }

    public Vector3 getOrginPosition() => (m_kBindTran?.WorldPosition ?? default) + m_kChangedDist + m_kShakeOffset;

    public void lookAt()
    {
        if (!m_bBeginShake && m_kBindTran.Exists) rotation = Towards(m_kBindTran.WorldPosition + m_kLookAtOffset - position);
    }

    /// <summary>Moves the camera by one frame: after its target, or to a boss and back.</summary>
    public void DoPlay()
    {
        if (m_kBindTran.Exists) Follow(m_kBindTran);
        else if (!m_bBossBornBegin && !m_bBossBornEnd) (Focus, wantedZoom) = (null, 1);
        else
        {
            if (m_bBossBornBegin) SampleCamBossBegin();
            if (m_bBossBornEnd) SampleCamBossEnd();
        }
    }

    public void setVignet(bool on) => m_kCam?.Blur = on ? BlurStrength : 0;

    /// <summary>Switches the bloom. Over a map it belongs to the figures' camera.</summary>
    public void SetBoomEnable(bool on) => (Global.trueCamera.Exists ? Global.trueCamera : m_kCam)?.Bloom = on ? BloomStrength : 0;

    /// <summary>True while the camera's own source of sound is not playing.</summary>
    public bool BPlaying() => AudioSource is { Playing: false };

    public void PlayAudio(SoundClip? clip, bool bStop)
    {
        if (!AudioManager.Instance.AudioActive || !clip.Exists || AudioSource is not { } source) return;
        if (bStop) source.Stop();
        source.PlayOnce(clip);
    }

    public static Quaternion Towards(Vector3 way) =>
        Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, float.Hypot(way.X, way.Z)), 0);

    void Follow(Node target)
    {
        position = getOrginPosition();
        if (SettingManager.Instance.IsCameraRotate) AvoidObstacle(target.WorldPosition + m_kLookAtOffset);
        else (position, _prePos) = (position + lift, target.WorldPosition);
        lookAt();
        Show(target.WorldPosition, DISTANCE);
        if (target == CharacterPlayer.sPlayerMe?.Node) Focus = null;
    }

    void AvoidObstacle(Vector3 lookedAt)
    {
        const float least = 0.1f, rise = 0.707f;
        var way = position - lookedAt;
        if (IsOverMap || way == default) return;
        if (Physics.Cast(new(lookedAt, Vector3.Normalize(way)), out var hit, Layers.Mask("RayLayer"), way.Length()) && hit.Distance >= least)
            position = hit.Point + Vector3.UnitY * (rise / hit.Distance);
    }

    /// <summary>Passes the calculated view on to the camera.</summary>
    /// <param name="target">The point among the figures at which the camera looks.</param>
    void Show(Vector3 target, float distance)
    {
        if (IsOverMap) (Focus, wantedZoom) = (MapCameras.OnMap(target), distance / DISTANCE);
        else (Node.WorldPosition, Node.WorldRotation) = (position, rotation);
    }
}

/// <summary>Lets the mouse wheel, or a pinch, change the camera's zoom value. Only scripts read this value once the camera has started.</summary>
sealed class CameraFingerPinch : Component
{
    public override void Update()
    {
        if (Input.Wheel == 0 || !VirtualJoyStickProperty.IsJoyStickEnable() || CameraFollow.sCameraFollow is not { } follow) return;
        follow.m_fZoomPinchValue -= MathF.Sign(Input.Wheel) * Math.Clamp(Time.Delta * MathF.Abs(Input.Wheel) * follow.m_fZoomSpeed, 0, 1);
    }
}
