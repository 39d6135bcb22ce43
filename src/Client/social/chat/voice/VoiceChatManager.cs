using System.Collections.Concurrent;
using System.Text;

namespace Qinglan;

/// <summary>Voice messages. A clip goes to the voice server under a name, and the chat carries only that name; whoever taps
/// the bubble fetches the clip.</summary>
sealed class VoiceChatManager
{
    /// <summary>Says only who he is.</summary>
    const int NoClip = -1;

    readonly ConcurrentQueue<byte[]> message_list = [];
    readonly List<byte[]> packets = [];
    /// <summary>The clips that were recorded or fetched, and the bubbles on the screen, by the clips' names.</summary>
    readonly Dictionary<string, byte[]> voiceRecord = [];
    readonly Dictionary<string, VoiceView> bubbles = [];
    long _UserID;
    /// <summary>Of the clip that was sent last.</summary>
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
    /// <summary>The bubble that was started last.</summary>
    public VoiceView? curVV { get; set; }

    /// <summary>The clip that the player has tapped last. Others that the server no longer has are passed over in silence.</summary>
    public string Chosen { get; set; } = "";

    /// <summary>After a clip the next unheard one follows. Switching it off ends what is playing.</summary>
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

    /// <summary>False without a microphone.</summary>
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

    /// <summary>False while another clip plays, or if this one has to be fetched first.</summary>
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

    /// <summary>False if all bubbles have been heard.</summary>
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

    /// <summary>Only the bubble that stands for the clip can leave.</summary>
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

    /// <summary>Any thread may call it.</summary>
    public void pushMeassage(byte[] frame) => message_list.Enqueue(frame);

    /// <summary>Takes what the voice connection has received.</summary>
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
        // A clip that the server no longer has must not leave the music off.
        if (!Player.bPlaying) PlayOver();
    }

    /// <summary>All zeros if the text leaves no room for one.</summary>
    public static byte[] StringToByte(string text, int length)
    {
        var field = new byte[length];
        if (Encoding.UTF8.GetByteCount(text) < length) Encoding.UTF8.GetBytes(text, field);
        return field;
    }
}
