namespace Qinglan;

// The mount of a character. The rider is attached to its seat, and the mount is moved and turned in his place.
partial class CharacterAvatar
{
    const string Ridden = "mount";
    const float MountShade = 1.6f;
    public const string Seat = "v_mount_main", MountClips = "Models/Animation/Mount/", RiderClips = "Models/Animation/Role/qicheng/";
    static readonly Vector3 lowerInWindows = new(0, 0.16f, 0);

    /// <summary>The mount of a figure in a window.</summary>
    public Node? horse;

    public void installMount(MountPictureVo? look)
    {
        if (look is not null) Request(Ridden, look.model, mount => addMounts2(mount, look));
    }

    /// <summary>Puts the rider on his mount. He keeps his own size, whatever size the mount has.</summary>
    public void addMounts2(Node? mount, MountPictureVo look)
    {
        unInstallMount();
        if (!mount.Exists) return;
        string kind = KindOf(mount);
        Board(mount, Seat, look.size);
        owner.Node.LocalScale = new(1 / look.size);
        foreach (string clip in (ReadOnlySpan<string>)[Idle, "run", "casual"]) LoadClip(mount, $"{MountClips}{kind}/{clip}", clip);
        LoadRiderClips(kind);
        FootShade.Show(owner.Node, false);
        FootShade.Add(mount, MountShade * Global._ShadowSize);
        Global.currentMountNam = mount.Name;
        mount.Name = Ridden;
        Global.doubleMount = mount;
        owner.mountvo = look;
        owner.m_mount = mount.Add<Mount>(m => (m.owner, m.Hight) = (owner, MountManager.Instance.MountVoByKey(look.Mounts_ID)?.nameHeight ?? 0));
        if (owner is CharacterPlayerOther) MakeTouchable(mount);
        owner.resetAppear();
        if (owner is CharacterPlayer or CharacterPlayerOther)
            foreach (var part in mount.All<MeshPart>()) part.Node.Layer = Layers.Of("Character");
        ResetRendeProperty();
    }

    /// <summary>Lets players touch a mount from the ground to the saddle. The area is longer for mounts with more seats.</summary>
    void MakeTouchable(Node mount)
    {
        int seats = MountManager.Instance.MountVoByKey(owner.mountvo!.Mounts_ID)?.rideNum ?? 1;
        mount.Add<HitBox>(box => (box.Center, box.Size) = (new(0, 0.22f, 0.08f), new(0.3f, 0.44f, 0.55f + 0.2f * seats)));
        mount.Add<PlayerCloneAction>();
    }

    /// <param name="suffix">The ending of the clips' file names for the passengers of a carriage, who sit in another way than its owner.</param>
    public void LoadRiderClips(string mount, string suffix = "")
    {
        foreach (var (clip, name) in (ReadOnlySpan<(string, string)>)
            [(Idle, Global.mountIdle), ("run", Global.mountRun), ("hurt", Global.mountHurt), ("casual", Global.mountCasual)])
            LoadClip(owner.Node, RiderClip(mount, clip + suffix), name);
    }

    /// <summary>Takes the rider off his mount. A passenger leaves the mount to its owner. A mount that is still loading is dropped.</summary>
    public void unInstallMount()
    {
        Outdate(Ridden);
        if (owner.m_mount is not { Exists: true } mount) return;
        Alight(mount.Node);
        if (!mount.Unseat(owner))
        {
            // The passengers are attached to the mount, and would be destroyed together with it.
            mount.MainDisAppear();
            mount.Node.Destroy();
        }
        FootShade.Show(owner.Node, true);
        (owner.mountvo, owner.m_mount) = (null, null);
        string folder = owner.GetProperty()?.getWeapon() is null or 0 ? owner.animation_kongshou_path : owner.SGanimation_path;
        foreach (string clip in (ReadOnlySpan<string>)[Idle, "run"]) LoadClip(owner.Node, $"{folder}/{clip}", clip);
        ResetRendeProperty();
    }

    /// <summary>Puts the figure in a window on the mount at which the player is looking there.</summary>
    /// <param name="size">A look of which only the size is used.</param>
    public void ShowShopMountModel(MountPictureVo? size)
    {
        if (size is null || MountManager.Instance.mountPictureList.ElementAtOrDefault(BtnModelManager.Instance.mountId - 1) is not { } look) return;
        if (horse.Exists) horse.LocalAngles = look.rotation;
        else Request(Seat, look.model, mount => Present(horse = mount, look, size.size));
    }

    void Present(Node mount, MountPictureVo look, float size)
    {
        string kind = KindOf(mount);
        Board(mount, Seat, size);
        mount.Parent = NPCManager.Instance.ModelCamera?.Node;
        mount.SetLayer(Layers.Of("TopUI"));
        (mount.LocalPosition, mount.LocalAngles) = (look.position - lowerInWindows, look.rotation);
        LoadClip(mount, $"{MountClips}{kind}/{Idle}", Idle);
        if (mount.Get<ClipPlayer>().Play(Idle)) MountManager.Instance.shopCurrentMountModel = Global.currentMount = mount;
        LoadClip(owner.Node, RiderClip(kind, Idle), Idle);
        owner.SG_animation?.Play(Idle);
    }

    /// <summary>Puts a larger figure in the owner's place, and attaches the owner to one of its nodes.</summary>
    void Board(Node carrier, string seat, float size)
    {
        var rider = owner.Node;
        carrier.Parent = rider.Parent;
        (carrier.WorldPosition, carrier.LocalRotation, carrier.LocalScale) = (rider.WorldPosition, rider.LocalRotation, new(size));
        carrier.Persistent = owner is CharacterPlayer;
        rider.Attach(Global.GetBindPoint(carrier, seat) ?? carrier);
        TouchGround(carrier);
    }

    /// <summary>Keeps the player's own touch area on the ground, so that he touches what lies there, however high he sits and however his mount
    /// moves.</summary>
    public void TouchGround(Node carrier)
    {
        var rider = owner.Node;
        if (owner is CharacterPlayer)
            rider.GetOrNull<HitBox>()?.Center = Vector3.Transform(carrier.WorldPosition - rider.WorldPosition, Quaternion.Conjugate(rider.WorldRotation));
    }

    void Alight(Node carrier)
    {
        var rider = owner.Node;
        rider.Parent = carrier.Parent;
        (rider.WorldPosition, rider.LocalRotation, rider.LocalScale) = (carrier.WorldPosition, carrier.LocalRotation, Vector3.One);
        if (owner is CharacterPlayer) rider.GetOrNull<HitBox>()?.Center = PlayerManager.TouchOnFoot;
    }

    string RiderClip(string mount, string clip) =>
        $"{RiderClips}{mount}/{(owner.GetProperty()?.getSex() == Constant.SEX_MALE ? "man" : "woman")}/{clip}";

    /// <summary>The name of the figure's template, which is also the name of its folder of clips.</summary>
    static string KindOf(Node figure) => figure.Name.Replace("(Clone)", "");
}
