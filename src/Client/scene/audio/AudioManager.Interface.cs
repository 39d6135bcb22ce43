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

    /// <summary>Below "Sound/ui/".</summary>
    static readonly string[] commonSounds =
    [
        "baoshi_01", "baoshi_02", "chongxuelan", "xuanzhong", "xuanzhongxiao", "Click", "Close Sound", "close", "Unlock", "xilian",
        "Complete", "daojishi", "Drink", "Eat", "Failed", "gongnengcaidan", "Hit", "kaiguang", "liaotianfasong", "main", "Miss",
        "ok", "Uncompletely", "putonganniu", "qianghua", "qianghuachenggong", "saizi", "Task finish", "Turn",
    ];

    readonly Dictionary<UIMusicEffect_Type, SoundClip> _audioData = [];

    /// <summary>Fetches what is heard all the time.</summary>
    public void preLoadAudio()
    {
        if (_audioData.ContainsKey(UIMusicType_Open)) return;
        foreach (var (kind, path) in sounds) loadAudio(path, kind);
        foreach (string name in commonSounds) loadCommomAudio("Sound/ui/" + name);
    }

    public void loadAudio(string path, UIMusicEffect_Type kind) => Load(path, clip =>
    {
        if (clip is not null) _audioData.TryAdd(kind, clip);
    });

    public SoundClip? ChoiceAudio(UIMusicEffect_Type kind) => _audioData.GetValueOrDefault(kind);

    /// <summary>Some kinds have no sound. Before the player is there, the scene plays it.</summary>
    public void PlayUIAudio(UIMusicEffect_Type kind, bool isLoop = false)
    {
        if (ChoiceAudio(kind) is not { } clip) return;
        if (CharacterPlayer.sPlayerMe is { } player && player.Exists) PlayAudio(player.Node, clip, false);
        else PlaySoundAudio(kind, isLoop);
    }

    /// <summary>From the scene's own speaker, which belongs to the music.</summary>
    public void PlaySoundAudio(UIMusicEffect_Type kind, bool isLoop)
    {
        if (!MusicActive || ChoiceAudio(kind) is not { } clip) return;
        var speaker = (Scenes.Search("sound") ?? new Node("sound")).GetOrAdd<Sound>();
        speaker.Stop();
        (speaker.Clip, speaker.Loop) = (clip, isLoop);
        speaker.Play();
    }
}
