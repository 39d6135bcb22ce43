using static Qinglan.MsgConstant;

namespace Qinglan;

enum USpeakState { USpeakState_Start, USpeakState_StartCancle, USpeakState_EndCancle, USpeakState_End }

/// <summary>A button that records the player's voice while he holds it. Releasing it sends the recording, unless the pointer has left the
/// button.</summary>
sealed class PressToTalk : Component
{
    bool bVoiceState, bDragState;

    public int LeastLevel { get; set; }

    /// <summary>Decides whether a recording may begin, and tells the player why not. If it is set, it replaces the chat's own checks of the level and
    /// the delay.</summary>
    public Func<bool>? Admits { get; set; }

    static VoiceChatManager Voices => VoiceChatManager.Instance;

    public override void OnPress(bool down)
    {
        if (down) pressVoice();
        else if (Input.NoClick) CancelRecording();
        else if (bVoiceState) UpdateUSpeakState(USpeakState.USpeakState_End);
    }

    public override void OnDrag(Vector2 delta)
    {
        bool outside = !Node.Get<Widget>().Covers(Input.Pointer);
        if (!bVoiceState || outside == bDragState) return;
        bDragState = outside;
        UpdateUSpeakState(outside ? USpeakState.USpeakState_StartCancle : USpeakState.USpeakState_EndCancle);
    }

    /// <summary>Cancels the recording when the window closes while the player holds the button. Otherwise the microphone would stay on.</summary>
    public override void OnDisable() => CancelRecording();

    void CancelRecording()
    {
        if (!bVoiceState) return;
        bDragState = true;
        UpdateUSpeakState(USpeakState.USpeakState_End);
    }

    void pressVoice()
    {
        if (Admits is null && !TalkManager.CheckLevel(LeastLevel)) return;
        AskForMicrophone();
        Voices.AutoPlayState = false;
        if (Admits?.Invoke() ?? TalkManager.Instance.MaySend(0)) UpdateUSpeakState(USpeakState.USpeakState_Start);
    }

    /// <summary>Asks for the permission to use the microphone, once after the installation of the game.</summary>
    static void AskForMicrophone()
    {
        const int Code = 110;
        var file = CacheManager.GetInstance();
        if (!file.GetCacheInfo().m_NeedGetAudioPermition) return;
        Channel.Current.RequestPermission("android.permission.RECORD_AUDIO", Code);
        file.SetNeedGetAudioPermition(false);
        file.SaveCache();
    }

    void UpdateUSpeakState(USpeakState state)
    {
        switch (state)
        {
            case USpeakState.USpeakState_Start:
                bVoiceState = Voices.startRecord();
                if (!bVoiceState) ViewHelper.DisplayMessageLanguage("talk_no_microphone");
                break;
            case USpeakState.USpeakState_End:
                if (bDragState) Voices.cancleRecord();
                else Voices.stopRecord();
                bVoiceState = bDragState = false;
                break;
        }
        Gate.Send(MSG_MAIN_CHAT_SHOW_SPEAK, bVoiceState);
        Gate.Send(MSG_MAIN_CHAT_SET_SPEAK, !bDragState);
    }
}
