using static Qinglan.UIMusicEffect_Type;

namespace Qinglan;

// Sounds of the interface, by their kinds.
partial class AudioManager
{
    static readonly (UIMusicEffect_Type Kind, string Path)[] sounds =
    [
        (UIMusicType_Open, "Sound/ui/Open"),
        (UIMusicType_Close, "Sound/ui/close2"),
        (UIMusicType_Open_Failed, "Sound/ui/Operation failed"),
        (UIMusicType_Map_Though, "Sound/ui/Collect"),
        (UIMusicType_Use_Item_Success, "Sound/ui/Operation success"),
        (UIMusicType_Skill_Level_Up, "Sound/objectSound/skillLevelUp"),
        (UIMusicType_Strength_Success, "Sound/ui/Block"),
        (UIMusicType_Strength_Failed, "Sound/ui/Choose"),
        (UIMusicType_Revive, "Sound/objectSound/shengji"),
        (UIMusicType_WarVictory, "Sound/objectSound/victory"),
        (UIMusicType_OpenBox, "Sound/objectSound/box_open"),
        (UIMusicType_OpenDoor, "Sound/objectSound/door_open"),
        (UIMusicType_CloseDoor, "Sound/objectSound/door_close"),
    ];

    /// <summary>Names of further sounds in the folder "Sound/ui/".</summary>
    static readonly string[] commonSounds =
    [
        "baoshi_01", "baoshi_02", "chongxuelan", "xuanzhong", "xuanzhongxiao", "Click", "Close Sound", "close", "Unlock", "xilian",
        "Complete", "daojishi", "Drink", "Eat", "Failed", "gongnengcaidan", "Hit", "kaiguang", "liaotianfasong", "main", "Miss",
        "ok", "Uncompletely", "putonganniu", "qianghua", "qianghuachenggong", "saizi", "Task finish", "Turn",
    ];

    readonly Dictionary<UIMusicEffect_Type, SoundClip> _audioData = [];
    readonly Dictionary<UIMusicEffect_Type, string> _audioDataPath = [];

    /// <summary>Loads the sounds that are heard all the time.</summary>
    public void preLoadAudio()
    {
        if (_audioDataPath.ContainsKey(UIMusicType_Open)) return;
        foreach (var (kind, path) in sounds) loadAudio(path, kind);
        foreach (string name in commonSounds) loadCommomAudio("Sound/ui/" + name);
        UiRoot.ButtonPressed -= Click;
        UiRoot.ButtonPressed += Click;
    }

    /// <summary>Plays the sound for this kind of button, unless the button's layout gives it a sound of its own.</summary>
    void Click(Node button)
    {
        if (button.GetOrNull<PlayUIAudio>() is not null || button.GetOrNull<MouseAction>() is { audioClip.Exists: true }) return;
        PlayAudio(button, button.GetOrNull<Toggle>() switch
        {
            { Tab: true } => "Sound/ui/Turn",
            { Group: not 0 } => "Sound/ui/xuanzhong",
            _ => button.GetOrNull<TogglePress>() is null ? "Sound/ui/putonganniu" : "Sound/ui/xuanzhongxiao",
        });
    }

    /// <summary>Loads the sound for a kind. If the kind already has a sound, that one stays.</summary>
    public void loadAudio(string path, UIMusicEffect_Type kind, Action? arrived = null) => Load(path, clip =>
    {
        if (clip is null) return;
        if (ChoiceAudio(kind) is null) _audioData[kind] = clip;
        _audioDataPath.TryAdd(kind, path);
        arrived?.Invoke();
    });

    public SoundClip? ChoiceAudio(UIMusicEffect_Type kind) => _audioData.GetValueOrDefault(kind) is { Exists: true } clip ? clip : null;

    /// <summary>Plays the sound for a kind, if there is one. It comes from the player, or from the scene's own speaker while there is no
    /// player.</summary>
    public void PlayUIAudio(UIMusicEffect_Type kind, bool isLoop = false)
    {
        if (ChoiceAudio(kind) is not { } clip) PlayWhenBack(kind, () => PlayUIAudio(kind, isLoop));
        else if (CharacterPlayer.sPlayerMe is { Exists: true } player) PlayAudio(player.Node, clip, false);
        else PlaySoundAudio(kind, isLoop);
    }

    /// <summary>Plays the sound of something that was made, raised or learnt, or the one of a failure.</summary>
    public void PlayResult(bool succeeded) => PlayUIAudio(succeeded ? UIMusicType_Strength_Success : UIMusicType_Strength_Failed);

    /// <summary>Plays a sound of the interface that has no kind.</summary>
    public void PlayUIAudio(string path) => playCommonAudio(path, CharacterPlayer.sPlayerMe?.Node);

    /// <summary>Plays a sound of the interface at the place in the world where something happens.</summary>
    public void PlayAt(Node place, UIMusicEffect_Type kind)
    {
        // The node may have disappeared while the sound was loading.
        if (!place.Exists) return;
        if (place != CharacterPlayer.sPlayerMe?.Node) place.GetOrAdd<Sound>().InWorld = true;
        if (ChoiceAudio(kind) is { } clip) PlayAudio(place, clip, false);
        else PlayWhenBack(kind, () => PlayAt(place, kind));
    }

    /// <summary>Loads a sound again that is no longer in memory, and then plays it.</summary>
    void PlayWhenBack(UIMusicEffect_Type kind, Action play)
    {
        if (_audioDataPath.TryGetValue(kind, out string? path)) loadAudio(path, kind, play);
    }

    /// <summary>Plays a sound from the scene's own speaker, which is silent while the music is switched off.</summary>
    public void PlaySoundAudio(UIMusicEffect_Type kind, bool isLoop)
    {
        if (!MusicActive || ChoiceAudio(kind) is not { } clip) return;
        var speaker = (Scenes.Search("sound") ?? new Node("sound")).GetOrAdd<Sound>();
        speaker.Stop();
        (speaker.Clip, speaker.Loop) = (clip, isLoop);
        speaker.Play();
    }
}
