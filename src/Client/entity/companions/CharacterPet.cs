namespace Qinglan;

/// <summary>For scripts: a pet that is only for show. It strikes poses, and runs through the points that a script gives it.</summary>
sealed class CharacterPet : Component
{
    const string m_strIdleName = "idle", m_strPoseName = "pose", m_strSkillName = "skill_pet", m_strRunName = "run";
    /// <summary>The table row that tells how many points may wait before the pet follows its master.</summary>
    const int PatienceRow = 1021001;

    ClipPlayer? m_kPetAnimation;
    float m_fPoseComingTime, m_fPetReaction;
    bool m_bMove;

    /// <summary>The least and the most seconds between two poses, and the seconds before the pet runs after its master.</summary>
    public float m_fPoseRandomUp = 1, m_fPoseRandomDown = 6, m_fReactionTime = 0.3f;
    /// <summary>The points of the master's way, the oldest first.</summary>
    public readonly List<Vector3> m_kMasterPos = [];
    public Character? m_kMaster;

    public override void Wake() => m_kPetAnimation = Node.All<ClipPlayer>().FirstOrDefault();

    public override void Start()
    {
        Rest();
        m_fPetReaction = m_fReactionTime;
    }

    public void SetMaster(Character master) => m_kMaster = master;
    public float PoseRandomTime() => float.Lerp(m_fPoseRandomUp, m_fPoseRandomDown, Dice.Shared.NextSingle());
    public Vector3 SamplePos(float factor, Vector3 target) => Vector3.Lerp(target, Node.WorldPosition, Math.Clamp(factor, 0, 1));
    public bool SkillIsPlaying() => m_kPetAnimation?.Playing == m_strSkillName;
    public void PlaySkill() => PlayAnimation(m_strSkillName);

    public bool PlayAnimation(string clip)
    {
        m_kPetAnimation?.Play(clip);
        return m_kPetAnimation is not null;
    }

    public override void Update()
    {
        if (SkillIsPlaying()) return;
        int patience = (int)ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(PatienceRow).type2Data;
        m_bMove = m_kMasterPos.Count > Math.Max(patience, 0);
        if (m_bMove) Follow(patience);
        else if (m_kPetAnimation?.Playing is not (m_strIdleName or m_strPoseName)) Rest();
        else if (m_kPetAnimation.Playing == m_strIdleName && (m_fPoseComingTime -= Time.Delta) < 0) PlayAnimation(m_strPoseName);
    }

    void Rest()
    {
        PlayAnimation(m_strIdleName);
        m_fPoseComingTime = PoseRandomTime();
    }

    /// <summary>Lets the pet follow its master. During its reaction time it glides to the oldest point, and then it takes one point in each
    /// frame.</summary>
    void Follow(int patience)
    {
        if (m_fPetReaction >= 0)
        {
            m_fPetReaction -= Time.Delta;
            Node.WorldPosition = SamplePos(m_fPetReaction / m_fReactionTime, m_kMasterPos[0]);
            return;
        }
        PlayAnimation(m_strRunName);
        Node.WorldPosition = m_kMasterPos[0];
        m_kMasterPos.RemoveAt(0);
        if ((m_kMasterPos is [var next, ..] ? next : CharacterPlayer.sPlayerMe?.Position) is { } ahead)
            Node.WorldRotation = Character.Looking(ahead - Node.WorldPosition);
        if (m_kMasterPos.Count > patience) return;
        m_kMasterPos.Clear();
        m_fPetReaction = m_fReactionTime;
    }
}
