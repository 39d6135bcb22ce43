using System.Collections.Concurrent;
using System.Text;

namespace Qinglan;

/// <summary>Sends and plays voice messages. The recording itself goes to the voice server under a name. The chat only transports this name; a click
/// on the bubble then downloads the recording.</summary>
sealed class VoiceChatManager
{
    /// <summary>Sent in place of a recording's length, this value only tells the voice server who the player is.</summary>
    const int NoClip = -1;

    readonly ConcurrentQueue<byte[]> message_list = [];
    readonly List<byte[]> packets = [];
    /// <summary>The recordings that the player has made or downloaded, and the bubbles on the screen, both by the name of the recording.</summary>
    readonly Dictionary<string, byte[]> voiceRecord = [];
    readonly Dictionary<string, VoiceView> bubbles = [];
    long _UserID;
    /// <summary>The name of the recording that was sent last.</summary>
    string fileName = "";

    public VoiceChatManager()
    {
        _voiceNet = new(pushMeassage);
        One.AtEnd(_voiceNet.Close);
    }

    public static VoiceChatManager Instance => One<VoiceChatManager>.Instance;
    public static VoiceChatManager GetIntance() => Instance;

    public VoiceNetBase _voiceNet { get; }
    public bool BVoiceServerSuccess { get; set; }
    public VoiceChatRecorder Recorder => MainLogic.sMainLogic!.Node.GetOrAdd<VoiceChatRecorder>();
    public VoiceChatPlayer Player => MainLogic.sMainLogic!.Node.GetOrAdd<VoiceChatPlayer>();
    /// <summary>The bubble whose recording was started last.</summary>
    public VoiceView? curVV { get; set; }

    /// <summary>The recording that the player has last clicked. If the server no longer has it, he is told so; for other recordings he is
    /// not.</summary>
    public string Chosen { get; set; } = "";

    /// <summary>True if the next unheard recording follows each one at once. Otherwise it follows when the bars of the bubble have come to rest.
    /// Setting this value to false also stops the current recording.</summary>
    public bool AutoPlayState
    {
        get;
        set
        {
            field = value;
            if (value) return;
            Player.Stop();
            if (curVV.Exists) curVV.Stop();
            curVV = null;
        }
    }

    // ---- recording

    /// <summary>Starts a recording; false if the microphone or the codec is missing.</summary>
    public bool startRecord()
    {
        packets.Clear();
        if (!Recorder.StartRecording(packets.Add)) return false;
        Hush();
        return true;
    }

    /// <summary>Sends the recording, unless it is shorter than a second.</summary>
    public void stopRecord()
    {
        byte[] clip = VoiceClip.Pack(packets);
        cancleRecord();
        if (Recorder.Seconds < 1 || clip.Length == 0) return;
        fileName = $"{_UserID}_{Global.getServetTime()}";
        send(new LoginVoice(_UserID, clip.Length, fileName).ToBytes());
        send(new SendVoiceFile(clip).ToBytes());
        var talk = TalkManager.Instance;
        talk.Send(new GCAskChat(talk.SendType, $"<v_{fileName}_{Recorder.Seconds}>"));
        talk.NoteSending();
        saveLoadVoice(fileName, clip);
    }

    public void cancleRecord()
    {
        packets.Clear();
        ClearRecord();
    }

    public void ClearRecord()
    {
        Recorder.StopRecording();
        CacheManager.GetInstance().initSetting();
    }

    // ---- playing

    public void saveLoadVoice(string name, byte[] clip) => voiceRecord.TryAdd(name, clip);

    /// <summary>Plays a recording. False if another one is playing, or if this one has to be downloaded first or has expired.</summary>
    public bool play(string key)
    {
        if (Player.bPlaying) return false;
        if (!voiceRecord.TryGetValue(key, out byte[]? clip))
        {
            sendDownFile(key);
            return false;
        }
        if (clip.Length == 0)
        {
            if (key == Chosen) ViewHelper.DisplayMessage("语音已失效");
            return false;
        }
        foreach (byte[] packet in VoiceClip.Unpack(clip)) Player.OnNewSample(packet);
        if (Player.bPlaying) Hush();
        return true;
    }

    public bool Play(long role, uint time) => play($"{role}_{time}");

    public void PlayOver()
    {
        if (!AutoPlayState || !autoPlay()) CacheManager.GetInstance().initSetting();
    }

    /// <summary>Plays the next unheard recording among the bubbles on the screen; false if there is none.</summary>
    public bool autoPlay()
    {
        if (bubbles.Values.FirstOrDefault(bubble => bubble.played) is not { } unheard) return false;
        play(unheard.VoiceKey);
        return true;
    }

    public void addVoiceView(string key, VoiceView bubble)
    {
        bubbles.TryAdd(key, bubble);
        bubble.setFlag(!voiceRecord.ContainsKey(key));
    }

    /// <summary>Forgets a bubble. If another bubble shows the same recording, only the one that was registered first can be removed.</summary>
    public void removeVoiceView(string key, VoiceView bubble)
    {
        if (ReferenceEquals(bubbles.GetValueOrDefault(key), bubble)) bubbles.Remove(key);
    }

    public void clearVoiceView() => bubbles.Clear();

    static void Hush() => AudioManager.Instance.AudioActive = AudioManager.Instance.MusicActive = false;

    // ---- the voice server

    public void Connect()
    {
        _UserID = MessageManager.Instance.my_property.getRoleID();
        connect();
    }

    public bool connect()
    {
        if (ServerManager.Instance.CurrentVo is { VoiceIP.Length: > 0 } server && ushort.TryParse(server.VoicePort, out ushort port))
            _voiceNet.Connect(server.VoiceIP, port, new LoginVoice(_UserID, NoClip, "").ToBytes());
        else Log.Warn("no voice server ip");
        return BVoiceServerSuccess = _voiceNet.IsConnected;
    }

    public void send(byte[] frame) => _voiceNet.Send(frame);
    public void sendDownFile(string name) => send(new LoginVoice(_UserID, 0, name == "" ? fileName : name).ToBytes());

    /// <summary>Queues a message from the voice server. This method may be called on any thread.</summary>
    public void pushMeassage(byte[] frame) => message_list.Enqueue(frame);

    /// <summary>Handles the messages that have arrived from the voice server.</summary>
    public void updateMessage()
    {
        while (_voiceNet.IsConnected && message_list.TryDequeue(out byte[]? frame))
            if (VoiceFrames.IdOf(frame) == VoiceFrames.File && NSVoiceFile.Read(frame) is { } file) downloadVoice(file.Name, file.Clip);
    }

    public void downloadVoice(string name, byte[] clip)
    {
        saveLoadVoice(name, clip);
        if (!bubbles.TryGetValue(name, out var bubble)) return;
        bubble.setFlag(false);
        if (clip.Length > 0) bubble.Play();
        play(name);
        // If the server no longer has the recording, nothing plays. The music, which was muted for it, must then be switched on again.
        if (!Player.bPlaying) PlayOver();
    }

    /// <summary>Writes a text into a field of fixed length. If the text is too long, the field contains only zeros.</summary>
    public static byte[] StringToByte(string text, int length)
    {
        var field = new byte[length];
        if (Encoding.UTF8.GetByteCount(text) < length) Encoding.UTF8.GetBytes(text, field);
        return field;
    }
}
