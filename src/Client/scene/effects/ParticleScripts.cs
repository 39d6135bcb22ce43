namespace Qinglan;

/// <summary>Pauses the game, and shows the particles of its node as they look some time after their start.</summary>
sealed class PauseParticleSystem : Component
{
    public float counttime = 1.3f;

    public override void Start()
    {
        Time.Scale = 0;
        foreach (var swarm in Node.All<Particles>())
        {
            swarm.Play();
            swarm.Simulate(counttime);
        }
    }
}

/// <summary>Keeps the particles of its node moving while the game is paused.</summary>
sealed class StartOtherParticle : Component
{
    Particles? m_ParticleSystem;

    public override void Start() => m_ParticleSystem = Node.GetOrNull<Particles>();
    public override void Update() => m_ParticleSystem?.RealTime = Time.Scale == 0;
}

/// <summary>Switches an effect off while the camera is far from it.</summary>
sealed class ParticleActive : Component
{
    const int LeastDelay = 5, DelaySpread = 11;

    public float uActive_Dis = 10;
    public bool isActive = true;

    int framesToWait;
    Component[] parts = [];
    Particles[] particleSystems = [];

    public override void Start()
    {
        // Only the first check is delayed, by another number of frames for each effect. After that, each effect checks the distance in every frame.
        framesToWait = LeastDelay + Id % DelaySpread;
        parts = [.. Node.All<MeshPart>(), .. Node.All<Quad>(), .. Node.All<UVAnim>()];
        particleSystems = Node.All<Particles>();
    }

    public override void Update()
    {
        if (framesToWait > 0) framesToWait--;
        else if (Global.camera.Exists) Show(Vector3.Distance(Node.WorldPosition, Global.camera.Node.WorldPosition));
    }

    void Show(float curDis)
    {
        if (isActive ? curDis <= uActive_Dis : curDis >= uActive_Dis) return;
        isActive = !isActive;
        foreach (var part in parts) part.Enabled = isActive;
        foreach (var swarm in particleSystems) swarm.Emitting = isActive;
    }
}

/// <summary>Keeps particles at the place of the map where they were created, while their source moves on.</summary>
sealed class EffectCustomSpace : Component
{
    const string Landmark = "粒子特效参照物";
    const float WaitsAgain = 4.6f;

    public float waittime = 3.6f;

    Node? space;
    bool isStart;

    public override void Start() => After(waittime, SetUp);

    public override void Update()
    {
        if (!isStart || space.Exists) return;
        isStart = false;
        After(WaitsAgain, SetUp);
    }

    /// <summary>Ties the particles to the map's landmark, or to the layer of the map's effects if there is no landmark.</summary>
    void SetUp()
    {
        space = Scenes.Search(Landmark) ?? Global.MapEffectObject;
        if (space.Exists) Node.GetOrNull<Particles>()?.Space = space;
        isStart = true;
    }
}
