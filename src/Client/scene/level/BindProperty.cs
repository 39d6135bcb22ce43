namespace Qinglan;

/// <summary>The arrow at the player's feet that points to where he shall go. All points lie among the figures.</summary>
sealed class BindProperty : Component
{
    const string Arrow = "Effect/Prefab/Role/Other/JianTou";
    const float TurnSeconds = 2;

    Node? m_kIndicator;
    Vector3 m_vecIndicatorLookAtTarget, m_vecEnterPoint, m_vecToTarge;
    bool m_bBeginFadeoff, m_isToTagrget;
    float m_fFadeoffTime;

    public static BindProperty? OfPlayer => CharacterPlayer.sPlayerMe?.Node.GetOrNull<BindProperty>();

    public Vector3 VecIndicatorLookAtTarget => m_vecIndicatorLookAtTarget;
    /// <summary>An arrow is there, or on its way.</summary>
    public bool IsToTagrget => m_isToTagrget;

    public void GenerateIndicator(Vector3 target, Vector3 enterPoint)
    {
        (m_vecEnterPoint, m_vecIndicatorLookAtTarget, m_isToTagrget) = (enterPoint, target, true);
        if (m_kIndicator.Exists) ChangeIndictorLookAt(target);
        else BundleMemManager.Instance.loadTemplate(Arrow, template =>
        {
            // It may have been removed, or asked for again, while it was loading.
            if (this.Exists && m_isToTagrget && !m_kIndicator.Exists) m_kIndicator = template?.Create(Node);
        });
    }

    public void ChangeIndictorLookAt(Vector3 target) => (m_vecToTarge, m_bBeginFadeoff) = (target, true);

    public void RemoveIndicator()
    {
        m_kIndicator?.Destroy();
        (m_kIndicator, m_isToTagrget, m_bBeginFadeoff, m_fFadeoffTime) = (null, false, false, 0);
    }

    public static Quaternion FadeOffSample(Vector3 vecBegin, Vector3 vecEnd, float factor) =>
        Quaternion.Slerp(Character.Looking(vecBegin), Character.Looking(vecEnd), factor);

    /// <summary>After the player has turned, whose child the arrow is.</summary>
    public override void LateUpdate()
    {
        if (!m_kIndicator.Exists) return;
        if (!m_bBeginFadeoff)
        {
            m_kIndicator.WorldRotation = Character.Looking(m_vecIndicatorLookAtTarget - m_kIndicator.WorldPosition);
            return;
        }
        if (m_fFadeoffTime < TurnSeconds)
            m_kIndicator.WorldRotation =
                FadeOffSample(m_vecIndicatorLookAtTarget - m_vecEnterPoint, m_vecToTarge - m_vecEnterPoint, m_fFadeoffTime / TurnSeconds);
        else (m_bBeginFadeoff, m_vecIndicatorLookAtTarget, m_fFadeoffTime) = (false, m_vecToTarge, 0);
        m_fFadeoffTime += Time.Delta;
    }
}

/// <summary>A link of a chain of places: the player who comes here is pointed to the next one.</summary>
sealed class IndicatorArea : Component
{
    /// <summary>Null for the last one.</summary>
    public Node? nextArea;

    public override void OnEnter(HitArea other)
    {
        if (other.Node.GetOrNull<BindProperty>() is not { } arrow) return;
        if (nextArea.Exists) arrow.GenerateIndicator(nextArea.WorldPosition with { Y = 0 }, other.Node.WorldPosition);
        else arrow.RemoveIndicator();
        DestoryAllThings();
    }

    public void DestoryAllThings() => Node.Destroy();
}
