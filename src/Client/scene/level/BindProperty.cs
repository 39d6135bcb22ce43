namespace Qinglan;

/// <summary>The arrow at the player's feet that points to where he must go. All its points are places among the figures.</summary>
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
    /// <summary>True if there is an arrow, or if it is still loading.</summary>
    public bool IsToTagrget => m_isToTagrget;

    public void GenerateIndicator(Vector3 target, Vector3 enterPoint)
    {
        (m_vecEnterPoint, m_vecIndicatorLookAtTarget, m_isToTagrget) = (enterPoint, target, true);
        if (m_kIndicator.Exists) ChangeIndictorLookAt(target);
        else BundleMemManager.Instance.loadTemplate(Arrow, template =>
        {
            // While the arrow was loading, it may have been removed, or requested again.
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

    /// <summary>Turns the arrow to its goal. This happens after the player has turned, as the arrow turns with him.</summary>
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

/// <summary>One of a chain of places. When the player comes here, the arrow points him to the next place.</summary>
sealed class IndicatorArea : Component
{
    /// <summary>The next place of the chain; null for the last one.</summary>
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
